#pragma once

#include "Data/Table.h"

namespace game {

// The sounds of the game by id: 1000001 and up music, 2000001 and up effects.
class AudioConfigData {
 public:
  void Init(std::string text) { _sounds.Read(std::move(text)); }
  const Row* GetDataByKey(const RowId& id) const { return _sounds.Find(id); }

 private:
  Table _sounds{"AudioCfg"};
};

}  // namespace game
