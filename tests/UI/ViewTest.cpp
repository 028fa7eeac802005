/*
 * Checks how a view finds its widgets and how its parts follow the hooks of their window. Parts
 * and window write each hook into one shared string, in small letters for a part and capitals for
 * the window, so a single comparison covers both the calls and their order. The fixture loads the
 * board, which already runs the first hooks, and the tests then call the others by hand. Messages
 * about news show whether a part is listening.
 */
#include "Framework/Fault.h"
#include "UI/List.h"
#include "UI/Part.h"
#include "host/Entry.h"
#include "host/headless/Assets.h"
#include "tests/Play.h"

namespace game {

namespace {

// Text occurs three times at different depths, so a bare name is ambiguous and its search order
// matters.
constexpr const char* layouts = R"([Board]
m_Bar
  Text            label
m_Item            widget
  Text            label
  Icon
    Text          label text=90022
)";

std::string told;  // by the parts and the window, in its order

const Event<std::string> news{"NEWS"};

class Ticker final : public ui::Part {
 public:
  Ticker(ui::View* view, std::string_view name) : Part(view, name) {}

 private:
  void OnInit() override { told += "init "; }
  void Events() override {
    // The subscription belongs to the part's scope, which is how it ends when the part is hidden
    // or its cell is destroyed.
    scope.On(news, [this](const std::string& text) { text_.SetText(text); });
  }
  void OnShow() override { told += "show "; }
  void Update() override { told += "update "; }
  void OnResume() override { told += "resume "; }
  void OnHide() override { told += "hide "; }

  ui::Label text_{this, "Text"};
};

struct TickerCell : ui::View {
  // An empty name puts the part on the root of the cell, so its label and the one below are the
  // same widget.
  Ticker ticker{this, ""};
  ui::Label text{this, "Text"};
};

struct BoardView : ui::View {
  Ticker ticker{this, "m_Bar"};
  ui::List<TickerCell> cells{this, "m_Item"};
  ui::Label text{this, "m_Bar/Text"};
};

class Board final : public ui::Window<BoardView> {
 public:
  using Window::view;

 private:
  void OnInit() override { told += "INIT "; }
  void OnShow() override { told += "SHOW "; }
  void Update() override { told += "UPDATE "; }
  void OnResume() override { told += "RESUME "; }
  void OnHide() override { told += "HIDE "; }
};

struct View : Play {
  void SetUp() override {
    Play::SetUp();
    // The string is global and would carry over from the test before.
    told.clear();
    host::headless::AddLayouts(layouts);
    board.Load("Board", host::LoadResource("Board").Clone());
  }
  // Empties the string as it is read, so a check sees what came since the last one.
  static std::string Told() { return std::exchange(told, ""); }

  Board board;
};

TEST_F(View, FindsWidgetsByNameAndPath) {
  struct : ui::View {
    // A bare name takes the first match in the tree, the Text of m_Bar. A path names one widget
    // exactly.
    ui::Label first{this, "Text"}, exact{this, "m_Item/Icon/Text"};
    // Without a name the member is the root itself.
    ui::Object self{this};
  } view;
  view.Bind(board.view.root, "Board");
  EXPECT_EQ(view.first.GetParent().Name(), "m_Bar");
  EXPECT_EQ(view.exact.Text(), "Leave");
  EXPECT_EQ(view.self, view.root);
}

TEST_F(View, NamesWhatALayoutLacks) {
  // The four ways to fail: no such name, a path that doesn't start at the root, a widget of
  // another type, and a root without a label. The last is reported by the root's own name.
  const std::pair<const char*, const char*> cases[] = {{"m_Btn", "Board has no Label m_Btn"},
                                                       {"Icon/Text", "Board has no Label Icon/Text"},
                                                       {"m_Bar", "Board has no Label m_Bar"},
                                                       {"", "Board has no Label Board(Clone)"}};
  for (const auto& [name, fault] : cases) {
    ui::View view;
    // The label registers with the view here and is looked up in Bind, so that is where the fault
    // is thrown.
    const ui::Label label(&view, name);
    try {
      view.Bind(board.view.root, "Board");
      ADD_FAILURE() << name;
    } catch (const Fault& caught) {
      EXPECT_STREQ(caught.what(), fault);
    }
  }
}

TEST_F(View, PartsHaveTheHooksOfTheirWindow) {
  board.view.cells.Add();
  // Loading ran the bar's part and then the window. The cell's part is made by Add, so it comes
  // last.
  EXPECT_EQ(Told(), "init INIT init ");
  board.Call(Hook::OnShow);
  board.Call(Hook::Update);
  board.Call(Hook::OnResume);
  Brocast(news, "rain");
  board.Call(Hook::OnHide);
  // There are two parts, in the bar and in the cell, and both run before the window in each hook,
  // hiding included.
  EXPECT_EQ(Told(), "show show SHOW update update UPDATE resume resume RESUME hide hide HIDE ");
  Brocast(news, "sun");
  // The second message came after hiding, so the label keeps the first.
  EXPECT_EQ(board.view.text.Text(), "rain");
  board.view.cells.Add();
  EXPECT_EQ(Told(), "init ");  // the window isn't shown
}

TEST_F(View, APartInACellLivesAsLongAsItsCell) {
  // Drops what loading wrote in the set-up.
  Told();
  board.view.cells.Add();
  EXPECT_EQ(Told(), "init ");
  board.Call(Hook::OnShow);
  EXPECT_EQ(Told(), "show show SHOW ");
  board.view.cells.Add();
  // A cell added to a shown window has its part shown at once, since the window's own OnShow is
  // over.
  EXPECT_EQ(Told(), "init show ");
  Brocast(news, "rain");
  EXPECT_EQ(board.view.cells[1].text.Text(), "rain");
  // The parts go with their cells. The update below reaches the bar's part alone, and the second
  // message finds no listener in a dead cell.
  board.view.cells.Clear();
  Brocast(news, "sun");
  board.Call(Hook::Update);
  EXPECT_EQ(Told(), "update UPDATE ");
}

}  // namespace

}  // namespace game
