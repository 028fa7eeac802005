/*
 * Takes orders to show effects, models, portraits, camera moves, shadows and debug shapes, and
 * shows nothing. The methods keep no data, so they can be called in any order and any number of
 * times. Where one hands out a component, it is an empty one, whose methods here do nothing
 * either. Callbacks for the end of an effect or a text are dropped and not answered through Later,
 * so steps that hang on them do not come.
 */
#include <host/Presentation.h>

#include "Host.h"

namespace host {

// The kinds here are all the same noKind, so comparing them by address cannot tell one component
// from another. ComponentKind is only declared at this point; binding a reference needs no
// definition.
const ComponentKind& EffectPlayer::kind = noKind;
void EffectPlayer::EffectName(std::string_view name) const {}
void EffectPlayer::IsPlay(bool on) const {}
void EffectPlayer::CreateEffect() const {}
void EffectPlayer::CreateEffectWithName(std::string_view name) const {}
// Not even PlayEffect or RestartEffect leads to a call of it: an effect here neither begins nor
// ends.
void EffectPlayer::RegisterInstanceEffectEndCallBack(std::function<void(Object effect)> callback) const {}
void EffectPlayer::PlayEffect() const {}
void EffectPlayer::RestartEffect() const {}
void EffectPlayer::RenderQueue(int queue) const {}
void EffectPlayer::SetRenderQueue() const {}
void EffectPlayer::SetBaseGameObject(Object widget) const {}
void EffectPlayer::BaseWidgetRenderQueueOffset(int offset) const {}

const ComponentKind& UIModelExhibition::kind = noKind;
void UIModelExhibition::CreateModel(std::string_view model, std::string_view animation, int depth) const {}
void UIModelExhibition::SetModelTransMat(const Vec3& position, const Vec3& scale,
                                         const Vec3& rotation) const {}
void UIModelExhibition::CreateEffectWithName(std::string_view name) const {}

const ComponentKind& ExhibitUnitComponent::kind = noKind;

const ComponentKind& UnPauseParticleSystem::kind = noKind;

const ComponentKind& AnimatedPortrait::kind = noKind;
void AnimatedPortrait::Show(std::string_view model, std::string_view animation,
                            std::string_view motions) const {}

const ComponentKind& UITextureMirror::kind = noKind;

const ComponentKind& UIPathCtrl::kind = noKind;

const ComponentKind& WebView::kind = noKind;
void WebView::LoadHtml(std::string_view address, int top, int left, int bottom, int right) const {}

void SetCameraIngoreLayer(Camera camera, int layer) {}

const ComponentKind& CameraFollow::kind = noKind;
Camera CameraFollow::camera() const { return {}; }
void CameraFollow::SetCameraMoveList(std::string_view list) const {}
void CameraFollow::SetCamerLimit() const {}
void CameraFollow::SetCamerSmoothStart(double smooth) const {}
void CameraFollow::SetCamerSmoothNormal(double smooth) const {}
void CameraFollow::SetCamerDragCDTime(double seconds) const {}
void CameraFollow::SetDragEnable(bool on) const {}
void CameraFollow::SetCamerTarget(Object target) const {}
void CameraFollow::SetCameraTargetImmediate(Object target) const {}

void SetCameraFollow() {}
// Still empty after SetCameraFollow, as that call sets nothing up; the setters can be called on it
// without effect.
CameraFollow GetCameraFollow() { return {}; }

const ComponentKind& CameraShake::kind = noKind;
void CameraShake::DefaultPlay() const {}
void CameraShake::ShakePlay(const std::array<double, 8>& values) const {}

const ComponentKind& DamageTextEffectController::kind = noKind;
// A text is not shown and so does not end: onEnd is called neither at once nor in the next frame.
void DamageTextEffectController::PlayText(const Vec3& point, std::string_view text,
                                          std::function<void()> onEnd) const {}

const ComponentKind& BoomMark::kind = noKind;
// The times for fading and showing are not counted. On the empty mark returned, BeginBoomMark, the
// second step, has no effect.
BoomMark BoomMark::InstanceBoomMark(const Vec3& position, double width, double height, double fadeIn,
                                    double show, double fadeOut) {
  return {};
}
void BoomMark::BeginBoomMark() const {}

const ComponentKind& BattleUnitActorHudComponent::kind = noKind;
void BattleUnitActorHudComponent::SetTargetTransform(Object anchor, Object camera) const {}
void BattleUnitActorHudComponent::EnableUpdate(bool on) const {}

const ComponentKind& BattleUnitActorShadow::kind = noKind;
void BattleUnitActorShadow::SetShadowData(std::string_view texture, const Vec2& first, const Vec2& second,
                                          double width, double length) const {}
void BattleUnitActorShadow::BeginShadow() const {}
void BattleUnitActorShadow::StopShadow() const {}

const ComponentKind& ObjectAttributeReseter::kind = noKind;
void ObjectAttributeReseter::ResetTransform() const {}

const ComponentKind& DrawSkillAreaTip::kind = noKind;
void DrawSkillAreaTip::StartDrag(double radius) const {}
void DrawSkillAreaTip::StopDrag() const {}

// The debug shapes return nothing, so leaving them out changes no result for the caller.
void GameDebug::DrawCircle(const Vec3& center, double radius) {}
void GameDebug::DrawRect(const Vec3& origin, double width, double length, const Vec3& direction) {}
void GameDebug::DrawSector(const Vec3& origin, const Vec3& forward, double radius, double from,
                           double angle) {}

const ComponentKind& BattleActorDebug::kind = noKind;
void BattleActorDebug::InitAITree(std::string_view tree) const {}
void BattleActorDebug::InitPropertyItem(std::string_view buffs) const {}
void BattleActorDebug::SetAlertAndAttackRange(double alert, double attack) const {}

}  // namespace host
