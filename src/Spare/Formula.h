#pragma once

#include <string_view>

namespace game {

// The value of "2 * (3 + 4) - 10 / 4". A minus may stand before a whole number only. Throws at anything that
// is no formula, and at more than 100 brackets within each other; dividing by 0 gives what doubles give.
double FormulaevalExp(std::string_view text);

}  // namespace game
