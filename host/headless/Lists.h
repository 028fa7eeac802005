#pragma once

#include "host/Objects.h"

// What a finger does to galleries and rows.
namespace host::headless {

void BeginDragIn(const Object& widget);
void EndDragIn(const Object& widget, double way);  // to the right, in UI units
void TapRow(const Object& widget);

}  // namespace host::headless
