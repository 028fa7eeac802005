/*
 * Checks how items, money, resources and mail contents are turned into names and pictures, how
 * atlases reach sprites, and when particles end. The item tests ask lookup functions by type and
 * id, then compare the returned look with text keys and "atlas/sprite" paths. Failed lookups
 * return empty looks and log an error, so tests read Errors() at the points where the log has to
 * be checked and emptied. The atlas tests work on one sprite widget and watch the cache object in
 * the scene to see what was loaded or made.
 */
#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/IconManager.h"
#include "Data/Items.h"
#include "Framework/Fault.h"
#include "Global/CardColor.h"
#include "Scenes/ParticleManager.h"
#include "enum.pb.h"
#include "host/headless/Assets.h"
#include "tests/Play.h"

namespace game {

namespace {

using enum E_ItemType;

// Makes an icon comparable as one string. An empty icon becomes just "/", which the test for
// missing items relies on.
std::string Path(const IconPair& icon) { return icon.atlas + "/" + icon.sprite; }

struct Items : Play {};

TEST_F(Items, EachKindHasANameAndAPicture) {
  struct Case {
    E_ItemType type;
    int id;
    // The text is a key for GetText, not the name itself, so the cases hold in either language. An
    // empty key stands for an item without a name.
    const char *text, *icon;
  };
  // The pictures of soldier cards follow the number passed as third argument: 2 gives "head_2". An
  // adjutant borrows the text of supplies but has a picture of his own.
  const Case cases[] = {{SoldierCard, 101001, "1010010", "Sample/head_2"},
                        {GeneralCard, 4003, "40030", "Sample/general_4003"},
                        {Adjutant, 0, "30000020", "Atlas_02/buji2"},
                        {Material, 25001, "250010", "Sample/material_25001"},
                        {Gift, 22003, "220030", "Sample/gift"},
                        {GeneralPiece, 0, "", "Atlas5/huizhang"},
                        {Gold, 0, "6000647", "BigMap_Level/resultmoney"},
                        {Diamond, 0, "30000005", "Atlas01/money"},
                        {Supply, 0, "30000020", "Atlas01/buji"},
                        {Ticket, 0, "30000004", "Atlas_02/Scroll"},
                        {PlayerExp, 0, "30000006", "Atlas01/Player_EXP"},
                        {Exploit, 0, "30000015", "Atlas_02/Honor"},
                        {Equip, 26001, "260010", "Sample/equip_26001"},
                        {TeamExp, 0, "30000025", "Atlas01/EXP_Book"},
                        {PlayerBuff, 1, "30022001", "Sample/buff_1"}};
  for (const char* language : {"chn_simp", "english"}) {
    The<TextConfigData>().SetLanguageType(language);
    // Changing the language tries to tell the server, which isn't connected in tests, and logs
    // this one error. Reading it here also proves in the second round that none of the lookups of
    // the first one logged anything.
    EXPECT_EQ(Errors(), "NetManagerBridge not connect server, can't send message\n");
    for (const auto& [type, id, text, icon] : cases) {
      const ItemLook look = GlobalFunction_GetIconFromTypeItem(type, id, 2);
      EXPECT_EQ(look.name, *text ? GetText(text) : "");
      EXPECT_EQ(Path(look.icon), icon);
      // A general's stars come from his table row, 3 for 4003, and override the 2 that is passed
      // in. The other kinds keep what they are given.
      EXPECT_EQ(look.star, type == GeneralCard ? 3 : 2);
    }
  }
  // The variant with a picture choice takes the card's own picture instead of the head that the
  // plain call gives.
  const ItemLook card = GlobalFunction_GetIconFromTypeItemWithExOp(SoldierCard, 101001, CardPicture::Icon, 3);
  EXPECT_EQ(card.icon.sprite, "card_3");
  EXPECT_EQ(GlobalFunction_GetIconFromTypeItem(GeneralCard, 4002).nation, E_Nations::Soviet);
}

TEST_F(Items, DropsOfTheServerAreItems) {
  const std::pair<const char*, E_ItemType> drops[] = {{"SOLDIER_CARD", SoldierCard},
                                                      {"HERO_CARD", GeneralCard},
                                                      {"ADJUTANT", SoldierCard},
                                                      {"MATERIAL", Material},
                                                      {"GIFT", Gift},
                                                      {"HERO_PIECE", GeneralPiece},
                                                      {"SOLDIER_EQUIP_DROP", Equip},
                                                      {"GOLD_DROP", Gold},
                                                      {"DIAMOND_DROP", Diamond},
                                                      {"SUPPLY_DROP", Supply},
                                                      {"DRAW_CARD_TICKET", Ticket},
                                                      {"PLAYER_EXP_DROP", PlayerExp},
                                                      {"MILITARY_EXPLOIT_DROP", Exploit},
                                                      {"SOLDIER_EXP_DROP", TeamExp}};
  for (const auto& [name, type] : drops) EXPECT_EQ(E_ItemTypeServer2Client(name), type) << name;
  // A name that isn't known yields no type instead of a default one, so callers have to check the
  // result.
  EXPECT_FALSE(E_ItemTypeServer2Client(""));
  EXPECT_EQ(Path(GlobalFunction_GetIconFromServerTypeItem("ADJUTANT", 101001, 1).icon), "Sample/head_1");
}

TEST_F(Items, WhatIsMissingIsLoggedAndLooksLikeNothing) {
  struct Case {
    E_ItemType type;
    int star;
    const char* error;
  };
  // A missing id resets the star to 1 although 4 was passed, while an unknown type leaves the 4 in
  // place. The cast makes a value for which there is no case.
  const Case cases[] = {{SoldierCard, 1, "_CardInfoList Miss ItemID9"},
                        {GeneralCard, 1, "GetGeneralInfo Miss ItemID9"},
                        {Material, 1, "Meteral Miss ItemID9"},
                        {Gift, 1, "GlobalDataFunction_GetGiftData Miss ItemID9"},
                        {E_ItemType(16), 4, "miss type:16"}};
  for (const auto& [type, star, error] : cases) {
    const ItemLook look = GlobalFunction_GetIconFromTypeItem(type, 9, 4);
    EXPECT_EQ(look.name + Path(look.icon), "/");
    EXPECT_EQ(look.star, star);
    // Just the end is compared, since a lookup may log messages of its own before this one.
    // Reading the log also empties it for the next case.
    EXPECT_TRUE(Errors().ends_with("GlobalFunction_GetIconFromTypeItem " + std::string(error) + "\n"))
        << error;
  }
  // The results don't matter here. The card exists but has no name for quality 9, and the server's
  // name is unknown; both messages are then checked together, in this order.
  GlobalFunction_GetIconFromTypeItem(SoldierCard, 101001, 9);
  GlobalFunction_GetIconFromServerTypeItem("FOOD_DROP", 1, 1);
  EXPECT_EQ(Errors(),
            "GlobalFunction_GetIconFromTypeItem CardInfo Miss 101001 cardname_9\n"
            "GlobalFunction_GetIconFromTypeItem miss type:FOOD_DROP\n");
  EXPECT_EQ(GF_GetSoldierName(101001, 9), "no name");
  EXPECT_FALSE(GlobalDataFunction_GetGeneralData(9));
  EXPECT_TRUE(WasLogged("this skill is not exist"));
}

TEST_F(Items, PricesNameTheirMoney) {
  using namespace AtlasResourceMapping;
  // The ids have gaps and several currencies share a picture, so each row checks that looking up
  // by id and looking up by currency lead to the same icon.
  const std::tuple<int, protomessage::ProtoCurrency, Icon> moneys[] = {
      {1, protomessage::GOLD, resultmoney},   {2, protomessage::SUPPLY, money},
      {3, protomessage::DIAMOND, money},      {6, protomessage::MILITARY_EXPLOIT, Honor},
      {10, protomessage::SCROLL, choukaquan}, {11, protomessage::CASH, coin},
      {12, protomessage::PLAYER_EXP, money}};
  for (const auto& [id, currency, icon] : moneys) {
    EXPECT_EQ(GlobalFunction_GetMoneyTypeForID(id), currency);
    EXPECT_EQ(GlobalFunction_GetIconFromMoneyType(id), icon);
    EXPECT_EQ(GlobalFunction_GetIconFromMoneyStringType(currency), icon);
  }
  // Ids just outside the range at both ends, and a negative one, give no currency and an empty
  // icon.
  for (int id : {-1, 0, 13}) {
    EXPECT_FALSE(GlobalFunction_GetMoneyTypeForID(id));
    EXPECT_EQ(GlobalFunction_GetIconFromMoneyType(id), IconPair());
  }
  EXPECT_EQ(GlobalFunction_GetIconFromMoneyStringType(protomessage::ARENA_CHALLENGE_TIMES), IconPair());
}

TEST_F(Items, DropsHaveTheirTooltips) {
  EXPECT_EQ(GlobalFunction_DropType2TipType(Gold), E_TooltipTypeId::Resource);
  // Items without a tooltip get an explicit "none" value from both functions; there is no error
  // and no empty result to check for.
  EXPECT_EQ(GlobalFunction_DropType2TipType(Material), E_TooltipTypeId::None);
  EXPECT_EQ(GlobalFunction_DropType2TipResourceType(Exploit), E_GameResourceTypeId::Military);
  EXPECT_EQ(GlobalFunction_DropType2TipResourceType(Gift), E_GameResourceTypeId::Ivalid);
}

TEST_F(Items, ResourcesAreListedWithoutZeros) {
  BuildingUpgradeConfigData buildings;
  // Supply is 0 and food is an empty cell, and both are left out of the list. Gold and fuel
  // remain, in column order. Fuel has no name but still brings its picture and its amount.
  buildings.Init("id|Upgrade_Gold|upgrade_supply|Upgrade_food|Upgrade_fuel\r\n#\r\n1|100|0||20\r\n");
  const std::vector<ResourceReward> costs = buildings.GetUpgradeResource(1);
  ASSERT_EQ(costs.size(), 2);
  EXPECT_EQ(costs[0].name, "Gold");
  EXPECT_EQ(costs[0].atlas.sprite, "coin");
  EXPECT_EQ(costs[1].name, "");
  EXPECT_EQ(costs[1].atlas.sprite, "fuel");
  EXPECT_EQ(costs[1].count, 20);
  EXPECT_TRUE(ResolveServerResourceReward(0).empty());
}

TEST(CardColors, CountUpWithinTheirGroup) {
  // The result is the distance from the first colour of a group. Quality 4 starts one and gives 0,
  // so 6 gives 2; 7 starts the next, so 10 gives 3.
  const std::pair<int, int> cases[] = {{0, 0}, {1, 0}, {2, 0},  {3, 1}, {4, 0},
                                       {6, 2}, {7, 0}, {10, 3}, {12, 0}};
  for (const auto& [quality, above] : cases)
    EXPECT_EQ(GlobalFunction_GetCardColorAdd(Quality(quality)), above);
}

TEST_F(Items, MailsShowWhatTheyBring) {
  EXPECT_EQ(IconManager::GetNormalIcon("diamond").sprite, "money");
  // A list of heroes has no picture of its own, so the result is empty; the pictures of its
  // members come from GetHeroIcon.
  EXPECT_EQ(IconManager::GetNormalIcon("heroList"), IconPair());
  EXPECT_EQ(IconManager::GetHeroIcon(4001).sprite, "general_4001");
  EXPECT_EQ(IconManager::GetSoldierIcon(101001, 3).sprite, "card_3");
  EXPECT_EQ(IconManager::GetGiftItemIcon().sprite, "libao-da");
}

// Gives each test a fresh sprite to put icons on. The base SetUp has to run first, since the
// widget is made in the scene.
struct Atlases : Play {
  void SetUp() override {
    Play::SetUp();
    widget = host::NewObject("icon").AddComponent<host::Sprite>();
  }
  // Which atlases were loaded or made, in this order.
  static std::string Kept() {
    std::string names;
    for (const host::Object& atlas : host::FindObject("_AtlasCache").GetChildList())
      names += atlas.Name() + " ";
    return names;
  }

