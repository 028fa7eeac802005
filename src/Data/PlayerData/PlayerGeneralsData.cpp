#include "Data/PlayerData/PlayerGeneralsData.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "Data/PlayerData/PlayerItemTipLogic.h"
#include "Data/TextConfigMapping.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

using protomessage::BagHeroInfo;

namespace {

void TellOf(const GeneralData& general) {
  const std::string name =
      GlobalFunction_GetIconFromTypeItem(E_ItemType::GeneralCard, general.GeneralItemid).name;
  const std::string star = GetText(TextConfigMapping::Star);
  The<PlayerItemTipLogic>().ShowDropTips(fmt::format("{}( {} {} )", name, general.Star, star), 1);
}

}  // namespace

void PlayerGeneralsData::StoreGeneralData(const BagHeroInfo& general) {
  generals_.GetOrAdd(general.generalitemid()).Update(general);
}

void PlayerGeneralsData::UpdateGeneralData(const BagHeroInfo& general) {
  const bool isNew = !GetGeneralDataById(general.generalitemid());
  StoreGeneralData(general);
  if (isNew) TellOf(*GetGeneralDataById(general.generalitemid()));
}

auto PlayerGeneralsData::GetAvailableGeneralList() const -> Generals {
  return Where(GetGeneralList(), [](const GeneralData& general) { return !general.IsGeneralInTeam(); });
}

bool PlayerGeneralsData::IsOwnGeneral(const std::string& kind) const {
  return std::ranges::any_of(GetGeneralList(),
                             [&](const General& general) { return general->CardID == kind; });
}

}  // namespace game
