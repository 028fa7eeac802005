/*
 * Serves layouts, prefabs, scenes, tables and plain files from folders on disk or from what a test
 * adds. ReadTrees fills the section maps and checks them; Template later builds an object from a
 * section at first use and keeps it for the next request. Requests with a callback are wrapped
 * into a closure for Answer, except tables, which wait in a list for DeliverTables. Names for
 * which IsFailing holds are treated as if they were not there. All of this shares one Assets
 * value, which ForgetAssets replaces as a whole. Materials keep their own data.
 */
#include "host/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <map>
#include <sstream>

#include "Folders.h"
#include "host/Entry.h"
#include "host/headless/Assets.h"
#include "host/headless/Build.h"
#include "host/headless/Components.h"
#include "host/headless/Ground.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Loads.h"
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
  // The name is part of the key because LoadResource names the object by the last part of its
  // path, and GameObjectNeedCallback by the whole.
  std::map<std::pair<std::string, std::string>, Object> templates;  // by path and name of the object
  std::map<std::string, std::string> files;                         // of a test
  // Number of the latest request, by which an overtaken one recognizes itself.
  int lastSceneLoad = 0;
  std::string scene;
};
Assets assets;

std::optional<std::string> ReadWhole(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  // Opening a folder as a file can succeed on some platforms, so folders are turned away
  // explicitly. An empty file still gives an empty string, not nullopt.
  if (!file || std::filesystem::is_directory(path)) return std::nullopt;
  return std::move(std::ostringstream() << file.rdbuf()).str();
}

// Looks among the test's files first, then in the sample folder, then in its scenes. A missing
// file and an empty one look the same to the caller: both give "".
std::string ReadConfigFile(const std::string& file) {
  if (IsFailing(file)) return "";
  if (const auto added = assets.files.find(file); added != assets.files.end()) return added->second;
  const auto text = ReadWhole(fmt::format("{}/{}", sampleFolder, file));
  return text ? *text : ReadWhole(fmt::format("{}/scenes/{}", sampleFolder, file)).value_or("");
}

void AddSections(std::string_view text, const std::string& file, int layer, Sections& sections) {
  for (TreeSection& section : ReadTree(text, file)) {
    section.layer = layer;
    // Trial build, so that a wrong word shows up on reading and not when the section is first
    // used.
    CheckSection(section);
    // On a duplicate, emplace leaves the first section in place and returns it, which lets the
    // message name both spots. Layouts and prefabs share one map, so a name may not occur in both.
    const auto [place, isNew] = sections.emplace(section.name, section);
    std::string why;
    if (!isNew) why = fmt::format("stands here and in {}:{}", place->second.file, place->second.number);
    // BuildScene makes nodes for the children alone; words on the scene's own line would have no
    // node to go to.
    if (&sections == &assets.scenes && !section.words.empty()) why = "is a scene and has no words";
    if (!why.empty())
      throw std::runtime_error(fmt::format("{}:{}: {} {}", section.file, section.number, section.name, why));
  }
}

void ReadFolder(std::string_view folder, int layer, Sections& sections) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(std::filesystem::path(sampleFolder) / folder))
    if (entry.path().extension() == ".tree") files.push_back(entry.path());
  // The order of a directory_iterator is unspecified. Sorting makes the same one of two duplicates
  // the first on any machine.
  std::ranges::sort(files);
  for (const auto& file : files) AddSections(*ReadWhole(file), file.string(), layer, sections);
}

// Hands out the one shared object for this path and name; whoever wants to change it should clone
// it first. An unknown or failing path gives an empty Object, even if the object was built
// earlier.
Object Template(std::string_view path, std::string_view name) {
  const TreeSection* section = FindLayout(path);
  if (!section || IsFailing(path)) return {};
  // A new entry starts empty. If building throws, it stays so and the next call tries again. The
  // reference survives further insertions, as those into a std::map move nothing.
  Object& known = assets.templates[{std::string(path), std::string(name)}];
  if (known) return known;
  known = HandleOf(&BuildSection(*section, nullptr));
  known.SetName(name);
  return known;
}

// Without a slash, rfind gives npos, and npos + 1 wraps to 0: "a/b" becomes "b", and "b" stays
// whole.
std::string_view LastPart(std::string_view path) { return path.substr(path.rfind('/') + 1); }

