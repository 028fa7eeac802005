#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/Objects.h"

// What a player sees and how he names it.

bool IsVisible(const host::Object& object);
bool IsLeftOut(const host::Object& object);  // by its layer; what lies below it can still be seen

std::vector<host::Object> OnScreen();  // shown windows, the front one first; before them what floats over all
std::string FrontWindow();             // "no window" if none is shown
std::vector<host::Object> InScene();   // the objects at the top of the scene

// The path names objects from the outer ones to the inner ones and may leave some out. "m_Grid[2]" is the
// second visible child of m_Grid. Of several the first visible one is meant, else a hidden one.
host::Object FindWidget(std::string_view path);
host::Object FindInScene(std::string_view path);

std::string_view KindOf(const host::Object& widget);  // "label"; empty for what is no widget
std::string TextOf(const host::Object& widget);       // the text or value that it shows
