/*
 * Clears the stores of one account by calling ResetData on each, so that the next login starts
 * without the former player's data. The stores are reached through The and named only as template
 * arguments; one helper turns each list of types into a row of calls. They run strictly in the
 * order written, list after list.
 */
#include "Session/AccountStores.h"

#include "Data/PlayerData/BagChoices.h"
#include "Data/PlayerData/BuffDataManager.h"
#include "Data/PlayerData/MilitaryStoreDataMngr.h"
#include "Data/PlayerData/PlayerBuildingsData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/PlayerData/PlayerFeaturesData.h"
#include "Data/PlayerData/PlayerGeneralEquipsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/PlayerData/PlayerMaterialsData.h"
#include "Data/PlayerData/PlayerTechsData.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Framework/The.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/Base/GoodsProduceLogic.h"
#include "GameSystem/ChallengeManager.h"
#include "GameSystem/ChatManager.h"
#include "GameSystem/DailyDungeonManager.h"
#include "GameSystem/GeneralManager.h"
#include "GameSystem/Guide/GameSystemMgr.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "GameSystem/LogicStageInfo.h"
#include "GameSystem/LoginSevenManager.h"
#include "GameSystem/MailManager.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "GameSystem/PlayerFriendList.h"
#include "GameSystem/RecoveryManager.h"
#include "GameSystem/ShopManagerImp.h"
#include "GameSystem/SpecOpsManager.h"
#include "GameSystem/TaskManager.h"
#include "GameSystem/ThirtyDayData.h"
#include "GameSystem/onhookManger.h"
#include "UI/Common/PlayerItemTipLogic.h"

namespace game {

namespace {

// The fold over the comma operator expands to one ResetData call per type, from left to right:
// Reset<A, B>() resets A, then B. A type fits in the list if The can supply it and it has a
// ResetData that takes no arguments.
template <class... Stores>
void Reset() {
  (The<Stores>().ResetData(), ...);
}

}  // namespace

// A new store that keeps account data has to be added to one of these lists, otherwise its content
// survives into the next login. Should one ResetData throw, the stores after it keep their data.
void Back2LoginAndReset2OriginData() {
  Reset<PlayerData, PlayerCardsData, PlayerGeneralsData, PlayerEquipsData, PlayerGeneralEquipsData>();
  Reset<PlayerMaterialsData, PlayerTechsData, PlayerFeaturesData, PlayerBuildingsData, BuffDataManager>();
  Reset<TeamData, TeamDataHelper, RecoveryManager, stageDataManger, LogicStageInfo, onhookManger>();
  Reset<DailyDungeonManager, SpecOpsManager, ChallengeManager, NewbieGuideMgr, GameSystemMgr>();
  Reset<MilitaryStoreDataMngr, BagChoices, PlayerItemTipLogic, ArenaManager>();
  Reset<GeneralManager, GoodsProduceLogic, TaskManager, ShopManagerImp, MainSceneModuleBroadcastPreview>();
  Reset<LoginSevenManager, ThirtyDayData, MailManager, ChatManager, PlayerFriendList>();
}

}  // namespace game
