/*
 * Checks the figures that soldiers, generals, equipment and monsters come to: battle values, gold
 * and recovery time, combat power and what screens show. The fixture fills the shared stores
 * behind The<...> with cards, generals and one extra equipment row; the tests then ask the helpers
 * by id, or build a BattlePlayerTeamData for one side and query that. Records are written as
 * protobuf text and parsed by Read, and Rounded joins results into one string for comparison. Many
 * expected figures are worked out in the labels beside them, so a changed base value in the tables
 * shows up in several cases at once.
 */
#include <google/protobuf/text_format.h>

#include "Data/ConfigData/SoldierTables.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Formulas/SoldierHelper.h"
#include "Data/Items.h"
#include "Data/Labels.h"
#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/PlayerData/PlayerGeneralEquipsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamData.h"
#include "Framework/Fault.h"
#include "Framework/The.h"
#include "Spare/AttributeLogic.h"
#include "Windows/Soldiers/CardNumbers.h"
#include "struct.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;
using enum E_PropertyType;

// Shared by cards that differ just in what they wear, so whatever sets them apart from "rifles"
// comes from their equipment.
constexpr const char* rifles = "cardID: 101001 level: 1 quality: 1 star: 1 teamid: 2";

// Parses a record from protobuf's text format. A function that returns a value can't use
// ASSERT_TRUE, so a typing error in the fields is reported with the text itself and the test
// carries on with whatever was parsed.
template <class Message>
Message Read(const std::string& fields) {
  Message message;
  EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(fields, &message)) << fields;
  return message;
}

// Joins the values with single spaces after GetPreciseDecimal has cut each to a short decimal, so
// that 100 + 100 / 3 can be written as "133.33" and six values fit into one comparison.
std::string Rounded(std::initializer_list<double> values) {
  std::string text;
  for (const double value : values) text += (text.empty() ? "" : " ") + ToText(GetPreciseDecimal(value));
  return text;
}

// The player's cards and generals. What they wear is named after them and its place: "suited1".
struct Formulas : Play {
  void SetUp() override {
    Play::SetUp();
    // Piece 9 belongs to no suit and takes attack away instead of adding it: "burdened" wears it
    // and comes to 0, not to 20 - 99. It also has no deputy attributes, which
    // EquipmentTellsWhatItGives relies on.
    The<SoldierEquipConfigData>().Add("id|quality|suit|type_main|value_main\r\n#\r\n9|6|0|201|99\r\n");

    // The first argument becomes the card's item id, by which Card and SideOf find it later.
    // "lost" is deliberately absent, as tests use it for a card the player doesn't have.
    Own("rifles", rifles);
    Own("veterans", "cardID: 101001 level: 5 quality: 1 star: 3");
    Own("mixed", "cardID: 101002 level: 1 quality: 4 star: 1");
    Own("destroyer", "cardID: 101007 level: 3 quality: 1 star: 1");
    Own("armed", rifles,
        {"equipTempId: 26007 level: 3"
         " deputyAttr { attrId: 101 level: 2 } deputyAttr { attrId: 15 level: 1 }"});
    // Two pieces of the same template, to show that they add their attack twice but make no suit.
    Own("plain", rifles, {"equipTempId: 26007 level: 1", "equipTempId: 26007 level: 1"});
    Own("suited", rifles,
        {"equipTempId: 26001 level: 1", "equipTempId: 26002 level: 1", "equipTempId: 26003 level: 1",
         "equipTempId: 26004 level: 1"});
    Own("halfSuited", rifles, {"equipTempId: 26005 level: 1", "equipTempId: 26006 level: 1"});
    // Level 81 makes the attack a round number: 20 + 80 * 1 = 100, so that the percentage of the
    // piece can be read off directly.
    Own("seasoned", "cardID: 101001 level: 81 quality: 1 star: 1",
        {"equipTempId: 26004 level: 1 deputyAttr { attrId: 101 level: 7 }"});
    Own("burdened", rifles, {"equipTempId: 9 level: 1"});

    OwnGeneral("generalItemid: '4001' cardID: 4001 level: 1 color: 1 star: 1");
    // The open skill 7501 gives 10 % attack in battle, while 7502 is closed and must add no
    // health. Skill 7003 claims the second index although the table puts it in the third place.
    // The remaining upgrade time is what makes this general count as upgrading.
    OwnGeneral(
        "generalItemid: '4002' cardID: 4002 level: 3 color: 3 star: 2 remainingUpgradeTime: 5"
        " skillList { skillId: 1 templateId: 7501 skillIndex: SKILL_INDEX_ONE state: OPEN_YES }"
        " skillList { skillId: 2 templateId: 7502 skillIndex: SKILL_INDEX_TWO state: OPEN_NO }"
        " initiativeSkillList { skillId: 3 templateId: 7003 skillIndex: SKILL_INDEX_TWO state: OPEN_YES }");
  }

