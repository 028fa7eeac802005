#pragma once

#include "Net/LoginRoad.h"
#include "UI/Window.h"

namespace game {

struct LoginView : ui::View {
  ui::Texture background{this, "m_Sprite_Bg"};
  ui::Label version{this, "m_VersionLbl"};
  ui::Object changeLogin{this, "m_TestLogin"};

  // For accounts of the phone platform.
  ui::Object platformLeft{this, "m_G1"}, platformRight{this, "m_G2"};
  ui::Object signIn{this, "m_Platform_Login"}, enter{this, "m_Click2EnterGame"};

  // For testers, who type an account and choose a server.
  ui::Object center{this, "m_LoginCenter"}, serverPoint{this, "m_ServerPoint"}, right{this, "m_LoginRight"};
  ui::Input account{this, "m_Account"};
  ui::PopupList server{this, "m_SelectSeverBtn"};
  ui::Button login{this, "m_DengluBtn"};

  ui::Object news{this, "m_News_Bg"};
  ui::Label newsTitle{this, "m_News_Total"}, newsContent{this, "m_News_Content"};
};

// Lets the player into the game. It goes when the server has told where the game begins.
class UI_Login final : public ui::Window<LoginView> {
 public:
  void FadeIn() const;

 private:
  void OnInit() override;
  void Events() override;
  void OnShow() override;
  void OnHide() override { road_.Stop(); }

  void FillTestLogin();
  void LoadNewsData(std::string_view news);
  void ChangeLogin();
  void ShowLogin();
  void ShowStage(LoginStage stage);
  void m_DengluBtn_OnClick();

  bool isTestLogin_ = false;
  LoginRoad road_{[this](LoginStage stage) { ShowStage(stage); }};
};

}  // namespace game
