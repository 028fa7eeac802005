/*
 * Names the prefabs of shared cells and widgets and the kinds of backpack, as constants without
 * any code that runs. The paths are plain strings, so a wrong one compiles and shows up just when
 * the host looks for it. Identifiers and asset names are separate: a constant can be renamed
 * freely within the code, while its string must match the asset.
 */
#pragma once

namespace game {

// Where the host has the cells and widgets that several windows share.
namespace UIPrefabDefines {

inline constexpr const char* pathArchiveItem = "UI/Prefab/Archive_Item";
inline constexpr const char* pathArchiveTechItem = "UI/Prefab/Archive_TechItem";
inline constexpr const char* pathArenaRankItem = "UI/Prefab/ArenaRank_Item";
inline constexpr const char* pathBackpackCardItem = "UI/Prefab/Backpack_CardItem";
inline constexpr const char* pathBackpackItem = "UI/Prefab/Backpack_Item";
inline constexpr const char* pathBattleUIBottom = "UI/Prefab/BattleUIBottom";
inline constexpr const char* pathBoxPreviewItem = "UI/Prefab/BoxPreview_Item";
inline constexpr const char* pathCardItem = "UI/Prefab/Card_Item";
inline constexpr const char* pathGeneralExhibitionItem = "UI/Prefab/GeneralExhibition_Item";
inline constexpr const char* pathGiftTipsItem = "UI/Prefab/Gift_Item";
inline constexpr const char* pathMailItem = "UI/Prefab/MailItem";
// The constant and its asset share little of their names, so search for Reward_Loot_Item to find
// the prefab.
inline constexpr const char* pathOnhookResultItem = "UI/Prefab/Reward_Loot_Item";
inline constexpr const char* pathPlunderRewardItem = "UI/Prefab/PlunderReward_Item";
inline constexpr const char* pathPreviewCardItem = "UI/Prefab/PreviewCard_Item";
inline constexpr const char* pathRewardItem = "UI/Prefab/Reward_Item";
inline constexpr const char* pathSelectSodierItem = "UI/Prefab/SelectSodier_Item";
inline constexpr const char* pathSoldierInfoAttrItem = "UI/Prefab/Soldier_Attr_Item";
inline constexpr const char* pathSoldierItem = "UI/Prefab/Soldier_Item";
inline constexpr const char* pathStageRewardItem = "UI/Prefab/StageReward_Item";
inline constexpr const char* pathTaskItem = "UI/Prefab/Task_Item";
inline constexpr const char* pathTopResource = "UI/Prefab/TopResource";
inline constexpr const char* pathvSoldierEquipItem = "UI/Prefab/vSoldier_Equip_Item";
inline constexpr const char* pathvSoldierItem = "UI/Prefab/vSoldier_Item";

}  // namespace UIPrefabDefines

// The values start at 1, so a zero-initialised E_Backpack_Type equals none of the three.
enum class E_Backpack_Type { General = 1, Soldier = 2, Hospital = 3 };

}  // namespace game