  // Stores a card and what it wears. The fields must leave out the item id, and each piece its
  // count and UUID, since these are added here. Pieces are stored before the card that refers to
  // them.
  static void Own(const std::string& id, const std::string& fields, std::vector<std::string> pieces = {}) {
    auto card = Read<BagSoldierInfo>(fields);
    card.set_itemid(id);
    for (const std::string& piece : pieces) {
      // The size is read before the new id is added, so numbering starts at 1. The last id in the
      // list is then the one just added, which ties the stored piece to the card: "plain1" and
      // "plain2" stay apart though they share a template.
      card.add_equipids(id + std::to_string(card.equipids_size() + 1));
      The<PlayerEquipsData>().StoreSoldierEquipData(
          Read<SoldierEquipInfo>(piece + " count: 1 equipUUID: '" + *card.equipids().rbegin() + "'"));
    }
    The<PlayerCardsData>().StoreCardData(card);
  }
  static void OwnGeneral(const std::string& fields) {
    The<PlayerGeneralsData>().StoreGeneralData(Read<BagHeroInfo>(fields));
  }
  // The result of the lookup is dereferenced unchecked, so the id must be one that Own has stored.
  static const CardData& Card(const std::string& id) { return *The<PlayerCardsData>().GetCardDataById(id); }
  // Builds the player's side with one card from the stores. An empty general means that the side
  // fights without one, and its soldiers keep their own values.
  static BattlePlayerTeamData SideOf(const std::string& general, const std::string& card) {
    BattlePlayerTeamData team;
    team.UpdateDataByTeam({general, {card}});
    return team;
  }
};

// Builds the other player's side from one of his two armies. Both use the item id 'x1' but
// different cards, so a mix-up of the armies shows in the values. Just the defending army has a
// general. Of the four tech ids, 0 and -1 are dropped and the repeated 29001 is kept, which leaves
// two.
BattlePlayerTeamData Opponent(E_ARENA_TEAM choice) {
  BattlePlayerTeamData team;
  team.Update(Read<ArenaMemberInfo>(
                  "playerId: 'p2' defenseArmy { heroList { cardID: 4001 level: 4 star: 3 }"
                  " soldierList { itemID: 'x1' cardID: 101001 level: 1 quality: 1 star: 1 } }"
                  " attackArmy { soldierList { itemID: 'x1' cardID: 101004 level: 1 quality: 1 star: 1 } }"
                  " techIdList: [29001, 0, -1, 29001]"),
              choice);
  return team;
}

// Builds a side from a one-row stage table, always with general 4001. The cards are given as
// "id:number" pairs separated by commas, in the order in which they end up in cardList.
BattlePlayerTeamData Challenge(const std::string& cards) {
  Table stages("ChallengeStage");
  stages.Read("id|general_id|soldier_id\r\n#\r\n1|4001|" + cards + "\r\n");
  BattlePlayerTeamData team;
  team.UpdateDataByChallengeTable(stages.Find(1));
  return team;
}

// The built-in side of the first battle, which needs no data of the player. Its soldier is
// expected to have the same values as "rifles" under general 4001.
BattlePlayerTeamData FirstBattle() {
  BattlePlayerTeamData team;
  team.SetupFirstBattleData();
  return team;
}

