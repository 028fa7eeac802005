/*
 * Holds the kinds of list a view can have to one behaviour, whether their cells are cloned, loaded
 * from a prefab, reused by a scrolling grid or already numbered in the layout. The fixture binds
 * one board with all of them. ExpectFamily then runs the same fills over each, and the later tests
 * cover what sets single kinds apart.
 */
#include "UI/List.h"
#include "host/headless/Assets.h"
#include "host/headless/Components.h"
#include "tests/Play.h"

namespace game {

namespace {

// The hint has a fixed text from the layout. It shows that a cell was really bound, as no test
// writes to it.
constexpr const char* layouts = R"([Board]
m_Grid            grid
  m_Item          widget
    Name          label
    Hint          label text=90022
m_Rewards         grid
m_Cards           UIDynamicGrid
m_Slots
  m_Slot1         widget
    Name          label
    Hint          label text=90022
  m_Slot2         widget
    Name          label
    Hint          label text=90022
  m_Slot3         widget
    Name          label
    Hint          label text=90022

[Board_Item]
Name              label
Hint              label text=90022
)";

struct Cell : ui::View {
  ui::Label name{this, "Name"}, hint{this, "Hint"};
  void Show(const std::string& text) { name.SetText(text); }
};

struct BoardView : ui::View {
  // The template is a child of the grid here, while the next two lists load their cells from a
  // layout of their own.
  ui::List<Cell> clones{this, "m_Item"};
  ui::PrefabList<Cell> prefabs{this, "m_Rewards", "Board_Item"};
  ui::DynamicList<Cell> reused{this, "m_Cards", "Board_Item"};
  // The number is added to the name, giving m_Slot1 to m_Slot3. In the path below # marks where it
  // goes.
  ui::Row<Cell, 3> numbered{this, "m_Slot"};
  ui::Row<ui::Label, 3> names{this, "m_Slots/m_Slot#/Name"};
};

struct List : Play {
  void SetUp() override {
    Play::SetUp();
    // The layout must be known before the board can be loaded from it.
    host::headless::AddLayouts(layouts);
    view.Bind(host::LoadResource("Board").Clone(), "Board");
  }

  BoardView view;
};

using Texts = std::vector<std::string>;

// Collects the names in display order. The number of texts so far is also the next place to ask
// for, and the first empty object ends the loop.
Texts ShownTexts(const host::Object& list) {
  Texts texts;
  while (const host::Object cell = ui::ShownCell(list, int(texts.size())))
    texts.push_back(cell.FindChild("Name").GetComponent<host::Label>().Text());
  return texts;
}

template <class Cells>
void ExpectFamily(Cells& cells, const host::Object& list) {
  // The fills grow, shrink and end empty, so cells left from a longer fill must disappear and
  // later texts must replace older ones.
  for (const Texts& texts : {Texts{"Ada", "Grace"}, Texts{"Ada", "Grace", "Joan"}, Texts{"Edith"}, Texts{}}) {
    cells.Fill(texts, &Cell::Show);
    EXPECT_EQ(ShownTexts(list), texts);
    int place = 0;
    for (Cell& cell : cells) {
      EXPECT_EQ(cell.hint.Text(), "Leave");
      // A widget inside a cell leads back to that cell and its place. The list lies in no cell, so
      // it gives null.
      EXPECT_EQ(cells.Of(cell.name), &cell);
      EXPECT_EQ(cells.IndexOf(cell.name), place++);
    }
    // Iteration must stop at the shown cells, even if more exist from an earlier fill.
    EXPECT_EQ(place, int(texts.size()));
    EXPECT_EQ(cells.Of(list), nullptr);
  }
}

TEST_F(List, IsOneFamilyWhateverItsCellsComeFrom) {
  ExpectFamily(view.clones, view.root.FindChild("m_Grid"));
  ExpectFamily(view.prefabs, view.root.FindChild("m_Rewards"));
  ExpectFamily(view.reused, view.root.FindChild("m_Cards"));
  ExpectFamily(view.numbered, view.root.FindChild("m_Slots"));
}

TEST_F(List, ARowHasNoMorePlacesThanItsWidgets) {
  // There are three widgets, so the fourth text is dropped.
  view.names.Fill(Texts{"1", "2", "3", "4"}, &host::Label::SetText);
  EXPECT_EQ(ShownTexts(view.root.FindChild("m_Slots")), (Texts{"1", "2", "3"}));
  EXPECT_EQ(view.names[2].Text(), "3");
}

// The headless grid has a cell for every item. Another host's scrolls, and asks as items come into view.
TEST_F(List, AReusedCellShowsWhatItsGridAsksFor) {
  view.reused.Fill(Texts{"Ada", "Grace", "Joan"}, &Cell::Show);
  const host::Object grid = view.root.FindChild("m_Cards"), first = grid.GetChild(0);
  // Takes the callback that the list gave its grid, to play the part of a host that scrolls.
  const auto ask = host::headless::FindData<host::headless::DynamicGridData>(grid)->own.onUpdate;
  // The first cell now shows item 2, so Joan appears twice: in the reused cell and in the one she
  // had before.
  ask(first, 2);
  EXPECT_EQ(ShownTexts(grid), (Texts{"Joan", "Grace", "Joan"}));
  // The index is that of the item shown, not the cell's place in the grid, which is still 0.
  EXPECT_EQ(view.reused.IndexOf(first), 2);
  // Three items end at index 2, so this request is ignored and the cell keeps its text.
  ask(first, 3);
  EXPECT_EQ(ShownTexts(grid)[0], "Joan");
}

TEST_F(List, KeepsItsClones) {
  auto& list = view.clones;
  const host::Object grid = view.root.FindChild("m_Grid");
  list.Fill(Texts{"1", "2", "3", "4", "5"}, &Cell::Show);
  // The last two clones are hidden, not destroyed. Add therefore brings back the fourth, still
  // with its text "4".
  list.SetCount(3);
  EXPECT_EQ(&list.Add(), &list[3]);
  EXPECT_EQ(ShownTexts(grid), (Texts{"1", "2", "3", "4"}));
  // Six places need one clone more than there are. The five old ones return with their texts, and
  // the sixth is new and empty.
  list.SetPlaces(std::vector<host::Vec2>(6, {7, 8}));
  EXPECT_EQ(ShownTexts(grid), (Texts{"1", "2", "3", "4", "5", ""}));
  // An existing clone stays where it was; the new one takes the given place.
  EXPECT_NE(list[4].root.LocalPosition(), host::Vec3(7, 8, 0));
  EXPECT_EQ(list[5].root.LocalPosition(), host::Vec3(7, 8, 0));
  // Clear really drops the clones: the next cell is empty and its number starts at 1 again.
  list.Clear();
  list.Add();
  EXPECT_EQ(ShownTexts(grid), Texts{""});
  EXPECT_EQ(list[0].root.Name(), "ItemBox1");
}

}  // namespace

}  // namespace game
