/*
 * Builds a scene from its text files in a chain of callbacks. ParseScene_Analyze_depend asks for
 * the list of textures, AskForTextures for the textures, and the last to arrive starts
 * AskForDescription. ReadDescription then applies the records one by one, as a group of still
 * objects or a single object, and broadcasts the end. The steps share the SceneDescription, so
 * textures have to be in its table before groups are made.
 */
#include "Scenes/SceneDescription.h"

#include <cmath>
#include <fmt/format.h>

#include "Framework/Fault.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Geometry.h"
#include "Global/Texts.h"
#include "Global/Whole.h"
#include "Scenes/SceneFields.h"
#include "Scenes/SceneManager.h"
#include "UI/AudioManager.h"
#include "UI/Common/UI_NewLoading.h"
#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Names.h"

namespace game {

namespace {

// The load ends with the scene that waits for it.
template <class Function>
auto Late(Function function) {
  return The<SceneManager>().GetCurScene()->scope.Late(std::move(function));
}

host::Material MakeMaterial(const SceneFields& shaderAndProperties, const host::Texture2D& texture) {
  const host::Material material(host::FindShader(shaderAndProperties.Text(1)));
  material.SetMainTexture(texture);
  // A property reads kind:name:values. "0:_Color:1,0.5" sets a color with red 1, green 0.5, blue 0
  // and alpha 1, since missing numbers count as 0, but a missing alpha as 1. Other kinds than
  // these three are passed over.
  for (const std::string& text : shaderAndProperties.Cut(2, '#')) {
    const SceneFields property(text, ':');
    const std::string kind = property.Text(1), name = property.Text(2);
    const SceneFields value = property.Cut(3, ',');
    const auto number = [&](std::size_t position) { return value.Number(position).value_or(0); };
    if (kind == "0") {
      material.SetColor(name, {number(1), number(2), number(3), value.Number(4).value_or(1)});
    } else if (kind == "1") {
      material.SetVector(name, number(1), number(2), number(3), number(4));
    } else if (kind == "2") {
      material.SetNumber(name, number(1));
    }
  }
  return material;
}

// Puts an object on its layer, and hands it to the scene if that layer means something.
void ParseScene_SetProperty(host::Object object, std::string_view text) {
  const SceneFields properties(text, ':');
  const std::optional<double> number = properties.Number(1);
  if (!number) throw Fault(fmt::format("{} has no layer in \"{}\"", object.Name(), text));
  const auto layer = E_GAMEOBJECT_LAYER(ToWhole(*number));
  object.SetLayer(int(layer));
  SceneDescription& description = The<SceneDescription>();
  switch (layer) {
    using enum E_GAMEOBJECT_LAYER;
    // Kept by object name, so a second one of the same name replaces the first.
    case BANKER:
      description.bunkerList[object.Name()] = {
          .FriendPos = GlobalFunction_StringToVector3(properties.Text(2)),
          .EnemyPos = GlobalFunction_StringToVector3(properties.Text(3))};
      break;
    case ENEMYBASE: description.o_enemyBase = object; break;
    case SELFBASE: description.o_selfBase = object; break;
    case MAINCAMERA: The<AudioManager>().SetTargetCameraTrans(object); break;
    case TRIGGER:
    case BORNPLACE:
    case EGGS:
    case BREAKBUILDING:
    case TIMER:
    case COUNTER: break;  // which only battles read
    // Leaves before the scene is told; the object stays on the layer it was given above.
    default: return Log(object.Name());
  }
  The<SceneManager>().GetCurScene()->ParseObject(layer, object, properties);
}

void AddToGroup(const SceneFields& member, host::Object group, const host::Material& material) {
  const host::Object object = host::FindObject(member.Text(1));
  const std::vector<host::Renderer> renderers = host::GetRenderers(object);
  if (renderers.empty()) return;
  const host::Renderer& renderer = renderers.front();
  // A skinned mesh takes over just the texture: it keeps its own material, stays out of the group
  // and isn't marked static, and its properties aren't read.
  if (renderer.IsSkinnedMeshRenderer()) return renderer.Material().SetMainTexture(material.MainTexture());
  host::MarkStatic(object);
  object.SetParent(group);
  renderer.SetMaterial(material);
  if (member.size() > 1) ParseScene_SetProperty(object, member.Text(2));
}

// Still objects that share a texture are drawn together.
void MakeGroup(const SceneFields& record) {
  // The name is both that of the new object and the key of its texture.
  const std::string name = record.Text(2);
  const host::Object group = host::NewObject(name);
  host::MarkStatic(group);
  const host::Material material =
      MakeMaterial(record.Cut(3, '='), The<SceneDescription>().m_tableDependT2D[name]);
  for (const std::string& member : record.Cut(4, '#')) AddToGroup({member, '='}, group, material);
  // Last, when the members have their parent and material.
  host::CombineStatic(group);
}

void Apply(const SceneFields& record) {
  if (record.Text(1) == "0") return MakeGroup(record);
  const host::Object object = host::FindObject(record.Text(2));
  if (!object) throw Fault("can not find obj:" + record.Text(2));
  ParseScene_SetProperty(object, record.From(3));
}

void ReadDescription(const std::string& text) {
  The<SceneManager>().GetCurScene()->mainCamera = host::FindObject(host::names::mainCamera);
  // The part before an '@' holds the camera moves. Without one the whole text is records, and the
  // moves are cleared.
  const SceneFields parts(text, '@');
  const bool moves = parts.size() > 1;
  The<SceneDescription>().ParseSceneResource_CameraMoveList = moves ? parts.Text(1) : "";
  const SceneFields records(moves ? parts.Text(2) : text, '|');
  double applied = 0;
  for (const std::string& record : records) {
    Apply({record, ';'});
    // Goes from 0.7 to 0.8: the first of four records gives 0.725. With no records the loop
    // doesn't run, so nothing is divided by 0.
    UI_NewLoading_Progress(std::lerp(0.7, 0.8, ++applied / double(records.size())));
  }
  const std::string& scene = The<SceneDescription>().m_strLoadSceneName;
  Log("Load scene: " + scene);
  host::ThreadWait(500);
  UI_NewLoading_Progress(0.8);
  Brocast(GLOBAL_EVENT_CLIENT::SCENCE_LOAD_FINISH, scene);
}

void AskForDescription() {
  UI_NewLoading_Progress(0.7);
  host::ConfigLoader::LoadConfigFile(The<SceneDescription>().m_strLoadSceneName, ".scene",
                                     Late(ReadDescription));
}

void AskForTextures(const std::string& list) {
  const SceneFields names(trim(list), '|');
  // With no textures no callback would come to start the next step, so it starts here.
  if (names.size() == 0) return AskForDescription();
  // Shared by the callbacks, which may run after this function has returned.
  const auto arrived = std::make_shared<double>(0);
  for (const std::string& name : names) {
    host::Texture2DNeedCallback(
        name, Late([arrived, asked = double(names.size())](host::Texture2D texture, std::string name) {
          if (texture) The<SceneDescription>().m_tableDependT2D[name] = texture;
          // A texture that failed counts as arrived, or the load would never go on. The number
          // asked for is fixed from the start, so an early callback can't end the wait too soon.
          // The first of four gives 0.55.
          UI_NewLoading_Progress(std::lerp(0.5, 0.7, ++*arrived / asked));
          if (*arrived == asked) AskForDescription();
        }));
  }
}

}  // namespace

void ParseScene_Analyze_depend(std::string_view scene) {
  SceneDescription& description = The<SceneDescription>();
  // Resets everything but the textures, which are kept from earlier scenes. They are moved into
  // the new value before it replaces the old one.
  description = {.m_strLoadSceneName = std::string(scene),
                 .m_tableDependT2D = std::move(description.m_tableDependT2D)};
  UI_NewLoading_Progress(0.5);
  host::ConfigLoader::LoadConfigFile(scene, ".dependT2D", Late(AskForTextures));
}

}  // namespace game
