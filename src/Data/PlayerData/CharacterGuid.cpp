/*
 * Raises one shared counter before each use, so its starting 1 isn't given out.
 */
#include "Data/PlayerData/CharacterGuid.h"

#include "Framework/The.h"

namespace game {

namespace {

struct CharacterGuid {
  int last = 1;
};

}  // namespace

std::string NextCharacterGuid() { return std::to_string(++The<CharacterGuid>().last); }

}  // namespace game
