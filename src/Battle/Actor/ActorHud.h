#pragma once

#include <string_view>

#include "Battle/LuaGameObjectPool.h"
#include "Data/Table.h"
#include "host/Screen.h"
#include "host/Widgets.h"

namespace game {

class BattleActor;

// The pools of what hangs over actors, each named like its template.
namespace E_HUDPANEL_NAME {
inline constexpr std::string_view HUDROOT = "HUDPanel", BaseBuilding_Hp = "BaseBuildingHPPanel",
                                  EGGFIREICON = "EggFireIcon", HP = "HPPanel", HPENEMY = "HPPanelEnemy",
                                  SOLDIERHP = "SoldierHPPanel", SOLDIERHPENEMY = "SoldierHPPanelEnemy",
                                  EMO = "EmoPanel", GMTIP = "TipPanel";
}

// What hangs over an actor: its health, what moves it, and its numbers for who looks for faults. What the
// pools can't give is left out.
class ActorHud {
 public:
  explicit ActorHud(const BattleActor& owner) : owner_(owner) {}

  // From now on all of it follows the anchor on the screen. Bar and numbers have their place beside it.
  void Follow(const host::Object& anchor, const host::Vec3& place);
  host::Object AddHealthBar(std::string_view kind, double scale);
  void AddEmote(const host::Vec3& place);
  void InitDebugTip();  // closed at first
  void Return();        // to the pools

  void UpdateHealth();  // below 0 its bar goes
  void ShowEmo(const IconPair& icon);
  void OpenDebugTip();
  void CloseDebugTip();
  void SetDebugTipText(std::string_view text);
  void Update();  // in every frame

  host::ProgressBar SkillCDTip;  // over vehicles: when the next shot comes
  host::Object Root() const { return root_.obj; }
  host::Vec3 PlaceOfNumbers() const;  // in the world

 private:
  void Hang(const host::Object& panel, const host::Vec3& place, double scale) const;

  const BattleActor& owner_;
  host::Vec3 place_{0};
  LuaGameObjectPoolItemRef root_, bar_, emote_, tip_;
  host::ProgressBar hpProgressBar_;
  double emoteTime_ = -1;  // seconds left; it is hidden below 0
  bool isTipShown_ = false;
};

}  // namespace game
