/*
 * Draws the running battle as text: the time, a map, then a legend. FrameOf measures the ground in
 * use, and Picture makes a grid of it and turns points into cells, where a later point replaces an
 * earlier one. SquadsOf gathers the living units by squad and gives out the letters that both map
 * and legend use. Buildings are drawn before units, so a unit's letter wins a shared cell.
 */
#include "play/Battlefield.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>
#include <vector>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/TextConfigData.h"
#include "play/Widgets.h"

using namespace game;

namespace {

constexpr int columns = 100;

// The part of the ground that the map uses, its way lines included.
struct Frame {
  // Turned inside out, so that the first point taken sets both corners.
  host::Vec3 low{1e9}, high{-1e9};

  void Take(const host::Vec3& point) {
    low = glm::min(low, point);
    high = glm::max(high, point);
  }
  // Ground 198 wide gives 198 / 99 = 2 per column, as 100 columns have 99 gaps. The least width of
  // 1 prevents a division by zero when all points share one x.
  double Unit() const { return std::max(1., high.x - low.x) / (columns - 1); }  // of a column
  int Rows() const { return int((high.z - low.z) / Unit() / 2) + 1; }           // letters are twice as high
};

struct Squad {
  char letter = ' ';
  std::string soldier;
  int living = 0;
  double health = 0;
  host::Vec3 captain{0};
};

class Picture {
 public:
  explicit Picture(const Frame& frame)
      : frame_(frame), rows_(std::size_t(frame.Rows()), std::string(columns, '.')) {}

  void Draw(const host::Vec3& point, char letter) {
    const int x = int((point.x - frame_.low.x) / frame_.Unit() + 0.5);
    // Counted down from the greatest z, which is therefore on the top row; adding 0.5 rounds to
    // the nearest row.
    const int y = int((frame_.high.z - point.z) / frame_.Unit() / 2 + 0.5);
    if (x >= 0 && x < columns && y >= 0 && y < int(rows_.size()))
      rows_[std::size_t(y)][std::size_t(x)] = letter;
  }
  std::string Text() const { return fmt::format("{}\n", fmt::join(rows_, "\n")); }

 private:
  Frame frame_;
  std::vector<std::string> rows_;
};

Frame FrameOf(const BattleScene& battle) {
  Frame frame;
  for (const auto& building : battle.actors.Buildings()) frame.Take(building->Position());
  for (const auto& unit : battle.actors.Units())
    if (!unit->IsDead()) frame.Take(unit->Position());
  for (const host::Object& object : InScene())
    for (const host::Object& point : object.GetChildList())
      if (point.GetLayer() == int(E_GAMEOBJECT_LAYER::WAYPOINT)) frame.Take(point.Position());
  // A battle along a line would have no height. At least 10 of z give it rows: 6 of them when a
  // column is 1 wide (10 / 1 / 2 + 1).
  frame.low.z = std::min(frame.low.z, -5.);
  frame.high.z = std::max(frame.high.z, 5.);
  return frame;
}

std::map<int, Squad> SquadsOf(const BattleScene& battle) {
  std::map<int, Squad> squads;
  char own = 'a', enemy = 'A';
  for (const auto& unit : battle.actors.Units()) {
    // Skipped before the lookup, which would otherwise make an entry for a squad with nobody
    // alive.
    if (unit->IsDead()) continue;
    Squad& squad = squads[unit->squad.itemId];
    if (squad.living == 0) {
      // A reference to the counter of the camp, so that raising it below moves on the letter for
      // that camp's next squad.
      char& next = unit->camp == E_CAMP::ENEMY ? enemy : own;
      squad.letter = next;
      if (next != 'z' && next != 'Z') ++next;  // all further squads share the last one
      squad.soldier = GetText(unit->avatarData.name);
    }
    ++squad.living;
    squad.health += unit->currhealth;
    if (unit->IsCaptain()) squad.captain = unit->Position();
  }
  return squads;
}

}  // namespace

std::string DescribeBattlefield() {
  const BattleScene* battle = The<SceneManager>().Battle();
  if (!battle || battle->actors.Buildings().empty()) return "";
  const std::map<int, Squad> squads = SquadsOf(*battle);
  Picture picture(FrameOf(*battle));
  std::string legend;
  for (const auto& building : battle->actors.Buildings()) {
    // A fallen base stays on the map and in the legend; other fallen buildings vanish.
    if (building->battleActorType != E_BATTLE_ACTOR_TYPE::BASE_BUILDING && building->IsDead()) continue;
    const char sign = building->camp == E_CAMP::ENEMY ? '%' : building->camp ? '#' : '=';
    picture.Draw(building->Position(), sign);
    legend += fmt::format("{}  {}, health {:.0f} of {:.0f}\n", sign, building->sprite.Name(),
                          building->currhealth, building->health);
  }
  // at() finds each letter, since SquadsOf walked the same units with the same test.
  for (const auto& unit : battle->actors.Units())
    if (!unit->IsDead()) picture.Draw(unit->Position(), squads.at(unit->squad.itemId).letter);
  for (const auto& [id, squad] : squads)
    legend += fmt::format("{}  {} × {}, health {:.0f}, captain at {:.1f},{:.1f}\n", squad.letter,
                          squad.living, squad.soldier, squad.health, squad.captain.x, squad.captain.z);
  return fmt::format("{:.1f} s\n{}{}", battle->GetTime(), picture.Text(), legend);
}
