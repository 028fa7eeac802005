/*
 * Takes the colon-separated properties of a map object, reads its layer from the first field and
 * dispatches on that. A table lists the known layers, and some of them have a reader that stores
 * what is shared between scenes. The current scene gets the object afterwards through ParseObject,
 * so it can rely on what the reader stored for it.
 */
#include "Scenes/SceneObjects.h"

#include <algorithm>
#include <fmt/format.h>

#include "Framework/Fault.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Enums.h"
#include "Global/Geometry.h"
#include "Global/Whole.h"
#include "Scenes/SceneDescription.h"
#include "Scenes/SceneFields.h"
#include "Scenes/SceneManager.h"
#include "UI/AudioManager.h"

namespace game {

namespace {

// Of two with one name the later one stays.
template <class Named>
void Keep(std::vector<Named>& list, Named named) {
  std::erase_if(list, [&](const Named& known) { return known.name == named.name; });
  list.push_back(std::move(named));
}

// Field 1 is the layer, so the two positions start at field 2.
void ParseScene_SetBunker(host::Object object, const SceneFields& properties) {
  Keep(The<SceneDescription>().bunkerList, {.name = object.Name(),
                                            .FriendPos = GlobalFunction_StringToVector3(properties.Text(2)),
                                            .EnemyPos = GlobalFunction_StringToVector3(properties.Text(3))});
}

void ParseScene_SetMainCamera(host::Object object, const SceneFields&) {
  The<AudioManager>().SetTargetCameraTrans(object);
}

void SetEnemyBase(host::Object object, const SceneFields&) { The<SceneDescription>().o_enemyBase = object; }
void SetSelfBase(host::Object object, const SceneFields&) { The<SceneDescription>().o_selfBase = object; }

// The layers that mean something, with what every scene reads of their objects. The rest is for battles.
struct Reader {
  E_GAMEOBJECT_LAYER layer;
  // Null for a layer that only the current scene reads. Such a layer still has to be listed, or
  // its objects would never reach ParseObject.
  void (*read)(host::Object object, const SceneFields& properties) = nullptr;
};
constexpr Reader readers[] = {
    {E_GAMEOBJECT_LAYER::BANKER, ParseScene_SetBunker},
    {E_GAMEOBJECT_LAYER::TRIGGER},
    {E_GAMEOBJECT_LAYER::BORNPLACE},
    {E_GAMEOBJECT_LAYER::EGGS},
    {E_GAMEOBJECT_LAYER::BREAKBUILDING},
    {E_GAMEOBJECT_LAYER::ENEMYBASE, SetEnemyBase},
    {E_GAMEOBJECT_LAYER::SELFBASE, SetSelfBase},
    {E_GAMEOBJECT_LAYER::TIMER},
    {E_GAMEOBJECT_LAYER::COUNTER},
    {E_GAMEOBJECT_LAYER::MAINCAMERA, ParseScene_SetMainCamera},
};

}  // namespace

void ParseScene_SetProperty(host::Object object, std::string_view text) {
  const SceneFields properties(text, ':');
  const std::optional<double> number = properties.Number(1);
  // Thrown before the object is touched, so its layer stays as it was when the first field yields
  // no number.
  if (!number) throw Fault(fmt::format("{} has no layer in \"{}\"", object.Name(), text));
  const auto layer = E_GAMEOBJECT_LAYER(ToWhole(*number));
  object.SetLayer(int(layer));
  const Reader* reader = std::ranges::find(readers, layer, &Reader::layer);
  // An unlisted layer is still set on the object, but then only the object's name is logged and no
  // scene hears of it.
  if (reader == std::end(readers)) return Log(object.Name());
  if (reader->read) reader->read(object, properties);
  // Precondition: SwitchToScene has made a scene current before objects are parsed.
  The<SceneManager>().GetCurScene()->ParseObject(layer, object, properties);
}

}  // namespace game
