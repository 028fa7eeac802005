#include <cmath>
#include <fmt/format.h>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/PlayerData/BuffDataManager.h"
#include "Data/PlayerData/PlayerBuildingsData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/PlayerData/PlayerFeaturesData.h"
#include "Data/PlayerData/PlayerGeneralEquipsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/PlayerData/PlayerMaterialsData.h"
#include "Data/PlayerData/PlayerTechsData.h"
#include "Framework/Scope.h"
#include "Global/TimeUtils.h"
#include "Net/NetManagerBridge.h"
#include "Spare/Adjutants.h"
#include "Spare/BagChoices.h"
#include "Spare/MilitaryStoreDataMngr.h"
#include "UI/Common/ModelViews.h"
#include "host/Clock.h"
#include "host/headless/Device.h"
#include "host/headless/Loads.h"
#include "host/headless/Platform.h"
#include "message.pb.h"
#include "server/Account.h"
#include "server/TextForm.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

// Holds the player data by reference, so a test that changes it through The<PlayerData>() sees the
// change here too.
class Player : public BasePlay {
 protected:
  const PlayerData& player = The<PlayerData>();
};

TEST_F(Player, AmountsAreShortened) {
  // The number is cut, not rounded, to at most five characters with the point among them. 12345 is
  // 12.345K and becomes 12.34K, and 999999 stays below 1M as 999.9K. For 1234500000 the fifth
  // character would be the point itself, which is dropped, leaving 1234M.
  const std::pair<std::int64_t, const char*> amounts[] = {
      {999, "999"},          {1000, "1K"},           {12345, "12.34K"}, {100050, "100.0K"},
      {999999, "999.9K"},    {1000000, "1M"},        {2500000, "2.5M"}, {123456789, "123.4M"},
      {1234500000, "1234M"}, {98765000000, "98765M"}};
  for (const auto& [amount, text] : amounts) EXPECT_EQ(FormatResourceNumString(amount), text);

  using enum E_GameResourceTypeId;
  Hear("SCCurrencyChange", "currency {type: DIAMOND value: 12345678}");
  Hear("SCCurrencyChange", "currency {type: GOLD value: 12345}");
  // Tickets come with their own message, not with the currencies, yet are read through the same
  // getter.
  Hear("SCDrawCardInfo", "cardTicket: 1000");
  // Diamonds are shown in full, while gold and tickets are shortened.
  EXPECT_EQ(player.GetGameResourceWithFormatString(Diamond), "12345678");
  EXPECT_EQ(player.GetGameResourceWithFormatString(Gold), "12.34K");
  EXPECT_EQ(player.GetGameResourceWithFormatString(Ticket), "1K");
  EXPECT_TRUE(player.HasEnoughResource(Gold, 12345));
  EXPECT_FALSE(player.HasEnoughResource(Gold, 12346));
  // A resource the formatting getter does not cover gives "0" and logs the number of its type, so
  // a caller gets a printable text in that case too.
  EXPECT_EQ(player.GetGameResourceWithFormatString(Badge), "0");
  EXPECT_EQ(Errors(), "PlayerData:GetGameResourceWithFormatString miss Type:9\n");
}

TEST_F(Player, TheShortNameLosesItsLastFiveBytes) {
  // A name of up to five bytes stays whole; from a longer one the last five bytes go. "Reeds of
  // s1" has 11 bytes and keeps 6, the space included. The Chinese name has 3 x 3 + 4 = 13 bytes
  // and keeps 8, which would cut the third character after two of its three bytes, so that
  // character goes too and 6 bytes are left.
  const std::pair<const char*, const char*> names[] = {
      {"", ""}, {"Reeds", "Reeds"}, {"Reeds of s1", "Reeds "}, {"林将军abcd", "林将"}};
  for (const auto& [name, shown] : names) {
    SCRefreshPlayer refresh;
    refresh.mutable_playerdata()->set_name(name);
    Hear(refresh);
    EXPECT_EQ(player.GetName(), shown);
    // Passing true gives the name as the server sent it.
    EXPECT_EQ(player.GetName(true), name);
  }
}

TEST_F(Player, OnlyGainsOfGoldDiamondsAndTicketsAreTold) {
  // A tip tells the gain, not the new amount: gold going from 900 to 950 gives x50. Food is stored
  // without a tip.
  for (const char* change : {"GOLD value: 900", "GOLD value: 950", "FOOD value: 7", "PLAYER_EXP value: 8"})
    Hear("SCCurrencyChange", "currency {type: " + std::string(change) + "}");
  Hear("SCDrawCardInfo", "cardTicket: 5");
  Until(HasText("Received Gold x50"), 1);
  // Five tickets are told as x2 because three were held before.
  Until(HasText("Received Ticket x2"), 1.1);
  Wait(2);
  EXPECT_FALSE(HasText("Received"));
  EXPECT_EQ(player.GetCurrency(FOOD), 7);
  // The message said 8, but experience sent as a currency is not kept among the currencies.
  EXPECT_EQ(player.GetCurrency(PLAYER_EXP), 0);

  The<PlayerData>().ResetData();  // as a login does, which then has the tickets counted
  Hear("SCDrawCardInfo", "cardTicket: 9");
  EXPECT_FALSE(HasText("Received"));
  EXPECT_EQ(player.GetTicket(), 9);
}

