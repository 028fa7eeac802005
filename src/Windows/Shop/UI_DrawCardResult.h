#pragma once

namespace protomessage {
class SCDrawCard;
}

namespace game {

// Reveals what a draw of cards has brought, or says why there was none.
void DrawCardResult(const protomessage::SCDrawCard& draw);

}  // namespace game
