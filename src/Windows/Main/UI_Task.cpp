/*
 * Shows the player's tasks of one type at a time and lets him claim what they pay. The current tab
 * decides what ShowTasks reads from TaskManager, and each change ends in a fresh fill of the list.
 * A claim on one item remembers its task and waits for SCTaskReward; until that comes, server
 * updates redraw only the red dots. The answer thus finds the item still in place, sends its money
 * flying to the top bar and then refills the list.
 */
#include "Windows/Main/UI_Task.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "GameSystem/TaskManager.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/Faces.h"
#include "UI/Common/Tweens.h"
#include "UI/Common/UITipManger.h"
#include "UI/Common/WidgetEffects.h"
#include "Windows/Common/TopResource.h"
#include "Windows/Main/TaskNavigateMgr.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

struct TaskItem : ui::View {
  ui::Label name{this, "Name"}, desc{this, "Desc"}, count{this, "TaskCount"};
  ui::Sprite background{this, "bg_left"}, bar{this, "Pb_Fg"};
  ui::Object progress{this, "ProgressInfo"}, unfinished{this, "UnFinish_Btn"};
  ui::Object get{this, "Get_Btn"}, go{this, "Go_Btn"}, rewarded{this, "CompleteRewarded_Btn"};
  ui::Row<ui::Object, 4> rewards{this, "reward"};  // gold, diamonds and two gifts
  ui::Row<ui::Label, 2> amounts{this, "rewardCount_"};
  ui::Row<ui::Object, 2> money{this, "rewardIcon_"};
  ui::Grid grid{this, "reward"};

  // The handlers find the task again by this id. It stays text, so the number in a server reply is
  // turned into text before the two are compared.
  std::string task;
  std::array<Goods, 4> goods;  // that the rewards show; a count of 0 is none

  void Show(const std::shared_ptr<const Task>& shown);
  void ShowState(ProtoTaskState state, bool leadsSomewhere);
  void ShowRewards(const Row& row);
};

// Without a row in the table nothing is set, neither the texts nor the id that the buttons use.
void TaskItem::Show(const std::shared_ptr<const Task>& shown) {
  const Row row = The<TaskInfoList>().Get(shown->taskID);
  if (!row) return;
  task = shown->taskID;
  name.SetText(GetText(row.Text("name")));
  desc.SetText(GetText(row.Text("des")));
  count.SetText(fmt::format("{}/{}", shown->taskCount, row.Text("number")));
  // With 3 of 4 done the bar fills to 0.75.
  bar.SetFillAmount(double(shown->taskCount) / row.Number("number"));
  ShowState(shown->taskState, TaskNavigateMgr::LeadsSomewhere(row));
  ShowRewards(row);
}

// Each of the buttons and the rewarded mark hangs on a different state, so at most one of them is
// visible. An open task shows its progress, and the go button only if its row leads to some
// window.
void TaskItem::ShowState(ProtoTaskState state, bool leadsSomewhere) {
  const bool isOpen = state == Task_State_Type_NoComplete;
  const bool isOver = state == Task_State_Type_Complete_Rewarded;
  progress.SetActive(isOpen);
  go.SetActive(isOpen && leadsSomewhere);
  // Hidden in each state, so an open task that leads nowhere has progress but no button.
  unfinished.SetActive(false);
  get.SetActive(state == Task_State_Type_Complete_NoReward);
  rewarded.SetActive(isOver);
  background.SetSpriteName(isOver ? "kuang2" : "Common_Loot_Bg1");
  The<AtlasManager>().SetGray(rewarded.FindChild("Sprite").GetComponent<host::Sprite>(), isOver);
}

// An empty slot is left untouched, since ShowRewards has already hidden it.
void ShowGift(const host::Object& reward, const Goods& gift) {
  if (gift.count == 0) return;
  const ItemLook look = GlobalFunction_GetIconFromTypeItem(gift.type, gift.id, gift.star);
  SetIconWithAtlasResourceMapping(reward.FindChild("rewardIcon").GetComponent<host::Sprite>(), look.icon);
  reward.FindChild("rewardCount").GetComponent<host::Label>().SetText(std::to_string(gift.count));
}

