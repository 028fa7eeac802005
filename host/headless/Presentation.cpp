/*
 * Takes the calls for effects, camera, numbers, marks and other things to look at. Most only leave
 * a line in the journal, but some keep state or lead to callbacks. Effects asked for wait in
 * players until MakeEffects builds them, and the ends of numbers and marks wait in endings until
 * EndNumbersAndMarks runs them. Both lists are shared by all objects, and ForgetEffects empties
 * them.
 */
#include "host/Presentation.h"

#include <algorithm>
#include <deque>
#include <iterator>

#include "host/Clock.h"
#include "host/headless/Components.h"
#include "host/headless/DueList.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

// What one player is to show and what it has made so far. The name stays after an effect is made,
// so that CreateEffect can be called again without giving it anew.
struct EffectData : DataOf<EffectData> {
  std::string name;
  struct Instance {
    Object object;
    // Called for one effect and then forgotten; the next one needs a new registration.
    std::function<void(Object)> onMade;
  };
  Own<Instance> own;
};

struct CameraFollowData : DataOf<CameraFollowData> {
  Object target;
};

// The whole life of a mark, stored when it is made and used only when it begins.
struct BoomMarkData : DataOf<BoomMarkData> {
  double seconds = 0;
};

DueList<Object> players;  // that were asked for their effect

struct Ending {
  double time;
  std::function<void()> function;
};
// The order must be kept, since both the insertion and the search for what is due are binary
// searches.
std::deque<Ending> endings;  // of numbers and marks, by time

// Counts in game time from now. An ending with the same time as others goes behind them, so those
// due together run in the order they were asked for: with 2, 3 and 3 waiting, a new 3 comes last.
// An empty function has nothing to run and isn't stored.
void EndAfter(double seconds, std::function<void()> function) {
  if (!function) return;
  const double time = GameTime() + seconds;
  endings.insert(std::ranges::upper_bound(endings, time, {}, &Ending::time), {time, std::move(function)});
}

void MakeEffect(const Object& player) {
  EffectData* data = FindData<EffectData>(player);
  // Between the request and now the player may have lost its data or left the scene; then no
  // effect is made and no callback is called.
  if (!data || !IsInScene(player)) return;
  // The name is read only now, so a name set after the request wins over the one that stood there
  // before. The effect becomes a child of its player.
  const Object effect = HandleOf(&MakeNode(data->name, NodeOf(player)));
  // A player has one effect at a time: the new one takes the place of the old, which is destroyed.
  std::exchange(data->own.object, effect).Destroy();
  // The callback is taken out before it is called, so that it can register another for the next
  // effect without losing it.
  Tell(std::exchange(data->own.onMade, nullptr), effect);
}

}  // namespace

void MakeEffects() {
  for (const Object& player : players.Take()) MakeEffect(player);
}

void EndNumbersAndMarks() {
  // While the game is paused nothing ends, not even what is already due.
  if (TimeScale() == 0) return;
  // Game time is a sum of many small steps and can fall just short of an ending's time. Without
  // this margin such an ending would slip to the next call.
  constexpr double rest = 1e-9;  // of adding
  const auto later = std::ranges::upper_bound(endings, GameTime() + rest, {}, &Ending::time);
  // The due endings are moved out and erased before any is called, since a function may call
  // EndAfter, which changes the list and would spoil iterators into it. At time 1.5, with endings
  // at 1, 1.5 and 2, the first two run and the third stays.
  const std::vector<Ending> due(std::move_iterator(endings.begin()), std::move_iterator(later));
  endings.erase(endings.begin(), later);
  for (const Ending& ending : due) Guard(ending.function);
}

// Drops what still waits without calling it, so no callback of an ended game runs later.
void ForgetEffects() {
  players = {};
  endings.clear();
}

}  // namespace headless

using namespace headless;

