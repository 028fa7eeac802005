/*
 * Releases skills in played battles and checks what they leave behind: lost health, craters,
 * buffs, markers and new soldiers. A test places units, releases a skill by its number at a point,
 * lets battle time pass with Wait and then reads the units or the journal. Skills are looked up in
 * GeneralSkillList, which some tests fill with their own JSON before anything is released. Tests
 * of the older kind go through sceneSkills instead, which also needs calls of updateSkill. The
 * last ones compare whole battles between devices.
 */
#include <fmt/format.h>

#include "Battle/Skill/GeneralSkillList.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Global/Geometry.h"
#include "Spare/SoldierSkillLogic.h"
#include "host/headless/Loads.h"
#include "tests/BattlePlay.h"
#include "tests/OpenField.h"

using namespace game;

namespace {

using enum E_CAMP;

class GeneralSkills : public FieldPlay {
 protected:
  void Release(const std::string& skill, const host::Vec3& point, E_CAMP camp = PLAYER) {
    Battle().SideOf(camp).ReleaseAdjutantSkill(skill, point);
  }
  // Where explosions have left craters, since the last time.
  std::string Craters() {
    std::string points;
    std::istringstream craters(Asked("InstanceBoomMark"));
    // Keeps the words with a comma inside, such as "10,0,20". A word without a comma gives npos
    // and one that ends in its first comma gives size - 1, so both fail the comparison.
    for (std::string word; craters >> word;)
      if (word.find(',') < word.size() - 1) points += word + " ";
    // Empties the journal, so that the next call gives later craters only.
    Journal();
    return points;
  }
};

// Counts from full health, so the losses of several hits add up over a test.
double Loss(const BattleUnitActor& unit) { return unit.health - unit.currhealth; }

TEST_F(BattlePlay, AGeneralsSkillHurtsWhoeverStandsThere) {
  Fight("13001");
  Wait(1);
  const auto enemies = Units(ENEMY);
  ASSERT_EQ(enemies.size(), 2);
  const BattleSkill& skill = Battle().selfPlayerData.skillList[0];
  // A skill dropped on the cancel button is neither spent nor released. The two seconds that
  // follow would be enough for a hit to show.
  Drag("m_skill1", "m_cancelSkill");
  Wait(2);
  EXPECT_EQ(skill.State, E_SKILLSTATE::AVAILABLE);
  EXPECT_EQ(Loss(*enemies[0]), 0);
  // Dropped two short of the first enemy, so the hits come from the skill's radius and not from an
  // exact aim.
  Drag("m_skill1", enemies[0]->Position() - host::Vec3(2, 0, 0));
  Wait(1);
  for (const BattleUnitActor* enemy : enemies) EXPECT_EQ(Loss(*enemy), 60);
  EXPECT_TRUE(Battle().result.GetBattleResult());  // it was their health
}

TEST_F(GeneralSkills, ShellsFallInRows) {
  BattleUnitActor& enemy = Enemy("2006", 14.5, 20);  // only the second row reaches him
  Release("7006", {10, 0, 20});
  Wait(3);
  EXPECT_EQ(Loss(enemy), 2 * 60);
  // The points are in the order of falling. With arrangement 2 and three a row, shell i lands at x
  // = 10 + 2 * (i / 3) and z = 20 + 1.5 * (i % 3), so the last one, i = 4, comes down at
  // 12,0,21.5. Arrangement 3 swaps the two roles: i % 3 moves along x and i / 3 along z. Zero a
  // row has to give the same points as one.
  const struct Case {
    const char* name;
    int arrangement, perRow;
    const char* points;
  } cases[] = {{"all on one point", 0, 3, "10,0,20 10,0,20 10,0,20 10,0,20 10,0,20 "},
               {"rows along z", 2, 3, "10,0,20 10,0,21.5 10,0,23 12,0,20 12,0,21.5 "},
               {"rows along x", 3, 3, "10,0,20 12,0,20 14,0,20 10,0,21.5 12,0,21.5 "},
               {"one a row", 2, 1, "10,0,20 12,0,20 14,0,20 16,0,20 18,0,20 "},
               {"less than one a row", 2, 0, "10,0,20 12,0,20 14,0,20 16,0,20 18,0,20 "}};
  int skill = 7000;
  for (const Case& row : cases) {
    // Each case gets a number of its own, from 7001 on. After the loop the variable still names
    // the last case, which the pause below uses again.
    ++skill;
    std::string shells;
    // The intervals grow by 0.2 seconds a shell, which keeps the craters in the order that the
    // expected text relies on.
    for (int i = 0; i < 5; ++i)
      shells +=
          fmt::format(R"({}{{"nodeType": 1, "interval": {}, "effectID": 902, "fallPointArrangemenType": {},
          "radius": 0, "xOffset": 2, "yOffset": 1.5, "singleMissilleNum": {}, "speed": 20,
          "startPosOffset": {{"x": 0, "y": 10, "z": 0}}, "pathType": 1, "soundId": "-1", "childNode": [
            {{"nodeType": 0, "interval": 0, "effectID": 903, "childNode": []}}]}})",
                      i ? "," : "", i * 0.2, row.arrangement, row.perRow);
    The<GeneralSkillList>().Init(fmt::format(
        R"({{"skillList": [{{"skillID": {}, "buffList": [], "resouresList": [], "soldierIdList": [],
            "rootNode": {{"childNode": [{}]}}}}]}})",
        skill, shells));
    Journal();
    Release(std::to_string(skill), {10, 0, 20});
    Wait(2);
    EXPECT_EQ(Craters(), row.points) << row.name;
  }
  Release(std::to_string(skill), {10, 0, 20});
  Battle().SetPause(true);
  Wait(2);
  Battle().SetPause(false);
  // Shell i starts after 0.2 * i seconds and needs 0.5 seconds to fall 10 at speed 20. The first
  // three land at 0.5, 0.7 and 0.9 seconds, so after 0.8 seconds there are two craters, provided
  // that the pause has not counted.
  Wait(0.8);
  EXPECT_EQ(Craters(), "10,0,20 12,0,20 ") << "the others wait during a pause";
}

