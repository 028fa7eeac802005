/*
 * Lays a cover over the screen for one step: four dim sides around a hole at the target, a hand, a
 * portrait and a text. OnShow places them from the given row and target and holds the list in
 * which the target lies. Events passes taps and drags on to NewbieGuideMgr, which lets the runs
 * decide whether the step is done. EndTarget blocks the target while the cover stays, and OnHide
 * gives the target and the list back.
 */
#include "GameSystem/Guide/UI_NewbieGuide.h"

#include <cmath>
#include <numbers>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Table.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "UI/Common/Tweens.h"
#include "UI/Common/WidgetEffects.h"
#include "UI/Window.h"
#include "host/Input.h"

namespace game {

namespace {

using host::Vec3;

struct View : ui::View {
  ui::Object targetOffset{this, "m_TargetOffset"}, mask{this, "m_Mask"}, colliders{this, "m_Colliders"};
  // Each has a corner of the hole and goes outward from there.
  ui::Texture blockers[4]{ui::Texture(this, "m_ColliderL"), ui::Texture(this, "m_ColliderT"),
                          ui::Texture(this, "m_ColliderR"), ui::Texture(this, "m_ColliderB")};
  // In the same order as the blockers, left, top, right, bottom, because CutHole moves both by one
  // index.
  ui::Texture shades[4]{ui::Texture(this, "m_MaskL"), ui::Texture(this, "m_MaskT"),
                        ui::Texture(this, "m_MaskR"), ui::Texture(this, "m_MaskB")};
  ui::Texture hole{this, "m_MaskCenter"};
  ui::PositionTween arrowAnim{this, "m_ArrowAnim"}, arrow{this, "m_Arrow"};
  ui::Bound<host::TweenerCtrl> focus{this, "m_Focus"};
  ui::Object dialog{this, "m_Dialog"}, portrait{this, "m_Portrait"};
  ui::Label text{this, "m_Label"};
};

struct Given {
  Row step;
  host::Object target;
};

// Needs a non-empty opParam, which a step with a target has. Buildings stand in the world and have
// to be projected; other targets are already part of the UI.
Vec3 PlaceOf(const Row& step, const host::Object& target) {
  const bool isBuilding = step.List("opParam").front() == "building";
  return isBuilding ? host::WorldToUI(target.Position()) : host::RelativeToUIRoot(target);
}

// From the target to where there is room: up or down near those edges of the screen, else to its wider side.
Vec3 RoomBeside(const Vec3& target) {
  // The middle of the screen is 0. At a height of 720 the edge is 120: a target at y 200 gets its
  // room below, one at y -200 above, and one at x 300, y 50 to the left.
  const double edge = host::ScreenHeight() / 6.0;
  if (std::abs(target.y) > edge) return {0, target.y < 0 ? 1 : -1, 0};
  return {target.x > 0 ? -1 : 1, 0, 0};
}

bool IsRight(const Vec3& target) {
  // At 1280 by 720 a target in the middle row is right from x 0 on, one above or below it only
  // beyond x 213.
  const bool isInMiddleRow = std::abs(target.y) <= host::ScreenHeight() / 6.0;
  return target.x > (isInMiddleRow ? 0 : host::ScreenWidth() / 6.0);
}

// Turns what points up.
Vec3 TurnTo(const Vec3& way, double more = 0) {
  // The angle counts from the right, while the picture points up unturned, hence the 90. A way of
  // {0, 1} gives 0 and {1, 0} gives -90.
  return {0, 0, std::atan2(way.y, way.x) * 180 / std::numbers::pi - 90 + more};
}

void Swing(const host::PositionTween& tween, const Vec3& from, const Vec3& to, host::TweenStyle style) {
  tween.SetStyle(style);
  Restart(tween, from, to, 1);
}

}  // namespace

// A hand points at what the player should touch, and a text tells him why. All else is dim and takes no taps.
class UI_NewbieGuide final : public ui::Window<View, Given> {
 public:
  void EndTarget() {
    // Remembered so that OnHide can enable the very same collider again.
    ended_ = given.target;
    ended_.GetComponent<host::BoxCollider>().SetEnabled(false);
  }

