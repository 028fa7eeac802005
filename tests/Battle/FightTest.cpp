/*
 * Watches soldiers fight, heal, fall back and die, and compares the course of it with the rules
 * for their states, targets, bodies and sounds. Many tests set up a few waiting enemies with
 * Against, call cards by their buttons and then either wait or look again at every step of 0.02
 * seconds. Situations that would take long to arise are forced by setting health or attack on the
 * units, which is possible only once they have come. Those that play a stage to its end compare
 * the message to the server.
 */
#include <fmt/format.h>
#include <glm/geometric.hpp>
#include <set>

#include "Battle/BattleEvents.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using enum E_CAMP;

class Fights : public BattlePlay {
 protected:
  // A field with enemies who wait at x 20.
  static BattleEntry Against(std::string_view enemies, std::string_view army) {
    // The enemies go into the one line of the field, several kinds parted by ";".
    // "2002,1,1;2005,6,6" brings one and six, seven in all.
    BattleEntry entry = BattleOnField(
        "born_enemy at=20\n",
        fmt::format("1;born_enemy;11:True:1:0:0:0:0:{}:null:False:0:null:False:-1:-1:null", enemies));
    entry.self = SideOf(army);
    return entry;
  }

  // What the server hears once the battle is decided.
  std::string Outcome() {
    AwaitEnd();
    Wait(0.1);
    const std::string messages = Received();
    // Cuts off what was sent before the result. If there is no result, find gives npos and substr
    // throws, so the test fails there.
    return messages.substr(messages.find("CSStageClear"));
  }
  static std::string MinTime() {
    // The time is written by protobuf itself, so its digits look just as they do in the message.
    // The battle has to be over, or its clock would have moved on from the time that was sent.
    protomessage::CSStageClear message;
    message.set_mintime(Battle().GetTime());
    return message.ShortDebugString();
  }
};

TEST_F(Fights, WithoutLossesAStageGivesThreeStars) {
  Fight("13001");
  for (int call = 0; call < 2; ++call) {
    Tap("m_soldier1");
    // Six seconds are enough for the card to be ready again. The two calls at 17 each make the 34
    // in the message.
    Wait(6);
  }
  const std::string message = Outcome();
  EXPECT_EQ(message,
            fmt::format("CSStageClear {{chapterID: 14001 stageID: 13001 star: 3 minSupplyCost: 34 {} "
                        "armyIndex: 0 battleResult: true battleType: BATTLE_PVE_TYPE}}\n",
                        MinTime()));
}

// The first squad falls, the second one takes the enemy's base.
TEST_F(Fights, LostSquadsGoToTheHospital) {
  server.AccountOf("anna").normalStage = 13002;
  Fight("13002");
  Tap("m_soldier1");
  Wait(1);
  // With one point of health and attack they fall soon and do the enemy hardly any harm.
  for (BattleUnitActor* soldier : Units(PLAYER)) soldier->currhealth = soldier->attack = 1;
  Until({[] { return Units(PLAYER).empty(); }, "somebody lives"});
  Tap("m_soldier1");
  Wait(1);
  // Both values are raised: with the larger current health alone the soldiers would have more than
  // their full health.
  for (BattleUnitActor* soldier : Units(PLAYER)) soldier->health = soldier->currhealth = 10000;
  const std::string message = Outcome();
  EXPECT_EQ(Battle().actors.Buildings().at(1)->currhealth, 0);
  // The three of the first squad are reported for treatment, none of the second. The stage still
  // gives three stars here.
  EXPECT_EQ(message,
            fmt::format("CSStageClear {{chapterID: 14001 stageID: 13002 star: 3 minSupplyCost: 34 {} "
                        "armyIndex: 0 battleResult: true battleType: BATTLE_PVE_TYPE pbBattleResultCard {{ "
                        "cardUId: \"c1\" damageCount: 3 treatTime: 9 }}}}\n",
                        MinTime()));
  // The client has taken over the treatment too, not just sent it.
  EXPECT_GT(The<PlayerCardsData>().GetCardDataById("c1")->treatEndTime, 0);
}