  host::Sprite widget;
};

TEST_F(Atlases, AreLoadedOnce) {
  // Three ways to set an icon share one atlas: the handle stays the same and the cache lists
  // Atlas01 once.
  SetIcon(widget, "Atlas01", "money");
  const host::Atlas atlas = widget.Atlas();
  SetIconWithAtlasResourceMapping(widget, AtlasResourceMapping::coin);
  EXPECT_EQ(widget.Atlas(), atlas);
  EXPECT_EQ(widget.SpriteName(), "coin");
  SetCountryIcon(widget, E_Nations::America);
  EXPECT_EQ(widget.SpriteName(), "USA_flag");
  EXPECT_EQ(Kept(), "Atlas01 ");
  // An empty atlas name is a valid request: it takes the atlas away and still sets the sprite
  // name, without logging an error.
  SetIcon(widget, "", "alone");
  EXPECT_FALSE(widget.Atlas());
  EXPECT_EQ(widget.SpriteName(), "alone");

  // An empty mapping and an unknown nation are logged and leave the widget as it was.
  SetIconWithAtlasResourceMapping(widget, {});
  SetCountryIcon(widget, E_Nations(5));
  EXPECT_EQ(widget.SpriteName(), "alone");
  EXPECT_EQ(Errors(),
            "SetIconWithAtlasResourceMapping atlasResourceMapping == nil\nSetCountryIcon Error Nation5\n");
  // An empty widget handle is a programming error and throws, unlike missing pictures, which are
  // just logged.
  EXPECT_THROW(SetIcon({}, "Atlas01", "money"), Fault);

  // The widget gets an atlas first so that there is one to lose: a failed load clears it and
  // doesn't leave the old picture standing.
  SetIcon(widget, "Atlas01", "money");
  SetIcon(widget, "Atlas99", "money");
  EXPECT_FALSE(widget.Atlas());
  EXPECT_EQ(Errors(), "AtlasManager.NAsynALoadAtlas Atlas99 atlas not found\n");
}

// Graying swaps the widget's atlas for a gray one of the same name and remembers the way back.
// Asking for gray twice must not gray the gray one again, or the last call couldn't restore the
// original. The cache lists a single atlas, because the original was loaded past the manager.
TEST_F(Atlases, GoGrayAndBack) {
  const host::Atlas own =
      host::LoadResource("Atlas/Atlas03").GetComponent<host::Atlas>();  // came with a window
  widget.SetAtlas(own);
  AtlasManager& atlases = The<AtlasManager>();
  atlases.SetGray(widget, true);
  const host::Atlas gray = widget.Atlas();
  EXPECT_NE(gray, own);
  EXPECT_EQ(gray.Name(), "Atlas03");
  atlases.SetGray(widget, true);
  EXPECT_EQ(widget.Atlas(), gray);
  atlases.SetGray(widget, false);
  EXPECT_EQ(widget.Atlas(), own);
  EXPECT_EQ(Kept(), "Atlas03 ");
}

TEST_F(Atlases, MayComeLater) {
  host::headless::AddLayouts("[Flags] atlas\n[Coins] atlas\n");
  // Has to be set before the icons, as it decides whether SetIcon finishes at once or after some
  // time.
  The<AtlasManager>().LoadType = AtlasManager::Load::Later;
  const auto second = host::NewObject("second").AddComponent<host::Sprite>();
  // Two loads are under way together, and each must end up on the widget that asked for it. Until
  // then the widget has no atlas.
  SetIcon(widget, "Flags", "UK");
  SetIcon(second, "Coins", "gold");
  EXPECT_FALSE(widget.Atlas());
  Wait(0.1);
  EXPECT_EQ(widget.Atlas().Name(), "Flags");
  EXPECT_EQ(second.Atlas().Name(), "Coins");
  EXPECT_EQ(second.SpriteName(), "gold");
  // A failed late load also clears the atlas the widget had, and its error is expected once the
  // wait is over.
  SetIcon(second, "Atlas99", "money");
  Wait(0.1);
  EXPECT_FALSE(second.Atlas());
  EXPECT_EQ(Errors(), "AtlasManager.NAsynALoadAtlas Atlas99 atlas not found\n");
}

TEST_F(Items, ParticlesEndWithTheirTime) {
  // Effect 3 has no row and therefore no lifetime. It is still there at the end of the test.
  The<EffectConfigData>().Init("id|LifeTime\r\n#\r\n1|0.05\r\n2|9\r\n");
  std::string ended;
  const auto note = [&](const std::string& effect) { ended += effect; };
  ParticleManager& particles = The<ParticleManager>();
  const host::Object first = host::NewObject("first"), second = host::NewObject("second");
  particles.RegNewParticle(1, first, note);
  particles.RegNewParticle(2, second, note);
  particles.RegNewParticle(3, host::NewObject("third"), note);
  // The lifetime of 0.05 has passed, but the end isn't reported yet; it is after 0.08 in all. By
  // then the object is gone too, and its handle turns false.
  Wait(0.06);
  EXPECT_EQ(ended, "");
  Wait(0.02);
  EXPECT_EQ(ended, "1");
  EXPECT_FALSE(first);
  // Registering an effect that is still running ends the earlier one at once, long before its 9
  // seconds: its callback runs and its object is removed, while the new one stays.
  particles.RegNewParticle(2, host::NewObject("next"), note);
  EXPECT_EQ(ended, "12");
  EXPECT_FALSE(host::FindObject("second"));
  EXPECT_TRUE(host::FindObject("next") && host::FindObject("third"));
}

}  // namespace

}  // namespace game
