/*
 * Reads the sample's tables, object trees and JSON files and checks that what one part names
 * stands in another. Reading comes first and collects the known ids by kind; the checks then look
 * up each part of a cell, of a scene's field or of a skill node among them. What such a place
 * holds is told by short descriptions, one in the code and two in text files, which share one
 * notation. Each test reads the sample anew and is skipped when that fails, so that a broken file
 * is reported by a single test. Faults are gathered as lines and become one failure at the end of
 * a test, so one run tells many.
 */
#include <filesystem>
#include <fmt/ranges.h>
#include <fstream>
#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "Data/Table.h"
#include "Folders.h"
#include "Global/Enums.h"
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
guide id groupId phase type ui=asset opType opParam=widget,free condition triggerScript triggerParam=any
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

// Binary mode keeps each CR, which ReadTable has to see. A file that can't be opened gives an
// empty text and no exception.
std::string ReadWhole(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return std::move(std::ostringstream() << file.rdbuf()).str();
}

// A JSON id may be written 12 or "12": both become the text 12 and so compare equal with a table's
// key.
std::string TextOf(const json& field) { return field.is_string() ? field.get<std::string>() : field.dump(); }

// The set sorts the paths, as a directory is listed in no certain order; slips thus come out the
// same way in each run. Folders inside the folder aren't entered, and a folder that doesn't exist
// throws.
std::set<std::filesystem::path> Files(std::string_view folder, std::string_view extension) {
  std::set<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(Folder / folder))
    if (entry.path().extension() == extension) files.insert(entry.path());
  return files;
}

// One described column or field. The name is a pattern, with "#" for a run of digits or, in a
// scene's layer, "*" at its end for one that repeats. The kind is still unsplit, such as
// "number:any", until Check takes it apart.
struct Column {
  std::string name, kind;
  bool canMiss = false;
};

// By table, or by layer. What says nothing else is of the usual kind. Behind a "#" of its own stands what is
// for people.
std::map<std::string, std::vector<Column>> ReadColumns(std::string_view text, const std::string& usual) {
  // In the notation a line that starts with a space goes on with the tables of the line before, so
  // tables has to outlive the loop's turns. A name such as "A,B" gives both the same columns.
  std::map<std::string, std::vector<Column>> columns;
  std::string line, tables, word;
  for (std::istringstream lines{std::string(text)}; std::getline(lines, line);) {
    if (line.starts_with('#')) continue;
    std::istringstream words(line);
    if (!line.starts_with(' ')) words >> tables;
    // Makes the entry even when no column follows. A node type without fields of its own is known
    // that way, as CheckNodes asks with contains.
    for (const std::string& table : Split(tables, ",")) columns[table];
    while (words >> word && word != "#") {
      // The mark belongs to this one word. Its meaning for the columns behind it differs:
      // ReadTable stops at the first that has it, while CheckNodes asks each field for its own.
      const bool canMiss = word.starts_with('[');
      // True counts as 1 here and cuts off the bracket: "[cardname_#=text" becomes the name
      // "cardname_#", the kind "text" and canMiss. A word without "=" gets the usual kind.
      const std::vector<std::string> column = Split(word.substr(canMiss), "=");
      std::string kind = column.size() > 1 ? column[1] : usual;
      // An icon's first entry is an atlas, looked up among the assets; what follows the comma is
      // the sprite and isn't checked.
      if (kind == "icon") kind = "asset,free";
      for (const std::string& table : Split(tables, ","))
        columns[table].push_back({column[0], kind, canMiss});
    }
  }
  return columns;
}

// The sections of all trees in one folder, file after file in the order of their names. A fault in
// one file throws and leaves the caller with none of them.
std::vector<TreeSection> Sections(std::string_view folder) {
  std::vector<TreeSection> sections;
  for (const auto& file : Files(folder, ".tree"))
    std::ranges::move(host::headless::ReadTree(ReadWhole(file), file.filename()),
                      std::back_inserter(sections));
  return sections;
}

