/*
 * Runs the main screen of the base, with the player's name and level, the ways to other windows,
 * red dots, sign-in marks, loot and harvest. Each part of the display has a small method that
 * reads the managers afresh and sets its widgets. OnShow calls nearly all of them, and events call
 * single ones again when their data change. The window also switches the lights and camera effect
 * of the scene behind it, and stops and restarts the scene's actors in OnStop and OnResume.
 */
#include "Windows/Main/MainUI_Win.h"

#include <algorithm>

#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/Base/BuildingMgr.h"
#include "GameSystem/Base/GoodsProduceLogic.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "GameSystem/Base/MainBaseSceneActorPlayerLogic.h"
#include "GameSystem/Guide/GameSystemMgr.h"
#include "GameSystem/LoginSevenManager.h"
#include "GameSystem/RemindChecker.h"
#include "GameSystem/ShopManagerImp.h"
#include "GameSystem/ThirtyDayData.h"
#include "GameSystem/onhookManger.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/List.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "Windows/Common/TopResource.h"
#include "Windows/Main/NoticeDrawer.h"
#include "Windows/Main/UI_Task.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"
#include "host/Names.h"
#include "message.pb.h"

namespace game {

// The class is defined in Chat_Win.cpp, which also instantiates ui::Listed for it; here the name
// is enough for ui::Show.
class Chat_Win;

namespace {

struct View : ui::View {
  ui::Label name{this, "m_Player_Name"}, level{this, "m_Player_Level_Number"};
  ui::ProgressBar exp{this, "m_Player_EXP"};
  TopResource resources{this};

  ui::Button fight{this, "m_Fight_Btn"}, task{this, "m_Task_Btn"}, mail{this, "m_Mail_Btn"};
  ui::Button shop{this, "m_Sprite_shop_Btn"}, army{this, "m_Sprite_Army_Btn"}, news{this, "m_News_Btn"};
  ui::Sprite chat{this, "m_chat_btn"};
  ui::Object sevenDays{this, "m_SevenDays_Login"}, sevenMark{this, "m_SevenMark"};
  ui::Object thirtyMark{this, "m_thirtyMark"};

  ui::Object harvest{this, "m_GoodsProduce"}, halfFull{this, "m_GoodsProduceMark"};
  ui::Object plunder{this, "m_Plunder_Bg"}, newInformation{this, "m_New_Information_Bg"};
  NoticeDrawer notices{this};
};

// Buttons that do nothing but open a window.
struct Door {
  std::string_view button;
  const char* window;
};
constexpr Door doors[] = {
    {"MAIN_UI_BAG", "UI_General_Exhibition"},
    {"MAIN_UI_EDITORTEAM", "LogicEditorTeam"},
    {"MAIN_UI_ATLAS", "UI_Archive"},
    {"MAIN_UI_MAIL", "UI_Emails"},
    {"MAIN_UI_News", "UI_News"},
    {"MAIN_UI_Set", "UI_Settings"},
    {"MAIN_UI_DAY30_BTN", "UI_Login_thirty"},
};

// The lights and effects of the scene behind the window.
void ShowSceneExtras(bool on) {
  const host::Object light = host::FindObject("light map all");
  // Without the light object nothing is switched, the camera effect included.
  if (!light) return;
  light.FindChild("all").SetActive(on);
  host::FindObject(host::names::mainCamera).FindChild("Camera_Effect").SetActive(on);
}

}  // namespace

// The screen of the player's base, from which all others open.
class MainUI_Win final : public ui::Window<View> {
 public:
  void ShowChatButton(bool on) const { view.chat.SetActive(on); }

  // Also at a building, {"building", its object}. Places count from 0 here.
  host::Object FindNewbieGuideTarget(const std::vector<std::string>& key) override {
    // A key of fewer than two parts is left to the common lookup. Otherwise the first part names a
    // child of the window and the second the place of a cell in it, so "0" is the first cell.
    if (key.size() < 2) return WindowBase::FindNewbieGuideTarget(key);
    if (key[0] != "building") return ui::ShownCell(view.root.FindChild(key[0]), ToWhole(key[1]));
    const Building* building = The<BuildingMgr>().GetBuildingByName(key[1]);
    // A name that no building has gives an empty object.
    return building ? building->GameObject() : host::Object();
  }

