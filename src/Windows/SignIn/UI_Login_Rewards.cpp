/*
 * Shows the sign-in rewards of the first days and sends the claim for today's. Opening the window
 * and the list refresh event both lead to UpdateUIData, which reads LoginSevenManager and redraws
 * the button, the day cells and the details of today from it. The claim button only sends its
 * request and redraws nothing itself. While LoginSevenTipStatge is set, the refresh event asks the
 * server for data instead of redrawing. The countdown is separate and is rewritten on each Update.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/GameStrings.h"
#include "Data/Times.h"
#include "GameSystem/LoginSevenManager.h"
#include "Global/TimeUtils.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

struct DayCell : ui::View {
  ItemFace item{this, {.icon = "Rewards_Icon", .count = "count"}};
  EquipFace equip{this, {.icon = "Rewards_Icon_Equip", .place = "Rewards_Icon_bg"}};
  ui::Sprite background{this, "Rewards_Bg"};
  ui::Object taken{this, "Checked"}, light{this, "Light"};

  int level = 1;  // of the reward

  // Fills both faces as needed and then lets just one of them be seen: the equipment icon with its
  // base if a row was found, the item icon otherwise.
  void Show(const SevenDay& day, bool isToday) {
    // An empty row stands for a reward that is not equipment, and the tests of piece below rely on
    // that.
    Row piece =
        day.reward.type == E_ItemType::Equip ? The<SoldierEquipConfigData>().Find(day.reward.id) : Row();
    level = day.level;
    // This runs for equipment too, because the click handler in Events takes its goods from item
    // whichever icon is visible.
    item.Show(day.reward);
    if (piece) equip.Show(piece);
    item.icon.SetActive(!piece);
    equip.icon.SetActive(bool(piece));
    equip.place.SetActive(bool(piece));
    // Grey covers days still to come as well as past ones that were not claimed. If today is 3, an
    // unclaimed day 2 is grey, a claimed day 2 keeps its colour and gets the check mark, and day 3
    // is lit.
    The<AtlasManager>().SetGray(background, !day.isTaken && !isToday);
    taken.SetActive(day.isTaken);
    light.SetActive(isToday);
  }
};

struct View : ui::View {
  ui::Row<DayCell, LoginSevenManager::days> days{this, "m_Day"};
  ui::Button claim{this, "m_Claim_Btn"};
  ui::Object untilNext{this, "m_Claim_Btn/Time"};
  ui::Label timeLeft{this, "m_nextRefresh"};

  // Of today's reward.
  ui::Object background{this, "m_Days_Bg"}, introduction{this, "m_General/Days_Introduce"};
  ui::Label day{this, "m_Days_Reward"}, introducedDay{this, "m_Days_Introduce"};
  ui::Label name{this, "m_Rewards_Name"}, nation{this, "m_Rewards_Country"}, quality{this, "m_soldierColor"};
  ui::Object level{this, "m_Rewards_Level"}, generalStars{this, "m_Star"};
  ui::Row<ui::Object, 5> stars{this, "star"};
};

constexpr std::string_view dayIds[] = {"LOGIN_SEVEN_DAY1_BTN", "LOGIN_SEVEN_DAY2_BTN", "LOGIN_SEVEN_DAY3_BTN",
                                       "LOGIN_SEVEN_DAY4_BTN", "LOGIN_SEVEN_DAY5_BTN", "LOGIN_SEVEN_DAY6_BTN",
                                       "LOGIN_SEVEN_DAY7_BTN"};

}  // namespace

// The rewards of the first seven days, with today's in detail.
class UI_Login_Rewards final : public ui::Window<View> {
  void OnInit() override { view.level.SetActive(false); }

  void Events() override {
    On("LOGIN_DAY7_BACK_BTN", [this] { Hide(); });
    On("LOGIN_DAY7_CLAIM_BTN", [] { Ask<SCCashingSevenDay>(CSCashingSevenDay()); });
    for (const std::string_view id : dayIds)
      On(id, view.days, [](const DayCell& day, const host::Object& widget) {
        UIToolTips::ShowCommonForDropType(widget, day.item.goods, UIToolTips::Click, {.level = day.level});
      });
    scope.On(GLOBAL_EVENT_SEVERMSG::RECOVERY_7DAY_LISTRFRESH, [this] {
      if (The<LoginSevenManager>().LoginSevenTipStatge) return The<LoginSevenManager>().RequestServerData();
      UpdateUIData();
    });
  }

  void OnShow() override { UpdateUIData(); }

  void Update() override {
    // Until the clock is set there is no time to count from, so the label keeps its text.
    if (The<TimeUtils>().IsSet())
      view.timeLeft.SetText(GF_FormatTimeStyle(The<TimeUtils>().GetToDayLeftTime()));
  }

  // Redraws everything from the manager's present state, so it can be called at any time and as
  // often as needed.
  void UpdateUIData() {
    const LoginSevenManager& week = The<LoginSevenManager>();
    // -1 means that no day is current. No cell is lit then and the details stay hidden.
    const int today = week.GetCurrentDay();
    view.claim.SetEnabled(week.IsTodayOpen());
    // The wait for the next day makes sense only if there is one, so it is hidden on the last day.
    view.untilNext.SetActive(today != -1 && today < LoginSevenManager::days);
    // This must come before the loop: it hides nation and quality, which ShowToday may switch on
    // again.
    ShowDetails(today != -1);
    for (const auto& [number, day] : week.GetDays()) {
      // Days are numbered from 1 but the row from 0, so day 1 goes to cell 0. A number outside 1
      // to LoginSevenManager::days would miss the row.
      view.days[number - 1].Show(day, number == today);
      if (number == today) ShowToday(number, day.reward);
    }
  }

  // Nation and quality go off even when the details are shown, since they depend on the type of
  // reward, which only ShowToday knows.
  void ShowDetails(bool on) {
    const host::Object details[] = {view.background, view.introduction, view.introducedDay, view.name,
                                    view.generalStars};
    for (const host::Object& detail : details) detail.SetActive(on);
    view.nation.SetActive(false);
    view.quality.SetActive(false);
  }

  // Expects ShowDetails(true) to have run. Nation is shown for generals and soldiers, quality for
  // soldiers alone, and stars for generals alone.
  void ShowToday(int number, const Goods& reward) {
    const ItemLook look = GlobalFunction_GetIconFromTypeItem(reward.type, reward.id, reward.star);
    const bool isGeneral = reward.type == E_ItemType::GeneralCard;
    const bool isSoldier = reward.type == E_ItemType::SoldierCard;
    view.day.SetText(std::to_string(number));
    view.introducedDay.SetText(std::to_string(number));
    view.name.SetText(look.name);
    view.nation.SetText(GameStrings::GetNation(look.nation));
    view.nation.SetActive(isGeneral || isSoldier);
    view.quality.SetText(GameStrings::GetSoldierQuality(reward.star));
    view.quality.SetActive(isSoldier);
    // A count of 0 also clears the stars that an earlier reward may have left.
    view.stars.SetCount(isGeneral ? look.star : 0);
  }
};

template ui::WindowBase& ui::Listed<UI_Login_Rewards>();

}  // namespace game