// One column for each of so many fields: "*" ends the name of one that repeats.
std::vector<Column> Spread(const std::vector<Column>& columns, std::size_t fields) {
  std::vector<Column> spread;
  // With three columns, one of them with "*", and five fields this is max(6, 3) - 3 = 3, and the
  // two others make it five. With one field it is max(2, 3) - 3 = 0, and the repeating column
  // drops out. Without the max the unsigned difference would wrap around. The sum comes out right
  // for one "*" in a layer.
  const std::size_t repeats = std::max(fields + 1, columns.size()) - columns.size();
  for (const Column& column : columns)
    spread.insert(spread.end(), column.name.ends_with('*') ? repeats : 1, column);
  return spread;
}

// Turns a real column's name into the pattern that describes it: "Star5_color12" becomes
// "Star#_color#".
std::string WithoutNumbers(const std::string& column) {
  std::string name;
  for (char c : column) {
    const bool digit = c >= '0' && c <= '9';
    // Further digits of a run are dropped, as the name then ends with "#" already.
    if (!digit || !name.ends_with('#')) name += digit ? '#' : c;
  }
  return name;
}

// A table together with the names in its header row. The members' order matters: name takes over
// the argument, which is empty from then on, and rows is made from name, so name has to be
// declared before it.
struct SampleTable {
  SampleTable(std::string table, const std::string& text)
      : name(std::move(table)), columns(Split(text.substr(0, text.find('\r')), "|")), rows(name) {
    // Throws on a faulty text, such as one with a key twice. The table is then never finished and
    // doesn't get into the list of tables.
    rows.Read(text);
  }

  // The three tables of soldiers have one layout and share their ids.
  std::string Layout() const {
    // Use this for column descriptions and ids, but name for messages and for Rows. A table
    // "SoldierBasic" is described under "Soldier", and cells of the kind "Soldier" find its rows.
    return name.ends_with("MonsterBasic") || name == "SoldierBasic" ? "Soldier" : name;
  }

  std::string name;
  std::vector<std::string> columns;
  Table rows;
};

// All that the sample holds. Each slip in it is a line for who wrote it.
class SampleDataFiles : public testing::Test {
 protected:
  // Runs after a skipped test as well, which is why SetUp has to empty slips before it skips.
  void TearDown() override {
    if (!slips.empty()) ADD_FAILURE() << fmt::to_string(fmt::join(slips, "\n"));
  }

  // The format string is checked against the parts when compiling. As nothing is returned, a check
  // can report and leave in one statement, "return Slip(...)".
  template <class... Parts>
  void Slip(fmt::format_string<Parts...> text, Parts&&... parts) {
    slips.push_back(fmt::format(text, std::forward<Parts>(parts)...));
  }

  // Has to run before any lookup, as it fills tables, ids and jsons. Each table and each JSON file
  // is tried by itself, so one that fails doesn't hide the others; of the trees, a failure ends
  // the reading of its folder.
  void Read() {
    for (const auto& file : Files("tables", ".txt"))
      Try("", [&] { file.stem() == "AI" ? ReadSquads(ReadWhole(file)) : ReadTable(file); });
    for (const char* folder : {"layouts", "prefabs", "scenes"})
      Try("", [&] {
        // All objects of a tree count as assets, whichever folder it is from. A scene's section is
        // in addition known as a scene, and there a second one of the same name is a slip.
        for (const TreeSection& section : Sections(folder)) {
          AddObjects(section, "asset");
          if (folder == std::string_view("scenes")) AddId("scene", section.name, section.file);
        }
      });
    // A copy, so it has to come after the loop over the folders, when all assets are known. The
    // word added next is then no asset.
    ids["widget"] = ids["asset"];
    ids["widget"].insert("building");  // behind which its name stands
    // Names for the last two arguments of parse: a faulty file throws, for Try to catch, and
    // comments in the JSON are skipped.
    constexpr bool throws = true, hasComments = true;
    for (const auto& file : Files("", ".json"))
      Try(file.filename().string() + ": ",
          [&] { jsons[file.stem()] = json::parse(ReadWhole(file), nullptr, throws, hasComments); });
  }

  // What is thrown is a slip, without the name that the JSON library gives to its kind.
  void Try(const std::string& place, const std::function<void()>& read) {
    try {
      read();
    } catch (const std::exception& fault) {
      const std::string_view why = fault.what();
      // From "[json.exception.out_of_range.403] key 'id' not found" this leaves "key 'id' not
      // found". Other messages start at 0 and stay whole.
      Slip("{}{}", place, why.substr(why.starts_with("[json") ? why.find(' ') + 1 : 0));
    }
  }