TEST_F(GeneralSkills, ShellsAreScatteredWithinTheirRadius) {
  BattleUnitActor& enemy = Enemy("2006", 10, 20);
  Release("7007", {10, 0, 20});
  Wait(2.5);
  const auto craters = GlobalFunction_lua_string_split(Craters(), ' ');
  EXPECT_EQ(craters.size(), 3);
  for (const std::string& crater : craters) {
    const host::Vec3 way = GlobalFunction_StringToVector3(crater) - host::Vec3(10, 0, 20);
    // Each axis is checked by itself, so the shells may fall anywhere in a square that reaches 3
    // to each side, its corners included.
    EXPECT_LE(std::max(std::abs(way.x), std::abs(way.z)), 3) << crater;
  }
  // Where the shells fall is not fixed, so the test asks for one hit at least and not for an exact
  // sum.
  EXPECT_GE(Loss(enemy), 60);
}

TEST_F(GeneralSkills, ABuffLastsWhileSomebodyIsInItsArea) {
  BattleUnitActor &passer = Own("1001", -5), &guest = Own("1001", -5, 1), &enemy = Enemy("2001", 2);
  Release("7002", {0, 0, 0});  // three wide to each side, for five seconds
  const auto hasBuff = [](BattleUnitActor& unit) { return unit.buffManager.Sums().Has(buffType::addAtack); };
  EXPECT_FALSE(hasBuff(passer));
  passer.MoveToTargetPosition({10, 0, 0}, 3);
  guest.MoveToTargetPosition({0, 0, 1}, 3);
  std::string passage;
  // A hundred steps of 0.04 make 4 seconds, less than the five of the area. A buff that the passer
  // loses in this time is lost by leaving and not because the area has ended.
  for (int step = 0; step < 100; ++step) {
    Wait(0.04);
    const bool isInside = std::abs(passer.Position().x) < 2.7;
    const bool isOutside = std::abs(passer.Position().x) > 3.3;
    // Near the edge at 3 either answer will do. At 2 he must have the buff, at 4 he must not, and
    // at 3.1 the right side becomes hasBuff itself and the check holds in both cases.
    EXPECT_EQ(hasBuff(passer), isInside || (!isOutside && hasBuff(passer))) << passer.Position().x;
    const char now = isInside ? 'i' : isOutside ? 'o' : ' ';
    // Notes only changes of side. The "oio" expected below proves that he really came in and went
    // out again, without which the checks in the loop would say little.
    if (now != ' ' && (passage.empty() || passage.back() != now)) passage += now;
  }
  EXPECT_EQ(passage, "oio");
  EXPECT_TRUE(hasBuff(guest));
  EXPECT_FALSE(hasBuff(enemy));
  Release("7002", {0, 0, 0});  // the first area ends, this one goes on
  // The first area has been there for 5.2 seconds now and is over, so the guest's buff is owed to
  // the second. Another 4 seconds bring that one to 5.2 as well.
  Wait(1.2);
  EXPECT_TRUE(hasBuff(guest));
  Wait(4);
  EXPECT_FALSE(hasBuff(guest));
}

