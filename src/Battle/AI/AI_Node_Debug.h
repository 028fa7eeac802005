#pragma once

#include <fmt/format.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"

// An actor in such a text is its name.
template <>
struct fmt::formatter<game::BattleActor> : fmt::formatter<std::string> {
  template <class Context>
  auto format(const game::BattleActor& actor, Context& context) const {
    return formatter<std::string>::format(actor.sprite.Name(), context);
  }
};

namespace game {

// What a leaf answers, and why, for who watches the soldier think. Only debug battles make the text.
template <class... Values>
BTreeNodeStatus Get_AI_Node_ReturnParam(BattleUnitActor& soldier, BTreeNodeStatus status,
                                        fmt::format_string<const Values&...> text, const Values&... values) {
  if (soldier.battle.DEBUG_ON) soldier.logInfo = fmt::format(text, values...);
  return status;
}

}  // namespace game
