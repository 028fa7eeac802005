/*
 * Checks whom the battle camera follows, by comparing its target with the sprites of the player's
 * units. Left alone it picks a soldier and changes to another when he dies; the guide can name a
 * point or a kind of soldier instead.
 */
#include "Battle/BattleEvents.h"
#include "host/Presentation.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

class MainCamera : public BattlePlay {
 protected:
  static host::Object Target() { return host::GetCameraFollow().Target(); }
  static BattleUnitActor& Foremost() {
    const auto units = Units(E_CAMP::PLAYER);
    // Needs at least one living soldier of the player, since the result is dereferenced.
    return **std::ranges::max_element(units, {}, [](auto unit) { return unit->Position().x; });
  }
};

TEST_F(MainCamera, FollowsWhoIsAhead) {
  Fight(BattleOnField());
  EXPECT_FALSE(Target());
  Tap("m_soldier1");
  Wait(0.04);
  const auto units = Units(E_CAMP::PLAYER);
  const auto first = std::ranges::find(units, Target(), &BattleUnitActor::sprite);
  ASSERT_NE(first, units.end());
  Battle().events.SetActorDeath(**first, E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
  Wait(0.04);
  EXPECT_FALSE(Target());
  // The camera stays without a target at first and chooses anew within this time.
  Wait(2.1);
  EXPECT_EQ(Target(), Foremost().sprite);
  Battle().result.SetBattleResult(true);
  EXPECT_FALSE(Target());
  EXPECT_TRUE(Asked("SetDragEnable").ends_with("SetDragEnable false"));
}

TEST_F(MainCamera, ShowsWhatTheGuideWants) {
  using enum E_Logic_Script;
  // Declared before the scope and so destroyed after it, because the listener writes to it by
  // reference.
  std::string followed;
  Scope scope;
  Fight(BattleOnField());
  scope.On(GLOBAL_EVENT_BATTLE::CAMERA_FOLLOW, [&](const std::string& target) { followed += target + " "; });
  MainCameraLogic& camera = Battle().cameraLogic;
  Tap("m_soldier1");
  Wait(3);
  camera.NewbieGuideSetCamera(CameraMoveToPoint, "born_self");
  EXPECT_EQ(Target().Name(), "born_self");
  camera.NewbieGuideSetCamera(CameraFollowTarget, "1001");
  EXPECT_NE(Target(), Foremost().sprite);
  const host::Object last = Target();
  camera.NewbieGuideSetCamera(CameraFollowTargetNonForce, "1002");  // nobody
  Wait(3);
  EXPECT_EQ(Target(), last);
  const auto units = Units(E_CAMP::PLAYER);
  Battle().events.SetActorDeath(**std::ranges::find(units, last, &BattleUnitActor::sprite),
                                E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
  camera.NewbieGuideSetCamera(CameraFollowTarget, "1001");
  EXPECT_NE(Target(), last);
  // The first entry is the camera's own choice. The request for 1002 found nobody and left no
  // entry.
  EXPECT_EQ(followed, "1001 born_self 1001 1001 ");
}

}  // namespace

}  // namespace game