TEST_F(GeneralSkills, ATrapGoesOffOnce) {
  BattleUnitActor &own = Own("1001", 0), &first = Enemy("2006", 6), &second = Enemy("2006", 12);
  Release("7005", {0, 0, 0});
  Wait(1);
  // The soldier stands right on the trap, but he belongs to the side that laid it and doesn't set
  // it off.
  EXPECT_EQ(Loss(own), 0);
  Journal();
  first.MoveToTargetPosition({0, 0, 0}, 1);
  Wait(3);
  second.MoveToTargetPosition({0, 0, 0}, 1);
  Wait(8);
  EXPECT_EQ(Craters(), "0,0,0 ");
  // The sum is taken because either enemy may be the one who is hurt. The other one walks to the
  // same spot and must find nothing there.
  EXPECT_EQ(Loss(first) + Loss(second), 60);
  Release("7005", {0, 0, 20});
  Wait(20.5);
  // Puts him on the second trap at once, after its time has run out. Craters was read just before
  // that trap was laid, so an empty answer speaks of this one alone.
  first.sprite.SetPosition({0, 0, 20});
  Wait(1);
  EXPECT_EQ(Craters(), "");
}

TEST_F(BattlePlay, ATrapBesideABaseWaitsForSoldiers) {
  Fight(BattleOnField("gate box=1,1,20 at=100\n",
                      "1;gate;10:null:null:null:null:null:null:7005,0,0,0:-1:-1:null:-1\n"));  // loads it
  Battle().opponentPlayerData.ReleaseAdjutantSkill("7005", host::Vec3(0));
  Wait(1);
  // The base alone has not set off the trap. The soldier called next does.
  EXPECT_EQ(Asked("InstanceBoomMark"), "");
  Tap("m_soldier1");
  Wait(0.5);
  EXPECT_NE(Asked("InstanceBoomMark"), "");
}

