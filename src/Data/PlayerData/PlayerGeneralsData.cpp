/*
 * Keeps the generals by item id, and answers by going through their list. StoreGeneralData adds or
 * updates one silently; UpdateGeneralData does the same through it and returns a tip if the id was
 * not held before.
 */
#include "Data/PlayerData/PlayerGeneralsData.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "Data/TextConfigMapping.h"
#include "struct.pb.h"

namespace game {

using protomessage::BagHeroInfo;

namespace {

DropTip TipOf(const GeneralData& general) {
  const std::string name =
      GlobalFunction_GetIconFromTypeItem(E_ItemType::GeneralCard, general.GeneralItemid).name;
  const std::string star = GetText(TextConfigMapping::Star);
  return {fmt::format("{}( {} {} )", name, general.Star, star), 1};
}

}  // namespace

void PlayerGeneralsData::StoreGeneralData(const BagHeroInfo& general) {
  generals_.GetOrAdd(general.generalitemid()).Update(general);
}

DropTip PlayerGeneralsData::UpdateGeneralData(const BagHeroInfo& general) {
  // Has to be asked before storing, after which the id is found in any case. A higher star on a
  // held general is no news, unlike with cards.
  const bool isNew = !GetGeneralDataById(general.generalitemid());
  StoreGeneralData(general);
  return isNew ? TipOf(*GetGeneralDataById(general.generalitemid())) : DropTip();
}

auto PlayerGeneralsData::GetAvailableGeneralList() const -> Generals {
  return Where(GetGeneralList(), [](const GeneralData& general) { return !general.IsGeneralInTeam(); });
}

bool PlayerGeneralsData::IsOwnGeneral(const std::string& kind) const {
  // Compares the kind in CardID, not the item id under which a general is stored.
  return std::ranges::any_of(GetGeneralList(),
                             [&](const General& general) { return general->CardID == kind; });
}

}  // namespace game
