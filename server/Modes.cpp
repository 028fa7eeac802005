/*
 * Handles three battle modes: the daily dungeons, the special operations and the challenge stages.
 * The game reports how a battle ended; the handler finds the table row, checks the unlocked level
 * where the mode has one, and gives the award. Dungeons and operations share End, while a
 * challenge awards by itself and costs nothing when lost. Progress is kept in the account, and
 * TellModes sends it for operations and challenges.
 */
#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

// All dungeons are fought on this one stage, and its row also gives their gold.
constexpr int dungeonStage = 15001;
constexpr int allPassed = -1;

// Lists the cards that took part, going by the army kept for this mode. Slots whose id matches no
// card of the account are left out.
std::vector<std::string> Fighters(Player& player, ProtoBattleType mode) {
  std::vector<std::string> cards;
  for (const ArmySoldierInfo& slot : player.account.modeArmies[mode].soldierids()) {
    if (player.account.Card(slot.soldierid())) cards.push_back(slot.soldierid());
  }
  return cards;
}

// The end of a battle of the daily dungeon or of the special operations.
void End(Player& player, ProtoBattleType mode, bool hasWon, const std::string& drop, std::int64_t gold,
         std::int64_t cost) {
  // A lost battle still costs its cards. No drop is drawn, so the turns that Draw keeps in the
  // account don't move on.
  if (!hasWon) return PayForCards(player, cost);
  Award(player, {.items = DropItems(player.world.tables, player.account, drop, DropAmount::Least),
                 .gold = gold,
                 .cost = cost,
                 .fighters = Fighters(player, mode)});
}

std::int64_t DungeonGold(Tables& tables) {
  return tables.Row("PVE_Stage", dungeonStage).Whole<std::int64_t>("gold");
}

Reply<SCOpenGuerdonEctypeView> OpenDungeons(Player& player, const CSOpenGuerdonEctypeView&) {
  const std::int64_t now = player.world.now();
  SCOpenGuerdonEctypeView view;
  for (const game::Row& row : player.world.tables["GuerdonEctype"]) {
    GuerdonEctypeInfo& dungeon = *view.add_pbguerdonectypeinfo();
    dungeon.set_guerdonectypeid(row.Whole("id"));
    dungeon.set_stageid(dungeonStage);
    // What is left until the next day begins: if now is 10.25 days and DayOf gives 10, then 11 -
    // 10.25 leaves three quarters of a day.
    dungeon.set_surplusrefreshtime((DayOf(now) + 1) * aDay - now);
    dungeon.set_goldnum(DungeonGold(player.world.tables));
  }
  return view;
}

Reply<SCGuerdonEctypeResult> EndDungeon(Player& player, const CSGuerdonEctypeResult& result) {
  Tables& tables = player.world.tables;
  // An unknown dungeon gets the plain reply, with neither award nor cost.
  if (const game::Row dungeon = tables["GuerdonEctype"].Find(result.guerdonectypeid())) {
    End(player, BATTLE_GUERDON_TYPE, result.battleresult(), dungeon.Text("dropId"), DungeonGold(tables),
        result.costgold());
  }
  return SCGuerdonEctypeResult();
}

void TellOperations(Player& player) {
  SCOpenSpecialOpsView view;
  const auto& operations = player.account.specialOps;
  view.mutable_pbspecialopsinfo()->Assign(operations.begin(), operations.end());
  player.Send(view);
}

Reply<SCSpecialOpsChallengeResult> EndOperation(Player& player, const CSSpecialOpsChallengeResult& result) {
  const SCSpecialOpsChallengeResult reply;
  const game::Table& stages = player.world.tables["special_stage"];
  const game::Row stage = stages.Find(result.specialopsid());
  if (!stage) return reply;
  auto& operations = player.account.specialOps;
  const int type = stage.Whole("type"), level = stage.Whole("difficulty");
  const auto operation = std::ranges::find(operations, type, &SpecialOpsInfo::specialopstype);
  // The test for the end has to come first, as the second one reads the operation. A level above
  // the unlocked one has no effect at all.
  if (operation == operations.end() || level > operation->unlocklevel()) return reply;

  // Set before the result is looked at, so a lost battle also changes the chosen level.
  operation->set_choosedlevel(level);
  End(player, BATTLE_SPECIAL_OPS_TYPE, result.issuccess(), stage.Text("drop"), 0, result.costgold());
  // The next level has to exist for the same type: if a type ends at level 3, winning level 3
  // unlocks nothing.
  const bool hasNext = std::ranges::any_of(stages, [&](const game::Row& other) {
    return other.Whole("type") == type && other.Whole("difficulty") == level + 1;
  });
  // Only a win at the highest unlocked level moves on. With 2 unlocked, winning level 1 changes
  // nothing, while winning level 2 unlocks 3 and sends the new view.
  if (result.issuccess() && level == operation->unlocklevel() && hasNext) {
    operation->set_unlocklevel(level + 1);
    TellOperations(player);
  }
  return reply;
}

// Takes the first row in table order with a larger id, so this is the next stage only while the
// rows stand in rising order.
int StageAfter(Tables& tables, int stage) {
  const game::Table& stages = tables["ChallengeStage"];
  const auto next =
      std::ranges::find_if(stages, [&](const game::Row& row) { return row.Whole("id") > stage; });
  return next == stages.end() ? allPassed : next->Whole("id");
}

Reply<SChallengeStageResult> EndChallenge(Player& player, const CSChallengeStageResult& result) {
  Tables& tables = player.world.tables;
  // A reference, so that the assignment below changes the account.
  int& open = player.account.challengeStage;
  const game::Row stage = tables["ChallengeStage"].Find(result.stageid());
  // With stage 5 open, 5 and all lower ids may be played. allPassed needs its own test because it
  // is -1, and no positive id is that low.
  const bool isOpen = stage && (open == allPassed || result.stageid() <= open);
  if (isOpen && result.battleresult()) {
    // Stages won before are awarded again. Most keeps the full count of each entry, where End
    // takes the least.
    Award(player, {.items = DropItems(tables, player.account, stage.Text("dropId"), DropAmount::Most)});
    // Winning an earlier stage doesn't move the open one; winning the last sets allPassed.
    if (result.stageid() == open) open = StageAfter(tables, open);
  }
  SChallengeStageResult reply;
  // Sent after a loss or a refused stage too, then with the unchanged value.
  reply.set_curnopassstageid(open);
  return reply;
}

}  // namespace

void TellModes(Player& player) {
  TellOperations(player);
  SCOpenChallengeStageView challenge;
  challenge.set_curnopassstageid(player.account.challengeStage);
  player.Send(challenge);
}

Handlers Modes() { return {OpenDungeons, EndDungeon, EndOperation, EndChallenge}; }

}  // namespace server
