/*
 * Leads the player from a task to a screen where he can work on it, chosen by the task's
 * dailytaskid. LeadsSomewhere tells which tasks have such a way, and OpenSystemModuleUI takes it.
 */
#include "Windows/Main/TaskNavigateMgr.h"

#include "Data/PlayerData/stageDataManger.h"
#include "Data/Table.h"
#include "Framework/LuaLogUtil.h"
#include "GameSystem/ShopManagerImp.h"
#include "UI/Window.h"
#include "Windows/Campaign/LogicCampaign.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "Windows/Main/MainUI_Win.h"

namespace game {

class UI_StageInfo;
class UI_Task;

namespace {

// These are the values of the dailytaskid column. They count on from 5001, so HOSPITAL is 5005; a
// name put in between would shift those after it away from the data.
enum class E_GAME_SYSTEM_MODULE_FUNC {
  NORMAL_STAGE = 5001,
  ARM_SHOP,
  GENERAL_UPGRADE,
  CARD_UPGRADE,
  HOSPITAL,
  TECH_CENTER,
  ENTER_LEVEL = 9999
};
using enum E_GAME_SYSTEM_MODULE_FUNC;

E_GAME_SYSTEM_MODULE_FUNC WayOf(const Row& task) {
  return task.Kind<E_GAME_SYSTEM_MODULE_FUNC>("dailytaskid");
}

}  // namespace

// Generals and cards are raised where the player has them, and there is no science centre yet.
bool TaskNavigateMgr::LeadsSomewhere(const Row& task) {
  const auto way = WayOf(task);
  return way == NORMAL_STAGE || way == ARM_SHOP || way == HOSPITAL || way == ENTER_LEVEL;
}

void TaskNavigateMgr::OpenSystemModuleUI(const Row& task) {
  switch (WayOf(task)) {
    case NORMAL_STAGE: return UI_CampaignBack_ShowUI("UI_Campaign");
    case ARM_SHOP: return The<ShopManagerImp>().ShowShop(UI_Shop_Controller_ShopPage::Conscription);
    case GENERAL_UPGRADE:
    case CARD_UPGRADE: return;
    case HOSPITAL:
      ui::Hide<UI_Task>();  // which would stay in front of the base
      return ShowMainUI_Win();
    case TECH_CENTER: host::UIManger::ShowUIWindow("UI_Science_Center"); return;
    case ENTER_LEVEL:
      // With no level selected there is nothing for the stage window to show, so the campaign is
      // continued instead.
      if (The<stageDataManger>().CurrentSelectLevel.empty()) return LogicCampaign::Continue();
      ui::Show<UI_StageInfo>();
      return;
  }
  Log("TaskID : " + task.Key() + " dailytaskid:" + task.Text("dailytaskid") + " is not in Task.txt");
}

}  // namespace game
