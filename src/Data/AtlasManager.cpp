#include "Data/AtlasManager.h"

#include "Framework/Fault.h"
#include "host/Assets.h"

namespace game {

void SetIcon(host::Sprite widget, const IconPair& icon) {
  const host::Object atlas = host::LoadResource("Atlas/" + icon.atlas);
  if (!atlas) throw Fault("AtlasManager.NAsynALoadAtlas " + icon.atlas + " atlas not found");
  widget.SetAtlas(atlas.GetComponent<host::Atlas>());
  widget.SetSpriteName(icon.sprite);
}

}  // namespace game