// A rifleman has 100 health and 20 attack. Each level adds 2 health and 1 of all else: half as much again
// with 2 stars, twice as much with 3. To a tank with 1 star it adds 2 attack. General 4001 has 100 health and
// 10 attack. Of n soldiers each gets his health / n, his defence / n and his attack * (2n² - 20n + 68) / 50:
// 0.52 for 3, 0.4 for 4, 0.36 for 5.
TEST_F(Formulas, WhatSoldiersAreWorthInBattle) {
  struct Case {
    const char* what;
    BattlePlayerTeamData team;
    // The soldier matters because one card can hold two kinds: "mixed" is queried once for 1001
    // and once for 1002. The order of the values must be that of the Rounded call below.
    const char *soldier, *values;  // health, attack, defence, against explosions, against fire, critical
  };
  const Case cases[] = {
      {"no general", SideOf("", "rifles"), "1001", "100 20 0 0 0 0"},
      {"100 + 100 / 3, 20 + 10 * 0.52", SideOf("4001", "rifles"), "1001", "133.33 25.2 0 0 0 0"},
      {"4 levels of 3 stars: 100 + 16 + 100 / 5, 20 + 8 + 3.6", SideOf("4001", "veterans"), "1001",
       "136 31.6 8 8 8 0"},
      {"2 levels: 300 + 4, 70 + 2 * 2, 0 + 2, 10 + 2, 5 + 2, 50 per mille", SideOf("", "destroyer"), "1007",
       "304 74 2 12 7 0.05"},
      {"two of four: 100 + 100 / 4, 20 + 10 * 0.4", SideOf("4001", "mixed"), "1001", "125 24 0 0 0 0"},
      {"the other two: 120 + 100 / 4, 25 + 10 * 0.4", SideOf("4001", "mixed"), "1002", "145 29 0 0 0 0"},
      // He has 103 health, 13 attack and 3 defence: two levels of 1.5.
      {"10 % attack, closed health: 100 + 103 / 3, 20 * 1.1 + 13 * 0.52", SideOf("4002", "rifles"), "1001",
       "134.33 28.76 1 0 0 0"},
      {"a piece adds 10 + 2 * 2 attack and (5 + 4 + 1) % of 20", SideOf("4002", "armed"), "1001",
       "134.33 44.76 1 0 0 0"},
      {"twice 10 attack without a suit", SideOf("", "plain"), "1001", "100 40 0 0 0 0"},
      {"4 of a suit: 100 + 50 + 50, 20 + 10 + 5 %, 5", SideOf("", "suited"), "1001", "200 31 5 0 0 0"},
      {"2 of a suit: 20 + 10 + 5 %", SideOf("", "halfSuited"), "1001", "100 31 0 0 0 0"},
      {"20 - 99", SideOf("", "burdened"), "1001", "100 0 0 0 0 0"},
      // The opponent's 4001 has 3 levels of 3 stars: 106 health, 16 attack, 6 defence.
      {"100 + 106 / 3, 20 + 16 * 0.52, 6 / 3", Opponent(E_ARENA_TEAM::Defense), "1001",
       "135.33 28.32 2 0 0 0"},
      {"an armoured car without a general", Opponent(E_ARENA_TEAM::Attack), "1004", "250 30 0 0 0 0"},
      {"first battle: as the first card", FirstBattle(), "1001", "133.33 25.2 0 0 0 0"},
      {"3 flamethrowers: 120 + 100 / 3, 40 + 10 * 0.52", Challenge("101001:1,101008:4"), "1008",
       "153.33 45.2 0 0 0 0"},
      {"one card alone, 3 soldiers", Challenge("101002:1"), "1002", "153.33 30.2 0 0 0 0"}};
  for (const auto& [what, team, soldier, values] : cases) {
    // Takes the last card of the side. With one card that is the card itself; in the challenge
    // with two it is the flamethrowers, whose values then show that the rifles before them don't
    // interfere.
    const auto value = [&](E_PropertyType property) {
      return team.GetProperty(*team.cardList.back(), soldier, property);
    };
    EXPECT_EQ(Rounded({value(HpMax), value(Attack), value(Defense), value(ExplosionResist), value(BurnResist),
                       value(Crit)}),
              values)
        << what;
  }
}

