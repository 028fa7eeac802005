#pragma once

#include <functional>
#include <map>

#include "Data/Table.h"
#include "Framework/LuaEventManager.h"
#include "Global/Enums.h"
#include "host/Widgets.h"

namespace game {

inline const Event<host::Atlas> AtlasManager_AtlasLoaded{"AtlasManager_AtlasLoaded"};

// Keeps the atlases, of which every picture is a part. One is loaded when it is first needed and stays until
// the game ends. One that doesn't load is an error in the log and none here: its pictures are empty.
class AtlasManager {
 public:
  enum class Load { AtOnce, Later };
  Load LoadType = Load::AtOnce;  // Later: what needs a new atlas shows its old picture for some frames

  host::Atlas GetAtlas(const std::string& name) const;  // none until it was loaded
  host::Atlas NAsynALoadAtlas(const std::string& name);
  void AsynLoadAtlas(const std::string& name, std::function<void(host::Atlas)> onLoaded);
  // At once, unless the atlas has to be loaded first and that happens later.
  void WithAtlas(const std::string& name, std::function<void(host::Atlas)> use);

  // Has the same pictures without their colours.
  host::Atlas GetGrayAtlas(host::Atlas atlas);
  void SetGray(host::Sprite widget, bool gray);

 private:
  host::Atlas Keep(const std::string& name, host::Object asset);
  host::Object Cache();

  std::map<std::string, host::Atlas> atlases_, grayAtlases_;
  host::Object cache_;
};

void SetIcon(host::Sprite widget, const std::string& atlas, const std::string& sprite);
// No picture is logged and changes nothing.
void SetIconWithAtlasResourceMapping(host::Sprite widget, const IconPair& icon);
void SetCountryIcon(host::Sprite widget, E_Nations nation);
// Also for when the button is at rest. A button that doesn't change its picture stays as it is.
void SetButtonIcon(host::Button button, const std::string& atlas, const std::string& sprite);

}  // namespace game
