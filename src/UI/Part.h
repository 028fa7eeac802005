#pragma once

#include "UI/Window.h"

namespace game::ui {

// What several windows have in common: a piece of their view with hooks of its own, one line in each.
//
//   class ArmyPanel final : public ui::Part {
//    public:
//     explicit ArmyPanel(ui::View* window) : Part(window) {}
//     void Select(int army);
//
//    private:
//     void Events() override { On("STAGINFO_TEAM1_BUTTON", [this] { Select(1); }); }
//     void Update() override { ... }
//
//     ui::Row<SoldierItem, 5> soldiers_{this, "m_Soldier"};
//   };
//
//   struct StageView : ui::View {
//     ArmyPanel armies{this};
//   };
//
// A part can stand in a cell or in another part, too. With its cell it goes, and its events end.
class Part : public View, protected Live, protected WindowBase {
 protected:
  // Its widgets are those below the object of that name, or all of the view in which it stands.
  explicit Part(View* view, std::string_view name = {})
      : Live(view, name), WindowBase(static_cast<View&>(*this)) {}

 private:
  void Bind() override {
    BindWithin(Find(name_, "part"), in_.owner);
    OnInit();
  }
  void Call(Hook hook) override { WindowBase::Call(hook); }
};

}  // namespace game::ui
