/*
 * Connects config tables, message handlers and two JSON files to the objects that take them.
 * LoadModules runs the steps in order: it allows instances, requests the tables, registers the
 * handlers and then asks for the files. The text of a table or file arrives through a callback
 * that hands it to the holder's Init, so code here uses nothing of a holder beyond its Name().
 */
#include "Battle/Skill/GeneralSkillList.h"
#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/AudioConfigData.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/CostTables.h"
#include "Data/ConfigData/DamagebonusConfigData.h"
#include "Data/ConfigData/DropConfigData.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/LoadingTipsConfigData.h"
#include "Data/ConfigData/MapConfigData.h"
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Data/ConfigData/NotificationData.h"
#include "Data/ConfigData/PropertyConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/ShadowConfigData.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/ConfigData/StageStarInfo.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TechCenterConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/ConfigData/TipsMapConfig.h"
#include "Framework/The.h"
#include "Global/Settings.h"
#include "Session/Handlers/Areas.h"
#include "host/Assets.h"
#include "host/Entry.h"
#include "host/Names.h"

namespace game {

namespace {

// Requests one table by an explicit name and gives its text to the holder. The lambda captures
// nothing: it looks the holder up through The<> when the text arrives, and moves the text into
// Init because nobody needs it afterwards.
template <class Holder>
void ReadInto(std::string_view table) {
  host::ConfigLoader::AddLoadFileRequest(table,
                                         [](std::string text) { The<Holder>().Init(std::move(text)); });
}

// For holders that know their table's name. The fold over the comma operator runs from left to
// right, so requests are added in the order in which the types are listed.
template <class... Holders>
void Read() {
  (ReadInto<Holders>(The<Holders>().Name()), ...);
}

void RegisterTables() {
  Read<TextConfigData, TipsMapConfig, LoadingTipsConfigData, NotificationData, PropertyConfigData>();
  // The name is spelled out here, so the holder's own Name() isn't asked.
  ReadInto<PublicConstVariable>("Public");

  // One holder takes three tables: Init runs on the same SoldierBasicInfo once for each text, so
  // it must not count on being called a single time.
  for (const char* table : {"SoldierBasic", "MonsterBasic", "FriendlyMonsterBasic"}) {
    ReadInto<SoldierBasicInfo>(table);
  }
  ReadInto<AIListInfo>("AI");
  Read<SoldierModelInfo, SoldierSecondTypeConfigData, SoldierFeatureConfigData, FeatureAttrConfigData>();
  Read<ArmySkillData, BuffConfigData, DamagebonusConfigData, MonsterConfigData, EnergyBallData>();
  Read<EffectConfigData, AudioConfigData, ShadowConfigData>();

  Read<CardConfigData, GeneralBaseInfo, GeneralSkillConfigData, AdjutantInfoList, KarmaInfoList>();
  Read<SoldierUpgradeConfigData, SoldierUpgradeStarConfigData>();
  Read<GeneralUpgradeConfigData, GeneralUpgradeStarConfigData, GeneralPassiveSkillConfigData>();
  Read<SoldierUpgradeExpConfigData, SoldierEquipExpConfigData, ExpConfigData>();
  Read<CardUpgradeByStarList, General_Upgrade_Gold>();
  Read<SoldierEquipConfigData, SoldierEquipTypeConfigData, SoldierEquipSuitConfigData>();

  Read<MapConfigData, LevelInfo, StageStarConfig, DailyDungeonData, SpecChapterConfigData,
       SpecStageConfigData, ChallengeStageConfigData, RankInfoList, TournamentInfoList>();
  Read<DropConfigData, GeneralGiftInfo, ShopNew, ShopPageState, CardPoolData, MaterialInfo>();

  Read<BuildingUpgradeConfigData, MainBaseEffectRatio, MainScenceConfigData, ModuleReminderData>();
  Read<TechCenterConfigData, ResourceConfigData, PlayerBuffConfigData, TaskInfoList>();
  Read<PlayerInitConfigData, NewbieGuideCfgData>();

  Read<CardAdvanceConfigData, CardTypeConfigData, FormulaAnalytical, FightCoefficientConfigData>();
  Read<GeneralEquipInfo, GeneralEquipByColorinfo, GeneralPoolConfig, GeneralExtractMilitaryInfo>();
  Read<DailyCopyConfig, CardProduceConfig, MilitaryShopConfig, PlayerLvConfigData>();
}

// Of two handlers of one message the upper one runs first.
void RegisterMessageHandlers() {
  // Each entry is a function that registers the handlers of one area. The list is run from the
  // front, so moving an entry can change which handler comes first for a message that two areas
  // share.
  for (Area* handlers : {ConnectionHandlers, BagHandlers, PlayerHandlers, BuildingHandlers, ArmyHandlers,
                         HospitalHandlers, CampaignHandlers, ArenaHandlers, ModeHandlers, TaskHandlers,
                         ShopHandlers, GuideHandlers, SignInHandlers, LetterHandlers, FriendHandlers}) {
    handlers();
  }
}

template <class Holder>
void ReadFile(std::string_view name) {
  // For a file of its own instead of a table: the loader gets the name and the extension
  // separately. Init receives the text as it is, without a move.
  host::ConfigLoader::LoadConfigFile(name, ".json", [](std::string text) { The<Holder>().Init(text); });
}

}  // namespace

void LoadModules() {
  // Must stay first: RegisterTables already reaches holders through The<> to ask for their names,
  // before any text is loaded.
  AllowInstances();
  RegisterTables();
  RegisterMessageHandlers();
  ReadFile<GeneralSkillList>(host::names::generalSkills);
  ReadFile<Settings>(host::names::settings);
}

}  // namespace game
