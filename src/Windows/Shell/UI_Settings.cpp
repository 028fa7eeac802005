/*
 * Shows the player's name, level and experience, and lets him switch sound, music and
 * notifications, choose quality and language, and log out. A setting's button changes the value at
 * its owner and then has the window read it back, so no copy is kept here that could differ. A
 * change of language goes further: it destroys the loaded windows and shows the main ones again.
 * Logging out first passes through a popup that asks for consent.
 */
#include "Windows/Shell/UI_Settings.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "GameSystem/ChatManager.h"
#include "Global/DeviceLevel.h"
#include "UI/AudioManager.h"
#include "UI/Common/UI_Common_Popup.h"
#include "UI/Window.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "Windows/Main/MainUI_Win.h"
#include "host/Names.h"

namespace game {

class UI_Broadcast;

namespace {

// Every setting here is a mute flag: true reads "Off".
struct Switch {
  // These three stay ahead of the widgets: members are initialised in the order of their
  // declaration, and button and label are looked up with them.
  ui::View* in;
  std::string_view buttonName, labelName;
  ui::Sprite button{in, buttonName};
  ui::Label label{in, labelName};

  void Show(bool muted) const {
    const char* picture = muted ? "Setting_Btn2" : "Setting_Btn1";
    // The sprite and the button's normal state get the same picture, so that the two agree.
    button.SetSpriteName(picture);
    button.GetComponent<host::Button>().SetNormalSprite(picture);
    label.SetText(GetText(muted ? TextConfigMapping::Off : TextConfigMapping::On));
  }
};

struct View : ui::View {
  ui::Label name{this, "m_name_Label"}, level{this, "m_Level"}, exp{this, "m_Player_Exp"};
  ui::Label version{this, "m_version_Label"};
  Switch sound{this, "m_Sound_Btn", "m_sound_label"}, music{this, "m_music_btn", "m_music_label"};
  Switch notifications{this, "m_Notification_Btn", "m_notify_Label"};
  ui::Label quality{this, "m_effect_Label"}, language{this, "m_change_label"};
  ui::Object changeLanguage{this, "m_change_btn"}, languages{this, "m_Language"};
};

// Windows take their texts when they are loaded, so all but the base are loaded anew.
void ChangeLanguage(const char* language) {
  Log(std::string("语言切换") + language);
  // Has to come before a window is shown again, since the new windows read their texts in the
  // language set by then.
  The<TextConfigData>().SetLanguageType(language);
  for (const host::Object& window : host::FindObject(host::names::uiRoot).GetChildList()) {
    const std::string name = window.Name();
    // The main window survives, which is why its labels are refreshed by a call of their own
    // below.
    if (name != "Camera" && name != "MainUI_Win") host::UIManger::DestroyUI(name);
  }
  ShowMainUI();
  MainUI_Win_Controller_RefreshLabel();
  // The broadcast window went with the others; it returns only while there are broadcasts left to
  // show.
  if (!The<ChatManager>().broadcasts.empty()) ui::Show<UI_Broadcast>();
}

void UI_Settings_Logout() {
  // Runs as the popup's OK callback, not from the button itself. The game's listeners are told
  // before the platform is asked to log out.
  Brocast(GLOBAL_EVENT_CLIENT::LOG_OUT);
  host::PlatformLogin::LoginOut();
}

}  // namespace

// The player's name and what he can set. Each setting belongs to somebody else, who keeps it.
class UI_Settings final : public ui::Window<View> {
  void Events() override {
    using namespace host::LocalNotificationCS;
    On("SHEZHI_BACK_BUTTON", [this] { Hide(); });
    On("UI_SET_SOUND_BUTTON", [this] {
      The<AudioManager>().SetSoundMute(!The<AudioManager>().GetSoundMuteStatus());
      ShowSwitches();
    });
    On("UI_SET_MUSIC_BUTTON", [this] {
      The<AudioManager>().SetMusicMute(!The<AudioManager>().GetMusicMuteStatus());
      ShowSwitches();
    });
    On("UI_SET_NOTIFICATION_BUTTON", [this] {
      NotificationStatus(!NotificationStatus());
      ShowSwitches();
    });
    On("UI_SET_EFFECT_BUTTON", [this] {
      // Steps through the levels 0, 1, 2 and round again: from 2, (2 + 1) % 3 gives 0. ShowQuality
      // relies on the same range.
      LuaMainSetDeviceLevel((int(DEVICE_LEVEL()) + 1) % 3);
      ShowQuality();
    });

    On("UI_SET_CHANGE_LANGUAGE_BUTTON", [this] { OfferLanguages(true); });
    On("UI_SET_CHINESE_BUTTON", [] { ChangeLanguage(TextConfigData::LanguageType::chn_simp); });
    On("UI_SET_ENGLISH_BUTTON", [] { ChangeLanguage(TextConfigData::LanguageType::english); });

    On("SHEZHI_TERM_BUTTON", [] { ShowRules(TextConfigMapping::Term, TextConfigMapping::TermContent); });
    On("SHEZHI_PRIVATE_BUTTON",
       [] { ShowRules(TextConfigMapping::Private, TextConfigMapping::PrivateContent); });
    On("UI_SHOW_USERINFO_BUTTON", host::PlatformLogin::ShowUser);
    On("UI_SET_LOGOUT_BUTTON", [this] {
      // The window closes before the question is put, and the popup gets no callback for
      // cancelling, so a player who cancels does not come back here.
      Hide();
      ShowCommonPopup({.titleStr = GetText(TextConfigMapping::Disconnected),
                       .contentStr = GetText(TextConfigMapping::SuretoLogOut),
                       .okCallback = UI_Settings_Logout,
                       .isViewCancel = true});
    });
  }

