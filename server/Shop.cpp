/*
 * Sells goods and draws cards by the rows of the Shop table, which hold price, currency and
 * contents. Purchases, refreshes and draws all check the row first, then take the price, and only
 * then give or reset anything. What has been bought is counted by row id in the account; Offers
 * clears these counts on a new day, and Refresh does so for a price. Left turns them into what
 * remains.
 */
#include "Framework/Fault.h"
#include "server/Areas.h"
#include "server/Bag.h"
#include "server/Requests.h"
#include "server/Tasks.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int pageThatSellsOut = 5;
constexpr int plenty = 99;

enum DrawResult { Drawn = 1, TooFewDiamonds = 12, TooFewTickets = 2 };

ProtoCurrency CurrencyOf(const game::Row& row) { return row.Kind<ProtoCurrency>("price_type"); }
E_ItemType TypeOf(const game::Row& row) { return row.Kind<E_ItemType>("item_type"); }

// How many of the row the player may still buy.
int Left(Player& player, const game::Row& row) {
  // A general depends on whether the player has him, not on the counts, so neither a new day nor a
  // refresh offers him again.
  if (TypeOf(row) == E_ItemType::GeneralCard) return player.account.General(row.Text("itemid")) ? 0 : 1;
  const int limit = row.Whole("shop_type") == pageThatSellsOut ? 1 : plenty;
  // On the page that sells out one purchase leaves 1 - 1 = 0; elsewhere three leave 99 - 3 = 96.
  return limit - player.account.bought[row.Whole("id")];
}

ShopItemInfo Offer(Player& player, const game::Row& row) {
  ShopItemInfo offer;
  offer.set_itemid(row.Whole("id"));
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
  // The start of the next day: on day 100 this is 101 * aDay.
  data.set_lastrefreshtime((today + 1) * aDay);
  return data;
}

Reply<SCShopData> OpenShop(Player& player, const CSShopData&) { return Offers(player); }

Reply<SCShopBuy> Buy(Player& player, const CSShopBuy& request) {
  const game::Row row = player.world.tables["Shop"].Find(request.shopdatalist().itemid());
  const int count = request.shopdatalist().count();
  // Rows with a negative item type can't be bought this way. A count below 1 has to be refused, as
  // it would make the price zero or negative.
  if (!row || row.Whole("item_type") < 0 || count < 1) return CODE_ILLEGAL_DATA;
  // Also bounds the count before it is multiplied by the price.
  if (count > Left(player, row)) return CODE_SHOP_BUY_MAXCOUNT;
  const ProtoCurrency currency = CurrencyOf(row);
  if (!player.Pay(currency, game::GetShopCost(row) * count)) return Shortage(currency);

  player.account.bought[request.shopdatalist().itemid()] += count;
  // A quantity below 1 in the table counts as 1. Three purchases of a row with quantity 10 bring
  // 30 items.
  const std::int64_t perPurchase = std::max(1, row.Whole("present_quantity"));
  Win(player, {{.type = TypeOf(row),
                .id = row.Whole("itemid"),
                .star = row.Whole("star"),
                .count = perPurchase * count}});
  // One request is one deed, whatever its count.
  Count(player, Deed::Buy);
  SCShopUpdateItem update;
  *update.add_shopdatalist() = Offer(player, row);
  player.Send(update);
  return SUCCESS;
}

Reply<SCShopGoldRefresh> Refresh(Player& player, const CSShopGoldRefresh&) {
  const game::Table& rows = player.world.tables["Shop"];
  // The first row of the refresh type supplies the price.
  const auto row = std::ranges::find(rows, game::aRefresh, TypeOf);
  if (row == rows.end()) return CODE_ILLEGAL_DATA;
  if (!player.Pay(CurrencyOf(*row), game::GetShopCost(*row))) return Shortage(CurrencyOf(*row));
  player.account.bought.clear();
  // Built after the counts are cleared, so the game sees the renewed offers before the reply.
  player.Send(Offers(player));
  return SUCCESS;
}

Item DrawFrom(Player& player, const std::string& pool) {
  const std::vector<game::PoolItem> items = player.world.tables.pools.GetItems(pool);
  // With an empty pool there would be no item for the index below.
  if (items.empty()) throw game::Fault("CardPool has nothing in " + pool);
  std::vector<int> weights;
  for (const game::PoolItem& item : items) weights.push_back(item.weight);
  // The weights are in the order of the items, so the index drawn from them fits both lists.
  const game::PoolItem& drawn = items[Draw(player.account, "CardPool " + pool, weights)];
  const bool isMaterial = drawn.kind == game::PoolItem::Kind::Material;
  return {.type = isMaterial ? E_ItemType::Material : E_ItemType::SoldierCard,
          .id = game::ToWhole(drawn.id),
          .star = drawn.star};
}

DrawCardResultInfo DrawOne(Player& player, const std::string& pool, Winnings& winnings) {
  const Item item = DrawFrom(player, pool);
  // Has to come before the result is filled in: the item id below is read from the card that this
  // adds.
  winnings.Add({item});
  DrawCardResultInfo result;
  result.set_cardid(item.id);
  result.set_star(item.star);
  if (item.type == E_ItemType::Material) {
    result.set_cardtype(Bag_Item_Type_MATERIAL);
  } else if (LiesInStacks(player.world.tables, item)) {
    result.set_cardtype(Bag_Item_Type_EXP_CARD);
  } else {
    result.set_cardtype(Bag_Item_Type_SOLDIER);
    // A card that doesn't stack is a new entry at the end of the list, so the last one is the card
    // just drawn.
    result.set_itemid(player.account.cards.back().itemid());
  }
  return result;
}

Reply<SCDrawCard> DrawCards(Player& player, const CSDrawCard& request) {
  SCDrawCard reply;
  const game::Row row = player.world.tables["Shop"].Find(request.multiple());
  // The reply goes back with its result unset, which reads as 0 and is none of the DrawResult
  // values.
  if (!row || TypeOf(row) != game::aDraw) return reply;
  if (!player.Pay(CurrencyOf(row), game::GetShopCost(row))) {
    reply.set_success(CurrencyOf(row) == DIAMOND ? TooFewDiamonds : TooFewTickets);
    return reply;
  }
  reply.set_success(Drawn);
  Winnings winnings(player);
  // Each entry pairs a pool with a number of draws: "A" with 9 and "B" with 1 give ten results,
  // nine of them from A.
  for (const auto& entry : row.Entries("weight", 2)) {
    for (int count = game::ToWhole(entry[1]); count > 0; --count) {
      *reply.add_result() = DrawOne(player, entry[0], winnings);
    }
  }
  // Told once for all draws together, after the last one.
  winnings.Tell();
  Count(player, Deed::Buy);
  return reply;
}

}  // namespace

Handlers Shop() { return {OpenShop, Buy, Refresh, DrawCards}; }

}  // namespace server