TEST_F(GeneralSkills, TheNearestEnemyIsEverybodysTarget) {
  // The distance counts from the point of release and not from the soldier: the enemy at 1 is
  // nearer to 0 than the other at -2.5, though the other is nearer to the soldier at -7.
  BattleUnitActor &soldier = Own("1001", -7), &far = Own("1001", -12), &enemy = Enemy("2006", 1),
                  &other = Enemy("2006", -2.5);
  const auto markers = [](const BattleUnitActor& unit) {
    return int(bool(unit.sprite.FindChild("eff_marker(Clone)")));
  };
  Release("7004", {0, 0, 0});
  // There is no Wait before this, so the release itself must set the target. The soldier at -12 is
  // too far from the point and keeps -1, which means none.
  EXPECT_EQ(soldier.squad.fixedTarget, enemy.actorId);
  EXPECT_EQ(far.squad.fixedTarget, -1);
  // The difference is 1 only if the chosen enemy has a marker and the other has none.
  EXPECT_EQ(markers(enemy) - markers(other), 1);
  Battle().events.SetActorDeath(enemy, E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
  Wait(0.1);
  EXPECT_EQ(markers(enemy), 0);
  EXPECT_EQ(soldier.squad.GetFixedTarget(), nullptr);
}

// The older skills begin like this. All that follows is called by nobody else.
TEST_F(GeneralSkills, WhatTheMapDropsHurtsNobody) {
  BattleUnitActor& enemy = Enemy("2006", 10);
  GeneralSkillManger& older = Battle().sceneSkills;
  for (const char* skill : {"7001", "7003", "7004", "7006"}) older.ReleaseSceneSkill(skill, {10, 0, 0});
  Wait(6);
  EXPECT_EQ(Loss(enemy), 0);
  // The six seconds alone have hurt nobody. This call brings the damage that is due, 60 once and
  // 60 twice.
  older.updateSkill();
  Wait(0.1);
  EXPECT_EQ(Loss(enemy), 60 + 2 * 60);
}

TEST_F(GeneralSkills, MinesAndZonesOfTheOlderKind) {
  BattleUnitActor &own = Own("1001", 0), &enemy = Enemy("2006", 10);
  GeneralSkillManger& older = Battle().sceneSkills;
  older.ReleaseSceneSkill("7002", {0, 0, 0});
  // Zones are addressed by their index and not by their place in the list, which changes as zones
  // end.
  const int zone = older.BuffZones().at(0).index;
  older.AddBuffSkilltotargetList(zone, own.actorId);
  EXPECT_TRUE(own.buffManager.Sums().Has(buffType::addAtack));
  older.RemoveBuffSkilltotargetList(zone, own.actorId);
  EXPECT_FALSE(own.buffManager.Sums().Has(buffType::addAtack));

  older.ReleaseAfterFly(Battle().selfPlayerData, "7005", {10, 0, 0});
  // Adds a skill with NUM 2, from which the two friends counted at the end come.
  The<GeneralSkillConfigData>().Add(
      "ID|Type|Radius|NUM|Effect2|airborne_troops\r\n#\r\n7099|6|1|2|902|2501\r\n");
  older.ReleaseAfterFly(Battle().selfPlayerData, "7099", {20, 0, 0});
  Wait(6);
  older.updateSkill();
  ASSERT_EQ(older.BuffZones().size(), 1);  // the first one is over
  // Entering the zone that the mine has left sets it off: the enemy loses 60 at once and the zone
  // is gone, unlike a buff zone, which can be entered and left.
  older.AddBuffSkilltotargetList(older.BuffZones()[0].index, enemy.actorId);
  EXPECT_EQ(Loss(enemy), 60);
  EXPECT_EQ(older.BuffZones().size(), 0);
  Wait(6);
  older.updateSkill();
  const auto& units = Battle().actors.Units();
  EXPECT_EQ(std::ranges::count(units, FRIEND, [](const auto& unit) { return unit->camp; }), 2);
}

// An infantryman with 20 attack, and whom he reaches.
TEST_F(GeneralSkills, SkillsOfTheEarlierDesign) {
  using enum SoldierSkillInfo::Type;
  // The radius of 5 counts from the target: beside is 4 from ahead but almost 9 from the caster,
  // and is hit all the same. The far one is 12 behind the target and out of reach in all cases.
  BattleUnitActor &caster = Own("1001", 0), &wounded = Own("1001", 8, 2), &ahead = Enemy("2006", 8),
                  &beside = Enemy("2006", 8, 4), &far = Enemy("2006", 20);
  caster.sprite.LookAt({8, 0, 0});
  // He lacks just 5, so a healing that stops at full health shows as a loss of -5.
  wounded.currhealth = wounded.health - 5;
  const struct {
    const char* name;
    SoldierSkillInfo skill;
    double ahead, beside, wounded;  // what they lose
  } cases[] = {
      {"nothing", {E_NONE}, 0, 0, 0},
      {"a burn", {E_DIRECT, SoldierSkillInfo::Burn, 0, 50}, 10, 0, 0},
      {"with more attack", {E_DIRECT, SoldierSkillInfo::Burn, 0, 50, true}, 15, 0, 0},
      {"a shot", {E_DIRECT, SoldierSkillInfo::Normal, 0, 50}, 15, 0, 0},
      {"all around", {E_RADIUS, SoldierSkillInfo::Burn, 5, 50}, 10, 10, 0},
      {"in a cone", {E_SECTOR, SoldierSkillInfo::Burn, 5, 50}, 10, 0, 0},
      {"vehicles are mended", {E_TEAMHEAL_VECHILE, SoldierSkillInfo::Burn, 5}, 0, 0, 0},
      {"infantry is healed, fully at most", {E_TEAMHEAL_SOLDIER, SoldierSkillInfo::Burn, 5}, 0, 0, -5}};
  for (const auto& row : cases) {
    // Taken anew for each case, since the units keep their losses from one case to the next.
    const double before[] = {ahead.currhealth, beside.currhealth, wounded.currhealth, far.currhealth};
    SoldierSkillLogic_SetSoldierSkillDamage(caster, ahead, row.skill);
    EXPECT_NEAR(before[0] - ahead.currhealth, row.ahead, 1e-9) << row.name;
    EXPECT_NEAR(before[1] - beside.currhealth, row.beside, 1e-9) << row.name;
    EXPECT_NEAR(before[2] - wounded.currhealth, row.wounded, 1e-9) << row.name;
    EXPECT_EQ(before[3], far.currhealth) << row.name;
  }
  SoldierSkillLogic_SetSoldierSkillDamage(caster, caster, {.damageType = E_SELFBUFF, .buffID = "6002"});
  EXPECT_TRUE(caster.buffManager.Sums().Has(buffType::addAtack));
}

// An explosion with one fault, beside a sound that only can't be heard.
TEST_F(Play, ANodeWithAFaultIsLeftOut) {
  const std::pair<const char*, const char*> faults[] = {
      {R"("nodeType": 2, "damageRadius": 3, "targetType": 1, "damage": 60, "childNode": [])",
       "interval is missing"},
      {R"("nodeType": 2, "interval": 0, "damageRadius": 3, "targetType": 1, "childNode": [])",
       "damage is missing"},
      {R"("nodeType": 2, "interval": 0, "damageRadius": "far", "targetType": 1, "damage": 6, "childNode": [])",
       "damageRadius is no number"},
      {R"("nodeType": 14, "interval": 0, "childNode": [])", "its nodeType is unknown"},
      {R"("nodeType": 13, "interval": 0)", "key 'childNode' not found"},
  };
  for (const auto& [node, fault] : faults) {
    The<GeneralSkillList>().Init(fmt::format(
        R"({{"skillList": [{{"skillID": 7001, "buffList": [1], "resouresList": ["2"], "soldierIdList": [],
          "rootNode": {{"childNode": [{{{}}}, {{"nodeType": 12, "interval": 0, "soundId": "", "childNode": []}}]}}}},
          {{"skillID": "7002"}}, {{"skillID": 7003, "rootNode": {{"childNode": [{{"nodeType": 12, "interval": 0,
            "soundId": 1, "childNode": []}}]}}}}]}})",
        node));
    const GeneralSkillData* skill = The<GeneralSkillList>().Find("7001");
    // Only the faulty node is dropped; its sibling, the sound, and the skill itself remain.
    EXPECT_EQ(skill->rootNode.childNode.size(), 1);
    EXPECT_EQ(skill->buffList, std::vector<std::string>{"1"});
    // Errors gives what was reported since it was last read, so one reading is kept for all the
    // checks.
    const std::string errors = Errors();
    EXPECT_NE(errors.find(fault), std::string::npos) << errors;
    EXPECT_NE(errors.find("general skill 7002 is left out"), std::string::npos);
    EXPECT_NE(errors.find("general skill 7003 is left out: "), std::string::npos);
  }
  The<GeneralSkillList>().Init("{]");
  EXPECT_EQ(Errors(), "GeneralSkill.json has no skillList\n");
}

