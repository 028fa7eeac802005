/*
 * Keeps the tabs of the game modes on screen and swaps the window shown with them. given.tab holds
 * the name of the current window; Switch changes it and calls ShowTab only if it differs. The tabs
 * table drives taps, level gates and red dots alike. The farming page, exploit, has no row there:
 * it is reached by its own button or show call and counts as part of the campaign tab.
 */
#include "Windows/Campaign/UI_CampaignBack.h"

#include <algorithm>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "GameSystem/DailyDungeonManager.h"
#include "GameSystem/onhookManger.h"
#include "Net/GlobalSendMessage.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "Windows/Main/MainUI_Win.h"

namespace game {

class UI_Login;

namespace {

namespace UIManger = host::UIManger;

constexpr std::string_view campaign = "UI_Campaign", exploit = "UI_Exploit";

struct Tab {
  std::string_view window;
  const char* button;
  std::string_view id;
  const char *label = nullptr, *unlockLevel = nullptr;  // of one that opens at a level of the player
  void (*ask)() = nullptr;                              // the server, at a tap
  // Returns a reference, since a tap also clears the flag through it.
  bool& (*isNew)() = nullptr;                           // whether the player should look at it
};
constexpr Tab tabs[] = {
    // The page of the armies that farm belongs to this one.
    {campaign, "m_Campaign_btn", "EXPEDITIONMAIN_CLASSIC_BUTTON"},
    {"UI_Arena", "m_Arena_btn", "EXPEDITIONMAIN_FAMOUSE_BUTTON", "m_Arena_Label", E_ParamType::Unlock_Arena,
     nullptr, []() -> bool& { return The<ArenaManager>().isRemind; }},
    {"UI_DailyDungeon", "m_Special_btn", "EXPEDITIONMAIN_DAILY_BUTTON", "m_Special_Label",
     E_ParamType::Unlock_Spec_Op, GlobalSendMessage::CSOpenGuerdonEctypeView,
     []() -> bool& { return The<DailyDungeonManager>().isRimind; }},
    {"UI_SpecOps", "m_Assault_btn", "EXPEDITIONMAIN_ASSAULT_BUTTON", "m_Assault_Label",
     E_ParamType::Unlock_Assault},
    {"UI_Challenge", "m_Challenge_btn", "EXPEDITIONMAIN_CHALLENGE_BUTTON"},
};

struct View : ui::View {
  ui::Bound<host::TabSelectMarkAnimation> mark{this, "m_BattleUIBottom"};
  ui::Object exploit{this, "m_Exploit_btn"}, lootMark{this, "m_LootMark"};
};

struct Given {
  std::string tab{campaign};  // the one that is shown, and the next time again
};

}  // namespace

// The frame around the screens of all modes, one of which it shows.
class UI_CampaignBack final : public ui::Window<View, Given> {
  // The colour is read here, before ShowGate has had a chance to grey the label; taken later, it
  // could be the grey of a locked tab.
  void OnInit() override { open_ = Label("m_Special_Label").Color(); }

  void Events() override {
    for (const Tab& tab : tabs) {
      On(tab.id, [this, &tab] {
        // On the farming page the campaign tab is already marked, and tapping it changes nothing;
        // Back leads from there to the map.
        if (tab.window == campaign && given.tab == exploit) return;
        if (tab.ask) tab.ask();
        // The flag is cleared before ShowRedDot, which reads it again and so takes the dot away.
        if (tab.isNew) tab.isNew() = false;
        ShowRedDot(tab);
        Switch(tab.window);
      });
    }
    On("EXPEDITIONMAIN_ACTIVITY_BUTTON", [this] {
      GlobalSendMessage::CSOpenOnHookView();
      Switch(exploit);
    });
    On("EXPEDITIONMAIN_BACK_BUTTON", [this] { Back(); });
    scope.On(WidgetEvent("UI_ARENA_MAIN_BACK_BTN"), [this] { Back(); });  // of the arena's page
    scope.On(GLOBAL_EVENT_SEVERMSG::EXPLOIT_STATE_UPDATE, [this] { ShowLootMark(); });
  }

  void OnShow() override {
    for (const Tab& tab : tabs) {
      ShowGate(tab);
      ShowRedDot(tab);
    }
    ShowLootMark();
    ShowTab();
  }

  void ShowGate(const Tab& tab) const {
    // A tab without an unlock level is open to everybody. The limit itself is enough: a parameter
    // of 20 opens the tab at level 20.
    const bool isOpen =
        !tab.unlockLevel || The<PlayerData>().GetLevel() >= GlobalConfig::GetParamValue(tab.unlockLevel);
    const auto button = view.root.FindChild(tab.button).GetComponent<host::Button>();
    button.SetEnabled(isOpen);
    if (tab.label) Label(tab.label).SetColor(isOpen ? open_ : host::Color{0.5, 0.5, 0.5});
  }

  void ShowRedDot(const Tab& tab) const {
    if (tab.isNew) game::ShowRedDot(view.root.FindChild(tab.button), tab.isNew());
  }

  // One finished run is enough to light the mark; those still running, the second of the pair, do
  // not count.
  void ShowLootMark() const { view.lootMark.SetActive(The<onhookManger>().GetCompleteCount().first > 0); }

  void Switch(std::string_view tab) {
    // The old name comes back from the exchange, so a switch to the tab already shown does not ask
    // for its page again.
    if (std::exchange(given.tab, tab) != tab) ShowTab();
  }

  void ShowTab() const {
    // For the farming page the search runs to the end of the table, and the mark then falls on the
    // first row, the campaign. That row must therefore stay first.
    const Tab* tab = std::ranges::find(tabs, given.tab, &Tab::window);
    view.mark.Reset((tab == std::end(tabs) ? tabs[0] : *tab).button);
    view.exploit.SetActive(given.tab == campaign);
    UIManger::ShowUITab(view.owner, given.tab);
  }

  // After a battle the hub lies over its field, and the base is loaded anew.
  void Back() {
    // The farming page lies one step below the map, so going back leads there first and leaves the
    // hub only from a tab.
    if (given.tab == exploit) return Switch(campaign);
    if (The<SceneManager>().Battle()) {
      Finish();
      MainUI_Win_OnLoadMainScene();
      UI_NewLoading_Show(3);
      return ui::Destroy<UI_Login>();
    }
    // The count is taken before Hide, while this window still has its place. If no window came
    // before it, the main screen is opened instead of leaving nothing to return to.
    const bool isAlone = UIManger::GetPreUICount(view.owner) == 0;
    Hide();
    if (isAlone) ShowMainUI();
  }

  host::Label Label(std::string_view name) const {
    return view.root.FindChild(name).GetComponent<host::Label>();
  }

  host::Color open_;  // of the label of an open tab
};

void UI_CampaignBack_ShowUI(std::string tab) { ui::Show<UI_CampaignBack>({std::move(tab)}); }

void UI_CampaignBack_ShowExploitUI() {
  UI_CampaignBack_ShowUI(std::string(exploit));
  GlobalSendMessage::CSOpenOnHookView();
}

template ui::WindowBase& ui::Listed<UI_CampaignBack>();

}  // namespace game
