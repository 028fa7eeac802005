#include <gtest/gtest.h>

#include "UI/List.h"
#include "UI/Window.h"
#include "play/Driver.h"

namespace game {

class UI_Language_Choice;

namespace {

struct LanguageCell : ui::View {
  ui::Sprite button{this, "m_Language_Btn"};
};
struct LanguageView : ui::View {
  ui::List<LanguageCell> languages{this, "m_Language_Item", "m_Grid"};
};

// The names of the visible cells, each with a mark once it has been filled.
std::string Shown(const host::Object& grid) {
  std::string names;
  for (const host::Object& cell : grid.GetChildList())
    if (cell.IsActive())
      names += cell.Name().substr(7) +
               cell.FindChild("m_Language_Btn").GetComponent<host::Sprite>().SpriteName() + " ";
  return names;
}

TEST(List, KeepsItsCells) {
  Driver play;
  play.Start();
  LanguageView view;
  view.Bind(ui::Show<UI_Language_Choice>(), "UI_Language_Choice");
  auto& list = view.languages;
  const host::Object grid = view.root.FindChild("m_Grid");
  EXPECT_EQ(Shown(grid), "");
  list.SetCount(5);
  for (int i = 0; i < 5; ++i) list[i].button.SetSpriteName("*");
  list.SetCount(3);
  EXPECT_EQ(Shown(grid), "1* 2* 3* ");
  EXPECT_EQ(&list.Add(), &list[3]);
  EXPECT_EQ(Shown(grid), "1* 2* 3* 4* ");
  EXPECT_EQ(list.IndexOf(list[3].button), 3);
  EXPECT_EQ(list.IndexOf(grid), -1);
  list.SetPlaces(std::vector<host::Vec2>(6, {7, 8}));
  EXPECT_EQ(Shown(grid), "1* 2* 3* 4* 5* 6 ");
  EXPECT_EQ(list[4].root.LocalPosition(), host::Vec3(0));
  EXPECT_EQ(list[5].root.LocalPosition(), host::Vec3(7, 8, 0));
  list.Clear();
  list.Add();
  EXPECT_EQ(Shown(grid), "1 ");
}

}  // namespace

}  // namespace game