void TaskItem::ShowRewards(const Row& row) {
  const std::vector<Goods> gifts = The<GeneralGiftInfo>().GetGoods(row.Text("reward"));
  // This assigns the whole array, so the two gift slots are emptied as well and an item that is
  // filled again keeps no gift of an earlier task.
  goods = {Goods{.type = E_ItemType::Gold, .count = row.Whole<std::int64_t>("gold")},
           Goods{.type = E_ItemType::Diamond, .count = row.Whole<std::int64_t>("diamond")}};
  // Two gifts at most fit. With one gift, slot 2 is filled, while slot 3 keeps its count of 0 and
  // is hidden below.
  std::copy_n(gifts.begin(), std::min<std::size_t>(gifts.size(), 2), goods.begin() + 2);
  for (int i = 0; i < 4; ++i) rewards[i].SetActive(goods[i].count != 0);
  for (int i = 0; i < 2; ++i) amounts[i].SetText(std::to_string(goods[i].count));
  for (int i = 2; i < 4; ++i) ShowGift(rewards[i], goods[i]);
  // The layout comes last, when it is settled which slots are visible.
  grid.Reposition();
}

struct View : ui::View {
  TopResource resources{this};
  ui::Label open{this, "m_progress_val"}, rewarded{this, "m_accomplished_val"};
  ui::Label available{this, "m_avaliable_val"};
  ui::Button claimAll{this, "m_ClaimAllBtn"};
  ui::Bound<host::TabSelectMarkAnimation> mark{this, "m_tabBtn"};
  ui::ScrollView scroll{this, "m_ScrollView"};
  ui::DynamicList<TaskItem> tasks{this, "m_Grid", "UI/Prefab/Task_Item"};
};

struct Tab {
  E_TaskType type;
  std::string_view id;
  const char* button;
};
// The handlers and tab_ hold addresses of these entries and compare them, so the entries must
// outlive the window. The first one is the tab it opens with.
constexpr Tab tabs[] = {{E_TaskType::Daily, "UI_TASK_DAILY_NAV", "m_DailyBtn"},
                        {E_TaskType::Progress, "UI_TASK_PROGRESS_NAV", "m_ProgressBtn"},
                        {E_TaskType::Guide, "UI_TASK_GUIDE_NAV", "m_GuideBtn"},
                        {E_TaskType::Campaign, "UI_TASK_CAMPAIGN_NAV", "m_CampaignBtn"}};

// The position is also the slot in TaskItem::goods: TASK_REW1 asks for goods[0], the gold, and
// TASK_REW3 for goods[2], the first gift.
constexpr std::string_view rewardIds[] = {"TASK_REW1", "TASK_REW2", "TASK_REW3", "TASK_REW4"};

// Money flies from a reward to its place in the bar.
void Fly(std::string_view effect, const host::Object& from, const TopResource& bar, const host::Object& to) {
  const host::EffectPlayer money =
      InstanceEffect(effect, bar.root, {.isPlay = false, .position = from.Position()});
  SetRenderQueue(money, 3050);
  // The flight waits for the end of the effect. Then the effect is restarted, moved from where it
  // stands to the target, and destroyed when the tween is done. The handles are captured by value
  // because these callbacks can run after Fly has returned.
  money.RegisterInstanceEffectEndCallBack([money, to](host::Object) {
    money.RestartEffect();
    const auto flight = money.AddComponent<host::PositionTween>();
    flight.SetWorldSpace(true);
    flight.SetOnFinished([money] { money.Destroy(); });
    Restart(flight, money.Position(), to.Position(), 0.5);
  });
}

}  // namespace

