#include "UI/Common/UI_Common_Popup.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"

namespace game {

namespace {

std::string Or(const std::string& text, const char* standardText) {
  return text.empty() ? The<TextConfigData>().GetText(standardText) : text;
}

}  // namespace

void ShowCommonPopup(CommonPopup popup) {
  ui::Hide<UI_Common_Popup>();
  The<UI_Common_Popup>()._popup = std::move(popup);
  ui::Show<UI_Common_Popup>();
}

void UI_Common_Popup::Events() {
  On(GLOBAL_EVENT_UI::COMMON_POPUP_OK, [this] { Answer(_popup.okCallback); });
  On(GLOBAL_EVENT_UI::COMMON_POPUP_CANCEL, [this] { Answer(_popup.cancelCallback); });
}

void UI_Common_Popup::OnShow() {
  view.title.SetActive(!_popup.titleStr.empty());
  view.titleText.SetText(_popup.titleStr);
  view.content.SetText(_popup.contentStr);
  view.okText.SetText(Or(_popup.okStr, TextConfigMapping::Confirm));
  view.cancelText.SetText(Or(_popup.cancelStr, TextConfigMapping::Cancel));
  PlaceButtons();
}

// Both stand at the same distance from the middle, one alone stands in it.
void UI_Common_Popup::PlaceButtons() {
  view.cancel.SetActive(_popup.isViewCancel);
  host::Vec3 place = view.ok.LocalPosition();
  place.x = _popup.isViewCancel ? -view.cancel.LocalPosition().x : 0;
  view.ok.SetLocalPosition(place);
}

// The callback comes last: it may open the next popup.
void UI_Common_Popup::Answer(std::function<void()> callback) {
  Hide();
  if (callback) callback();
}

}  // namespace game