TEST_F(Formulas, TheTeamHoldsWhatItsSideBrings) {
  const BattlePlayerTeamData opponent = Opponent(E_ARENA_TEAM::Attack);
  EXPECT_EQ(opponent.playerId, "p2");
  EXPECT_FALSE(opponent.general);
  // Stops the test here if the count is wrong, since the lines below build on these techs.
  ASSERT_EQ(opponent.techList.size(), 2);  // the second has no effect
  // A tech counts just for certain soldiers: the same list gives 5 attack to 1001 and nothing to
  // 1004.
  EXPECT_EQ(SoldierHelper::GetTechProperty(opponent.techList, 1001, Attack), 5);
  EXPECT_EQ(SoldierHelper::GetTechProperty(opponent.techList, 1004, Attack), 0);

  const BattlePlayerTeamData challenge = Challenge("101001:1,101008:4");
  // Cards from a stage table have no item id of their own, so they get running numbers from 100000
  // on, in table order.
  EXPECT_EQ(challenge.cardList[0]->ItemID, "100000");
  EXPECT_EQ(challenge.cardList[1]->ItemID, "100001");

  The<PlayerData>().prasePlayerAttribute(Read<PlayerDataInfo>("id: 'p1' name: 'Anna' icon: 3"));
  // The army has a gap at index 1 and a card the player doesn't own at index 0. Neither may leave
  // an empty entry in cardList.
  The<TeamData>().ParseArmyInfo(
      Read<ArmyInfo>("armyIndex: 1 heroId: '4001' soldierIds { index: 0 soldierId: 'lost' }"
                     " soldierIds { index: 2 soldierId: 'rifles' }"));
  BattlePlayerTeamData own;
  // The argument counts armies from 1, whereas armyIndex counts from 0: 2 selects the army stored
  // above with index 1.
  own.UpdateSelfData(2);
  EXPECT_EQ(own.playerId + own.playerName + std::to_string(own.playerIcon), "p1Anna3");
  EXPECT_EQ(own.general->CardID, "4001");
  ASSERT_EQ(own.cardList.size(), 1);  // the other one is not the player's
  EXPECT_EQ(own.cardList[0]->ItemID, "rifles");
  // No general is passed, yet his share is included: 20 + 10 * 0.52 = 25.2. It comes from the army
  // stored above, so this line depends on ParseArmyInfo having run.
  EXPECT_EQ(SoldierHelper::GetBattleProperty(Card("rifles"), 1001, Attack), 25.2);
}

// A soldier's price is a tenth of the root of health * attack, as his skill waits 1 second between two shots.
TEST_F(Formulas, WhatSoldiersCost) {
  struct Case {
    const char *what, *card, *costs;  // gold, and seconds for all to recover
  };
  // Health and attack enter the price with their level growth but without a general. For the
  // destroyer that is 300 + 4 and 70 + 2, so the additional attack against tanks, which makes it
  // 74 in battle, isn't priced.
  const Case cases[] = {{"3 * (4.472 + 1), 3 * 3 * 1: the first level pays no price", "rifles", "16.42 9"},
                        {"5 * (sqrt(116 * 28) / 10 + 1), 3 times as long", "veterans", "33.5 100.49"},
                        {"2 * 5.472 + 2 * (sqrt(120 * 25) / 10 + 1), 3 * 4", "mixed", "23.9 12"},
                        {"sqrt(304 * 72) / 10 + 1, 3 * (14.795 + 3)", "destroyer", "15.79 53.38"}};
  for (const auto& [what, id, costs] : cases) {
    const CardData& card = Card(id);
    EXPECT_EQ(Rounded({CardHelper::GetCardProperty(card, FightGoldCost),
                       CardHelper::GetCardProperty(card, TreatTime)}),
              costs)
        << what;
  }
  EXPECT_EQ(SoldierHelper::GetTreatTime(Card("rifles"), {{"1001", 2}}), 0);  // one lives
  EXPECT_EQ(SoldierHelper::GetTreatTime(Card("rifles"), {{"1001", 3}}), 9);
  // A changed copy; the stored card stays at level 1. Above the first level the price enters the
  // recovery time, so the two kinds of soldier differ in it. With two of each lost, all four are
  // gone and the time must equal that of the whole card, whatever the order of the entries.
  CardData trained = Card("mixed");
  trained.Level = 3;
  EXPECT_EQ(SoldierHelper::GetTreatTime(trained, {{"1002", 2}, {"1001", 2}}),
            CardHelper::GetCardProperty(trained, TreatTime));
  EXPECT_EQ(Rounded({SoldierHelper::GetBattleConsume(Card("rifles"), 1001)}), "5.47");
  EXPECT_EQ(SoldierHelper::GetGoldConsume(Card("rifles"), 9, 3), 0);
  // The card has no soldier 9, and the call throws a Fault instead of answering 0.
  EXPECT_THROW(SoldierHelper::GetTreatTime(Card("rifles"), {{"9", 3}}), Fault);
}

