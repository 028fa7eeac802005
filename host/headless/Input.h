#pragma once

#include "host/Input.h"

// Tells the game what the finger did.
namespace host::headless {

void ReportWidget(const Object& widget, Press press);
void ReportTouch(const Object& object, E_TouchType kind);
void ReportClick(const Object& touched);
void ReportDragStart();
void ReportDragEnd(const Object& dragged);

bool IsLayerIgnored(int layer);

}  // namespace host::headless
