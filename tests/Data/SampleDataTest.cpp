#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "Data/Table.h"
#include "Folders.h"
#include "Framework/Fault.h"
#include "Scenes/SceneFields.h"
#include "host/headless/TreeFile.h"

namespace game {
namespace {

// The columns of each table and what they hold: a number when nothing else is said, a list of numbers, ids of
// a table, texts, scenes, assets, those with a capsule or with clips, icons, or something free. "any" is an
// amount, or the id of a row in whichever table. "#" stands for the numbers in a column's name. A cell is a
// list at ",", an entry a list at ":"; the last entry speaks for all that follow. A row has every cell up to
// the column with "[", from which on they may be left off.
constexpr std::string_view Columns = R"(
ArmSkill id Name=text des=text Icon=icon target_CampType target_ArmType=numbers skill_PlayType skill_CD
    dis_Max discrepancy bullet combo_Bullet combo_CD action_Play=free action_PlayType playAnimationTime
    effect_Pre=effect playPreEffectTime effect_Fly=effect createMissileTime missilePath
    hit_infantry_effects=effect hit_carrier_effects=effect hit_tank_effects=effect hit_Rage hit_Rage_X
    hit_Rage_Y damage_Type damage_ReduceType=numbers damage_Ratio damage_Extra error_coefficient=numbers
    buffID=newBuff skill_CombineID=ArmSkill
AudioCfg id Path=free volume amount Type
Buff id name=text icon=icon attribue#Icon=icon attribue#Describe=text
CC_coefficient level max_supply Equip
CardAdvance id
CardPool id weight=any
CardProduce id cardTicket diamond
Card_basic ID cardname=text initial_color type_# Type Nationality supply gold EXP_basic cd ai_id=AI
    type_icon=icon desc=text variation model_id=SoldierModel [cardname_#=text Icon_#=icon Head_#=icon
    tips_#=text ID_star#=Card_basic NUM_star# Star#_color#=Soldier
Card_star_parameter star Card_Pro_Cost_Gold
Card_upgrade_exp level type#_exp type#_supply_exp type#_exp_gold
ChallengeStage id Name=text story=text picture=icon SceneName=scene time_limit general_id=General
    soldier_id=Card_basic monster_id=Soldier dropId=Drop
Damagebonus id=SoldierType type_#
Drop id dropTypes=numbers itemIds=any itemStar=numbers itemColor=numbers probabilitys=numbers
    itemNums=numbers itemLv=numbers show=numbers
Ectype id Name=text type level commandCenterTypeLimit commandCenterStageIdLimit dropId=Drop stageID=PVE_Stage
    gold openTime=free
EnergyBall id time flash randomTime speedX=numbers speedY=numbers energyNum
Equip_upgrade id Color#_HP Color#_attack Color#_defense Color#_explode Color#_burn
FeatureAttr id text=text attr_type# type#_value AIID=AI
General ID Name=text biography=text Type Nation star debris=Material ATK DEF HP Burn Explode
    general_skill#=general_skill,number Passive_Skill#=PassiveSkill,number Icon=icon type_icon=icon
    Head=icon Model=asset Anim=clips
GeneralPool id type weight=any starweight countWeight
GeneralProduce id
General_Equip id HP ATK DEF Explode_res Burn_res
General_upgrade id=General Color#_attack Color#_defense Color#_HP
General_upgrade_Gold level type resource
General_upgrade_star star Type#_Atk Type#_Def Type#_HP
Gift id name=text vip_level icon=icon goods=number:any
GuerdonEctype id name=text dropId=Drop quality monster_star hpRatio atkRatio [index stageid goldnum
    refreshTime
Karma id name=text type adjutant_id=adjutant general_id=General general_skill=general_skill
MainScene id model=free action_order=free time_mix time_max effect_time effect_name=asset
    [action#_sound=number:AudioCfg
Material id Name=text ICON=icon model_id=SoldierModel
MilitaryShop id
PVE_Chapter ID Name=text Describe=text Type showType Group=PVE_Stage nextChapter=PVE_Chapter chapterUnlock
    background=icon chapterIconlock=icon chapterIconunlock=icon boxstar# BOXID#=Gift
PVE_Stage id Name=text story=text SceneName=scene picture=icon time_limit nextStage=PVE_Stage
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
    supply treat_time Skill#=ArmSkill Condition# parameter_#=numbers time_interval Damage Defense health
    Burn_res Explode_res Crit speed init_energy alertRage entail follow attack_cd retract_cd energy_odds
    energy_id=EnergyBall
SoldierFeature id=Card_basic NationAttr=FeatureAttr FeatureNameLev#=text FeatureAttrLev#=FeatureAttr
SoldierModel id name=asset Type secondType=SoldierType Icon=icon body=capsule anim=clips SoldierAction
    model_scale AgentRadius AgentAcceleration AngularSpeed priority=SoldierType shadow=shadow,number
    Show_HP HPScale=free HP_position=numbers Emo_position=numbers death_effect=effect ragdoll_model=asset
    RigbodyPos=free audio_hurt=AudioCfg audio_shoot=AudioCfg audio_walk=AudioCfg audio_death=AudioCfg
    preview_pos=numbers preview_rotate=numbers Size preview_pos_#=numbers preview_rotate_#=numbers size_#
SoldierType id filtrate atlas=icon
Soldier_Equip id name=text icon=icon tips=text place quality level exp suit=Soldier_Equip_suit type_#
    type_main=Soldier_Equip_type value_main main_change
Soldier_Equip_exp level type#_exp type#_supply_exp type#_exp_gold
Soldier_Equip_suit id suit_name=text type_#=Soldier_Equip_type value_#=numbers text_#=text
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
effect id name=asset type particle=asset high=asset normal=asset low=asset LifeTime speed elevation
    soundId=AudioCfg crater_probability [crater_size crater_fade_in crater_time crater_fade_out
exp level gold giftId=Gift
fightCoefficient id Coefficient
formula level_min level_max star_min star_max type_min type_max color_min color_max
general_skill ID name=text text=text skillicon=icon framecolor=numbers prompt=asset ICON=icon Type CD Radius
    damage_radius NUM Interval intervalLength_Y Position_x Position_y hurtType hurtValue buffID=newBuff
    Effect#=effect Effect#Time compositSkillType [compositeEffectID=effect compositeBuffID=newBuff
    compositeBuffRadius airborne_troops=Soldier
guide id groupId phase type ui=free opType opParam=free condition triggerScript triggerParam=any
    completeScript completeParam completeSection=PVE_Stage fronttriggerScript fronttriggerParam=any
    nextGuideId=guide ishide position text=text guideType
loading id type textID=text
module_reminder id title=text content=text icon=icon icon_bg=icon
monster_value secondType=SoldierType hp attack quality_# star_#
newBuff id buffType duration_type duration_time interval_time hurtpercent hurtValue effectID=effect
notification id title=text content=text condition_time group_interval
playerInit id generalID=General CardID=Card_basic SoldierStar SoldierLv
playerLv level
rank id score icon=icon rank=text gift=Gift
shadow id uv=numbers
shop_show id open first
special_Chapter id name=text story=text icon=icon type stage=special_stage
special_stage id stage=PVE_Stage difficulty type drop=Drop coefficient_hp coefficient_atk monster_lv
    monster_quality monster_star [hp_ratio
tournament id end_time=free
)";

constexpr auto Split = GlobalFunction_String_split;
const std::filesystem::path Folder = sampleFolder;

using host::headless::TreeLine;
using host::headless::TreeSection;
using nlohmann::json;

std::string ReadWhole(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return std::move(std::ostringstream() << file.rdbuf()).str();
}

std::string TextOf(const json& field) { return field.is_string() ? field.get<std::string>() : field.dump(); }

std::set<std::filesystem::path> Files(std::string_view folder, std::string_view extension) {
  std::set<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(Folder / folder))
    if (entry.path().extension() == extension) files.insert(entry.path());
  return files;
}

struct Column {
  std::string name, kind;
  bool canMiss = false;
};

// By table, or by layer. What says nothing else is of the usual kind. Behind a "#" of its own stands what is
// for people.
std::map<std::string, std::vector<Column>> ReadColumns(std::string_view text, const std::string& usual) {
  std::map<std::string, std::vector<Column>> columns;
  std::string line, tables, word;
  for (std::istringstream lines{std::string(text)}; std::getline(lines, line);) {
    if (line.starts_with('#')) continue;
    std::istringstream words(line);
    if (!line.starts_with(' ')) words >> tables;
    for (const std::string& table : Split(tables, ",")) columns[table];
    while (words >> word && word != "#") {
      const bool canMiss = word.starts_with('[');
      const std::vector<std::string> column = Split(word.substr(canMiss), "=");
      std::string kind = column.size() > 1 ? column[1] : usual;
      if (kind == "icon") kind = "asset,free";
      for (const std::string& table : Split(tables, ","))
        columns[table].push_back({column[0], kind, canMiss});
    }
  }
  return columns;
}

std::vector<TreeSection> Sections(std::string_view folder) {
  std::vector<TreeSection> sections;
  for (const auto& file : Files(folder, ".tree"))
    std::ranges::move(host::headless::ReadTree(ReadWhole(file), file), std::back_inserter(sections));
  return sections;
}

// One column for each of so many fields: "*" ends the name of one that repeats.
std::vector<Column> Spread(const std::vector<Column>& columns, std::size_t fields) {
  std::vector<Column> spread;
  const std::size_t repeats = std::max(fields + 1, columns.size()) - columns.size();
  for (const Column& column : columns)
    spread.insert(spread.end(), column.name.ends_with('*') ? repeats : 1, column);
  return spread;
}

std::string WithoutNumbers(const std::string& column) {
  std::string name;
  for (char c : column) {
    const bool digit = c >= '0' && c <= '9';
    if (!digit || !name.ends_with('#')) name += digit ? '#' : c;
  }
  return name;
}

// One row that ends in LF alone would take the whole table along.
std::string WithCrLf(const std::string& text) {
  std::string mended;
  for (const char c : text) {
    if (c == '\n' && !mended.ends_with('\r')) mended += '\r';
    mended += c;
  }
  return mended;
}

struct SampleTable {
  explicit SampleTable(const std::filesystem::path& file)
      : name(file.stem()),
        text(ReadWhole(file)),
        columns(Split(text.substr(0, text.find('\r')), "|")),
        rows(name) {
    try {
      rows.Add(WithCrLf(text));
    } catch (const Fault& fault) {
      ADD_FAILURE() << fault.what();
    }
  }

  // The three tables of soldiers have one layout and share their ids.
  std::string Layout() const {
    return name.ends_with("MonsterBasic") || name == "SoldierBasic" ? "Soldier" : name;
  }

  std::string name, text;
  std::vector<std::string> columns;
  Table rows;
};

class SampleData : public testing::Test {
 protected:
  SampleData() {
    for (const auto& file : Files("tables", ".txt"))
      if (file.stem() != "AI") tables.emplace_back(file);
    for (const SampleTable& table : tables)
      for (const Row& row : table.rows) AddId(table.Layout(), row.Text(table.columns[0]));
    for (const std::string& record : Split(ReadWhole(Folder / "tables/AI.txt"), "|"))
      AddId("AI", Split(record, ",")[0]);
    for (const char* folder : {"layouts", "prefabs", "scenes"})
      for (const TreeSection& section : Sections(folder)) AddObjects(section, "asset");
    for (const TreeSection& scene : Sections("scenes")) AddId("scene", scene.name);
  }

  void AddId(const std::string& table, const std::string& id) {
    if (table != "Text") ids["any"].insert(id);
    EXPECT_TRUE(ids[table].insert(id).second) << table << " has " << id << " twice";
  }

  // An atlas is known without its folder too. What an object's words make of it is a kind of its own.
  void AddObjects(const TreeLine& line, const std::string& kind) {
    ids[kind].insert({line.name, line.name.substr(line.name.rfind('/') + 1)});
    for (const host::headless::TreeWord& word : line.words) ids[word.name].insert(line.name);
    if (!line.children.empty()) ids["line"].insert(line.name);
    for (const TreeLine& child : line.children) AddObjects(child, kind);
  }

  bool Leads(const std::string& part, const std::string& kind) const {
    if (kind == "free" || part.empty()) return true;
    if (kind.starts_with("number")) return ToNumber(part).has_value();
    if (kind == "any" && part.size() < 4) return true;
    const auto known = ids.find(kind == "text" ? "Text" : kind);
    return part == "-1" || part == "0" || (known != ids.end() && known->second.contains(part));
  }

  // The first part of a cell that isn't what its column holds.
  std::string Stray(const std::string& cell, const std::string& column) const {
    if (column == "free") return "";
    if (column == "number") return cell.empty() || ToNumber(cell) ? "" : cell;
    const std::vector<std::string> entries = Split(cell, ","), kinds = Split(column, ",");
    for (std::size_t i = 0; i < entries.size(); ++i) {
      const std::vector<std::string> parts = Split(entries[i], ":");
      const std::vector<std::string> partKinds = Split(kinds[std::min(i, kinds.size() - 1)], ":");
      for (std::size_t j = 0; j < parts.size(); ++j)
        if (!Leads(parts[j], j < partKinds.size() ? partKinds[j] : "number")) return parts[j];
    }
    return "";
  }

  // The fields of an object in a scene, its layer first.
  void ExpectFieldsLead(const SceneFields& fields) {
    const std::string layer = fields.Text(1);
    ids["barrier"] = ids[layer == "13" ? "obstacle" : "object"];  // an egg makes obstacles of its own
    const std::vector<Column> columns = Spread(layers[layer], fields.size() - 1);
    ASSERT_LE(fields.size(), columns.size() + 1) << "too many fields for layer " << layer;
    for (std::size_t i = 2; i <= fields.size(); ++i) {
      std::string field = fields.Text(i);
      std::ranges::replace(field, '/', ';');  // both part the entries of a list
      for (const std::string& entry : Split(field, ";"))
        EXPECT_EQ(Stray(entry, columns[i - 2].kind), "") << "layer " << layer << ", " << columns[i - 2].name;
    }
  }

  // The fields of all nodes behind this one.
  void ExpectNodesLead(const json& parent) {
    for (json node : parent.value("childNode", json::array())) {
      const std::string type = TextOf(node["nodeType"]);
      SCOPED_TRACE("nodeType " + type);
      ExpectNodesLead(node);
      ASSERT_TRUE(nodes.contains(type)) << "GeneralSkillNodes.txt doesn't know it";
      for (const char* name : {"nodeType", "interval", "childNode"})
        EXPECT_TRUE(node.erase(name)) << name << " is missing";
      for (const auto& [name, kind, canMiss] : nodes[type]) {
        EXPECT_EQ(Stray(TextOf(node.value(name, json(""))), kind), "") << name;
        EXPECT_TRUE(node.erase(name) || canMiss) << name << " is missing";
      }
      EXPECT_TRUE(node.empty()) << "GeneralSkillNodes.txt doesn't know " << node;
    }
  }

  const Table& Rows(std::string_view table) const {
    return std::ranges::find(tables, table, &SampleTable::name)->rows;
  }

  std::vector<SampleTable> tables;
  std::map<std::string, std::set<std::string>> ids;  // by table, layer or what an object is
  std::map<std::string, std::vector<Column>> layers =
      ReadColumns(ReadWhole(Folder / "scenes/fields.txt"), "numbers");
  std::map<std::string, std::vector<Column>> nodes =
      ReadColumns(ReadWhole(Folder / "GeneralSkillNodes.txt"), "number");
  const json skills = json::parse(ReadWhole(Folder / "GeneralSkill.json"))["skillList"];
};

TEST_F(SampleData, EveryRowEndsInCrLf) {
  for (const SampleTable& table : tables) {
    const std::vector<std::string> lines = Split(table.text, "\n");
    for (std::size_t i = 0; i < lines.size(); ++i)
      EXPECT_EQ(lines[i].ends_with('\r'), i + 1 < lines.size())
          << table.name << ".txt:" << i + 1 << " ends in " << (i + 1 < lines.size() ? "LF alone" : "nothing");
  }
  EXPECT_EQ(ReadWhole(Folder / "tables/AI.txt").find_first_of("\r\n"), std::string::npos);
}

TEST_F(SampleData, EveryCellLeadsSomewhere) {
  auto columns = ReadColumns(Columns, "number");
  for (const SampleTable& table : tables) {
    const std::vector<Column>& known = columns[table.Layout()];
    bool canMiss = false;
    for (const std::string& name : table.columns) {
      const auto column = std::ranges::find(known, WithoutNumbers(name), &Column::name);
      if (column == known.end()) {
        ADD_FAILURE() << table.name << ".txt: nothing is said of " << name;
        continue;
      }
      canMiss |= column->canMiss;
      for (const Row& row : table.rows) {
        SCOPED_TRACE(table.name + ".txt, row " + std::string(row.Key()) + ", " + name);
        EXPECT_TRUE(canMiss || row.Has(name)) << "the row is too short";
        EXPECT_EQ(Stray(row.Text(name), column->kind), "");
      }
    }
  }
}

TEST_F(SampleData, EveryTextStandsInBothLanguages) {
  for (const Row& row : Rows("Text")) {
    EXPECT_NE(row.Text("chn_simp"), row.Text("english")) << row.Text("id");
    EXPECT_FALSE(row.Text("chn_simp").empty() || row.Text("english").empty()) << row.Text("id");
  }
}

// Stages are open up to the id of the furthest one.
TEST_F(SampleData, StagesRiseInTheOrderOfPlay) {
  const Table &chapters = Rows("PVE_Chapter"), &stages = Rows("PVE_Stage");
  for (const Row& chapter : chapters) {
    std::vector<std::string> way = chapter.List("Group");
    const Row nextChapter = chapters.Find(chapter.Text("nextChapter"));
    way.push_back(nextChapter ? nextChapter.List("Group").at(0) : "-1");
    for (std::size_t i = 1; i < way.size(); ++i) {
      const std::string &stage = way[i - 1], &next = way[i];
      EXPECT_EQ(stages.Find(stage).Text("nextStage"), next)
          << "PVE_Stage.txt, row " << stage << ": " << next
          << " follows in PVE_Chapter.txt, so it is nextStage";
      EXPECT_TRUE(next == "-1" || ToWhole(stage) < ToWhole(next))
          << "stage " << stage << " is played before " << next
          << ", so give it a lower id, or higher ones to " << next << " and all behind it";
    }
  }
}

// The map lists them so, up to the first that nothing follows.
TEST_F(SampleData, ChaptersFollowInTheOrderOfTheirIds) {
  const std::vector<Row> chapters = Rows("PVE_Chapter").Ascending();
  for (std::size_t i = 0; i < chapters.size(); ++i) {
    const std::string next = chapters[i].Text("nextChapter");
    const bool isNext = i + 1 < chapters.size() && next == chapters[i + 1].Key();
    EXPECT_TRUE(next == "-1" || isNext)
        << "chapter " << next << " never comes up on the map: it follows " << chapters[i].Key()
        << ", so give it the next higher id, and to elite chapters ids behind all others";
  }
}

// A battle loads what the lists of its skills name, before anybody casts them.
TEST_F(SampleData, GeneralSkillsListWhatTheyUse) {
  constexpr std::tuple<const char*, const char*, const char*> lists[] = {
      {"buffList", "buffID", "newBuff"},
      {"resouresList", "effectID", "effect"},
      {"soldierIdList", "soldierId", "Soldier"}};
  for (const json& skill : skills) {
    SCOPED_TRACE(skill["skillID"]);
    EXPECT_TRUE(Leads(skill["skillID"].dump(), "general_skill"));
    const json fields = skill["rootNode"].flatten();
    for (const auto& [list, field, table] : lists) {
      std::set<std::string> listed;
      for (const json& id : skill[list]) listed.insert(TextOf(id));
      for (const std::string& id : listed) EXPECT_TRUE(Leads(id, table)) << list << " " << id;
      for (const auto& [path, id] : fields.items())
        EXPECT_TRUE(!path.ends_with(field) || listed.contains(TextOf(id))) << path << " " << id;
    }
  }
}

TEST_F(SampleData, GeneralSkillsHaveTheFieldsOfTheirNodes) {
  for (const json& skill : skills) {
    SCOPED_TRACE(skill["skillID"]);
    ExpectNodesLead(skill["rootNode"]);
  }
}

TEST_F(SampleData, ScenesHaveWhatTheirDescriptionsName) {
  for (const TreeSection& scene : Sections("scenes")) {
    SCOPED_TRACE(scene.name);
    for (const char* kind : {"object", "line", "floor", "obstacle", "10", "11", "21", "22"})
      ids[kind].clear();
    AddObjects(scene, "object");
    const SceneFields records(ReadWhole(Folder / "scenes" / (scene.name + ".scene")), '|');
    for (const std::string& text : records) {
      const SceneFields record(text, ';');
      ids[Split(record.Text(3), ":")[0]].insert(record.Text(2));
    }
    EXPECT_TRUE(ids["11"].empty() || !ids["floor"].empty()) << "nobody can walk here";

    for (const std::string& text : records) {
      const SceneFields record(text, ';');
      if (record.Text(1) == "0") {
        for (const std::string& member : record.Cut(4, '#'))
          EXPECT_EQ(Stray(Split(member, "=")[0], "object"), "");
      } else {
        ASSERT_GT(record.size(), 1) << "take away the last \"|\" and what follows it";
        EXPECT_EQ(Stray(record.Text(2), "object"), "");
        ExpectFieldsLead({record.From(3), ':'});
      }
    }
  }
}

}  // namespace
}  // namespace game
