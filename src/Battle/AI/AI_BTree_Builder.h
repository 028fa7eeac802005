#pragma once

#include "Battle/AI/BTree.h"

namespace game {

class BattleUnitActor;

// How the units of a squad behave, by its AIType; null for those who decide nothing themselves.
const BTreeShape<BattleUnitActor>* AI_BTree_Builder(const BattleUnitActor& unit);

}  // namespace game
