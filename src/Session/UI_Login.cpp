/*
 * Shows the login window in one of two forms, one for platform accounts and one for testers, with
 * isTestLogin_ choosing between them. Button events start or continue an attempt on road_, which
 * reports its stages back to ShowStage, and that sets which buttons can be used. The tester's
 * account, server and port are kept as preferences and filled in again when the window is set up.
 */
#include "Session/UI_Login.h"

#include <nlohmann/json.hpp>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Global/JsonTexts.h"
#include "Global/Settings.h"
#include "Session/LoginRoad.h"
#include "Session/ResetToLoginScene.h"
#include "UI/Common/Background.h"
#include "UI/Common/Tweens.h"
#include "UI/Window.h"
#include "host/Device.h"

namespace game {

namespace {

// The strings are the names of nodes in the window's layout and have to match them letter for
// letter.
struct View : ui::View {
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

constexpr int portGroup = 1;
// Stands in when no port was saved and when no toggle is switched on.
constexpr const char* usualPort = "8081";

// The one for players first.
std::vector<Settings::Server> Servers() {
  const auto& settings = The<Settings>();
  std::vector<Settings::Server> servers = settings.TestServers();
  // Each entry pairs the name shown with the address. As this one is put in whatever the settings
  // hold, the list is never empty, and FillTestLogin may rely on front().
  servers.emplace(servers.begin(), GetText(TextConfigMapping::MainServer), settings.MainServer());
  return servers;
}

// Given to the platform in OnShow, to be called when the player logs out there.
void GameLogout() {
  Log("GameLogout");
  ResetToLoginScene();
}

}  // namespace

// Lets the player into the game. It goes when the server has told where the game begins.
class UI_Login final : public ui::Window<View> {
 public:
  host::Object Background() const { return view.background; }

 private:
  void OnInit() override {
    BackgroundMakePixelPerfect(view.background);
    view.version.SetText("Version " + host::STR_CLIENT_VERSION());
    // The switch between the two forms shows only where test logins are open, or in the editor.
    view.changeLogin.SetActive(host::isOpenTestLogin() || host::IsEditor());
    FillTestLogin();
  }

  // With what was chosen last time.
  void FillTestLogin() {
    const auto servers = Servers();
    view.server.Clear();
    for (const auto& [name, address] : servers) view.server.AddItem(name);
    // What was saved is the name, not the address. A name that is no longer in the list gives
    // null, and the main server is chosen instead.
    const auto* last = FindIn(servers, host::GetPreference("SeverAddr"), &Settings::Server::first);
    view.server.SetValue(last ? last->first : servers.front().first);

    view.account.SetValue(host::GetPreference("Account"));

    const std::string port = host::GetPreference("LoginToggleValue");
    // The toggles are named after their ports: with nothing saved the path is "port/8081".
    const auto toggle = view.center.ChildAt("port/" + (port.empty() ? usualPort : port));
    if (!toggle) LogWarning("UI_Login has no port " + port);
    toggle.GetComponent<host::Toggle>().SetValue(true);
  }

  void Events() override {
    On("LOGIN_UI_START_GAME", [this] { m_DengluBtn_OnClick(); });
    On("LOGIN_UI_PLATFORM_LOGIN", [this] { road_.LogInWithPlatform(); });
    On("LOGIN_UI_PLATFORM_ENTER", [this] { road_.ConnectToGameServer(); });
    On("LOGIN_UI_SWITCHLOGIN_BUTTON", [this] { ChangeLogin(); });
    On("LOGIN_UI_NEWS_BUTTON", [this] { view.news.SetActive(false); });
  }

  void OnShow() override {
    LoadNewsData(host::newsContent());
    ShowLogin();
    // A tester starts the login himself; a platform player is signed in as soon as the window
    // shows.
    if (isTestLogin_) return;
    host::PlatformLogin::SetSDKLog(true);
    // Set before the sign-in starts, so that no logout after it is missed.
    host::PlatformLogin::LoginOutCallBack(GameLogout);
    road_.LogInWithPlatform();
  }

  // News that the player has put away stay away.
  void LoadNewsData(std::string_view text) {
    const auto news = ReadJsonObject(text);
    // Text that is no JSON object, or one without the key, ends as a JSON null. That is no array,
    // so the news are hidden.
    const auto list = news ? news->value("announcement", nlohmann::json()) : nlohmann::json();
    // The order matters: list[0] may be looked at only once the list is known to be an array with
    // something in it. Later entries aren't shown.
    const bool hasNews = list.is_array() && !list.empty() && list[0].is_object();
    if (!hasNews) return view.news.SetActive(false);
    view.newsTitle.SetText(JsonText(list[0], "title"));
    view.newsContent.SetText(JsonText(list[0], "content"));
  }

  void ChangeLogin() {
    // Stop reports no stage, so ShowLogin has to put the buttons back to Offered itself.
    road_.Stop();
    isTestLogin_ = !isTestLogin_;
    ShowLogin();
  }

  void ShowLogin() {
    for (const host::Object& part : {view.center, view.serverPoint, view.right}) part.SetActive(isTestLogin_);
    for (const host::Object& part : {view.platformLeft, view.platformRight}) part.SetActive(!isTestLogin_);
    ShowStage(LoginStage::Offered);
  }

  // On the platform's form Offered shows only the sign-in, Known only the way in, and UnderWay
  // neither, so that a second tap can't start another attempt. The tester's button stays visible
  // but is disabled outside Offered.
  void ShowStage(LoginStage stage) {
    view.login.SetEnabled(stage == LoginStage::Offered);
    view.signIn.SetActive(!isTestLogin_ && stage == LoginStage::Offered);
    view.enter.SetActive(!isTestLogin_ && stage == LoginStage::Known);
  }

  void m_DengluBtn_OnClick() {
    // The name of the active toggle is the port itself, so "8081" is saved as text and becomes the
    // number 8081 below. With none switched on, the saved choice stays as it was.
    const std::string port = host::ActiveToggle(portGroup).Name();
    if (port.empty()) {
      LogWarning("UI_Login has no port switched on");
    } else {
      host::SetPreference("LoginToggleValue", port);
      Log("save:" + port);
    }
    const std::string name = view.server.Value();
    host::SetPreference("SeverAddr", name);
    // Built afresh and kept in a local, because server points into it until the call below is
    // done.
    const auto servers = Servers();
    const auto* server = FindIn(servers, name, &Settings::Server::first);
    road_.LogInWithAccount(view.account.Value(), server ? server->second : "",
                           std::atoi(port.empty() ? usualPort : port.c_str()));
  }

  // Breaks off a login still under way; after a successful one this does nothing and the
  // connection lives on.
  void OnHide() override { road_.Stop(); }

  bool isTestLogin_ = false;
  // The callback holds this window's pointer, which is sound because the road is a member and goes
  // with the window.
  LoginRoad road_{[this](LoginStage stage) { ShowStage(stage); }};
};

void UI_Login3D_FadeIn() { Restart(The<UI_Login>().Background().AddComponent<host::AlphaTween>(), 1, 0, 2); }

// The window's class is known only in this file, so its template has to be instantiated here for
// others that merely declare the name.
template ui::WindowBase& ui::Listed<UI_Login>();

}  // namespace game
