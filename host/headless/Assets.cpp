#include "host/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <map>
#include <sstream>

#include "host/Entry.h"
#include "host/headless/Build.h"
#include "host/headless/Components.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Layouts.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

using Sections = std::map<std::string, TreeSection, std::less<>>;

struct TableRequest {
  std::string table;
  std::function<void(std::string)> callback;
};

struct Assets {
  Sections resources, scenes;  // windows are resources too
  std::vector<TableRequest> tables;
  std::map<std::string, Object, std::less<>> templates;
  int lastSceneLoad = 0;
};
Assets assets;

std::optional<std::string> ReadWhole(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) return std::nullopt;
  return std::move(std::ostringstream() << file.rdbuf()).str();
}

void ReadFolder(std::string_view folder, Sections& sections) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(std::filesystem::path(SAMPLE_FOLDER) / folder))
    if (entry.path().extension() == ".tree") files.push_back(entry.path());
  std::ranges::sort(files);
  for (const auto& file : files) AddSections(ReadTree(*ReadWhole(file), file.string()), sections);
}

void ReplaceScene(std::string_view name) {
  for (Node* node : std::vector<Node*>(TopNodes()))
    if (!node->keepAcrossScenes) DestroyNode(*node);
  const auto scene = assets.scenes.find(name);
  if (scene == assets.scenes.end()) return LogUtil::LogError(fmt::format("no scene {}", name));
  BuildScene(scene->second);
}

}  // namespace

void AddSections(std::vector<TreeSection> read, Sections& sections) {
  for (TreeSection& section : read) {
    CheckSection(section);
    const auto [place, added] = sections.emplace(section.name, section);
    if (!added) {
      throw std::runtime_error(fmt::format("{}:{}: {} stands here and in {}:{}", section.file, section.number,
                                           section.name, place->second.file, place->second.number));
    }
  }
}

void ReadTrees() {
  ReadFolder("layouts", assets.resources);
  ReadFolder("prefabs", assets.resources);
  ReadFolder("scenes", assets.scenes);
}

void DeliverTables() {
  for (const TableRequest& request : assets.tables) {
    const auto text = ReadWhole(fmt::format("{}/tables/{}.txt", SAMPLE_FOLDER, request.table));
    if (!text) LogUtil::LogError(fmt::format("no table {}", request.table));
    Guard([&] { request.callback(text.value_or("")); });
  }
}

const TreeSection* FindLayout(std::string_view name) {
  const auto found = assets.resources.find(name);
  return found == assets.resources.end() ? nullptr : &found->second;
}

void ForgetAssets() { assets = {}; }

}  // namespace headless

using namespace headless;

void ConfigLoader::AddLoadFileRequest(std::string_view table, std::function<void(std::string)> callback) {
  assets.tables.push_back({std::string(table), std::move(callback)});
}

void ConfigLoader::LoadConfigFile(std::string_view name, std::string_view extension,
                                  std::function<void(std::string)> callback) {
  Answer([file = fmt::format("{}{}", name, extension), callback = std::move(callback)] {
    auto text = ReadWhole(fmt::format("{}/{}", SAMPLE_FOLDER, file));
    if (!text) text = ReadWhole(fmt::format("{}/scenes/{}", SAMPLE_FOLDER, file));
    callback(text.value_or(""));
  });
}

std::optional<std::string> ReadFile(std::string_view path) {
  return ReadWhole((std::filesystem::path(GAME_FOLDER) / path).lexically_normal());
}

Object LoadResource(std::string_view path) {
  const auto known = assets.templates.find(path);
  if (known != assets.templates.end()) return known->second;
  const TreeSection* section = FindLayout(path);
  if (!section) return {};
  return assets.templates[std::string(path)] = HandleOf(&BuildSection(*section, nullptr));
}

void GameObjectNeedCallback(std::string_view name, std::function<void(Object)> callback) {
  Answer([name = std::string(name), callback = std::move(callback)] { callback(LoadResource(name)); });
}

void GameScene::LoadScene(std::string_view name) {
  Journal("LoadScene", name);
  Answer([name = std::string(name), load = ++assets.lastSceneLoad] {
    if (load != assets.lastSceneLoad) return;
    ReplaceScene(name);
    game::ParseScene_Analyze_depend(name);
  });
}

void Texture2DNeedCallback(std::string_view name, std::function<void(Texture2D, std::string)> callback) {
  Answer([name = std::string(name), callback = std::move(callback)] { callback({name}, name); });
}

Shader FindShader(std::string_view name) { return {std::string(name)}; }

struct Material::Data {
  Shader shader;
  Texture2D texture;
  std::map<std::string, std::string, std::less<>> properties;
};

Material::Material(Shader shader) : _data(std::make_shared<Data>()) { _data->shader = std::move(shader); }
Texture2D Material::MainTexture() const { return _data ? _data->texture : Texture2D(); }
void Material::SetMainTexture(Texture2D texture) const {
  if (_data) _data->texture = std::move(texture);
}
void Material::SetColor(std::string_view property, const Color& color) const {
  if (_data)
    _data->properties[std::string(property)] = fmt::format("{},{},{},{}", color.r, color.g, color.b, color.a);
}
void Material::SetVector(std::string_view property, double x, double y, double z, double w) const {
  if (_data) _data->properties[std::string(property)] = fmt::format("{},{},{},{}", x, y, z, w);
}
void Material::SetNumber(std::string_view property, double number) const {
  if (_data) _data->properties[std::string(property)] = fmt::format("{}", number);
}

const ComponentKind Renderer::kind = ComponentKind::Renderer;
Material Renderer::Material() const { return Get(*this, &RendererData::material); }
void Renderer::SetMaterial(host::Material material) const { Set(*this, &RendererData::material, material); }
bool Renderer::IsSkinnedMeshRenderer() const { return Get(*this, &RendererData::skinned); }
std::vector<Renderer> GetRenderers(Object object) { return object.FindAllChildWithComponent<Renderer>(); }

void MarkStatic(Object object) { Journal("MarkStatic", object.Name()); }
void CombineStatic(Object object) { Journal("CombineStatic", object.Name()); }

}  // namespace host
