/*
 * Creates effect players below widgets and sets where in the drawing order they appear; calls with
 * a missing parent or effect do nothing.
 */
#include "UI/Common/WidgetEffects.h"

namespace game {

host::EffectPlayer InstanceEffect(std::string_view effect, host::Object parent, EffectOptions options) {
  if (!parent) return {};
  const host::Object object = host::NewObject("EffectDynamicObj");
  SetObjParent(object, parent);
  // Must follow SetObjParent, whose reset of the transform would undo the position.
  if (options.position) object.SetPosition(*options.position);
  const auto player = object.AddComponent<host::EffectPlayer>();
  // Name, play flag and callback are set before CreateEffect, so that they hold when the effect is
  // made.
  player.EffectName(effect);
  player.IsPlay(options.isPlay);
  if (options.onCreated) player.RegisterInstanceEffectEndCallBack(std::move(options.onCreated));
  player.CreateEffect();
  return player;
}

void SetRenderQueue(host::EffectPlayer effect, int queue) {
  if (!effect) return;
  effect.RenderQueue(queue);
  effect.SetRenderQueue();
}

void SetBaseWidget(host::EffectPlayer effect, host::Object widget, int offset) {
  if (!effect || !widget) return;
  effect.SetBaseGameObject(widget);
  effect.BaseWidgetRenderQueueOffset(offset);
}

void SetObjParent(host::Object object, host::Object parent) {
  if (!parent) return;
  object.SetParent(parent);
  object.IdentityTransform();
}

}  // namespace game
