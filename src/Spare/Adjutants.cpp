/*
 * Answers questions about adjutants by searching the player's generals and the adjutant and karma
 * tables. The link is stored on the general's side, in AdjutantList, so finding an adjutant's
 * general means going through them all. An adjutant who serves nobody gives an empty optional or a
 * false, not an error.
 */
#include "Spare/Adjutants.h"

#include "Data/ConfigData/GeneralTables.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Framework/Find.h"

namespace game {

namespace {

// The loop doesn't stop at a match: if several generals list the adjutant, the last one counts.
// Null if none does.
const GeneralData* Superior(const std::string& adjutant) {
  const GeneralData* superior = nullptr;
  for (const auto& general : The<PlayerGeneralsData>().GetGeneralList()) {
    if (Contains(general->AdjutantList, adjutant)) superior = general.get();
  }
  return superior;
}

}  // namespace

std::optional<std::string> AdjutantHeroID(const std::string& adjutant) {
  const GeneralData* general = Superior(adjutant);
  return general ? std::optional(general->GeneralItemid) : std::nullopt;
}

std::optional<int> AdjutantTeamID(const std::string& adjutant) {
  const GeneralData* general = Superior(adjutant);
  // None has two causes: no general, or a general without a team.
  return general ? general->teamId : std::nullopt;
}

bool AdjutantKarmaIsActive(const std::string& adjutant, const Row& karma) {
  constexpr auto generalKarma = "1";
  // An optional without a value equals no text, so without a general the karma is never active.
  return karma.Text("type") == generalKarma && karma.Text("adjutant_id") == adjutant &&
         karma.Text("general_id") == AdjutantHeroID(adjutant);
}

std::optional<std::string> GetAdjutantSkillID(const std::string& adjutant) {
  const Row row = The<AdjutantInfoList>().Find(adjutant);
  if (!row) return {};
  // The first active karma decides the skill, so the order in the table counts. If none is active,
  // the adjutant's own skill is returned.
  for (const std::string& id : row.List("karma_id")) {
    const Row karma = The<KarmaInfoList>().Find(id);
    if (!karma) {
      Log("缘分id" + id + "不存在Karma.txt");
      // An id missing from the karma table ends the search with no skill at all, not with the
      // adjutant's own.
      return {};
    }
    if (AdjutantKarmaIsActive(adjutant, karma)) return karma.Text("general_skill");
  }
  return row.Text("skill");
}

std::string GlobalFunction_GetAdjutantName(const std::string& name, int endowed) {
  // "Ann" with 2 becomes "Ann+2"; with 0 or less the name stays bare.
  return endowed > 0 ? name + "+" + std::to_string(endowed) : name;
}

std::vector<std::string> GlobalTeam_GetTeamAdjutantList(const std::string& general) {
  const auto held = The<PlayerGeneralsData>().GetGeneralDataById(general);
  // A copy, so trimming leaves the general's list whole; an unknown general gives an empty one.
  // Only empty places at the end go: "a", "", "b", "" becomes "a", "", "b", and the positions
  // hold.
  std::vector<std::string> adjutants = held ? held->AdjutantList : std::vector<std::string>();
  while (!adjutants.empty() && adjutants.back().empty()) adjutants.pop_back();
  return adjutants;
}

}  // namespace game
