/*
 * Compares the player's diamonds with a price and shows either a refusal or a question, handing
 * onOK to the latter; nothing is deducted here.
 */
#include "UI/Common/SpendDiamonds.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/The.h"
#include "UI/Common/MessageBox.h"
#include "enum.pb.h"

namespace game {

void SpendDiamonds(std::int64_t price, std::function<void()> onOK) {
  MessageBox& boxes = The<MessageBox>();
  // Having exactly the price is enough: 50 diamonds pass for a price of 50.
  if (The<PlayerData>().GetCurrency(protomessage::DIAMOND) < price)
    return boxes.Show(E_MSGTYPE::E_TEXT, {.str = GetText(TextConfigMapping::DiamondInsufficient)});
  boxes.Show(E_MSGTYPE::E_TEXT_TEXTURE,
             {.strBefore = GetText(TextConfigMapping::EnsureCostPre),
              .strBehind = std::to_string(price) + ". " + GetText(TextConfigMapping::EnsureCostSuf),
              .atls = GlobalFunction_GetIconFromMoneyStringType(protomessage::DIAMOND)},
             std::move(onOK));
}

}  // namespace game