TEST_F(Formulas, CombatPowerWeighsEveryValue) {
  The<FightCoefficientConfigData>().Init("id|Coefficient\r\n#\r\n1|5000\r\n");
  // Designated initializers must follow the order in which the struct declares its fields, so a
  // reordering there breaks this line.
  const SoldierHelper::CombatValues values{
      .hpMax = 100, .attack = 20, .defense = 5, .burnResist = 2, .explosionResist = 4};
  // (100 * 10 + 20 * 40 + 5 * 10 + 2 * 5 + 4 * 5) * 5000 / 10000; without a row the coefficient is 1.
  EXPECT_EQ(SoldierHelper::CalcCombatByValues(1001, values), 940);
  EXPECT_EQ(SoldierHelper::CalcCombatByValues(1002, values), 0.188);
}

TEST_F(Formulas, MonstersGrowWithTheirStage) {
  Table stages("PVE_Stage");
  stages.Read("id|strength\r\n#\r\n1|1.5\r\n2|0\r\n3\r\n");
  // Without a grade just the strength of the stage counts: 60 * 1.5 = 90 health. The speed stays
  // at 3 with or without either of them.
  const auto value = [&](E_PropertyType property, int stage,
                         const MonsterConfigData::Grade* grade = nullptr) {
    return SoldierHelper::GetMonsterBattleProperty(2001, property, stages.Find(stage), grade);
  };
  EXPECT_EQ(value(HpMax, 1), 90);
  EXPECT_EQ(value(MoveSpeed, 1), 3);
  // Strength 0, a row that ends before the strength column, and a stage without a row are treated
  // alike: the monster keeps its plain 60 health.
  for (const int stage : {2, 3, 4}) EXPECT_EQ(value(HpMax, stage), 60);
  // 60 * 1.5 * (2 * 0.3 * 1.5 + 1)
  const MonsterConfigData::Grade grade{.quality = 3, .star = 2, .level = 2, .healthRatio = 1.5};
  EXPECT_DOUBLE_EQ(value(HpMax, 1, &grade), 171);
  EXPECT_EQ(value(MoveSpeed, 1, &grade), 3);
}

