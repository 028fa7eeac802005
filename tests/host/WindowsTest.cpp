/*
 * Checks the window manager with stories: short texts of commands, and the exact hook calls that
 * must follow from them. Do turns one command into a call to UIManger, and DoAll runs a list of
 * them, both for the story itself and from inside hooks, which is how a hook changes the windows
 * while another change is under way. The hooks write their names into TheGame(), and Take returns
 * them in order. Separate tests cover endless rings, states, log levels, counts and updates.
 */
#include <sstream>

#include "host/headless/Assets.h"
#include "host/headless/Device.h"
#include "host/headless/Windows.h"
#include "tests/host/HostGame.h"

namespace host {

namespace {

using headless::Tick;

// "show Full", "tab Full Tab", "hide Tab", "all" (ends all windows), "tick", "fault"
void Do(const std::string& command) {
  // Missing words stay empty. A verb that matches none of these does nothing and gives no error,
  // so a mistyped command looks like one without effect.
  std::istringstream words(command);
  std::string verb, window, tab;
  words >> verb >> window >> tab;
  if (verb == "show") UIManger::ShowUIWindow(window);
  if (verb == "tab") UIManger::ShowUITab(window, tab);
  if (verb == "hide") UIManger::HideUI(window);
  if (verb == "finish") UIManger::FinishUIWindow(window);
  if (verb == "destroy") UIManger::DestroyUI(window);
  if (verb == "all") UIManger::FinishAllUI();
  if (verb == "tick") Tick();
  if (verb == "fault") throw std::runtime_error("a fault");
}

void DoAll(const std::string& commands) {
  std::istringstream list(commands);
  // ws drops the blanks after a comma. An empty text gives no command, and an exception from one
  // command skips the rest of its list.
  for (std::string command; std::getline(list >> std::ws, command, ',');) Do(command);
}

class HostWindows : public HostTest {
 protected:
  HostWindows() {
    // To be shown, a window needs both an entry here, which gives its type, and a layout to load.
    // These layouts are a bare root, since the stories are about order and not content.
    TheGame().windows = {
        {"Base", E_UIType::BaseUI}, {"Full", E_UIType::FullScreen}, {"Full2", E_UIType::FullScreen},
        {"Tab", E_UIType::Tab},     {"Tab2", E_UIType::Tab},        {"Dialog", E_UIType::ModalDialog},
        {"Top", E_UIType::Topest},  {"Loading", E_UIType::Loading}, {"Again", E_UIType::ReconnectDialog}};
    for (const auto& [name, layer] : TheGame().windows) headless::AddLayouts("[" + name + "]\n");
  }