// What is kept may stand below something that goes.
void CollectKept(const Node& node, std::vector<Object>& kept) {
  // The search stops at a kept child, since whatever is below it moves along with it.
  for (const Node* child : node.children) {
    if (child->keptAcrossScenes) {
      kept.push_back(HandleOf(child));
    } else {
      CollectKept(*child, kept);
    }
  }
}

void ReplaceScene(std::string_view name) {
  // Collected before anything moves: SetParent during the walk would change the child lists being
  // walked. The kept objects must be detached before the rest is destroyed, or they would go down
  // with their parents.
  std::vector<Object> kept;
  CollectKept(Scene(), kept);
  for (const Object& object : kept) object.SetParent({});
  // Loops over a copy, because destroying a node may change the list of children.
  for (Node* node : std::vector<Node*>(Scene().children))
    if (!node->keptAcrossScenes) DestroyNode(*node);
  // Set before the lookup, so LoadedScene gives the requested name even when there is no such
  // scene.
  assets.scene = name;
  const auto section = assets.scenes.find(name);
  if (section == assets.scenes.end() || IsFailing(name)) {
    LogUtil::LogError(fmt::format("no scene {}", name));
  } else {
    BuildScene(section->second);
  }
  MakeGround();
}

}  // namespace

void ReadTrees() try {
  ReadFolder("layouts", uiLayer, assets.resources);
  ReadFolder("prefabs", 0, assets.resources);
  ReadFolder("scenes", 0, assets.scenes);
} catch (...) {
  // Leaves no half-read set behind; the caller still gets the exception with file and line.
  ForgetAssets();
  throw;
}

void AddLayouts(std::string_view text) { AddSections(text, "layouts of a test", uiLayer, assets.resources); }
void AddScenes(std::string_view text) { AddSections(text, "scenes of a test", 0, assets.scenes); }

void AddFile(std::string_view name, std::string_view text) { assets.files[std::string(name)] = text; }

void DeliverTables() {
  // The copy lets a callback register another table while the loop runs; that one waits for the
  // next call. Requests stay in the list, so a further call tells all readers again.
  for (const TableRequest& request : std::vector(assets.tables)) {
    std::optional<std::string> text;
    if (!IsFailing(request.table))
      text = ReadWhole(fmt::format("{}/tables/{}.txt", sampleFolder, request.table));
    if (!text) LogUtil::LogError(fmt::format("no table {}", request.table));
    // A reader is told even without a table, and then gets an empty text.
    Tell(request.callback, text.value_or(""));
  }
}

// The pointer stays good until ForgetAssets, as sections are added to the map but not erased
// singly.
const TreeSection* FindLayout(std::string_view name) {
  const auto found = assets.resources.find(name);
  return found == assets.resources.end() ? nullptr : &found->second;
}

std::string LoadedScene() { return assets.scene; }

// The old contents are destroyed after assets is already empty, so code run by their destructors
// finds a fresh state and not a half-cleared one.
void ForgetAssets() { const Assets old = std::exchange(assets, {}); }

}  // namespace headless

using namespace headless;

void ConfigLoader::AddLoadFileRequest(std::string_view table, std::function<void(std::string)> callback) {
  assets.tables.push_back({std::string(table), std::move(callback)});
}

void ConfigLoader::LoadConfigFile(std::string_view name, std::string_view extension,
                                  std::function<void(std::string)> callback) {
  const std::string file = fmt::format("{}{}", name, extension);
  // The file is read when the closure runs, so a file added up to then still counts. The extension
  // must bring its own dot.
  Answer([file, callback = std::move(callback)] { callback(ReadConfigFile(file)); }, file);
}

// Unlike ReadConfigFile, this tells a missing file (nullopt) from an empty one. The test's files
// are looked up by the path exactly as written; normalizing comes after that.
std::optional<std::string> ReadFile(std::string_view path) {
  if (IsFailing(path)) return std::nullopt;
  if (const auto added = assets.files.find(std::string(path)); added != assets.files.end())
    return added->second;
  return ReadWhole((std::filesystem::path(gameFolder) / path).lexically_normal());
}

