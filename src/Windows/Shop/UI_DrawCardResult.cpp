/*
 * Shows what a draw has brought, card by card, or a message if it failed. DrawCardResult opens the
 * window and passes the reply to Reveal, which clears what the last draw left and goes on to
 * ShowOneCard or ShowTenCard. The later steps share one timer, next_, so a new step replaces the
 * waiting one, and hiding the window stops it. Among several cards, GoOn reveals one and schedules
 * the next until revealed_ reaches the count; a changed card breaks this chain, and
 * CloseChangedCard takes it up again.
 */
#include "Windows/Shop/UI_DrawCardResult.h"

#include "Battle/BattleEntry.h"
#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/ConfigData/TipsMapConfig.h"
#include "Data/Items.h"
#include "Data/Labels.h"
#include "GameSystem/ShopManagerImp.h"
#include "UI/AudioManager.h"
#include "UI/Common/Background.h"
#include "UI/Common/MessageBox.h"
#include "UI/Common/ModelViews.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "host/Presentation.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

using Card = DrawCardResultInfo;
using ModelView = ui::Bound<host::UIModelExhibition>;

bool IsSoldier(const Card& card) { return card.cardtype() == Bag_Item_Type_SOLDIER; }

// The place is that of the model on the screen. A soldier's model is that of the card which the player has by
// now.
void ShowCard(const Card& card, const ui::Label& name, const ModelView& model, int place) {
  // Materials have a table of their own, so their ids must not be looked up among the cards.
  if (card.cardtype() == Bag_Item_Type_MATERIAL) {
    const Row material = GlobalDataFunction_GetMaterialInfoData(card.cardid());
    if (!material) return;
    name.SetText(GetText(material.Text("Name")));
    return GlobalFunction_SetSodierModelForModel(model, material.Text("model_id"), place);
  }
  const Row kind = GlobalDataFunction_GetCardInfoList(card.cardid());
  if (!kind) return LogError("UI_DrawCardResult Miss cardID" + std::to_string(card.cardid()));
  // Only a soldier is named by his star; other cards are named as with one star.
  name.SetText(GF_GetSoldierName(card.cardid(), IsSoldier(card) ? card.star() : 1));
  if (IsSoldier(card)) return GlobalFunction_SetSodierModel(model, card.itemid(), place);
  GlobalFunction_SetSodierModelForModel(model, kind.Text("model_id"), place);
}

struct ResultItem : ui::View {
  ui::Label name{this, "m_Soldier_Name"};
  ModelView model{this, "m_Soldier_Icon"};
  ui::Bound<host::EffectPlayer> light{this, "backEffect"};

  // A copy, because timer steps read it long after Reveal has returned and the server's reply may
  // be gone.
  Card card;

  void Show(const Card& shown) {
    card = shown;
    ShowCard(card, name, model, 2);
    light.SetActive(IsSoldier(card));
  }
  bool IsChanged() const {
    // For anything but a soldier the row is empty, so the answer is false without a lookup.
    const Row kind = IsSoldier(card) ? GlobalDataFunction_GetCardInfoList(card.cardid()) : Row();
    return kind && kind.Whole("variation") == 1;
  }
  // Builds on the text that the label has now, so it may run only once after each Show; a second
  // call would format the formatted name.
  void MarkAsChanged() { name.SetText(FormatNameWithQuality(name.Text(), card.star())); }
};

struct View : ui::View {
  ui::Widget background{this, "m_Bg"};
  ui::Object again{this, "m_Buy_Again_Btn"}, back{this, "m_Back_Btn"}, wholeWindow{this, "m_HoleWnd_Btn"};
  ui::Object cost{this, "m_Sprite_Cost_BG"}, popup{this, "m_One_Soldier_Popup"};
  ui::Label amount{this, "m_Fuel_Cost"}, name{this, "m_SingleSoldier_Name"};
  ui::Sprite money{this, "m_Fuel_Sprite"};
  ModelView model{this, "m_Person_Icon"};
  ui::Bound<host::EffectPlayer> effect{this, "m_Effect_ui_chouka"};
  ui::Grid grid{this, "m_Grid"};
  ui::List<ResultItem> cards{this, "m_Item"};
};

