/*
 * Adds and subtracts the values of buffs in one slot for each type; clearing the slot with the
 * last buff also drops what rounding has left over.
 */
#include "Battle/Rules/BuffSums.h"

namespace game {

void BuffSums::Hold(const Buff& buff) { ++sums_[Place(buff.type)].held; }

void BuffSums::Effect(const Buff& buff) {
  BuffSum& sum = sums_[Place(buff.type)];
  if (buff.interval) sum.hurtpercent = sum.hurtValue = 0;
  sum.hurtpercent += buff.hurtpercent / 100;
  sum.hurtValue += buff.hurtValue;
}

void BuffSums::Release(const Buff& buff) {
  BuffSum& sum = sums_[Place(buff.type)];
  sum.hurtpercent -= buff.hurtpercent / 100;
  sum.hurtValue -= buff.hurtValue;
  if (--sum.held == 0) sum = {};
}

}  // namespace game
