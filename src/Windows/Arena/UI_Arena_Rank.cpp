#include <fmt/format.h>

#include "Battle/BattleEntry.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/ArenaManager.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Arena/ArenaRank.h"
#include "Windows/Armies/UI_Single_EditorTeam.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "message.pb.h"

namespace game {

class UI_Net_Waiting;

using namespace protomessage;

namespace {

struct View : ui::View {
  ArenaRank rank{this};
  ui::Label season{this, "m_Residue_Time"};
};

void Fight(const ArenaMemberInfo& defender) {
  BattleEntry fight{.battleType = BATTLE_ARENA_TYPE, .timeLimit = getPublicVariable("ArenaBattleTimeLimit")};
  fight.self.UpdateDataByTeam(The<ArenaManager>().AttackArmy());
  fight.opponent.Update(defender, E_ARENA_TEAM::Defense);
  if (!fight.self.general || fight.self.cardList.empty())
    return ShowTipsByTextID(TextConfigMapping::TeamInvalid);
  // Until the server tells how it went.
  const std::int64_t points = The<ArenaManager>().integral();
  The<ArenaManager>().IntegralChangeInfo = {points, points, defender.playername()};
  ArenaManager::EnterBattle(std::move(fight));
}

}  // namespace

// Where the player stands in the season, and the way into a fight. The server chooses the opponent.
class UI_Arena_Rank final : public ui::Window<View> {
  void Events() override {
    On("UI_ARENA_LOG", [] { UI_Single_EditorTeam_ShowTab("UI_Arena_Record"); });
    On("UI_ARENA_BONUS", [] { UI_Single_EditorTeam_ShowTab("UI_Arena_Preview"); });
    On("UI_ARENA_RULE_BTN",
       [] { ShowRules(TextConfigMapping::ArenaRuleTitle, TextConfigMapping::ArenaRuleContent); });
    On("UI_ARENA_MAIN_FIGHT", FindOpponent);
  }

  void Update() override {
    const auto seconds = The<ArenaManager>().GetSeasonTime();
    if (!seconds) return;
    const int hours = ToWhole(*seconds / 3600);
    view.season.SetText(fmt::format("{}d {}h", hours / 24, hours % 24));
  }

  // The key is paid with the request, so the player waits for his opponent, also after a break.
  void OnResume() override {
    if (IsAwaited<SCArenaOneVersusOne>()) ui::Show<UI_Net_Waiting>();
  }

  static void FindOpponent() {
    Ask<SCArenaOneVersusOne>(CSArenaOneVersusOne(), [](const SCArenaOneVersusOne& reply) {
      ui::Hide<UI_Net_Waiting>();
      if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
      if (!IsFighting()) Fight(reply.defender());  // else he has begun another one
    });
    ui::Show<UI_Net_Waiting>();
  }
};

template ui::WindowBase& ui::Listed<UI_Arena_Rank>();

}  // namespace game
