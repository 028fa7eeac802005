/*
 * Sets up a battle on a scene given as text, with a camera, a ground and one born point, and puts
 * single units into it. SetUp registers the scene and its files before it enters the battle, and
 * returns when the battle runs. Unit gives each new actor a squad of its own, with the AI entry
 * that SetUp has put into the table.
 */
#include "tests/Battlefield.h"

#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "enum.pb.h"
#include "host/headless/Loads.h"

using namespace game;

void Battlefield::SetUp() {
  Play::SetUp();
  host::headless::AddScenes("[field]\n\"Main Camera\" camera\nground floor=100,100\nborn\n");
  host::headless::AddFile("field.scene",
                          "1;born;11:False:0:0:0:0:0:null:null:False:0:null:False:-1:-1:null|");
  host::headless::AddFile("field.dependT2D", "");
  The<AIListInfo>().Init("still,0:0,0:0,1,False,0,0,0|");
  BattleManager_EnterBattle(
      {.battleType = protomessage::BATTLE_PVE_TYPE, .sceneName = "field", .timeLimit = 1000});
  // Unit takes the name of any soldier, so the models of all rows go on the list before the wait
  // for the battle.
  for (const Row& row : The<SoldierBasicInfo>())
    Battle().resources.AddSoldierModelToPreLoadList(row.Text("ModelID"), row.Key());
  Until(IsShown("UI_Battle"));
  Until(Condition([] { return Condition::Fact{Battle().gameState == E_BATTLE_STATE::Run, "the battle"}; }));
}

BattleUnitActor& Battlefield::Unit(const std::string& soldier, E_CAMP camp, double x, double z) {
  // Static, so the numbers go on from test to test and no two squads share one. The card data is
  // created under the number first, then the actor names it as its squad.
  static int squad = 0;
  Battle().battleCardDataMgr.CreateBattleCardData({.itemId = ++squad, .aiId = "still", .camp = camp});
  BattleUnitActor* unit = Battle().factory.CreateBattleActor({.squad = squad,
                                                              .soldier = soldier,
                                                              .index = 1,
                                                              .actorType = E_ACTORTYPE::E_MONSTER,
                                                              .camp = camp,
                                                              .bornPoint = "born",
                                                              .cardUid = "monster"});
  unit->sprite.SetPosition({x, 0, z});
  return *unit;
}