  // One line that ends in LF alone would take the whole table along.
  void ReadTable(const std::filesystem::path& file) {
    const std::string text = ReadWhole(file);
    const std::vector<std::string> lines = Split(text, "\n");
    for (std::size_t i = 0; i < lines.size(); ++i)
      if (lines[i].ends_with('\r') != (i + 1 < lines.size()))
        return Slip("{}, line {} doesn't end in CR LF", file.filename().string(), i + 1);
    // The reference holds for the rest of this method, as no other table is added meanwhile.
    const SampleTable& table = tables.emplace_back(file.stem(), text);
    // Becomes the last column before the first optional one. In the table "effect" this is
    // crater_probability, as crater_size has the bracket.
    std::string last;  // that every row has
    for (const std::string& name : table.columns) {
      const Column* column = Find(table, name);
      if (!column) return Slip("{}.txt: SampleDataTest.cpp doesn't say what {} holds", table.name, name);
      if (column->canMiss) break;
      last = name;
    }
    // Has tells whether the cell is there, not whether it is filled: "2||" has its second and
    // third cell, "3" has neither. As cells are filled from the left, asking for the last needed
    // one is enough.
    for (const Row& row : table.rows) {
      // Tables of one layout put their ids into one set, so an id that stands in two of them is a
      // slip too.
      AddId(table.Layout(), row.Key(), table.name + ".txt");
      if (!row.Has(last)) Slip("{}.txt, row {} has too few cells", table.name, row.Key());
    }
  }

  // Gives the description of a real column, or null when there is none: "type_12" is looked up as
  // "type_#". The pointer leads into columns, which has to stay unchanged while it is used. A
  // table without a description gets an empty entry and thus null for each column.
  const Column* Find(const SampleTable& table, const std::string& column) {
    const std::vector<Column>& known = columns[table.Layout()];
    const auto found = std::ranges::find(known, WithoutNumbers(column), &Column::name);
    return found == known.end() ? nullptr : &*found;
  }

  // AI.txt has no header row and isn't kept as a table; just its ids are. Records are parted by
  // "|", and the id is what stands before a record's first comma. A line break is reported, but
  // the records are still read.
  void ReadSquads(const std::string& text) {
    if (text.find_first_of("\r\n") != text.npos) Slip("AI.txt is one line without an end");
    for (const std::string& record : Split(text, "|")) AddId("AI", Split(record, ",")[0], "AI.txt");
  }

  void AddId(const std::string& kind, const std::string& id, const std::string& file) {
    // The result of this insert is ignored on purpose, since rows of different tables may have the
    // same id. Ids of texts stay out, so that being a text's id alone doesn't satisfy a cell of
    // the kind "any".
    if (kind != "Text") ids["any"].insert(id);
    // Within one kind an id has to be unique, and the file that brings it the second time is the
    // one named.
    if (!ids[kind].insert(id).second) Slip("{}: there is another {}", file, id);
  }

  // An atlas is known without its folder too. What an object's words make of it is a kind of its own.
  void AddObjects(const TreeLine& line, const std::string& kind) {
    // "UI/Atlas01" is entered whole and as "Atlas01". Without a slash rfind gives npos, and adding
    // 1 makes it 0, so the whole name is entered twice, which the set doesn't mind. Equal names
    // aren't slips here, unlike in AddId.
    ids[kind].insert({line.name, line.name.substr(line.name.rfind('/') + 1)});
    // An object with the word "capsule" enters ids["capsule"], which is how a column of that kind
    // finds it.
    for (const host::headless::TreeWord& word : line.words) ids[word.name].insert(line.name);
    // Any object with children counts as a line, whatever its words are.
    if (!line.children.empty()) ids["line"].insert(line.name);
    for (const TreeLine& child : line.children) AddObjects(child, kind);
  }

