/*
 * Takes an account into the game in two steps: an HTTP post to the login server brings the game
 * server's address and a session key, then CSLogin goes out over a connection to that server. A
 * tester's login runs straight through, while a platform login rests at Known until
 * ConnectToGameServer is called. The callbacks of an attempt are bound to attempt_, which End and
 * Stop close, and onStage_ tells the owner how far things are.
 */
#include "Session/LoginRoad.h"

#include <fmt/format.h>

#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Settings.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "Net/NetStatusMonitor.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "UI/Common/UITipManger.h"
#include "UI/Common/UI_Common_Popup.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "host/Device.h"
#include "message.pb.h"

namespace game {

class UI_Net_Waiting;

using namespace protomessage;

namespace {

constexpr const char* loginFailed = "Login failed!!!";
constexpr int platformPort = 80;

// Once for each installation.
void LoginClentReportDeviceInfoToSever() {
  // Only the presence of the key counts, so the 0 stored below is enough to mark the report as
  // done.
  if (host::HasPreference("HASREPORTDEVICE")) return;
  host::ClientReport::PostDeviceInfo("", "");
  host::SetPreference("HASREPORTDEVICE", 0);
}

void TellPlatform(const PlayerDataInfo& player) {
  host::PlatformLogin::LoginSuccess(player.id(), player.name(), std::to_string(player.serverid()),
                                    player.servername(), player.level(), player.viplevel());
}

}  // namespace

void LoginRoad::LogInWithPlatform() {
  // The braces make an optional without an account, which is not the same as an empty account.
  // Later steps tell the platform's way by it.
  Begin({});
  host::PlatformLogin::Login(attempt_.Late([this](bool signedIn) { SDKPlatform_LoginCallback(signedIn); }));
}

void LoginRoad::SDKPlatform_LoginCallback(bool signedIn) {
  if (!signedIn) return Fail(loginFailed);
  host::PlatformLogin::ShowAnnouncementView();
  const auto fields = PlatformLoginFields(host::PlatformLogin::GetUserInfo());
  if (!fields) return Fail(loginFailed);
  ConnectToLoginServer(The<Settings>().MainServer(), platformPort, *fields);
}

void LoginRoad::LogInWithAccount(const std::string& account, const std::string& server, int port) {
  Begin(account);
  ui::Show<UI_Net_Waiting>();
  ConnectToLoginServer(server, port, LoginFields(account));
}

void LoginRoad::ConnectToLoginServer(const std::string& server, int port,
                                     const host::HttpMessager::Fields& fields) {
  onStage_(LoginStage::UnderWay);
  const std::string address = fmt::format("http://{}:{}", server, port);
  // Set before the device report, which ConnectToServerCallback sends later in the attempt.
  host::ClientReport::SetReportUrl(address + "/clientLog");
  The<NetManagerBridge>().HttpPostMessage(
      address + "/sdkServlet", fields,
      attempt_.Late([this](const std::string& text) { OnHttpLoginResponse(text); }), attempt_.Late([this] {
        Log("OnHttpLoginResponseTimeout");
        Fail(loginFailed);
      }));
}

void LoginRoad::OnHttpLoginResponse(const std::string& text) {
  Log("OnHttpLoginResponse : ");
  auto response = ReadLoginServerResponse(text);
  if (!response) return Fail(loginFailed);
  // Kept in a member, because on the platform's way the player may enter long after this callback
  // is over.
  gameServer_ = *std::move(response);
  // This asks whether an account was typed at all, not whether it has any letters.
  if (account_) return ConnectToGameServer();
  Log("Login success!!!");
  onStage_(LoginStage::Known);
}

void LoginRoad::ConnectToGameServer() {
  onStage_(LoginStage::UnderWay);
  Log(fmt::format("ip : {}-tcpIpPort : {}", gameServer_.host, gameServer_.port));
  // Listening starts before Connect and lasts as long as the attempt. A line that breaks while the
  // login reply is awaited therefore ends in the same popup as a connection that never came about.
  attempt_.On(GLOBAL_EVENT_CLIENT::CONNECTION_BROKEN, [this](bool) { ConnectToServerCallback(false); });
  The<NetManagerBridge>().Connect(gameServer_.host, gameServer_.port, attempt_.Late([this](bool connected) {
    ConnectToServerCallback(connected);
  }));
}

void LoginRoad::ConnectToServerCallback(bool connected) {
  ui::Hide<UI_Net_Waiting>();
  Log(fmt::format("ConnectToServerCallback : {}", connected));
  // Reported whether or not the connection succeeded.
  LoginClentReportDeviceInfoToSever();
  if (connected) return SendTcpLoginRequest();
  ShowCommonPopup({.contentStr = "Connection to server failed, please try again later"});
  // End and not Fail, since the popup has already told the player.
  End();
}

void LoginRoad::SendTcpLoginRequest() {
  // True only for an account that was typed and left empty: an optional without a value doesn't
  // equal "".
  if (account_ == "") {
    ShowTipsByTextID(TextConfigMapping::EmptyAccount);
    return End();
  }
  if (account_) host::SetPreference("Account", *account_);

  CSLogin login;
  login.set_channelid(account_ ? 0 : 1);
  if (const std::string& password = The<Settings>().LoginPassword(); !password.empty())
    login.set_password(password);
  login.set_worldid(1);
  login.set_email(gameServer_.email);
  login.set_sessionkey(gameServer_.sessionKey);

  // Registered before the request is sent, so that the reply finds its handler.
  RegisterMsgHandle<SCLogin>(attempt_, [this](const SCLogin& reply) { LoginRequestHandle(reply); });
  GiveUpAfter(NetStatusMonitor::longestWait);
  // The old data must go before the request leaves; done later, this could wipe what the server
  // sends in return.
  Back2LoginAndReset2OriginData();
  The<NetManagerBridge>().Send(login);
  // Holds back the tips for items that arrive along with the login, until LoginRequestHandle lifts
  // the mark.
  The<PlayerItemTipLogic>().SetForbidDropMark(true);
}

// On a slow line all that a login brings takes its time.
void LoginRoad::GiveUpAfter(double seconds) {
  // Were longestWait 30 and the server last heard 12 seconds ago when the timer fires, left would
  // be 18 and the timer would run 18 seconds more. Only a silence of the full length closes the
  // connection.
  attempt_.After(seconds, [this] {
    const double left = NetStatusMonitor::longestWait - The<NetStatusMonitor>().SecondsOfSilence();
    if (left > 0) return GiveUpAfter(left);
    The<NetManagerBridge>().Close();
    Fail(loginFailed);
  });
}

void LoginRoad::LoginRequestHandle(const SCLogin& reply) {
  const bool isIn = reply.status() == SUCCESS;
  if (isIn) {
    The<NetStatusMonitor>().StartMonitor();
    The<PlayerData>().prasePlayerAttribute(reply.playerdata());
    if (!account_) TellPlatform(reply.playerdata());
    // Ends the attempt with its timer and its listener for a broken line, but leaves the
    // connection open for the game.
    End();
    // End has just reported Offered, which would bring the sign-in button back.
    if (!account_) onStage_(LoginStage::UnderWay);  // another sign-in would throw him out
  } else {
    The<NetManagerBridge>().Close();
    const std::string refusal = "Error Code:" + ProtoErrorCode_Name(reply.status());
    Log(refusal);
    Fail(refusal);
  }
  UI_NewLoading_ServerInitDataSendOver();
  The<PlayerItemTipLogic>().SetForbidDropMark(false);
  if (isIn) GlobalSendMessage::CSOpenOnHookView();
}

void LoginRoad::Begin(std::optional<std::string> account) {
  // Must come before isUnderWay_ is set: it closes an attempt that still runs, and would otherwise
  // cut off the new one.
  Stop();
  The<NetStatusMonitor>().StopMonitor();  // the last attempt may have let a player in
  isUnderWay_ = true;
  account_ = std::move(account);
}

void LoginRoad::Fail(std::string_view tip) {
  ShowTips(tip);
  End();
}

// Unlike Stop, this leaves the connection alone and reports Offered, so that the player can try
// again.
void LoginRoad::End() {
  isUnderWay_ = false;
  attempt_.End();
  ui::Hide<UI_Net_Waiting>();
  onStage_(LoginStage::Offered);
}

void LoginRoad::Stop() {
  // With nothing under way the connection isn't touched. That matters after a successful login,
  // when the login window hides and calls Stop while the game goes on using the line.
  if (!std::exchange(isUnderWay_, false)) return;
  attempt_.End();
  The<NetManagerBridge>().Close();
}

}  // namespace game
