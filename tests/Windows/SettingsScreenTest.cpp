/*
 * Tries the settings window over the base. Each switch is compared with the host service that it
 * controls, a new language must lead back to the base, and a log-out must end on a login that
 * works for another account. SetUp opens the window, so each case starts inside it.
 */
#include "host/Audio.h"
#include "host/Device.h"
#include "tests/Play.h"

namespace game {

namespace {

struct SettingsScreen : BasePlay {
  void SetUp() override {
    BasePlay::SetUp();
    Tap("m_Setting_Btn");
  }
};

TEST_F(SettingsScreen, EachSettingGoesToItsOwner) {
  EXPECT_EQ(Text("m_name_Label") + " " + Text("UI_Settings/m_Level"), "anna#0001 5");
  EXPECT_EQ(Text("UI_Settings/m_Player_Exp"), "0/100");
  // Each function returns true when its label reads Off, also the one for notifications.
  const struct {
    const char *button, *label;
    bool (*isMuted)();
  } switches[] = {{"m_Sound_Btn", "m_sound_label", host::AudioManager::GetSoundMuteStatus},
                  {"m_music_btn", "m_music_label", host::AudioManager::GetMusicMuteStatus},
                  {"m_Notification_Btn", "m_notify_Label", host::LocalNotificationCS::NotificationStatus}};
  for (const auto& [button, label, isMuted] : switches) {
    // The state is checked before each tap, so the third pass shows that the second tap has undone
    // the first.
    for (const bool muted : {false, true, false}) {
      EXPECT_EQ(isMuted(), muted) << button;
      EXPECT_EQ(Text(label), muted ? "Off" : "On");
      Tap(button);
    }
  }
  std::string qualities;
  for (int i = 0; i < 3; ++i) {
    Tap("m_Effect_Btn");
    // Joins the label and the level of the device, so that both have to move together: three taps
    // give Low0, Normal1 and High2.
    qualities += Text("m_effect_Label") + std::to_string(int(host::DeviceLevel())) + " ";
  }
  EXPECT_EQ(qualities, "Low0 Normal1 High2 ");

  Tap("m_Term_Btn");
  EXPECT_TRUE(HasText("Be kind to the other players."));
}

TEST_F(SettingsScreen, ANewLanguageLeavesOnlyTheBase) {
  // Brings the settings back over the tasks, so two windows must close when the language changes.
  // The broadcast below must outlive the change.
  Hide("UI_Settings");
  Tap("m_Task_Btn");
  Show("UI_Settings");
  EXPECT_EQ(Text("m_change_label"), "English");
  Hear("SCNoticeChannelChat", "channel: 4 chatInfo {content: 'for all'}");
  Received();
  Tap("m_change_btn");
  Tap("m_Chinese_btn");
  Wait(0.1);
  EXPECT_TRUE(IsShown("MainUI_Win") && HasText("for all"));
  EXPECT_FALSE(IsShown("UI_Task") || IsShown("UI_Settings") || HasText("Campaign"));
  EXPECT_EQ(server.Received("CSSetUILanguage"), 1);
  Tap("m_Setting_Btn");
  EXPECT_EQ(Text("m_change_label"), "简体中文");
  EXPECT_EQ(Text("m_sound_label"), "开");
}

TEST_F(SettingsScreen, ALogOutEndsOnAWorkingLogin) {
  Tap("m_Disconnected_Btn");
  EXPECT_EQ(Text("m_title_label") + ": " + Text("m_content_label"), "Log out: Do you want to log out?");
  Tap("m_btn_cancel");
  EXPECT_TRUE(IsShown("MainUI_Win"));
  EXPECT_FALSE(IsShown("UI_Settings"));
  Tap("m_Setting_Btn");
  Tap("m_Disconnected_Btn");
  Tap("m_btn_ok");
  // Another account logs in, so the name on the base can't be left over from anna.
  LogIn("bert");
  EXPECT_EQ(Text("m_Player_Name"), "bert");
}

}  // namespace

}  // namespace game
