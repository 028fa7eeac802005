/*
 * Checks what is drawn above the units of a battle: damage numbers, health bars, emotes and the
 * labels of a debug run. The tests put units on an open field or enter a battle from a written
 * map, cause something and look up the widgets by the names of their objects. The damage numbers
 * are told apart by the journal of the headless host, which names the prefab that was used.
 */
#include "Battle/Actor/DamageTextEffectPlayer.h"
#include "host/Assets.h"
#include "host/headless/Journal.h"
#include "tests/OpenField.h"
#include "tests/Play.h"
#include "tests/TestBattle.h"

namespace game {

namespace {

// What hangs over the soldiers of a battle.
struct ActorHuds : Play {
  // The panels are instances of prefabs, so their names end in "(Clone)".
  template <class Kind>
  static Kind Part(const char* panel, const char* name) {
    return host::FindObject(panel).FindChild(name).GetComponent<Kind>();
  }
};

TEST_F(ActorHuds, NumbersTellWhoWasHitAndHow) {
  OpenField field(*this);
  const BattleUnitActor &own = field.Own("1001", 0), &enemy = field.Enemy("2001", 5);
  using enum DAMAGE_TYPE;
  // A normal hit, a skill and a miss look different on one's own soldiers; a critical hit and
  // healing look the same on both sides.
  const struct {
    DAMAGE_TYPE kind;
    const char *overEnemy, *overOwn;
  } cases[] = {{NORMAL, "Damage", "FriendHurt"},
               {CRIT, "Critic", "Critic"},
               {MEDIC, "Medic", "Medic"},
               {SPSKILL, "Skill", "FriendHurt"},
               {MISS, "Tip", "FriendTip"}};
  const auto shown = [this](const BattleActor& over, DAMAGE_TYPE kind) {
    // The first call throws away what was written before, so that the second returns only what
    // this number caused.
    Journal();
    DamageTextEffectPlayer_Play(over, 40, kind);
    const std::string line = Journal();  // "... DamageTextEffect_Critic(Clone) ... 40"
    // Cuts at the first bracket, which leaves "... DamageTextEffect_Critic", and then takes what
    // follows the first underscore: "Critic".
    return line.substr(0, line.find('(')).substr(line.find('_') + 1);
  };
  for (const auto& test : cases) {
    EXPECT_EQ(shown(enemy, test.kind), test.overEnemy);
    EXPECT_EQ(shown(own, test.kind), test.overOwn);
  }
}

TEST_F(ActorHuds, ABarShowsHealthUntilItIsGone) {
  OpenField field(*this);
  BattleUnitActor& enemy = field.Enemy("2001", 5);
  const auto bar = Part<host::ProgressBar>("SoldierHPPanelEnemy(Clone)", "hpProgressBar");
  EXPECT_EQ(bar.Value(), 1);
  enemy.ApplyHpDamage(enemy.health / 2);
  EXPECT_EQ(bar.Value(), 0.5);
  // The second half uses up the health, yet the bar is still there; only the next hit takes it
  // away.
  enemy.ApplyHpDamage(enemy.health / 2);
  EXPECT_TRUE(bar.IsActiveInHierarchy());
  enemy.ApplyHpDamage(1);
  EXPECT_FALSE(bar.IsActiveInHierarchy());
}

TEST_F(ActorHuds, ABuildingHasItsBarInItsOwnSize) {
  // The loaded panel is scaled by 3 on purpose: the root checked below must still have scale 1, so
  // the scale has to be set and not taken over.
  host::LoadResource("UI/BattleActorHudDynamicPanel").SetLocalScale(host::Vec3(3));
  BattleManager_EnterBattle(BattleOnField(
      "egg box=2,3,2 at=22\n",
      "1;egg;12:0:80:0,3,0:0,4,0:0:0:0:0:null:null:null:0:0:0:null:0:0:0:null:0:0:null:null:1:null:2:0\n"));
  // Gives null while there is no battle or the egg is not in it yet, so that Until can ask again
  // and again.
  const auto egg = [] {
    const BattleScene* battle = The<SceneManager>().Battle();
    return battle ? battle->actors.GetActor(50000) : nullptr;
  };
  Until({[&] { return egg() != nullptr; }, "there is no egg"});
  const host::Object root = egg()->hud.Root();
  EXPECT_EQ(root.LocalScale(), host::Vec3(1));
  EXPECT_EQ(root.ChildAt("BaseBuildingHPPanel(Clone)").LocalScale(), host::Vec3(0.1));
}

TEST_F(ActorHuds, AnEmoteLastsASecond) {
  OpenField field(*this);
  BattleUnitActor& unit = field.Own("1001", 0);
  const auto icon = Part<host::Sprite>("EmoPanel(Clone)", "EmoIcon");
  unit.buffManager.AddBuff("6010");  // every hit is critical
  unit.ReleaseSkill(field.Enemy("2006", 3));
  Wait(0.5);
  EXPECT_EQ(icon.SpriteName(), "emo_doubleDamage");
  EXPECT_TRUE(icon.IsActiveInHierarchy());
  // Now 1.5 seconds have passed since the skill, more than the second that an emote lasts.
  Wait(1);
  EXPECT_FALSE(icon.IsActiveInHierarchy());
}

TEST_F(ActorHuds, ADebugRunShowsNumbers) {
  Set("isOpenDebug", "on");
  Set("IsEditor", "on");
  OpenField field(*this);
  BattleUnitActor& enemy = field.Enemy("2001", 5);
  EXPECT_EQ(Asked("SetAlertAndAttackRange"),
            fmt::format("SetAlertAndAttackRange {} {} {}", enemy.sprite, enemy.alertRage, enemy.attackRange));
  // 9.5 of 60 leave 50.5, which the label below writes as the whole number 51.
  enemy.ApplyHpDamage(9.5);
  const auto tip = Part<host::Label>("TipPanel(Clone)", "HPLabel");
  // The hit alone does not bring up the label; the button switches it on and off.
  EXPECT_FALSE(tip.IsActiveInHierarchy());
  Tap("m_btn_showNum");
  EXPECT_TRUE(tip.IsActiveInHierarchy());
  EXPECT_EQ(tip.Text(), "51/60[5]");
  Tap("m_btn_showNum");
  EXPECT_FALSE(tip.IsActiveInHierarchy());
}

}  // namespace

}  // namespace game