// The player's tasks, a tab for each type.
class UI_Task final : public ui::Window<View> {
  void Events() override {
    On("UI_TASK_BACK", [this] { Hide(); });
    // The captured reference names an entry of the static array, not a loop copy, so it stays
    // valid. A press on the current tab does nothing.
    for (const Tab& tab : tabs)
      On(tab.id, [this, &tab] {
        if (tab_ != &tab) ShowTab(tab);
      });
    On("UI_TASK_CLAIM_ALL", GlobalSendMessage::CSGetAllTaskReward);
    On("UI_TASK_ITEM_GET_BTN", view.tasks, [this](const TaskItem& item) {
      // Only a repeat of the same claim is held back while its answer is due. A claim on another
      // item goes out and becomes the one remembered.
      if (item.task == asked_ && IsAwaited<SCTaskReward>()) return;
      asked_ = item.task;
      // The wait is marked before the request goes out, so an update that follows it already
      // leaves the list alone.
      Await<SCTaskReward>();
      GlobalSendMessage::SendCSTaskRewarded(ToWhole(asked_));
    });
    On("UI_TASK_ITEM_GO_BTN", view.tasks, [](const TaskItem& item) {
      if (const Row task = The<TaskInfoList>().Get(item.task)) TaskNavigateMgr::OpenSystemModuleUI(task);
    });
    for (std::size_t i = 0; i < std::size(rewardIds); ++i)
      On(rewardIds[i], view.tasks, [i](const TaskItem& item, const host::Object& widget) {
        UIToolTips::ShowCommonForDropType(widget, item.goods[i]);
      });
    scope.On(GLOBAL_EVENT_SEVERMSG::MISSION_UPDATE_REMIND, [this] {
      ShowRedDots();
      // What comes before the answer to a claim is shown with it: the money flies from where the task stood.
      if (!IsAwaited<SCTaskReward>()) ShowTasks();
    });
    RegisterMsgHandle<SCTaskReward>(scope, [this](const SCTaskReward& reply) { TakeReward(reply); });
    RegisterMsgHandle<SCGetAllTaskReward>(scope, [this](const SCGetAllTaskReward&) { ShowTasks(); });
  }

  // The window opens on the first tab, whichever was shown last, and scrolls back once the list is
  // filled.
  void OnShow() override {
    ShowTab(tabs[0]);
    ShowRedDots();
    view.scroll.ResetPosition();
  }

  // The player may have done one elsewhere.
  void OnResume() override { ShowTasks(); }

  void ShowTab(const Tab& tab) {
    tab_ = &tab;
    view.mark.Reset(tab.button);
    ShowTasks();
  }

  // The counts and the list cover the current tab only, and so does the test that shows the button
  // for claiming all. Call this after a change of tab_ or of the task data.
  void ShowTasks() {
    const TaskManager& tasks = The<TaskManager>();
    const auto count = [&](ProtoTaskState state) { return tasks.GetTaskDataByState(state, tab_->type); };
    const int available = count(Task_State_Type_Complete_NoReward);
    view.open.SetText(std::to_string(count(Task_State_Type_NoComplete)));
    view.rewarded.SetText(std::to_string(count(Task_State_Type_Complete_Rewarded)));
    view.available.SetText(std::to_string(available));
    view.claimAll.SetActive(available > 0);
    view.tasks.Fill(tasks.GetTaskDataByType(tab_->type), &TaskItem::Show);
  }

  void ShowRedDots() {
    for (const Tab& tab : tabs)
      ShowRedDot(view.root.FindChild(tab.button), The<TaskManager>().HasCompleteTask(tab.type));
  }

  // The item must be found before ShowTasks, which refills the list. A failed claim lets no money
  // fly but still refreshes the list. If the task is not in the current tab, no item matches and
  // nothing flies either.
  void TakeReward(const SCTaskReward& reply) {
    ShowServerErrorTips(reply.status());
    for (const TaskItem& item : view.tasks)
      if (reply.status() == SUCCESS && item.task == std::to_string(reply.taskid())) FlyResource(item);
    ShowTasks();
  }

  // Only gold and diamonds have a place in the bar, so the gifts in slots 2 and 3 do not fly.
  void FlyResource(const TaskItem& item) {
    Log("FlyResource!!!!" + item.root.Name());
    const TopResource& bar = view.resources;
    if (item.goods[0].count > 0) Fly("Effect_ui_gold_02", item.money[0], bar, bar.gold.number);
    if (item.goods[1].count > 0) Fly("Effect_ui_diamond_02", item.money[1], bar, bar.diamond.number);
  }

  // Never null: it starts at the first entry and ShowTab only sets it to the address of another.
  const Tab* tab_ = &tabs[0];
  std::string asked_;  // the task whose reward was asked for last
};

void Show_UI_Task() { ui::Show<UI_Task>(); }

template ui::WindowBase& ui::Listed<UI_Task>();

}  // namespace game