TEST_F(Fights, AWeakArmyLosesItsBase) {
  Fight("13001");
  Tap("m_soldier1");
  Wait(1);
  for (BattleUnitActor* soldier : Units(PLAYER)) soldier->currhealth = soldier->attack = 1;
  const std::string message = Outcome();
  EXPECT_TRUE(message.ends_with("battleResult: false battleType: BATTLE_PVE_TYPE}\n")) << message;
  // The time wasn't up, so it is the fallen base, the player's own at index 0, that decided.
  EXPECT_LT(Battle().GetTime(), Battle().Limit_Time());
  EXPECT_EQ(Battle().actors.Buildings().at(0)->currhealth, 0);
}

TEST_F(Fights, AGunnerFiresReloadsAndMarchesOn) {
  Fight(Against("2006,1,1", "101009:1"));
  Tap("m_soldier1");
  Wait(0.02);
  using enum E_BATTLE_ACTOR_STATE;
  EXPECT_TRUE(Battle().pool.GetItem("eff_marker"));  // of his special skill's second buff
  const BattleUnitActor& captain = *Units(PLAYER).at(0);
  std::vector<E_BATTLE_ACTOR_STATE> states{IDLE};
  std::vector<double> times{0};
  // Looks at every step but notes only changes, so that states[i] began at times[i].
  while (Battle().GetTime() < 20) {
    Wait(0.02);
    if (captain.State() == states.back()) continue;
    states.push_back(captain.State());
    times.push_back(Battle().GetTime());
    // The enemy steps back, but who fires reaches further.
    if (states.back() == FIRE) Units(ENEMY).at(0)->sprite.SetPosition({18.5, 0, 0});
  }
  EXPECT_EQ(states, (std::vector{IDLE, MOVE, READY_TO_FIRE, FIRE, RELOAD, READY_TO_FIRE, FIRE, MOVE, IDLE}));
  // Entries 2 and 3 are READY_TO_FIRE and the FIRE after it: he aims for at least half a second.
  EXPECT_GE(times[3] - times[2], 0.5);
  EXPECT_TRUE(Units(ENEMY).empty());
}

TEST_F(Fights, ATankLooksAtItsTargetAsItFires) {
  Fight(Against("2006,3,3", "101006:1"));
  Tap("m_soldier1");
  Wait(0.1);
  const BattleUnitActor& tank = *Units(PLAYER).at(0);
  ASSERT_EQ(Units(ENEMY).size(), 3);
  int shots = 0;
  for (auto last = tank.State(); !Units(ENEMY).empty(); Wait(0.02)) {
    // exchange hands back the previous state and stores the new one. The rest of the loop
    // therefore runs only in the step in which the tank begins to fire, not in each step while it
    // does.
    if (tank.State() == std::exchange(last, tank.State()) || last != E_BATTLE_ACTOR_STATE::FIRE) continue;
    ++shots;
    const BattleActor& target = *Battle().actors.GetActor(tank.skillManager.currentAttackTarget);
    // The dot product of two directions of length 1 is the cosine of the angle between them; above
    // 0.99 they are about 8 degrees apart at most.
    EXPECT_GT(glm::dot(tank.Turret().Forward(), glm::normalize(target.Position() - tank.Position())), 0.99);
  }
  // Without a single shot the loop above would have checked nothing.
  EXPECT_GT(shots, 0);
}

TEST_F(Fights, TwoMedicsHealTwoAtOnceThenThemselves) {
  BattleEntry entry = BattleOnField();
  entry.self = SideOf("101001:1,101003:1");
  Fight(entry);
  Tap("m_soldier1");
  Wait(1);
  Tap("m_soldier2");
  Wait(0.02);
  const auto units = Units(PLAYER);
  ASSERT_EQ(units.size(), 5);
  // The first card brought three soldiers, at 0 to 2, so the medics are at 3 and 4.
  BattleUnitActor &first = *units[0], &second = *units[1], &medic = *units[3];
  for (BattleUnitActor* hurt : {&first, &second, &medic}) hurt->currhealth = 60;
  const auto isWhole = [](const BattleUnitActor& unit) { return unit.currhealth == unit.health; };
  while (!isWhole(first) || !isWhole(second)) {
    Wait(0.02);
    // If one were healed fully before the other, the gap would grow beyond 30. The medic's own 60
    // must not change until both are whole.
    EXPECT_LE(std::abs(first.currhealth - second.currhealth), 30);
    EXPECT_EQ(medic.currhealth, 60);
    // Ends the loop if the healing never gets done.
    ASSERT_LT(Battle().GetTime(), 60);
  }
  Until({[&] { return isWhole(medic); }, "the medic is hurt"});
  Wait(0.3);
  EXPECT_TRUE(medic.IsMoving());
  medic.currhealth -= 1;  // the next cure has to wait, and so does he
  Wait(0.1);
  EXPECT_FALSE(medic.IsMoving());
  Wait(20);
  EXPECT_TRUE(isWhole(medic));
  // With everybody whole and no enemy on the field, they all come to rest.
  for (const BattleUnitActor* unit : units) EXPECT_EQ(unit->State(), E_BATTLE_ACTOR_STATE::IDLE);
  first.sprite.LookAt({40, 0, 40});  // as at an enemy; they don't run about him
  Wait(0.2);
  EXPECT_FALSE(medic.IsMoving());
}