// Weak devices have no picture for shells, blasts and areas, and on good ones the infantry's bodies stay. Any
// picture may be missing.
TEST_F(Play, ABattleIsTheSameOnEveryDevice) {
  // Plays the same 15 seconds on a device and returns a line for each second with the number,
  // health and buff of whoever lives. Equal texts mean equal battles.
  const auto course = [this](const char* device, const char* missing) {
    Set("device", device);
    Restart();
    Wait(1);
    host::headless::FailLoad(missing);
    OpenField field(*this);
    const auto release = [&](const char* skill, double x) {
      field.battle.selfPlayerData.ReleaseAdjutantSkill(skill, {x, 0, 0});
    };
    for (const char* soldier : {"1001", "1005", "1009"})
      field.Own(soldier, 0, field.battle.actors.Units().size());
    BattleUnitActor& enemy = field.Enemy("2006", 6);
    // Enough health to outlast all the skills, so that the enemy stays in the record to the end.
    enemy.health = enemy.currhealth = 5000;
    for (const char* skill : {"7003", "7002"}) release(skill, 0);
    for (const char* skill : {"7001", "7005", "7006", "7007"}) release(skill, 6);
    std::string course;
    for (int second = 0; second < 15; ++second, Wait(1)) {
      const auto& units = field.battle.actors.Units();
      if (second == 5)
        Dead_Nomal(**std::ranges::find(units, FRIEND, [](const auto& unit) { return unit->camp; }));
      for (const auto& unit : units) {
        // The dead are skipped because it depends on the device whether their bodies stay.
        if (unit->IsDead()) continue;
        course += fmt::format("{} {} {}, ", unit->actorId, unit->currhealth,
                              unit->buffManager.Sums().Has(buffType::addAtack));
        if (unit->camp == PLAYER) unit->ReleaseSkill(enemy);
        if (unit->camp == PLAYER) unit->ApplyHpDamage(3);
      }
      course += "\n";
    }
    return course;
  };
  const std::string whole = course("high", "");
  for (const auto& [device, missing] : {std::pair("normal", ""),
                                        {"low", ""},
                                        {"high", "eff_bullet"},
                                        {"high", "eff_shell"},
                                        {"high", "eff_area"}}) {
    EXPECT_EQ(course(device, missing), whole) << device << " " << missing;
    // An error is expected exactly when a picture was made to fail.
    EXPECT_EQ(Errors().empty(), !*missing) << device << " " << missing;
  }
}

