#pragma once

#include <string>
#include <string_view>

#include "host/headless/TreeFile.h"
#include "host/headless/World.h"

namespace host::headless {

// Makes the objects that a section describes. Throws with file and line at a word or value it doesn't
// know; CheckSection does the same without making anything that stays.
Node& BuildSection(const TreeSection& section, Node* parent);
void BuildScene(const TreeSection& section);
void CheckSection(const TreeSection& section);

}  // namespace host::headless
