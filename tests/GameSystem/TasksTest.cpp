/*
 * Takes the tasks through their states, from unfinished to claimable to rewarded, and checks that
 * dots, counters and order follow. Finish or a server message changes a state, TaskManager sorts
 * the tasks by type, and the task window shows them with buttons to go there or to claim. A claim
 * is a request: what the window shows afterwards depends on the server's answer, not on the tap.
 */
#include <fmt/format.h>

#include "Data/PlayerData/PlayerData.h"
#include "Framework/Fault.h"
#include "Framework/Scope.h"
#include "GameSystem/TaskManager.h"
#include "Windows/Main/UI_TaskRewards.h"
#include "host/Objects.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

struct Tasks : BasePlay {
  Tasks() { server.AccountOf("anna").tasks.resize(7); }  // whatever else there is to do

  // Both sides know that the task is done.
  void Finish(int id) {
    SCTaskUpdate update;
    auto& tasks = server.AccountOf("anna").tasks;
    // The result is used unchecked, so the id has to be among the seven tasks kept. The server's
    // own entry is changed first and then copied into the message; otherwise the server would
    // refuse the claim later on.
    TaskInfo& task = *std::ranges::find(tasks, id, &TaskInfo::taskid);
    task.set_taskstate(Task_State_Type_Complete_NoReward);
    *update.mutable_tasklist() = task;
    Hear(update);
  }
};

TEST_F(Tasks, APlayerTakesWhatHeHasEarned) {
  EXPECT_FALSE(HasDot("m_Task_Btn"));
  Finish(27002);
  Finish(27001);
  EXPECT_TRUE(HasDot("m_Task_Btn"));

  Tap("m_Task_Btn");
  EXPECT_TRUE(HasDot("m_DailyBtn") && HasDot("m_ProgressBtn"));
  EXPECT_FALSE(HasDot("m_GuideBtn") || HasDot("m_CampaignBtn"));
  // Three numbers run together: 2 under way, 1 to claim, 0 rewarded. The claim turns them into 2,
  // 0 and 1.
  EXPECT_EQ(Text("m_progress_val") + Text("m_avaliable_val") + Text("m_accomplished_val"), "210");
  EXPECT_EQ(Text("m_Grid[1]/Name"), "Daily battle");
  Journal();
  Tap("m_Grid[1]/Get_Btn");
  Tap("m_Grid[1]/Get_Btn");  // too fast to be meant
  Wait(1);
  EXPECT_EQ(server.Received("CSTaskReward"), 1);
  EXPECT_EQ(Asked("CreateEffect"), "CreateEffect EffectDynamicObj Effect_ui_gold_02");
  // The second of waiting also covers the end of the effect, which removes its object.
  EXPECT_FALSE(host::FindObject("EffectDynamicObj"));
  EXPECT_EQ(Text("UI_Task/m_gold_number"), "1.1K");
  EXPECT_EQ(Text("m_progress_val") + Text("m_avaliable_val") + Text("m_accomplished_val"), "201");
  // Claimable tasks stand at the top and rewarded ones at the bottom, so the claim moves this one
  // from the first place to the third.
  EXPECT_EQ(Text("m_Grid[3]/Name"), "Daily battle");
  EXPECT_FALSE(HasDot("m_DailyBtn"));

  Tap("m_ProgressBtn");
  // This answer leaves the task claimable, so the counter has to stay at 1 until the server really
  // reports it as rewarded.
  server.Answer("SCTaskUpdate", "taskList {taskID: 27001 taskState: Task_State_Type_Complete_NoReward}");
  Tap("m_ClaimAllBtn");
  Wait(0.1);
  EXPECT_EQ(Text("m_avaliable_val"), "1");
  Hear("SCTaskUpdate", "taskList {taskID: 27001 taskState: Task_State_Type_Complete_Rewarded}");
  EXPECT_EQ(Text("m_avaliable_val"), "0");
  EXPECT_FALSE(HasDot("m_ProgressBtn") || HasDot("m_Task_Btn"));
  Tap("m_BackBtn");
  Tap("m_Task_Btn");
  EXPECT_EQ(Text("m_Grid[1]/Name"), "Daily draw");
}

TEST_F(Tasks, ARefusedRewardChangesNothing) {
  Finish(27002);
  Tap("m_Task_Btn");
  server.Answer("SCTaskReward", "status: CODE_TASK_REWARD_NOTCOMPLETE taskID: 27002");
  Tap("m_Grid[1]/Get_Btn");
  Wait(0.1);
  EXPECT_TRUE(HasText("The task is not finished yet"));
  EXPECT_EQ(Text("m_avaliable_val"), "1");
  // The prepared refusal held for one request. The button must work again, and this time the claim
  // succeeds.
  Tap("m_Grid[1]/Get_Btn");
  Wait(0.1);
  EXPECT_EQ(Text("m_avaliable_val"), "0");
}

