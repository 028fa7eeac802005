#pragma once

#include "UI/Part.h"

namespace game {

// The drawer of the main window, with notices of what was completed meanwhile. Its button has a red dot when
// some have come since it was last open.
class NoticeDrawer final : public ui::Part {
 public:
  explicit NoticeDrawer(ui::View* window) : Part(window) {}

 private:
  enum class Motion { Slow, AtOnce };

  void Events() override;
  void OnShow() override { ShowRedDot(); }
  void OnHide() override { BtnHide(Motion::AtOnce); }
  void OnStop() override { BtnHide(Motion::AtOnce); }
  void OnResume() override { ShowRedDot(); }

  void BtnOpen();
  void BtnHide(Motion motion);
  void ShowRedDot();
  void Step(int by);
  void Enter();
  void ShowNotice();

  ui::Button button_{this, "m_Down_Open_Btn"};
  ui::PositionTween tween_{this, "m_Down_Open_Btn"};
  ui::Object panel_{this, "m_Information_Obj"};
  ui::Label title_{this, "m_Team_Loot"}, content_{this, "m_reminder_content"};
  ui::Sprite icon_{this, "m_General_Icon"}, background_{this, "m_General_Bg"};
  ui::Object last_{this, "m_Last_Btn"}, next_{this, "m_Next_Btn"};
  bool isOpen_ = false;
};

}  // namespace game