TEST_F(Player, ALevelUpIsToldWhileTheOldLevelStands) {
  std::string told;
  // Declared after the string, so it is destroyed first, while the string its handlers write to
  // still exists.
  Scope scope;
  // The handler reads the level while the event is being raised. It sees 5 though the message
  // brings 6, so the event has to come before the new level is stored; raised later, it would
  // leave listeners no way to read the old level here.
  scope.On(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP,
           [&] { told += "up from " + std::to_string(player.GetLevel()) + " "; });
  scope.On(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_EXP_UPDATE,
           [&] { told += "now " + std::to_string(player.GetLevel()) + " "; });
  // The empty message raises neither event. The one with level 5 raises just the update, and the
  // step from 5 to 6 raises both, the level-up first.
  for (const char* exp : {"", "exp: 3 level: 5 maxExp: 100", "exp: 0 level: 6 maxExp: 200"})
    Hear("SCUpdateExp", "playerExp {" + std::string(exp) + "}");
  EXPECT_EQ(told, "now 5 up from 5 now 6 ");
  EXPECT_EQ(player.GetMaxExp(), 200);
}

// ---- What he owns ----

std::string Card(const std::string& id) {
  // The lookup may find nothing. Answering "none" lets a test check a removal with the same string
  // comparison as a change.
  const auto card = The<PlayerCardsData>().GetCardDataById(id);
  return card
             ? fmt::format("{} level {} star {} count {}", card->CardID, card->Level, card->Star, card->Count)
             : "none";
}

std::string General(const std::string& id) {
  const auto general = The<PlayerGeneralsData>().GetGeneralDataById(id);
  return general ? fmt::format("{} level {}, {} left", general->CardID, general->Level,
                               general->remainingUpgradeTime)
                 : "none";
}

// Searches the attack pieces alone, so a piece of another type would read as "none" even if it
// were held.
std::string Equipment(const std::string& id) {
  for (const auto& piece : The<PlayerEquipsData>().GetSoldierEquipListByType(E_Soldier_Equip_Type::Attack)) {
    if (piece->equipUUID == id) return fmt::format("{} x{}", piece->equipTempId, piece->count);
  }
  return "none";
}

std::string Materials() {
  return std::to_string(The<PlayerMaterialsData>().GetMaterialDataCountById("25001"));
}

// Gives the summed infantry attack and the number of techs behind it: "5 of 1" is a sum of 5 from
// a single tech.
std::string Tech() {
  const TechValueDatas attack =
      GetTechValueDatas(The<PlayerTechsData>().GetTechData(), E_TechAffectType::Infantry_Attack);
  return fmt::format("{} of {}", attack.sum, attack.techs.size());
}

// The remaining time is rounded up to whole seconds, so a countdown from 90 that has just begun,
// say at 89.98, still reads 90.
std::string Building(E_BuildingTypeId type) {
  const auto building = The<PlayerBuildingsData>().GetBuildingData(type);
  return building ? fmt::format("{} level {} state {}, {} s", building->id, building->level,
                                int(building->stateId), std::ceil(building->remainTime))
                  : "none";
}
std::string Hospital() { return Building(E_BuildingTypeId::Hospital); }

// Records the names of chosen events and the tips found in the log. Tests compare both as strings,
// so the order in which they came is checked along with their number. An event that is not
// registered in SetUp goes unnoticed, and a new one has to be added there before a test can expect
// it.
class Possessions : public Player {
 protected:
  void SetUp() override {
    // The base set-up runs first, so what it raises is not recorded.
    Player::SetUp();
    using namespace GLOBAL_EVENT_SEVERMSG;
    Tell(SOLDIER_DATA_UPDATE);
    Tell(SOLDIER_DATA_CHANGE);
    Tell(GENERAL_UPGRADETIME_UPDATE);
    Tell(BAG_DATA_EQUIP_UPDATE);
    Tell(BAG_DATA_UPDATE);
    Tell(BUILDING_DATA_UPDATE);
    Tell(PLATERATTRIBUTE_EXP_UPDATE);
    Tell(PLATERATTRIBUTE_CURRENCYDATE_CHANGE);
    Tell(PLATERATTRIBUTE_CURRENCY_CHANGE);
    Tell(GLOBAL_EVENT_CLIENT::TOOLS_TIME_REFRESH);
    Tell(GLOBAL_EVENT_CLIENT::TOOLS_TIME_END);
    // Skips the tips already in the log, so the first check of a test finds just its own.
    Tips();
  }

  // Since the last time.
  std::string Events() { return std::exchange(events_, ""); }
  // Reads on from where the last call stopped and never clears the log itself. A line counts if it
  // starts with "Received ", whose 9 characters are cut off: "Received Gold x1" adds "Gold x1, ".
  std::string Tips() {
    std::string tips;
    const auto& lines = host::headless::LogLines();
    for (; readLines_ < lines.size(); ++readLines_) {
      const std::string& text = lines[readLines_].text;
      if (text.starts_with("Received ")) tips += text.substr(9) + ", ";
    }
    return tips;
  }