  // What TearDown reports. It has to be empty when a test shall pass.
  std::vector<std::string> slips;
  std::vector<SampleTable> tables;
  std::map<std::string, std::set<std::string>> ids;  // by table, layer or what an object is
  // By file name without its extension, "GeneralSkill" for GeneralSkill.json.
  std::map<std::string, json> jsons;
  std::map<std::string, std::vector<Column>> columns = ReadColumns(Columns, "number");
};

// TearDown makes the failure, so there is nothing to expect here. The fixture is the plain one, as
// SampleData would skip the test just when it has something to tell.
TEST_F(SampleDataFiles, CanBeRead) { Read(); }

// Whether all of it fits together is seen once it can be read.
class SampleData : public SampleDataFiles {
 protected:
  void SetUp() override {
    Read();
    // The exchange takes the slips of reading away, as TearDown would else report them again in
    // each skipped test. The checks below may therefore rely on tables that could be read.
    if (!std::exchange(slips, {}).empty()) GTEST_SKIP() << "see SampleDataFiles.CanBeRead";
  }

  // Whether one part of a cell is what its kind asks for. An empty part is accepted for each kind,
  // and "-1" and "0" stand for no row wherever an id is asked for.
  bool Leads(const std::string& part, const std::string& kind) const {
    if (kind == "free" || part.empty()) return true;
    // Under "any", up to three characters are an amount and four or more an id: "50" has to be a
    // number, "1001" has to be some row's id. "numbers" is covered by its beginning.
    if (kind.starts_with("number") || (kind == "any" && part.size() < 4)) return ToNumber(part).has_value();
    // The kind "text" means a row of the table Text. A kind under which nothing was entered is not
    // found, so its parts fail unless they are "-1" or "0".
    const auto known = ids.find(kind == "text" ? "Text" : kind);
    return part == "-1" || part == "0" || (known != ids.end() && known->second.contains(part));
  }

  // The first part of a cell that isn't what its column holds. An id that many cells name is told once.
  void Check(const std::string& place, const std::string& cell, const std::string& column) {
    // The kind "number" is one number for the whole cell, so "5,6" fails here. "numbers" isn't
    // caught by this line and goes on as a list.
    if (column == "free" || (column == "number" && (cell.empty() || ToNumber(cell)))) return;
    if (column == "number") return Slip("{}: {} is no number", place, cell);
    const std::vector<std::string> entries = Split(cell, ","), kinds = Split(column, ",");
    for (std::size_t i = 0; i < entries.size(); ++i) {
      const std::vector<std::string> parts = Split(entries[i], ":");
      // Entries beyond the last kind use that last one: for "asset,free" the third entry is free,
      // too.
      const std::vector<std::string> partKinds = Split(kinds[std::min(i, kinds.size() - 1)], ":");
      for (std::size_t j = 0; j < parts.size(); ++j) {
        // Parts for which the kind has no word are numbers: "7:2" under the kind "effect" is an
        // effect and a number.
        const std::string kind = j < partKinds.size() ? partKinds[j] : "number";
        if (Leads(parts[j], kind)) continue;
        if (kind.starts_with("number")) return Slip("{}: {} is no number", place, parts[j]);
        // An id already told doesn't end the check: the loop goes on and may find another stray in
        // the same cell. A bad number, by contrast, is told in each cell that has it.
        if (strays.insert(parts[j]).second) return Slip("{}: {} leads nowhere", place, parts[j]);
      }
    }
  }

  // The fields of an object in a scene, its layer first.
  void CheckFields(const std::string& place, const SceneFields& fields) {
    const std::string layer = fields.Text(1);
    // Has to be set before the calls of Check below, which look the kind "barrier" up by name. It
    // is set anew for each record, as the layer decides what it means.
    ids["barrier"] = ids[layer == "13" ? "obstacle" : "object"];  // an egg makes obstacles of its own
    const std::vector<Column> columns = Spread(layers[layer], fields.size() - 1);
    // Layer and four fields are 5, more than 3 + 1 for a layer of three columns. Leaving here
    // keeps columns[i - 2] within range. Fewer fields than columns are fine. An unknown layer has
    // no columns, so any field behind the layer ends up here.
    if (fields.size() > columns.size() + 1)
      return Slip("{}: layer {} has no more than {} fields", place, layer, columns.size());
    for (std::size_t i = 2; i <= fields.size(); ++i) {
      std::string field = fields.Text(i);
      // Check knows just "," and ":", so the outer list has to be split before. "1,2,3/4,5,6"
      // becomes two entries of three numbers each.
      std::ranges::replace(field, '/', ';');  // both part the entries of a list
      for (const std::string& entry : Split(field, ";"))
        Check(place + ", " + columns[i - 2].name, entry, columns[i - 2].kind);
    }
  }

