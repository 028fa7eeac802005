/*
 * Plays single skills on an open field and compares what the target loses, how long a state holds,
 * or which state a unit is in with figures worked out by hand. Two helpers do the measuring: one
 * fires and steps the battle until the target's health changes, the other steps it until a
 * condition ends. Both let battle time pass, so buffs, cooldowns and rage carry over from one call
 * to the next within a test. Some tests first load small tables of their own to reach cases such
 * as skills that name each other. The last two check plain arithmetic and need no battle.
 */
#include "Battle/Rules/Damage.h"
#include "tests/OpenField.h"

using namespace game;

namespace {

class SoldierSkills : public FieldPlay {
 protected:
  // What the target loses by it at once.
  double Loss(BattleUnitActor& unit, BattleUnitActor& target) {
    const double before = target.currhealth;
    unit.ReleaseSkill(target);
    // Stops at the first frame that changes the health, so blows landing in that same frame are
    // summed and later ones are left out. After 50 frames, one second, it gives up, and a dodged
    // shot counts as a loss of 0.
    for (int frame = 0; frame < 50 && target.currhealth == before; ++frame) Wait(0.02);
    return before - target.currhealth;
  }
  // Seconds until it is no longer so.
  double Lasts(const std::function<bool()>& state) {
    // The state is asked before each frame, so one that doesn't hold at the start gives 0. Results
    // are multiples of 0.02, and 1000 frames cap the wait at 20 seconds, so a state that never
    // ends can't hang the test.
    int frames = 0;
    for (; state() && frames < 1000; ++frames) Wait(0.02);
    return frames * 0.02;
  }
};

// Riflemen have 20 attack, armoured cars 30, howitzers 60, flamethrowers 40 and half of it for each hit. The
// medium tank resists 5 of a flame and 10 of an explosion. Shells explode twice, the second time by half.
TEST_F(SoldierSkills, DamageGoesByTheBook) {
  // One row is one shot. A negative loss means the target gains health.
  struct Case {
    const char *name, *attacker, *target;
    std::vector<const char*> ownBuffs, targetBuffs;
    double loss;
    bool isAngry = false;  // ready for the special skill
  };
  const char *rifle = "1001", *assault = "1002", *medic = "1003", *car = "1004", *howitzer = "1005",
             *tank = "1006", *flame = "1008", *gunner = "1009", *strong = "2006", *weakTank = "2003";
  const char *moreAttack = "6002", *evasion = "6005", *burnResist = "6007", *explosionResist = "6008",
             *critical = "6010", *moreDamage = "6011", *lessDamage = "6012";
  // The factors multiply: more attack and a critical hit give 20 * 1.2 * 1.5 = 36. Resistance
  // comes off before the tank's fifth less, so the howitzer does 50 * 0.8 + 20 * 0.8 = 56; taken
  // off afterwards it would be 38 + 14 = 52. The burns of a flame are added last and a critical
  // hit leaves them alone: 20 * 1.5 * 1.5 + 5 + 5 = 55.
  const Case cases[] = {
      {"attack", rifle, strong, {}, {}, 20},
      {"a fifth more attack", rifle, strong, {moreAttack}, {}, 24},
      {"critical hit", rifle, strong, {critical}, {}, 30},
      {"critical hit with more attack", rifle, strong, {moreAttack, critical}, {}, 36},
      {"more damage", rifle, strong, {}, {moreDamage}, 24},
      {"more and less damage", rifle, strong, {}, {moreDamage, lessDamage}, 22},
      {"evasion", rifle, strong, {}, {evasion}, 0},
      {"ratio of 200", assault, strong, {}, {}, 50, true},
      {"5 extra", gunner, tank, {}, {}, 35, true},
      {"a fifth more against infantry", car, strong, {}, {}, 36},
      {"explosion", howitzer, strong, {}, {}, 60 + 30},
      {"explosion, resisted, a fifth less", howitzer, tank, {}, {}, (60 - 10) * 0.8 + (30 - 10) * 0.8},
      {"more resistance", howitzer, tank, {}, {explosionResist}, (60 - 20) * 0.8 + (30 - 20) * 0.8},
      {"an explosion does 5 at least", weakTank, tank, {}, {explosionResist}, 5 + 5},
      {"flame, half as much again, and two burns", flame, strong, {}, {}, 20 * 1.5 + 5 + 5},
      {"critical flame", flame, strong, {critical}, {}, 20 * 1.5 * 1.5 + 5 + 5},
      {"flame, half as much, and two burns", flame, tank, {}, {}, 20 * 0.5 + 5 + 5},
      {"flame below the resistance burns once", flame, tank, {}, {burnResist}, 20 * 0.5 + 5},
      {"cure", medic, rifle, {moreAttack, critical}, {}, -10},
  };
  // Earlier pairs stay on the field, so each row gets a strip of its own. With 19 rows the strips
  // run from -45 to 45; more rows go beyond that.
  double z = -45;
  for (const Case& row : cases) {
    BattleUnitActor& unit = Own(row.attacker, 0, z);
    BattleUnitActor& target = row.attacker == medic ? Own(row.target, 4, z) : Enemy(row.target, 4, z);
    // Leaves room for the cure to show: 50 rises to 60, a loss of -10.
    if (row.loss < 0) target.currhealth = 50;
    // The comma makes both assignments depend on the condition. Only angry rows start with full
    // rage and half their health.
    if (row.isAngry) unit.skillManager.rage = 100, unit.currhealth = unit.health / 2;
    for (const char* buff : row.ownBuffs) unit.buffManager.AddBuff(buff);
    for (const char* buff : row.targetBuffs) target.buffManager.AddBuff(buff);
    // Products with 0.8 or 1.2 aren't exact in binary, hence the tolerance.
    EXPECT_NEAR(Loss(unit, target), row.loss, 1e-9) << row.name;
    z += 5;
  }
}

TEST_F(SoldierSkills, BurnsAndCuresTickFiveTimes) {
  BattleUnitActor &strong = Enemy("2006", 0), &weak = Enemy("2006", 5), &cured = Enemy("2006", 10);
  // Exactly five burns of 5, so this one dies at the fifth tick and not before.
  weak.currhealth = 25;
  cured.currhealth = 100;
  cured.buffManager.AddBuff("6004");
  for (BattleUnitActor* unit : {&strong, &weak}) unit->buffManager.AddBuff("6001");
  Wait(3.9);
  EXPECT_FALSE(weak.IsDead());
  // At 6.9 seconds the burns must be over: the strong one has lost 5 * 5 = 25 and no more, and the
  // cure has brought 5 * 10.
  Wait(3);
  EXPECT_EQ(strong.currhealth, strong.health - 25);
  EXPECT_TRUE(weak.IsDead());
  EXPECT_EQ(cured.currhealth, 100 + 50);
}

TEST_F(SoldierSkills, OfTwoStunsTheLaterOneEndsLast) {
  BattleUnitActor &unit = Enemy("2006", 0), &own = Own("1001", 5), &tank = Own("1006", 0, 5);
  // The three are busy in different ways when the stun hits: one walks, one shoots, one turns. The
  // stun has to win over all of these orders.
  Battle().events.MoveToTargetPos(unit, {-10, 0, 0});
  Battle().events.ActorReleaseSkill(own, unit);
  tank.ReleaseSkill(unit);  // it has to turn first
  for (BattleUnitActor* stunned : {&unit, &own, &tank}) stunned->buffManager.AddBuff("6013");  // five seconds
  Wait(4);
  for (const BattleUnitActor* stunned : {&unit, &own, &tank})  // whatever they were told before
    EXPECT_EQ(stunned->State(), E_BATTLE_ACTOR_STATE::VERTIGO);
  // Given at 4 seconds, this one runs until 7, past the end of the first at 5.
  unit.buffManager.AddBuff("6003");  // three
  Wait(2);
  unit.buffManager.AddBuff("6003");  // three more
  // Measured from 6 seconds. If the end of the second stun freed him, this would be 1 instead of
  // 3.
  EXPECT_NEAR(Lasts([&] { return unit.IsInVertigo(); }), 3, 1e-9);
}

TEST_F(SoldierSkills, RageBringsTheSpecialSkill) {
  The<SoldierBasicInfo>().Init(
      "ID|ModelID|Type|Skill1|Skill2|Condition1|Condition2|parameter_2|Damage|health\r\n#\r\n"
      "1|3002|1|5001|5005|25|-1|-1|25|100\r\n");
  const auto losses = [&](const char* soldier, double z) {
    BattleUnitActor &unit = Own(soldier, 0, z), &enemy = Enemy("2006", 5, z);
    std::string losses;
    // The health is filled up after each shot, so the target survives all six and each loss is
    // measured from the same start.
    for (int shot = 0; shot < 6; ++shot) {
      losses += ToText(Loss(unit, enemy)) + " ";
      enemy.currhealth = enemy.health;
    }
    return losses;
  };
  // The fifth shot is the special one at twice the damage. The sixth is back to 25, so the rage
  // has been spent.
  EXPECT_EQ(losses("1002", 0), "25 25 25 25 50 25 ");
  EXPECT_EQ(losses("1", 5), "25 25 25 25 25 25 ");  // his is for friends
}

TEST_F(SoldierSkills, TheNextShotWaits) {
  BattleUnitActor &rifle = Own("1001", 0), &enemy = Enemy("2006", 5);
  // Buffs from earlier calls are still on the rifleman, so the order of the three calls below
  // matters.
  const auto cooldown = [&](const char* buff) {
    rifle.buffManager.AddBuff(buff);
    rifle.ReleaseSkill(enemy);
    return Lasts([&] { return rifle.skillManager.IsCD(); });
  };
  EXPECT_NEAR(cooldown(""), 1, 1e-9);
  EXPECT_NEAR(cooldown("6006"), 0.5, 1e-9);   // half the time
  // 0.5 * 1.5 is 0.75, which falls between two frames. The 38th frame is the first past it, and 38
  // * 0.02 = 0.76.
  EXPECT_NEAR(cooldown("6009"), 0.76, 1e-9);  // and half as much again
}

TEST_F(SoldierSkills, BuffsDontTurnIntoTheirOpposite) {
  // Both buffs take 150 percent, more than there is to take, so an unchecked sum would turn
  // negative.
  The<BuffConfigData>().Init(
      "buffid|buffType|duration_time|hurtpercent\r\n#\r\n1|7|10|150\r\n2|17|10|150\r\n");
  BattleUnitActor &gunner = Own("1009", 0), &enemy = Enemy("2006", 5);
  gunner.buffManager.AddBuff("1");  // quicker than his missiles leave
  gunner.ReleaseSkill(enemy);
  EXPECT_NEAR(Lasts([&] { return gunner.skillManager.IsCD(); }), 0.32, 1e-9);
  Wait(0.5);
  // All three missiles of 15 still leave, though the cooldown was over after 0.32 seconds.
  EXPECT_EQ(enemy.health - enemy.currhealth, 3 * 15);
  enemy.buffManager.AddBuff("2");
  gunner.ReleaseSkill(enemy);
  Wait(1);
  // The loss stays at 45. At 150 percent less, a missile of 15 would come to -7.5 and heal the
  // enemy.
  EXPECT_EQ(enemy.health - enemy.currhealth, 3 * 15);
}

TEST_F(SoldierSkills, AGunnerReloadsAfterTwoBursts) {
  BattleUnitActor &gunner = Own("1009", 0), &enemy = Enemy("2006", 5);
  std::string states;
  for (int burst = 0; burst < 3; ++burst) {
    gunner.ReleaseSkill(enemy);
    Wait(0.5);
    // Sampled half a second after each order: the second burst already shows the reload, and the
    // third, ordered at 3 seconds, fires again. All nine missiles hit, so reloading costs no shot.
    states += gunner.State() == E_BATTLE_ACTOR_STATE::RELOAD ? "reload " : "fire ";
    Wait(1);
  }
  EXPECT_EQ(states, "fire reload fire ");
  EXPECT_EQ(enemy.health - enemy.currhealth, 9 * 15);
}

TEST_F(SoldierSkills, ATankTurnsBeforeItFiresAndMendsItself) {
  BattleUnitActor &tank = Own("1006", 0), &enemy = Enemy("2006", 0, -5);
  tank.currhealth = 100;
  tank.ReleaseSkill(enemy);
  Wait(0.4);
  // The cooldown runs from the order, not from the shot: at 0.4 seconds the tank is still turning,
  // at 0.6 it fires.
  EXPECT_TRUE(tank.skillManager.IsCD());
  EXPECT_NE(tank.State(), E_BATTLE_ACTOR_STATE::FIRE);
  Wait(0.2);
  EXPECT_EQ(tank.State(), E_BATTLE_ACTOR_STATE::FIRE);
  Wait(10);
  EXPECT_EQ(tank.currhealth, 100 + 25);
}

TEST_F(SoldierSkills, SkillsThatBringEachOtherAlongEnd) {
  // Skill 5002 brings 7 along and 7 brings 5002, a circle. Each may act once: 5 at a ratio of 100
  // and 10 at 200.
  The<ArmySkillData>().Init(
      "id|target_CampType|skill_PlayType|hit_Rage|damage_Type|damage_Ratio|error_coefficient|skill_CombineID"
      "\r\n#\r\n5002|1|1|1|1|100|-1|7\r\n7|1|1|1|1|200|-1|5002\r\n");
  EXPECT_EQ(Loss(Own("2001", 0), Enemy("2006", 5)), 5 + 10);
}

TEST_F(SoldierSkills, EffectsLastAsLongAsTheirTableSays) {
  BattleEffectManager& effects = Battle().battleEffects;
  const auto show = [&](const char* effect) { return effects.InitById(effect, {3, 0, 4}, {1, 0, 0, 0}); };
  BattleEffectActor* flash = show("907");
  EXPECT_EQ(host::FindObject("Effect10001").Position(), host::Vec3(3, 0, 4));
  int ends = 0;
  flash->onEnd = [&] { ++ends; };
  // The lambda keeps the id and looks the effect up each time, since the pointer may not outlive
  // the effect.
  EXPECT_NEAR(Lasts([&, id = flash->id] { return effects.GetEffect(id); }), 0.26,
              1e-9);  // hidden from 0.22 on
  EXPECT_EQ(ends, 1);

  BattleEffectActor* trail = show("901");
  trail->SetLifeTime(1);
  EXPECT_NEAR(Lasts([&, id = trail->id] { return effects.GetEffect(id); }), 2, 0.1);  // it fades for a second
  // An id without a table row gives null.
  EXPECT_EQ(show("1"), nullptr);
}

TEST_F(SoldierSkills, AGeneralsMissileTellsWhereItLands) {
  BattleUnitActor& enemy = Enemy("2006", 5);
  host::Vec3 landed(0);
  // Ten units at a speed of 10 take one second, so nothing is reported at 0.9 and the end point is
  // at 1.1. The enemy halfway along the path must stay unhurt.
  InitMissileEffect(Battle(), {.effectId = "902",
                               .trailType = E_TRAIL_TYPE::PARABOLA,
                               .startPos = {0, 1, 0},
                               .endPos = {10, 1, 0},
                               .speed = 10,
                               .onEnd = [&](const host::Vec3& place) { landed = place; }});
  Wait(0.9);
  EXPECT_EQ(landed, host::Vec3(0));
  Wait(0.2);
  EXPECT_EQ(landed, host::Vec3(10, 1, 0));
  EXPECT_EQ(enemy.currhealth, enemy.health);
}

TEST_F(SoldierSkills, WhoDodgesLetsAShotPass) {
  BattleUnitActor &rifle = Own("1001", 0), &agile = Enemy("2006", 3), &next = Enemy("2006", 5);
  agile.buffManager.AddBuff("6005");
  // The dodger stands in the line of fire at 3. The shot must neither hurt him nor stop there, but
  // go on to the one at 5.
  rifle.ReleaseSkill(next);
  Wait(1);
  EXPECT_EQ(agile.currhealth, agile.health);
  EXPECT_EQ(next.currhealth, next.health - 20);
}

TEST(ShownNumber, IsRoundedUp) {
  // Rounding goes towards plus infinity, so -12.9 becomes -12. In doubles 50 * 1.1 is slightly
  // more than 55, and a bare ceiling would show 56.
  const std::pair<double, int> cases[] = {{12.1, 13}, {-12.9, -12}, {50 * 1.1, 55}, {-50 * 1.1, -55}};
  for (const auto& [damage, shown] : cases) EXPECT_EQ(ShownNumber(damage), shown) << damage;
}

TEST(BuffSums, AddUpByType) {
  BuffConfigData buffs;
  buffs.Init(
      "buffid|buffType|duration_type|interval_time|hurtpercent|hurtValue\r\n#\r\n"
      "1|4|0|0|20|1\r\n2|4|0|0|10|0\r\n3|4|1|1|50|0\r\n");
  const Buff &first = *buffs.Get(1), &second = *buffs.Get(2), &returning = *buffs.Get(3);
  BuffSums sums;
  const auto sum = [&] { return sums.Of(buffType::addAtack).Of(100); };
  for (const Buff* buff : {&first, &second}) sums.Hold(*buff), sums.Effect(*buff);
  // The sum is what is added to the base, not the new total: 100 * (0.2 + 0.1) + 1 = 31.
  EXPECT_NEAR(sum(), 31, 1e-9);
  sums.Release(first);
  EXPECT_NEAR(sum(), 10, 1e-9);
  sums.Hold(returning);
  sums.Effect(returning);
  // The second buff is still held, yet 50 is expected here and not 10 + 50 = 60.
  EXPECT_NEAR(sum(), 50, 1e-9);
  sums.Release(returning);
  // The type counts as present until its last holder is released, here the second buff.
  EXPECT_TRUE(sums.Has(buffType::addAtack));
  sums.Release(second);
  EXPECT_FALSE(sums.Has(buffType::addAtack));
  EXPECT_EQ(sum(), 0);
}

}  // namespace
