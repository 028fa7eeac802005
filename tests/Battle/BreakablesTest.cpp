/*
 * Covers the things on a battlefield that can be shot down: a wall that closes the way and eggs
 * that are attacked only when the player selects them. The fixture opens the second stage and
 * calls one squad, and the tests then wait until something breaks, asking the ground before and
 * after where one can walk. The last test lays out its own field, with an egg between the squad
 * and an enemy.
 */
#include "host/Ground.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using enum E_CAMP;

// On the second stage a wall at 26 bars the way, with two guards behind it. Beside the way, at 14, stands an
// egg.
struct Breakables : BattlePlay {
  void SetUp() override {
    BattlePlay::SetUp();
    server.AccountOf("anna").normalStage = 13002;
    Fight("13002");
    Wait(1.1);
    Tap("m_soldier1");
  }
  // Wall and egg are found by number, counted from 50000 in each field. On a field with just an
  // egg, that egg is 50000.
  static BattleActor& Wall() { return *Battle().actors.GetActor(50000); }
  static BattleActor& Egg() { return *Battle().actors.GetActor(50001); }
  // A place is open if the ground offers a position within 0.1 of it.
  static bool IsOpen(const host::Vec3& place) { return host::SamplePosition(place, 0.1).has_value(); }
};

TEST_F(Breakables, AWallFallsOnThoseBehindItAndOpensTheWay) {
  const std::vector<BattleUnitActor*> guards = Units(ENEMY);
  ASSERT_EQ(guards.size(), 2);
  EXPECT_FALSE(IsOpen({26, 0, 0}));
  Until({[] { return Wall().IsDead(); }, "the wall stands"});
  Wait(0.1);
  for (const BattleUnitActor* guard : guards)  // the blast has thrown them, so they don't fall first
    EXPECT_EQ(guard->State(), E_BATTLE_ACTOR_STATE::DEADBODY_DISAPPEARING);
  EXPECT_EQ(Units(PLAYER).size(), 3);
  EXPECT_TRUE(IsOpen({26, 0, 0}));
  EXPECT_TRUE(host::FindObject("eff_blast"));

  const BattleUnitActor& captain = *Units(PLAYER).at(0);
  Until({[&] { return captain.Position().x > 26; }, "he isn't there"});
  EXPECT_NEAR(captain.Position().z, 0, 1);  // around the wall it would be 4
}

TEST_F(Breakables, AnEggIsShotAtWhileItIsSelected) {
  Wait(4);
  BattleCardData& squad = Units(PLAYER).at(0)->squad;
  // He lands near the egg in a squad of his own, to show that the selection concerns only the
  // squad that was called.
  BattleUnitActor* paratrooper = Battle().bornPoints.BornSoldierByPoint("2501", {12, 0, 4});
  ASSERT_TRUE(paratrooper);
  EXPECT_EQ(squad.GetAlertTarget(), nullptr);
  // Touching the egg again takes the selection back, so three touches give egg, nobody, egg.
  for (const BattleActor* target : {&Egg(), static_cast<BattleActor*>(nullptr), &Egg()}) {
    Touch("50001");
    Wait(0.2);
    EXPECT_EQ(squad.GetAlertTarget(), target);
    EXPECT_EQ(paratrooper->squad.GetAlertTarget(), nullptr);  // he doesn't shoot at it
  }
  EXPECT_TRUE(host::FindObject("EggFireIcon(Clone)").IsActiveInHierarchy());
  EXPECT_FALSE(IsOpen({16, 0, 8}));
  EXPECT_TRUE(IsOpen({16, 0, 9}));
  Until({[] { return Egg().IsDead(); }, "the egg stands"});
  Wait(0.1);
  EXPECT_FALSE(host::FindObject("EggFireIcon(Clone)").IsActiveInHierarchy());
  // The break changes both places: 8 was closed and is open now, 9 the other way round. It doesn't
  // simply free the ground.
  EXPECT_TRUE(IsOpen({16, 0, 8}));
  EXPECT_FALSE(IsOpen({16, 0, 9}));
}

TEST_F(BattlePlay, ShotsPassThroughAnEggThatNobodySelected) {
  Fight(
      BattleOnField("egg box=2,3,2 at=22\nborn_enemy at=25\n",
                    "1;egg;12:0:80:0,3,0:0,4,0:0:0:0:0:null:null:null:0:0:0:null:0:0:0:null:0:0:null:null:1:"
                    "null:null:0\n"
                    "1;born_enemy;11:True:1:0:0:1:1:2006,1,1:null:True:0:null:False:-1:-1:null\n"));
  Tap("m_soldier1");
  Wait(2);
  const BattleUnitActor& enemy = *Units(ENEMY).at(0);
  const BattleActor& egg = *Battle().actors.GetActor(50000);
  // The egg at 22 stands before the enemy at 25. He gets hurt while it keeps its full 80.
  Until({[&] { return enemy.currhealth < enemy.health; }, "he is unhurt"});
  EXPECT_EQ(egg.currhealth, 80);

  Touch("50000");
  // Leaves time for shots already on their way to him, so that his health can be noted as final
  // until the egg breaks.
  Wait(1);
  const double before = enemy.currhealth;
  Until({[&] { return egg.IsDead(); }, "the egg stands"});
  EXPECT_EQ(enemy.currhealth, before);
}

}  // namespace

}  // namespace game
