#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Data/Table.h"

// The officers who assist the generals of the player.
namespace game {

std::optional<std::string> AdjutantHeroID(const std::string& adjutant);  // the general whom he assists
std::optional<int> AdjutantTeamID(const std::string& adjutant);          // the army of that general
// Whether the bond is his and ties him to the general whom he assists.
bool AdjutantKarmaIsActive(const std::string& adjutant, const Row& karma);
// His own skill, or that of the first bond that is active. None for somebody unknown.
std::optional<std::string> GetAdjutantSkillID(const std::string& adjutant);
std::string GlobalFunction_GetAdjutantName(const std::string& name, int endowed);

// Those of a general; none for one whom the player hasn't got.
std::vector<std::string> GlobalTeam_GetTeamAdjutantList(const std::string& general);

}  // namespace game
