#pragma once

namespace protomessage {
class ScTreatAllComplet;
class ScTreatComplet;
}  // namespace protomessage

// Soldier cards whose treatment has ended.
namespace game {

void HandleRecoveryCard(const protomessage::ScTreatComplet& reply);
void RecoveryManagerFinishAllHandler(const protomessage::ScTreatAllComplet& reply);

}  // namespace game
