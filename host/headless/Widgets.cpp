/*
 * Gives the interface components their state without drawing them. The handles hold no values
 * themselves: getters and setters reach a single field of the data record on the object, so all
 * handles to one object see the same state. A few methods do more, such as keeping one toggle of a
 * group on, limiting bar values or searching for a scroll bar. Calls whose effect would only be
 * visible on a screen are noted in the journal or do nothing.
 */
#include "host/Widgets.h"

#include <algorithm>

#include "host/Names.h"
#include "host/Screen.h"
#include "host/headless/Components.h"
#include "host/headless/Journal.h"

namespace host {

using namespace headless;

namespace {

// Unlike the records below it names no WidgetData, so an atlas has no size or colour of its own.
struct AtlasData : DataOf<AtlasData> {
  Material material{Shader{}};
};

struct ScrollViewData : DataOf<ScrollViewData> {
  using Brings = WidgetData;
  bool enabled = true;
};

struct TextListData : DataOf<TextListData> {
  using Brings = WidgetData;
  std::string text;
};

// For components without fields of their own. The template parameter makes each a separate type,
// so that Texture, Panel, Anchor and DragItem have different kinds and can be searched for apart.
template <class Component>
struct BareWidget : DataOf<BareWidget<Component>> {
  using Brings = WidgetData;
};

}  // namespace

const ComponentKind& Widget::kind = kindOf<WidgetData>;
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
  // The alpha is part of the colour, so the whole colour is read and written back to keep red,
  // green and blue. The namespace is needed because Color alone means the method here. An alpha
  // tween writes the same field.
  host::Color color = Color();
  color.a = alpha;
  SetColor(color);
}

const ComponentKind& Label::kind = kindOf<LabelData>;
std::string Label::Text() const { return Get(*this, &LabelData::text); }
void Label::SetText(std::string_view text) const { Set(*this, &LabelData::text, text); }
bool Label::Gradient() const { return Get(*this, &LabelData::gradient); }
void Label::SetGradient(bool on) const { Set(*this, &LabelData::gradient, on); }

const ComponentKind& UILabelTextIDConfig::kind = kindOf<TextIDData>;
std::string UILabelTextIDConfig::GetTextId() const { return Get(*this, &TextIDData::id); }

const ComponentKind& Atlas::kind = kindOf<AtlasData>;
Material Atlas::Material() const { return Get(*this, &AtlasData::material); }
void Atlas::SetMaterial(host::Material material) const { Set(*this, &AtlasData::material, material); }

const ComponentKind& Sprite::kind = kindOf<SpriteData>;
Atlas Sprite::Atlas() const { return Get(*this, &SpriteData::atlas); }
void Sprite::SetAtlas(host::Atlas atlas) const { Set(*this, &SpriteData::atlas, atlas); }
std::string Sprite::SpriteName() const { return Get(*this, &SpriteData::name); }
void Sprite::SetSpriteName(std::string_view name) const { Set(*this, &SpriteData::name, name); }
double Sprite::FillAmount() const { return Get(*this, &SpriteData::fill); }
void Sprite::SetFillAmount(double amount) const { Set(*this, &SpriteData::fill, amount); }
// Sets the same size whatever the sprite is called, and WidgetBounds then measures with it.
void Sprite::MakePixelPerfect() const { SetSize(100, 100); }  // there are no pictures

const ComponentKind& Texture::kind = kindOf<BareWidget<Texture>>;
const ComponentKind& Panel::kind = kindOf<BareWidget<Panel>>;
const ComponentKind& Anchor::kind = kindOf<BareWidget<Anchor>>;
const ComponentKind& DragItem::kind = kindOf<BareWidget<DragItem>>;

const ComponentKind& Button::kind = kindOf<ButtonData>;
bool Button::Enabled() const { return Get(*this, &ButtonData::enabled); }
void Button::SetEnabled(bool on) const { Set(*this, &ButtonData::enabled, on); }
std::string Button::NormalSprite() const { return Get(*this, &ButtonData::normalSprite); }
void Button::SetNormalSprite(std::string_view name) const { Set(*this, &ButtonData::normalSprite, name); }
Color Button::DefaultColor() const { return Get(*this, &ButtonData::defaultColor); }
void Button::SetDefaultColor(const host::Color& color) const { Set(*this, &ButtonData::defaultColor, color); }

const ComponentKind& UIEventSender::kind = kindOf<EventSenderData>;
std::string UIEventSender::GetSoundID() const {
  const EventSenderData* data = FindData<EventSenderData>(*this);
  if (!data) return "";
  // After SwitchFailSound the fixed id hides the sender's own sound, which remains stored; no
  // method here switches back.
  return data->failSound ? "2000118" : data->sound;
}
void UIEventSender::SwitchFailSound() const { Set(*this, &EventSenderData::failSound, true); }

