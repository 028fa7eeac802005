/*
 * Checks the sample files against one another: rows, cells, texts, skills and scenes. Columns says
 * what each column holds, and ReadColumns turns it into a map. The fixture reads the tables and
 * trees and gathers in ids what can be referred to; Stray then takes a cell apart, and Leads looks
 * each part up. The ids must be complete before the first cell is judged, since tables refer to
 * one another in no fixed order. A new column needs an entry in Columns, or
 * EveryCellLeadsSomewhere fails.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "Data/Table.h"
#include "Folders.h"
#include "Framework/Fault.h"
#include "host/headless/TreeFile.h"

namespace game {
namespace {

// The columns of each table and what they hold: numbers when nothing else is said, ids of a table, texts,
// assets, icons, or something free. "any" is an amount, or the id of a row in whichever table. "#" stands for
// the numbers in a column's name. A cell is a list at ",", an entry a list at ":"; the last entry speaks for
// all that follow.
constexpr std::string_view Columns = R"(
ArmSkill id Name=text des=text Icon=icon target_CampType target_ArmType skill_PlayType skill_CD dis_Max
    discrepancy bullet combo_Bullet combo_CD action_Play=free action_PlayType playAnimationTime
    effect_Pre=effect playPreEffectTime effect_Fly=effect createMissileTime missilePath
    hit_infantry_effects=effect hit_carrier_effects=effect hit_tank_effects=effect hit_Rage hit_Rage_X
    hit_Rage_Y damage_Type damage_ReduceType damage_Ratio damage_Extra error_coefficient buffID=newBuff
    skill_CombineID=ArmSkill
AudioCfg id Path=free volume amount Type
Buff id name=text icon=icon attribue#Icon=icon attribue#Describe=text
CC_coefficient level max_supply Equip
CardAdvance id
CardPool id weight=any
CardProduce id cardTicket diamond
Card_basic ID cardname=text initial_color type_# Type Nationality supply gold EXP_basic cd ai_id=AI
    type_icon=icon desc=text variation model_id=SoldierModel cardname_#=text Icon_#=icon Head_#=icon
    tips_#=text ID_star#=Card_basic NUM_star# Star#_color#=Soldier
Card_star_parameter star Card_Pro_Cost_Gold
Card_upgrade_exp level type#_exp type#_supply_exp type#_exp_gold
ChallengeStage id Name=text story=text picture=icon SceneName=asset time_limit general_id=General
    soldier_id=Card_basic monster_id=Soldier dropId=Drop
Damagebonus id=SoldierType type_#
Drop id dropTypes itemIds=any itemStar itemColor probabilitys itemNums itemLv show
Ectype id Name=text type level commandCenterTypeLimit commandCenterStageIdLimit dropId=Drop stageID=PVE_Stage
    gold openTime=free
EnergyBall id time flash randomTime speedX speedY energyNum
Equip_upgrade id Color#_HP Color#_attack Color#_defense Color#_explode Color#_burn
FeatureAttr id text=text attr_type# type#_value AIID=AI
General ID Name=text biography=text Type Nation star debris=Material ATK DEF HP Burn Explode
    general_skill#=general_skill,number Passive_Skill#=PassiveSkill,number Icon=icon type_icon=icon
    Head=icon Model=asset Anim=asset
GeneralPool id type weight=any starweight countWeight
GeneralProduce id
General_Equip id HP ATK DEF Explode_res Burn_res
General_upgrade id=General Color#_attack Color#_defense Color#_HP
General_upgrade_Gold level type resource
General_upgrade_star star Type#_Atk Type#_Def Type#_HP
Gift id name=text vip_level icon=icon goods=number:any
GuerdonEctype id name=text dropId=Drop quality monster_star hpRatio atkRatio index stageid goldnum
    refreshTime
Karma id name=text type adjutant_id=adjutant general_id=General general_skill=general_skill
MainScene id model=free action_order=free time_mix time_max effect_time effect_name=asset
    action#_sound=number:AudioCfg
Material id Name=text ICON=icon model_id=SoldierModel
MilitaryShop id
PVE_Chapter ID Name=text Describe=text Type showType Group=PVE_Stage nextChapter=PVE_Chapter chapterUnlock
    background=icon chapterIconlock=icon chapterIconunlock=icon boxstar# BOXID#=Gift
PVE_Stage id Name=text story=text SceneName=asset picture=icon time_limit nextStage=PVE_Stage
    onestar=PVE_Stage_star twostar=PVE_Stage_star threestar=PVE_Stage_star gold dropId=Drop hook_dropId=Drop
    building_gold recommendedPower strength hp_ratio
PVE_Stage_star id type value=any des=text
PassiveSkill id Name=text des=text ICON=icon Icon=icon ATK DEF HP Burn_res Explode_res CRI TYPE parameter
PropertyConfig id type_text=text icon=icon
Public id name=free number
ResourcesType id name=text describe=text source=text atlas=icon
Shop id shop_type item_type itemid=any name=text icon=icon price price_type discount present_quantity star
    product_id=free weight=CardPool is_preview
Soldier ID Name=text ModelID=SoldierModel Type secondType=SoldierType type_# ai_id=AI Population energyUse
    supply treat_time Skill#=ArmSkill Condition# parameter_# time_interval Damage Defense health Burn_res
    Explode_res Crit speed init_energy alertRage entail follow attack_cd retract_cd energy_odds
    energy_id=EnergyBall
SoldierFeature id=Card_basic NationAttr=FeatureAttr FeatureNameLev#=text FeatureAttrLev#=FeatureAttr
SoldierModel id name=asset Type secondType=SoldierType Icon=icon body=asset anim=asset SoldierAction
    model_scale AgentRadius AgentAcceleration AngularSpeed priority=SoldierType shadow=shadow,number Show_HP
    HPScale=free HP_position Emo_position death_effect=effect ragdoll_model=asset RigbodyPos=free
    audio_hurt=AudioCfg audio_shoot=AudioCfg audio_walk=AudioCfg audio_death=AudioCfg preview_pos
    preview_rotate Size preview_pos_# preview_rotate_# size_#
SoldierType id filtrate atlas=icon
Soldier_Equip id name=text icon=icon tips=text place quality level exp suit=Soldier_Equip_suit type_#
    type_main=Soldier_Equip_type value_main main_change
Soldier_Equip_exp level type#_exp type#_supply_exp type#_exp_gold
Soldier_Equip_suit id suit_name=text type_#=Soldier_Equip_type value_# text_#=text
Soldier_Equip_type id type_text=text type_icon=icon value_type value quality# quality#_lv
SoldiersType id
Soldiers_upgrade ID=Soldier Color#_attack Color#_defense Color#_HP Color#_burn_res Color#_explode_res
Soldiers_upgrade_star star Type#_Atk Type#_Def Type#_HP Type#_Burn Type#_Explode
Task id type name=text des=text number gold diamond reward=Gift dailytaskid
Tech_Center id name=text icon=icon level fragment tech_type# type#_value
Text id chn_simp=free english=free
Tips code=free value=text
adjutant id name=text icon=icon skill=general_skill skill_show=text karma_id=Karma
building_upgrade id Building_type Building_level name=text model_name=asset Upgrade_Gold upgrade_supply
    Upgrade_food Upgrade_fuel upgrade_diamond common#
effect id name=asset type particle=free high=asset normal=asset low=asset LifeTime speed elevation
    soundId=AudioCfg crater_probability crater_size crater_fade_in crater_time crater_fade_out
exp level gold giftId=Gift
fightCoefficient id Coefficient
formula level_min level_max star_min star_max type_min type_max color_min color_max
general_skill ID name=text text=text skillicon=icon framecolor prompt=asset ICON=icon Type CD Radius
    damage_radius NUM Interval intervalLength_Y Position_x Position_y hurtType hurtValue buffID=newBuff
    Effect#=effect Effect#Time compositSkillType compositeEffectID=effect compositeBuffID=newBuff
    compositeBuffRadius airborne_troops=Soldier
guide id groupId phase type ui=free opType opParam=free condition triggerScript triggerParam=any
    completeScript completeParam completeSection=PVE_Stage fronttriggerScript fronttriggerParam
    nextGuideId=guide ishide position text=text guideType
loading id type textID=text
module_reminder id title=text content=text icon=icon icon_bg=icon
monster_value secondType=SoldierType hp attack quality_# star_#
newBuff id buffType duration_type duration_time interval_time hurtpercent hurtValue effectID=effect
notification id title=text content=text condition_time group_interval
playerInit id generalID=General CardID=Card_basic SoldierStar SoldierLv
playerLv level
rank id score icon=icon rank=text gift=Gift
shadow id uv
shop_show id open first
special_Chapter id name=text story=text icon=icon type stage=special_stage
special_stage id stage=PVE_Stage difficulty type drop=Drop coefficient_hp coefficient_atk monster_lv
    monster_quality monster_star hp_ratio
tournament id end_time=free
)";

constexpr auto Split = GlobalFunction_String_split;
const std::filesystem::path Folder = sampleFolder;

// Binary, so that CR and LF arrive as they are on the disk, which EveryRowEndsInCrLf relies on. A
// file that can't be opened gives an empty text.
std::string ReadWhole(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return std::move(std::ostringstream() << file.rdbuf()).str();
}

// A directory is walked in no set order, but the set sorts the paths, so tables load and failures
// appear in the same order each time.
std::set<std::filesystem::path> Files(std::string_view folder, std::string_view extension) {
  std::set<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(Folder / folder))
    if (entry.path().extension() == extension) files.insert(entry.path());
  return files;
}

// What the columns hold, by "TABLE COLUMN".
std::map<std::string, std::string> ReadColumns() {
  std::map<std::string, std::string> kinds;
  std::string line, table, word;
  for (std::istringstream lines{std::string(Columns)}; std::getline(lines, line);) {
    std::istringstream words(line);
    // A line that starts with a space goes on with the table above, as table keeps its value: the
    // second line of ArmSkill adds "ArmSkill discrepancy".
    if (!line.starts_with(' ')) words >> table;
    while (words >> word) {
      // "Name=text" under ArmSkill becomes the key "ArmSkill Name" with the kind "text"; a bare
      // "id" gets "number". Commas and colons in a kind stay, for Stray to split:
      // "goods=number:any" holds "number:any".
      const std::vector<std::string> column = Split(word, "=");
      std::string& kind = kinds[table + " " + column[0]] = column.size() > 1 ? column[1] : "number";
      // Of an icon "a,b" only a must be an asset, while b is free.
      if (kind == "icon") kind = "asset,free";
    }
  }
  return kinds;
}

std::string WithoutNumbers(const std::string& column) {
  std::string name;
  for (char c : column) {
    const bool digit = c >= '0' && c <= '9';
    // A run of digits leaves one "#": in "Skill10" the 1 becomes "#", and the 0 is dropped because
    // the name already ends so. "Star2_color3" becomes "Star#_color#", as Columns writes it.
    if (!digit || !name.ends_with('#')) name += digit ? '#' : c;
  }
  return name;
}

struct SampleTable {
  // The header is what stands before the first CR, so a first line "id|name" gives the columns id
  // and name. Without a CR, find returns npos and the whole text is taken.
  explicit SampleTable(const std::filesystem::path& file)
      : name(file.stem()),
        text(ReadWhole(file)),
        columns(Split(text.substr(0, text.find('\r')), "|")),
        rows(name) {
    // A table that can't be read is reported and the constructor still finishes, so the other
    // tables are read and checked as well.
    try {
      rows.Add(text);
    } catch (const Fault& fault) {
      ADD_FAILURE() << fault.what();
    }
  }

  // The three tables of soldiers have one layout and share their ids.
  std::string Layout() const {
    // Both the ids and the entries in Columns go by this name. "Soldier" therefore needs one
    // entry, and an id that stands in two of the three tables counts as a duplicate.
    return name.ends_with("MonsterBasic") || name == "SoldierBasic" ? "Soldier" : name;
  }

  // Members are initialised in this order, not in that of the constructor's list: text must stand
  // before columns, which is cut from it, and name before rows.
  std::string name, text;
  std::vector<std::string> columns;
  Table rows;
};

class SampleData : public testing::Test {
 protected:
  SampleData() {
    // AI.txt has another form, without a header: "|" parts its records and "," their fields. It is
    // read by itself below, for its ids alone.
    for (const auto& file : Files("tables", ".txt"))
      if (file.stem() != "AI") tables.emplace_back(file);
    for (const SampleTable& table : tables)
      for (const Row& row : table.rows) AddId(table.Layout(), row.Text(table.columns[0]));
    for (const std::string& record : Split(ReadWhole(Folder / "tables/AI.txt"), "|"))
      AddId("AI", Split(record, ",")[0]);
    for (const char* folder : {"layouts", "prefabs", "scenes"})
      for (const auto& file : Files(folder, ".tree"))
        for (const auto& section : host::headless::ReadTree(ReadWhole(file), file))
          AddNames(section, ids["asset"]);
  }

  void AddId(const std::string& table, const std::string& id) {
    // "any" mixes the ids of the tables. Those of Text stay out, or a number that is merely a
    // text's id would pass. A repeat matters only within one layout, not in "any".
    if (table != "Text") ids["any"].insert(id);
    EXPECT_TRUE(ids[table].insert(id).second) << table << " has " << id << " twice";
  }

  // An atlas is known without its folder too.
  static void AddNames(const host::headless::TreeLine& line, std::set<std::string>& names) {
    // From "icons/flags" both that and "flags" are kept. Without a slash, rfind gives npos, npos +
    // 1 is 0, and the same name goes in once.
    names.insert({line.name, line.name.substr(line.name.rfind('/') + 1)});
    for (const auto& child : line.children) AddNames(child, names);
  }

  bool Leads(const std::string& part, const std::string& kind) const {
    // An empty part passes whatever the kind; a cell that is left blank refers to nothing.
    if (kind == "free" || part.empty()) return true;
    if (kind == "number") return ToNumber(part).has_value();
    // Up to three characters count as an amount: "250" passes unchecked, while "1200" must be the
    // id of a row.
    if (kind == "any" && part.size() < 4) return true;
    const auto known = ids.find(kind == "text" ? "Text" : kind);
    // -1 and 0 pass as no reference. Where no table bears the kind's name, other values fail, so a
    // misspelt table in Columns shows up as stray cells.
    return part == "-1" || part == "0" || (known != ids.end() && known->second.contains(part));
  }

  // The first part of a cell that isn't what its column holds.
  std::string Stray(const std::string& cell, const std::string& column) const {
    // Must come before the split: parts beyond the first of an entry count as numbers, so "a:b" in
    // a free column would be called stray at b.
    if (column == "free") return "";
    const std::vector<std::string> entries = Split(cell, ","), kinds = Split(column, ",");
    for (std::size_t i = 0; i < entries.size(); ++i) {
      const std::vector<std::string> parts = Split(entries[i], ":");
      // With "general_skill,number" and the cell "12,1,3", 12 must be a skill, 1 takes the second
      // kind, and so does 3, because min holds the index at 1.
      const std::vector<std::string> partKinds = Split(kinds[std::min(i, kinds.size() - 1)], ":");
      // Parts with no kind of their own must be numbers: under "effect", "7:0.5" needs an effect 7
      // and a number 0.5.
      for (std::size_t j = 0; j < parts.size(); ++j)
        if (!Leads(parts[j], j < partKinds.size() ? partKinds[j] : "number")) return parts[j];
    }
    // Can't be mistaken for a stray part, as Leads lets empty parts pass.
    return "";
  }

  std::vector<SampleTable> tables;
  std::map<std::string, std::set<std::string>> ids;  // by table, and those of assets
};

TEST_F(SampleData, EveryRowEndsInCrLf) {
  for (const SampleTable& table : tables) {
    const std::vector<std::string> lines = Split(table.text, "\n");
    // Cut at LF, each piece but the last must still end in CR, so a lone LF is found, with its
    // line counted from 1.
    for (std::size_t i = 0; i < lines.size(); ++i)
      EXPECT_EQ(lines[i].ends_with('\r'), i + 1 < lines.size()) << table.name << ".txt:" << i + 1;
  }
  EXPECT_EQ(ReadWhole(Folder / "tables/AI.txt").find_first_of("\r\n"), std::string::npos);
}

TEST_F(SampleData, EveryCellLeadsSomewhere) {
  const std::map<std::string, std::string> kinds = ReadColumns();
  for (const SampleTable& table : tables) {
    for (const std::string& column : table.columns) {
      // Column Skill2 of SoldierBasic is looked up as "Soldier Skill#".
      const auto kind = kinds.find(table.Layout() + " " + WithoutNumbers(column));
      if (kind == kinds.end()) {
        ADD_FAILURE() << table.name << ".txt: nothing is said of " << column;
        continue;
      }
      for (const Row& row : table.rows) {
        const std::string stray = Stray(row.Text(column), kind->second);
        EXPECT_EQ(stray, "") << table.name << ".txt, row " << row.Text(table.columns[0]) << ", " << column;
      }
    }
  }
}

TEST_F(SampleData, EveryTextStandsInBothLanguages) {
  for (const SampleTable& table : tables) {
    if (table.name != "Text") continue;
    for (const Row& row : table.rows) {
      EXPECT_NE(row.Text("chn_simp"), row.Text("english")) << row.Text("id");
      EXPECT_FALSE(row.Text("chn_simp").empty() || row.Text("english").empty()) << row.Text("id");
    }
  }
}

TEST_F(SampleData, GeneralSkillsNameWhatTheyNeed) {
  const nlohmann::json file = nlohmann::json::parse(ReadWhole(Folder / "GeneralSkill.json"));
  for (const nlohmann::json& skill : file["skillList"]) {
    // Keys as the file spells them, and the table their ids come from. [] on a const json object
    // needs the key to exist, so a skill must carry all three.
    const std::pair<const char*, const char*> lists[] = {
        {"buffList", "newBuff"}, {"resouresList", "effect"}, {"soldierIdList", "Soldier"}};
    EXPECT_TRUE(Leads(skill["skillID"].dump(), "general_skill")) << skill["skillID"];
    // An id may be a string or a number. dump would leave the quotes around a string, and no id
    // would match, so strings are taken by get.
    for (const auto& [list, table] : lists)
      for (const nlohmann::json& id : skill[list])
        EXPECT_TRUE(Leads(id.is_string() ? id.get<std::string>() : id.dump(), table))
            << skill["skillID"] << " " << id;
  }
}

TEST_F(SampleData, SceneDescriptionsNameObjectsOfTheirScene) {
  for (std::filesystem::path file : Files("scenes", ".scene")) {
    // Read before the extension changes, since file then names the tree. The loop copies each path
    // for this, as the set's own are const.
    const std::string description = ReadWhole(file);
    std::set<std::string> objects;
    file.replace_extension(".tree");
    for (const auto& scene : host::headless::ReadTree(ReadWhole(file), file)) AddNames(scene, objects);
    for (const std::string& record : Split(description, "|")) {
      const std::vector<std::string> fields = Split(record, ";");
      // A record that begins with 0 needs no object, and || then skips the second field. From
      // "1;born;11" born must be in the tree; a lone field other than 0 makes at throw.
      EXPECT_TRUE(fields[0] == "0" || objects.contains(fields.at(1))) << file << " has no " << fields[1];
    }
  }
}

}  // namespace
}  // namespace game
