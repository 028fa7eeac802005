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
  The<UI_Common_Popup>().popup_ = std::move(popup);
  ui::Show<UI_Common_Popup>();
}

void UI_Common_Popup::Events() {
  On(GLOBAL_EVENT_UI::COMMON_POPUP_OK, [this] { Answer(popup_.okCallback); });
  On(GLOBAL_EVENT_UI::COMMON_POPUP_CANCEL, [this] { Answer(popup_.cancelCallback); });
}

void UI_Common_Popup::OnShow() {
  view.title.SetActive(!popup_.titleStr.empty());
  view.titleText.SetText(popup_.titleStr);
  view.content.SetText(popup_.contentStr);
  view.okText.SetText(Or(popup_.okStr, TextConfigMapping::Confirm));
  view.cancelText.SetText(Or(popup_.cancelStr, TextConfigMapping::Cancel));
  PlaceButtons();
}

// Both stand at the same distance from the middle, one alone stands in it.
void UI_Common_Popup::PlaceButtons() {
  view.cancel.SetActive(popup_.isViewCancel);
  host::Vec3 place = view.ok.LocalPosition();
  place.x = popup_.isViewCancel ? -view.cancel.LocalPosition().x : 0;
  view.ok.SetLocalPosition(place);
}

// The callback comes last: it may open the next popup.
void UI_Common_Popup::Answer(std::function<void()> callback) {
  Hide();
  if (callback) callback();
}

}  // namespace game
