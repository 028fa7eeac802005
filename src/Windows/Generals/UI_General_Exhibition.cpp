/*
 * Shows every row of GeneralBaseInfo in a gallery and lets the player raise, or hasten the upgrade
 * of, the one in the middle. The gallery reports the cell that comes to rest, Select stores its id
 * in selected_, and the buttons, prices and panels follow from that id. Server replies and upgrade
 * events go to Refresh, which fills the cells anew and selects the same general again. Payments in
 * diamonds pass through one question, whose action waits in confirm_.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Items.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/GeneralManager.h"
#include "GameSystem/LogicGeneral.h"
#include "GameSystem/ShopManagerImp.h"
#include "Net/NetManagerBridge.h"
#include "UI/AudioManager.h"
#include "UI/Common/CardWidgets.h"
#include "UI/Common/Faces.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// Null for a general whom the player hasn't got; callers test for it.
PlayerGeneralsData::General OwnGeneral(const std::string& general) {
  return The<PlayerGeneralsData>().GetGeneralDataById(general);
}

// The widget called Blood takes the attack and the one called Attack the health, as in
// UI_General_Preview.
struct GeneralExhibitionItem : ui::View {
  GeneralFace face{this,
                   {.icon = "GeneralIcon",
                    .nation = "Country",
                    .name = "GeneralName",
                    .level = "property/Sprite/Level",
                    .attack = "property/Sprite/Blood",
                    .health = "property/Sprite/Attack",
                    .stars = "Stars/Sprite",
                    .skills = "SkillIcon",
                    .team = "TeamIcon",
                    .teamNumber = "TeamIcon/TeamIndex",
                    .otherTeam = "TeamSpec"}};
  ui::Label leftTime{this, "GeneralIcon/LeftTime"};
  ui::Object skills{this, "m_SkillBtn"}, details{this, "m_DetailBtn"};
  std::string general;

  void Show(const Row& row);
  void ShowButtons(bool on);
};

// Those whom the player hasn't got stand in the dark.
void GeneralExhibitionItem::Show(const Row& row) {
  general = row.Key();
  const auto owned = OwnGeneral(general);
  // A black tint leaves only the outline of the picture, and white shows it as it is. Both are
  // set, because a cell can be filled again after the general was won.
  face.icon.SetColor(owned ? host::Color{1, 1, 1} : host::Color{0, 0, 0});
  face.nation.SetActive(owned != nullptr);
  leftTime.SetText("");
  // Off for each cell that is filled; Select turns them on again for the one in the middle.
  ShowButtons(false);
  if (owned) return face.Show(*owned);
  SetupGeneralIcon(face.icon, general);
  // There is no data of the player's to draw from here, so the stars come from the table, and what
  // depends on owning him is emptied or hidden.
  face.stars.SetCount(row.Whole("star"));
  face.skills.SetCount(0);
  face.team.SetActive(false);
  face.otherTeam.SetActive(false);
  for (const ui::Label* label : {&face.name, &face.level, &face.attack, &face.health}) label->SetText("????");
}

void GeneralExhibitionItem::ShowButtons(bool on) {
  skills.SetActive(on);
  details.SetActive(on);
}

struct SkillSlot : ui::View {
  ui::Sprite icon{this};
  ui::Label name{this, "SkillName"}, detail{this, "SkillDetail"};

  void Show(const GeneralSkillDisplay& skill) {
    SetIconWithAtlasResourceMapping(icon, skill.skillicon);
    name.SetText(skill.name);
    detail.SetText(skill.detail);
  }
};

struct View : ui::View {
  // The list and the gallery sit on the same grid: one makes the cells, the other tells which of
  // them is in the middle.
  ui::DynamicList<GeneralExhibitionItem> generals{this, "m_Grid", "UI/Prefab/GeneralExhibition_Item"};
  ui::Bound<host::UIScrollGallery> gallery{this, "m_Grid"};

  // Of these, one is shown.
  ui::Button upgrade{this, "m_Upgrade_Btn"};
  ui::Object upgrading{this, "m_Upgrading_Btn"}, shop{this, "m_Shop_Btn"};
  ui::Sprite costIcon{this, "m_costSprite"};
  ui::Label cost{this, "m_cost"}, haste{this, "m_costDimond"}, leftTime{this, "m_leftTime"};

  ui::Object detail{this, "m_Detail"}, skillArea{this, "m_Skill_Content"};
  ui::Label biography{this, "m_DetailInfo"};
  ui::Row<SkillSlot, 3> skills{this, "m_SkillIcon"};

  ui::Object question{this, "m_MessageBox_Win"};
  ui::Label questionText{this, "m_content_Last"};
};

}  // namespace

// All generals there are, one of them in the middle. Those whom the player has can be raised here.
class UI_General_Exhibition final : public ui::Window<View> {
  void OnInit() override { selected_.clear(); }

  void Events() override {
    On("GENERAL_BACK_BTN", [this] { Hide(); });
    On("GENERAL_SWITCH_BUTTON", [this] { ToggleBiography(); });
    On("GENERAL_SKILL_BUTTON", [this] { ToggleSkills(); });
    On("GENERAL_HIDEDETAIL_BUTTON", [this] { view.detail.SetActive(false); });
    On("GENERAL_SHOP_BTN", [] { The<ShopManagerImp>().ShowShop(UI_Shop_Controller_ShopPage::General); });
    On("GENERAL_UPGRADE_BTN", [this] { m_Upgrade_Btn_OnClick(); });
    // The text of the question is already there, since ShowTime writes the price as long as the
    // upgrade runs.
    On("GENERAL_UPGRADING_BTN", [this] { AskPlayer([this] { FinishNow(); }); });
    On("GENERAL_QUICKUPGRADESURE_BUTTON", [this] {
      // Taken out before AskPlayer({}) overwrites confirm_. The question is thus closed by the
      // time the action runs, and a second press finds nothing to confirm.
      const auto confirmed = std::move(confirm_);
      AskPlayer({});
      if (confirmed) confirmed();
    });
    On("GENERAL_QUICKUPGRADECANCEL_BUTTON", [this] { AskPlayer({}); });

    scope.On(GLOBAL_EVENT_SEVERMSG::GENERAL_UPGRADETIME_UPDATE, [this](const std::string&) { Refresh(); });
    scope.On(GLOBAL_EVENT_CLIENT::GENERAL_UPGRADE_END, [this] { Refresh(); });
    // What was bought in the shop may come when the player is back here.
    RegisterMsgHandle<SCRefreshBagByDrop>(scope, [this] { Refresh(); });
    RegisterMsgHandle<SCBagUpdateHero>(scope, [this] { Refresh(); });
    RegisterMsgHandle<SCHeroUpResult>(scope, [this](const SCHeroUpResult& reply) { HandleUpgrade(reply); });

    view.gallery.OnDragStart(scope.Late([this] {
      // The open panel speaks of the general who is leaving the middle.
      view.detail.SetActive(false);
      The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::GridScroll);
    }));
    view.gallery.OnCenter(scope.Late([this](const host::Object& cell) {
      // Of gives null for an object that is no cell of the list, and the selection stays then.
      if (const GeneralExhibitionItem* item = view.generals.Of(cell)) Select(item->general);
    }));
  }

  void OnShow() override {
    // A question left open when the window was last closed must not be confirmed now.
    AskPlayer({});
    for (const auto& general : The<PlayerGeneralsData>().GetGeneralList()) {
      // No upgrade counts as 0 here, so the server is asked only about those with time still to
      // run.
      if (The<GeneralManager>().GetRemainUpgradeTime(*general).value_or(0) <= 0) continue;
      CSRefreshLevelUpTime request;
      request.set_templateid(ToWhole(general->CardID));
      The<NetManagerBridge>().Send(request);
    }
    Refresh();
  }

  void OnResume() override { Refresh(); }

  void Update() override {
    if (const auto left = TimeLeft()) ShowTime(*left);
  }

  // ---- The general in the middle ----

  void Refresh() {
    std::vector<Row> rows;
    for (const Row& row : The<GeneralBaseInfo>()) rows.push_back(row);
    view.generals.Fill(std::move(rows), &GeneralExhibitionItem::Show);
    // Filling has turned off the buttons of all cells, so the selection has to be applied again.
    Select(selected_);
  }

  // Exactly one of the three buttons is shown: the shop for a general not owned, upgrade for an
  // owned one at rest, upgrading while time is known. TimeLeft is none without the general, which
  // keeps the first and last apart. A time of 0 still counts as running, so upgrade doesn't come
  // back before the server is done.
  void Select(const std::string& general) {
    selected_ = general;
    if (general.empty()) return;  // the gallery has not come to rest yet
    const auto owned = OwnGeneral(general);
    const auto left = TimeLeft();
    for (GeneralExhibitionItem& item : view.generals) item.ShowButtons(owned && item.general == general);
    view.shop.SetActive(!owned);
    view.upgrade.SetActive(owned && !left);
    view.upgrading.SetActive(left.has_value());
    if (left) return ShowTime(*left);
    if (owned) ShowCost(owned->Level);
  }

  void ShowCost(int level) {
    const auto cost = LogicGeneral::GetGeneralUpgradeCost(level);
    // The test of cost comes first and guards the uses below. Without a cost, or when he can't be
    // upgraded, the button stays in sight but is disabled and has no price.
    const bool isOpen = cost && GeneralHelper::IsGeneralCanUpgrade(selected_);
    view.upgrade.SetEnabled(isOpen);
    view.costIcon.SetActive(isOpen);
    view.cost.SetActive(isOpen);
    if (!isOpen) return;
    SetIconWithAtlasResourceMapping(view.costIcon, GlobalFunction_GetIconFromMoneyType(cost->money));
    view.cost.SetText(std::to_string(cost->amount));
  }

  // In seconds; 0 while the server has not finished it yet. None when no upgrade runs.
  std::optional<double> TimeLeft() const {
    // Asked afresh on each call, so Update and the buttons see an upgrade end without any state
    // kept here.
    const auto general = OwnGeneral(selected_);
    return general ? The<GeneralManager>().GetRemainUpgradeTime(*general) : std::nullopt;
  }

  void ShowTime(double left) {
    // The price follows from the time left, so it is worked out again at each update, for the
    // label and for the question alike. No upgrade runs while the question is about starting one,
    // so that price isn't overwritten.
    const int price = LogicGeneral::GetCostMoney(left);
    view.haste.SetText(std::to_string(price));
    view.leftTime.SetText(GF_FormatTimeStyle(left));
    ShowPriceOfQuestion(price);
  }

  // ---- What he is and can do ----

  void ToggleBiography() {
    // The biography and the skills share one panel, and an empty text tells that the biography
    // isn't the one open. If the skills are open, a press therefore switches to the biography
    // instead of closing the panel.
    const bool isOpen = view.detail.IsActive() && !view.biography.Text().empty();
    view.biography.SetText(isOpen ? "" : GeneralHelper::GetGeneralBiography(selected_));
    view.skillArea.SetActive(false);
    view.detail.SetActive(!isOpen);
  }

  void ToggleSkills() {
    const bool isOpen = view.detail.IsActive() && view.skillArea.IsActive();
    // Emptied in both cases, because ToggleBiography takes a text in the open panel as a sign that
    // the biography is shown.
    view.biography.SetText("");
    view.skillArea.SetActive(!isOpen);
    view.detail.SetActive(!isOpen);
    if (!isOpen) view.skills.Fill(GeneralHelper::GetAllSkillInfo(selected_), &SkillSlot::Show);
  }

  // ---- His upgrade ----

  // Diamonds are not spent without a question.
  void m_Upgrade_Btn_OnClick() {
    const auto cost = Cost();
    // Gold goes straight to Begin. A missing cost does too, and Begin stops there.
    if (!cost || !cost->IsInDiamonds()) return Begin();
    ShowPriceOfQuestion(cost->amount);
    AskPlayer([this] { Begin(); });
  }

  void Begin() {
    // Looked up again, since the level or the purse may have changed while the question stood
    // open.
    const auto cost = Cost();
    if (!cost || !CanPay(cost->IsInDiamonds() ? DIAMOND : GOLD, cost->amount)) return;
    Send<CSHeroUpGradeStart, SCHeroUpGradeStart>();
  }

  void FinishNow() {
    // The upgrade may have ended before the player confirmed; nothing is sent then. The price is
    // that of this moment and may be lower than when the question opened.
    const auto left = TimeLeft();
    if (left && CanPay(DIAMOND, LogicGeneral::GetCostMoney(*left)))
      Send<CSHeroUpGradeOneKey, SCHeroUpResult>();
  }

  std::optional<LogicGeneral::Cost> Cost() const {
    const auto general = OwnGeneral(selected_);
    return general ? LogicGeneral::GetGeneralUpgradeCost(general->Level) : std::nullopt;
  }

  // Having exactly the amount is enough. If it falls short, the tip is shown here, so callers just
  // stop. Any currency but GOLD gets the tip about diamonds.
  static bool CanPay(ProtoCurrency currency, std::int64_t amount) {
    if (The<PlayerData>().GetCurrency(currency) >= amount) return true;
    ShowTipsByTextID(currency == GOLD ? TextConfigMapping::GoldInsufficient
                                      : TextConfigMapping::DiamondInsufficient);
    return false;
  }

  // The reply is named apart from the request, because the two upgrade requests are answered by
  // different messages.
  template <class Request, class Reply>
  void Send() {
    Request request;
    request.set_templateid(selected_);
    Ask<Reply>(request);
  }

  void HandleUpgrade(const SCHeroUpResult& reply) {
    if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
    // Removed before Refresh, which asks the same manager for the time left to choose the button.
    The<GeneralManager>().RemoveItem(reply.hero().generalitemid());
    Refresh();
    // An upgrade may finish for a general who isn't in the middle; it makes no sound then.
    if (reply.hero().generalitemid() == selected_)
      The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::Upgrade);
  }

  // The action and the sight of the question change together: an empty function hides it, any
  // other opens it.
  void AskPlayer(std::function<void()> confirm) {
    confirm_ = std::move(confirm);
    view.question.SetActive(confirm_ != nullptr);
  }

  void ShowPriceOfQuestion(std::int64_t price) {
    view.questionText.SetText(std::to_string(price) + " " + GetText(TextConfigMapping::FlashUpgrade));
  }

  std::string selected_;           // the general in the middle, whether the player has him or not
  std::function<void()> confirm_;  // what the question is about; none while it is hidden
};

template ui::WindowBase& ui::Listed<UI_General_Exhibition>();

}  // namespace game
