#pragma once

#include <string>

namespace game {

// Constants by their names in code; the table spells some of them differently.
namespace E_ParamType {
inline constexpr const char* ATK_Fight_coe = "ATK_Fight_coe";
inline constexpr const char* DEF_Fight_coe = "DEF_Fight_coe";
inline constexpr const char* HP_Fight_coe = "HP_Fight_coe";
inline constexpr const char* Burn_Fight_coe = "Burn_Fight_coe";
inline constexpr const char* Explode_Fight_coe = "Explode_Fight_coe";
inline constexpr const char* Guide_Gate = "guide_gate";  // the stage of the first battle
inline constexpr const char* Team_Guide = "Team_Guide";  // the army of the first battle
inline constexpr const char* Unlock_Arena = "unlock_arena";
inline constexpr const char* Unlock_Assault = "unlock_assault";
inline constexpr const char* Unlock_Spec_Op = "unlock_spec_op";
}  // namespace E_ParamType

namespace GlobalConfig {
double GetParamValue(const std::string& name);  // 0 and a log line when there is none
}

}  // namespace game
