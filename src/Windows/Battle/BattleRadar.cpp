/*
 * Draws the battlefield as a strip with an icon for each unit and base. Start finds both ends of
 * the field and listens for births and deaths, which add and remove icons by actor id. Update then
 * moves the icons each time, and Place turns a position on the field into one on the strip. Place
 * also widens the bar that shows how far the player's own actors have come. Clear ends the
 * listening and resets it all, and Start calls it first.
 */
#include "Windows/Battle/BattleRadar.h"

#include <algorithm>
#include <cmath>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

using namespace AtlasResourceMapping;

namespace {

// The second name is tried only if the first finds nothing. The result may still be empty, and
// then Start stops before it shows the panel or listens to events.
host::Object FindEnd(const char* name, const char* otherName) {
  const host::Object end = host::FindObject(name);
  return end ? end : host::FindObject(otherName);
}

const SoldierBasic* SoldierOf(const BattleActor& actor) {
  const BattleUnitActor* unit = actor.AsUnit();
  return unit ? &unit->avatarData : nullptr;
}

AtlasResourceMapping::Icon PictureOf(const BattleActor& actor) {
  // The pictures are given in the order own, enemy, ally. A camp that is neither PLAYER nor FRIEND
  // gets the enemy's.
  const auto of = [&](const auto& own, const auto& enemy, const auto& ally) {
    return actor.camp == E_CAMP::PLAYER ? own : actor.camp == E_CAMP::FRIEND ? ally : enemy;
  };
  const SoldierBasic* soldier = SoldierOf(actor);
  if (!soldier) return of(radar27, radar26, radar30);
  if (soldier->type == E_SOLDIERTYPE::INFANTRY) return of(radar15, radar16, radar31);
  if (soldier->type == E_SOLDIERTYPE::TANK) return of(radar14, radar17, radar28);
  const bool isGun = soldier->secondType == E_SOLDIERSECONDTYPE::ARTILLERY ||
                     soldier->secondType == E_SOLDIERSECONDTYPE::SELFPROPELLEDARTILLERY;
  return isGun ? of(radar22, radar23, radar30) : of(radar24, radar25, radar29);
}

host::Object Copy(const host::Sprite& sprite, std::string_view name, const host::Object& parent) {
  const host::Object copy = sprite.Clone();
  copy.SetName(name);
  copy.SetParent(parent);
  copy.SetActive(true);
  return copy;
}

void Face(const host::Object& icon, bool isMirrored) { icon.SetLocalScale({isMirrored ? -1 : 1, 1, 1}); }

}  // namespace

void BattleRadar::Start() {
  Clear();
  const host::Object enemyEnd = FindEnd("end_map_01", "end_enemy"),
                     playerEnd = FindEnd("end_map_02", "end_player");
  if (!enemyEnd || !playerEnd) return;
  enemyEnd_ = enemyEnd.Position().x;
  playerEnd_ = playerEnd.Position().x;
  panel_.SetActive(true);
  own_.SetSize(0, own_.Height());

  using namespace GLOBAL_EVENT_BATTLE;
  scope.On(SOLDIER_BORN, [this](E_CAMP, BattleUnitActor& unit) { Add(unit); });
  scope.On(BUILDING_BORN, [this](E_CAMP, BattleActor& base) { Add(base); });
  const auto remove = [this](E_CAMP, const BattleActor& actor) {
    const auto icon = icons_.find(actor.actorId);
    // An actor that was born before Start has no icon, so its death is passed over.
    if (icon == icons_.end()) return;
    icon->second.widget.Destroy();
    icons_.erase(icon);
  };
  scope.On(SOLDIER_DEATH, remove);
  scope.On(BUILDING_DEATH, remove);
}

void BattleRadar::Clear() {
  scope.End();
  for (const auto& [actor, icon] : icons_) icon.widget.Destroy();
  icons_.clear();
  furthest_ = 0;
}

void BattleRadar::Add(const BattleActor& actor) {
  const host::Object widget = Copy(template_, std::to_string(actor.actorId), template_.GetParent());
  widget.SetLocalPosition(host::Vec3(0));
  const SoldierBasic* soldier = SoldierOf(actor);
  if (soldier && soldier->isBoss) {
    // The mark hangs on the icon, so it moves and is mirrored with it.
    const auto mark = Copy(template_, "boss_sign", widget).GetComponent<host::Sprite>();
    mark.SetLocalPosition({0, -24, 0});
    mark.SetSize(80, 80);
    SetIconWithAtlasResourceMapping(mark, boss_sign);
  }
  const auto sprite = widget.GetComponent<host::Sprite>();
  SetIconWithAtlasResourceMapping(sprite, PictureOf(actor));
  sprite.MakePixelPerfect();
  // The icon is stored first, and Place gets the stored one. An own actor thus counts for the bar
  // from its birth.
  Place(icons_[actor.actorId] = {actor.sprite, widget, actor.camp == E_CAMP::PLAYER});
  // Until it moves, the camp decides which way it looks: enemies start mirrored, as if moving
  // towards smaller x.
  Face(widget, actor.camp == E_CAMP::ENEMY);
}

// It looks the way that it has moved.
void BattleRadar::Update() {
  for (const auto& [actor, icon] : icons_) {
    const double before = icon.widget.LocalPosition().x;
    Place(icon);
    const double way = icon.widget.LocalPosition().x - before;
    // Measured on the strip, not on the field. Shifts of up to 0.5 don't turn the icon, so it
    // doesn't flicker when an actor barely moves.
    if (std::abs(way) > 0.5) Face(icon.widget, way < 0);
  }
}

void BattleRadar::Place(const Icon& icon) {
  const double x = icon.actor.Position().x;
  host::Vec3 place = icon.widget.LocalPosition();
  // The strip's middle is 0, hence the half: with a width of 400, a share of 0.25 lies at -100 and
  // a share of 1 at 200.
  place.x = (ShareOfField(x) - 0.5) * strip_.Width();
  icon.widget.SetLocalPosition(place);
  if (!icon.isOwn) return;
  // The greatest x so far, counted from 0, so the bar doesn't shrink when own actors fall back or
  // die.
  furthest_ = std::max(furthest_, x);
  own_.SetSize(int(ShareOfField(furthest_) * strip_.Width()), own_.Height());
}

// The share is 0 at enemyEnd_ and 1 at playerEnd_, and positions outside are clamped. With ends at
// 10 and 210, x = 60 gives 50 / 200 = 0.25 and x = 250 gives 1. The clamp needs enemyEnd_ to be
// the smaller x; the other way round each position would give 0.
double BattleRadar::ShareOfField(double x) const {
  const double length = std::abs(playerEnd_ - enemyEnd_);
  const double inside = std::max(enemyEnd_, std::min(x, playerEnd_));
  // If both ends have the same x, the 200 avoids a division by zero and the share is 0.
  return std::abs(inside - enemyEnd_) / (length > 0 ? length : 200);
}

}  // namespace game