  // The fields of all nodes behind this one.
  void CheckNodes(const std::string& skill, const json& parent) {
    // A copy, as known fields are erased from it below and what is left over is unknown.
    // CheckLists and the search for damage later need the skill whole.
    for (json node : parent.at("childNode")) {
      // Indexing the copy with a missing nodeType adds null to it, so the type reads "null" in the
      // slip.
      const std::string type = TextOf(node["nodeType"]), place = skill + ", nodeType " + type;
      CheckNodes(skill, node);
      if (!nodes.contains(type)) {
        Slip("{}: GeneralSkillNodes.txt doesn't know it", place);
        continue;
      }
      // Holds just the last name found missing, so a node with two gaps tells one at a time.
      std::string missing;
      for (const char* name : {"nodeType", "interval", "childNode"})
        if (!node.erase(name)) missing = name;
      // A field that isn't there is checked as an empty text, which passes for each kind. Whether
      // it may be absent is decided by the erase after it, which returns 0 when there was nothing
      // to remove.
      for (const auto& [name, kind, canMiss] : nodes[type]) {
        Check(place + ", " + name, TextOf(node.value(name, json(""))), kind);
        if (!node.erase(name) && !canMiss) missing = name;
      }
      // Fields unknown to the description come before missing ones: a misspelled name causes both,
      // and this tells the name as it was written.
      if (!node.empty())
        Slip("{}: GeneralSkillNodes.txt doesn't know {}", place, node.begin().key());
      else if (!missing.empty())
        Slip("{}: {} is missing", place, missing);
    }
  }

  // A battle loads what the lists of its skills name, before anybody casts them.
  void CheckLists(const std::string& place, const json& skill) {
    constexpr std::tuple<const char*, const char*, const char*> lists[] = {
        {"buffList", "buffID", "newBuff"},
        {"resouresList", "effectID", "effect"},
        {"soldierIdList", "soldierId", "Soldier"}};
    // Flattening turns the nodes into pairs of path and value, such as "/childNode/0/buffID" and
    // 12. Nodes of any depth are then found by the end of the path, without recursion.
    const json fields = skill.at("rootNode").flatten();
    for (const auto& [list, field, table] : lists) {
      // As texts in a set, an id listed twice is checked once, and 12 and "12" are the same.
      std::set<std::string> listed;
      for (const json& id : skill.at(list)) listed.insert(TextOf(id));
      for (const std::string& id : listed) Check(place + ", " + list, id, table);
      for (const auto& [path, id] : fields.items())
        if (path.ends_with(field) && !listed.contains(TextOf(id)))
          Slip("{}: {} {} has to stand in {}, too", place, field, TextOf(id), list);
    }
  }

  // Takes the file's name, "SoldierBasic" and not the layout "Soldier". The table has to be among
  // those read, as the search result is used without a test.
  const Table& Rows(std::string_view table) const {
    return std::ranges::find(tables, table, &SampleTable::name)->rows;
  }

  // Ids that lead nowhere and have been told already.
  std::set<std::string> strays;
  // By a layer's number as text. A field without a kind is a list of numbers here, in contrast to
  // tables and nodes, where it is one number.
  std::map<std::string, std::vector<Column>> layers =
      ReadColumns(ReadWhole(Folder / "scenes/fields.txt"), "numbers");
  std::map<std::string, std::vector<Column>> nodes =
      ReadColumns(ReadWhole(Folder / "GeneralSkillNodes.txt"), "number");
};

// Find has a description for the columns that reading has checked, or the test would have been
// skipped. A cell that was left off reads as an empty text, which passes.
TEST_F(SampleData, EveryCellLeadsSomewhere) {
  for (const SampleTable& table : tables)
    for (const Row& row : table.rows)
      for (const std::string& name : table.columns)
        Check(fmt::format("{}.txt, row {}, {}", table.name, row.Key(), name), row.Text(name),
              Find(table, name)->kind);
}

