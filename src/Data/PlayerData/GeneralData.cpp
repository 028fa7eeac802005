/*
 * Carries a general between the server's message, the shared record and the message that goes
 * back. Update overwrites the fields from a message, while UpdateFromLocal builds a beginner from
 * the configured skills of a kind. Active and passive skills are kept in two lists of the same
 * form, so one pair of helpers reads and writes both. FindSkill then searches such a list by kind
 * or by slot.
 */
#include "Data/PlayerData/GeneralData.h"

#include <algorithm>

#include "Data/Formulas/GeneralHelper.h"
#include "Data/PlayerData/CharacterGuid.h"
#include "Data/PlayerData/ServerFields.h"
#include "Framework/Find.h"
#include "struct.pb.h"

namespace game {

using namespace protomessage;

namespace {

template <class List>
GeneralSkills Skills(const List& skills) {
  GeneralSkills all;
  for (const HeroSkillInfo& skill : skills) {
    all.push_back({std::to_string(skill.skillid()), std::to_string(skill.templateid()), skill.skillindex(),
                   skill.state()});
  }
  return all;
}

// In the order of their slots.
void WriteSkills(GeneralSkills skills, google::protobuf::RepeatedPtrField<HeroSkillInfo>& list) {
  // The list is taken by value, so sorting leaves the general's own order alone. The sort is
  // stable because skills may share an index, as the surplus ones of a local general do; these
  // keep their relative order.
  std::ranges::stable_sort(skills, {}, &GeneralSkill::skillIndex);
  for (const GeneralSkill& skill : skills) {
    HeroSkillInfo& info = *list.Add();
    info.set_skillid(ServerId(skill.SkillItemID));
    info.set_templateid(ServerId(skill.SkillID));
    info.set_skillindex(skill.skillIndex);
    info.set_state(skill.state);
  }
}

// Indices count on from the active to the passive skills and over empty slots; from the fourth on all are 1.
void UpdateSkillsFromLocal(const std::string& kind, GeneralData& general) {
  // Both calls of fill share this counter, so the active skills must be filled first. With one
  // active skill A and passive skills B, C and D, A gets 1, B 2, C 3 and D, being the fourth, 1
  // again.
  int kept = 0;
  const auto fill = [&kept](GeneralSkills& skills, const GeneralSkillSlots& slots) {
    skills.clear();
    for (const auto& slot : slots) {
      if (!slot) continue;
      const int index = ++kept <= 3 ? kept : 1;
      // The server has given this skill no id of its own, so the id of its kind serves for both.
      skills.push_back({slot->skillID, slot->skillID, ProtoSkillIndex(index), OPEN_YES});
    }
  };
  fill(general.initiativeSkillList, GeneralHelper::GetConfiguredActiveSkill(kind));
  fill(general.SkillList, GeneralHelper::GetConfiguredPassiveSkill(kind));
}

}  // namespace

const GeneralSkill* FindSkill(const GeneralSkills& skills, std::string_view configured,
                              ProtoSkillIndex slot) {
  // A match by kind wins even if that skill sits in another slot; the slot decides only when the
  // kind isn't in the list. The result points into the list that was passed, so it must not be
  // used after that list changes.
  const GeneralSkill* same = FindIn(skills, configured, &GeneralSkill::SkillID);
  return same ? same : FindIn(skills, slot, &GeneralSkill::skillIndex);
}

void GeneralData::Update(const BagHeroInfo& general) {
  GeneralItemid = general.generalitemid();
  CardID = std::to_string(general.cardid());
  Level = InRange(general.level());
  Quality = game::Quality(InRange(general.color()));
  Star = InRange(general.star());
  PieceCount = InRange(general.piececount());
  Experience = InRange(general.experience());
  FightingForce = InRange(general.fightingforce());
  ExclusiveEquipmentId = OptionalId(general.exclusiveequipmentid());
  WeaponID = OptionalId(general.weaponid());
  ArmorID = OptionalId(general.armorid());
  SkillList = Skills(general.skilllist());
  initiativeSkillList = Skills(general.initiativeskilllist());
  // The other lists are assigned anew, but this one is appended to, so without clearing it would
  // grow with each update. Empty places are kept as entries because the position of an adjutant
  // matters.
  AdjutantList.clear();
  for (const int adjutant : general.adjutantlist())
    AdjutantList.push_back(adjutant > 0 ? std::to_string(adjutant) : "");
  state = general.state();
  teamId = OptionalArmy(general.teamid());
  armyTypes = BattleTypes(general.armytypes());
  remainingUpgradeTime = InRange(general.remainingupgradetime());
}

void GeneralData::UpdateFromLocal(const std::string& kind) {
  // This has to precede the skills, whose lists are cleared before they are filled; an unknown
  // kind would otherwise lose them.
  if (!GeneralHelper::GetGeneralInfo(kind)) return;
  UpdateSkillsFromLocal(kind, *this);
  GeneralItemid = NextCharacterGuid();
  CardID = kind;
  // Fields not set here, such as equipment, pieces, adjutants and army, keep what the record held
  // before.
  Level = Star = 1;
  Quality = game::Quality(1);
  Experience = 0;
  state = SO_NONE;
}

BagHeroInfo GeneralFormatClient2Server(const GeneralData& general) {
  BagHeroInfo info;
  info.set_generalitemid(general.GeneralItemid);
  info.set_level(general.Level);
  info.set_cardid(ServerId(general.CardID));
  info.set_color(int(general.Quality));
  info.set_star(general.Star);
  info.set_exclusiveequipmentid(ServerId(general.ExclusiveEquipmentId));
  info.set_weaponid(ServerId(general.WeaponID));
  info.set_armorid(ServerId(general.ArmorID));
  info.set_piececount(general.PieceCount);
  info.set_state(general.state);
  info.set_experience(general.Experience);
  info.set_fightingforce(general.FightingForce);
  WriteSkills(general.SkillList, *info.mutable_skilllist());
  WriteSkills(general.initiativeSkillList, *info.mutable_initiativeskilllist());
  for (const std::string& adjutant : general.AdjutantList) info.add_adjutantlist(ServerId(adjutant));
  // Armies count from 1, so 0 stands for a general who leads none.
  info.set_teamid(general.teamId.value_or(0));
  info.set_remainingupgradetime(general.remainingUpgradeTime);
  // Unlike the message of a card, this one includes the modes.
  for (const ProtoBattleType type : general.armyTypes) info.add_armytypes(type);
  return info;
}

}  // namespace game
