/*
 * Runs the shop window, which shows one page of goods at a time and starts the purchases. LoadPage
 * does the main work: it sets the tab, the money bar and the shelf, empties the three lists and
 * gives each row on sale to ShowOffer, which picks a template by the type of goods. Clicks and
 * long presses arrive as widgets; RowOf leads back to the row, and UI_SHOP_ClickBuy or Explain
 * decides what to do with it. The page is kept in ShopManagerImp, too, so that an update from the
 * server can open it again.
 */
#include <algorithm>

#include "Data/ConfigData/ShopTables.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/RemindChecker.h"
#include "GameSystem/ShopManagerImp.h"
#include "GameSystem/SpendDiamonds.h"
#include "Global/TimeUtils.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Common/TopResource.h"
#include "Windows/Generals/UI_General_Preview.h"
#include "Windows/Shop/ShopOffers.h"
#include "Windows/Shop/UI_Recruiting_Preview.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "enum.pb.h"
#include "host/Device.h"

namespace game {

namespace {

using Page = UI_Shop_Controller_ShopPage;

struct DrawPanel {
  // Declared before the widgets, which are looked up with these values during construction.
  ui::View* in;
  std::string_view buyName, priceName, tipsName;
  ui::Object buy{in, buyName}, tips{in, tipsName};
  ui::Label price{in, priceName};

  Row row;

  void Show(const Row& shown) {
    row = shown;
    price.SetText(row.Text("price"));
  }
};

// Where the goods of a page stand.
struct Shelf {
  ui::View* in;
  std::string_view scrollName, gridName;
  ui::Object scroll{in, scrollName}, grid{in, gridName};
};

struct View : ui::View {
  TopResource resources{this};
  ui::Bound<host::TabSelectMarkAnimation> mark{this, "m_bottomTabBtn"};
  ui::Object background{this, "m_BG_General"}, draws{this, "m_BG_DrawSoldier"};
  DrawPanel forDiamonds{this, "m_buySoldierBtn", "m_moneyNumber", "m_DrawSoldierTipsIcon"};
  DrawPanel forTickets{this, "m_buySoldierBtn_scroll", "m_moneyNumber_scroll",
                       "m_DrawSoldierTipsIcon_scroll"};
  Shelf generalShelf{this, "m_Item_ScrollView_Hero", "m_ItemGrid_Hero"};
  Shelf soldierShelf{this, "m_Item_ScrollView_Soldier", "m_ItemGrid_Soldier"};
  Shelf giftShelf{this, "m_Item_ScrollView_Recharge", "m_ItemGrid_Recharge"};
  ui::List<GeneralOffer> generals{this, "m_Shop_Item_hero"};
  ui::List<SoldierOffer> soldiers{this, "m_Shop_Item_Soldier"};
  ui::List<GiftOffer> gifts{this, "m_Shop_Item_Recharge"};
};

struct Tab {
  Page page;
  std::string_view id;
  const char* button;
  TopResource_ShowType money;
  Shelf View::*shelf;  // null: cards are drawn there
};
using enum TopResource_ShowType;
// The first entry is also the fallback for a page that has no tab and for a shop table that marks
// no first page. Two pages may share a shelf, as Concurrency and Recovery do.
constexpr Tab tabs[] = {
    {Page::Honroshop, "UI_SHOP_BTN_HONROSHOP", "m_btn_Honroshop", DiamondAndMilitaryExploit,
     &View::soldierShelf},
    {Page::Conscription, "UI_SHOP_BTN_CONSCRIPTION", "m_btn_Conscription", DiamondAndTicket, nullptr},
    {Page::General, "UI_SHOP_BTN_GENERAL", "m_btn_General", GoldAndDiamond, &View::generalShelf},
    {Page::Concurrency, "UI_SHOP_BTN_CONCURRENCY", "m_btn_Concurrency", GoldAndDiamond, &View::giftShelf},
    {Page::Recovery, "UI_SHOP_BTN_RECOVERY", "m_btn_Recovery", GoldAndDiamond, &View::giftShelf}};

Page FirstPage() {
  for (const Row& page : The<ShopPageState>())
    if (page.Whole("first") == 1) return page.Kind<Page>("id");
  return tabs[0].page;
}

bool IsOpen(Page page) {
  // A page that is missing from the table counts as closed.
  const Row row = The<ShopPageState>().Find(page);
  return row && row.Number("open") > 0;
}

// What the server sells there now. Ids are sorted as texts.
std::vector<Row> OffersOn(Page page) {
  std::vector<Row> rows = The<ShopNew>().Ascending();
  std::erase_if(rows, [page](const Row& row) {
    return row.Kind<Page>("shop_type") != page || !The<ShopManagerImp>().IsInServerData(row.Key());
  });
  return rows;
}

// "02:05", and with hours "01:02:05".
std::string Countdown(double seconds) {
  // 125 seconds come as "00:02:05" and lose the first three characters; 3725 seconds keep their
  // "01:02:05".
  const std::string time = GF_FormatTimeStyle(seconds);
  return time.starts_with("00:") ? time.substr(3) : time;
}

// The phone's own shop does the rest.
void Pay(const Row& row) {
  // The three callbacks, for success, failure and cancelling, only write to the log; none of them
  // changes the shop's state.
  host::PlatformLogin::PayOrderForm(
      "", row.Text("product_id"), row.Number("price"), [] { Log("充值成功"); }, [] { Log("充值失败"); },
      [] { Log("充值取消"); });
}

void UI_SHOP_ClickBuy(const Row& row) {
  // Cash is tested first, because such goods are paid through the platform whatever their type.
  // Draws and refreshes have their own calls, and what is left is an ordinary purchase.
  if (MoneyOf(row) == protomessage::CASH) return Pay(row);
  if (TypeOf(row) == aDraw) return The<ShopManagerImp>().DrawCardOne(row);
  if (TypeOf(row) == aRefresh) return SpendOnShopItem(row, [] { The<ShopManagerImp>().RefreshGoldShop(); });
  BuyShopItem(row);
}

}  // namespace

// It opens when the server has sent what it sells: see ShopManagerImp.
class UI_Shop final : public ui::Window<View> {
  // New panels sell nothing, whatever was drawn before the log-out.
  void OnInit() override { view.forDiamonds.row = view.forTickets.row = Row(); }

