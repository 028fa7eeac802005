#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Objects.h"

// Each request for what is loaded later is answered exactly once, with an empty text or object when there is
// no such thing. Only a scene that a later one replaces never reports.
namespace host {

namespace ConfigLoader {
// Each request gets the whole text of the table once, before the start, in order of registration.
void AddLoadFileRequest(std::string_view table, std::function<void(std::string text)> callback);
void LoadConfigFile(std::string_view name, std::string_view extension,
                    std::function<void(std::string text)> callback);
}  // namespace ConfigLoader

std::optional<std::string> ReadFile(std::string_view path);  // from the game's own folder

// A template outside the scene, to be cloned. The later answer bears the whole name that was asked for.
Object LoadResource(std::string_view path);
void GameObjectNeedCallback(std::string_view name, std::function<void(Object)> callback);

// Builds a unit called `name`. The model comes first, beside the text `body`, then the same model with the
// object from which it has its clips: without clips of its own it loads and dies in no time.
void SetDefaultModuleAvatar(std::string_view name, std::string_view body,
                            std::function<void(Object model, std::string body)> onModel,
                            std::string_view anim,
                            std::function<void(Object model, Object source)> onAnimation);

namespace GameScene {
// Replaces the objects of the old scene when it is done, then calls ParseScene_Analyze_depend. Of two loads
// that overlap only the later finishes.
void LoadScene(std::string_view name);
}  // namespace GameScene

// A picture in memory; empty when it could not be loaded.
struct Texture2D {
  std::string name;
  explicit operator bool() const { return !name.empty(); }
};
void Texture2DNeedCallback(std::string_view name, std::function<void(Texture2D, std::string name)> callback);

struct Shader {
  std::string name;
};
Shader FindShader(std::string_view name);

// Shared by all renderers that show it.
class Material {
 public:
  Material() = default;
  explicit Material(Shader shader);
  explicit operator bool() const { return bool(data_); }
  Texture2D MainTexture() const;
  void SetMainTexture(Texture2D texture) const;
  void SetColor(std::string_view property, const Color& color) const;
  void SetVector(std::string_view property, double x, double y, double z, double w) const;
  void SetNumber(std::string_view property, double number) const;

  // Not called by the game.
  std::string Property(std::string_view name) const;  // what was set: "0.5" or "1,0,0,1"

 private:
  struct Data;
  std::shared_ptr<Data> data_;
};

struct Renderer : Object {
  static const ComponentKind& kind;
  host::Material Material() const;
  void SetMaterial(host::Material material) const;
  bool IsSkinnedMeshRenderer() const;
};
std::vector<Renderer> GetRenderers(Object object);

void MarkStatic(Object object);
void CombineStatic(Object object);
void ReplaceShader(Object object, std::string_view shader);

}  // namespace host
