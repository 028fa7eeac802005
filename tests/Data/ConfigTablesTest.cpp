/*
 * Checks what the game reads from its config tables, from cards and soldiers to chapters, rewards
 * and guide steps. The numbers come from the tables of the running game, reached through The, or
 * from a small table given to Init as text: column names, a # line, then rows with | between the
 * columns. Counts and Ids write a list as text, so that it is compared as a whole with its order.
 * Tables reached through The are shared, so rows that a test adds there are seen by its later
 * lookups.
 */
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/CostTables.h"
#include "Data/ConfigData/DamagebonusConfigData.h"
#include "Data/ConfigData/DropConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/MapConfigData.h"
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/GameStrings.h"
#include "Framework/Fault.h"
#include "Framework/The.h"
#include "host/headless/Device.h"
#include "tests/Play.h"

namespace game {
namespace {

using enum E_PropertyType;
using enum E_SOLDIERTYPE;
using enum E_SOLDIERSECONDTYPE;

using ConfigTables = Play;

// "1001:2,1002:1"
std::string Counts(const std::vector<IdCount>& soldiers) {
  // A comma goes before each entry but the first, and an empty list gives an empty text.
  std::string text;
  for (const IdCount& kind : soldiers) {
    text += (text.empty() ? "" : ",") + kind.id + ":" + std::to_string(kind.count);
  }
  return text;
}

template <class Rows>
std::string Ids(const Rows& rows) {
  std::string ids;
  // A blank follows each key, the last one too, so the expected texts end with a blank.
  for (Row row : rows) ids += row.Key() + " ";
  return ids;
}

TEST_F(ConfigTables, ACardBringsTheSoldiersOfItsStarAndColour) {
  using enum CardColor;
  struct Case {
    int card, star, quality;
    std::optional<CardColor> color;
    const char* soldiers;
  };
  // Quality turns into colour by ranges, and the cases stand near their ends: 2 and 3 are Green, 4
  // and 6 Blue, 7 and 10 Purple, 11 and 30 Orange. Quality 0 has no colour and brings no soldiers.
  // A colour alone isn't enough either: 101001 with three stars has soldiers for White and none
  // for Green.
  const Case cases[] = {{101002, 1, 1, White, "1001:2,1002:1"},
                        {101002, 1, 2, Green, "1001:3,1002:1"},
                        {101002, 1, 3, Green, "1001:3,1002:1"},
                        {101002, 1, 4, Blue, "1001:2,1002:2"},
                        {101002, 1, 6, Blue, "1001:2,1002:2"},
                        {101002, 1, 7, Purple, "1001:3,1002:2"},
                        {101002, 1, 10, Purple, "1001:3,1002:2"},
                        {101002, 1, 11, Orange, "1001:2,1002:3"},
                        {101002, 1, 30, Orange, "1001:2,1002:3"},
                        {101002, 1, 0, {}, ""},
                        {101001, 2, 1, White, "1001:4"},
                        {101001, 3, 1, White, "1001:5"},
                        {101001, 3, 2, Green, ""},
                        {101101, 1, 1, White, ""}};
  for (const Case& expected : cases) {
    SCOPED_TRACE(testing::Message() << expected.card << " star " << expected.star << " quality "
                                    << expected.quality);
    const auto quality = Quality(expected.quality);
    EXPECT_EQ(GlobalFunction_GetCardColor(quality), expected.color);
    EXPECT_EQ(Counts(GlobalFunction_GetSoliderList(quality, expected.star, expected.card)),
              expected.soldiers);
  }
  // The 2 and 3 soldiers of the Orange cases above.
  EXPECT_EQ(The<CardConfigData>().GetSoldierCount(101002, 1, Orange), 5);

  CardConfigData cards;
  // -1 stands for no soldiers and adds no entry, whether alone or after a real one. The counts of
  // the third row add up to 4000000000, more than a 32-bit int holds, and come out as 1000000000.
  cards.Init("id|Star1_color1\r\n#\r\n1|-1\r\n2|1001:2,-1\r\n3|1001:2000000000,1002:2000000000\r\n");
  EXPECT_EQ(Counts(cards.GetSoldiers(1, 1, White)), "");
  EXPECT_EQ(Counts(cards.GetSoldiers(2, 1, White)), "1001:2");
  EXPECT_EQ(cards.GetSoldierCount(3, 1), 1000000000);
}

TEST_F(ConfigTables, ACardChangesWithItsStars) {
  const CardConfigData& cards = The<CardConfigData>();
  EXPECT_EQ(cards.GetInitStar("101008"), 4);
  // The first star of this card has no promotion. The second has one, which names the card itself
  // with a count of 2.
  EXPECT_FALSE(cards.GetStar(101001, 1)->promotion);
  const CardStar second = *cards.GetStar(101001, 2);
  EXPECT_EQ(second.icon.sprite, "card_2");
  EXPECT_EQ(second.head.sprite, "head_2");
  // Counts takes a list, so the single promotion is put into one.
  EXPECT_EQ(Counts({*second.promotion}), "101001:2");
  EXPECT_EQ(cards.GetSoldierSecondType(101006, 1), GameStrings::GetSoldierSecondType(MEDIUMTANK));
}

TEST_F(ConfigTables, SoldiersAreReadyForBattle) {
  const SoldierBasic& assault = *The<SoldierBasicInfo>().Get(1002);
  EXPECT_EQ(assault.type, INFANTRY);
  EXPECT_EQ(assault.skills[1], "5004");
  // A place without a skill is there but empty.
  EXPECT_FALSE(assault.skills[3]);
  EXPECT_EQ(assault.ragePerShot, 25);
  EXPECT_FALSE(assault.specialHealth);
  EXPECT_EQ(assault.specialTargets.size(), 3);
  EXPECT_TRUE(assault.followsTanks);
  EXPECT_TRUE(The<SoldierBasicInfo>().Get(1006)->coversInfantry);
  EXPECT_EQ(The<SoldierBasicInfo>().Get(1007)->critical, 0.05);
  EXPECT_TRUE(The<SoldierBasicInfo>().Get(2004)->isBoss);
  // 2501 is in the loaded table already, so its row raises the Fault. The row of 2502 comes
  // earlier and has been taken in by then, so its health is 70 afterwards.
  EXPECT_THROW(The<SoldierBasicInfo>().Init("ID|health\r\n#\r\n2502|70\r\n2501|80\r\n"), Fault);
  EXPECT_EQ(The<SoldierBasicInfo>().Get(2502)->health,
            70);  // he stands before the one that was there already

  const SoldierModel& destroyer = *The<SoldierModelInfo>().Get(3007);
  using Group = std::vector<E_SOLDIERSECONDTYPE>;
  // The groups stand in order of preference, and the kinds within one group are equals: ARMORED
  // and MEDIUMTANK share the first.
  EXPECT_EQ(destroyer.priority, (std::vector<Group>{{ARMORED, MEDIUMTANK}, {E_SOLDIERSECONDTYPE(0)}}));
  EXPECT_EQ(destroyer.healthBarPosition, host::Vec3(0, 3, 0));
  EXPECT_EQ(destroyer.shadow->size, host::Vec2(0.5, 0.5));
  EXPECT_TRUE(destroyer.ragdollBones.empty());
  EXPECT_EQ(The<SoldierModelInfo>().Get(3002)->ragdollBones.size(), 2);

  SoldierModelInfo models;
  // -1 as a position, null as a scale and columns missing at the end of a row all mean that there
  // is no value. Row 2 has the first two, row 3 is nothing but an id.
  models.Init("id|HP_position|Show_HP|HPScale\r\n#\r\n1|0,2,0|1|1.5\r\n2|-1|1|null\r\n3\r\n");
  EXPECT_EQ(models.Get(1)->healthBarScale, 1.5);
  EXPECT_FALSE(models.Get(2)->healthBarScale || models.Get(2)->healthBarPosition);
  EXPECT_FALSE(models.Get(3)->healthBarScale || models.Get(3)->healthBarPosition);
  // The id 4 comes twice within the new text. Unlike the soldiers above, the models from before
  // are then what remains.
  EXPECT_THROW(models.Init("id\r\n#\r\n4\r\n4\r\n"), Fault);
  EXPECT_TRUE(models.Get(1));  // a faulty table changes nothing
}

TEST_F(ConfigTables, SkillsAndBuffsAreReadyForBattle) {
  ArmySkillData skills;
  // Skills 1 and 4 differ in damage_ReduceType, 0 against -1, and 1 alone can be evaded; skill 3
  // has 0 as well, but another damage_Type. An empty error_coefficient counts as 1, -1 as no
  // value, and of 2,9,9 the first number is taken. A buffID of -1 or a missing one gives no buffs.
  skills.Init(
      "id|damage_Type|damage_ReduceType|error_coefficient|buffID|target_ArmType\r\n#\r\n"
      "1|1|0||-1|1,4\r\n2|1|1,2|-1|6001:1,6002:0|2\r\n3|2|0|2,9,9|6001:1\r\n4|1|-1|0\r\n");
  const std::tuple<int, bool, std::optional<double>, int> cases[] = {
      {1, true, 1, 0}, {2, false, {}, 2}, {3, false, 2, 1}, {4, false, 0, 0}};
  for (const auto& [id, canBeEvaded, aimError, buffs] : cases) {
    SCOPED_TRACE(id);
    EXPECT_EQ(skills.Get(id)->canBeEvaded, canBeEvaded);
    EXPECT_EQ(skills.Get(id)->aimError, aimError);
    EXPECT_EQ(skills.Get(id)->buffs.size(), buffs);
  }
  EXPECT_EQ(skills.Get(1)->targets.back(), E_SKILL_TARGETTYPE::BUILDING);
  // The number after the colon is the target of the buff: 6002:0 goes to SELF.
  EXPECT_EQ(skills.Get(2)->buffs[1].target, SoldierBuffEffectType::SELF);

  EXPECT_EQ(The<BuffConfigData>().Get(6001)->interval, 1);
  EXPECT_FALSE(The<BuffConfigData>().Get(6003)->interval);
  EXPECT_EQ(The<BuffConfigData>().Get(6003)->effect, "904");
  EXPECT_EQ(The<DamagebonusConfigData>().GetBonus(TANKDESTROYER, MEDIUMTANK), 0.5);
  EXPECT_EQ(The<DamagebonusConfigData>().GetBonus(TANKDESTROYER, RIFLEMAN), -0.2);
  // The table is in percent, so 50 in column type_1 of row 14 is a bonus of 0.5 for MEDIUMTANK
  // against RIFLEMAN.
  The<DamagebonusConfigData>().Init("attacker|type_1\r\n#\r\n14|50\r\n");
  EXPECT_EQ(The<DamagebonusConfigData>().GetBonus(MEDIUMTANK, RIFLEMAN), 0.5);
}

TEST_F(ConfigTables, LevelsAndStarsMakeStronger) {
  EXPECT_EQ(The<SoldierUpgradeConfigData>().GetRatio(1001, HpMax), 2);
  // Without an entry the ratio is neutral. For most properties here that is 0, for BurnResist it
  // is 1, as the general's stars show below.
  EXPECT_EQ(The<SoldierUpgradeConfigData>().GetRatio(1001, MoveSpeed), 0);
  EXPECT_EQ(The<SoldierUpgradeStarConfigData>().GetRatio(2, TANK, BurnResist), 1.5);
  EXPECT_EQ(The<SoldierUpgradeStarConfigData>().GetRatio(2, TANK, Crit), 0);
  EXPECT_EQ(The<GeneralUpgradeStarConfigData>().GetRatio(3, INFANTRY, Attack), 2);
  EXPECT_EQ(The<GeneralUpgradeStarConfigData>().GetRatio(3, INFANTRY, BurnResist), 1);
  EXPECT_EQ(The<GeneralUpgradeConfigData>().GetRatio(4001, 9, Attack), 1);
  GeneralUpgradeConfigData generals;
  // Both columns hold 3, but for BurnResist this table answers 1.
  generals.Init("id|Color1_HP|Color1_burn_res\r\n#\r\n1|3|3\r\n");
  EXPECT_EQ(generals.GetRatio(1, 1, HpMax), 3);
  EXPECT_EQ(generals.GetRatio(1, 1, BurnResist), 1);
  EXPECT_EQ(The<GeneralPassiveSkillConfigData>().GetRatio(7501, Attack), 0.1);
  EXPECT_EQ(The<GeneralPassiveSkillConfigData>().GetRatio(7501, MoveSpeed), 0);
  EXPECT_EQ(The<GeneralPassiveSkillConfigData>().GetRatio(7502, Defense), 0);

  MonsterConfigData monsters;
  // The values fit base * (1 + quality * star * level). Health is 200 * (1 + 0.2 * 2) = 280
  // without a level, and attack at level 10 is 50 * (1 + 0.2 * 2 * 10) = 250.
  monsters.Init("secondType|hp|attack|quality_3|star_2\r\n#\r\n1|200|50|0.2|2\r\n");
  EXPECT_DOUBLE_EQ(monsters.GetValue(RIFLEMAN, HpMax, {.quality = 3, .star = 2}), 280);
  EXPECT_DOUBLE_EQ(monsters.GetValue(RIFLEMAN, Attack, {.quality = 3, .star = 2, .level = 10}), 250);
  // A missing column for the property gives 0, but a missing quality or a missing kind of soldier
  // is a Fault.
  EXPECT_EQ(monsters.GetValue(RIFLEMAN, Defense, {.quality = 3, .star = 2}), 0);
  EXPECT_THROW(monsters.GetValue(RIFLEMAN, Attack, {.quality = 1, .star = 2}), Fault);
  EXPECT_THROW(monsters.GetValue(MOTOR, Attack, {.quality = 3, .star = 2}), Fault);
}

TEST_F(ConfigTables, LevelsHaveTheirPrice) {
  const SoldierUpgradeExpConfigData& cards = The<SoldierUpgradeExpConfigData>();
  EXPECT_EQ(cards.GetExp(2, 1), 200);
  EXPECT_EQ(cards.GetExp(2, 3), 600);
  EXPECT_EQ(cards.GetSupplyExp(2, 1), 40);
  // The arguments are the first level, how many levels to climb and the type. No levels cost
  // nothing.
  EXPECT_EQ(cards.GetTotalConsumeGold(1, 3, 1), 300);
  EXPECT_EQ(cards.GetTotalConsumeGold(3, 2, 1), 350);
  EXPECT_EQ(cards.GetTotalConsumeGold(1, 0, 1), 0);
  // Add keeps the rows that are there, and cards refers to the same table, so it sees the new
  // ones. Levels 90 and 91 cost 0.7 each, and a fraction counts as a whole piece of gold: the sum
  // is 2, not 1.
  The<SoldierUpgradeExpConfigData>().Add("level|type1_exp_gold\r\n#\r\n90|0.7\r\n91|0.7\r\n");
  EXPECT_EQ(cards.GetTotalConsumeGold(90, 2, 1), 2);  // 1.4
  EXPECT_EQ(The<ExpConfigData>().GetMaxLevel(), 10);
}

TEST_F(ConfigTables, EquipmentKnowsItsBonuses) {
  const EquipSuit::Bonus& suit = The<SoldierEquipSuitConfigData>().Get(26501)->bonuses.at(4);
  EXPECT_EQ(suit.attribute, 103);
  EXPECT_EQ(suit.valueType, E_Value_Type::Normal);
  EXPECT_EQ(suit.value, 50);
  const EquipAttribute& attack = *The<SoldierEquipTypeConfigData>().Get(101);
  EXPECT_EQ(attack.growths.at(3).first, 2);
  EXPECT_FALSE(attack.growths.contains(6));
  // Two tables in a row: the features of 101001 name an attribute, and its id is the key to the
  // bonuses in the second table.
  const auto bonuses = The<FeatureAttrConfigData>().GetBonuses(
      The<SoldierFeatureConfigData>().GetFeatures(101001, 1).attribute);
  // An assertion that ends the test, since the next line reads the first entry.
  ASSERT_EQ(bonuses.size(), 1);
  EXPECT_EQ(bonuses[0].value, 5);
}

TEST_F(ConfigTables, ChaptersLeadToTheNext) {
  MapConfigData map;
  // The rows stand out of order, 2 before 1, to show that the lists are sorted by chapter. A
  // nextChapter of -1 means that none follows, and -1 in the box columns means that there is no
  // box.
  map.Init(
      "ID|Type|Group|nextChapter|boxstar1|BOXID1|boxstar2|BOXID2|boxstar3|BOXID3\r\n#\r\n"
      "2|1|21,22|-1|-1|-1|-1|-1|-1|-1\r\n1|1|11|2|10|7|20|8|-1|-1\r\n3|2|31|-1|-1|-1|-1|-1|-1|-1\r\n");
  EXPECT_EQ(Ids(map.GetAscendChapterList()), "1 2 3 ");
  // Chapter 3, the one of type 2, is not in this list.
  EXPECT_EQ(Ids(map.GetReleasedChapterList()), "1 2 ");
  EXPECT_EQ(map.GetNextChapterID(1), "2");
  EXPECT_FALSE(map.GetNextChapterID(2));
  // No column names the chapter before. It is found from the other side: 2 is the nextChapter of
  // 1.
  EXPECT_EQ(map.GetPreChapterID(2), "1");
  EXPECT_FALSE(map.GetPreChapterID(1));
  EXPECT_EQ(map.GetChapterStageList(2).at(1), "22");
  EXPECT_EQ(map.GetChapterIDByStageID("31", ChapterType::eliteChapter), "3");
  EXPECT_EQ(map.GetChapterTypeByChapterID(3), ChapterType::eliteChapter);
  EXPECT_FALSE(map.GetMaxBoxStar(2));
  // Chapter 1 has boxes at 10 and 20 stars and -1 for the third, so the greatest is 20. Boxes
  // count from 1, and the second has gift 8.
  EXPECT_EQ(map.GetMaxBoxStar(1), 20);
  EXPECT_EQ(map.GetChapterBoxStar(1, 2)->gift, "8");
}

TEST_F(ConfigTables, RewardsShowWhatThePlayerMaySee) {
  const DropConfigData& drops = The<DropConfigData>();
  const Drop drop = drops.GetDropInfoByDropID(21001);
  // The list must have all five entries before the lines below may use their places.
  ASSERT_EQ(drop.size(), 5);
  EXPECT_EQ(drop[2].type, E_ItemType::SoldierCard);
  EXPECT_EQ(drop[2].id, "101001");
  EXPECT_EQ(drop[3].probability, 50);
  EXPECT_EQ(drop[3].leastCount, 1);
  EXPECT_EQ(drop[3].count, 2);
  EXPECT_EQ(GetDropMoneyCount(drop), 0);  // its gold is hidden
  EXPECT_EQ(GetDropMoneyCount(drops.GetDropInfoByDropID(21006)), 500);
  EXPECT_EQ(GetDropExpCount(drops.GetDropInfoByDropID(21002)), 10);
  EXPECT_EQ(GetDropFirstItem(drop)->id, "101001");
  DropConfigData riches;
  // 3000000000 is more than a signed 32-bit number holds, so the count must stay in a wider type
  // from the text to the sum.
  riches.Init("id|dropTypes|itemNums|show\r\n#\r\n1|7|1:3000000000|1\r\n");
  EXPECT_EQ(GetDropMoneyCount(riches.GetDropInfoByDropID(1)), 3000000000);

  const std::vector<Goods> goods = The<GeneralGiftInfo>().GetGoods(22003);
  ASSERT_EQ(goods.size(), 5);
  EXPECT_EQ(goods[3].type, E_ItemType::Gold);
  EXPECT_EQ(goods[3].count, 500);
  CardPoolData pools;
  // Within an entry the second number is the kind, with 2 for Material, and the third the star:
  // 101008:1:4:60 has 4 stars.
  pools.Init("id|weight\r\n#\r\n1|101008:1:4:60,25001:2:1:10\r\n");
  EXPECT_EQ(pools.GetItems(1)[0].star, 4);
  EXPECT_EQ(pools.GetItems(1)[1].kind, PoolItem::Kind::Material);
}

TEST_F(ConfigTables, GuideStepsGoByPhaseAndGroup) {
  NewbieGuideCfgData guide;
  // Row 31 stands before 30 to show that the steps come sorted by id. Steps of the same group and
  // phase belong together, so asking for 31 gives 30 and 31, while the whole of group 2 also has
  // 20 and 21.
  guide.Init("id|groupId|phase|type\r\n#\r\n10|1|1|1\r\n20|2|2|7\r\n21|2|2|1\r\n31|2|3|8\r\n30|2|3|1\r\n");
  EXPECT_EQ(Ids(guide.GetGuidesById(31)), "30 31 ");
  EXPECT_EQ(Ids(guide.GetGroupById("2")), "20 21 30 31 ");
  EXPECT_TRUE(guide.CanRollBack(31));
  // Step 31 of phase 3 goes back to 20, the first step of its group. Step 10 has nothing before it
  // in group 1, and an id that isn't in the table can't be rolled back either.
  EXPECT_EQ(guide.RollBack(31), "20");
  EXPECT_FALSE(guide.CanRollBack(10));
  EXPECT_FALSE(guide.CanRollBack(1));
  EXPECT_FALSE(guide.RollBack(1));
  // The steps with type 7 and type 8, the sole ones in this table.
  EXPECT_EQ(guide.GetDrawCardId(), "20");
  EXPECT_EQ(guide.GetRecoveryId(), "31");
}

TEST_F(ConfigTables, ThingsHaveNames) {
  const auto text = [](const char* id) { return GetText(id); };
  // Each pair is the name the game gives and the text it should be. Values that have no name of
  // their own come out as UNKNOWN rather than as an empty text.
  const std::pair<std::string, std::string> names[] = {
      {GameStrings::GetPropertyName(Attack), text("80040410")},
      {GameStrings::GetPropertyName(AttackSpeed), text("80180310")},
      {GameStrings::GetPropertyName(HpMax), "UNKNOWN"},
      {GameStrings::GetTechPropertyName(E_TechAffectType::Tank_Hp), text("80040510")},
      {GameStrings::GetLocalBuildingNameId(E_BuildingTypeId::OnHookCenter), "5555402"},
      {GameStrings::GetLocalBuildingNameId(E_BuildingTypeId::Hospital), "UNKNOWN"},
      {GameStrings::GetSoldierSecondType(ANTITANKSOLDIER), text("15535620")},
      {GameStrings::GetSoldierQuality(5), text("15535615")},
      {GameStrings::GetSoldierQuality(0), "UNKNOWN"},
      {GameStrings::GetNation(E_Nations::Germany), text("20000026")},
      {GameStrings::GetCountryName(E_Nations::Germany), text("5535802")},
      {GameStrings::GetArmName(VEHICLE), text("5530702")},
      {GeneralHelper::GetGeneralName(4001), text("40010")}};
  for (const auto& [name, expected] : names) {
    EXPECT_EQ(name, expected);
    // GetText answers an unknown id with an empty string. Two empty strings would pass the
    // comparison above, though there is no name.
    EXPECT_FALSE(name.empty());
  }
  EXPECT_EQ(GlobalConfig::GetParamValue(E_ParamType::Guide_Gate), 12001);
}

// What is said of an id that no table has; the game goes on.
TEST_F(ConfigTables, AMissingIdIsLogged) {
  using Level = host::headless::LogLine::Level;
  // What to ask, the line that must then be the last in the log, and its level, which is Info
  // unless the case names another.
  struct Case {
    std::function<void()> ask;
    const char* line;
    Level level = Level::Info;
  };
  // The lines are compared letter by letter, so a blank at the end or a missing one before "is"
  // belongs to what is expected. Id 9, or 99 for levels, is one that the asked table doesn't have.
  const Case cases[] = {
      {[] { The<CardConfigData>().Get(9); }, "cardId:9is not in Card_basic.txt"},
      {[] { GlobalFunction_GetSoliderList(Quality(1), 1, 9); }, "9???"},
      {[] { GlobalFunction_GetSoliderList(Quality(0), 1, 101001); }, "-1color is not exsit"},
      {[] { The<SoldierUpgradeConfigData>().GetRatio(9, Attack); }, "id:9is not in Soldiers_upgrade.txt"},
      {[] { The<SoldierUpgradeStarConfigData>().GetRatio(9, TANK, Attack); },
       "starId:9is not in Soldiers_upgrade_star.txt"},
      {[] { The<SoldierFeatureConfigData>().GetFeatures(9, 1); }, "soldierId:9is not in SoldierFeature.txt"},
      {[] { The<FeatureAttrConfigData>().GetBonuses(9); }, "attrId:9is not in FeatureAttr.txt"},
      {[] { The<DamagebonusConfigData>().GetBonus(MOTOR, RIFLEMAN); }, "id:7is not in Damagebonus.txt"},
      {[] { The<GeneralSkillConfigData>().Get(9); }, "skillid:9is not in general_skill.txt ", Level::Error},
      {[] { The<GeneralPassiveSkillConfigData>().GetRatio(9, Attack); },
       "skillid:9is not in PassiveSkill.txt "},
      {[] { The<GeneralUpgradeConfigData>().GetRatio(9, 1, Attack); }, "id:9is not in General_upgrade.txt"},
      {[] { The<GeneralUpgradeStarConfigData>().GetRatio(9, TANK, Attack); },
       "id:9is not in General_upgrade_star.txt"},
      {[] { GeneralHelper::GetGeneralName(9); }, "GeneralBaseInfo miss ID:9", Level::Error},
      {[] { The<MapConfigData>().GetChapterTypeByChapterID(9); }, "MapConfig miss chapterID:9",
       Level::Warning},
      {[] { The<MapConfigData>().GetChapterIDByStageID("13101", ChapterType::normaliChapter); },
       "GetChapterIDByStageID miss ID:13101 chapterType:1", Level::Error},
      {[] { The<DailyDungeonData>().Get(9); }, "deungeonID:9is not in GuerdonEctype.txt"},
      {[] { The<DropConfigData>().GetDropInfoByDropID(9); }, "GetDropInfoByDropID miss dropsID:9",
       Level::Warning},
      {[] { The<GeneralGiftInfo>().GetGoods(9); }, "itemid:9is not in Gift.txt"},
      {[] { The<ShopNew>().Get(9); }, "itemid:9is not in Shop.txt"},
      {[] { The<MaterialInfo>().Get(9); }, "this Material is not exist"},
      {[] { The<NewbieGuideCfgData>().GetGuidesById(9); }, "guideId:9is not in guide.txt"},
      {[] { The<SoldierEquipConfigData>().GetIconData(9); }, "SoldierEquipConfigData:9", Level::Error},
      {[] { The<SoldierEquipSuitConfigData>().Get(9); }, "SoldierEquipSuitConfigData:9", Level::Error},
      {[] { The<SoldierEquipExpConfigData>().GetExp(99, 1); }, "SoldierEquipExpConfigData:99", Level::Error},
      {[] { The<SoldierUpgradeExpConfigData>().GetExp(99, 1); }, "levelId:99is not in Card_upgrade_exp.txt"},
      {[] { The<ExpConfigData>().Get(99); }, "id:99is not in exp.txt"},
      {[] { The<BuffConfigData>().Get(9); }, "buffid:9is not in newBuff.txt "},
      {[] { The<TaskInfoList>().Get(9); }, "taskId:9is not in Task.txt"},
      {[] { GlobalConfig::GetParamValue("none"); }, "typeId:noneis not in Public.txt"},
      {[] { The<CardProduceConfig>().GetCoinCostTen(); },
       "!!![tag]CardProduceConfig:GetCoinCostTen miss CoinCostTen", Level::Error}};
  for (const Case& expected : cases) {
    // The answer is dropped; what counts is the log. Since the last line alone is looked at, a
    // lookup that wrote something more after its message would fail here.
    expected.ask();
    EXPECT_EQ(host::headless::LogLines().back().text, expected.line);
    EXPECT_EQ(host::headless::LogLines().back().level, expected.level) << expected.line;
  }
  Errors();
}

// Needs no running game, as both tables are made and filled here. The first finds a row by ranges,
// the second gathers ids from several rows.
TEST(SpareTables, AnswerOnceTheyHaveRows) {
  FormulaAnalytical formula;
  formula.Init(
      "id|level_min|level_max|star_min|star_max|type_min|type_max|color_min|color_max|x\r\n#\r\n"
      "1|1|5|1|5|1|3|1|5|a\r\n2|6|9|1|5|1|3|1|5|b\r\n");
  // A row fits if each value lies within its minimum and maximum, ends included. Level 6 is the
  // lower end of the second row, which has b in column x, and level 10 is beyond both rows, so
  // there is no formula.
  EXPECT_EQ(formula.SoliderInfoGetformula(6, 1, 1, 1, "x"), "b");
  EXPECT_FALSE(formula.SoliderInfoGetformula(10, 1, 1, 1, "x"));
  GeneralPoolConfig pools;
  pools.Init("id|type|weight\r\n#\r\n1|1|4001:5,4002:1\r\n2|2|25001:1\r\n3|1|4002:1,4003:1\r\n");
  // Rows 1 and 3 of type 1 give the generals, and 4002 is listed once though both have it. Row 2
  // has type 2, and its 25001 is left out.
  EXPECT_EQ(pools.GetGeneralIDList(), (std::vector<std::string>{"4001", "4002", "4003"}));
}

}  // namespace
}  // namespace game