Object LoadResource(std::string_view path) { return Template(path, LastPart(path)); }

void GameObjectNeedCallback(std::string_view name, std::function<void(Object)> callback) {
  // The name is copied into the closure, since the caller's string_view may have ended by the time
  // it runs.
  Answer([name = std::string(name), callback = std::move(callback)] { callback(Template(name, name)); },
         name);
}

void SetDefaultModuleAvatar(std::string_view name, std::string_view body,
                            std::function<void(Object, std::string)> onModel, std::string_view anim,
                            std::function<void(Object, Object)> onAnimation) {
  const auto build = [=, name = std::string(name), body = std::string(body), anim = std::string(anim)] {
    // The model is a clone, so its new name and clips leave the shared object alone. If there is
    // no anim resource, the clips come from the body itself.
    const Object model = LoadResource(body).Clone(), clips = LoadResource(anim),
                 source = clips ? clips : LoadResource(body);
    model.SetName(name);
    if (Node* node = NodeOf(model)) AddData<AnimationData>(*node).clips = Get(source, &AnimationData::clips);
    Tell(onModel, model, body);
    Tell(onAnimation, model, source);
  };
  Answer(build, body);
}

void GameScene::LoadScene(std::string_view name) {
  Journal(__func__, name);
  const auto replace = [name = std::string(name), load = ++assets.lastSceneLoad] {
    // With A requested as 1 and B as 2, A finds 2 here and gives up, so the last request wins.
    if (load != assets.lastSceneLoad) return;
    ReplaceScene(name);
    game::ParseScene_Analyze_depend(name);
  };
  Answer(replace, name);
}

void Texture2DNeedCallback(std::string_view name, std::function<void(Texture2D, std::string)> callback) {
  const auto answer = [name = std::string(name), callback = std::move(callback)] {
    // A failing texture still calls back, with an empty Texture2D and the name, so nobody waits in
    // vain.
    callback(IsFailing(name) ? Texture2D() : Texture2D{name}, name);
  };
  Answer(answer, name);
}

Shader FindShader(std::string_view name) { return {std::string(name)}; }

// Held by shared_ptr, so copies of one Material see each other's changes. Where data_ is null,
// setters do nothing and getters return empty values.
struct Material::Data {
  Shader shader;
  Texture2D texture;
  std::map<std::string, std::string, std::less<>> properties;
};

Material::Material(Shader shader) : data_(std::make_shared<Data>()) { data_->shader = std::move(shader); }
Texture2D Material::MainTexture() const { return data_ ? data_->texture : Texture2D(); }
void Material::SetMainTexture(Texture2D texture) const {
  if (data_) data_->texture = std::move(texture);
}
void Material::SetColor(std::string_view property, const Color& color) const {
  SetVector(property, color.r, color.g, color.b, color.a);
}
// Properties are kept as text: 0.5, 0.25, 0.75 and 1.5 become "0.5,0.25,0.75,1.5". Colors take the
// same way, in the order r, g, b, a.
void Material::SetVector(std::string_view property, double x, double y, double z, double w) const {
  if (data_) data_->properties[std::string(property)] = fmt::format("{},{},{},{}", x, y, z, w);
}
void Material::SetNumber(std::string_view property, double number) const {
  if (data_) data_->properties[std::string(property)] = fmt::format("{}", number);
}
std::string Material::Property(std::string_view name) const {
  if (!data_) return "";
  const auto found = data_->properties.find(name);
  return found == data_->properties.end() ? "" : found->second;
}

const ComponentKind& Renderer::kind = kindOf<RendererData>;
Material Renderer::Material() const { return Get(*this, &RendererData::material); }
void Renderer::SetMaterial(host::Material material) const { Set(*this, &RendererData::material, material); }
bool Renderer::IsSkinnedMeshRenderer() const { return Get(*this, &RendererData::skinned); }
std::vector<Renderer> GetRenderers(Object object) { return object.FindAllChildWithComponent<Renderer>(); }

// This and the next two leave the object as it is and just record the call.
void MarkStatic(Object object) { Journal(__func__, object); }
void CombineStatic(Object object) { Journal(__func__, object); }
void ReplaceShader(Object object, std::string_view shader) { Journal(__func__, object, shader); }

}  // namespace host