// Null for what comes without one.
const char* EffectOf(const Card& card) {
  constexpr const char* effects[] = {"Effect_ui_lumia_lv", "Effect_ui_lumia_lan", "Effect_ui_lumia_zi"};
  // The range guards the index below: stars 2 to 4 become 0 to 2, so 3 stars give
  // "Effect_ui_lumia_lan".
  const bool hasEffect = IsSoldier(card) && card.star() >= 2 && card.star() <= 4;
  return hasEffect ? effects[card.star() - 2] : nullptr;
}

}  // namespace

// One card comes with a great effect. Of several, one is revealed each second; a changed one among them stops
// the others for a while.
class UI_DrawCardResult final : public ui::Window<View> {
 public:
  void Reveal(const SCDrawCard& draw) {
    ShowCost();
    // Closes the popup that an earlier draw may have left open, for the window can still be on
    // show when the next reply comes.
    ShowChangedCard(nullptr);
    // Has to follow ShowChangedCard(nullptr), which turns this button on together with back and
    // cost.
    view.again.SetActive(false);
    // A step still waiting from the last draw would otherwise act on the new cards.
    next_.Stop();
    // An empty result takes the second way, too, and ends there without revealing anything.
    draw.result_size() == 1 ? ShowOneCard(draw.result(0)) : ShowTenCard(draw);
  }

  void OfferAgain() { view.again.SetActive(true); }

 private:
  void OnInit() override { BackgroundMakePixelPerfectByTwo(view.background); }

  void Events() override {
    On("DRAWCARDRESULT_BUYAGAIN_BUTTON", [this] {
      ShopManagerImp& shop = The<ShopManagerImp>();
      if (const Row draw = shop.getBuyData()) shop.DrawCardOne(draw);
      // Hidden as soon as the draw is asked for, so a second click cannot ask again. It returns
      // through OfferAgain, for one when the draw is refused.
      view.again.SetActive(false);
    });
    On("DRAWCARDRESULT_BACK_BUTTON", [this] { Hide(); });
    On("DRAWCARDRESULT_WHOLEWND_BUTTON", [this] { CloseChangedCard(); });
  }

  void OnShow() override { view.again.SetActive(false); }
  void OnHide() override { next_.Stop(); }

  // A window in front must not have models shine through.
  void OnStop() override { ShowModels(); }
  void OnResume() override { ShowModels(); }
  void ShowModels() {
    // The popup's model and the grid exclude each other, and while another window covers this one
    // neither is shown. Whatever changes the popup must therefore end in a call of this method.
    const bool hasPopup = view.popup.IsActive();
    view.model.SetActive(hasPopup && !IsCovered());
    view.grid.SetActive(!hasPopup && !IsCovered());
  }

  void ShowPopup(bool on) {
    view.popup.SetActive(on);
    ShowModels();
  }

  void ShowCost() {
    const Row draw = The<ShopManagerImp>().getBuyData();
    // Without a known draw, the cost shown last is left standing.
    if (!draw) return;
    view.amount.SetText(std::to_string(GetShopCost(draw)));
    SetIconWithAtlasResourceMapping(view.money,
                                    GlobalFunction_GetIconFromMoneyType(draw.Whole("price_type")));
  }