const ComponentKind& EffectPlayer::kind = kindOf<EffectData>;
void EffectPlayer::EffectName(std::string_view name) const { Set(*this, &EffectData::name, name); }
void EffectPlayer::IsPlay(bool on) const { Journal(__func__, *this, on); }
// Only asks for the effect; the object doesn't exist until MakeEffects runs. A callback registered
// after this call but before then is still told.
void EffectPlayer::CreateEffect() const {
  Journal(__func__, *this, Get(*this, &EffectData::name));
  players.Add(*this);
}
void EffectPlayer::CreateEffectWithName(std::string_view name) const {
  // The name must be set first, because CreateEffect writes it to the journal.
  EffectName(name);
  CreateEffect();
}
// There is room for one callback, so a later one replaces an earlier one that hasn't been called
// yet.
void EffectPlayer::RegisterInstanceEffectEndCallBack(std::function<void(Object)> callback) const {
  if (EffectData* data = FindData<EffectData>(*this)) data->own.onMade = std::move(callback);
}
void EffectPlayer::PlayEffect() const { Journal(__func__, *this); }
void EffectPlayer::RestartEffect() const { Journal(__func__, *this); }
void EffectPlayer::RenderQueue(int queue) const { Journal(__func__, *this, queue); }
void EffectPlayer::SetRenderQueue() const { Journal(__func__, *this); }
void EffectPlayer::SetBaseGameObject(Object widget) const { Journal(__func__, *this, widget); }
void EffectPlayer::BaseWidgetRenderQueueOffset(int offset) const { Journal(__func__, *this, offset); }

// Kinds made with Bare, here and below, have no settings of their own that these methods read or
// write.
const ComponentKind& UIModelExhibition::kind = kindOf<Bare<UIModelExhibition>>;
void UIModelExhibition::CreateModel(std::string_view model, std::string_view animation, int depth) const {
  Journal(__func__, *this, model, animation, depth);
}
void UIModelExhibition::SetModelTransMat(const Vec3& position, const Vec3& scale,
                                         const Vec3& rotation) const {
  Journal(__func__, *this, position, scale, rotation);
}
void UIModelExhibition::CreateEffectWithName(std::string_view name) const { Journal(__func__, *this, name); }

const ComponentKind& ExhibitUnitComponent::kind = kindOf<Bare<ExhibitUnitComponent>>;
const ComponentKind& UnPauseParticleSystem::kind = kindOf<Bare<UnPauseParticleSystem>>;
const ComponentKind& UITextureMirror::kind = kindOf<Bare<UITextureMirror>>;

const ComponentKind& AnimatedPortrait::kind = kindOf<Bare<AnimatedPortrait>>;
void AnimatedPortrait::Show(std::string_view model, std::string_view animation,
                            std::string_view motions) const {
  Journal(__func__, *this, model, animation, motions);
}

const ComponentKind& UIPathCtrl::kind = kindOf<Bare<UIPathCtrl>>;
void UIPathCtrl::SetPathInfo(const PathInfo& info) const {
  Journal(__func__, *this, info.count, info.sourcePoint, info.destPoint, info.slidX, info.slidY);
}
void UIPathCtrl::ClearPathPoint() const { Journal(__func__, *this); }

const ComponentKind& WebView::kind = kindOf<Bare<WebView>>;
void WebView::LoadHtml(std::string_view address, int top, int left, int bottom, int right) const {
  Journal(__func__, address, top, left, bottom, right);
}

// The journal gets its line in any case, but the layer is remembered only if the camera has its
// data.
void SetCameraIngoreLayer(Camera camera, int layer) {
  Journal(__func__, camera, layer);
  if (CameraData* data = FindData<CameraData>(camera)) data->ignoredLayers.insert(layer);
}

const ComponentKind& CameraFollow::kind = kindOf<CameraFollowData>;
Camera CameraFollow::camera() const { return GetComponent<Camera>(); }
void CameraFollow::SetCameraMoveList(std::string_view list) const { Journal(__func__, list); }
void CameraFollow::SetCamerLimit() const { Journal(__func__); }
void CameraFollow::SetCamerSmoothStart(double smooth) const { Journal(__func__, smooth); }
void CameraFollow::SetCamerSmoothNormal(double smooth) const { Journal(__func__, smooth); }
void CameraFollow::SetCamerDragCDTime(double seconds) const { Journal(__func__, seconds); }
void CameraFollow::SetDragEnable(bool on) const { Journal(__func__, on); }
// Sets the target at once, just like SetCameraTargetImmediate; no movement towards it is worked
// out here, and the two differ only in the name they leave in the journal.
void CameraFollow::SetCamerTarget(Object target) const {
  Journal(__func__, target);
  Set(*this, &CameraFollowData::target, target);
}
void CameraFollow::SetCameraTargetImmediate(Object target) const {
  Journal(__func__, target);
  Set(*this, &CameraFollowData::target, target);
}
Object CameraFollow::Target() const { return Get(*this, &CameraFollowData::target); }
// The component sits on the main camera itself, which is where GetCameraFollow looks for it and
// why camera() finds the camera on its own object.
void SetCameraFollow() { MainCamera().AddComponent<CameraFollow>(); }
CameraFollow GetCameraFollow() { return MainCamera().GetComponent<CameraFollow>(); }

