/*
 * Lists the game's windows by class name with their layers, and answers questions and passes on
 * calls by that name. WindowInit and WindowHook look the name up with Find, fetch the window
 * through its Entry and hand the call to it. The table holds no changing state: what is shown is
 * asked of host::UIManger, and whether it is covered is asked of the window. A name that isn't
 * listed is passed over or gets an empty answer.
 */
#include "UI/WindowTable.h"

#include "Framework/ClassName.h"
#include "Framework/The.h"
#include "UI/Common/MessageBox.h"
#include "UI/WindowBase.h"
#include "host/Entry.h"

namespace game {

namespace {

using enum host::E_UIType;

// One row of the table. The window is held as a function, so the table can be a compile-time
// constant and the window object is fetched at the call.
struct Entry {
  std::string_view name;
  host::E_UIType layer;
  ui::WindowBase& (*window)();
  bool isInFront;
};

// Of the layer Topest, which tells no window that it is covered: one that stays until the player closes it.
constexpr bool inFront = true;

// A declared class is enough here, as the row just takes its name and the address of
// ui::Listed<Window>. That function comes from the explicit instantiation in the window's own
// file, and a row without one fails at link time.
template <class Window>
constexpr Entry Is(host::E_UIType layer, bool isInFront = false) {
  return {ClassName<Window>(), layer, ui::Listed<Window>, isInFront};
}

}  // namespace

// In an unnamed namespace `class UI_X` would declare another class than the window's.
//
// Buttons also ask for windows that the game doesn't have yet: LogicEditorTeam, UI_Arena_Bonus,
// UI_CampaignShowChapterList, UI_ExpeditionCombine, UI_FriendInfo, UI_FriendRequest, UI_FriendSystem,
// UI_Science_Center and UI_Soldier_Detail.
constexpr Entry windows[] = {
    // clang-format off
    Is<class Chat_Win>(Topest, inFront),
    Is<class Choose_friend_Win>(ModalDialog),
    Is<class MainUI_Win>(BaseUI),
    Is<class MessageBox_Win>(ModalDialog),
    Is<class Pass_award_Win>(ModalDialog),
    Is<class ToolBoxPreview>(Topest),
    Is<class UI_Archive>(FullScreen),
    Is<class UI_Archive_Adjutant_Detail>(ModalDialog),
    Is<class UI_Archive_General_Detail>(FullScreen),
    Is<class UI_Archive_Soldier_Detail>(FullScreen),
    Is<class UI_Arena>(Tab),
    Is<class UI_ArenaResult>(FullScreen),
    Is<class UI_Arena_Preview>(Tab),
    Is<class UI_Arena_Rank>(Tab),
    Is<class UI_Arena_Record>(Tab),
    Is<class UI_Arena_Rules>(ModalDialog),
    Is<class UI_Assault_StageInfo>(Tab),
    Is<class UI_Battle>(FullScreen),
    Is<class UI_BattleFail>(FullScreen),
    Is<class UI_BattlePass>(FullScreen),
    Is<class UI_BattleWarningWindow>(Topest),
    Is<class UI_BossAnim>(Topest),
    Is<class UI_Boss_Show>(Topest),
    Is<class UI_Bounus>(ModalDialog),
    Is<class UI_Broadcast>(Topest),
    Is<class UI_Campaign>(Tab),
    Is<class UI_CampaignBack>(FullScreen),
    Is<class UI_Challenge>(Tab),
    Is<class UI_Challenge_EditorTeam>(FullScreen),
    Is<class UI_Check_Army>(ModalDialog),
    Is<class UI_Common_Popup>(ReconnectDialog),
    Is<class UI_ConfirmDialog>(ModalDialog),
    Is<class UI_Confirm_Buy>(ModalDialog),
    Is<class UI_ConsumeConfirmBox>(ModalDialog),
    Is<class UI_CreatRole>(FullScreen),
    Is<class UI_DailyDungeon>(Tab),
    Is<class UI_Dailydungeon_StageInfo>(Tab),
    Is<class UI_Delete_Friend>(ModalDialog),
    Is<class UI_DrawCardResult>(FullScreen),
    Is<class UI_Emails>(FullScreen),
    Is<class UI_Exploit>(Tab),
    Is<class UI_Fighting_Pause>(Topest),
    Is<class UI_FriendRecommend>(ModalDialog),
    Is<class UI_FriendTeamInfo>(ModalDialog),
    Is<class UI_General_Exhibition>(FullScreen),
    Is<class UI_General_Preview>(ModalDialog),
    Is<class UI_Instruction>(ModalDialog),
    Is<class UI_Language_Choice>(Topest),
    Is<class UI_Login>(FullScreen),
    Is<class UI_Login_Rewards>(ModalDialog),
    Is<class UI_Login_remind>(ReconnectDialog),
    Is<class UI_Login_thirty>(ModalDialog),
    Is<class UI_Materials_Center>(ModalDialog),
    Is<class UI_Net_Loading>(ModalDialog),
    Is<class UI_Net_Waiting>(Loading),
    Is<class UI_NewLoading>(Loading),
    Is<class UI_NewbieGuide>(Topest),
    Is<class UI_News>(FullScreen),
    Is<class UI_Onhang_Clearn>(ModalDialog),
    Is<class UI_Pause>(FullScreen),
    Is<class UI_Player_LevelUp>(ModalDialog),
    Is<class UI_Plunder>(Tab),
    Is<class UI_Purchase_Key>(ModalDialog),
    Is<class UI_Quit_Popup>(ModalDialog),
    Is<class UI_Recovery>(FullScreen),
    Is<class UI_Recruiting_Preview>(Topest, inFront),
    Is<class UI_SecretTelegram>(ModalDialog),
    Is<class UI_SelectGeneral>(Tab),
    Is<class UI_SelectSodier>(Tab),
    Is<class UI_Settings>(ModalDialog),
    Is<class UI_Shop>(FullScreen),
    Is<class UI_Single_EditorTeam>(FullScreen),
    Is<class UI_Skill_Popup>(ModalDialog),
    Is<class UI_Soldier_Blank>(FullScreen),
    Is<class UI_Soldier_Common_Popup>(ModalDialog),
    Is<class UI_Soldier_Equip>(Tab),
    Is<class UI_Soldier_EquipUpgrade>(Tab),
    Is<class UI_Soldier_Info>(Tab),
    Is<class UI_Soldier_Promote_V>(Tab),
    Is<class UI_Soldier_Upgrade_V>(Tab),
    Is<class UI_SpecOps>(Tab),
    Is<class UI_StageInfo>(FullScreen),
    Is<class UI_Task>(FullScreen),
    Is<class UI_TaskRewards>(ModalDialog),
    Is<class UI_ToolTips>(Topest, inFront),
    // clang-format on
};

namespace {

// Gives null for an unlisted name, so callers test the result. A pointer it returns stays valid
// for the whole run, as it points into windows.
const Entry* Find(std::string_view name) {
  for (const Entry& entry : windows)
    if (entry.name == name) return &entry;
  return nullptr;
}

bool IsShown(const Entry& entry) {
  return host::UIManger::GetUIState(entry.name) == host::UIWindowsState::Show;
}

}  // namespace

std::vector<std::string_view> WindowNames() {
  // The views point at static storage, as the table is constexpr, so they outlive the vector.
  std::vector<std::string_view> names;
  for (const Entry& entry : windows) names.push_back(entry.name);
  return names;
}

bool IsOpen(std::string_view window) {
  const Entry* entry = Find(window);
  // The state is asked before IsCovered, because hiding doesn't reset that flag: a window hidden
  // while covered still reports true.
  if (!entry || !IsShown(*entry) || entry->window().IsCovered()) return false;
  // A window in front blocks the others but not itself. With Chat_Win shown, UI_Shop is not open
  // and Chat_Win can be; with UI_ToolTips shown as well, each blocks the other and neither counts
  // as open.
  for (const Entry& other : windows)
    if (other.isInFront && &other != entry && IsShown(other)) return false;
  return true;
}

void FinishWindows() {
  for (const Entry& entry : windows) {
    // Tabs, the layers Loading and ReconnectDialog, and the windows of Topest without inFront are
    // left alone: UI_NewLoading stays, while UI_Login and Chat_Win are finished.
    const bool isScreen = entry.layer == BaseUI || entry.layer == FullScreen;
    if (isScreen || entry.layer == ModalDialog || entry.isInFront) host::UIManger::FinishUIWindow(entry.name);
  }
  The<MessageBox>().Clear();
}

host::Object FindNewbieGuideTarget(std::string_view window, const std::vector<std::string>& key) {
  const Entry* entry = Find(window);
  // The method is virtual, so a window can read the key in its own way; an unlisted name gives a
  // null object.
  return entry ? entry->window().FindNewbieGuideTarget(key) : host::Object();
}

std::optional<host::E_UIType> GetUIType(std::string_view window) {
  const Entry* entry = Find(window);
  return entry ? std::optional(entry->layer) : std::nullopt;
}

void WindowInit(std::string_view window, host::Object root) {
  // Passes entry->name, not window: the view keeps it as a string_view in owner, and the caller's
  // characters may be gone after this call.
  if (const Entry* entry = Find(window)) entry->window().Load(entry->name, root);
}

void WindowHook(std::string_view window, Hook hook) {
  // A hook for an unlisted name is dropped without a fault.
  if (const Entry* entry = Find(window)) entry->window().Call(hook);
}

}  // namespace game
