/*
 * Turns a row of the buff table into a Buff.
 */
#include "Data/ConfigData/BuffConfigData.h"

namespace game {

// interval_time counts only when duration_type is exactly "1"; otherwise interval stays none,
// whatever that column holds.
Buff::Buff(const Row& row)
    : id(row.Key()),
      type(row.Kind<buffType>("buffType")),
      duration(row.Number("duration_time")),
      interval(row.Text("duration_type") == "1" ? std::optional(row.Number("interval_time")) : std::nullopt),
      hurtpercent(row.Number("hurtpercent")),
      hurtValue(row.Number("hurtValue")),
      effect(row.Id("effectID")) {}

}  // namespace game
