#pragma once

#include "server/Tables.h"

namespace server {

constexpr auto kNoGeneral = "-1";

bool IsArmyOpen(Tables& tables, int playerLevel, int index);  // 0 to 4

}  // namespace server
