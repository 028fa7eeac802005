#pragma once

#include <string>

#include "Data/Table.h"

namespace game {

// Every text that the player reads, by id, in the language that he chose.
class TextConfigData {
 public:
  void Init(std::string text);
  std::string GetText(const RowId& id) const;  // "" and a log line when there is none

 private:
  Table _texts{"text"};
  std::string _language;
};

}  // namespace game
