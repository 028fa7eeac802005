#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "host/headless/TreeFile.h"

namespace host::headless {

void ReadTrees();      // throws with file and line
void DeliverTables();  // to every reader, in order of registration

const TreeSection* FindLayout(std::string_view name);  // of a window or a resource

// Throws when a section stands twice or says what nobody knows.
void AddSections(std::vector<TreeSection> read, std::map<std::string, TreeSection, std::less<>>& sections);

}  // namespace host::headless
