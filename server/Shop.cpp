#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Tasks.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int aDraw = -1, aRefresh = -2;  // item_type of rows that sell no item
constexpr int pageThatSellsOut = 5;       // the page whose rows do
constexpr int plenty = 99;

enum DrawResult { Drawn = 1, TooFewDiamonds = 12, TooFewTickets = 2 };

std::int64_t PriceOf(const game::Row& row) { return row.Number("price") * row.Number("discount"); }
ProtoCurrency CurrencyOf(const game::Row& row) { return ProtoCurrency(int(row.Number("price_type"))); }

// How many of the row the player may still buy.
int Left(const Player& player, const game::Row& row) {
  const bool isGeneral = int(row.Number("item_type")) == int(E_ItemType::GeneralCard);
  if (isGeneral) return player.account.Owns(row.Text("itemid")) ? 0 : 1;
  const auto bought = player.account.bought.find(row.Number("id"));
  const int limit = row.Number("shop_type") == pageThatSellsOut ? 1 : plenty;
  return limit - (bought == player.account.bought.end() ? 0 : bought->second);
}

ShopItemInfo Offer(const Player& player, const game::Row& row) {
  ShopItemInfo offer;
  offer.set_itemid(row.Number("id"));
  offer.set_count(Left(player, row));
  return offer;
}

// A new day brings everything back.
SCShopData Offers(Player& player) {
  Account& account = player.account;
  const std::int64_t today = DayOf(player.world.now());
  if (account.shopDay != today) account.bought.clear();
  account.shopDay = today;
  SCShopData data;
  for (const game::Row& row : player.world.tables["Shop"]) *data.add_shopdatalist() = Offer(player, row);
  data.set_lastrefreshtime((today + 1) * aDay);
  return data;
}

Reply<SCShopData> OpenShop(Player& player, const CSShopData&) { return Offers(player); }

Reply<SCShopBuy> Buy(Player& player, const CSShopBuy& request) {
  const game::Row* row = player.world.tables["Shop"].Find(request.shopdatalist().itemid());
  const int count = request.shopdatalist().count();
  if (!row || row->Number("item_type") < 0 || count < 1) return CODE_ILLEGAL_DATA;
  if (count > Left(player, *row)) return CODE_SHOP_BUY_MAXCOUNT;
  const ProtoCurrency currency = CurrencyOf(*row);
  if (!player.Pay(currency, PriceOf(*row) * count)) return Shortage(currency);

  player.account.bought[request.shopdatalist().itemid()] += count;
  const std::int64_t perPurchase = std::max(1.0, row->Number("present_quantity"));
  Win(player, {{.type = E_ItemType{int(row->Number("item_type"))},
                .id = int(row->Number("itemid")),
                .star = int(row->Number("star")),
                .count = perPurchase * count}});
  Count(player, Deed::Buy);
  SCShopUpdateItem update;
  *update.add_shopdatalist() = Offer(player, *row);
  player.Send(update);
  return SUCCESS;
}

Reply<SCShopGoldRefresh> Refresh(Player& player, const CSShopGoldRefresh&) {
  const game::Table& rows = player.world.tables["Shop"];
  const auto row =
      std::ranges::find(rows, aRefresh, [](const game::Row& row) { return row.Number("item_type"); });
  if (row == rows.end()) return CODE_ILLEGAL_DATA;
  if (!player.Pay(CurrencyOf(*row), PriceOf(*row))) return Shortage(CurrencyOf(*row));
  player.account.bought.clear();
  player.Send(Offers(player));
  return SUCCESS;
}

// A pool's entries: id, 1 for a card or 2 for a material, star, weight.
Item DrawFrom(Player& player, const std::string& pool) {
  std::vector<Item> items;
  std::vector<int> weights;
  for (const std::string& entry : player.world.tables.Row("CardPool", pool).List("weight")) {
    const auto part = game::GlobalFunction_String_split(entry, ":");
    items.push_back({.type = part.at(1) == "2" ? E_ItemType::Material : E_ItemType::SoldierCard,
                     .id = std::stoi(part[0]),
                     .star = std::stoi(part.at(2))});
    weights.push_back(std::stoi(part.at(3)));
  }
  return items.at(Draw(player.account, "CardPool " + pool, weights));
}

Reply<SCDrawCard> DrawCards(Player& player, const CSDrawCard& request) {
  SCDrawCard reply;
  const game::Row* row = player.world.tables["Shop"].Find(request.multiple());
  if (!row || row->Number("item_type") != aDraw) return reply;
  if (!player.Pay(CurrencyOf(*row), PriceOf(*row))) {
    reply.set_success(CurrencyOf(*row) == DIAMOND ? TooFewDiamonds : TooFewTickets);
    return reply;
  }
  reply.set_success(Drawn);
  Winnings winnings(player);
  for (const std::string& pool : row->List("weight")) {
    const Item item = DrawFrom(player, pool.substr(0, pool.find(':')));
    winnings.Add({item});
    DrawCardResultInfo& result = *reply.add_result();
    const bool isCard = item.type == E_ItemType::SoldierCard;
    result.set_cardtype(isCard ? Bag_Item_Type_SOLDIER : Bag_Item_Type_MATERIAL);
    result.set_cardid(item.id);
    result.set_star(item.star);
    if (isCard) result.set_itemid(player.account.cards.back().itemid());
  }
  winnings.Tell();
  Count(player, Deed::Buy);
  return reply;
}

}  // namespace

void Shop(Requests& requests) {
  requests.On(OpenShop);
  requests.On(Buy);
  requests.On(Refresh);
  requests.On(DrawCards);
}

}  // namespace server