  void ShowOneCard(const Card& card) {
    view.cards.SetCount(0);
    ShowCard(card, view.name, view.model, 1);
    const char* effect = EffectOf(card);
    // The pointer serves as the flag: null hides the effect, and then none is created.
    view.effect.SetActive(effect);
    if (effect) view.effect.CreateEffectWithName(effect);
    // The model is already loaded but hidden, as the popup is closed; it appears when the effect
    // has had its 3.55 seconds.
    After(3.55, [this] {
      ShowPopup(true);
      OfferAgain();
    });
    const bool isRare = IsSoldier(card) && card.star() == 4;
    The<AudioManager>().PlayOneShotByDefaultPosition(isRare ? AudioResourceMapping::GainRareCard
                                                            : AudioResourceMapping::GainCard);
  }

  // In place of what was to come.
  void After(double seconds, std::function<void()> step) {
    // Whatever was waiting in the timer is dropped, so at most one step is ever pending.
    next_.Reset(std::move(step), seconds);
    next_.Start();
  }

  // ---- Several cards ----

  void ShowTenCard(const SCDrawCard& draw) {
    view.effect.SetActive(false);
    view.cards.Fill(draw.result(), &ResultItem::Show);
    // The cards are filled at once but hidden; RevealNext turns them on one at a time.
    for (const ResultItem& item : view.cards) item.root.SetActive(false);
    revealed_ = 0;
    // RevealNext does not check its index, so an empty draw must stop here.
    if (view.cards.Count() == 0) return;
    // The first card comes without delay. Ten cards without a changed one thus need nine more
    // steps, or nine seconds.
    RevealNext();
    GoOn();
  }

  ResultItem& RevealNext() {
    ResultItem& item = view.cards[revealed_++];
    item.root.SetActive(true);
    // Laid out again after the card is turned on, so that the grid counts it.
    view.grid.Reposition();
    return item;
  }

  void GoOn() {
    if (revealed_ >= view.cards.Count()) return;
    After(1, [this] {
      ResultItem& item = RevealNext();
      // An ordinary card schedules the next one. A changed card does not, so the others wait until
      // its popup closes.
      if (!item.IsChanged()) return GoOn();
      item.MarkAsChanged();
      ShowChangedCard(&item.card);
      // The popup closes by itself after five seconds or earlier by a click on the whole window.
      // While cards are left, the click's GoOn replaces this timer.
      After(5, [this] { CloseChangedCard(); });
    });
  }

  void ShowChangedCard(const Card* card) {
    // The pointer is used only during this call and not kept. Null means closing: the model stays
    // loaded, and just the widgets change.
    if (card) ShowCard(*card, view.name, view.model, 1);
    view.popup.FindChild("backEffect").SetActive(card);
    view.wholeWindow.SetActive(card);
    for (const ui::Object* widget : {&view.again, &view.back, &view.cost}) widget->SetActive(!card);
    ShowPopup(card);
  }
  void CloseChangedCard() {
    ShowChangedCard(nullptr);
    GoOn();
  }

  SimpleTimer next_;
  int revealed_ = 0;  // of several
};

void DrawCardResult(const SCDrawCard& draw) {
  constexpr int isDrawn = 1, hasTooFewDiamonds = 12;
  // Done before anything else, so the mark is lifted even when the draw failed or a battle is on.
  The<PlayerItemTipLogic>().SetForbidDropMark(false);
  if (IsFighting()) return;
  if (draw.success() == isDrawn) {
    ui::Show<UI_DrawCardResult>();
    return The<UI_DrawCardResult>().Reveal(draw);
  }
  // Any failure other than 12 is reported as a lack of tickets.
  const ProtoErrorCode why =
      draw.success() == hasTooFewDiamonds ? CODE_DIAMOND_NOT_ENOUGH : CODE_CARDTICKET_NOT_ENOUGH;
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT,
                         {.str = GetText(The<TipsMapConfig>().GetTipsTextID(ProtoErrorCode_Name(why)))});
  // The button was hidden when the draw was asked for; after a refusal the player gets it back and
  // can try again.
  if (ui::IsShown<UI_DrawCardResult>()) The<UI_DrawCardResult>().OfferAgain();
}

template ui::WindowBase& ui::Listed<UI_DrawCardResult>();

}  // namespace game