 private:
  // Takes events with arguments of whatever types and ignores their values. The handler keeps its
  // own copy of the name.
  template <class... Carried>
  void Tell(const Event<Carried...>& event) {
    scope_.On(event, [this, name = event.name](Carried...) { events_ += name + " "; });
  }

  Scope scope_;
  std::string events_;
  std::size_t readLines_ = 0;
};

// One step: a message with its fields, a question to ask afterwards and the answer expected.
// Events and tips left out of a row are empty strings, which means that none may come, not that
// they go unchecked.
struct News {
  const char *message, *fields;
  std::function<std::string()> answer;
  const char* expected;
  const char *events = "", *tips = "";
};

// The rows are one continuous story: each finds the stores as the rows before left them. Moving or
// removing a row changes what later ones should expect.
TEST_F(Possessions, FollowTheServer) {
  const auto card = [] { return Card("x"); };
  const auto general = [] { return General("4003"); };
  const auto piece = [] { return Equipment("y"); };
  const auto hasNewCards = [] {
    return std::string(The<PlayerCardsData>().GetHasNewCards() ? "new" : "seen");
  };
  const auto gold = [&] { return std::to_string(player.GetCurrency(GOLD)); };
  // A change of currency raises both events, in this order.
  const char* currencies = "PLATERATTRIBUTE_CURRENCYDATE_CHANGE PLATERATTRIBUTE_CURRENCY_CHANGE ";
  // Some rows look alike but differ. A new card or a higher star gives a tip, a higher level does
  // not. An empty soldier message raises no event, an empty equipment message does. A count of 0
  // removes a piece of equipment. A refused building change keeps the building as it was and still
  // raises its event. Deleting a material raises none of the recorded events, while setting its
  // count to 0 does. Gold gives a tip for the rise from 900 to 1000 but not for the fall before
  // it.
  const News news[] = {
      {"SCBagUpdateSoldier", "soldierData {itemID: 'x' cardID: 101001 level: 1 star: 1 count: 1}", card,
       "101001 level 1 star 1 count 1", "SOLDIER_DATA_UPDATE ", "Riflemen( White ) x1, "},
      {"SCBagUpdateSoldier", "soldierData {itemID: 'x' cardID: 101001 level: 2 star: 1 count: 1}", card,
       "101001 level 2 star 1 count 1", "SOLDIER_DATA_UPDATE "},
      {"SCBagUpdateSoldier", "soldierData {itemID: 'x' cardID: 101001 level: 2 star: 2 count: 1}",
       hasNewCards, "new", "SOLDIER_DATA_UPDATE ", "Riflemen( Green ) x1, "},
      {"SCBagUpdateSoldier", "", card, "101001 level 2 star 2 count 1"},
      {"SCBagDeleteSoldier", "soldierID: ['x', 'unknown']", card, "none", "SOLDIER_DATA_CHANGE "},

      {"SCBagUpdateHero", "heroData {generalItemid: '4003' cardID: 4003 level: 1 star: 3}", general,
       "4003 level 1, 0 left", "", "General Stone( 3 Star ) x1, "},
      {"SCHeroUpGradeStart",
       "status: SUCCESS hero {generalItemid: '4003' cardID: 4003 level: 1 remainingUpgradeTime: 60000}",
       general, "4003 level 1, 60000 left", "GENERAL_UPGRADETIME_UPDATE "},
      {"SCHeroUpGradeStart", "status: CODE_ILLEGAL_DATA hero {generalItemid: '4003'}", general,
       "4003 level 1, 60000 left"},
      {"SCBagDeleteHero", "heroID: '4003'", general, "none"},

      {"SCUpdateSoldierEquips", "soldierEquip {equipUUID: 'y' equipTempId: 26007 count: 3}", piece,
       "26007 x3", "BAG_DATA_EQUIP_UPDATE ", "Sight x3, "},
      {"SCUpdateSoldierEquips", "soldierEquip {equipUUID: 'y' equipTempId: 26007 count: 2}", piece,
       "26007 x2", "BAG_DATA_EQUIP_UPDATE "},
      {"SCUpdateSoldierEquips", "soldierEquip {equipUUID: 'y' count: 0}", piece, "none",
       "BAG_DATA_EQUIP_UPDATE "},
      {"SCUpdateSoldierEquips", "", piece, "none", "BAG_DATA_EQUIP_UPDATE "},

      {"SCBagUpdateMaterial", "materialData {materialID: 25001 count: 7}", Materials, "7",
       "BAG_DATA_UPDATE "},
      {"SCBagUpdateMaterial", "materialData {materialID: 25001 count: 0}", Materials, "0",
       "BAG_DATA_UPDATE "},
      {"SCBagDeleteMaterial", "MaterialID: [25001, 7]", Materials, "0"},

      {"SCBuyTechGoods", "techTemplateId: 29001", Tech, "5 of 1"},  // it is there already
      {"SCCompleteDevelopment", "techTemplateId: 0", Tech, "5 of 1"},

      {"SCUpgradeBuilding", "status: SUCCESS buildingId: 28201 upgradeRemainTime: 90", Hospital,
       "28201 level 1 state 6, 90 s", "BUILDING_DATA_UPDATE "},
      {"SCRefreshBuildingState", "status: CODE_ILLEGAL_DATA currentBuildingId: 28201 nextBuildingId: 28202",
       Hospital, "28201 level 1 state 6, 90 s", "BUILDING_DATA_UPDATE "},
      {"SCRefreshBuildingState", "status: SUCCESS currentBuildingId: 28201 nextBuildingId: 28202", Hospital,
       "28202 level 2 state 4, 90 s", "BUILDING_DATA_UPDATE "},

      {"SCRefreshPlayer", "playerData {level: 5 gold: 1000}", gold, "1000", currencies},
      {"SCCurrencyChange", "currency {type: GOLD value: 900}", gold, "900", currencies},
      {"SCRefreshBagByDrop", "bagInfo {}", card, "none"},
      {"SCRefreshBagByDrop", "bagInfo {currency {type: GOLD value: 1000} currency {type: FOOD value: 3}}",
       gold, "1000", currencies, "Gold x100, "},
      {"SCRefreshBagByDrop",
       "bagInfo {soldier {itemID: 'x' cardID: 101003 star: 1} hero {generalItemid: '4003' cardID: 4003 star: "
       "3} "
       "material {materialID: 25001 count: 1} currency {type: GOLD value: 1001} "
       "soldierEquip {equipUUID: 'y' equipTempId: 26001 count: 1} playerExp {exp: 7 level: 5 maxExp: 100}}",
       [&] {
         // One drop fills several stores, so their answers are joined. The card is stored with the
         // count 0 it came with, yet its tip says x1. Gold goes from 1000 to 1001, hence x1, and
         // the material brings no tip.
         return card() + ", " + general() + ", " + Materials() + ", " + std::to_string(player.GetExp());
       },
       "101003 level 0 star 1 count 0, 4003 level 0, 0 left, 1, 7",
       "PLATERATTRIBUTE_EXP_UPDATE PLATERATTRIBUTE_CURRENCYDATE_CHANGE PLATERATTRIBUTE_CURRENCY_CHANGE "
       "SOLDIER_DATA_UPDATE BAG_DATA_EQUIP_UPDATE ",
       "Medics( White ) x1, General Stone( 3 Star ) x1, Gold x1, Rifle x1, "},
  };
  for (const auto& [message, fields, answer, expected, events, tips] : news) {
    // The rows share the same checks, so a failure needs this to show which row it belongs to.
    SCOPED_TRACE(std::string(message) + " " + fields);
    Hear(message, fields);
    EXPECT_EQ(answer(), expected);
    // Reading empties the record, so it has to happen in each round, or the events of one row
    // would be blamed on the next.
    EXPECT_EQ(Events(), events);
    EXPECT_EQ(Tips(), tips);
  }
}