// An ambulance, which is for infantry alone, leads a rifleman.
TEST_F(Fights, MedicsPassByWhomTheyCantHelp) {
  The<CardConfigData>().Init(
      "ID|ai_id|Icon_1|Star1_color1\r\n#\r\n"
      "1|1|Sample,card_1|1001:3\r\n2|4|Sample,card_1|1010:1,1001:1\r\n");
  BattleEntry entry = BattleOnField();
  entry.self = SideOf("1:1,2:1");
  Fight(entry);
  Tap("m_soldier1");
  // The first squad gets a long lead, so the second has to come up from behind.
  Wait(15);
  const auto others = Units(PLAYER);
  Tap("m_soldier2");
  Wait(0.02);
  ASSERT_EQ(Units(PLAYER).size(), 5);
  BattleUnitActor &ambulance = *Units(PLAYER)[3], &rifleman = *Units(PLAYER)[4];
  // Its own small wound must not hold the ambulance up: it has to pass 25 all the same.
  ambulance.currhealth -= 1;
  Until({[&] { return ambulance.Position().x > 25; }, "it stays behind"});
  for (BattleUnitActor* unit : others) unit->currhealth = 60;
  Wait(0.5);
  // Now there are wounded infantry ahead. The ambulance takes one as its target, the rifleman in
  // its squad takes none, since he can't heal.
  EXPECT_GE(ambulance.target, 0);
  EXPECT_EQ(rifleman.target, -1);
  // It turns to its patient, who doesn't run round it to his place.
  for (BattleUnitActor* unit : others) unit->currhealth = unit->health;
  // His current health stays as it was while the full value rises, which makes him the one to be
  // healed, now that the others are whole.
  rifleman.health = 1000;
  Wait(2);
  EXPECT_EQ(ambulance.target, rifleman.actorId);
  EXPECT_FALSE(rifleman.IsMoving());
}

// Who moves gets somewhere, also behind a tank that fights and beside comrades to be healed.
TEST_F(Fights, NobodyRunsOnTheSpot) {
  Fight(Against("2006,3,3;2002,1,1", "101009:1,101006:1,101002:1,101003:1"));
  std::map<int, std::vector<host::Vec3>> ways;
  for (int second = 0; second < 60; ++second) {
    // The cards are called directly and each second, whether or not they are ready, to keep the
    // field crowded.
    for (int card = 1; card <= 4; ++card) Battle().selfPlayerData.TryToBronCard(card);
    for (BattleUnitActor* unit : Units(PLAYER)) {
      // Health below 1000 is multiplied by 20, 60 becoming 1200, so that the fighting goes on long
      // enough.
      if (unit->health < 1000) unit->health = unit->currhealth = 20 * unit->health;
      std::vector<host::Vec3>& way = ways[unit->actorId];
      // Only an unbroken movement is kept: whoever stands begins a new way from that place.
      if (!unit->IsMoving()) way.clear();
      way.push_back(unit->Position());
      if (way.size() < 4) continue;
      // The latest position is compared with the one three seconds before. Being equal while
      // moving all that time means running on the spot.
      EXPECT_NE(way.back(), way[way.size() - 4]) << unit->sprite.Name() << " at " << second;
    }
    Wait(1);
  }
}