 private:
  void OnInit() override {
    // PointAt moves both, so their first places are kept for steps without a target.
    dialogPlace_ = view.dialog.LocalPosition();
    portraitPlace_ = view.portrait.LocalPosition();
    const host::EffectPlayer glow = InstanceEffect("Effect_UI_xinshouyindaobeiguang", view.portrait);
    glow.SetLocalPosition({25, 76, 0});
    SetRenderQueue(glow, 3024);
    // It goes on while a battle stands still.
    tapEffect_ = InstanceEffect(
        "Effect_UI_shouzhidianji", view.arrowAnim,
        {.onCreated = [](host::Object effect) { effect.AddComponent<host::UnPauseParticleSystem>(); }});
    SetRenderQueue(tapEffect_, 3100);
  }

  void Events() override {
    if (!given.step) return;
    host::RegUICameraClickEvent(scope.Late([this](const host::Object& touched) {
      // The manager hears of a touch on a blocker as well, since a step without a target ends at
      // any tap.
      if (touched.GetParent() == view.colliders) UI_NewbieGuide_OnMaskClick();
      The<NewbieGuideMgr>().OnClickCollider(touched);
    }));
    host::RegUICameraDragStartEvent(scope.Late([this] {
      // They would hide the way to the place where the player has to drop it. The next OnShow
      // brings them back.
      if (IsDrag())
        for (const host::Object& cover : {view.dialog, view.portrait, view.mask}) cover.SetActive(false);
    }));
    host::RegUICameraDragEndEvent(
        [](const host::Object& dragged) { The<NewbieGuideMgr>().OnDragEnd(dragged); });
  }

  void OnShow() override {
    view.focus.SetActive(false);
    if (!given.step) return;
    if (given.target) The<GuiEventMgr>().SetFilter(given.target.Name());
    HoldList();
    const Row step = given.step;
    view.mask.SetActive(true);
    view.dialog.SetActive(true);
    view.portrait.SetActive(step.Whole("position") != 0);
    view.arrowAnim.SetActive(bool(given.target));
    // Has to come before PointAt, which measures the label to place the dialog.
    view.text.SetText(GetText(step.Text("text")));
    given.target ? PointAt(PlaceOf(step, given.target)) : PointNowhere();
  }

  void OnHide() override {
    The<GuiEventMgr>().SetFilter({});
    // Emptying both members keeps a later hide from enabling things that this cover no longer
    // holds.
    std::exchange(ended_, {}).GetComponent<host::BoxCollider>().SetEnabled(true);
    std::exchange(list_, {}).SetEnabled(true);
    host::UnRegUICameraClickEvent();
    host::UnRegUICameraDragStartEvent();
    host::UnRegUICameraDragEndEvent();
  }

  // That in which the target lies: it would move away under the finger.
  void HoldList() {
    // Takes the nearest list above the target. While one is still held the loop doesn't run, so
    // that OnHide can release it.
    for (host::Object above = given.target.GetParent(); above && !list_; above = above.GetParent())
      list_ = above.GetComponent<host::ScrollView>();
    list_.SetEnabled(false);
  }

  bool IsDrag() const {
    return given.step.Kind<E_NewbieGuide_OpType>("opType") == E_NewbieGuide_OpType::Drag;
  }

  void PointNowhere() {
    view.dialog.SetLocalPosition(dialogPlace_);
    view.portrait.SetLocalPosition(portraitPlace_);
    // All corners meet in one point, which leaves no gap between the sides.
    for (int i = 0; i < 4; ++i)
      for (const host::Object& side : {view.blockers[i], view.shades[i]}) side.SetLocalPosition(Vec3(0));
  }