TEST_F(Possessions, AreStoredWholeBeforeAnythingIsTold) {
  // Makes the tip fail to load, so that telling the player of the gain breaks down partway through
  // handling the drop.
  host::headless::FailLoad("UI/UITip");
  const std::string drop =
      "bagInfo {currency {type: GOLD value: 1001} currency {type: FOOD value: 3} playerExp {exp: 7}}";
  Hear("SCRefreshBagByDrop", drop);
  EXPECT_NE(Errors(), "");
  // Food and experience stand after the gold in the message. Both must have been stored although
  // telling went wrong, so storing may not be mixed with telling item by item.
  EXPECT_EQ(player.GetCurrency(FOOD), 3);
  EXPECT_EQ(player.GetExp(), 7);
}

// Extreme numbers from the server must neither make a card look ready to advance nor turn its
// attack negative, and a general must still have skills to show.
TEST_F(Possessions, MayHaveSenselessNumbers) {
  // These strings are format patterns: {0} is replaced by the number, in several places of some,
  // and the doubled braces become the single ones of the message.
  const std::pair<const char*, const char*> news[] = {
      {"SCBagUpdateSoldier",
       "soldierData {{itemID: 'x' cardID: 101001 level: {0} quality: 1 star: {0} count: {0} equipIds: 'y'}}"},
      {"SCBagUpdateHero", "heroData {{generalItemid: '4003' cardID: 4003 level: {0} color: {0} star: {0}}}"},
      {"SCUpdateSoldierEquips", "soldierEquip {{equipUUID: 'y' equipTempId: 26001 level: {0} count: {0}}}"},
      {"SCRecordLastArmyId", "pbArmyClickInfo {{battleType: BATTLE_PVE_TYPE armyId: {0}}}"}};
  // The largest and the smallest value of a signed 32-bit integer, where adding or taking away one
  // more would overflow.
  for (const char* number : {"2147483647", "-2147483648"}) {
    for (const auto& [message, fields] : news) Hear(message, fmt::format(fmt::runtime(fields), number));
    const auto card = The<PlayerCardsData>().GetCardDataById("x");
    EXPECT_FALSE(card->CanAdvance());
    EXPECT_GE(CardHelper::GetProperty(*card, E_PropertyType::Attack), 0);
    EXPECT_FALSE(GeneralHelper::GetAllSkillInfo(4003).empty());
  }
  // Errors logged on the way are read and dropped, as this test makes no demand on them.
  Errors();
  // An ordinary message for the same card must replace the extreme values completely.
  Hear("SCBagUpdateSoldier", "soldierData {itemID: 'x' cardID: 101001 level: 2 star: 1 count: 1}");
  EXPECT_EQ(Card("x"), "101001 level 2 star 1 count 1");
}

