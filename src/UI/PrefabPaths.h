#pragma once

namespace game {

// Where the host has the cells that several windows share.
namespace UIPrefabDefines {

inline constexpr const char* pathOnhookResultItem = "UI/Prefab/Reward_Loot_Item";
inline constexpr const char* pathPlunderRewardItem = "UI/Prefab/PlunderReward_Item";
inline constexpr const char* pathRewardItem = "UI/Prefab/Reward_Item";
inline constexpr const char* pathSelectSodierItem = "UI/Prefab/SelectSodier_Item";
inline constexpr const char* pathStageRewardItem = "UI/Prefab/StageReward_Item";
inline constexpr const char* pathvSoldierEquipItem = "UI/Prefab/vSoldier_Equip_Item";
inline constexpr const char* pathvSoldierItem = "UI/Prefab/vSoldier_Item";

}  // namespace UIPrefabDefines

}  // namespace game
