/*
 * Declares the functions that take the server's messages about armies. The message classes are
 * only named here, so a source that reads their fields includes message.pb.h itself.
 */
#pragma once

namespace protomessage {
class SCArmyInfoList;
class SCArmyOperResult;
class SCRecordLastArmyId;
class SCRefreshArmyState;
class SCUnlockArmy;
}  // namespace protomessage

// The player's five armies.
namespace game {

void TeamInfoRequestListHandle(const protomessage::SCArmyInfoList& message);
void ParseSCRecordLastArmyIdMsg(const protomessage::SCRecordLastArmyId& message);
void HandSCUnlockArmy(const protomessage::SCUnlockArmy& message);
void HandSCRefreshArmy(const protomessage::SCRefreshArmyState& message);
void HandSCArmyOperResult(const protomessage::SCArmyOperResult& reply);

}  // namespace game
