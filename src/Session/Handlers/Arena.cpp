#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/ArenaManager.h"
#include "Global/Whole.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Arena/UI_Check_Army.h"
#include "message.pb.h"

namespace game {

class UI_Single_EditorTeam;

using namespace protomessage;

namespace {

void HandSCEnterArena(const SCEnterArena& arena) { The<ArenaManager>().EnterArena(arena); }

// The player's own record comes with each login, anybody else's when he asks for it.
void UICheckAmryShow(const SCArenaMemberDetail& detail) {
  const std::string& player = The<PlayerData>().GetID();
  const bool isOwn = player.empty() || !detail.has_member() || detail.member().playerid() == player;
  The<ArenaManager>().SetSeason(detail.currtournamentid());
  if (detail.status() != SUCCESS) return;
  if (isOwn) return The<ArenaManager>().InitArena(detail);
  // The player may be in a replay by now.
  if (ui::IsShown<UI_Single_EditorTeam>()) Show_UI_Check_Army(detail.member());
}

void HandSCBuyChallengeTimes(const SCArenaBuyChallengeTimes& reply) {
  if (reply.status() == SUCCESS) ++The<ArenaManager>().CanChallengeCount;
}

void HandSCArenaChallengeResult(const SCArenaChallengeResult& reply) {
  The<ArenaManager>().IntegralChangeInfo = {.before = InRange(reply.oldintegral()),
                                            .after = InRange(reply.newintegral()),
                                            .name = reply.defendername()};
}

void HandSCChallengedNotice(const SCArenaChallengedNotice& message) { ShowTips(message.notice()); }

void HandSCEctypeCount(const SCEctypeCount& message) {
  The<ArenaManager>().ectypeCount = message.ectypecount();
  The<ArenaManager>().arenaCount = message.arenacount();
}

}  // namespace

void ArenaHandlers() {
  RegisterMsgHandle(HandSCEnterArena);
  RegisterMsgHandle(UICheckAmryShow);
  RegisterMsgHandle(HandSCBuyChallengeTimes);
  RegisterMsgHandle(HandSCArenaChallengeResult);
  RegisterMsgHandle(HandSCChallengedNotice);
  RegisterMsgHandle(HandSCEctypeCount);
}

}  // namespace game
