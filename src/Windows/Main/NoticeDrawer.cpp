/*
 * Opens and closes the drawer and shows one notice at a time out of
 * MainSceneModuleBroadcastPreview, which keeps the list, the current place in it and the flag for
 * the red dot. Opening clears the flag, and the arrows step through the list. Entering a notice
 * removes it, closes the drawer and goes to the screen for its kind. A notice that is added closes
 * the drawer at once and brings the dot up to date.
 */
#include "Windows/Main/NoticeDrawer.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Labels.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "UI/Common/Buttons.h"
#include "UI/Window.h"
#include "Windows/Arena/UI_Arena.h"
#include "Windows/Campaign/UI_CampaignBack.h"

namespace game {

class UI_General_Exhibition;

namespace {

constexpr double slowly = 0.5;  // seconds

MainSceneModuleBroadcastPreview& Notices() { return The<MainSceneModuleBroadcastPreview>(); }

// To the screen that a notice is about.
void Follow(NoticeKind kind) {
  switch (kind) {
    case NoticeKind::AutoFight:
    case NoticeKind::Treat: return UI_CampaignBack_ShowUI("UI_Campaign");
    case NoticeKind::GeneralUpgrade: ui::Show<UI_General_Exhibition>(); return;
    case NoticeKind::ArenaSeason:
    case NoticeKind::ArenaKeyFull: return UI_Arena_JumpTo();
  }
}

}  // namespace

void NoticeDrawer::Events() {
  On("MAIN_UI_DOWN_OPEN", [this] { isOpen_ ? BtnHide(Motion::Slow) : BtnOpen(); });
  On("MODULE_REMINDER_LEFT", [this] { Step(-1); });
  On("MODULE_REMINDER_RIGHT", [this] { Step(1); });
  On("MODULE_REMINDER_ENTER", [this] { Enter(); });
  scope.On(GLOBAL_EVENT_CLIENT::MODULE_REMINDER_ADDED, [this] {
    BtnHide(Motion::AtOnce);
    ShowRedDot();
  });
}

void NoticeDrawer::ShowRedDot() { game::ShowRedDot(button_, Notices().GetRedDotFlag()); }

void NoticeDrawer::BtnOpen() {
  Notices().SetRedDotFlag(false);
  ShowRedDot();
  isOpen_ = true;
  tween_.SetDuration(slowly);
  tween_.PlayForward();
  // Without a notice the button has slid and isOpen_ is set all the same, so the next press closes
  // the drawer as usual; only the panel stays away.
  if (!Notices().Current()) return LogWarning("current time no reminder");
  ShowNotice();
  panel_.SetActive(true);
}

void NoticeDrawer::BtnHide(Motion motion) {
  // A closed drawer returns here, so OnHide, OnStop and a new notice can call this at any time
  // without starting the tween.
  if (!std::exchange(isOpen_, false)) return;
  tween_.SetDuration(motion == Motion::Slow ? slowly : 0);
  tween_.PlayReverse();
  panel_.SetActive(false);
}

void NoticeDrawer::Step(int by) {
  Notices().Step(by);
  ShowNotice();
}

void NoticeDrawer::ShowNotice() {
  const Notice* notice = Notices().Current();
  if (!notice) return;
  last_.SetActive(Notices().Count() > 1);
  next_.SetActive(Notices().Count() > 1);
  const Row kind = The<ModuleReminderData>().Get(notice->kind);
  if (!kind) return;
  // An icon in the table row of the kind wins; where that column is empty, the one that came with
  // the notice is used.
  const auto own = [&](const char* column, const IconPair& other) {
    const IconPair icon = kind.Icon(column);
    return icon == IconPair() ? other : icon;
  };
  SetIconWithAtlasResourceMapping(icon_, own("icon", notice->icon));
  if (const IconPair background = own("icon_bg", notice->icon_bg); background != IconPair()) {
    SetIconWithAtlasResourceMapping(background_, background);
  } else {
    // Neither source has a background, so the name is emptied; otherwise that of the notice shown
    // before would remain.
    background_.SetSpriteName("");
  }
  title_.SetText(fmt::format("{}/{} {}", Notices().Position(), Notices().Count(),
                             FormatText(GetText(kind.Text("title")), {})));
  content_.SetText(FormatText(GetText(kind.Text("content")), {notice->content}));
}

void NoticeDrawer::Enter() {
  const Notice* notice = Notices().Current();
  if (!notice) return;
  // Copied first, since the notice belongs to the list that RemoveData changes and the pointer may
  // not outlast it.
  const NoticeKind kind = notice->kind;
  Notices().RemoveData(kind);
  BtnHide(Motion::AtOnce);
  Follow(kind);
}

}  // namespace game
