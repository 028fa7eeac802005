#pragma once

#include <string_view>

#include "host/headless/TreeFile.h"

namespace host::headless {

void ReadTrees();      // throws with file and line
void DeliverTables();  // to every reader, in order of registration

const TreeSection* FindLayout(std::string_view name);  // of a window or a resource

}  // namespace host::headless
