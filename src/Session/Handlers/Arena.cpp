/*
 * Feeds the server's arena messages into ArenaManager and shows what the player has to see at
 * once. The one message with two uses is the member detail: it either fills in the player's own
 * record or opens a look at somebody else's army, and IsOwn decides which.
 */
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

// The player's own record comes with each login, and may be empty. Anybody else's comes when he asks for it,
// unless that one has gone.
bool IsOwn(const SCArenaMemberDetail& detail) {
  // With the player's ID "7", a detail of member "7" is his own and one of "9" is not. While no ID
  // is known, a detail with a member counts as his own. A detail without a member is taken as his
  // empty record only until ArenaManager knows him.
  const std::string& player = The<PlayerData>().GetID();
  if (!detail.has_member()) return !The<ArenaManager>().IsSelfKnown();
  return player.empty() || detail.member().playerid() == player;
}

void UICheckAmryShow(const SCArenaMemberDetail& detail) {
  // The season is taken from either kind of detail, before the two part ways.
  The<ArenaManager>().SetSeason(detail.currtournamentid());
  if (IsOwn(detail)) return The<ArenaManager>().InitArena(detail);
  // The player may be in a replay by now.
  const bool isWanted = detail.status() == SUCCESS && ui::IsShown<UI_Single_EditorTeam>();
  if (isWanted && detail.has_member()) Show_UI_Check_Army(detail.member());
}

void HandSCBuyChallengeTimes(const SCArenaBuyChallengeTimes& reply) {
  // Counted up here because the reply carries no new total that this code reads; a refusal leaves
  // the count alone.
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
