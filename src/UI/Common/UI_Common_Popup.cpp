/*
 * Shows one popup with a title, a text and one or two buttons. ShowCommonPopup hands the texts and
 * callbacks to the window, and OnShow puts the texts into the widgets. A touch of a button goes
 * through Answer, which closes the popup and runs the matching callback.
 */
#include "UI/Common/UI_Common_Popup.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Object title{this, "m_title"};
  ui::Label titleText{this, "m_title_label"}, content{this, "m_content_label"};
  ui::Button ok{this, "m_btn_ok"}, cancel{this, "m_btn_cancel"};
  ui::Label okText{this, "m_ok_label"}, cancelText{this, "m_cancel_label"};
};

std::string Or(const std::string& text, const char* standardText) {
  return text.empty() ? GetText(standardText) : text;
}

}  // namespace

class UI_Common_Popup final : public ui::Window<View, CommonPopup> {
  void Events() override {
    On("COMMON_POPUP_OK", [this] { Answer(given.okCallback); });
    On("COMMON_POPUP_CANCEL", [this] { Answer(given.cancelCallback); });
  }

  void OnShow() override {
    view.title.SetActive(!given.titleStr.empty());
    view.titleText.SetText(given.titleStr);
    view.content.SetText(given.contentStr);
    view.okText.SetText(Or(given.okStr, TextConfigMapping::Confirm));
    view.cancelText.SetText(Or(given.cancelStr, TextConfigMapping::Cancel));
    PlaceButtons();
  }

  // Both stand at the same distance from the middle, one alone stands in it.
  void PlaceButtons() {
    view.cancel.SetActive(given.isViewCancel);
    host::Vec3 place = view.ok.LocalPosition();
    // With cancel at x = 120, ok goes to -120.
    place.x = given.isViewCancel ? -view.cancel.LocalPosition().x : 0;
    view.ok.SetLocalPosition(place);
  }

  // The callback comes last: it may open the next popup.
  void Answer(std::function<void()> callback) {
    Hide();
    // The callback is a copy, so it stays whole even if the next popup replaces given.
    if (callback) callback();
  }
};

void ShowCommonPopup(CommonPopup popup) {
  // Hiding calls neither callback; only the button events reach Answer.
  ui::Hide<UI_Common_Popup>();
  ui::Show<UI_Common_Popup>(std::move(popup));
}

// The class is defined only in this file, so the template is instantiated here.
template ui::WindowBase& ui::Listed<UI_Common_Popup>();

}  // namespace game