 private:
  void Events() override {
    // The handlers keep a reference to their door, which holds because the table is static and
    // outlives every window.
    for (const Door& door : doors) On(door.button, [&door] { host::UIManger::ShowUIWindow(door.window); });
    On("MAIN_UI_SOLDIER", Show_UI_Soldier_Blank);
    On("MAIN_UI_FIGHT", [] { UI_CampaignBack_ShowUI("UI_Campaign"); });
    On("MAIN_UI_JUMP_HAVEST", UI_CampaignBack_ShowExploitUI);
    On("MAIN_UI_SHOP", [] { The<ShopManagerImp>().ShowShop(); });
    On("MAIN_UI_TASK", Show_UI_Task);
    // The button goes only if the chat did open; Chat_Win puts it back in its OnHide.
    On("MAIN_UI_CHAT", [this] { ShowChatButton(!ui::Show<Chat_Win>()); });
    On("MAIN_UI_TEAM_ICON", GlobalSendMessage::CSOpenOnHookView);
    On("MAIN_UI_DAY7_BTN", [] { The<LoginSevenManager>().RequestServerData(); });
    On("MAIN_UI_GOODPRODUCE_BTN", [this] { Harvest(); });

    using namespace GLOBAL_EVENT_SEVERMSG;
    scope.On(PLATERATTRIBUTE_DATA_UPDATE, [this] { ShowName(); });
    scope.On(PLATERATTRIBUTE_EXP_UPDATE, [this] { ShowLevel(); });
    scope.On(REMIND_GENERATE, [this] { ShowRedDots(); });
    scope.On(EXPLOIT_STATE_UPDATE, [this] { ShowLoot(); });
    scope.On(MAINUI_UNLOCK_BTNS, [this] { ShowLockedButtons(); });
    for (const Event<>& event :
         {RECOVERY_7DAY_LISTRFRESH, RECOVERY_30DAY_LISTRFRESH, RECOVERY_30DAY_ITEMRFRESH})
      scope.On(event, [this] { ShowSignIns(); });
    // With an amount, AddGold gets it together with the place of the harvest object on the screen;
    // without one, the resources are just read again. Either way the harvest button and its mark
    // are set first.
    scope.On(GLOBAL_EVENT_CLIENT::GOODSPRODUCE_STATE_CHANGE, [this](std::optional<std::int64_t> harvested) {
      ShowHarvest();
      if (!harvested) return view.resources.UpdateData();  // what was prepared for a harvest ends
      view.resources.AddGold(view.harvest.Position(), *harvested);
    });
    RegisterMsgHandle<protomessage::SCArmyCount>(scope, [this](const auto& counts) { armyCount_ = counts; });
  }

  void OnShow() override {
    ShowName();
    ShowRedDots();
    ShowLockedButtons();
    ShowHarvest();
    ShowSceneExtras(true);
    view.resources.SetShowType(TopResource_ShowType::GoldAndDiamond);
    view.news.SetEnabled(false);
    ShowLoot();
    ShowSignIns();
    view.newInformation.SetActive(false);  // nothing is known yet of news
    // Level and experience are not drawn in OnShow: ShowLevel runs when PLATERATTRIBUTE_EXP_UPDATE
    // comes.
    The<NetManagerBridge>().Send(protomessage::CSUpdateExp());
  }

  void OnHide() override { ShowSceneExtras(false); }

  // The counterpart of OnResume, which restarts the actors and lights the scene again. OnHide
  // switches off only the lights and effects and leaves the actors alone.
  void OnStop() override {
    The<MainBaseSceneActorPlayerLogic>().Stop();
    ShowSceneExtras(false);
  }