TEST_F(Tasks, GoLeadsToWhereTheyAreDone) {
  Tap("m_Task_Btn");
  Received();
  Tap("m_Grid[1]/Go_Btn");
  EXPECT_TRUE(IsShown("UI_CampaignBack"));
  Tap("m_btn_return");
  Tap("m_Grid[2]/Go_Btn");
  // The shop opens once its data has come from the server, unlike the campaign above.
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_Shop"));
  Tap("m_buySoldierBtn_scroll");
  Until(IsShown("UI_DrawCardResult"));
  Tap("m_Back_Btn");
  Tap("m_btn_return");
  // Drawing a card has finished the second task, which moves it to the top and makes it claimable.
  EXPECT_EQ(Text("m_Grid[1]/Name") + Text("m_avaliable_val"), "Daily draw1");
  // This one is done in the base itself, so going there closes the task window and opens no other.
  Tap("m_Grid[3]/Go_Btn");
  EXPECT_FALSE(IsShown("UI_Task"));
  EXPECT_TRUE(IsShown("MainUI_Win"));
  Tap("m_Task_Btn");
  Tap("m_CampaignBtn");
  EXPECT_EQ(Text("m_Grid[2]/Name"), "The teacher");
  EXPECT_FALSE(IsVisible("m_Grid[2]/Go_Btn"));
  Tap("m_GuideBtn");
  Tap("m_Grid[1]/Go_Btn");
  EXPECT_EQ(Text("UI_StageInfo/m_Pass_Name"), "1-1\nStage 13001");
}

TEST_F(Tasks, TheirOrderIsThatOfTheirStates) {
  // One task may appear several times, and 27003 is a guide task. The daily ones come out as 6,
  // which can be claimed, then the unfinished 2 and 5, then the rewarded 2 and 5 by their
  // awardTime, 10 before 20. The last entry has no state and is left out.
  Hear("SCTaskList", R"(
taskList {taskID: 27002 taskState: Task_State_Type_NoComplete awardTime: 30}
taskList {taskID: 27005 taskState: Task_State_Type_Complete_Rewarded awardTime: 20}
taskList {taskID: 27006 taskState: Task_State_Type_Complete_NoReward}
taskList {taskID: 27003 taskState: Task_State_Type_Complete_NoReward}
taskList {taskID: 27002 taskState: Task_State_Type_Complete_Rewarded awardTime: 10}
taskList {taskID: 27005 taskState: Task_State_Type_NoComplete}
taskList {taskID: 27005})");
  TaskManager& tasks = The<TaskManager>();
  const auto daily = [&] {
    std::string ids;
    for (const auto& task : tasks.GetTaskDataByType(E_TaskType::Daily)) ids += task->taskID.back();
    return ids;
  };
  EXPECT_EQ(daily(), "62525");
  Hear("SCTaskRemove", "taskID: 27005");
  Hear("SCTaskUpdate", "taskList {taskID: 27005 taskState: Task_State_Type_NoComplete}");
  // After the removal and the update 27005 is there once, ahead of both entries of 27002.
  EXPECT_EQ(daily(), "6522");
  EXPECT_TRUE(tasks.HasCompleteTask(E_TaskType::Guide));
  EXPECT_FALSE(tasks.HasCompleteTask(E_TaskType::Campaign));

  std::string told;
  // Declared after the string that its handler writes to, so the handler is gone before the string
  // is.
  Scope scope;
  scope.On(GLOBAL_EVENT_SEVERMSG::GET_GUIDETASK_REWARD, [&](const std::string& task) { told += task + " "; });
  for (const int id : {27003, 27006})
    Hear("SCTaskUpdate",
         fmt::format("taskList {{taskID: {} taskState: Task_State_Type_Complete_Rewarded}}", id));
  Hear("SCTaskUpdate", "taskList {taskID: 1 taskState: Task_State_Type_Complete_NoReward}");
  // Both tasks were rewarded, but the event is for guide tasks and 27006 is a daily one.
  EXPECT_EQ(told, "27003 ");
  // The one task left to claim is the one with the id 1, which has no type. It counts as long as
  // no type is asked for; sorting by type fails on it with a Fault.
  EXPECT_TRUE(tasks.HasCompleteTask());
  EXPECT_THROW(tasks.GetTaskDataByType(E_TaskType::Daily), Fault);
}

TEST_F(Tasks, ARewardIsShownWhole) {
  UI_TaskRewards_Show("27001");
  EXPECT_EQ(Text("m_Name"), "Always winning");
  // The name of the first reward and the amounts of the next two, 100 and 10, run together.
  EXPECT_EQ(Text("m_Grid[1]/item_Name") + Text("m_Grid[2]/item_count") + Text("m_Grid[3]/item_count"),
            "Riflemen10010");
  Tap("UI_TaskRewards/mask");
  EXPECT_FALSE(IsShown("UI_TaskRewards"));
}

}  // namespace

}  // namespace game
