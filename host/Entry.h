#pragma once

#include <optional>
#include <string_view>

#include "host/Objects.h"
#include "host/Windows.h"

// What the host calls in the game.
namespace game {

void LoadModules();   // first of all: registers the readers of tables
void LuaMainStart();  // after the last table has been delivered
void MatchingResolution();

// In every tick, also before the start.
void LuaMainUpdate();
void LuaMainFixedUpdate();
void LuaMainLateUpdate();

void OnBackKeyDownAndQuitApp();
void ParseScene_Analyze_depend(std::string_view scene);  // after a finished LoadScene

void NotificationManager_RegisterNotification();  // the application goes to the background
void CancelNotification(int id);                  // the player has opened it
void CancelAllNotifications();                    // the application comes back

std::optional<host::E_UIType> GetUIType(std::string_view window);
void WindowInit(std::string_view window, host::Object root);

enum class Hook {
  OnShow,
  Update,  // in every frame while it is shown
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
