/*
 * Declares the handlers for building messages. The classes are only forward declared, so
 * message.pb.h is needed to read them.
 */
#pragma once

namespace protomessage {
class SCGetBuildingList;
class SCRefreshBuildingState;
class SCUpgradeBuilding;
}  // namespace protomessage

namespace game {

void HandSCBuildListInfo(const protomessage::SCGetBuildingList& message);
void HandSCUpgradeBuilding(const protomessage::SCUpgradeBuilding& reply);
void HandSCRefreshBuildingState(const protomessage::SCRefreshBuildingState& reply);

}  // namespace game
