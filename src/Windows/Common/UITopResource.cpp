/*
 * Writes the player's supply, gold and diamonds as plain numbers when the window is shown, and
 * again when the server reports a change of currency.
 */
#include "Windows/Common/UITopResource.h"

#include "Data/PlayerData/PlayerData.h"
#include "enum.pb.h"

namespace game {

void UITopResource::Events() {
  scope.On(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_CURRENCY_CHANGE, [this] { UpdateResource(); });
}

void UITopResource::UpdateResource() {
  using namespace protomessage;
  for (const auto& [label, currency] :
       {std::pair(&supply_, SUPPLY), std::pair(&gold_, GOLD), std::pair(&diamond_, DIAMOND)})
    label->SetText(std::to_string(The<PlayerData>().GetCurrency(currency)));
}

}  // namespace game
