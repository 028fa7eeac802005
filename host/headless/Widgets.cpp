#include "host/Widgets.h"

#include "host/headless/Components.h"
#include "host/headless/Journal.h"

namespace host {

using namespace headless;

const ComponentKind Widget::kind = ComponentKind::Widget;
int Widget::Width() const { return Get(*this, &WidgetData::width); }
int Widget::Height() const { return Get(*this, &WidgetData::height); }
void Widget::SetSize(int width, int height) const {
  Set(*this, &WidgetData::width, width);
  Set(*this, &WidgetData::height, height);
}
int Widget::Depth() const { return Get(*this, &WidgetData::depth); }
void Widget::SetDepth(int depth) const { Set(*this, &WidgetData::depth, depth); }
Color Widget::Color() const { return Get(*this, &WidgetData::color); }
void Widget::SetColor(const host::Color& color) const { Set(*this, &WidgetData::color, color); }
double Widget::Alpha() const { return Color().a; }
void Widget::SetAlpha(double alpha) const {
  host::Color color = Color();
  color.a = alpha;
  SetColor(color);
}

const ComponentKind Label::kind = ComponentKind::Label;
std::string Label::Text() const { return Get(*this, &LabelData::text); }
void Label::SetText(std::string_view text) const { Set(*this, &LabelData::text, text); }
bool Label::Gradient() const { return Get(*this, &LabelData::gradient); }
void Label::SetGradient(bool on) const { Set(*this, &LabelData::gradient, on); }

const ComponentKind UILabelTextIDConfig::kind = ComponentKind::UILabelTextIDConfig;
std::string UILabelTextIDConfig::GetTextId() const { return Get(*this, &TextIDData::id); }

const ComponentKind Atlas::kind = ComponentKind::Atlas;

const ComponentKind Sprite::kind = ComponentKind::Sprite;
Atlas Sprite::Atlas() const { return Get(*this, &SpriteData::atlas); }
void Sprite::SetAtlas(host::Atlas atlas) const { Set(*this, &SpriteData::atlas, atlas); }
std::string Sprite::SpriteName() const { return Get(*this, &SpriteData::name); }
void Sprite::SetSpriteName(std::string_view name) const { Set(*this, &SpriteData::name, name); }
double Sprite::FillAmount() const { return Get(*this, &SpriteData::fill); }
void Sprite::SetFillAmount(double amount) const { Set(*this, &SpriteData::fill, amount); }

const ComponentKind Texture::kind = ComponentKind::Texture;

const ComponentKind Button::kind = ComponentKind::Button;
bool Button::Enabled() const { return Get(*this, &ButtonData::enabled); }
void Button::SetEnabled(bool on) const { Set(*this, &ButtonData::enabled, on); }

const ComponentKind UIEventSender::kind = ComponentKind::UIEventSender;
std::string UIEventSender::GetSoundID() const {
  const EventSenderData* data = FindData<EventSenderData>(*this);
  if (!data) return "";
  return data->failSound ? "2000118" : data->sound;
}
void UIEventSender::SwitchFailSound() const { Set(*this, &EventSenderData::failSound, true); }

const ComponentKind Input::kind = ComponentKind::Input;
std::string Input::Value() const { return Get(*this, &InputData::value); }
void Input::SetValue(std::string_view value) const { Set(*this, &InputData::value, value); }

const ComponentKind PopupList::kind = ComponentKind::PopupList;
std::string PopupList::Value() const { return Get(*this, &PopupListData::value); }
void PopupList::SetValue(std::string_view value) const { Set(*this, &PopupListData::value, value); }
void PopupList::Clear() const { Set(*this, &PopupListData::items, std::vector<std::string>()); }
void PopupList::AddItem(std::string_view item) const {
  if (PopupListData* data = FindData<PopupListData>(*this)) data->items.emplace_back(item);
}

const ComponentKind Toggle::kind = ComponentKind::Toggle;
bool Toggle::Value() const { return Get(*this, &ToggleData::on); }
void Toggle::SetValue(bool on) const { Set(*this, &ToggleData::on, on); }

const ComponentKind ProgressBar::kind = ComponentKind::ProgressBar;
double ProgressBar::Value() const { return Get(*this, &ProgressData::value); }
void ProgressBar::SetValue(double value) const {
  if (!*this) return;
  Journal("SetValue", Name(), value);
  Set(*this, &ProgressData::value, value);
}

const ComponentKind Grid::kind = ComponentKind::Grid;
void Grid::Reposition() const {}

const ComponentKind Anchor::kind = ComponentKind::Anchor;

}  // namespace host
