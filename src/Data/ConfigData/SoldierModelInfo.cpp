/*
 * Parses a row of the model table into a SoldierModel. The constructor reads plain cells directly
 * and leaves those that are nested, optional or spread over numbered columns to the helpers above
 * it. An unset optional cell ends as nullopt, or as "" for a sound, so users of the record need
 * not know how the table marks it.
 */
#include "Data/ConfigData/SoldierModelInfo.h"

#include "Global/Geometry.h"

namespace game {

namespace {

// Commas part the groups and colons the types within one: "1:2,0" gives {{1, 2}, {0}}. Order is
// kept, since it says whom to attack first. An unset cell gives no groups at all.
std::vector<std::vector<E_SOLDIERSECONDTYPE>> Priority(const Row& row) {
  std::vector<std::vector<E_SOLDIERSECONDTYPE>> groups;
  if (!row.Id("priority")) return groups;
  for (const std::string& group : lua_string_split(row.Text("priority"), ',')) {
    auto& types = groups.emplace_back();
    for (const std::string& type : lua_string_split(group, ':')) {
      types.push_back(E_SOLDIERSECONDTYPE(ToWhole(type)));
    }
  }
  return groups;
}

// There are two ways to have no bar: a Show_HP other than "1", or a scale that ToNumber can't
// read.
std::optional<double> HealthBarScale(const Row& row) {
  return row.Text("Show_HP") == "1" ? ToNumber(row.Text("HPScale")) : std::nullopt;
}

// An unset cell stays nullopt, so that it isn't mistaken for a position at the origin.
std::optional<host::Vec3> Position(const Row& row, std::string_view column) {
  const auto cell = row.Id(column);
  return cell ? std::optional(GlobalFunction_StringToVector3(*cell)) : std::nullopt;
}

std::optional<SoldierModel::Shadow> ShadowOf(const Row& row) {
  const std::vector<std::string> parts = row.List("shadow");
  // A shadow needs both its id and its size; with one part missing there is none. Parts after the
  // second are ignored.
  if (parts.size() < 2) return {};
  return SoldierModel::Shadow{parts[0], ToPoint(parts[1])};
}

std::vector<std::string> RagdollBones(const Row& row) {
  std::vector<std::string> bones = row.List("RigbodyPos");
  // "-1" stands for no bone, so a cell with nothing else leaves the list empty.
  std::erase(bones, "-1");
  return bones;
}

// The first preview has no suffix and a size column with a capital: "" reads preview_pos,
// preview_rotate and Size, while "_2" reads preview_pos_2, preview_rotate_2 and size_2.
SoldierModel::Preview PreviewOf(const Row& row, const std::string& number) {
  return {GlobalFunction_StringToVector3(row.Text("preview_pos" + number)),
          GlobalFunction_StringToVector3(row.Text("preview_rotate" + number)),
          row.Number(number.empty() ? "Size" : "size" + number)};
}

}  // namespace

SoldierModel::SoldierModel(const Row& row)
    : id(row.Key()),
      name(row.Text("name")),
      body(row.Text("body")),
      anim(row.Text("anim")),
      icon(row.Icon("Icon")),
      type(row.Kind<E_SOLDIERTYPE>("Type")),
      secondType(row.Kind<E_SOLDIERSECONDTYPE>("secondType")),
      animationLayout(row.Whole("SoldierAction")),
      scale(row.Number("model_scale")),
      agentRadius(row.Number("AgentRadius")),
      agentAcceleration(row.Number("AgentAcceleration")),
      angularSpeed(row.Number("AngularSpeed")),
      priority(Priority(row)),
      healthBarScale(HealthBarScale(row)),
      healthBarPosition(Position(row, "HP_position")),
      emotePosition(Position(row, "Emo_position")),
      shadow(ShadowOf(row)),
      deathEffect(row.Id("death_effect")),
      ragdoll(row.Id("ragdoll_model")),
      ragdollBones(RagdollBones(row)),
      hurtSound(row.Id("audio_hurt").value_or("")),
      shootSound(row.Id("audio_shoot").value_or("")),
      walkSound(row.Id("audio_walk").value_or("")),
      deathSound(row.Id("audio_death").value_or("")),
      previews{PreviewOf(row, ""), PreviewOf(row, "_2"), PreviewOf(row, "_3")} {}

}  // namespace game