// Equal texts are a slip as well, since one of them then wasn't translated.
TEST_F(SampleData, EveryTextStandsInBothLanguages) {
  for (const Row& row : Rows("Text"))
    if (row.Text("chn_simp").empty() || row.Text("english").empty() ||
        row.Text("chn_simp") == row.Text("english"))
      Slip("Text.txt, row {} needs a text in each language", row.Key());
}

// Each soldier and each general needs a row of the same id in the table of its growth. That those
// tables' ids lead back to a soldier or general is checked with the cells.
TEST_F(SampleData, WhoFightsHasAllThatItTakes) {
  for (const auto& [table, growth] :
       {std::pair("SoldierBasic", "Soldiers_upgrade"), {"General", "General_upgrade"}})
    for (const Row& row : Rows(table))
      if (!Rows(growth).Find(row.Key()))
        Slip("{}.txt, row {} has no row in {}.txt", table, row.Key(), growth);
  for (const Row& card : Rows("Card_basic")) {
    // The card's first colour picks the column: with initial_color 3 it is "Star3_color1". Cards
    // whose type_2 is another than Soldier are not asked for one.
    const std::string soldiers = "Star" + card.Text("initial_color") + "_color1";
    if (card.Kind<E_CardTypeId>("type_2") == E_CardTypeId::Soldier && !card.Id(soldiers))
      Slip("Card_basic.txt, row {}, {}: nobody comes", card.Key(), soldiers);
  }
}

// Stages are open up to the id of the furthest one.
TEST_F(SampleData, StagesRiseInTheOrderOfPlay) {
  const Table &chapters = Rows("PVE_Chapter"), &stages = Rows("PVE_Stage");
  for (const Row& chapter : chapters) {
    // The stages in the order of play, with what follows the chapter's last one: the first stage
    // of the next chapter, or "-1" when there is none. With Group "101,102,103" and a next chapter
    // that begins with 201, the way is 101, 102, 103, 201, so 103 has to name 201.
    std::vector<std::string> way = chapter.List("Group");
    if (const Row next = chapters.Find(chapter.Text("nextChapter"))) way.push_back(next.List("Group").at(0));
    if (!chapter.Id("nextChapter")) way.push_back("-1");
    for (std::size_t i = 1; i < way.size(); ++i) {
      const std::string &stage = way[i - 1], &next = way[i];
      const Row row = stages.Find(stage);
      // A stage without a row is passed over here; as Group holds ids of stages, the check of the
      // cells tells of it.
      if (row && row.Text("nextStage") != next)
        Slip("PVE_Stage.txt, row {}, nextStage: {} follows in PVE_Chapter.txt", stage, next);
      // Compared as numbers, since as texts "99" would come after "100". The "-1" at the end is no
      // stage and has no place in the order.
      if (next != "-1" && ToWhole(stage) >= ToWhole(next))
        Slip("PVE_Stage.txt, row {}: give it a lower id than {}, which is played after it", stage, next);
    }
  }
}

// The map lists them so, up to the first that nothing follows.
TEST_F(SampleData, ChaptersFollowInTheOrderOfTheirIds) {
  const std::vector<Row> chapters = Rows("PVE_Chapter").Ascending();
  for (std::size_t i = 0; i < chapters.size(); ++i) {
    const Row next = Rows("PVE_Chapter").Find(chapters[i].Text("nextChapter"));
    // With the chapters 1, 2 and 3, chapter 1 may name 2 but not 3, and chapter 3 may name none.
    // The first condition also keeps i + 1 within the list.
    if (next && (i + 1 == chapters.size() || next.Key() != chapters[i + 1].Key()))
      Slip("PVE_Chapter.txt, row {}, nextChapter: {} has to have the next higher id", chapters[i].Key(),
           next.Key());
  }
}