  void OnShow() override {
    ShowPlayer();
    ShowSwitches();
    ShowQuality();
    // The list of languages starts folded at each opening, even if it was left open the last time.
    OfferLanguages(false);
    const bool isEnglish =
        The<TextConfigData>().GetCurrentLanguageType() == TextConfigData::LanguageType::english;
    // Each language is named in its own words, so these two texts do not come from the text table.
    // Whatever is not English reads as Chinese.
    view.language.SetText(isEnglish ? "English" : "简体中文");
    view.version.SetText("Version " + host::STR_CLIENT_VERSION());
  }

  void ShowPlayer() {
    const PlayerData& player = The<PlayerData>();
    const std::int64_t most = player.GetMaxExp();
    view.name.SetText(player.GetName(true));
    view.level.SetText(std::to_string(player.GetLevel()));
    // A maximum of -1 means that there is no next level to reach, so "MAX" replaces a text such as
    // "120/300".
    view.exp.SetText(most == -1 ? "MAX" : std::to_string(player.GetExp()) + "/" + std::to_string(most));
  }

  void ShowSwitches() {
    view.sound.Show(The<AudioManager>().GetSoundMuteStatus());
    view.music.Show(The<AudioManager>().GetMusicMuteStatus());
    view.notifications.Show(host::LocalNotificationCS::NotificationStatus());
  }

  void ShowQuality() {
    // The level is the index, so the order must match the values of DEVICE_LEVEL. A fourth level
    // would need a name here and a new divisor in the button's handler.
    constexpr const char* names[] = {TextConfigMapping::Low, TextConfigMapping::Normal,
                                     TextConfigMapping::High};
    view.quality.SetText(GetText(names[int(DEVICE_LEVEL())]));
  }

  void OfferLanguages(bool on) {
    // The button and the list take each other's place; exactly one of them is active.
    view.changeLanguage.SetActive(!on);
    view.languages.SetActive(on);
  }
};

template ui::WindowBase& ui::Listed<UI_Settings>();

}  // namespace game