// At 30 % of their health they fall back by 5 and wait for 10 seconds.
TEST_F(Fights, TheBadlyHurtFallBackOnce) {
  BattleEntry entry = BattleOnField();
  entry.self = SideOf("101002:1");
  Fight(entry);
  Tap("m_soldier1");
  Wait(5);
  BattleUnitActor& soldier = *Units(PLAYER).at(0);
  // Gives the way along x in the next seconds: negative is back, positive towards the enemy.
  const auto moves = [&](double seconds) {
    const double before = soldier.Position().x;
    Wait(seconds);
    return soldier.Position().x - before;
  };
  soldier.currhealth = soldier.health * 0.3;
  EXPECT_NEAR(moves(3), -5, 0.3);
  EXPECT_EQ(moves(3), 0);
  // At 61 % he counts as healed and marches on, so he may fall back a second time.
  soldier.currhealth = soldier.health * 0.61;
  EXPECT_GT(moves(2), 5);
  soldier.currhealth = soldier.health * 0.3;
  EXPECT_NEAR(moves(3), -5, 0.3);
  // He stays for the wait that is left, then goes on still unhealed, and his low health doesn't
  // send him back again.
  EXPECT_EQ(moves(8), 0);
  EXPECT_GT(moves(3), 3);  // nobody came

  // Who calls for aid earlier has to be healed further.
  The<AIListInfo>().Init("2,0:-1@1:-1@-1:-1@2:-1,0:-1@1:-1@-1:-1@2:-1,0,True,0.8,5,10|");
  soldier.callAid = {};
  // At 61 % he marched before. With 0.8 in the list 70 % is already low enough to fall back.
  soldier.currhealth = soldier.health * 0.7;
  EXPECT_NEAR(moves(3), -5, 0.3);
  EXPECT_EQ(moves(3), 0);
}

TEST_F(Fights, ADebugBattleShowsWhatSoldiersThink) {
  Set("isOpenDebug", "on");
  Set("IsEditor", "on");
  Fight(Against("2006,1,1", "101001:1"));
  Tap("m_soldier1");
  Wait(0.1);
  const auto tip = Units(PLAYER).at(0)->hud.Root().FindChild("HurtLabel").GetComponent<host::Label>();
  EXPECT_EQ(tip.Text(), "moveAutoNode");
  BattleUnitActor& soldier = *Units(PLAYER).at(0);
  // Starts the record anew, so that Asked tells only of the buffs below.
  Journal();
  soldier.buffManager.AddBuff("6002");
  soldier.buffManager.AddBuff("6005");
  soldier.buffManager.RemoveBuff("6002");
  const std::string model = soldier.sprite.Name();
  // Every change passes on the whole list of buffs: after the first, after the second, and after
  // the removal what is left.
  EXPECT_EQ(Asked("InitPropertyItem"),
            fmt::format("InitPropertyItem {0} 6002, InitPropertyItem {0} 6002 6005, "
                        "InitPropertyItem {0} 6005",
                        model));
  std::set<std::string> thoughts;
  while (!Units(ENEMY).empty()) {
    Wait(0.02);
    ASSERT_LT(Battle().GetTime(), 60);
    // The label changes as he thinks, so it is read at each step. The set keeps one of each text,
    // in whatever order they came.
    thoughts.insert(tip.Text());
  }
  EXPECT_TRUE(thoughts.contains("attackNodeCall attack:Target:enemy_10000_1_2006_30000"));
  EXPECT_TRUE(thoughts.contains("attackNode[skill is in cd]"));
}

// A vehicle's body lies for a second and sinks for three. Of the infantry the last five stay.
TEST_F(Fights, BodiesLieForAWhile) {
  Fight(Against("2002,1,1;2005,6,6", "101001:1"));
  Wait(0.1);
  const auto units = Units(ENEMY);
  ASSERT_EQ(units.size(), 7);
  std::vector<int> ids;
  // The numbers are kept because bodies are taken off the field. Asking by number then gives null,
  // where an old pointer might lead nowhere.
  for (BattleUnitActor* unit : units) ids.push_back(unit->actorId);
  for (BattleUnitActor* unit : units) Dead_Nomal(*unit);
  const auto bodies = [&] {
    std::string names;
    for (const int id : ids)
      if (const BattleUnitActor* body = Battle().actors.GetUnit(id)) names += body->avatarData.id + " ";
    return names;
  };
  // After 4.9 seconds the vehicle is still there but sunk below -0.5, after 5.2 it is gone. Of the
  // six infantrymen the first to go has left by then.
  Wait(1 + 1 + 2.9);
  EXPECT_EQ(bodies(), "2002 2005 2005 2005 2005 2005 ");
  EXPECT_LT(Battle().actors.GetUnit(ids[0])->Position().y, -0.5);
  Wait(0.3);
  EXPECT_EQ(bodies(), "2005 2005 2005 2005 2005 ");
  // The scene, too, must hold just five, one to a line, so a body that has left the battle leaves
  // no model behind.
  const std::string seen = Objects("shouji");
  EXPECT_EQ(std::ranges::count(seen, '\n'), 5) << seen;
}

