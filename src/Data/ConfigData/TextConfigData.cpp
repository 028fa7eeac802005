/*
 * Serves the player's texts in the language kept in language_. The constructor loads it from the
 * device's preferences, and SetLanguageType changes it, tells the UI and saves it.
 */
#include "Data/ConfigData/TextConfigData.h"

#include "Net/GlobalSendMessage.h"
#include "host/Device.h"

namespace game {

namespace {
constexpr const char* preference = "CurrentLanguageType";
}

TextConfigData::TextConfigData()
    : ConfigTable({.name = "Text", .missing = "id: {} is not in Text.txt", .log = LogError, .label = "text"}),
      language_(host::GetPreference(preference)) {}

std::string TextConfigData::GetText(const RowId& id) const {
  const Row row = Get(id);
  if (!row) return "";
  // Anything but chn_simp reads the English column, also when no language has been chosen yet.
  std::string text =
      row.Text(language_ == LanguageType::chn_simp ? LanguageType::chn_simp : LanguageType::english);
  // The table spells a line break as a backslash and an n. Both characters become one real break,
  // and ++at steps past it.
  for (std::size_t at = 0; (at = text.find("\\n", at)) != text.npos; ++at) text.replace(at, 2, "\n");
  return text;
}

void TextConfigData::SetLanguageType(const std::string& language) {
  language_ = language;
  GlobalSendMessage::CSSetUILanguage(language == LanguageType::english ? 1 : 0);
  host::SetPreference(preference, language);
}

std::string TextConfigData::GetCurrentLanguageType() const {
  // Reports what GetText really uses when nothing is chosen.
  return language_.empty() ? LanguageType::english : language_;
}

}  // namespace game