TEST_F(Formulas, CardsOnScreensShowTheirFirstSoldierOrAll) {
  struct Case {
    const char* card;
    E_PropertyType property;
    double value;
  };
  // Attack is that of the first soldier, so "mixed" shows the 20 of its 1001 and not the 25 of its
  // 1002. Defence and member count cover the whole card: "veterans" has 5 soldiers with 8 defence
  // each, which makes 40.
  const Case cases[] = {{"mixed", Attack, 20},
                        {"destroyer", Population, 3},
                        {"mixed", MemberNum, 4},
                        {"veterans", Defense, 40},
                        {"armed", DecreaseDamage, .06},
                        {"suited", Attack, 31},
                        {"halfSuited", AttackDistance, 7},
                        {"burdened", Attack, 0}};
  for (const auto& [card, property, value] : cases) {
    EXPECT_DOUBLE_EQ(CardHelper::GetProperty(Card(card), property), value) << card << " " << int(property);
  }
  // Without equipment the price is 16.42. The health and attack that the suit adds don't raise it;
  // they would if the price were taken from the battle values.
  EXPECT_EQ(Rounded({CardHelper::GetProperty(Card("suited"), FightGoldCost)}), "15.42");  // a piece saves 1
  EXPECT_EQ(GetEquippedNumbers(Card("seasoned")).values[1], "100[00ff00]+14");            // 5 + 3 + 6 percent
  EXPECT_EQ(CardHelper::GetPropertyRito(Card("veterans"), HpMax), 20);
  // Three soldiers, two with 100 health and one with 120.
  EXPECT_EQ(CardHelper::GetBaseProperty(101002, 1, HpMax), 320);
}

TEST_F(Formulas, EquipmentTellsWhatItGives) {
  using namespace SoldierEquipHelper;
  const EquipPropertyInfo main = GetMainPropertyInfo(26005, 4);
  EXPECT_EQ(main.type, 101);
  EXPECT_EQ(main.value, 16);
  EXPECT_EQ(main.value_type, E_Value_Type::Normal);  // although the attribute is a percentage
  EXPECT_EQ(main.desc, "More attack");
  // The last part grows by one percent with each level after the first, so level 4 adds 3.
  // "seasoned" gets 6 in the same way from its level 7.
  EXPECT_DOUBLE_EQ(GetDeputyPropertyInfo(26003, 101, 4)->value, 0.1);  // 5 + 2 + 3 percent
  EXPECT_EQ(GetDeputyPropertyInfo(26003, 1, 4)->value, 15);
  EXPECT_FALSE(GetDeputyPropertyInfo(9, 101, 1));
  // Errors() hands out just what was logged since it was last read, so it is read here to keep
  // this message out of the check at the end.
  EXPECT_EQ(Errors(), "equipId : 9 quality6 property is not exsit\n");

  // One line per suit effect: name, number of pieces, description. A card with equipment gives two
  // lines here, and an effect that isn't reached is an empty entry, printed as " 0 ". A card that
  // isn't the player's gives no lines and logs an error.
  const auto lines = [](const char* card) {
    std::string text;
    for (const SuitPropertyInfo& line : GetAllSuitPropertyInfoBySoldierId(card)) {
      text += line.name + " " + std::to_string(line.num) + " " + line.desc + "\n";
    }
    return text;
  };
  EXPECT_EQ(lines("suited"), "Field suit 2 Field suit: attack +5%\nField suit 4 Field suit: health +50\n");
  EXPECT_EQ(lines("halfSuited"), "Night suit 2 Night suit: attack +5%\n 0 \n");
  EXPECT_EQ(lines("plain"), " 0 \n 0 \n");
  EXPECT_EQ(lines("lost"), "");
  EXPECT_EQ(Errors(), "card uid :lost is not exsit\n");
}

TEST_F(Formulas, GeneralsShowTheirSkills) {
  using namespace GeneralHelper;
  // Writes each slot as its skill id, with a plus if the skill is open, or as a dash if the slot
  // is empty, so that places as well as skills are compared.
  const auto text = [](const GeneralSkillSlots& slots) {
    std::string all;
    for (const auto& slot : slots) {
      all += slot ? slot->skillID + (slot->state ? "+ " : " ") : "- ";
    }
    return all;
  };
  // His second skill fills the third place, since the table has it there.
  EXPECT_EQ(text(GetGeneralActiveSkill(4002)), "7002 - 7003+ ");
  EXPECT_EQ(text(GetGeneralPassiveSkill(4002)), "7501+ 7502 - ");
  // General data taken from a side knows just the skills he has, so 7002, which the table offers
  // but he lacks, leaves its place empty.
  EXPECT_EQ(text(GetGeneralActiveSkillByData(*SideOf("4002", "").general)), "- - 7003+ ");
  // The player doesn't own 4003, so the table's skills are shown, and both are closed.
  EXPECT_EQ(text(GetGeneralActiveSkill(4003)), "7004 7005 - ");
  ASSERT_EQ(GetAllSkillInfo(4002).size(), 4);
  EXPECT_EQ(GetAllSkillInfo(4001)[0].detail, "Deals 60 damage");
}

