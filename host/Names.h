#pragma once

#include <string_view>

// The names without which the game doesn't get as far as its base, and those that several places use. Others
// stand where they are used, in tables and in scenes; sample/ has an example of each. Without its descriptor
// files the game doesn't start.
//
// What windows and resources hold, and of which kind, stands in sample/layouts/ and sample/prefabs/, and what
// scenes hold in sample/scenes/, in files that end in ".tree":
//
//   [UI/Prefab/Row] size=300,80        asked for by this name; its words are those of the root
//   m_ok         button event=ROW_OK   an object and its words
//     m_ok_label label text=90022      two blanks further in: its child
//   m_star{1-3}  sprite value=star#    three objects; # is the number of each, also for its children
//   "two words"  label                 # a comment
//
// Objects of a scene stand at its top, those of windows and resources below a root of that name. A word is a
// component or what it holds:
//
//   at=1,2,3  turn=90  scale=2         missing numbers are 0, of a scale the same as the last
//   box=2,3,2                          its size; a single number for a cube
//   capsule=0.3,2                      radius and height; it stands on the object's place
//   floor=55,20                        width and depth of ground on which one can walk; lies on terrainLayer
//   clips=Stand:1,Fall:0.5             animations and their seconds
//   size=300,80                        of a widget; one with event= or press= can be touched all over, as can a
//                                      toggle, an input and a popuplist
//   layer=16                           a number from `layers` below; its children get it, too
//   tween=position:0.3                 or scale, alpha; from 0 to 0 until the game says otherwise. It plays
//                                      when it is first seen, with ":wait" behind it when the game starts it
//
// The list `words` in host/headless/Build.cpp has the others, which explain themselves. A widget that is
// missing in a layout is a fault, and its window isn't shown.
namespace host::names {

// ---- Files ----

// For ReadFile: here lie enum.proto.pb, struct.proto.pb and message.proto.pb, the descriptor files. The build
// makes them in the BINARY_DIR of its target game_protocol.
inline constexpr const char* descriptorFolder = "../protobuf/";
// For LoadConfigFile, with ".json". It asks for two files of each scene, too: ".dependT2D" and ".scene".
inline constexpr const char* generalSkills = "GeneralSkill";
inline constexpr const char* settings = "settings";

// ---- Scenes, beside those of battles ----

inline constexpr const char* login = "denglu";
inline constexpr const char* mainBase = "mainscene_01";
inline constexpr const char* plainMainBase = "mainscene_01_low";  // for weak devices

// ---- Objects ----

// These two are there from the start, and stay when a scene is replaced. Under the first one are "Camera" and
// the windows, each under its own name.
inline constexpr const char* uiRoot = "UIRoot";
inline constexpr const char* audioManager = "AudioManager";
inline constexpr const char* mainCamera = "Main Camera";  // one in each scene

// ---- Resources ----

inline constexpr const char* topResource = "UI/Prefab/TopResource";
inline constexpr const char* tip = "UI/UITip";
inline constexpr const char* buildingTip = "UI/BuildNameTip";
// What hangs over those who fight.
inline constexpr const char* nameBoard = "UI/UI_NameBoard";
inline constexpr const char* staticHuds = "UI/BattleActorHudStaticPanel";
inline constexpr const char* dynamicHuds = "UI/BattleActorHudDynamicPanel";
inline constexpr const char* damageTexts = "DamageTextEffect_CustomLabel";

// ---- Layers ----

struct Layer {
  int number;
  std::string_view name;
};
inline constexpr Layer layers[] = {
    {0, "Default"},
    {5, "UI"},
    {8, "terrainLayer"},
    {9, "bankerLayer"},
    {10, "triggerLayer"},
    {11, "bornPlaceLayer"},
    {12, "eggsLayer"},
    {13, "breakBuildingLayer"},
    {14, "warFogLayer"},
    {15, "wayPointLayer"},
    {16, "EnemyBaseLayer"},
    {17, "SelfBaseLayer"},
    {18, "EnemyBulletLayer"},
    {19, "SelfBulletLayer"},
    {20, "MainBaseLayer"},
    {21, "TimerLayer"},
    {22, "CounterLayer"},
    {25, "HideLayer"},
    {26, "AlertLayer"},
    {27, "SelfAtkCollider"},
    {28, "EnenmyAtkCollider"},
};

}  // namespace host::names

namespace game::UIPrefabDefines {

// ---- Resources: cells that several windows share ----

inline constexpr const char* pathOnhookResultItem = "UI/Prefab/Reward_Loot_Item";
inline constexpr const char* pathPlunderRewardItem = "UI/Prefab/PlunderReward_Item";
inline constexpr const char* pathRewardItem = "UI/Prefab/Reward_Item";
inline constexpr const char* pathSelectSodierItem = "UI/Prefab/SelectSodier_Item";
inline constexpr const char* pathStageRewardItem = "UI/Prefab/StageReward_Item";
inline constexpr const char* pathvSoldierEquipItem = "UI/Prefab/vSoldier_Equip_Item";
inline constexpr const char* pathvSoldierItem = "UI/Prefab/vSoldier_Item";

}  // namespace game::UIPrefabDefines