  void Events() override {
    On("UI_SHOP_BTN_RETURN", [this] {
      Hide();
      // Forgotten on leaving, so that the next opening starts from FirstPage; while it is set,
      // OnShow returns to it.
      The<ShopManagerImp>().currentPage.reset();
    });
    // The handlers hold a reference to the tab, which stays valid because tabs is a constant that
    // lives as long as the program.
    for (const Tab& tab : tabs) On(tab.id, [this, &tab] { OpenPage(tab.page); });
    On("UI_SHOP_BTN_BUYHERO", [this](host::Object widget) {
      // A widget that belongs to no offer, or a draw panel not yet filled, gives an empty row, and
      // the click does nothing.
      if (const Row row = RowOf(widget)) UI_SHOP_ClickBuy(row);
    });
    for (const char* id : {"SHOP_SOLDIER_LONGPRESS", "SHOP_RECHARGE_LONGPRESS", "SHOP_HERO_LONGPRESS"})
      On(id, [this](host::Object widget) { Explain(widget); });

    // Builds the page anew with the goods that the server has just sent, staying on the current
    // page if there is one.
    scope.On(GLOBAL_EVENT_SEVERMSG::SHOP_CURRENTPAGE_UPDATE,
             [this] { OpenPage(The<ShopManagerImp>().currentPage.value_or(FirstPage())); });
    scope.On(GLOBAL_EVENT_SEVERMSG::SHOP_PURCHASELIMIT_UPDATE, [this] {
      // Offers are closed where they stand, without loading the page again. The lists differ in
      // type, hence the generic lambda, but their items are all an Offer.
      const auto close = [](auto& offers) {
        for (Offer& offer : offers) offer.CloseIfSoldOut();
      };
      close(view.generals);
      close(view.soldiers);
      close(view.gifts);
    });
    scope.On(GLOBAL_EVENT_SEVERMSG::REMIND_GENERATE, [this](E_REMIND_TYPE type) {
      if (type == E_REMIND_TYPE::Shop) ShowRedDots();
    });
  }

  void OnShow() override {
    // Uses LoadPage and not OpenPage, so merely opening the window neither clears the page's
    // reminder nor asks whether the page is open.
    LoadPage(The<ShopManagerImp>().currentPage.value_or(FirstPage()));
    ShowRedDots();
  }

  void Update() override {
    ShopManagerImp& shop = The<ShopManagerImp>();
    const auto left = The<TimeUtils>().GetLeftTime(shop.GetNextRefreshTime());
    // As long as no refresh time is known there is nothing to count down.
    if (!left) return;
    // Update runs over and over, and the time stays at or below zero until new goods arrive;
    // without the flag each run would ask the server again.
    if (*left <= 0 && !hasRefreshed_) {
      Log("自动刷新商城");
      hasRefreshed_ = true;
      shop.ShowShop();
    }
    // Only offers of a refresh show this label. Once the time is up it stays at "00:00", since
    // negative values are raised to 0.
    for (const SoldierOffer& offer : view.soldiers)
      if (offer.timeLeft.IsActive()) offer.timeLeft.SetText(Countdown(std::max(0., *left)));
  }

