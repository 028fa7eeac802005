#pragma once

#include <array>
#include <functional>
#include <string_view>

#include "Screen.h"

// What is only seen. The game waits for nothing here but the functions that it gives.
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

struct UITextureMirror : Object {  // not asked for by the game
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

  // Not called by the game.
  void SetPathInfo(const PathInfo& info) const;
  void ClearPathPoint() const;
};

struct WebView : Object {
  static const ComponentKind& kind;
  void LoadHtml(std::string_view address, int top, int left, int bottom, int right) const;  // pixels
};

void SetCameraIngoreLayer(Camera camera, int layer);  // leaves out single objects, not what lies below them

// ---- Battles ----

// Moves the main camera: along with somebody, or as the player drags it.
struct CameraFollow : Object {
  static const ComponentKind& kind;
  Camera camera() const;
  void SetCameraMoveList(std::string_view list) const;  // as the ".scene" file has it
  void SetCamerLimit() const;
  void SetCamerSmoothStart(double smooth) const;
  void SetCamerSmoothNormal(double smooth) const;
  void SetCamerDragCDTime(double seconds) const;
  void SetDragEnable(bool on) const;
  void SetCamerTarget(Object target) const;  // none: it follows nobody
  void SetCameraTargetImmediate(Object target) const;

  // Not called by the game.
  Object Target() const;
};
void SetCameraFollow();
CameraFollow GetCameraFollow();  // none before SetCameraFollow, or without a main camera

struct CameraShake : Object {
  static const ComponentKind& kind;
  void DefaultPlay() const;
  void ShakePlay(const std::array<double, 8>& values) const;
};

// Not called by the game.
namespace SlowMotionEffect {
void DefaultPlay(double value);
void Play(const std::array<double, 5>& values);
}  // namespace SlowMotionEffect

// A number that floats up from somebody who was hit.
struct DamageTextEffectController : Object {
  static const ComponentKind& kind;
  // From a point of the world. It ends after 1 s of game time.
  void PlayText(const Vec3& point, std::string_view text, std::function<void()> onEnd) const;
};

// A crater. It goes by itself once it has begun.
struct BoomMark : Object {
  static const ComponentKind& kind;
  static BoomMark InstanceBoomMark(const Vec3& position, double width, double height, double fadeIn,
                                   double show, double fadeOut);  // seconds
  void BeginBoomMark() const;
};

// Keeps its object at the anchor's place in the world, turned to the camera. Bars and numbers hang on it.
struct BattleUnitActorHudComponent : Object {
  static const ComponentKind& kind;
  void SetTargetTransform(Object anchor, Object camera) const;
  void EnableUpdate(bool on) const;
};

struct BattleUnitActorShadow : Object {
  static const ComponentKind& kind;
  // The corners are those of its piece of the texture.
  void SetShadowData(std::string_view texture, const Vec2& first, const Vec2& second, double width,
                     double length) const;
  void BeginShadow() const;
  void StopShadow() const;
};

// Puts the parts of a body that was blown away back in place.
struct ObjectAttributeReseter : Object {
  static const ComponentKind& kind;
  void ResetTransform() const;
};

// The reach of a general's skill, under the player's finger.
struct DrawSkillAreaTip : Object {
  static const ComponentKind& kind;
  void StartDrag(double radius) const;
  void StopDrag() const;
};

namespace GameDebug {
void DrawCircle(const Vec3& center, double radius);
void DrawRect(const Vec3& origin, double width, double length, const Vec3& direction);
void DrawSector(const Vec3& origin, const Vec3& forward, double radius, double from, double angle);
}  // namespace GameDebug

// Shows on a unit's model what the unit thinks.
struct BattleActorDebug : Object {
  static const ComponentKind& kind;
  void InitAITree(std::string_view tree) const;
  void InitPropertyItem(std::string_view buffs) const;
  void SetAlertAndAttackRange(double alert, double attack) const;
};

}  // namespace host
