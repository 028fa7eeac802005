#pragma once

#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "Global/Enums.h"
#include "host/Types.h"

namespace game {

class BattleUnitActor;
class GeneralSkillRun;
struct SkillNode;

// A node whose time has come.
struct SkillStep {
  GeneralSkillRun& run;
  const SkillNode& node;
  host::Vec3 pos;
  BattleUnitActor* unit = nullptr;  // who has entered the area that began it
};

// A step of a general's skill: what it does, how many seconds after the one before it, and what may follow.
struct SkillNode {
  double interval = 0;
  std::function<void(const SkillStep&)> execute;
  std::function<void(BattleUnitActor&)> unExecute;  // as a unit leaves that area; none takes nothing back
  std::vector<SkillNode> childNode;
};

// A node as the file has it. A missing field is a fault.
class SkillFields {
 public:
  explicit SkillFields(const nlohmann::json& record) : record_(record) {}

  std::string Text(const char* name) const;  // also of a number
  double Number(const char* name) const;
  double NumberOrZero(const char* name) const;            // no fault without it
  std::optional<std::string> Id(const char* name) const;  // "-1" is none
  std::string Sound() const;                              // an AudioCfg, or anything else for silence
  SKILL_TARGETTYPE Target(const char* name) const;
  host::Vec3 Vector(const char* name) const;
  bool FlagOrTrue(const char* name) const;

 private:
  const nlohmann::json& record_;
};

// The kinds of nodes. Each reads its fields once.
using SkillNodeKind = void(const SkillFields& fields, SkillNode& node);
SkillNodeKind GeneralSkillPlayEffectAction, GeneralSkillCreateMissileAction, GeneralSkillBombDamageAction,
    GeneralSkillPlayPlanePassEffectAction, GeneralSkillReleaseCmposeSkillAction, GeneralSkilPlayAudioAction,
    GeneralSkillCameraShakeAction;
SkillNodeKind GeneralSkillBornSoldierByPointAction, GeneralSkillFoucsFireAction, GeneralSkillAddBuffAction,
    GeneralSkillCreateTrapTriggerAction, GeneralSkillCreateAreaTriggerAction;

}  // namespace game
