/*
 * Turns the JSON text of the skill list into trees of SkillNode, stored under the text of their
 * skillID. SkillFields throws when a required field is missing or malformed, and how far the fault
 * reaches depends on who catches it: ReadChildren drops one node with its branch, Init drops one
 * skill. KindOf picks the function that reads a node's own fields and sets its execute. Running
 * releases keep pointers into these trees, so Init has to come before them.
 */
#include "Battle/Skill/GeneralSkillList.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include "Framework/Fault.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Global/JsonTexts.h"
#include "Global/Whole.h"

namespace game {

using nlohmann::json;

std::string SkillFields::Text(const char* name) const {
  std::string text = JsonText(record_, name);
  if (text.empty()) throw Fault(fmt::format("{} is missing", name));
  return text;
}

double SkillFields::Number(const char* name) const {
  const auto number = ToNumber(Text(name));
  if (!number) throw Fault(fmt::format("{} is no number", name));
  return *number;
}

double SkillFields::NumberOrZero(const char* name) const {
  return ToNumber(JsonText(record_, name)).value_or(0);
}

// A missing field is still a fault; "-1" is how the data says that there is no id.
std::optional<std::string> SkillFields::Id(const char* name) const {
  std::string id = Text(name);
  if (id == "-1") return {};
  return id;
}

std::string SkillFields::Sound() const { return JsonText(record_, "soundId"); }

SKILL_TARGETTYPE SkillFields::Target(const char* name) const {
  return SKILL_TARGETTYPE(ToWhole(Number(name)));
}

host::Vec3 SkillFields::Vector(const char* name) const {
  const SkillFields parts(record_.at(name));
  return {parts.Number("x"), parts.Number("y"), parts.Number("z")};
}

// Only a missing flag counts as true; one that is no boolean throws.
bool SkillFields::FlagOrTrue(const char* name) const { return record_.value(name, true); }

namespace {

// In the order of their numbers, from 0.
enum class SkillNodeType {
  PlayEffect,
  CreateMissile,
  BombDamage,
  PlayPlanePassEffect,
  ReleaseCmposeSkill,
  BornSoldierByPoint,
  FoucsFire,
  CreateTrapTrigger,
  CreateAreaTrigger,
  SearchTarget,
  SummonSoldier,
  AddBuff,
  PlayAudio,
  CameraShake
};

// Numbers 5 and 10 share one kind, and so do 7 and 9. A number outside the list, such as 14,
// matches no case and ends at the throw, which costs only that node and its branch.
SkillNodeKind& KindOf(SkillNodeType type) {
  switch (type) {
    using enum SkillNodeType;
    case PlayEffect: return GeneralSkillPlayEffectAction;
    case CreateMissile: return GeneralSkillCreateMissileAction;
    case BombDamage: return GeneralSkillBombDamageAction;
    case PlayPlanePassEffect: return GeneralSkillPlayPlanePassEffectAction;
    case ReleaseCmposeSkill: return GeneralSkillReleaseCmposeSkillAction;
    case BornSoldierByPoint:
    case SummonSoldier: return GeneralSkillBornSoldierByPointAction;
    case FoucsFire: return GeneralSkillFoucsFireAction;
    case CreateTrapTrigger:
    case SearchTarget: return GeneralSkillCreateTrapTriggerAction;
    case CreateAreaTrigger: return GeneralSkillCreateAreaTriggerAction;
    case AddBuff: return GeneralSkillAddBuffAction;
    case PlayAudio: return GeneralSkilPlayAudioAction;
    case CameraShake: return GeneralSkillCameraShakeAction;
  }
  throw Fault("its nodeType is unknown");
}

std::vector<SkillNode> ReadChildren(const json& record, const std::string& skill);

SkillNode ReadNode(const json& record, const std::string& skill) {
  const SkillFields fields(record);
  SkillNodeKind& read = KindOf(SkillNodeType(ToWhole(fields.Number("nodeType"))));
  SkillNode node{.interval = fields.Number("interval")};
  read(fields, node);
  // The children come last, so a node whose own fields fail throws before its branch is read. Even
  // a leaf needs childNode, as an empty list: its absence throws here and costs the node itself.
  node.childNode = ReadChildren(record, skill);
  return node;
}

std::vector<SkillNode> ReadChildren(const json& record, const std::string& skill) {
  std::vector<SkillNode> nodes;
  for (const json& child : record.at("childNode")) {
    try {
      nodes.push_back(ReadNode(child, skill));
    } catch (const std::exception& fault) {
      LogError(fmt::format("a node of general skill {} is left out: {}", skill, fault.what()));
    }
  }
  return nodes;
}

std::vector<std::string> ReadIds(const json& record, const char* list) {
  std::vector<std::string> ids;
  // dump() would leave the quotes on a string, so only other values go through it: the number 101
  // becomes the text 101.
  for (const json& id : record.at(list)) ids.push_back(id.is_string() ? id.get<std::string>() : id.dump());
  return ids;
}

}  // namespace

void GeneralSkillList::Init(std::string_view text) {
  const auto file = ReadJsonObject(text);
  if (!file || !file->contains("skillList")) return LogError("GeneralSkill.json has no skillList");
  // A later record with the same skillID replaces the earlier one. A missing rootNode or id list
  // drops the whole skill, unlike a fault deeper in the tree.
  for (const json& record : file->at("skillList")) {
    // Read outside the try so that the catch can name the skill.
    const std::string skill = JsonText(record, "skillID");
    try {
      if (!record.at("skillID").is_number()) throw Fault("its skillID is no number");
      // The node bears its type: without it, g++ 12 destroys it twice when a list is missing.
      skills_.insert_or_assign(
          skill, GeneralSkillData{SkillNode{.childNode = ReadChildren(record.at("rootNode"), skill)},
                                  ReadIds(record, "buffList"), ReadIds(record, "resouresList"),
                                  ReadIds(record, "soldierIdList")});
    } catch (const std::exception& fault) {
      LogError(fmt::format("general skill {} is left out: {}", skill, fault.what()));
    }
  }
}

const GeneralSkillData* GeneralSkillList::Find(const RowId& skill) const {
  return FindIn(skills_, skill.text);
}

}  // namespace game
