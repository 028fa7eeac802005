/*
 * Keeps the server's friend list in place of the one before, drops a pick that has become void,
 * and puts a friend's online state into words.
 */
#include "GameSystem/PlayerFriendList.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "Framework/Find.h"
#include "message.pb.h"

namespace game {

void PlayerFriendList::PackServerData(const protomessage::SCApplyList& lists) {
  friends_.clear();
  for (const protomessage::PartnerInfo& partner : lists.partnerlist())
    friends_.push_back({partner.playerid(), partner.name(), partner.onlinestaus()});
  hasApplicants_ = !lists.applylist().empty();
  // The pick survives a new list only while its friend is still on it.
  if (!FindIn(friends_, chosen, &Friend::playerId)) chosen.clear();
}

std::string HandleGetOffLineTimeText(std::int64_t onlineStaus) {
  return onlineStaus == -1 ? GetText(TextConfigMapping::Online) : GF_FormatTimeToHMS(double(onlineStaus));
}

}  // namespace game
