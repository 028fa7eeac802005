#pragma once

#include <optional>
#include <string_view>

#include "Objects.h"
#include "Windows.h"

// What the host calls in the game, and how the two live together.
//
// Start: LoadModules, in which the game asks for its tables; the tables, in that order; LuaMainStart;
// MatchingResolution. Frames may run meanwhile.
//
// A frame: answers that are due; LuaMainFixedUpdate for each FixedStep, and after it what detection finds;
// LuaMainUpdate; what was given to OnFrame; Hook::Update of the shown windows, from back to front; what the
// host itself moves, each kind in the order of starting: agents, turrets, missiles, clips, tweens, then the
// rest; LuaMainLateUpdate; what was given to RunOnEndOfFrame. Touches come between two frames.
//
// End: DropEverything. The host forgets all that it has of the game, and calls nothing until the next start,
// which may be in the same process: a late call stops the program.
//
// - One thread: calls into the game never overlap.
// - An answer comes in a later frame than the call that asked for it, also when nothing had to be done, and
//   exactly once, also when there is no such thing, unless its header says otherwise. Only the hooks of a
//   window and the functions of a UIDynamicGrid run inside a call on purpose. Answers keep the order of
//   asking; those of the network come as they arrive.
// - Whatever the game throws ends that one call: the host catches it around these functions and around each
//   that it was given, logs it and goes on.
// - A given function may be called until another replaces it, until its Subscription or its object ends, or
//   the game. The host calls a copy, since the call may replace it.
// - Objects are handles that the host makes: see ObjectAccess in Objects.h. What has to be there by name
//   stands in Names.h.
//
// host/empty/ has all that the game asks for in its emptiest form, to begin another host with.
namespace game {

void LoadModules();
void LuaMainStart();
void MatchingResolution();  // asks for fewer pixels where the device is weak

void LuaMainUpdate();
void LuaMainFixedUpdate();  // not while the time scale is 0
void LuaMainLateUpdate();

void OnBackKeyDownAndQuitApp();
void ParseScene_Analyze_depend(std::string_view scene);  // after a finished LoadScene

void NotificationManager_RegisterNotification();  // the application goes to the background
void CancelNotification(int id);                  // the player has opened it
void CancelAllNotifications();                    // the application comes back

std::optional<host::E_UIType> GetUIType(std::string_view window);  // none: there is no such window
void WindowInit(std::string_view window, host::Object root);       // each time that it has been loaded

enum class Hook {
  OnShow,
  Update,  // in every frame while it is shown, covered or not
  OnHide,
  OnDestroy,
  OnStop,    // another window covers this one
  OnResume,  // nothing covers it any more
  OnMaskLayerClick,
  OnAnimationForwardFinished,
  OnAnimationBackwardFinished,
};
void WindowHook(std::string_view window, Hook hook);

void DropEverything();  // ends the game

}  // namespace game
