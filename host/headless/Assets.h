#pragma once

#include <string>
#include <string_view>

#include "host/headless/TreeFile.h"

namespace host::headless {

void ReadTrees();      // throws with file and line
void DeliverTables();  // to every reader, in order of registration

const TreeSection* FindLayout(std::string_view name);  // of a window or a resource
std::string LoadedScene();                             // empty until the first one is there

// What a test adds, as it stands in the files of that folder; the end of the game forgets it.
void AddLayouts(std::string_view text);
void AddScenes(std::string_view text);
void AddFile(std::string_view name, std::string_view text);  // in place of one with this name

}  // namespace host::headless
