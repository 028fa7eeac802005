/*
 * Fills the widgets of an army's card with icons for the general, his soldiers, adjutants and
 * skills, and with texts for names, level, force and attributes. InitData does this for the army
 * it is given. InitOwnData runs InitData on the player's attack army first and then overwrites the
 * skill icons and three attributes, so the order of these steps matters.
 */
#include "Spare/ArmedViewTemplate.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/GameStrings.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "GameSystem/ArenaManager.h"
#include "Spare/Adjutants.h"
#include "Spare/AttributeLogic.h"
#include "enum.pb.h"

namespace game {

namespace {

using Icons = std::vector<IconPair>;

// Slot i gets icon i. A slot without an icon, or with an empty one, is hidden, and icons beyond
// the last slot are dropped: with 5 slots and 3 icons, the last two slots go dark.
void Show(const std::vector<host::Sprite>& widgets, const Icons& icons) {
  for (std::size_t i = 0; i < widgets.size(); ++i) {
    const bool isShown = i < icons.size() && icons[i] != IconPair();
    widgets[i].SetActive(isShown);
    if (isShown) SetIconWithAtlasResourceMapping(widgets[i], icons[i]);
  }
}

// A missing row gives the empty pair, which Show hides, so the icons after it keep their slots.
template <class Table>
IconPair IconOf(const RowId& id, std::string_view column) {
  const Row row = The<Table>().Find(id);
  return row ? row.Icon(column) : IconPair();
}

Icons OpenSkills(const GeneralSkills& skills, IconPair (*icon)(const RowId& skill, std::string_view column),
                 std::string_view column) {
  Icons icons;
  // Skills that aren't open are left out, so the open ones close up without a gap.
  for (const GeneralSkill& skill : skills)
    if (skill.state == protomessage::OPEN_YES) icons.push_back(icon(skill.SkillID, column));
  return icons;
}

}  // namespace

void ArmedViewTemplate::InitData(const BattlePlayerTeamData& army) const {
  const GeneralData& general = *army.general;
  Icons soldiers, adjutants, theirSkills, skills;
  // The force shown is the general's own plus that of each card: 1000 with cards of 300 and 200
  // gives 1500.
  std::int64_t force = general.FightingForce;
  for (const auto& card : army.cardList) {
    soldiers.push_back(IconOf<CardConfigData>(card->CardID, "Head_" + std::to_string(card->Star)));
    force += card->FightingForce;
  }
  for (const std::string& adjutant : general.AdjutantList) {
    // Both lists grow in step, so a skill stands at the same index as its adjutant.
    adjutants.push_back(IconOf<AdjutantInfoList>(adjutant, "icon"));
    theirSkills.push_back(
        IconOf<GeneralSkillConfigData>(GetAdjutantSkillID(adjutant).value_or(""), "skillicon"));
  }
  for (const GeneralSkill& skill : general.SkillList)
    skills.push_back(IconOf<GeneralPassiveSkillConfigData>(skill.SkillID, "ICON"));
  Show(SoldierIconTable, soldiers);
  Show(AdjutantIconTable, adjutants);
  Show(InitiativeIconTable, theirSkills);
  Show(PassivitySkillIconTable, skills);
  Show({MilitaryIcon1}, {IconOf<GeneralBaseInfo>(general.CardID, "Head")});

  PlayerName.SetText(army.playerName);
  MilitaryName.SetText(GeneralHelper::GetGeneralName(general.CardID));
  MilitaryLevel.SetText("Lv." + std::to_string(general.Level));
  Level.SetText(std::to_string(general.Level));
  Ability.SetText(std::to_string(force));
  const auto value = [&](E_PropertyType property) {
    return ToText(GeneralHelper::GetProperty(general, property));
  };
  Health.SetText(value(E_PropertyType::HpMax));
  Attack.SetText(value(E_PropertyType::Attack));
  Armor.SetText(value(E_PropertyType::Defense));
  ResistantExplode.SetText(value(E_PropertyType::ExplosionResist));
  ResistantBurn.SetText(value(E_PropertyType::BurnResist));
}

void ArmedViewTemplate::InitOwnData() const {
  BattlePlayerTeamData army;
  army.UpdateDataByTeam(The<ArenaManager>().AttackArmy());
  // InitData needs a general; without one the widgets keep what they showed before.
  if (!army.general) return;
  InitData(army);
  const GeneralData& general = *army.general;
  // InitData has put the adjutants' skills here; the general's own open skills replace them.
  Show(InitiativeIconTable,
       OpenSkills(general.initiativeSkillList, IconOf<GeneralSkillConfigData>, "skillicon"));
  Show(PassivitySkillIconTable, OpenSkills(general.SkillList, IconOf<GeneralPassiveSkillConfigData>, "ICON"));
  const Row row = GeneralHelper::GetGeneralInfo(general.CardID);
  AbilityType.SetText(row ? GameStrings::GetArmyTypeNames(row.Kind<E_SOLDIERTYPE>("Type")) : "");
  const auto worth =
      GeneralMainUI_GetAttribute(general.CardID, general.Level, general.Star, int(general.Quality))
          .value_or(GeneralAttributes());
  // The two resistances stay as InitData set them, since worth carries none.
  Health.SetText(ToText(worth.HP));
  Attack.SetText(ToText(worth.ATK));
  Armor.SetText(ToText(worth.DEF));
}

}  // namespace game
