/*
 * Loads atlases, keeps copies of them by name, and puts their sprites on widgets. WithAtlas is the
 * common way in: it uses a kept atlas at once, or loads one now or later as LoadType says, and
 * both ways of loading end in Keep. Grey twins are made on demand and carry the name of the
 * coloured atlas, which is how SetGray finds the way back.
 */
#include "Data/AtlasManager.h"

#include <fmt/format.h>

#include "Data/AtlasResourceMapping.h"
#include "Framework/Fault.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"

namespace game {

namespace {

host::Atlas Find(const std::map<std::string, host::Atlas>& atlases, const std::string& name) {
  const auto found = atlases.find(name);
  return found == atlases.end() ? host::Atlas() : found->second;
}

}  // namespace

host::Atlas AtlasManager::GetAtlas(const std::string& name) const { return Find(atlases_, name); }

host::Atlas AtlasManager::NAsynALoadAtlas(const std::string& name) {
  if (name.empty()) return {};
  return Keep(name, host::LoadResource("Atlas/" + name));
}

// Whoever waits hears of each atlas that comes meanwhile. His own is the last.
void AtlasManager::AsynLoadAtlas(const std::string& name, std::function<void(host::Atlas)> onLoaded) {
  // The subscription is shared with the loading callback, which must be able to end it. That
  // callback broadcasts first and clears it afterwards, so the listener still hears of its own
  // atlas. A failed load is broadcast too, as an empty atlas.
  const auto listener = std::make_shared<host::Subscription>(
      The<LuaEventManager>().AddListener(AtlasManager_AtlasLoaded, std::move(onLoaded)));
  host::GameObjectNeedCallback(name, [name, listener](host::Object asset) {
    Brocast(AtlasManager_AtlasLoaded, The<AtlasManager>().Keep(name, asset));
    *listener = {};
  });
}

// The function may run before this returns or, with Load::Later, long after, so it must own what
// it uses. It has to bear an empty atlas when loading fails.
void AtlasManager::WithAtlas(const std::string& name, std::function<void(host::Atlas)> use) {
  if (const host::Atlas atlas = GetAtlas(name)) {
    use(atlas);
  } else if (LoadType == Load::Later) {
    AsynLoadAtlas(name, std::move(use));
  } else {
    use(NAsynALoadAtlas(name));
  }
}

host::Atlas AtlasManager::Keep(const std::string& name, host::Object asset) {
  if (!asset) {
    LogError("AtlasManager.NAsynALoadAtlas " + name + " atlas not found");
    return {};
  }
  const host::Object copy = asset.Clone();
  // The copy hangs under the cache object, which outlives scene changes, and so stays usable in
  // the next scene.
  copy.SetParent(Cache());
  copy.SetName(name);
  const auto atlas = copy.GetComponent<host::Atlas>();
  // A resource without an atlas component isn't remembered, so the next request loads it again.
  if (atlas) atlases_[name] = atlas;
  return atlas;
}

host::Object AtlasManager::Cache() {
  if (!cache_) {
    cache_ = host::NewObject("_AtlasCache");
    cache_.KeepAcrossScenes();
  }
  return cache_;
}

host::Atlas AtlasManager::GetGrayAtlas(host::Atlas atlas) {
  if (!atlas) return {};
  const std::string name = atlas.Name();
  // It may have come with a window. Its colours have to come back.
  if (!GetAtlas(name)) atlases_[name] = atlas;
  // A reference to the slot in the map, created empty on first use; filling it below is what
  // stores the grey atlas.
  host::Atlas& gray = grayAtlases_[name];
  if (gray) return gray;
  const host::Object copy = atlas.Clone();
  copy.SetParent(Cache());
  copy.SetName(name);
  gray = copy.GetComponent<host::Atlas>();
  // A material of its own keeps the coloured atlas unchanged, while both draw from the same
  // texture.
  const host::Material material(host::FindShader("GreyScale"));
  material.SetMainTexture(atlas.Material().MainTexture());
  gray.SetMaterial(material);
  return gray;
}

void AtlasManager::SetGray(host::Sprite widget, bool gray) {
  const host::Atlas atlas = widget.Atlas();
  if (!atlas) return;
  if (gray) {
    widget.SetAtlas(GetGrayAtlas(atlas));
  } else if (const host::Atlas colored = GetAtlas(atlas.Name())) {
    // Looked up by name, which works for a grey atlas and a coloured one alike. If the name isn't
    // known, the widget keeps what it has.
    widget.SetAtlas(colored);
  }
}

void SetIcon(host::Sprite widget, const std::string& atlas, const std::string& sprite) {
  if (!widget) throw Fault("SetIcon sprite is nil");
  // Widget and sprite name are captured by value, since the atlas may come after the caller has
  // returned.
  The<AtlasManager>().WithAtlas(atlas, [=](host::Atlas loaded) {
    widget.SetAtlas(loaded);
    widget.SetSpriteName(sprite);
  });
}

void SetIconWithAtlasResourceMapping(host::Sprite widget, const IconPair& icon) {
  if (icon == IconPair()) {
    return LogError("SetIconWithAtlasResourceMapping atlasResourceMapping == nil");
  }
  SetIcon(widget, icon.atlas, icon.sprite);
}

void SetCountryIcon(host::Sprite widget, E_Nations nation) {
  using namespace AtlasResourceMapping;
  constexpr Icon flags[] = {UK_flag, SU_flag, USA_flag, Germany_flag};
  const int number = int(nation);
  // Nations count from 1 and the array from 0, so nation 4 takes flags[3]; values outside 1 to 4
  // are logged and leave the widget as it is.
  if (number < 1 || number > int(std::size(flags))) {
    return LogError(fmt::format("SetCountryIcon Error Nation{}", number));
  }
  SetIconWithAtlasResourceMapping(widget, flags[number - 1]);
}

void SetButtonIcon(host::Button button, const std::string& atlas, const std::string& sprite) {
  // A button without a normal sprite is left alone. For the others the normal sprite is set as
  // well, at once, even if the atlas is still loading.
  if (button.NormalSprite().empty()) return;
  SetIcon(button, atlas, sprite);
  button.SetNormalSprite(sprite);
}

}  // namespace game