  // Reads just the resources and red dots again. Name, loot, harvest and sign-in marks are not
  // redrawn here; they follow the events subscribed in Events.
  void OnResume() override {
    ShowSceneExtras(true);
    The<MainBaseSceneActorPlayerLogic>().Restart();
    view.resources.UpdateData();
    ShowRedDots();
  }

  void ShowName() { view.name.SetText(The<PlayerData>().GetName()); }

  void ShowLevel() {
    const PlayerData& player = The<PlayerData>();
    const std::int64_t most = player.GetMaxExp();
    view.level.SetText(std::to_string(player.GetLevel()));
    // A maximum of -1 gives a full bar. Otherwise the bar is the share reached, so 30 of 120 gives
    // 0.25, and the lower bound of 1 keeps a maximum of 0 from dividing by zero.
    view.exp.SetValue(most == -1 ? 1 : double(player.GetExp()) / double(std::max<std::int64_t>(most, 1)));
  }

  void ShowRedDots() {
    ShowRedDot(view.task, RemindChecker::NeedRemindTask());
    ShowRedDot(view.army, RemindChecker::NeedRemindArmy());
    ShowRedDot(view.shop, RemindChecker::NeedRemindShop(UI_Shop_Controller_ShopPage::None));
    ShowRedDot(view.fight, The<ArenaManager>().isRemind);
    ShowRedDot(view.mail, RemindChecker::NeedRemindMail());
  }

  void ShowLockedButtons() {
    const auto show = [](const host::Object& button, E_Logic_Script unlocks) {
      // The yes or no becomes the scale: 1 shows the button, 0 shrinks it to nothing while its
      // object stays active.
      button.SetLocalScale(host::Vec3(The<GameSystemMgr>().IsSystemOpened(unlocks)));
    };
    show(view.shop, E_Logic_Script::UnlockShop);
    show(view.army, E_Logic_Script::UnlockSoldier);
  }

  void ShowSignIns() {
    // A current day of -1 takes the seven-day entry off the screen; any other value leaves it
    // there.
    view.sevenDays.SetActive(The<LoginSevenManager>().GetCurrentDay() != -1);
    view.sevenMark.SetActive(The<LoginSevenManager>().GetRewState());
    view.thirtyMark.SetActive(!The<ThirtyDayData>().IsTheDayGet());
  }

  void ShowLoot() { view.plunder.SetActive(The<onhookManger>().GetCompleteCount().first > 0); }

  void ShowHarvest() {
    view.harvest.SetActive(The<GoodsProduceLogic>().IsCanHarvest());
    view.halfFull.SetActive(The<GoodsProduceLogic>().halfTips());
  }

  void Harvest() {
    // Prepared before the request goes out, because the GOODSPRODUCE_STATE_CHANGE handler is what
    // ends it. The mark is hidden without waiting for that event, and ShowHarvest then sets it
    // again from halfTips.
    view.resources.PrepareAnimation();
    The<GoodsProduceLogic>().GoodsCenterSendHarvestSupply();
    view.halfFull.SetActive(false);
  }

  protomessage::SCArmyCount armyCount_;  // how many farm, of how many; no widget shows it
};

void ShowMainUI_Win() {
  // In the base the window is shown directly. Elsewhere MainUI_Win_OnLoadMainScene runs first and
  // the loading screen is shown after it; on that path the main window is not opened from here.
  if (MainBaseScene::IsExist()) return ShowMainUI();
  MainUI_Win_OnLoadMainScene();
  UI_NewLoading_Show(1);
}

void ShowMainUI() { ui::Show<MainUI_Win>(); }

void MainUI_Win_Controller_RefreshLabel() { ui::FillFixedLabels(host::FindObject("MainUI_Win")); }

void MainUI_Win_Controller_setChatBtnState(bool isShown) { The<MainUI_Win>().ShowChatButton(isShown); }

template ui::WindowBase& ui::Listed<MainUI_Win>();

}  // namespace game