  void PointAt(const Vec3& place) {
    const Vec3 room = RoomBeside(place);
    view.targetOffset.SetLocalPosition(place);
    // The portrait stands on the other side of the target and keeps its own height.
    view.portrait.SetLocalPosition({place.x + (IsRight(place) ? -417 : 417), portraitPlace_.y, 0});
    // Leaves 30 on each side of the text. A label of 240 by 60 gives 300 by 120, so the dialog's
    // middle lies 120 + 150 = 270 beside the target or 100 + 60 = 160 above or below it; room
    // picks the axis and the sign.
    const Vec3 size(view.text.Width() + 60, view.text.Height() + 60, 0);
    view.dialog.SetLocalPosition(place + room * (Vec3(120, 100, 0) + size / 2.0));
    host::KeepInScreen(view.dialog, size);
    tapEffect_.SetActive(given.step.Kind<E_NewbieGuide_Type>("guideType") != E_NewbieGuide_Type::NonForced);
    IsDrag() ? ShowDrag(place) : ShowTap(room);
    if (const auto box = given.target.GetComponent<host::BoxCollider>()) CutHole(box.Center(), box.Size());
  }

  void ShowTap(const Vec3& room) {
    // Taps and drags share the hand but move different widgets. Each has to stop the other's tween
    // and set its place, or the hand would keep the motion of the step before.
    view.arrowAnim.Stop();
    view.arrowAnim.SetLocalPosition(Vec3(0));
    view.arrow.SetLocalEuler(TurnTo(room));
    // The hand goes to and fro between 53 and 45 from the target, on the side that has room.
    Swing(view.arrow, room * 53.0, room * 45.0, host::TweenStyle::PingPong);
  }

  // To an actor of the battle.
  void ShowDrag(const Vec3& place) {
    const std::vector<std::string> key = given.step.List("opParam");
    const BattleScene* battle = The<SceneManager>().Battle();
    // The second value of opParam names the actor. Without a battle, a second value or such an
    // actor the way leads to the middle of the screen.
    const BattleActor* actor = battle && key.size() > 1 ? battle->actors.GetActor(ToWhole(key[1])) : nullptr;
    // Relative to the target, because the tween starts from 0 there.
    const Vec3 way = (actor ? host::WorldToUI(actor->Position()) : Vec3(0)) - place;
    view.arrow.Stop();
    view.arrow.SetLocalPosition({-6, -81.4, 0});
    view.arrow.SetLocalEuler(TurnTo(way, 150));
    Swing(view.arrowAnim, Vec3(0), way, host::TweenStyle::Loop);
  }

  void CutHole(const Vec3& middle, const Vec3& size) {
    // Twice the distance from the middle, halved below. A box of 100 by 40 puts the left side at
    // {-50, -20}, the top at {-50, 20}, the right at {50, 20} and the bottom at {50, -20}, so each
    // side starts at a corner of its own and together they enclose the box.
    const Vec3 corners[]{
        {-size.x, -size.y, 0}, {-size.x, size.y, 0}, {size.x, size.y, 0}, {size.x, -size.y, 0}};
    for (int i = 0; i < 4; ++i)
      for (const host::Object& side : {view.blockers[i], view.shades[i]})
        side.SetLocalPosition(middle + corners[i] / 2.0);
    view.hole.SetLocalPosition(middle);
    view.hole.SetSize(int(size.x), int(size.y));
  }

  // Shows again where to touch, to who has touched elsewhere.
  void UI_NewbieGuide_OnMaskClick() {
    // Other steps don't insist on their target. While the focus is still showing, further touches
    // don't start it again.
    if (given.step.Kind<E_NewbieGuide_Type>("type") != E_NewbieGuide_Type::Forced || view.focus.IsActive())
      return;
    view.focus.SetActive(true);
    // Back to its beginning, since it was left wherever the last showing ended.
    view.focus.Sample(0, false);
    scope.After(1.5, [this] { view.focus.SetActive(false); });
  }

  Vec3 dialogPlace_{0}, portraitPlace_{0};
  host::EffectPlayer tapEffect_;
  host::Object ended_;     // the target of a step that is done, which takes no taps
  host::ScrollView list_;  // that is held
};

void UI_NewbieGuide_Show(const Row& step, host::Object target) { ui::Show<UI_NewbieGuide>({step, target}); }
void UI_NewbieGuide_EndTarget() {
  // Only OnHide enables the collider again, so it must not be disabled while the window is hidden.
  if (ui::IsShown<UI_NewbieGuide>()) The<UI_NewbieGuide>().EndTarget();
}

// The window's class is defined only here, so the template has to be instantiated here for its
// other users.
template ui::WindowBase& ui::Listed<UI_NewbieGuide>();

}  // namespace game
