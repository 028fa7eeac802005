/*
 * Collects the names of what a battle needs, then loads them and makes a pool for each. The Add
 * and Analyse methods walk from cards and skills to models, effects and sounds and fill three
 * lists without duplicates; the lists must be complete before PreLoadResource, which takes its
 * counts from them. Effects and sounds are requested together, models in a chain where one starts
 * the next. Whatever finishes, or fails, reports to Loaded, and the last report ends the loading.
 */
#include "Battle/ResourcePoolManager.h"

#include <fmt/format.h>
#include <ranges>

#include "Battle/BattleScene.h"
#include "Battle/Skill/GeneralSkillList.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/AudioConfigData.h"
#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/Find.h"
#include "UI/AudioManager.h"
#include "UI/Common/UI_NewLoading.h"
#include "host/Assets.h"
#include "host/Battlefield.h"

namespace game {

namespace {

constexpr int preparedEffects = 5, preparedModels = 2;

template <class Entry>
void AddOnce(std::vector<Entry>& list, const Entry& entry) {
  if (!Contains(list, entry)) list.push_back(entry);
}

void LogFinished(std::string_view kind) {
  Log(fmt::format("============= PreLoad{} resource  Finished !!!======================", kind));
}

}  // namespace

void ResourcePoolManager::AddEffectToPreLoadList(const std::string& effect) {
  if (!effect.empty()) AddOnce(effectPreLoadList_, effect);
}

void ResourcePoolManager::AddEffect(const std::optional<std::string>& id) {
  if (id) AddEffectToPreLoadList(The<EffectConfigData>().GeteffectName(*id));
}

void ResourcePoolManager::AddBuffEffect(const std::string& id) {
  if (const Buff* buff = The<BuffConfigData>().Get(id)) AddEffect(buff->effect);
}

// A soldier without a model is logged and skipped along with his skills. The same soldier may come
// several times; the lists drop the repeats.
void ResourcePoolManager::AddSoldierModelToPreLoadList(const SoldierBasic& soldier) {
  const SoldierModel* model = The<SoldierModelInfo>().Get(soldier.modelId);
  if (!model) return LogError("_SoldierModelInfo not found " + soldier.modelId);
  AddEffect(model->deathEffect);
  for (const auto& skill : soldier.skills)
    if (skill) AnalyseSoldierSkill(*skill);
  AddOnce(modelPreLoadList_, model);
}

// With the skills that it brings along.
void ResourcePoolManager::AnalyseSoldierSkill(const std::string& id) {
  const auto& skills = The<ArmySkillData>();
  std::vector<const ArmSkill*> chain;
  const ArmSkill* next = skills.Get(id);
  // Stops at the end of the chain or at a skill already in it. If A combines B and B combines A,
  // the chain is A, B and next is A again, so a next that is still set afterwards means a circle.
  while (next && !Contains(chain, next)) {
    chain.push_back(next);
    next = next->combinedSkill ? skills.Get(*next->combinedSkill) : nullptr;
  }
  if (next) LogWarning("skill " + next->id + " combines with itself");
  // Goes from the innermost skill outwards, so the effects of combined skills come first in the
  // list.
  for (const ArmSkill* skill : chain | std::views::reverse) {
    AddEffect(skill->firstEffect);
    AddEffect(skill->missileEffect);
    for (const auto& effect : skill->hitEffects) AddEffect(effect);
    for (const ArmSkill::Buff& buff : skill->buffs) AddBuffEffect(buff.id);
  }
}

void ResourcePoolManager::AnalysePreLoadEffectFromGeneralSkill(const std::string& id) {
  const GeneralSkillData* skill = The<GeneralSkillList>().Find(id);
  if (!skill) return;
  for (const std::string& buff : skill->buffList) AddBuffEffect(buff);
  for (const std::string& effect : skill->resouresList) AddEffect(effect);
  // A skill can bring soldiers of its own, whose models and skills are then collected like those
  // of the cards.
  for (const std::string& soldier : skill->soldierIdList)
    if (const SoldierBasic* row = The<SoldierBasicInfo>().Get(soldier)) AddSoldierModelToPreLoadList(*row);
}

void ResourcePoolManager::InitEffectWithSkillID(const std::string& id) {
  const Row skill = The<GeneralSkillConfigData>().Get(id);
  if (!skill) return;
  for (const char* effect : {"Effect1", "Effect2", "Effect3", "compositeEffectID"})
    AddEffect(skill.Id(effect));
  if (const auto buff = skill.Id("buffID")) AddBuffEffect(*buff);
}

void ResourcePoolManager::AddResourceToPreLoadList() {
  for (const BattlePlayerData* side : {&battle_.selfPlayerData, &battle_.opponentPlayerData}) {
    for (const BattleCard& card : side->cardList) {
      for (const IdCount& kind : GlobalFunction_GetSoliderIDFromCard(*card.soldierDynamic)) {
        const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(kind.id);
        if (soldier) AddSoldierModelToPreLoadList(*soldier);
      }
    }
  }
  for (const BattleSkill& skill : battle_.selfPlayerData.skillList) {
    AddEffectToPreLoadList(skill.SkillConfig.Text("prompt"));
    AnalysePreLoadEffectFromGeneralSkill(skill.ID);
    const std::string icon = skill.SkillConfig.Text("ICON");
    // This pool is made on the spot and not counted among the pending loads. With 0 prepared, the
    // first clone is made when somebody asks for it.
    MakePool(host::LoadResource(icon), icon, 0);
  }
  for (const BattleSkill& skill : battle_.opponentPlayerData.skillList)
    AnalysePreLoadEffectFromGeneralSkill(skill.ID);
  // Has to follow the cards and skills of both sides, because either can add models, and a model
  // added later would be without its sounds.
  for (const SoldierModel* model : modelPreLoadList_)
    for (const std::string& sound : {model->walkSound, model->shootSound, model->deathSound})
      if (!sound.empty()) AddOnce(soundPreLoadList_, sound);
  // These two are wanted whatever the cards are, so there is something to load in every battle and
  // the count can reach its end.
  AddEffectToPreLoadList("shadow_boss");
  AddEffectToPreLoadList("Effect_CJ_chetoudeng");
}

void ResourcePoolManager::PreLoadResource() {
  // All counts are set before the first request, since a callback lowers them: 3 effects, 2 sounds
  // and 4 models make 9. Counting along with the requests could reach zero early and open the
  // battle too soon. Ragdolls are not counted.
  effectResourceCount_ = int(effectPreLoadList_.size());
  soundResourceCount_ = int(soundPreLoadList_.size());
  resNotLoaded_ = effectResourceCount_ + soundResourceCount_ + int(modelPreLoadList_.size());
  for (const std::string& effect : effectPreLoadList_)
    host::GameObjectNeedCallback(effect, battle_.scope.Late([this, effect](host::Object loaded) {
      MakePool(loaded, effect, preparedEffects);
      Loaded(effectResourceCount_, "Effect");
    }));
  Log(fmt::format("============= Start load model resource(count:{})======================",
                  modelPreLoadList_.size()));
  LoadModelResource();
  for (const std::string& sound : soundPreLoadList_) {
    const Row row = The<AudioConfigData>().Get(sound);
    if (!row) {
      LogError("audio id : " + sound + " is error, please check AudioCfg.txt");
      // A sound without a row still counts as done; otherwise the total would stay above zero and
      // the battle would not open.
      Loaded(soundResourceCount_, "Sound");
      continue;
    }
    The<AudioManager>().PreloadAudio(row.Text("Path"),
                                     battle_.scope.Late([this] { Loaded(soundResourceCount_, "Sound"); }));
  }
}

void ResourcePoolManager::MakePool(const host::Object& loaded, const std::string& name, int prepared) {
  if (!loaded) return LogError("there is no resource " + name);
  // The pool switches its template off and destroys it in the end, so it gets a clone and the
  // loaded resource is left alone. The name is set first, because CreateItem files the pool under
  // it.
  const host::Object copy = loaded.Clone();
  copy.SetName(name);
  battle_.pool.CreateItem(copy, prepared);
}

// One after another, each with its ragdoll.
void ResourcePoolManager::LoadModelResource() {
  if (modelLoadIndex_ == modelPreLoadList_.size()) return LogFinished("Model");
  // The index moves on before the request, so the next call takes the next model. The reference is
  // to the model itself, not to a place in the list.
  const SoldierModel& model = *modelPreLoadList_[modelLoadIndex_++];
  // Out of sight, also when the battle has gone meanwhile.
  const auto onModel = [](host::Object built, const std::string& name) {
    built.SetName(name);
    built.SetLocalPosition(host::Vec3(-10000));
    built.AddComponent<host::BattleUnitActorComponent>();
  };
  const auto onAnimation = [this, &model](host::Object built, host::Object) {
    if (built) {
      battle_.pool.CreateItem(built, preparedModels);
    } else {
      LogError("there is no resource " + model.body);
    }
    LoadRagdoll(model);
    // A model that failed is counted too, and the chain has already gone on through LoadRagdoll.
    Loaded();
  };
  host::SetDefaultModuleAvatar(model.name, model.body, onModel, model.anim, battle_.scope.Late(onAnimation));
}

void ResourcePoolManager::LoadRagdoll(const SoldierModel& model) {
  if (!model.ragdoll) return LoadModelResource();
  host::GameObjectNeedCallback(*model.ragdoll,
                               battle_.scope.Late([this, name = *model.ragdoll](host::Object loaded) {
                                 // The ragdoll may be missing; MakePool logs that and the next
                                 // model follows all the same.
                                 MakePool(loaded, name, 0);
                                 LoadModelResource();
                               }));
}

void ResourcePoolManager::Loaded(int& ofItsKind, std::string_view kind) {
  if (--ofItsKind == 0) LogFinished(kind);
  Loaded();
}

// The last one opens the battle.
void ResourcePoolManager::Loaded() {
  // Has to come before the decrement, or the last one would divide by zero. With 4 pending the
  // shares are 1/4, 1/3, 1/2 and 1, each a single item's part of what is still open.
  UI_NewLoading_Progress_RestProceed(1. / resNotLoaded_);
  if (--resNotLoaded_ == 0) battle_.EndLoading();
}

}  // namespace game
