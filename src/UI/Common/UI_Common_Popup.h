#pragma once

#include <functional>
#include <string>

#include "UI/Window.h"

namespace game {

struct CommonPopup {
  std::string titleStr, contentStr;  // an empty title takes no room
  std::function<void()> okCallback, cancelCallback;
  bool isViewCancel = false;
  std::string okStr, cancelStr;  // on the buttons; "Confirm" and "Cancel" when empty
};

// Takes the place of a popup that is still open; that one's callbacks never run.
void ShowCommonPopup(CommonPopup popup);

struct CommonPopupView : ui::View {
  ui::Object title{this, "m_title"};
  ui::Label titleText{this, "m_title_label"}, content{this, "m_content_label"};
  ui::Button ok{this, "m_btn_ok"}, cancel{this, "m_btn_cancel"};
  ui::Label okText{this, "m_ok_label"}, cancelText{this, "m_cancel_label"};
};

class UI_Common_Popup final : public ui::Window<CommonPopupView> {
  friend void ShowCommonPopup(CommonPopup popup);
  void Events() override;
  void OnShow() override;
  void OnHide() override { popup_ = {}; }
  void PlaceButtons();
  void Answer(std::function<void()> callback);

  CommonPopup popup_;
};

}  // namespace game