  static std::string Shown() {
    std::string names;
    // ShownWindows goes from front to back, so putting a name before the earlier ones turns the
    // order round. A blank follows the last name too, as in "Base Full ".
    for (const headless::ShownWindow& window : headless::ShownWindows()) names = window.name + " " + names;
    return names;
  }
};

struct Story {
  std::string name;
  std::string before;                       // happens first, unseen
  std::map<std::string, std::string> when;  // what hooks do
  // calls leaves out what before caused, but includes the calls that follow from commands run
  // inside hooks.
  std::string then, calls;
  std::string shown;  // at the end, from back to front
};

// googletest finds this through the argument's namespace and prints the story's name instead of
// its bytes.
void PrintTo(const Story& story, std::ostream* out) { *out << story.name; }

const std::vector<Story> stories = {
    {"ShownTwiceLoadedOnce",
     "",
     {},
     "show Full, hide Full, show Full",
     "Full.Init Full.OnShow Full.OnHide Full.OnShow",
     "Full "},
    {"ShownAgainStartsAnewInFront",
     "show Full, tab Full Tab, show Full2",
     {},
     "show Full",
     "Tab.OnHide Full.OnHide Full.OnShow Full2.OnStop",
     "Full2 Full "},
    {"DestroyedIsLoadedAnew",
     "show Full",
     {},
     "destroy Full, show Full",
     "Full.OnHide Full.OnDestroy Full.Init Full.OnShow",
     "Full "},
    {"DestroyedWhileHidden", "show Full, hide Full", {}, "destroy Full", "Full.OnDestroy", ""},
    {"UnknownNamesDoNothing",
     "",
     {},
     "hide Nobody, finish Nobody, destroy Nobody, show Nobody, tab Full Tab",
     "",
     ""},

    {"HidingATabResumesItsHost",
     "show Full, tab Full Tab",
     {},
     "hide Tab",
     "Tab.OnHide Full.OnResume",
     "Full "},
    {"ReplacingATabDoesNot",
     "show Full, tab Full Tab",
     {},
     "tab Full Tab2",
     "Tab.OnHide Tab2.Init Tab2.OnShow",
     "Full Tab2 "},
    {"FinishingATabDoesNot", "show Full, tab Full Tab", {}, "finish Tab", "Tab.OnHide", "Full "},
    {"HidingAHostHidesItsTabFirst", "show Full, tab Full Tab", {}, "hide Full", "Tab.OnHide Full.OnHide", ""},

    {"AScreenCoversWhatLiesBehind",
     "show Base, show Full, tab Full Tab, show Top",
     {},
     "show Full2, hide Full2",
     "Full2.Init Full2.OnShow Full.OnStop Tab.OnStop Full2.OnHide Full.OnResume Tab.OnResume",
     "Base Full Tab Top "},
    {"ADialogCoversAnother",
     "show Dialog",
     {},
     "show Again, hide Again",
     "Again.Init Again.OnShow Dialog.OnStop Again.OnHide Dialog.OnResume",
     "Dialog "},
    {"TopestAndLoadingCoverNothing",
     "show Full",
     {},
     "show Top, show Loading",
     "Top.Init Top.OnShow Loading.Init Loading.OnShow",
     "Full Top Loading "},
    {"ShownBehindAnother",
     "show Dialog",
     {},
     "show Full",
     "Full.Init Full.OnShow Full.OnStop",
     "Full Dialog "},
    {"LayersFromBackToFront",
     "show Again, show Loading, show Top, show Dialog, show Tab, show Full, show Base",
     {},
     "",
     "",
     "Base Tab Full Dialog Top Loading Again "},

    {"AnimationsEndInTheNextFrame",
     "",
     {},
     "show Full, tick, hide Full, tick, tick",
     "Full.Init Full.OnShow Full.OnOpened Full.OnHide Full.OnClosed",
     ""},
    {"ShownAgainBeforeItClosed",
     "show Full, tick",
     {},
     "hide Full, show Full, tick",
     "Full.OnHide Full.OnShow Full.OnOpened",
     "Full "},
    {"ShownAgainByAnotherThatOpened",
     "show Full, tick",
     {{"Base.OnOpened", "show Full"}},
     "show Base, hide Full, tick",
     "Base.Init Base.OnShow Base.OnStop Full.OnHide Base.OnResume Base.OnOpened Full.OnShow Base.OnStop",
     "Base Full "},
    {"AllEndFromFrontToBack",
     "show Base, show Full, tab Full Tab, hide Full, show Dialog",
     {},
     "all, tick",
     "Dialog.OnHide Dialog.OnDestroy Base.OnHide Base.OnDestroy Full.OnDestroy Tab.OnDestroy",
     ""},

    {"AFailingInitUnloads",
     "",
     {{"Full.Init", "fault"}},
     "show Full, show Full",
     "Full.Init Full.OnDestroy Full.Init Full.OnDestroy",
     ""},
    {"AFailingHookChangesNothing",
     "",
     {{"Full.OnShow", "fault"}, {"Full.OnHide", "fault"}},
     "show Full, hide Full",
     "Full.Init Full.OnShow Full.OnHide",
     ""},

    {"OnShowHidesItself",
     "",
     {{"Full.OnShow", "hide Full"}},
     "show Full",
     "Full.Init Full.OnShow Full.OnHide",
     ""},
    {"OnShowDestroysItself",
     "",
     {{"Full.OnShow", "destroy Full"}},
     "show Full, tick",
     "Full.Init Full.OnShow Full.OnHide Full.OnDestroy",
     ""},
    {"InitDestroysItself", "", {{"Full.Init", "destroy Full"}}, "show Full", "Full.Init Full.OnDestroy", ""},
    {"InitShowsItself", "", {{"Full.Init", "show Full"}}, "show Full", "Full.Init Full.OnShow", "Full "},
    {"OnHideShowsItself",
     "show Full",
     {{"Full.OnHide", "show Full"}},
     "hide Full",
     "Full.OnHide Full.OnShow",
     "Full "},
    {"OnHideOfADestroyedOneShowsItself",
     "show Full",
     {{"Full.OnHide", "show Full"}},
     "destroy Full",
     "Full.OnHide Full.OnDestroy Full.Init Full.OnShow",
     "Full "},
    {"OnHideOfATabShowsItsHost",
     "show Full, tab Full Tab",
     {{"Tab.OnHide", "show Full"}},
     "hide Full",
     "Tab.OnHide Full.OnHide Full.OnShow",
     "Full "},
    {"OnHideOfATabHidesItsHost",
     "show Full, tab Full Tab",
     {{"Tab.OnHide", "hide Full"}},
     "tab Full Tab2",
     "Tab.OnHide Full.OnHide",
     ""},
    {"InitOfATabDestroysItsHost",
     "show Full",
     {{"Tab.Init", "destroy Full"}},
     "tab Full Tab",
     "Tab.Init Full.OnHide Full.OnDestroy",
     ""},
    {"OnStopHidesTheCover",
     "show Full",
     {{"Full.OnStop", "hide Dialog"}},
     "show Dialog",
     "Dialog.Init Dialog.OnShow Full.OnStop Dialog.OnHide Full.OnResume",
     "Full "},
    {"OnHideEndsAll",
     "show Base, show Full",
     {{"Full.OnHide", "all"}},
     "hide Full, tick",
     "Full.OnHide Base.OnHide Base.OnDestroy Full.OnDestroy",
     ""},
    {"NothingOpensWhileAllEnd",
     "show Full",
     {{"Full.OnHide", "show Base"}, {"Full.OnDestroy", "show Full"}},
     "all",
     "Full.OnHide Full.OnDestroy",
     ""},
};

class HostWindowRules : public HostWindows, public testing::WithParamInterface<Story> {};

TEST_P(HostWindowRules, Hold) {
  const Story& story = GetParam();
  DoAll(story.before);
  TheGame().Take();
  // Set after before has run, so that the hooks don't disturb the preparation. They stay for the
  // rest of the story and act at each call: in AFailingInitUnloads both attempts to show Full
  // fail.
  for (const auto& [hook, commands] : story.when) TheGame().when[hook] = [=] { DoAll(commands); };
  DoAll(story.then);
  EXPECT_EQ(TheGame().Take(), story.calls);
  EXPECT_EQ(Shown(), story.shown);
}

INSTANTIATE_TEST_SUITE_P(, HostWindowRules, testing::ValuesIn(stories),
                         [](const auto& story) { return story.param.name; });

TEST_F(HostWindows, HooksThatCallEachOtherInARingEnd) {
  // The two hooks show each other's window, which would go on for ever. The manager has to stop
  // this with a log line about the ring, and must still be able to end the windows afterwards.
  TheGame().when["Full.OnShow"] = [] { UIManger::ShowUIWindow("Dialog"); };
  TheGame().when["Dialog.OnShow"] = [] { UIManger::ShowUIWindow("Full"); };
  UIManger::ShowUIWindow("Full");
  EXPECT_NE(headless::LogLines().back().text.find("ring"), std::string::npos);
  UIManger::FinishAllUI();
  EXPECT_EQ(Shown(), "");
}

TEST_F(HostWindows, CountsAsShownBeforeOnShowAndAsHiddenBeforeOnHide) {
  std::string states;
  const auto write = [&] { states += std::to_string(int(UIManger::GetUIState("Full"))); };
  for (const char* hook : {"Full.Init", "Full.OnShow", "Full.OnHide", "Full.OnDestroy"})
    TheGame().when[hook] = write;
  const Object root = UIManger::ShowUIWindow("Full");
  EXPECT_EQ(root, FindObject("UIRoot/Full"));
  UIManger::DestroyUI("Full");
  // One digit for each hook: in Init the window is loaded but not shown (1), in OnShow it is shown
  // (2), in OnHide no longer (1), and in OnDestroy it is gone (0).
  EXPECT_EQ(states, "1210");
  // After DestroyUI the window can't be found by name, but the handle to its root turns false with
  // the next tick.
  EXPECT_FALSE(FindObject("Full"));
  Tick();
  EXPECT_FALSE(root);
}

TEST_F(HostWindows, AWindowWithoutALayoutIsAnError) {
  TheGame().windows["Bare"] = E_UIType::FullScreen;
  // Nobody isn't in the game's table, which gives an Info. Bare is, but has no layout to load,
  // which gives an Error. In both cases the returned object is empty.
  for (const auto& [window, level] :
       {std::pair("Nobody", headless::LogLine::Level::Info), {"Bare", headless::LogLine::Level::Error}}) {
    EXPECT_FALSE(UIManger::ShowUIWindow(window));
    EXPECT_EQ(headless::LogLines().back().level, level) << window;
  }
}

TEST_F(HostWindows, CountsTheWindowsBehind) {
  DoAll("show Base, show Full, tab Full Tab, show Full2, show Dialog");
  EXPECT_EQ(UIManger::GetPreUICount("Full"), 0);
  EXPECT_EQ(UIManger::GetPreUICount("Tab"), 1);
  // Base, Full, Tab and Full2 lie behind the dialog, yet the count is 2, and Full has 0 although
  // Base lies behind it. So this isn't the plain number of windows further back.
  EXPECT_EQ(UIManger::GetPreUICount("Dialog"), 2);
}

TEST_F(HostWindows, EveryShownWindowIsUpdatedFromBackToFront) {
  DoAll("show Dialog, show Full, show Top, hide Top");
  // Full lies behind Dialog, so its turn comes first even though it is covered. It takes Dialog
  // away in the middle of the round, and no Dialog.Update may follow.
  TheGame().when["Full.Update"] = [] { UIManger::HideUI("Dialog"); };
  TheGame().Take();
  TheGame().writesFrames = true;
  Tick();
  // A search, not a comparison, because the record of a frame holds the game's own updates as
  // well.
  EXPECT_NE(TheGame().Take().find("Full.Update Dialog.OnHide Full.OnResume Full.OnOpened"),
            std::string::npos);
}

}  // namespace

}  // namespace host
