/*
 * Translates layer names into layers by a fixed table and puts objects on them. Both functions
 * that take a name go through Find, which logs a failure under the name of its caller. Failures
 * are reported by a log entry and, where there is a result, an empty one; nothing is thrown.
 */
#include "Spare/Layers.h"

#include <fmt/format.h>
#include <utility>

#include "Framework/LuaLogUtil.h"

namespace game {

using enum E_GAMEOBJECT_LAYER;

namespace {

constexpr std::pair<std::string_view, E_GAMEOBJECT_LAYER> namedLayers[] = {
    {"Default", DEFAULT},
    {"terrainLayer", TERRAIN},
    {"bankerLayer", BANKER},
    {"triggerLayer", TRIGGER},
    {"bornPlaceLayer", BORNPLACE},
    {"eggsLayer", EGGS},
    {"breakBuildingLayer", BREAKBUILDING},
    {"warFogLayer", WARFOG},
    {"wayPointLayer", WAYPOINT},
    {"EnemyBaseLayer", ENEMYBASE},
    {"SelfBaseLayer", SELFBASE},
    {"EnemyBulletLayer", ENEMYBULLET},
    {"SelfBulletLayer", SELFBULLET},
    {"MainBaseLayer", MAINBASE},
};

std::optional<E_GAMEOBJECT_LAYER> Find(std::string_view name, std::string_view asker) {
  // Names must match exactly, including case: "EnemyBaseLayer" is found, "enemyBaseLayer" isn't.
  for (const auto& [known, layer] : namedLayers)
    if (known == name) return layer;
  LogError(fmt::format("{}: there is no layer {}", asker, name));
  return std::nullopt;
}

}  // namespace

std::optional<E_GAMEOBJECT_LAYER> GlobalFunction_GetLayerIndexByName(std::string_view name) {
  return Find(name, "GlobalFunction_GetLayerIndexByName");
}

void GlobalFunction_SetLayer(host::Object object, E_GAMEOBJECT_LAYER layer) {
  if (!object) return LogError("GlobalFunction_SetLayer: there is no object");
  object.SetLayer(int(layer));
}

std::optional<E_GAMEOBJECT_LAYER> GlobalFunction_SetLayerByName(host::Object object, std::string_view name) {
  // The object is tested before the name, so a missing object logs one error, whatever the name.
  if (!object) {
    LogError(fmt::format("GlobalFunction_SetLayerByName: there is no object for {}", name));
    return std::nullopt;
  }
  const auto layer = Find(name, "GlobalFunction_SetLayerByName");
  // With an unknown name the object keeps its layer.
  if (layer) object.SetLayer(int(*layer));
  return layer;
}

}  // namespace game
