/*
 * Starts, steps and ends the game together with the host's own state. Tick moves the clock first,
 * then takes in answers and network messages, runs the game's updates and the host's movements,
 * and cleans up towards the end. The game's updates go through Guard, so one that throws is logged
 * and the rest of the frame still runs.
 */
#include "host/headless/Headless.h"

#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Names.h"
#include "host/Screen.h"
#include "host/headless/Assets.h"
#include "host/headless/Build.h"
#include "host/headless/Components.h"
#include "host/headless/Steps.h"

namespace host::headless {

namespace {

void MakeObjectsThatStay() {
  const Object root = NewObject(names::uiRoot);
  root.KeepAcrossScenes();
  root.SetLayer(uiLayer);
  HandleOf(&MakeNode("Camera", NodeOf(root))).AddComponent<Camera>();
  NewObject(names::audioManager).KeepAcrossScenes();
}

}  // namespace

void StartGame() {
  StartLog();
  ReadTrees();
  MakeObjectsThatStay();
  Guard(game::LoadModules);
  DeliverTables();
  Guard(game::LuaMainStart);
  Guard(game::MatchingResolution);
}

void Tick() {
  MoveClock();
  UpdateResolution();
  DeliverAnswers();
  DeliverNetwork();
  // While time stands still, detection and areas rest with the fixed update; windows and the rest
  // of the frame go on.
  if (TimeScale() != 0) {
    Guard(game::LuaMainFixedUpdate);
    DetectActors();
    WatchAreas();
  }
  Guard(game::LuaMainUpdate);
  RunBeats();
  UpdateWindows();
  MoveAgents();
  TurnTurrets();
  FlyMissiles();
  MoveClips();
  MoveTweens();
  MakeEffects();
  SettleGalleries();
  EndNumbersAndMarks();
  EndWindowAnimations();
  Guard(game::LuaMainLateUpdate);
  RunEndOfFrame();
  RenewGround();
  FreeDestroyedNodes();
  RestFinger();
}

void EndGame() {
  // The game lets go first, while the host's state is still there.
  Guard(game::DropEverything);
  ForgetNetwork();
  ForgetFinger();
  ForgetInput();
  ForgetWindows();
  ForgetLists();
  ForgetEffects();
  ForgetTweens();
  ForgetClips();
  ForgetAgents();
  ForgetGround();
  ForgetMissiles();
  ForgetTurrets();
  ActorIdentifyMgr::Clear();
  ForgetAssets();
  ForgetAnswers();
  ForgetPlatform();
  ForgetAudio();
  ForgetScreen();
  ForgetWorld();
  ForgetClock();
}

}  // namespace host::headless
