#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/AudioConfigData.h"
#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierEquipTypeConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/The.h"
#include "Global/Settings.h"
#include "host/Assets.h"
#include "host/Entry.h"

namespace game {

namespace {

template <class Holder>
void Read(std::string_view table = The<Holder>().Name()) {
  host::ConfigLoader::AddLoadFileRequest(table,
                                         [](std::string text) { The<Holder>().Init(std::move(text)); });
}

void RegisterTables() {
  Read<TextConfigData>();
  Read<PublicConstVariable>("Public");
  Read<ArmySkillData>();
  Read<AIListInfo>("AI");
  Read<AudioConfigData>();
  Read<BuffConfigData>();
  Read<SoldierEquipTypeConfigData>();
}

void ReadSettings() {
  host::ConfigLoader::LoadConfigFile("settings", ".json",
                                     [](std::string text) { The<Settings>().Init(text); });
}

}  // namespace

void LoadModules() {
  AllowInstances();
  RegisterTables();
  ReadSettings();
}

}  // namespace game