TEST_F(Possessions, ComeQuietlyWithALogin) {
  const server::Account& account = server.AccountOf("anna");
  EXPECT_FALSE(WasLogged("Received "));
  EXPECT_FALSE(The<PlayerCardsData>().GetHasNewCards());
  // Compared with the account on the server instead of a fixed number, so the account may gain
  // cards without breaking this.
  EXPECT_EQ(The<PlayerCardsData>().GetCardArray().size(), account.cards.size());
  EXPECT_EQ(The<PlayerGeneralsData>().GetGeneralList().size(), account.generals.size());
  EXPECT_EQ(Card("c5"), "101004 level 1 star 1 count 1");
  EXPECT_EQ(Equipment("e1"), "26001 x1");
  EXPECT_FALSE(The<PlayerEquipsData>().GetSoldierEquipDataByUUID("0"));  // an empty place
  EXPECT_EQ(Materials(), "5");
  EXPECT_EQ(Tech(), "5 of 1");
  const auto feature = The<PlayerFeaturesData>().GetFeatureDataById("101001");
  EXPECT_EQ(feature->GetAttrValue(E_Attr_Type::Normal, E_PropertyType::Attack), 5);
  EXPECT_EQ(feature->GetAttrValue(E_Attr_Type::Nation, E_PropertyType::HpMax), 0);
  // Of those that the server lists, only the materials centre is in use; the others are known to the game
  // alone.
  EXPECT_EQ(Hospital(), "28201 level 1 state 0, 0 s");
  EXPECT_EQ(Building(E_BuildingTypeId::MaterialCenter), "28501 level 1 state 4, 0 s");
  // The text starts with a space because this building has no id.
  EXPECT_EQ(Building(E_BuildingTypeId::Staff), " level 1 state 4, 0 s");
}

// The end is a point in time in milliseconds on the wall clock, not a duration: 1.5 gives now +
// 1500. Negative seconds give a buff that is already over.
std::string BuffFor(double seconds) {
  const auto end = host::WallClock() + std::int64_t(seconds * 1000);
  return fmt::format("pbBuffData {{buffTemplateId: 1 endTime: {}}}", end);
}

// One account gets something in each of several stores and leaves two countdowns running. After
// the next login none of it may be found, and no timer may still act for the account that left.
TEST_F(Possessions, OfOneAccountAreNothingToTheNext) {
  Hear("SCBagUpdateSoldier", "soldierData {itemID: 'x' cardID: 101001 star: 1}");
  Hear("SCBagUpdateHero", "heroData {generalItemid: '4003' cardID: 4003}");
  Hear("SCUpdateSoldierEquips", "soldierEquip {equipUUID: 'y' equipTempId: 26001 count: 3}");
  Hear("SCBagUpdateMaterial", "materialData {materialID: 25001 count: 7}");
  Hear("SCUpgradeBuilding", "status: SUCCESS buildingId: 28201 upgradeRemainTime: 5");
  Hear("SCBuffData", BuffFor(30));
  // Keeps a pointer of its own to the card, beyond the emptying of the store.
  const auto shown = The<PlayerCardsData>().GetCardDataById("x");

  host::headless::LogOutOfPlatform();
  LogIn("berta");
  // What the login itself raised, told and sent is read and dropped, so that the silence checked
  // below covers the waiting time alone.
  Events();
  Tips();
  Received();
  EXPECT_EQ(Card("x") + General("4003") + Equipment("y"), "nonenonenone");
  EXPECT_FALSE(The<PlayerCardsData>().GetHasNewCards());
  // 5 is what the new account owns; 7 would be left over from the one before.
  EXPECT_EQ(Materials(), "5");
  EXPECT_EQ(Hospital(), "28201 level 1 state 0, 0 s");
  EXPECT_EQ(The<PlayerBuildingsData>().GetBuildingDatas().size(), 7);
  EXPECT_FALSE(The<BuffDataManager>().GetBuffDataInfo("1"));
  // Longer than both countdowns of the old account, 5 seconds for the building and 30 for the
  // buff. If either had survived the logout, its end would fall in this time.
  Wait(40);
  EXPECT_EQ(Events() + Tips(), "");
  EXPECT_EQ(Received(), "");
  EXPECT_EQ(shown->CardID, "101001");  // a window may still show it
}

// ---- Buffs ----

