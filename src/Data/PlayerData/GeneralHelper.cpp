/*
 * Reads the table of generals and turns the text id in a row into a name.
 */
#include "Data/PlayerData/GeneralHelper.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Framework/The.h"

namespace game {

GeneralHelper::GeneralHelper()
    : ConfigTable({.name = "General",
                   .missing = "GeneralBaseInfo miss ID:{}",
                   .log = LogError,
                   .skipsSurplusCells = true}) {}

const Row* GeneralHelper::GetGeneralInfo(const RowId& general) const {
  // An empty id or "0" means that there is no general, so it is answered before the table is
  // searched.
  return general.text.empty() || general.text == "0" ? nullptr : Get(general);
}

std::string GeneralHelper::GetGeneralName(const RowId& general) const {
  const Row* row = GetGeneralInfo(general);
  // An unknown general gets an empty name.
  return row ? The<TextConfigData>().GetText(row->Text("Name")) : "";
}

}  // namespace game
