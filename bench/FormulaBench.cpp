/*
 * Measures how long it takes to work out the data of a full team from the player's stored cards,
 * equipment and general. The stores are filled once, through the same singletons that the game
 * reads, and then UpdateDataByTeam runs on a fresh team in each iteration. The team names its
 * members by item id, so the ids given while storing must be those passed later.
 */
#include <benchmark/benchmark.h>

#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Framework/The.h"
#include "bench/StartedGame.h"
#include "struct.pb.h"

namespace game {
namespace {

using namespace protomessage;

// Wears a whole suit whose pieces have four more attributes each.
std::string StoreCard(int number) {
  BagSoldierInfo card;
  card.set_itemid("c" + std::to_string(number));
  card.set_cardid(101002);
  card.set_level(10);
  card.set_quality(4);
  card.set_star(1);
  for (int place = 1; place <= 4; ++place) {
    SoldierEquipInfo piece;
    // The id of the card plus the place, so card c1 wears c11 to c14 and c2 wears c21 to c24. No
    // two cards share a piece.
    piece.set_equipuuid(card.itemid() + std::to_string(place));
    piece.set_equiptempid(26000 + place);
    piece.set_level(10);
    piece.set_count(1);
    for (const int attribute : {1, 2, 3, 101}) {
      piece.add_deputyattr()->set_attrid(attribute);
      // The last element is the one added just above, so each attribute gets its own level.
      piece.mutable_deputyattr()->rbegin()->set_level(5);
    }
    The<PlayerEquipsData>().StoreSoldierEquipData(piece);
    card.add_equipids(piece.equipuuid());
  }
  The<PlayerCardsData>().StoreCardData(card);
  return card.itemid();
}

void StoreGeneral() {
  BagHeroInfo general;
  general.set_generalitemid("4002");
  general.set_cardid(4002);
  general.set_level(10);
  general.set_star(3);
  for (const int skill : {7501, 7502}) general.add_skilllist()->set_templateid(skill);
  The<PlayerGeneralsData>().StoreGeneralData(general);
}

// Five cards with two kinds of soldiers each.
void TeamSnapshot(benchmark::State& state) {
  // Comes first, because what follows stores into the data of a started game.
  const StartedGame game;
  StoreGeneral();
  std::vector<std::string> cards;
  for (int number = 1; number <= 5; ++number) cards.push_back(StoreCard(number));
  for (auto _ : state) {
    BattlePlayerTeamData team;
    // The general is found by the text of his item id, the one set in StoreGeneral.
    team.UpdateDataByTeam({"4002", cards});
    benchmark::DoNotOptimize(team);
  }
}
BENCHMARK(TeamSnapshot)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
