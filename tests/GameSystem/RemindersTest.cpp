/*
 * Tests when the game points the player to something new: cards, equipment that could be worn, and
 * pages of the shop. Server messages or the shop manager change the data, and the answer is read
 * from the dot on a button of the main base or from RemindChecker directly.
 */
#include "Data/ConfigData/EquipTables.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "GameSystem/RemindChecker.h"
#include "GameSystem/ShopManagerImp.h"
#include "tests/Play.h"

namespace game {

namespace {

using Reminders = BasePlay;

TEST_F(Reminders, ANewCardIsWorthALook) {
  // The same card comes by two routes, an update of the bag and a drop. Opening and closing the
  // army window clears the dot, which the next round needs to start from.
  for (const auto& [message, fields] :
       {std::pair("SCBagUpdateSoldier", "soldierData {itemID: 'x' cardID: 101001 star: 1 count: 1}"),
        {"SCRefreshBagByDrop", "bagInfo {soldier {itemID: 'y' cardID: 101001 star: 1 count: 1}}"}}) {
    EXPECT_FALSE(HasDot("m_Sprite_Army_Btn"));
    Hear(message, fields);
    EXPECT_TRUE(HasDot("m_Sprite_Army_Btn")) << message;
    Tap("m_Sprite_Army_Btn");
    Tap("m_btn_close");
  }
}

TEST_F(Reminders, APieceCouldFillAnEmptyPlace) {
  for (const auto& piece : The<PlayerEquipsData>().GetSoldierEquipListByType(E_Soldier_Equip_Type::None))
    Hear("SCUpdateSoldierEquips", "soldierEquip {equipUUID: '" + piece->equipUUID + "' count: 0}");
  // A count of 0 has emptied the stock before this. Two of these pieces belong to soldiers and the
  // third fills no place, so even a card with nothing on has no use for them.
  Hear("SCUpdateSoldierEquips", R"(
soldierEquip {equipUUID: 'worn' equipTempId: 26001 count: 1 soldierId: 'c1'}
soldierEquip {equipUUID: 'other' equipTempId: 26002 count: 1 soldierId: 'c2'}
soldierEquip {equipUUID: 'experience' equipTempId: 26008 count: 1})");
  CardData card;
  EXPECT_FALSE(RemindChecker::NeedRemindEquip(card));
  Hear("SCUpdateSoldierEquips", "soldierEquip {equipUUID: 'free' equipTempId: 26005 count: 1}");
  EXPECT_TRUE(RemindChecker::NeedRemindEquip(card));
  // With this place taken, "free" has nowhere left to go and the reminder ends, although other
  // places are empty. A piece must fit an empty place, as "more" does below.
  card.equipIds[0] = "worn";
  EXPECT_FALSE(RemindChecker::NeedRemindEquip(card));
  Hear("SCUpdateSoldierEquips", "soldierEquip {equipUUID: 'more' equipTempId: 26003 count: 1}");
  EXPECT_TRUE(RemindChecker::NeedRemindEquip(card));
}

using enum UI_Shop_Controller_ShopPage;

TEST_F(Reminders, TheShopRemindsOnceADay) {
  ShopManagerImp& shop = The<ShopManagerImp>();
  EXPECT_TRUE(HasDot("m_Sprite_shop_Btn"));
  shop.setRemindState(false, General);
  shop.setRemindState(false, Honroshop);
  // Two of the three pages have been dealt with; the button keeps its dot until the last one is.
  EXPECT_TRUE(HasDot("m_Sprite_shop_Btn"));
  EXPECT_FALSE(RemindChecker::NeedRemindShop(Honroshop));
  EXPECT_TRUE(RemindChecker::NeedRemindShop(Concurrency));
  shop.setRemindState(false, Concurrency);
  EXPECT_FALSE(HasDot("m_Sprite_shop_Btn"));
}

TEST_F(Reminders, TheShopKnowsWhatIsLeft) {
  ShopManagerImp& shop = The<ShopManagerImp>();
  // The second item is listed with 0 left, which is not the same as being unknown. The refresh
  // time is beyond 32 bits and must come through whole.
  Hear("SCShopData",
       "shopDataList {itemID: 23101 count: 2} shopDataList {itemID: 23102 count: 0} lastRefreshTime: "
       "5000000000000");
  EXPECT_TRUE(IsShown("UI_Shop"));  // it opens by itself
  EXPECT_EQ(shop.GetNextRefreshTime(), 5000000000000);
  // An update changes what the list holds, here from 2 to 1, but adds nothing: 23103 stays
  // unknown, and the count of an unknown item is 0.
  Hear("SCShopUpdateItem", "shopDataList {itemID: 23101 count: 1} shopDataList {itemID: 23103 count: 1}");
  EXPECT_EQ(shop.GetItemBuyCount("23101"), 1);
  EXPECT_TRUE(shop.IsInServerData("23102"));
  EXPECT_FALSE(shop.IsInServerData("23103"));
  EXPECT_EQ(shop.GetItemBuyCount("23103"), 0);
}

}  // namespace

}  // namespace game
