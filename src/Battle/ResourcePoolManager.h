#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/Objects.h"

namespace game {

class BattleScene;
struct SoldierBasic;
struct SoldierModel;

// Loads whatever a battle can need into its pools, before it begins. Each thing is loaded once; one that is
// missing is logged, and the battle goes on without it.
class ResourcePoolManager {
 public:
  explicit ResourcePoolManager(BattleScene& battle) : battle_(battle) {}

  void AddEffectToPreLoadList(const std::string& effect);  // the name of its object
  void AddSoldierModelToPreLoadList(const SoldierBasic& soldier);
  void AnalysePreLoadEffectFromGeneralSkill(const std::string& skill);
  void InitEffectWithSkillID(const std::string& skill);  // of one that a counter or a timer drops

  void AddResourceToPreLoadList();  // what the cards and skills of both sides need
  void PreLoadResource();

 private:
  void AddEffect(const std::optional<std::string>& id);
  void AddBuffEffect(const std::string& buff);
  void AnalyseSoldierSkill(const std::string& skill);
  void MakePool(const host::Object& loaded, const std::string& name, int prepared);
  void LoadModelResource();
  void LoadRagdoll(const SoldierModel& model);
  void Loaded(int& ofItsKind, std::string_view kind);
  void Loaded();

  BattleScene& battle_;
  std::vector<std::string> effectPreLoadList_, soundPreLoadList_;
  std::vector<const SoldierModel*> modelPreLoadList_;
  std::size_t modelLoadIndex_ = 0;
  int resNotLoaded_ = 0, effectResourceCount_ = 0, soundResourceCount_ = 0;
};

}  // namespace game
