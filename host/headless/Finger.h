#pragma once

#include <string>
#include <string_view>

#include "host/Objects.h"

// The finger on the glass. It acts between two ticks. Where it can't do something, the call says why,
// like "hidden" or "covered by UI_News", and has done nothing; the answer is empty when it was done.
namespace host::headless {

// Things are widgets or objects of the scene.
[[nodiscard]] std::string Tap(const Object& thing);
[[nodiscard]] std::string TapMask(std::string_view window);  // behind a dialog

// A longer touch. 0.5 s at rest make a long press, the first move makes a drag.
[[nodiscard]] std::string PutDown(const Object& thing);
void MoveTo(const Object& thing);
void MoveTo(const Vec3& ground);
void Lift();

// Fills a text input or chooses from a popup list.
[[nodiscard]] std::string Type(const Object& widget, std::string_view text);

}  // namespace host::headless
