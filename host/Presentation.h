#pragma once

#include <functional>
#include <string_view>

#include "host/Screen.h"

// What is only seen.
namespace host {

// A particle effect beside the widgets.
struct EffectPlayer : Object {
  static const ComponentKind& kind;
  void EffectName(std::string_view name) const;
  void IsPlay(bool on) const;  // as soon as it is created
  void CreateEffect() const;
  void CreateEffectWithName(std::string_view name) const;
  // Runs once, when the effect's object exists, also for an effect that nobody knows.
  void RegisterInstanceEffectEndCallBack(std::function<void(Object effect)> callback) const;
  void PlayEffect() const;
  void RestartEffect() const;
  void RenderQueue(int queue) const;
  void SetRenderQueue() const;
  void SetBaseGameObject(Object widget) const;
  void BaseWidgetRenderQueueOffset(int offset) const;
};

// A unit model in a widget. Empty names clear it.
struct UIModelExhibition : Object {
  static const ComponentKind& kind;
  void CreateModel(std::string_view model, std::string_view animation, int depth) const;
  void SetModelTransMat(const Vec3& position, const Vec3& scale, const Vec3& rotation) const;
  void CreateEffectWithName(std::string_view name) const;
};

struct ExhibitUnitComponent : Object {
  static const ComponentKind& kind;
};

struct UnPauseParticleSystem : Object {
  static const ComponentKind& kind;
};

// A general who moves. The motions are joined by ",".
struct AnimatedPortrait : Object {
  static const ComponentKind& kind;
  void Show(std::string_view model, std::string_view animation, std::string_view motions) const;
};

struct UITextureMirror : Object {
  static const ComponentKind& kind;
};

// A line of points between two places.
struct UIPathCtrl : Object {
  static const ComponentKind& kind;
  struct PathInfo {
    int count = 0;
    Vec3 sourcePoint{0}, destPoint{0};
    double slidX = 0, slidY = 0;
  };
  void SetPathInfo(const PathInfo& info) const;
  void ClearPathPoint() const;
};

struct WebView : Object {
  static const ComponentKind& kind;
  void LoadHtml(std::string_view address, int top, int left, int bottom, int right) const;  // pixels
};

void SetCameraIngoreLayer(Camera camera, int layer);

}  // namespace host