// The second release uses the object of the first one again.
TEST_F(Play, AnAreaLiesAsInItsPictureWhereThatIsNotSeen) {
  for (const char* device : {"high", "low"}) {
    Set("device", device);
    Restart();
    Wait(1);
    // The scale of 2 puts the centre at 2 * 2 = 4 and makes the box 1 * 2 * 2 = 4 wide, and the
    // turn lays it along x. Of the soldiers at 0, 1, 3, 5 and 7 it holds those at 3 and 5.
    host::headless::AddLayouts(
        "[eff_aside] layer=0 turn=0,90 scale=2\nbuff_box at=2 box=1 scale=2\n");  // from 2 to 6 beside it
    // The low device has -1 in place of a picture, yet its area must be the same.
    The<EffectConfigData>().Init("id|high|normal|low|LifeTime\r\n#\r\n905|eff_aside|eff_aside|-1|5\r\n");
    OpenField field(*this);
    for (const double x : {0, 20}) {
      for (const double way : {0, 1, 3, 5, 7}) field.Own("1001", x + way);
      field.battle.selfPlayerData.ReleaseAdjutantSkill("7002", {x, 0, 0});
      Wait(1);
      std::string inside;
      for (const auto& unit : field.battle.actors.Units())
        if (unit->buffManager.Sums().Has(buffType::addAtack))
          inside += fmt::format("{} ", unit->Position().x - x);
      EXPECT_EQ(inside, "3 5 ") << device;
      // Outlasts the first area. Otherwise its soldiers would still have the buff in the second
      // round and be listed as -17 and -15.
      Wait(6);
    }
  }
}

// The enemies stand where the soldier lands.
TEST_F(BattlePlay, ASummonedSoldierFights) {
  Fight(BattleOnField(
      "born_friend at=4\nborn_enemy at=60\nborn_asleep at=49\nborn_closed at=50\nend_green01\n  1 at=30\n",
      "1;born_friend;11:False:2:0:0:1:1:null:end_green01:False:0:null:False:-1:-1:null\n"
      "1;born_enemy;11:True:1:0:0:0:1:2001,1,1:null:False:0:null:False:-1:-1:null\n"
      "1;born_asleep;11:False:1:0:0:0:1:2003,1,1:null:False:0:null:False:-1:-1:null\n"
      "1;born_closed;11:False:1:0:0:0:1:2001,1,1:null:False:0:null:False:-1:-1:null\n"));
  Wait(0.5);
  Battle().opponentPlayerData.ReleaseAdjutantSkill("7003", {50, 0, 0});
  EXPECT_EQ(Units(FRIEND).size(), 1);
  Wait(0.5);
  EXPECT_EQ(Units(ENEMY).size(), 2);  // one of them he has woken up
  const auto health = [] {
    double sum = 0;
    // Adds up all enemies, as it doesn't matter whom he attacks.
    for (const BattleUnitActor* enemy : Units(ENEMY)) sum += enemy->currhealth;
    return sum;
  };
  const double before = health();
  Wait(10);
  EXPECT_LT(health(), before);

  // Another one passes the base as he heals all around him.
  const BattleActor& base = *Battle().actors.Buildings().at(0);
  Battle().selfPlayerData.ReleaseAdjutantSkill("7003", {-6, 0, 0});
  Wait(3);
  // The base is unhurt, so healing must not lift it above its full health.
  EXPECT_EQ(base.currhealth, base.health);
}

}  // namespace