std::string BuffLeft() {
  // The pointer is null once the buff is over or gone. A buff that exists may still have no time
  // to give, which is told apart as "no clock".
  const BuffDataInfo* buff = The<BuffDataManager>().GetBuffDataInfo("1");
  if (!buff) return "none";
  const auto left = buff->GetLeftTimeInfo();
  return left ? fmt::format("{} {}", left->timeCount, left->timeUnit) : "no clock";
}

TEST_F(Possessions, BuffsCountDown) {
  // The time is cut down to its largest whole unit: 5400 seconds are "1 h", 3599 are "59 m" and
  // 59.5 are "59 s". Each message replaces the same buff, so the last entry, 7201 seconds, is the
  // one in force after the loop.
  const std::pair<double, const char*> buffs[] = {{90 * 60, "1 h"},     {3601, "1 h"},  {3599, "59 m"},
                                                  {61, "1 m"},          {59.5, "59 s"}, {-1, "none"},
                                                  {2 * 3600 + 1, "2 h"}};
  for (const auto& [seconds, left] : buffs) {
    Hear("SCBuffData", BuffFor(seconds));
    EXPECT_EQ(BuffLeft(), left);
    // A buff whose end has passed raises the end event at once, without a refresh.
    EXPECT_EQ(Events(), seconds > 0 ? "EVENT_CLIENT_TOOLS_TIME_REFRESH " : "EVENT_CLIENT_TOOLS_TIME_END ");
    // The tip comes even with the buff that is already over.
    EXPECT_EQ(Tips(), "Gold buff x1, ");
  }
  // Of 7201 seconds about 7199 are left, just under two hours.
  Wait(2);
  EXPECT_EQ(BuffLeft(), "1 h");
  // Setting the game's time an hour ahead takes 3600 from the 7199 seconds and leaves 3599. The
  // buff must work from its end time, as a counter lowered tick by tick would miss the jump.
  The<TimeUtils>().Sync(host::WallClock() + 3600 * 1000);  // while the phone slept
  EXPECT_EQ(BuffLeft(), "59 m");
  // Puts the time back, or the short buff below would be over on arrival.
  The<TimeUtils>().Sync(host::WallClock());
  Events();
  Hear("SCBuffData", BuffFor(1.5));
  Wait(2.5);
  // The first refresh comes with the message, the second from the countdown, and the end follows
  // within the time waited.
  EXPECT_EQ(Events(),
            "EVENT_CLIENT_TOOLS_TIME_REFRESH EVENT_CLIENT_TOOLS_TIME_REFRESH EVENT_CLIENT_TOOLS_TIME_END ");
  EXPECT_EQ(BuffLeft(), "none");
}

using FirstLogin = Play;

// The login brings buffs before the game knows the server's time. Until it does, the remaining
// time has to be reported as unknown instead of being worked out from a wrong clock.
TEST_F(FirstLogin, ABuffWaitsForTheServersClock) {
  // Added to the account before LogIn, so that the login carries it.
  BuffInfo& buff = server.AccountOf("anna").buffs.emplace_back();
  buff.set_bufftemplateid(1);
  buff.set_endtime(host::WallClock() + 2 * 60 * 60 * 1000);
  std::string lefts;
  Scope scope;
  // Reads the buff while the login message is being handled; the second reading, after LogIn,
  // finds the clock set. By then slightly less than two hours are left, hence "1 h".
  RegisterMsgHandle<SCLogin>(scope, [&] { lefts = BuffLeft(); });
  LogIn("anna");
  EXPECT_EQ(lefts + ", " + BuffLeft(), "no clock, 1 h");
}

// ---- What cards and generals know ----

void Give(const char* id, int kind, int star, int count, int army = 0) {
  // Puts the card straight into the store, without a message. The level stays unset, and an id
  // already in use replaces the card held under it.
  BagSoldierInfo card;
  card.set_itemid(id);
  card.set_cardid(kind);
  card.set_star(star);
  card.set_count(count);
  card.set_teamid(army);
  The<PlayerCardsData>().StoreCardData(card);
}

TEST_F(Possessions, CardsAdvanceByCopiesAndCertificates) {
  // Starts from an empty store, as cards from the login could count as copies.
  The<PlayerCardsData>() = {};
  Give("x", 101001, 1, 1);  // takes two more of its kind
  const auto canAdvance = [] { return The<PlayerCardsData>().GetCardDataById("x")->CanAdvance(); };
  EXPECT_FALSE(canAdvance());
  // Neither copies nor certificates of star 2 help a card of star 1, however many there are.
  Give("another star", 101001, 2, 2);
  Give("certificates of another star", 101201, 2, 2);
  Give("copy", 101001, 1, 1);
  EXPECT_FALSE(canAdvance());
  // A copy and a certificate count alike: 1 + 1 reaches the two needed. Taking the copy away
  // leaves one, and a second certificate makes up for it.
  Give("certificate", 101201, 1, 1);
  EXPECT_TRUE(canAdvance());
  The<PlayerCardsData>().RemoveCardData("copy");
  EXPECT_FALSE(canAdvance());
  Give("another certificate", 101201, 1, 1);
  EXPECT_TRUE(canAdvance());
  Give("x", 101001, 3, 1);  // the highest star
  EXPECT_FALSE(canAdvance());
  // Adds two kinds for the cases the tables above do not try, one that needs 0 cards for the
  // second star and one with -1.
  The<CardConfigData>().Add("id|ID_star2|NUM_star2\r\n#\r\n1|101001|0\r\n2|101001|-1\r\n");
  Give("x", 1, 1, 1);  // takes none
  EXPECT_TRUE(canAdvance());
  // A need of -1 means that the card cannot advance, unlike 0, which is met with nothing at hand.
  Give("x", 2, 1, 1);
  EXPECT_FALSE(canAdvance());
}

