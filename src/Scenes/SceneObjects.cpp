#include "Scenes/SceneObjects.h"

#include <fmt/format.h>

#include "Framework/Fault.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Enums.h"
#include "Global/Geometry.h"
#include "Global/Whole.h"
#include "Scenes/AudioManager.h"
#include "Scenes/SceneDescription.h"
#include "Scenes/SceneFields.h"
#include "Scenes/SceneManager.h"

namespace game {

namespace {

// Of two with one name the later one stays.
template <class Named>
void Keep(std::vector<Named>& list, Named named) {
  std::erase_if(list, [&](const Named& known) { return known.name == named.name; });
  list.push_back(std::move(named));
}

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

// What every scene reads of its objects, by layer.
struct Reader {
  E_GAMEOBJECT_LAYER layer;
  void (*read)(host::Object object, const SceneFields& properties);
};
constexpr Reader readers[] = {
    {E_GAMEOBJECT_LAYER::BANKER, ParseScene_SetBunker},
    {E_GAMEOBJECT_LAYER::ENEMYBASE, SetEnemyBase},
    {E_GAMEOBJECT_LAYER::SELFBASE, SetSelfBase},
    {E_GAMEOBJECT_LAYER::MAINCAMERA, ParseScene_SetMainCamera},
};

}  // namespace

void ParseScene_SetProperty(host::Object object, std::string_view text) {
  const SceneFields properties(text, ':');
  const std::optional<double> layer = properties.Number(1);
  if (!layer) throw Fault(fmt::format("{} has no layer in \"{}\"", object.Name(), text));
  object.SetLayer(ToWhole(*layer));
  for (const Reader& reader : readers)
    if (int(reader.layer) == *layer) reader.read(object, properties);
  The<SceneManager>().GetCurScene()->ParseObject(E_GAMEOBJECT_LAYER(int(*layer)), object, properties);
}

}  // namespace game
