#pragma once

#include "host/headless/TreeFile.h"
#include "host/headless/World.h"

// Makes the objects that a section describes.
namespace host::headless {

inline constexpr int uiLayer = 5, terrainLayer = 8;

Node& BuildSection(const TreeSection& section, Node* parent);  // without a parent: outside the scene
void BuildScene(const TreeSection& section);

// Throws with file and line at a word or value that nobody knows. Only checked sections are built.
void CheckSection(const TreeSection& section);

}  // namespace host::headless
