#pragma once

#include "Data/ConfigData/ConfigTable.h"
#include "Framework/The.h"

namespace game {

// Every text that the player reads, by id, in the language that he chose.
class TextConfigData : public ConfigTable {
 public:
  // The columns of the table are named after the languages.
  struct LanguageType {
    static constexpr const char *chn_simp = "chn_simp", *english = "english";
  };

  TextConfigData();

  std::string GetText(const RowId& id) const;  // "" and a log line when there is none
  // Kept for the next start. Texts already shown stay as they are.
  void SetLanguageType(const std::string& language);
  std::string GetCurrentLanguageType() const;

 private:
  std::string language_;
};

inline std::string GetText(const RowId& id) { return The<TextConfigData>().GetText(id); }

}  // namespace game
