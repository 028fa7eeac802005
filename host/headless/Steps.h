#pragma once

// What the parts of the headless host do in a tick, and at the end of the game.
namespace host::headless {

void UpdateWindows();  // from back to front
void EndWindowAnimations();
void UpdateResolution();
void RestFinger();  // until it makes a long press

void ForgetClock();
void ForgetWindows();
void ForgetAssets();
void ForgetInput();
void ForgetAudio();

}  // namespace host::headless
