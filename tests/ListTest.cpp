/*
 * Checks how a list of window cells grows, shrinks and reuses its cells, on a real window of the
 * game. A test marks cells with a sprite name, and Shown lists the visible ones with their marks,
 * which tells a kept cell from a fresh one.
 */
#include "UI/List.h"
#include "tests/Play.h"

namespace game {

namespace {

struct LanguageCell : ui::View {
  ui::Sprite button{this, "m_Language_Btn"};
};
struct LanguageView : ui::View {
  ui::List<LanguageCell> languages{this, "m_Language_Item", "m_Grid"};
};

using List = Play;

// The visible cells by number, each with the sprite that a test gave it.
std::string Shown(const host::Object& grid) {
  std::string cells;
  // Hidden cells are still children of the grid, so they are found too and must be skipped.
  for (const auto& button : grid.FindAllChildWithComponent<host::Sprite>())
    if (button.IsActiveInHierarchy())
      cells += button.GetParent().Name().substr(7) + button.SpriteName() + " ";
  return cells;
}

TEST_F(List, KeepsItsCells) {
  Show("UI_Language_Choice");
  LanguageView view;
  view.Bind(host::FindObject("UI_Language_Choice"), "UI_Language_Choice");
  auto& list = view.languages;
  const host::Object grid = view.root.FindChild("m_Grid");
  EXPECT_EQ(Shown(grid), "");
  list.SetCount(5);
  for (int i = 0; i < 5; ++i) list[i].button.SetSpriteName("*");
  // Cells 4 and 5 are hidden, not destroyed: Add brings back the fourth with its mark.
  list.SetCount(3);
  EXPECT_EQ(Shown(grid), "1* 2* 3* ");
  EXPECT_EQ(&list.Add(), &list[3]);
  EXPECT_EQ(Shown(grid), "1* 2* 3* 4* ");
  EXPECT_EQ(list.IndexOf(list[3].button), 3);
  EXPECT_EQ(list.IndexOf(grid), -1);
  // Six places raise the count to 6. Only the cell that is created for it takes its place; the
  // fifth is reused and stays where it was.
  list.SetPlaces(std::vector<host::Vec2>(6, {7, 8}));
  EXPECT_EQ(Shown(grid), "1* 2* 3* 4* 5* 6 ");
  EXPECT_NE(list[4].root.LocalPosition(), host::Vec3(7, 8, 0));
  EXPECT_EQ(list[5].root.LocalPosition(), host::Vec3(7, 8, 0));
  // Clear drops the cells themselves, so the next one comes without a mark.
  list.Clear();
  list.Add();
  EXPECT_EQ(Shown(grid), "1 ");
}

}  // namespace

}  // namespace game
