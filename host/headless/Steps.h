#pragma once

// What the parts of the headless host do in a tick, in this order, and at the end of the game.
namespace host::headless {

void MoveClock();
void UpdateResolution();
void DeliverAnswers();
void DeliverNetwork();
void DetectActors();
void WatchAreas();
void RunBeats();
void UpdateWindows();  // from back to front
void MoveAgents();
void TurnTurrets();
void FlyMissiles();
void MoveClips();
void MoveTweens();
void MakeEffects();
void SettleGalleries();
void EndNumbersAndMarks();
void EndWindowAnimations();
void RunEndOfFrame();
void RenewGround();  // when an obstacle has changed
void FreeDestroyedNodes();
void RestFinger();  // until it makes a long press

void StartLog();
void ForgetAgents();
void ForgetAnswers();
void ForgetAreas();
void ForgetAssets();
void ForgetAudio();
void ForgetClips();
void ForgetClock();
void ForgetEffects();
void ForgetField();
void ForgetFinger();
void ForgetGround();
void ForgetInput();
void ForgetLists();
void ForgetMissiles();
void ForgetNetwork();
void ForgetPlatform();
void ForgetScreen();
void ForgetTurrets();
void ForgetTweens();
void ForgetWatching();
void ForgetWindows();
void ForgetWorld();

}  // namespace host::headless
