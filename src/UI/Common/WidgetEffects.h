#pragma once

#include <functional>
#include <optional>
#include <string_view>

#include "host/Presentation.h"

// Particle effects on widgets:
//
//   SetBaseWidget(InstanceEffect("Effect_ui_edge", view.thumb), view.bar, 1);
namespace game {

struct EffectOptions {
  bool isPlay = true;                                  // as soon as it is created
  std::function<void(host::Object effect)> onCreated;  // a moment later
  std::optional<host::Vec3> position;                  // in the world; otherwise in the middle of the parent
};
// The new object below the parent that plays the effect; none when the parent is gone.
host::EffectPlayer InstanceEffect(std::string_view effect, host::Object parent, EffectOptions options = {});

void SetRenderQueue(host::EffectPlayer effect, int queue);  // a higher one is drawn later
// Draws it by so much above the widget.
void SetBaseWidget(host::EffectPlayer effect, host::Object widget, int offset = 0);

void SetObjParent(host::Object object, host::Object parent);  // in its middle; not below one that is gone

}  // namespace game
