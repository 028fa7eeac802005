/*
 * Plays the window where a new player picks a portrait and a name, with a test server answering.
 * SetUp opens the window and discards the messages sent so far, so the first Received() in a test
 * holds only what that test caused. Ask enters a name and presses the button; the tests then wait
 * for a tip or for the next window.
 */
#include "host/Widgets.h"
#include "tests/Play.h"

namespace game {

namespace {

struct CreateRole : BasePlay {
  void SetUp() override {
    BasePlay::SetUp();
    Show("UI_CreatRole");
    Wait(0.1);
    Received();
  }

  void Ask(std::string_view name) {
    Type("m_Input", name);
    Tap("m_sureBtn");
  }

  static double Light(const char* portrait) {
    return host::FindObject(portrait).GetComponent<host::Widget>().Color().g;
  }
};

TEST_F(CreateRole, TheServerChoosesAmongNames) {
  Tap("m_sureBtn");
  EXPECT_TRUE(HasText("Enter a name"));
  Tap("m_generalB");
  EXPECT_LT(Light("m_generalA"), Light("m_generalB"));

  Ask("Bravo");
  // Checked before any waiting, because the button is off only until the answer comes. The
  // portrait chosen above goes out as templateId 2.
  EXPECT_FALSE(host::FindObject("m_sureBtn").GetComponent<host::Button>().Enabled());
  Until(HasText("The name is taken"));
  EXPECT_EQ(Received(), "CSCreateRole {templateId: 2 roleName: \"Bravo\"}\n");
  Tap("m_randomBtn");
  Tap("m_randomBtn");
  Wait(0.1);
  EXPECT_EQ(Text("m_Input"), "Colonel 2");
  Ask("Anne");
  Until(!IsShown("UI_CreatRole"));
  EXPECT_TRUE(IsShown("UI_NewLoading"));
  Until(IsShown("MainUI_Win"));
  EXPECT_EQ(Text("m_Player_Name"), "Anne");
}

TEST_F(CreateRole, ARefusalIsExplained) {
  const std::pair<const char*, const char*> refusals[] = {
      {"CODE_ROLE_NAME_UNLAWFULNESS", "The name has characters that are not allowed"},
      {"CODE_ROLE_NAME_BAD_WORD", "The name has a word that is not allowed"},
      {"CODE_ILLEGAL_DATA", "The name is taken"}};
  for (const auto& [status, tip] : refusals) {
    // A prepared answer serves one request, so each pass sets its own.
    server.Answer("SCCreateRole", std::string("status: ") + status);
    Ask("Anne");
    Until(HasText(tip));
  }
  server.Silent();  // a server that never answers
  Ask("Anne");
  Wait(11);
  Tap("m_sureBtn");
}

TEST_F(CreateRole, ThereIsNoWayBackYet) {
  Tap("m_backBtn");
  EXPECT_TRUE(WasLogged("UI_ExpeditionCombine can't be shown"));
  EXPECT_TRUE(IsShown("UI_CreatRole"));
}

}  // namespace

}  // namespace game
