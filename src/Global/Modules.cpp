/*
 * Sets the loading of the game's configuration going. LoadModules allows instances, registers one
 * load request for each table and then has the settings loaded. Each text ends in the Init of its
 * holder, which is reached through The.
 */
#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/AudioConfigData.h"
#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/BuildingUpgradeConfigData.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/EnergyBallData.h"
#include "Data/ConfigData/LoadingTipsConfigData.h"
#include "Data/ConfigData/MainScenceConfigData.h"
#include "Data/ConfigData/ModuleReminderData.h"
#include "Data/ConfigData/NotificationData.h"
#include "Data/ConfigData/PlayerBuffConfigData.h"
#include "Data/ConfigData/PlayerInitConfigData.h"
#include "Data/ConfigData/PropertyConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/ResourceConfigData.h"
#include "Data/ConfigData/ShadowConfigData.h"
#include "Data/ConfigData/SoldierEquipTypeConfigData.h"
#include "Data/ConfigData/TaskInfoList.h"
#include "Data/ConfigData/TechCenterConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/ConfigData/TipsMapConfig.h"
#include "Framework/The.h"
#include "Global/Settings.h"
#include "host/Assets.h"
#include "host/Entry.h"

namespace game {

namespace {

// A table goes by the name its holder gives unless the call passes another. The default is
// evaluated at the call, so the holder is needed before its text has come.
template <class Holder>
void Read(std::string_view table = The<Holder>().Name()) {
  // The callback captures nothing: it asks The for the holder when it runs and moves the text into
  // it.
  host::ConfigLoader::AddLoadFileRequest(table,
                                         [](std::string text) { The<Holder>().Init(std::move(text)); });
}

void RegisterTables() {
  Read<TextConfigData>();
  // This holder and AIListInfo get their table names here, so their Name() is not asked.
  Read<PublicConstVariable>("Public");
  Read<ArmySkillData>();
  Read<AIListInfo>("AI");
  Read<EffectConfigData>();
  Read<BuffConfigData>();
  Read<EnergyBallData>();
  Read<ShadowConfigData>();
  Read<AudioConfigData>();
  Read<LoadingTipsConfigData>();
  Read<MainScenceConfigData>();
  Read<ModuleReminderData>();
  Read<NotificationData>();
  Read<PropertyConfigData>();
  Read<ResourceConfigData>();
  Read<TipsMapConfig>();
  Read<PlayerBuffConfigData>();
  Read<BuildingUpgradeConfigData>();
  Read<TechCenterConfigData>();
  Read<PlayerInitConfigData>();
  Read<TaskInfoList>();
  Read<SoldierEquipTypeConfigData>();
}

void ReadSettings() {
  // Settings::Init throws when the text is no JSON object, and nothing here catches that.
  host::ConfigLoader::LoadConfigFile("settings", ".json",
                                     [](std::string text) { The<Settings>().Init(text); });
}

}  // namespace

void LoadModules() {
  // Comes first because registering the tables already fetches holders through The.
  AllowInstances();
  RegisterTables();
  ReadSettings();
}

}  // namespace game
