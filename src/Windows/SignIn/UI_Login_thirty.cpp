/*
 * Shows the month's sign-in rewards and sends the claim for today's. Opening the window and either
 * refresh event run Refresh, which sets the claim button and then either leaves the list to a
 * server request or fills it from ThirtyDayData. The title needs the date and is therefore written
 * separately, once the clock is set. A click on a day with a reward opens its tooltip.
 */
#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/ThirtyDayData.h"
#include "Global/TimeUtils.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/ToolTips/UI_ToolTips.h"

namespace game {

namespace {

struct ThirtyDayItem : ui::View {
  ItemFace item{this, {.icon = "i_contentIcon", .count = "i_count"}};
  ui::Sprite background{this};
  ui::Label number{this, "i_day"};
  ui::Object taken{this, "i_claimIcon"}, open{this, "i_CanClaim"};

  bool hasReward = false;

  // The state decides the look: Closed is grey, Taken has its mark and Open has another. The
  // caller gives the number, as the day does not supply it here.
  void Show(int shownNumber, const ThirtyDay& day) {
    using enum ThirtyDay::State;
    // Kept for the click handler, which must not use item.goods of a cell without a reward:
    // item.Show is skipped for it.
    hasReward = day.reward.has_value();
    if (hasReward) item.Show(*day.reward);
    item.icon.SetActive(hasReward);
    // A taken reward keeps its icon but loses its count.
    item.count.SetActive(hasReward && day.state != Taken);
    number.SetText(fmt::format("{} {}", GetText(TextConfigMapping::Day), shownNumber));
    The<AtlasManager>().SetGray(background, day.state == Closed);
    taken.SetActive(day.state == Taken);
    open.SetActive(day.state == Open);
  }
};

struct View : ui::View {
  ui::Label title{this, "m_title"}, timeLeft{this, "m_nextRefresh"};
  ui::Button claim{this, "m_Claim_Btn"};
  ui::List<ThirtyDayItem> days{this, "m_LoginItem"};
};

}  // namespace

// The rewards of this month.
class UI_Login_thirty final : public ui::Window<View> {
  void Events() override {
    On("LOGIN30_BACK_BTN", [this] { Hide(); });
    On("LOGIN30_CLAIM_BTN", [this] {
      The<ThirtyDayData>().SendTodayClaimMsg();
      // Disabled at once, so that a second click cannot send another claim before the answer. The
      // next Refresh sets the button anew from IsTheDayGet.
      view.claim.SetEnabled(false);
    });
    On("LOGIN30_ITEMSELECT_BTN", view.days, [](const ThirtyDayItem& day, const host::Object& widget) {
      if (day.hasReward) UIToolTips::ShowCommonForDropType(widget, day.item.goods);
    });
    scope.On(GLOBAL_EVENT_SEVERMSG::RECOVERY_30DAY_ITEMRFRESH, [this] { Refresh(); });
    scope.On(GLOBAL_EVENT_SEVERMSG::RECOVERY_30DAY_LISTRFRESH, [this] { Refresh(); });
  }

  void OnShow() override { Refresh(); }

  void Update() override {
    if (The<TimeUtils>().IsSet())
      view.timeLeft.SetText(GF_FormatTimeStyle(The<TimeUtils>().GetToDayLeftTime()));
  }

  // A list of yesterday is not shown; today's is on its way then.
  void Refresh() {
    const ThirtyDayData& month = The<ThirtyDayData>();
    The<TimeUtils>().WhenSet(scope.Late([this] { ShowMonth(); }));
    // Comes before the early return, so the button is brought up to date even when the list is
    // not.
    view.claim.SetEnabled(!month.IsTheDayGet());
    if (month.TryRequestServerData()) return;
    // The counter lives in the lambda, hence mutable. It starts anew with each Refresh, and the
    // first day gets 1.
    view.days.Fill(month.GetDays(), [number = 0](ThirtyDayItem& cell, const ThirtyDay& day) mutable {
      cell.Show(++number, day);
    });
  }

  void ShowMonth() {
    const host::Calendar today = The<TimeUtils>().GetToday();
    view.title.SetText(fmt::format("{} {} {}", GlobalFunction_GetMonthText(today.month), today.year,
                                   GetText(TextConfigMapping::MonthlyRewards)));
  }
};

template ui::WindowBase& ui::Listed<UI_Login_thirty>();

}  // namespace game