TEST_F(Formulas, GeneralsGrow) {
  using namespace GeneralHelper;
  EXPECT_EQ(GetGeneralName(4002), "General Marsh +2");
  EXPECT_EQ(GetGeneralName(4001), "General Reed");
  EXPECT_EQ(GlobalFunction_GetIconFromTypeItem(E_ItemType::GeneralCard, 4002).name, "General Marsh +2");
  // 4003 is not the player's, so the 3 stars of the table count.
  EXPECT_EQ(GetPropertyByGeneralLevel(4003, Attack, 4), 26);
  EXPECT_EQ(GetPropertyByGeneralLevel(4003, BurnResist, 6), 5);
  // Level 0 is treated like the first level and doesn't take growth away from the 100 health.
  EXPECT_EQ(GetPropertyByGeneralLevel(4002, HpMax, 0), 100);

  // Five levels at the first star, five more with each.
  EXPECT_TRUE(IsGeneralCanUpgrade(4001));
  // Replaces the general stored in SetUp. Two stars allow 5 + 5 = 10 levels, so at level 10 he has
  // reached his limit, whereas level 1 with one star had four levels left.
  OwnGeneral("generalItemid: '4001' cardID: 4001 level: 10 star: 2");
  EXPECT_FALSE(IsGeneralCanUpgrade(4001));
  EXPECT_FALSE(IsGeneralCanUpgrade(4003));
  EXPECT_TRUE(IsGeneralUpgrading(4002));
  EXPECT_FALSE(IsGeneralUpgrading(4001));
  EXPECT_EQ(GetGeneralIDByDebris(25001), "4003");
}

TEST_F(Formulas, ScreensOutsideOfBattleHaveTheirOwnValues) {
  // 3 levels, the factor 3 of five stars.
  const GeneralAttributes general = *GeneralMainUI_GetAttribute(4001, 4, 7, 6);
  EXPECT_EQ(Rounded({general.HP, general.ATK, general.DEF}), "109 19 9");
  // These are sums over the whole card, 5 soldiers with 116 health, 28 attack and 8 defence. They
  // are the values of "veterans", but computed from the arguments without a stored card.
  const SoliderAttributes card = *GetSoliderCardAttribute(101001, 5, 3, Quality(1));
  EXPECT_EQ(Rounded({card.HP, card.Attackpower, card.Defense}), "580 140 40");
  EXPECT_FALSE(UI_BarracksSoliderAttribute(1001, "lost"));
  // Critical hits are given in the table's per mille here; the battle value of the same soldier is
  // 0.05.
  EXPECT_EQ(GetSoliderAttribute(1007, "unknown", 1, 1, Quality(1))->Crit,
            50);  // the first level needs no growth

  // Each level adds the value of the piece's colour to its base: 50 + 3 * 10 = 80 health and 5 + 3
  // * 1 = 8 attack. On top of 109 and 19 that makes 189 and 27. The tables have no defence column,
  // so defence stays at 9.
  The<GeneralEquipInfo>().Init("id|HP|ATK\r\n#\r\n5|50|5\r\n");
  The<GeneralEquipByColorinfo>().Init("id|Color2_HP|Color2_attack\r\n#\r\n5|10|1\r\n");
  The<PlayerGeneralEquipsData>().UpdateEquipmentData(
      Read<BagEquipInfo>("equipmentItemID: 'e1' equipmentID: 5 level: 3 color: 2"));
  const GeneralAttributes armed = AttributeLogicAddEquipToGeneral(AttributeLogicGetEquipment("e1"), general);
  EXPECT_EQ(Rounded({armed.HP, armed.ATK, armed.DEF}), "189 27 9");
}

}  // namespace

}  // namespace game