std::string Ids(const PlayerCardsData::Cards& cards) {
  std::string ids;
  for (const auto& card : cards) ids += card->ItemID + " ";
  return ids;
}

TEST_F(Possessions, CardsAreFoundByWhatTheyAre) {
  PlayerCardsData& cards = The<PlayerCardsData>();
  cards = {};
  Give("experience", 101101, 1, 5);
  Give("rifles", 101001, 1, 1, 2);
  Give("more rifles", 101001, 2, 1);
  // Kind 7 is not in the card table. Such a card is left out where its kind must be known, with an
  // error logged, but is still found by its star.
  Give("unknown", 7, 2, 1);
  EXPECT_EQ(Ids(cards.GetCards()), "rifles more rifles ");
  EXPECT_EQ(Errors(), "Card_basic.xls do not catain ID:7\n");
  EXPECT_EQ(Ids(cards.GetExpMaterials()), "experience ");
  EXPECT_EQ(Ids(cards.GetCardsByStar(2)), "more rifles unknown ");
  // The card passed in is itself left out of the list.
  EXPECT_EQ(Ids(cards.GetAvailableCardList(cards.GetCardDataById("unknown").get())),
            "experience more rifles ");
  // Two cards of the same kind count once, and neither the experience card nor the unknown one
  // adds to it.
  EXPECT_EQ(cards.GetCollectProgress(), 1);
  const PlayerCardsData::Backpack backpack = cards.GetBackpackSoldierList();
  EXPECT_EQ(Ids(backpack.owned), "unknown rifles more rifles experience ");
  // Four cards are owned but they take just two kinds out of the table: the rifles share one,
  // experience is the other, and 7 was never in it.
  EXPECT_EQ(backpack.others.size(), The<CardConfigData>().size() - 2);
}

std::string Skills(const GeneralSkills& skills) {
  std::string all;
  for (const GeneralSkill& skill : skills)
    all += fmt::format("{} in {}, ", skill.SkillID, int(skill.skillIndex));
  return all;
}

TEST_F(Possessions, AGeneralOfTheGamesOwnFindsItsSkillsBySlot) {
  GeneralData general;
  general.UpdateFromLocal("4002");
  EXPECT_EQ(Skills(general.initiativeSkillList), "7002 in 1, 7003 in 2, ");
  EXPECT_EQ(Skills(general.SkillList), "7501 in 3, 7502 in 1, ");
  // The id decides first: 7003 is found although it sits in slot 2 and slot 3 was asked for.
  EXPECT_EQ(FindSkill(general.initiativeSkillList, "7003", SKILL_INDEX_THREE)->SkillID, "7003");
  // With an id that is not in the list the slot decides, so slot 2 gives 7003. When neither fits,
  // the result is empty.
  EXPECT_EQ(FindSkill(general.initiativeSkillList, "7009", SKILL_INDEX_TWO)->SkillID, "7003");
  EXPECT_FALSE(FindSkill(general.initiativeSkillList, "7009", SKILL_INDEX_THREE));

  CardData card;
  card.UpdateFromLocal("101008");
  EXPECT_EQ(card.Star, 4);
  // Items made from the game's own tables have no id from the server, yet must not share one.
  EXPECT_NE(card.ItemID, general.GeneralItemid);
  EXPECT_EQ(card.GetSoldierCount(), 3);
}

TEST_F(Possessions, GoBackToTheServerAsTheyCame) {
  // Some numbers are chosen for their size: the weapon's id has more digits than a double can hold
  // exactly, and skill id 3000000000 is above 2147483647, the limit of a signed 32-bit integer. A
  // narrower type on the way would show as a difference in the text.
  const std::string general =
      R"(generalItemid: "4002" level: 3 cardID: 4002 color: 2 star: 1 exclusiveEquipmentId: 0 weaponID: 1234567890123456789 )"
      R"(armorID: 0 pieceCount: 4 state: SO_USE experience: 5 fightingForce: 6 )"
      R"(skillList { skillId: 3000000000 templateId: 7501 skillIndex: SKILL_INDEX_ONE state: OPEN_NO } )"
      R"(skillList { skillId: 7 templateId: 7502 skillIndex: SKILL_INDEX_THREE state: OPEN_YES } )"
      R"(adjutantList: 0 adjutantList: 11001 teamid: 1 remainingUpgradeTime: 7 armyTypes: BATTLE_ARENA_TYPE)";
  Hear("SCBagUpdateHero", "heroData {" + general + "}");
  const auto held = The<PlayerGeneralsData>().GetGeneralDataById("4002");
  EXPECT_EQ(server::WriteText(GeneralFormatClient2Server(*held)), general);

  const std::string card =
      R"(itemID: "c1" level: 2 cardID: 101001 quality: 1 star: 1 state: SO_TREAT experience: 5 fightingForce: 6 )"
      R"(treatEndTime: 1767268800000 teamid: 0 count: 1)";
  // The equipment and army types are added for the incoming message alone, since the card written
  // back does not carry them.
  Hear("SCBagUpdateSoldier",
       "soldierData {" + card + " equipIds: ['0', 'e1'] armyTypes: BATTLE_GUERDON_TYPE}");
  const auto wounded = The<PlayerCardsData>().GetCardDataById("c1");
  EXPECT_EQ(server::WriteText(CardFormatClient2Server(*wounded)), card);
  EXPECT_FALSE(wounded->IsEquiped());
  // The '0' before it marks an empty place and is kept, so the piece stays at index 1.
  EXPECT_EQ(wounded->equipIds[1], "e1");
  EXPECT_TRUE(wounded->IsInSpectionTeam());
}