TEST_F(SampleData, GeneralsSkillsHaveTheirNodes) {
  // Skills of GeneralSkill.json, filled by the first loop and used by the second, so their order
  // matters.
  std::set<std::string> known;
  for (const json& skill : jsons["GeneralSkill"]["skillList"]) {
    // A skill without an id is still checked, under a name that says so. A second one like it is
    // told as a double.
    const std::string id = TextOf(skill.value("skillID", json("without skillID")));
    const std::string place = "GeneralSkill.json, skill " + id;
    if (!known.insert(id).second) Slip("{} stands there twice", place);
    const Row row = Rows("general_skill").Find(id);
    if (!row) Slip("{} has no row in general_skill.txt", place);
    const std::string text = Rows("Text").Find(row.Text("text")).Text("english");
    // The English text has this mark where the hurtValue of the row is shown. Just then do the
    // nodes have to agree with the table.
    const bool isShown = text.find("#hurtValue&") != text.npos;
    // A field that is missing throws inside, which ends the checks of this skill and no other.
    Try(place + ": ", [&] {
      if (skill.at("rootNode").at("childNode").empty()) Slip("{} has no nodes", place);
      CheckNodes(place, skill.at("rootNode"));
      CheckLists(place, skill);
      const json fields = skill.at("rootNode").flatten();
      // The slash makes sure that the whole field is called damage, not just the end of its name.
      // A value that is no number gives an empty optional, which equals no number.
      const auto hurtsSo = [&](const auto& field) {
        return field.key().ends_with("/damage") && ToNumber(TextOf(field.value())) == row.Number("hurtValue");
      };
      // With a hurtValue of 50 one node with a damage of 50 or "50" is enough, at any depth; the
      // others may differ.
      if (isShown && std::ranges::none_of(fields.items(), hurtsSo))
        Slip("{}: players read that it hurts by {}, its hurtValue, but none of its nodes does", place,
             row.Text("hurtValue"));
    });
  }
  for (const Row& general : Rows("General"))
    for (const char* slot : {"general_skill1", "general_skill2", "general_skill3"}) {
      // The cell holds the skill and then a number, so the first entry is the id, and "-1" is an
      // empty slot. The table has no optional columns, so the cell is there.
      const std::string skill = general.List(slot).at(0);
      if (skill != "-1" && !known.contains(skill))
        Slip("General.txt, row {}, {}: {} has no nodes in GeneralSkill.json", general.Key(), slot, skill);
    }
}

TEST_F(SampleData, ScenesHaveWhatTheirDescriptionsName) {
  for (const TreeSection& scene : Sections("scenes")) {
    const std::string file = scene.name + ".scene";
    // Names hold within one scene, so those of the scene before have to go, or a record could lead
    // to an object that this scene doesn't have.
    for (const char* kind : {"object", "line", "floor", "obstacle", "10", "11", "21", "22"})
      ids[kind].clear();
    // The same name may be missing from the next scene, too, and is then told again.
    strays.clear();
    AddObjects(scene, "object");
    // Records are parted by "|" and their fields by ";". The second field is the object's name,
    // and the third begins with its layer, before a ":".
    const SceneFields records(ReadWhole(Folder / "scenes" / file), '|');
    for (const std::string& text : records) {
      const SceneFields record(text, ';');
      // Files each name under its layer in a pass of its own, as a record may name one that comes
      // after it.
      ids[Split(record.Text(3), ":")[0]].insert(record.Text(2));
    }
    // Needs the tree as well as the records: floors are known by a word in the tree, the layer 11
    // by the records. Hence it stands between the two passes.
    if (!ids["11"].empty() && ids["floor"].empty()) Slip("{}.tree: nobody can walk here", scene.name);

    for (const std::string& text : records) {
      const SceneFields record(text, ';');
      if (record.Text(1) == "0") {
        // This kind of record has a list in its fourth field, parted by "#". Of each member, what
        // stands before "=" has to be an object of the tree.
        for (const std::string& member : record.Cut(4, '#')) Check(file, Split(member, "=")[0], "object");
      } else if (record.size() < 2) {
        Slip("{}: take away the last \"|\" and what follows it", file);
      } else {
        Check(file, record.Text(2), "object");
        // From the third field on the text is taken whole, with any ";" in it, and split at ":"
        // instead. A ";" there parts the entries of a list, which CheckFields expects.
        CheckFields(file + ", " + record.Text(2), {record.From(3), ':'});
      }
    }
  }
}

}  // namespace
}  // namespace game