const ComponentKind& CameraShake::kind = kindOf<Bare<CameraShake>>;
void CameraShake::DefaultPlay() const { Journal(__func__, *this); }
void CameraShake::ShakePlay(const std::array<double, 8>& values) const {
  // Joined into one text, so that the eight values stand in the journal as a single argument.
  Journal(__func__, *this, fmt::to_string(fmt::join(values, " ")));
}

void SlowMotionEffect::DefaultPlay(double value) { Journal(__func__, value); }
void SlowMotionEffect::Play(const std::array<double, 5>& values) {
  Journal(__func__, fmt::to_string(fmt::join(values, " ")));
}

const ComponentKind& DamageTextEffectController::kind = kindOf<Bare<DamageTextEffectController>>;
// A number lasts one second of game time, whatever its text. Without onEnd nothing is scheduled.
void DamageTextEffectController::PlayText(const Vec3& point, std::string_view text,
                                          std::function<void()> onEnd) const {
  Journal(__func__, *this, point, text);
  EndAfter(1, std::move(onEnd));
}

const ComponentKind& BoomMark::kind = kindOf<BoomMarkData>;
// Makes the mark and stores how long it will last: 0.2 to fade in, 1 to show and 0.3 to fade out
// make 1.5 seconds. The time doesn't run until BeginBoomMark is called.
BoomMark BoomMark::InstanceBoomMark(const Vec3& position, double width, double height, double fadeIn,
                                    double show, double fadeOut) {
  Journal(__func__, position, width, height, fadeIn, show, fadeOut);
  const auto mark = NewObject("BoomMark").AddComponent<BoomMark>();
  mark.SetPosition(position);
  Set(mark, &BoomMarkData::seconds, fadeIn + show + fadeOut);
  return mark;
}
void BoomMark::BeginBoomMark() const {
  Journal(__func__, Position());
  // Captures a copy of the handle, since the one this was called on may be gone by then. If the
  // mark was destroyed earlier, Destroy finds no node and does nothing.
  EndAfter(Get(*this, &BoomMarkData::seconds), [mark = *this] { mark.Destroy(); });
}

const ComponentKind& BattleUnitActorHudComponent::kind = kindOf<Bare<BattleUnitActorHudComponent>>;
void BattleUnitActorHudComponent::SetTargetTransform(Object anchor, Object camera) const {
  Journal(__func__, *this, anchor, camera);
}
void BattleUnitActorHudComponent::EnableUpdate(bool on) const { Journal(__func__, *this, on); }

const ComponentKind& BattleUnitActorShadow::kind = kindOf<Bare<BattleUnitActorShadow>>;
void BattleUnitActorShadow::SetShadowData(std::string_view texture, const Vec2& first, const Vec2& second,
                                          double width, double length) const {
  // The two vectors are written as separate numbers, in the order x, y of the first and then of
  // the second.
  Journal(__func__, *this, texture, first.x, first.y, second.x, second.y, width, length);
}
void BattleUnitActorShadow::BeginShadow() const { Journal(__func__, *this); }
void BattleUnitActorShadow::StopShadow() const { Journal(__func__, *this); }

const ComponentKind& ObjectAttributeReseter::kind = kindOf<Bare<ObjectAttributeReseter>>;
void ObjectAttributeReseter::ResetTransform() const { Journal(__func__, *this); }

const ComponentKind& DrawSkillAreaTip::kind = kindOf<Bare<DrawSkillAreaTip>>;
void DrawSkillAreaTip::StartDrag(double radius) const { Journal(__func__, *this, radius); }
void DrawSkillAreaTip::StopDrag() const { Journal(__func__, *this); }

// The debug drawings, like the battle debug calls below, leave nothing but their values in the
// journal.
void GameDebug::DrawCircle(const Vec3& center, double radius) { Journal(__func__, center, radius); }
void GameDebug::DrawRect(const Vec3& origin, double width, double length, const Vec3& direction) {
  Journal(__func__, origin, width, length, direction);
}
void GameDebug::DrawSector(const Vec3& origin, const Vec3& forward, double radius, double from,
                           double angle) {
  Journal(__func__, origin, forward, radius, from, angle);
}

const ComponentKind& BattleActorDebug::kind = kindOf<Bare<BattleActorDebug>>;
void BattleActorDebug::InitAITree(std::string_view tree) const { Journal(__func__, *this, tree); }
void BattleActorDebug::InitPropertyItem(std::string_view buffs) const { Journal(__func__, *this, buffs); }
void BattleActorDebug::SetAlertAndAttackRange(double alert, double attack) const {
  Journal(__func__, *this, alert, attack);
}

}  // namespace host
