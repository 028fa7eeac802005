#include <fmt/format.h>

#include "UI/WindowTable.h"
#include "host/Widgets.h"
#include "host/Windows.h"
#include "tests/Play.h"

using Windows = Play;

namespace {

void ExpectTexts(const host::Object& window) {
  for (const auto& fixed : window.FindAllChildWithComponent<host::UILabelTextIDConfig>())
    EXPECT_NE(fixed.GetComponent<host::Label>().Text(), "") << fixed.Name();
}

}  // namespace

// It covers each new window by itself.
TEST_F(Windows, AllOpenAgainAndAgainInBothLanguages) {
  for (const char* language : {"english", "chn_simp"}) {
    Set("language", language);
    Restart();
    Wait(1);
    for (const std::string_view window : game::WindowNames()) {
      if (window == "UI_Broadcast") continue;  // it closes when there is nothing to tell
      SCOPED_TRACE(fmt::format("{} in {}", window, language));
      for (const bool loadedAnew : {true, false, true}) {
        if (loadedAnew) host::UIManger::DestroyUI(window);
        ExpectTexts(host::UIManger::ShowUIWindow(window));
        EXPECT_TRUE(IsShown(window));
        Wait(0.1);
        Hide(window);
        Wait(0.1);
      }
      host::UIManger::FinishAllUI();             // also what it opened
      EXPECT_EQ(WithoutRequests(Errors()), "");  // some ask the server, which is not there
    }
  }
}
