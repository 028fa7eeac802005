/*
 * Turns a press, drag and release on a skill button into a cast at a point on the ground. The
 * press stops the camera's drag and borrows an area marker from the battle's pool; the release
 * gives both back before it decides whether to cast. StopAiming is the one way out of aiming, so a
 * new press, a release and the hiding of the window all go through it.
 */
#include "Windows/Battle/BattleSkills.h"

#include <cmath>

#include "Battle/BattleScene.h"
#include "host/Ground.h"
#include "host/Presentation.h"

namespace game {

namespace {

// Whether a point of the screen lies on a widget.
bool isInBoxCollider(const host::Vec3& pixel, const host::Object& widget) {
  const host::Vec3 middle = host::UICamera().WorldToScreen(widget.Position());
  const host::Vec3 size = widget.GetComponent<host::BoxCollider>().Size();
  // The distance from the middle is doubled to compare it with the full size: a box 100 wide takes
  // points less than 50 to either side, its edge not included.
  return std::abs(pixel.x - middle.x) * 2 < std::abs(size.x) &&
         std::abs(pixel.y - middle.y) * 2 < std::abs(size.y);
}

BattleScene* Battle() { return The<SceneManager>().Battle(); }

}  // namespace

void BattleSkills::Events() {
  if (!Battle()) return;
  On("UI_BATTLE_SKILLPRESS", [this](host::Object button) {
    if (const BattleSkill* skill = SkillOf(button)) BeginSkill(*skill);
  });
  On("UI_BATTLE_SKILLPRESS", host::Press::PressUp, [this](host::Object button) {
    if (const BattleSkill* skill = SkillOf(button)) EndSkill(*skill, button);
  });
  using namespace UI_Battle_Event;
  // A step counts the skills from 1, the slots count from 0.
  scope.On(UPDATE_SKILLCD, [this](const CooldownStep& step) { slots_[step.index - 1].UpdateCD(step); });
  scope.On(ENABLE_SKILL_BTN, [this](bool on) { Enable(on); });
  scope.On(UNLOCK_GENERAL_SKILL, [this] { slots_[0].button.SetEnabled(true); });
}

void BattleSkills::OnShow() {
  if (!Battle()) return;
  slots_.Fill(Battle()->selfPlayerData.skillList, &BattleSkillSlot::Show);
  grid_.Reposition();
}

void BattleSkills::OnHide() { StopAiming(); }

void BattleSkills::Enable(bool on) const {
  for (const BattleSkillSlot& slot : slots_) slot.button.SetEnabled(on);
}

// Works because OnShow fills the slots in the order of the skill list, so a slot's place is also
// the skill's. Null for a slot beyond the end of the list.
const BattleSkill* BattleSkills::SkillOf(const host::Object& button) const {
  const int place = slots_.IndexOf(button);
  const auto& skills = Battle()->selfPlayerData.skillList;
  return place >= 0 && place < int(skills.size()) ? &skills[std::size_t(place)] : nullptr;
}

void BattleSkills::BeginSkill(const BattleSkill& skill) {
  // Ends an aim that is still running, so that its marker is back in the pool before area_ is
  // overwritten.
  StopAiming();
  host::GetCameraFollow().SetDragEnable(false);
  const Row row = skill.SkillConfig;
  hud_.SetActive(true);
  Tint(row);
  area_ = Battle()->pool.GetItem(row.Text("prompt"));
  // Without a marker the aim goes on unseen, and the release can still cast.
  if (!area_) return;
  MarkArea(row.Text("ICON"));
  area_.obj.AddComponent<host::DrawSkillAreaTip>().StartDrag(row.Number("Radius") / 5);
}

void BattleSkills::Tint(const Row& skill) const {
  const std::vector<std::string> color = skill.List("framecolor");
  const auto part = [&](std::size_t i) {
    // Parts from 0 to 255 become 0 to 1, so 51 gives 0.2. A missing or unreadable part counts as
    // 0.
    return i < color.size() ? ToNumber(color[i]).value_or(0) / 255 : 0;
  };
  for (const auto& sprite : hud_.FindAllChildWithComponent<host::Sprite>())
    sprite.SetColor({part(0), part(1), part(2)});
}

// A marker that was used before has its sign already.
void BattleSkills::MarkArea(const std::string& sign) const {
  if (area_.obj.FindChild(sign)) return;
  const LuaGameObjectPoolItemRef icon = Battle()->pool.GetItem(sign);
  if (!icon) return;
  // The name is what the search above finds when the pool hands out this marker again.
  icon.obj.SetName(sign);
  icon.obj.SetParent(area_.obj);
  icon.obj.SetLocalPosition(host::Vec3(0));
  icon.obj.SetLocalScale(host::Vec3(0.08));
}

void BattleSkills::StopAiming() {
  // The active hud is the sign that an aim is running, with or without a marker. A second call
  // therefore does nothing.
  if (!hud_.IsActive()) return;
  hud_.SetActive(false);
  host::GetCameraFollow().SetDragEnable(true);
  if (!area_) return;
  area_.obj.GetComponent<host::DrawSkillAreaTip>().StopDrag();
  if (BattleScene* battle = Battle()) battle->pool.ReturnItem(area_);
  area_ = {};
}

void BattleSkills::EndSkill(const BattleSkill& skill, const host::Object& button) {
  // Comes first so that the camera and the marker are restored on the cancelling paths too.
  StopAiming();
  const host::Vec3 pointer = host::PointerPosition();
  if (isInBoxCollider(pointer, cancelSkill_) || isInBoxCollider(pointer, button)) return;
  auto point = host::GetRayCastHitbyRay_dm(host::MainCamera().ScreenRay(pointer), "terrainLayer");
  if (!point) return;
  constexpr double anywhere = 100000;
  // Only the height is taken from the sampled ground; x and z stay where the ray hit. If no ground
  // is found, the height of the hit stays as well.
  if (const auto ground = host::SamplePosition(*point, anywhere)) point->y = ground->y;
  Battle()->selfPlayerData.TryToReleaseAdjutantSkill(skill.ID, *point);
}

}  // namespace game