const ComponentKind& Toggle::kind = kindOf<ToggleData>;
bool Toggle::Value() const { return Get(*this, &ToggleData::on); }
void Toggle::SetValue(bool on) const {
  const int group = Get(*this, &ToggleData::group);
  // The old one goes off before the new one goes on. If B is turned on in group 3 while A is on, A
  // is cleared first. A toggle that is itself the active one is cleared here and set again below,
  // so this order matters. Turning a toggle off leaves the others alone, so a group may have none
  // on.
  if (const Toggle active = ActiveToggle(group); on && active) Set(active, &ToggleData::on, false);
  Set(*this, &ToggleData::on, on);
}

// Finds the first toggle below the interface root that is on, belongs to the group and is active
// in the hierarchy; a hidden one does not count. Group 0 means no group, so toggles in it never
// switch each other off.
Toggle ActiveToggle(int group) {
  if (group == 0) return {};
  for (const Toggle& toggle : FindObject(names::uiRoot).FindAllChildWithComponent<Toggle>())
    if (toggle.Value() && Get(toggle, &ToggleData::group) == group && toggle.IsActiveInHierarchy())
      return toggle;
  return {};
}

const ComponentKind& Input::kind = kindOf<InputData>;
std::string Input::Value() const { return Get(*this, &InputData::value); }
void Input::SetValue(std::string_view value) const { Set(*this, &InputData::value, value); }

const ComponentKind& PopupList::kind = kindOf<PopupListData>;
std::string PopupList::Value() const { return Get(*this, &PopupListData::value); }
void PopupList::SetValue(std::string_view value) const { Set(*this, &PopupListData::value, value); }
// Only the items go; the chosen value stays until SetValue changes it.
void PopupList::Clear() const { Set(*this, &PopupListData::items, std::vector<std::string>()); }
void PopupList::AddItem(std::string_view item) const {
  if (PopupListData* data = FindData<PopupListData>(*this)) data->items.emplace_back(item);
}

const ComponentKind& ProgressBar::kind = kindOf<ProgressBarData>;
double ProgressBar::Value() const { return Get(*this, &ProgressBarData::value); }
void ProgressBar::SetValue(double value) const {
  // Without this, a call on an empty handle would still leave a journal entry.
  if (!*this) return;
  // Limited before it is noted, so that the journal and the field agree: 1.3 appears as 1 in both.
  value = std::clamp(value, 0.0, 1.0);
  Journal(__func__, *this, value);
  Set(*this, &ProgressBarData::value, value);
}

const ComponentKind& ScrollBar::kind = kindOf<ScrollBarData>;
double ScrollBar::Value() const { return Get(*this, &ScrollBarData::value); }
void ScrollBar::SetValue(double value) const {
  // Limited to the same range as a progress bar, but not noted in the journal.
  Set(*this, &ScrollBarData::value, std::clamp(value, 0.0, 1.0));
}

const ComponentKind& ScrollView::kind = kindOf<ScrollViewData>;
bool ScrollView::Enabled() const { return Get(*this, &ScrollViewData::enabled); }
void ScrollView::SetEnabled(bool on) const { Set(*this, &ScrollViewData::enabled, on); }
// Leaves the value of the scroll bar as it was.
void ScrollView::ResetPosition() const { Journal(__func__, *this); }
ScrollBar ScrollView::VerticalScrollBar() const {
  // The view itself is searched before its parent, so a bar inside the view wins over one beside
  // it. The first bar found is returned, and an empty handle if neither place has one.
  for (const Object& place : {Object(*this), GetParent()})
    for (const ScrollBar& bar : place.FindAllChildWithComponent<ScrollBar>()) return bar;
  return {};
}
// The content is measured in the view's own space, so where the view stands on the screen does not
// matter. In a view 300 high, content of 450 is taller, while content of exactly 300 still fits.
bool ScrollView::IsTallerThanView() const { return WidgetBounds(*this, *this).size.y > Height(); }

// Nobody asks the headless host where a cell stands in its list.
const ComponentKind& Grid::kind = kindOf<Bare<Grid>>;
// The cells keep the positions they have, and WidgetBounds measures them there.
void Grid::Reposition() const {}
const ComponentKind& Table::kind = kindOf<Bare<Table>>;
void Table::Reposition() const {}

const ComponentKind& TextList::kind = kindOf<TextListData>;
void TextList::Clear() const { Set(*this, &TextListData::text, ""); }
void TextList::Add(std::string_view paragraph) const {
  TextListData* data = FindData<TextListData>(*this);
  if (!data) return;
  // The line break goes between paragraphs, not after them: "a" and then "b" give two lines
  // without a break at the end. The first paragraph after Clear gets none in front.
  if (!data->text.empty()) data->text += '\n';
  data->text += paragraph;
}
std::string TextList::Text() const { return Get(*this, &TextListData::text); }

}  // namespace host
