#include "GameSystem/PlayerFriendList.h"

#include <algorithm>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "message.pb.h"

namespace game {

void PlayerFriendList::PackServerData(const protomessage::SCApplyList& lists) {
  friends_.clear();
  for (const protomessage::PartnerInfo& partner : lists.partnerlist())
    friends_.push_back({partner.playerid(), partner.name(), partner.onlinestaus()});
  hasApplicants_ = !lists.applylist().empty();
  if (std::ranges::count(friends_, chosen, &Friend::playerId) == 0) chosen.clear();
}

std::string HandleGetOffLineTimeText(std::int64_t onlineStaus) {
  return onlineStaus == -1 ? GetText(TextConfigMapping::Online) : GF_FormatTimeToHMS(double(onlineStaus));
}

}  // namespace game