TEST_F(Possessions, ACardStandsOnTheScreenAsItsFirstSoldier) {
  const auto view = host::NewObject("view").AddComponent<host::UIModelExhibition>();
  Journal();
  // Three cards lead to two calls of CreateModel: one with the model of c1 and one with empty
  // names.
  for (const char* card : {"c1", "", "unknown"}) GlobalFunction_SetSodierModel(view, card);
  EXPECT_EQ(Asked("CreateModel"), "CreateModel view m_rifle a_rifle 16, CreateModel view   16");
}

TEST_F(Possessions, AnAdjutantBringsTheSkillOfAnActiveBond) {
  Hear("SCBagUpdateHero", "heroData {generalItemid: '4001' cardID: 4001}");
  EXPECT_EQ(GetAdjutantSkillID("11001"), "7009");
  // The same general now has the adjutant at its side, and the skill changes from 7009 to 7001.
  Hear("SCBagUpdateHero", "heroData {generalItemid: '4001' cardID: 4001 teamid: 2 adjutantList: [0, 11001]}");
  EXPECT_EQ(GetAdjutantSkillID("11001"), "7001");
  EXPECT_EQ(AdjutantTeamID("11001"), 2);
  // An unknown adjutant gives no value, which differs from an empty id.
  EXPECT_EQ(GetAdjutantSkillID("7"), std::nullopt);
  // The 0 in the list becomes an empty string and keeps its place, so positions still match the
  // slots.
  EXPECT_EQ(GlobalTeam_GetTeamAdjutantList("4001"), (std::vector<std::string>{"", "11001"}));
}

TEST_F(Possessions, FourGeneralsCanBeRecycledAtOnce) {
  BagChoices& bag = The<BagChoices>();
  const auto general = std::make_shared<GeneralData>();
  general->GeneralItemid = "4001";
  // The fifth slot is refused. The same general may stand in several slots, which is what the
  // removal below relies on.
  for (int slot = 1; slot <= 5; ++slot) bag.AddRecycleGeneral(general, slot);
  EXPECT_EQ(bag.RecycleGeneralList().size(), 4);
  // Removes by general and not by slot, so one call clears all four entries.
  bag.RemoveRecycleGeneral(*general);
  EXPECT_TRUE(bag.RecycleGeneralList().empty());
}

TEST_F(Possessions, MilitaryExploitsBuyGoods) {
  MilitaryStoreDataMngr& shop = The<MilitaryStoreDataMngr>();
  std::string told;
  Scope scope;
  scope.On(GLOBAL_EVENT_SEVERMSG::MILLITARY_ITEMLIST_UPDATE, [&] { told += "list "; });
  scope.On(GLOBAL_EVENT_SEVERMSG::MILLITARY_ITEM_UPDATE, [&] { told += "bought "; });
  // Drops the requests sent before, as the comparison below expects just the two made here.
  Received();
  shop.RequestMilitaryShopList();
  shop.BuyMilitaryShopGood("7", 2);
  // Both requests are already out when the answers come; each answer raises its own event, and
  // even an empty buying result does so.
  Hear("SCMilitaryShopGoods", "goods {goodId: 7} goods {goodId: 8}");
  Hear("SCMilitaryShopBuyResult", "");
  EXPECT_EQ(Received(), "CSMilitaryShopGoods {}\nCSMilitaryShopBuy {goodId: 7 count: 2}\n");
  EXPECT_EQ(told, "list bought ");
  EXPECT_EQ(shop.GetAllStoreItems().size(), 2);
  // Ids are numbers in the message and strings in the store, so lookups take text.
  EXPECT_EQ(shop.GetStoreItemByItemID("8")->goodId, "8");
  EXPECT_FALSE(shop.GetStoreItemByItemID("9"));
  EXPECT_EQ(Errors(), "MilitaryStoreDataMngr:GetStoreItemByItemID miss itemID:9\n");
  EXPECT_EQ(shop.GetPlayerCoinNum(), 200);
}

}  // namespace

}  // namespace game
