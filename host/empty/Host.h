#pragma once

#include <functional>
#include <host/Objects.h>

namespace host {

extern const ComponentKind noKind;

// An answer for the game comes in the next frame, never inside the call that asked for it.
void Later(std::function<void()> answer);

void Call(const std::function<void()>& function);  // whatever the game throws ends this one call
void RunBeats();                                   // what was given to OnFrame
void EndFrame();                                   // what was given to RunOnEndOfFrame

}  // namespace host
