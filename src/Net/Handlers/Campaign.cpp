#include "Data/PlayerData/stageDataManger.h"
#include "Net/Handlers/Areas.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

void CampaignHandlers() {
  RegisterMsgHandle<protomessage::SCInitStageInfo>(
      [](const auto& message) { The<stageDataManger>().parseData(message); });
}

}  // namespace game
