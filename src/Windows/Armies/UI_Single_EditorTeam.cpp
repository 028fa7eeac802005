/*
 * Gives a game mode a screen for its single army. The window joins an ArmyPanel with an optional
 * resource bar and one tab of the mode. The pickers open as tabs of the same window, so each time
 * one closes, the mode's own tab is shown again.
 */
#include "Windows/Armies/UI_Single_EditorTeam.h"

namespace game {

namespace {

struct View : ui::View {
  ArmyPanel army{this,
                 {.card = {.icon = "i_Soldier_Icon",
                           .background = "i_Sprite_kuang",
                           .name = "i_Name",
                           .level = "i_Level"},
                  .deleteButton = "i_DeleteBtn",
                  .pickSoldiers = "SINGLEEDITORTEAM_EDITORTEAM_BUTTON",
                  .pickGeneral = "SINGLEEDITORTEAM_SELECTGENERAL_BUTTON",
                  .deleteSoldier = "SINGLEEDITORTEAM_DELETESOLDIER_BUTTON"}};
  TopResource resources{this};
};

}  // namespace

class UI_Single_EditorTeam final : public ui::Window<View, SingleEditorTeam> {
  void Events() override {
    On("SINGLEEDITORTEAM_BACK_BUTTON", [this] { Hide(); });
  }

  void OnShow() override {
    // The panel keeps this function and calls it for later refreshes, so it holds its own copy of
    // the mode and doesn't depend on what the window is given next.
    view.army.Show([mode = given] {
      EditedArmy army = mode.army();
      // Set on each call and for both pickers, in place of an onClose that the mode may have set
      // itself.
      army.soldiers.onClose = army.generals.onClose = [tab = mode.tab] { UI_Single_EditorTeam_ShowTab(tab); };
      return army;
    });
    view.resources.root.SetActive(given.resources.has_value());
    if (given.resources) view.resources.SetShowType(*given.resources);
    UI_Single_EditorTeam_ShowTab(given.tab);
  }
};

void Show_UI_EditorSingleTeam(SingleEditorTeam mode) { ui::Show<UI_Single_EditorTeam>(std::move(mode)); }

void UI_Single_EditorTeam_ShowTab(std::string_view tab) {
  host::UIManger::ShowUITab(ClassName<UI_Single_EditorTeam>(), tab);
}

template ui::WindowBase& ui::Listed<UI_Single_EditorTeam>();

}  // namespace game