  void ShowRedDots() {
    const auto show = [this](Page page, const std::string& line) {
      const bool on = RemindChecker::NeedRemindShop(page);
      ShowRedDot(view.root.FindChild(TabOf(page).button), on);
      Log(line + (on ? "true" : "false"));
    };
    show(Page::Honroshop, "UpdateHonroShopRemindState");
    show(Page::Concurrency, "UpdateConcurrencyShopRemindState");
  }

  // ---- Its pages ----

  static const Tab& TabOf(Page page) {
    // Page::None, with which shown_ starts, has no tab and so ends at the first one.
    const auto* tab = std::ranges::find(tabs, page, &Tab::page);
    return tab == std::end(tabs) ? tabs[0] : *tab;
  }

  void OpenPage(Page page) {
    // The reminder is cleared even if the page turns out to be closed.
    The<ShopManagerImp>().setRemindState(false, page);
    if (!IsOpen(page)) ShowTipsByTextID(TextConfigMapping::ComingSoon);
    // For a closed page the one on show is loaded again, so its tab is marked again instead of the
    // one clicked.
    LoadPage(IsOpen(page) ? page : shown_);
  }

  void LoadPage(Page page) {
    const Tab& tab = TabOf(page);
    // Takes tab.page and not the argument, so that after a fallback both hold a page which really
    // has a tab.
    The<ShopManagerImp>().currentPage = shown_ = tab.page;
    view.mark.Reset(tab.button);
    view.resources.SetShowType(tab.money);
    view.draws.SetActive(!tab.shelf);
    view.background.SetActive(tab.shelf);
    // Shelves are compared, not pages, since two pages share one. The null test must come first: a
    // null member pointer may not be applied to view.
    for (const Shelf* shelf : {&view.generalShelf, &view.soldierShelf, &view.giftShelf})
      shelf->scroll.SetActive(tab.shelf && shelf == &(view.*tab.shelf));
    // The three lists are emptied whatever the page, because the goods of the page before may be
    // in any of them.
    Clear(view.generals, tab);
    Clear(view.soldiers, tab);
    Clear(view.gifts, tab);
    for (Row row : OffersOn(tab.page)) ShowOffer(row);
  }

  void Clear(auto& offers, const Tab& tab) {
    offers.Clear();
    // The lists get the same grid, so one page can mix templates of different kinds. The page for
    // draws has no shelf and leaves the old grid in place.
    if (tab.shelf) offers.SetParent((view.*tab.shelf).grid);
  }

  void ShowOffer(const Row& row) {
    using enum E_ItemType;
    const E_ItemType type = TypeOf(row);
    // A draw adds no template but fills one of two fixed panels: the one for diamonds, or for any
    // other money the one for tickets.
    if (type == aDraw)
      return (MoneyOf(row) == protomessage::DIAMOND ? view.forDiamonds : view.forTickets).Show(row);
    if (type == GeneralCard) return view.generals.Add().Show(row);
    if (type == Gift || type == Diamond) return view.gifts.Add().Show(row);
    // What is left lands here: soldier cards, equipment, buffs and the refresh, which SoldierOffer
    // tells apart.
    view.soldiers.Add().Show(row);
  }

  // ---- Its goods ----

  Row RowOf(const host::Object& widget) const {
    // A draw panel answers to its buy button and its tips icon alike. If neither panel nor list
    // knows the widget, the result is an empty row, which callers must test for.
    for (const DrawPanel* panel : {&view.forDiamonds, &view.forTickets})
      if (widget == panel->buy || widget == panel->tips) return panel->row;
    const Offer* offer = view.generals.Of(widget);
    if (!offer) offer = view.soldiers.Of(widget);
    if (!offer) offer = view.gifts.Of(widget);
    return offer ? offer->row : Row();
  }

  void Explain(const host::Object& widget) {
    const Row row = RowOf(widget);
    if (!row) return;
    if (TypeOf(row) == aDraw) return Show_UI_Recruiting_Preview_Controller(row);
    const GeneralOffer* general = view.generals.Of(widget);
    // Only a press on the general's picture opens the preview, always with one star; elsewhere on
    // his offer the common tooltip below appears.
    if (general && widget == general->icon) return Show_General_Preview(row.Text("itemid"), 1);
    UIToolTips::ShowCommonForDropType(
        widget, {.type = TypeOf(row), .id = row.Text("itemid"), .star = row.Whole("star")}, UIToolTips::Click,
        {.shopItem = row.Key()});
  }

  // Differs from the manager's currentPage in that leaving the shop does not reset it; OpenPage
  // falls back on it.
  Page shown_ = Page::None;
  bool hasRefreshed_ = false;  // by itself, which it does once in a run
};

template ui::WindowBase& ui::Listed<UI_Shop>();

}  // namespace game