// The guard's own model is free for others, a loose body flies off in its place.
TEST_F(Fights, AnExplosionThrowsItsVictim) {
  Fight(Against("2005,1,1", "101001:1"));
  Wait(0.1);
  BattleUnitActor& guard = *Units(ENEMY).at(0);
  // The model is remembered before the blast, because the guard's sprite is replaced by the loose
  // body.
  const host::Object model = guard.sprite;
  Dead_Bomb(guard, host::Vec3(19, 0, 0), 3);
  Wait(0.1);
  EXPECT_EQ(guard.State(), E_BATTLE_ACTOR_STATE::DEADBODY_DISAPPEARING);
  EXPECT_EQ(Asked("AddExplosionForce"),
            "AddExplosionForce Bip001 Spine 250 19,0,0 3 2, AddExplosionForce Bip001 Head 250 19,0,0 3 2");
  EXPECT_NE(guard.sprite, model);
  // The pool hands out the very model that the guard had, so it was given back and not destroyed.
  EXPECT_EQ(Battle().pool.GetItem("m_assault").obj, model);
}

TEST_F(Fights, ABossIsAnnouncedAndMarked) {
  std::string events;
  Scope scope;
  // The listeners are set before the fight begins, as the boss is announced when he appears.
  scope.On(UI_Battle_Event::BOSS_SHOW, [&](BattleUnitActor&) { events += "shown "; });
  scope.On(UI_Battle_Event::BOSS_HP_REFRESH, [&](BattleUnitActor&) { events += "hurt "; });
  Fight(Against("2004,1,1", "101001:1"));
  Wait(0.1);
  BattleUnitActor& boss = *Units(ENEMY).at(0);
  EXPECT_TRUE(boss.sprite.FindChild("shadow_boss(Clone)"));
  boss.ApplyHpDamage(10);
  EXPECT_EQ(events, "shown hurt ");
  const auto look = boss.sprite.GetComponent<host::BattleUnitActorComponent>();
  // With the 10 from before this leaves him 10 short of half his health, which shows the damage.
  boss.ApplyHpDamage(boss.health / 2);
  EXPECT_EQ(look.Texture(), host::E_BATTLE_MODEL_TEXTURE::DAMAGED);
  // Negative damage heals. He is back at 10 below his full health, and his normal look returns.
  boss.ApplyHpDamage(-boss.health / 2);
  EXPECT_EQ(look.Texture(), host::E_BATTLE_MODEL_TEXTURE::NORMAL);
}

TEST_F(Fights, GunnersAreHeard) {
  Fight(Against("2006,1,1", "101009:1"));
  Tap("m_soldier1");
  Wait(0.1);
  BattleUnitActor& gunner = *Units(PLAYER).at(0);
  gunner.ApplyHpDamage(1);
  // The healing must stay silent: the record below has one cry for the wound and none for this.
  gunner.ApplyHpDamage(-1);
  gunner.ReleaseSkill(*Units(ENEMY).at(0));
  Wait(0.1);
  Dead_Nomal(gunner);
  Wait(0.1);
  const std::string end = " 1 3 " + gunner.sprite.Name();
  EXPECT_EQ(Asked("PlayOneShotWithLimit"), "PlayOneShotWithLimitSoundVolume sound/hurt" + end +
                                               ", PlayOneShotWithLimitSoundVolume sound/shoot" + end);
  // The cry of death is played at a place and not by the soldier, so it is found under another
  // call.
  EXPECT_TRUE(Asked("PlayOneShotByPositionWithLimitSoundVolume").find(" sound/death 1 3 ") !=
              std::string::npos);

  // Another one dies as he stops to fire, and his steps end.
  BattleUnitActor& next = *Units(PLAYER).at(0);
  ASSERT_TRUE(next.IsMoving());
  Journal();
  next.StopMoveToFire();
  // There is no wait between stopping and dying, so both fall into the same step. The sound of his
  // steps must be stopped even then.
  Dead_Nomal(next);
  Wait(0.1);
  EXPECT_NE(Asked("Stop "), "");
}

}  // namespace

}  // namespace game
