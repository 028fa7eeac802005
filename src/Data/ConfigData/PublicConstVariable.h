#pragma once

#include <optional>
#include <string>
#include <unordered_map>

namespace game {

// The game's tuning constants by name: limits, prices, unlock levels.
class PublicConstVariable {
 public:
  void Init(std::string text);
  std::optional<double> Find(const std::string& name) const;

 private:
  std::unordered_map<std::string, double> numbers_;
};

// 0 and a log line when there is none.
double getPublicVariable(const std::string& name);
namespace GlobalConfig {
double GetParamValue(const std::string& name);
}

// Some of the names, as code spells them.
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

}  // namespace game
