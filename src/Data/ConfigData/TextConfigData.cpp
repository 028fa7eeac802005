#include "Data/ConfigData/TextConfigData.h"

#include "Framework/LuaLogUtil.h"
#include "host/Device.h"

namespace game {

void TextConfigData::Init(std::string text) {
  if (_language.empty()) _language = host::GetPreference("CurrentLanguageType");
  if (_language.empty()) _language = "english";
  _texts.Read(std::move(text));
}

std::string TextConfigData::GetText(const RowId& id) const {
  const Row* row = _texts.Find(id);
  if (!row) {
    LogError("id: " + id.text + " is not in Text.txt");
    return "";
  }
  return row->Text(_language == "chn_simp" ? "chn_simp" : "english");
}

}  // namespace game
