/*
 * Offers two ways into the game, by the platform's account or by a typed account with a chosen
 * server and port, and leaves the login itself to road_. The road reports its stages to ShowStage,
 * which decides what buttons can be used. isTestLogin_ says which way is on, and ChangeLogin swaps
 * them. The tester's server and port are stored as preferences on login and read back by
 * FillTestLogin.
 */
#include "UI/Shell/UI_Login.h"

#include <nlohmann/json.hpp>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "Global/JsonTexts.h"
#include "Global/Settings.h"
#include "Net/NetStatusMonitor.h"
#include "UI/Background.h"
#include "host/Device.h"

namespace game {

namespace {

constexpr int portGroup = 1;
constexpr const char* usualPort = "8081";

// The one for players first.
std::vector<Settings::Server> Servers() {
  const auto& settings = The<Settings>();
  std::vector<Settings::Server> servers = settings.TestServers();
  // In front, so the list is never empty and FillTestLogin can fall back to servers.front().
  servers.emplace(servers.begin(), The<TextConfigData>().GetText(TextConfigMapping::MainServer),
                  settings.MainServer());
  return servers;
}

void GameLogout() {
  Log("GameLogout");
  The<NetStatusMonitor>().ResetToLoginScene();
}

}  // namespace

void UI_Login::OnInit() {
  BackgroundMakePixelPerfect(view.background);
  view.version.SetText("Version " + host::STR_CLIENT_VERSION());
  view.changeLogin.SetActive(host::isOpenTestLogin() || host::IsEditor());
  FillTestLogin();
}

// With what was chosen last time.
void UI_Login::FillTestLogin() {
  const auto servers = Servers();
  view.server.Clear();
  for (const auto& [name, address] : servers) view.server.AddItem(name);
  const auto last = std::ranges::find(servers, host::GetPreference("SeverAddr"), &Settings::Server::first);
  // A stored name that is no longer listed gives way to the main server.
  view.server.SetValue(last == servers.end() ? servers.front().first : last->first);

  view.account.SetValue(host::GetPreference("Account"));

  const std::string port = host::GetPreference("LoginToggleValue");
  // The toggles are named after their ports, as in port/8081; m_DengluBtn_OnClick reads the name
  // back.
  const auto toggle = view.center.ChildAt("port/" + (port.empty() ? usualPort : port));
  if (!toggle) LogWarning("UI_Login has no port " + port);
  toggle.GetComponent<host::Toggle>().SetValue(true);
}

void UI_Login::Events() {
  On(GLOBAL_EVENT_UI::LOGIN_UI_START_GAME, [this] { m_DengluBtn_OnClick(); });
  On(GLOBAL_EVENT_UI::LOGIN_UI_PLATFORM_LOGIN, [this] { road_.LogInWithPlatform(); });
  On(GLOBAL_EVENT_UI::LOGIN_UI_PLATFORM_ENTER, [this] { road_.ConnectToGameServer(); });
  On(GLOBAL_EVENT_UI::LOGIN_UI_SWITCHLOGIN_BUTTON, [this] { ChangeLogin(); });
  On(GLOBAL_EVENT_UI::LOGIN_UI_NEWS_BUTTON, [this] { view.news.SetActive(false); });
}

void UI_Login::OnShow() {
  LoadNewsData(host::newsContent());
  ShowLogin();
  // A test login waits for its button; the platform login starts by itself.
  if (isTestLogin_) return;
  host::PlatformLogin::SetSDKLog(true);
  host::PlatformLogin::LoginOutCallBack(GameLogout);
  road_.LogInWithPlatform();
}

// News that the player has put away stay away.
void UI_Login::LoadNewsData(std::string_view text) {
  const auto news = ReadJsonObject(text);
  const auto list = news ? news->value("announcement", nlohmann::json()) : nlohmann::json();
  // Checked in this order, because list[0] may be read only from an array that has an entry. A
  // missing announcement is null and so no array.
  const bool hasNews = list.is_array() && !list.empty() && list[0].is_object();
  if (!hasNews) return view.news.SetActive(false);
  view.newsTitle.SetText(JsonText(list[0], "title"));
  view.newsContent.SetText(JsonText(list[0], "content"));
}

void UI_Login::ChangeLogin() {
  road_.Stop();
  isTestLogin_ = !isTestLogin_;
  // Back on the platform's side the sign-in button appears and waits, unlike OnShow, which logs in
  // at once.
  ShowLogin();
}

void UI_Login::ShowLogin() {
  for (const host::Object& part : {view.center, view.serverPoint, view.right}) part.SetActive(isTestLogin_);
  for (const host::Object& part : {view.platformLeft, view.platformRight}) part.SetActive(!isTestLogin_);
  ShowStage(LoginStage::Offered);
}

void UI_Login::ShowStage(LoginStage stage) {
  // Off at every stage but Offered, so a second touch cannot start another login meanwhile.
  view.login.SetEnabled(stage == LoginStage::Offered);
  view.signIn.SetActive(!isTestLogin_ && stage == LoginStage::Offered);
  view.enter.SetActive(!isTestLogin_ && stage == LoginStage::Known);
}

void UI_Login::m_DengluBtn_OnClick() {
  const std::string port = host::ActiveToggle(portGroup).Name();
  if (port.empty()) {
    LogWarning("UI_Login has no port switched on");
  } else {
    host::SetPreference("LoginToggleValue", port);
    Log("save:" + port);
  }
  const std::string name = view.server.Value();
  host::SetPreference("SeverAddr", name);
  const auto servers = Servers();
  // The preference and the popup hold names; the address is looked up here and is empty for an
  // unknown name.
  const auto server = std::ranges::find(servers, name, &Settings::Server::first);
  road_.LogInWithAccount(view.account.Value(), server == servers.end() ? "" : server->second,
                         std::atoi(port.empty() ? usualPort : port.c_str()));
}

void UI_Login::FadeIn() const {
  // The background goes from opaque to invisible in two seconds. Each call adds a tween component.
  const auto fade = view.background.AddComponent<host::AlphaTween>();
  fade.SetFrom(1);
  fade.SetTo(0);
  fade.SetDuration(2);
  fade.PlayForward();
}

}  // namespace game
