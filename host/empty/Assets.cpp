/*
 * Answers the game's requests for resources with nothing: objects, textures and shaders come back
 * empty, and calls on materials and renderers have no effect. A request with a callback is still
 * answered, through Later, so that code waiting for a load can go on. ReadFile does return real
 * files from disk, and LoadScene hands the scene's name to the game.
 */
#include <filesystem>
#include <fstream>
#include <host/Assets.h>
#include <host/Entry.h>
#include <iterator>

#include "Host.h"

namespace host {

void ConfigLoader::AddLoadFileRequest(std::string_view table,
                                      std::function<void(std::string text)> callback) {
  Later([=] { callback(""); });
}
void ConfigLoader::LoadConfigFile(std::string_view name, std::string_view extension,
                                  std::function<void(std::string text)> callback) {
  Later([=] { callback(""); });
}

// Without the descriptor files the game doesn't start. They are made with it.
std::optional<std::string> ReadFile(std::string_view path) {
  // Only the last part of the path counts: "a/b/c.txt" is looked up as "c.txt" right in
  // DESCRIPTOR_FOLDER, so files of the same name in different folders can't be told apart. Binary
  // mode keeps the bytes as they are.
  std::ifstream file(std::filesystem::path(DESCRIPTOR_FOLDER) / std::filesystem::path(path).filename(),
                     std::ios::binary);
  // A file that can't be opened gives no value, an empty file an empty string.
  if (!file) return {};
  return std::string(std::istreambuf_iterator<char>(file), {});
}

Object LoadResource(std::string_view path) { return {}; }
void GameObjectNeedCallback(std::string_view name, std::function<void(Object)> callback) {
  Later([=] { callback({}); });
}
void SetDefaultModuleAvatar(std::string_view name, std::string_view body,
                            std::function<void(Object model, std::string body)> onModel,
                            std::string_view anim,
                            std::function<void(Object model, Object source)> onAnimation) {
  // Copied into a string of its own, since the text behind the view may be gone when the callback
  // runs.
  Later([=, name = std::string(body)] { onModel({}, name); });
  Later([=] { onAnimation({}, {}); });
}

// Of two loads that overlap only the later one reports.
void GameScene::LoadScene(std::string_view name) {
  static int lastLoad = 0;
  // The number is captured at the request, while the static lastLoad is read when the function
  // runs. With loads 1 and 2 both waiting, the first compares 1 with 2 and stays silent, the
  // second finds 2 and reports.
  Later([name = std::string(name), load = ++lastLoad] {
    if (load == lastLoad) game::ParseScene_Analyze_depend(name);
  });
}

void Texture2DNeedCallback(std::string_view name, std::function<void(Texture2D, std::string name)> callback) {
  Later([=, name = std::string(name)] { callback({}, name); });
}
Shader FindShader(std::string_view name) { return {}; }

Material::Material(Shader shader) {}
Texture2D Material::MainTexture() const { return {}; }
void Material::SetMainTexture(Texture2D texture) const {}
void Material::SetColor(std::string_view property, const Color& color) const {}
void Material::SetVector(std::string_view property, double x, double y, double z, double w) const {}
void Material::SetNumber(std::string_view property, double number) const {}

const ComponentKind& Renderer::kind = noKind;
host::Material Renderer::Material() const { return {}; }
void Renderer::SetMaterial(host::Material material) const {}
bool Renderer::IsSkinnedMeshRenderer() const { return false; }

std::vector<Renderer> GetRenderers(Object object) { return {}; }
void MarkStatic(Object object) {}
void CombineStatic(Object object) {}
void ReplaceShader(Object object, std::string_view shader) {}

}  // namespace host
