/*
 * Gives the game widgets that take settings and show none. What is written is not kept, so reading
 * back gives a fixed answer: Text() is empty after SetText, and Value() of a ProgressBar is 0
 * after SetValue(0.5). Lists, grids and tweens accept their functions and drop them, so no cell is
 * filled and no end of a movement is reported. The order of the calls does not matter, since none
 * leaves a trace for the next.
 */
#include <host/Widgets.h>

#include "Host.h"

namespace host {

const ComponentKind& Widget::kind = noKind;
int Widget::Width() const { return 0; }
int Widget::Height() const { return 0; }
void Widget::SetSize(int width, int height) const {}
void Widget::SetDepth(int depth) const {}
host::Color Widget::Color() const { return {}; }
// The type needs host:: here: within the scope of Widget plain Color is the method above.
void Widget::SetColor(const host::Color& color) const {}
void Widget::SetAlpha(double alpha) const {}

const ComponentKind& Label::kind = noKind;
std::string Label::Text() const { return {}; }
void Label::SetText(std::string_view text) const {}
void Label::SetGradient(bool on) const {}

const ComponentKind& UILabelTextIDConfig::kind = noKind;
std::string UILabelTextIDConfig::GetTextId() const { return {}; }

const ComponentKind& Atlas::kind = noKind;
host::Material Atlas::Material() const { return {}; }
void Atlas::SetMaterial(host::Material material) const {}

const ComponentKind& Sprite::kind = noKind;
host::Atlas Sprite::Atlas() const { return {}; }
// Plain Atlas would be the method of Sprite, as Color is in Widget, hence host::Atlas.
void Sprite::SetAtlas(host::Atlas atlas) const {}
void Sprite::SetSpriteName(std::string_view name) const {}
void Sprite::SetFillAmount(double amount) const {}
void Sprite::MakePixelPerfect() const {}

const ComponentKind& Texture::kind = noKind;

const ComponentKind& Button::kind = noKind;
// The one yes among the yes-or-no answers of these widgets. It is fixed, so it holds even after
// SetEnabled(false).
bool Button::Enabled() const { return true; }
void Button::SetEnabled(bool on) const {}
std::string Button::NormalSprite() const { return {}; }
void Button::SetNormalSprite(std::string_view name) const {}
void Button::SetDefaultColor(const host::Color& color) const {}

const ComponentKind& UIEventSender::kind = noKind;
std::string UIEventSender::GetSoundID() const { return {}; }
void UIEventSender::SwitchFailSound() const {}

const ComponentKind& Toggle::kind = noKind;
void Toggle::SetValue(bool on) const {}

// No group has an active toggle, not even after SetValue(true) on one of its toggles.
Toggle ActiveToggle(int group) { return {}; }

const ComponentKind& Input::kind = noKind;
std::string Input::Value() const { return {}; }
void Input::SetValue(std::string_view value) const {}

const ComponentKind& PopupList::kind = noKind;
// Items are not kept, so this is empty also after AddItem and SetValue.
std::string PopupList::Value() const { return {}; }
void PopupList::SetValue(std::string_view value) const {}
void PopupList::Clear() const {}
void PopupList::AddItem(std::string_view item) const {}

const ComponentKind& ProgressBar::kind = noKind;
double ProgressBar::Value() const { return 0; }
void ProgressBar::SetValue(double value) const {}

const ComponentKind& ScrollBar::kind = noKind;
void ScrollBar::SetValue(double value) const {}

const ComponentKind& ScrollView::kind = noKind;
void ScrollView::SetEnabled(bool on) const {}
void ScrollView::ResetPosition() const {}
// An empty bar, on which SetValue has no effect; it goes with IsTallerThanView, which says there
// is nothing to scroll.
ScrollBar ScrollView::VerticalScrollBar() const { return {}; }
bool ScrollView::IsTallerThanView() const { return false; }

const ComponentKind& Panel::kind = noKind;

const ComponentKind& Grid::kind = noKind;
void Grid::Reposition() const {}

const ComponentKind& Table::kind = noKind;
void Table::Reposition() const {}

const ComponentKind& TextList::kind = noKind;
void TextList::Clear() const {}
void TextList::Add(std::string_view paragraph) const {}

const ComponentKind& Anchor::kind = noKind;

const ComponentKind& DragItem::kind = noKind;

void Tween::SetFrom(const Vec3& from) const {}
Vec3 Tween::To() const { return {}; }
void Tween::SetTo(const Vec3& to) const {}
void Tween::SetDuration(double seconds) const {}
void Tween::SetDelay(double seconds) const {}
void Tween::SetWorldSpace(bool on) const {}
void Tween::SetStyle(TweenStyle style) const {}
void Tween::PlayForward() const {}
void Tween::PlayReverse() const {}
void Tween::ResetToBeginning() const {}
void Tween::Stop() const {}
// False right after PlayForward too, so code that polls takes the movement as done, while code
// that waits for SetOnFinished gets no word.
bool Tween::IsRunning() const { return false; }
void Tween::SetOnFinished(std::function<void()> function) const {}
void Tween::SetTweenerMethod(int easing) const {}

const ComponentKind& PositionTween::kind = noKind;

const ComponentKind& ScaleTween::kind = noKind;

const ComponentKind& AlphaTween::kind = noKind;

const ComponentKind& TweenerCtrl::kind = noKind;
void TweenerCtrl::Sample(double factor, bool finished) const {}

const ComponentKind& UIDynamicGrid::kind = noKind;
void UIDynamicGrid::cellPrefabPath(std::string_view path) const {}
void UIDynamicGrid::onItemAdded(std::function<void(Object cell)> function) const {}
void UIDynamicGrid::onUpdateItem(std::function<void(Object cell, int index)> function) const {}
// Any count leaves the grid without cells: neither onItemAdded nor onUpdateItem is called, for 20
// as for 0.
void UIDynamicGrid::itemsCount(int count) const {}
// 0 whatever the cell prefab, so a caller cannot divide by it to find the number of columns.
double UIDynamicGrid::CellWidth() const { return 0; }
void UIDynamicGrid::repositionNow(bool on) const {}

const ComponentKind& UIScrollGallery::kind = noKind;
void UIScrollGallery::OnDragStart(std::function<void()> function) const {}
void UIScrollGallery::OnCenter(std::function<void(Object cell)> function) const {}

const ComponentKind& UITableItem::kind = noKind;
void UITableItem::isCanOpen(bool can) const {}
void UITableItem::OpenItem() const {}

const ComponentKind& UIScrollViewFitPos::kind = noKind;
void UIScrollViewFitPos::FitTargetPosition(Object row) const {}

const ComponentKind& TabSelectMarkAnimation::kind = noKind;
void TabSelectMarkAnimation::Reset(std::string_view button) const {}

const ComponentKind& LabelValueAnimation::kind = noKind;
// The label does not change even when animate is false.
void LabelValueAnimation::BeginLabelValueAnimation(double value, bool animate) const {}

}  // namespace host
