#include "host/headless/Headless.h"

#include "host/Entry.h"
#include "host/headless/Build.h"
#include "host/headless/Components.h"
#include "host/headless/Layouts.h"
#include "host/headless/Net.h"
#include "host/headless/Steps.h"

namespace host::headless {

namespace {

void MakeObjectsThatStay() {
  const Object root = NewObject("UIRoot");
  root.KeepAcrossScenes();
  root.SetLayer(5);
  Node& camera = MakeNode("Camera", NodeOf(root));
  AddData(camera, ComponentKind::Camera);
  NewObject("AudioManager").KeepAcrossScenes();
}

}  // namespace

void StartGame() {
  ReadTrees();
  MakeObjectsThatStay();
  Guard(game::LoadModules);
  DeliverTables();
  Guard(game::LuaMainStart);
  Guard(game::MatchingResolution);
}

void EndGame() {
  Guard(game::DropEverything);
  ForgetNetwork();
  ForgetInput();
  ForgetWindows();
  ForgetAssets();
  ForgetClock();
  ForgetNodes();
}

}  // namespace host::headless
