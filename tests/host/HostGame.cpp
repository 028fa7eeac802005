/*
 * Stands in for the game behind the host: its hooks write their names into one log, which tests
 * compare as text. Hooks that come in every tick are logged only when writesFrames is set.
 */
#include "tests/host/HostGame.h"

HostGame& TheGame() {
  static HostGame game;
  return game;
}

void HostGame::Called(const std::string& call) {
  calls += calls.empty() ? call : " " + call;
  const auto known = when.find(call);
  // Runs a copy, so a handler may replace or remove its own entry in when without destroying the
  // function being run. The call is logged first, so whatever the handler triggers follows it.
  if (known != when.end()) std::function(known->second)();
}

namespace game {

void LoadModules() { TheGame().Called("LoadModules"); }
void LuaMainStart() { TheGame().Called("LuaMainStart"); }
void MatchingResolution() {}
void LuaMainUpdate() { TheGame().CalledInFrame("LuaMainUpdate"); }
void LuaMainFixedUpdate() { TheGame().CalledInFrame("LuaMainFixedUpdate"); }
void LuaMainLateUpdate() { TheGame().CalledInFrame("LuaMainLateUpdate"); }
void OnBackKeyDownAndQuitApp() {}
void ParseScene_Analyze_depend(std::string_view scene) { TheGame().Called("Loaded:" + std::string(scene)); }

std::optional<host::E_UIType> GetUIType(std::string_view window) {
  // A window that the test has not entered has no type.
  const auto known = TheGame().windows.find(window);
  return known == TheGame().windows.end() ? std::nullopt : std::optional(known->second);
}

void WindowInit(std::string_view window, host::Object) { TheGame().Called(std::string(window) + ".Init"); }

void WindowHook(std::string_view window, Hook hook) {
  // Indexed by the hook, so the order has to match the enum Hook.
  constexpr std::string_view names[] = {"OnShow",   "Update",           "OnHide",   "OnDestroy", "OnStop",
                                        "OnResume", "OnMaskLayerClick", "OnOpened", "OnClosed"};
  const std::string call = std::string(window) + "." + std::string(names[int(hook)]);
  hook == Hook::Update ? TheGame().CalledInFrame(call) : TheGame().Called(call);
}

void DropEverything() { TheGame().Called("DropEverything"); }

}  // namespace game
