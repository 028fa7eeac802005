#pragma once

#include <string_view>

#include "Objects.h"

namespace host {

enum class E_UIType {
  Topest = 1,
  ModalDialog = 2,
  Tab = 3,
  FullScreen = 4,
  BaseUI = 5,
  ReconnectDialog = 6,
  Loading = 7,
};

enum class UIWindowsState { None, Hide, Show };

// The window manager. The hooks of a window run inside these calls: WindowInit and OnShow before a show
// returns, OnHide before a hide does. A window counts as shown from before its OnShow until before its
// OnHide. One whose WindowInit throws is unloaded again. Any hook may show, hide or unload any window, its
// own too.
//
// Each show and each hide reports the end of its animation in a later frame, also where nothing moves, unless
// the window has been shown or hidden again by then.
//
// From back to front: BaseUI, FullScreen with its tab, ModalDialog with a mask behind it that takes taps for
// OnMaskLayerClick, Topest, Loading, ReconnectDialog; within a layer the one shown last is in front.
// FullScreen and the two dialogs cover what lies behind them: it gets no touches, OnStop as it is covered and
// OnResume afterwards, each after the OnShow or OnHide of the window that covers it. Loading only keeps
// touches. The scene behind UI_Battle alone can still be touched.
namespace UIManger {

// Loads the window if need be and returns its root object, or none when it isn't shown then. A window
// that is shown already is hidden first and comes to the front.
Object ShowUIWindow(std::string_view name);
// In place of the tab that this host shows, and only while the host itself is shown. It goes with its host,
// right before the host's OnHide.
Object ShowUITab(std::string_view host, std::string_view tab);
void HideUI(std::string_view name);          // of a tab: then its host gets OnResume, only here
void FinishUIWindow(std::string_view name);  // hides a screen that is left for good
void DestroyUI(std::string_view name);       // the next show loads it anew
void FinishAllUI();                          // unloads all, from front to back, without OnStop and OnResume
UIWindowsState GetUIState(std::string_view name);
int GetPreUICount(std::string_view name);  // how many lie behind it, without BaseUI and tabs

// The size of the screen in the units of widgets. It is always 1080 high; layouts are made for a width of
// 1920.
double activeWidth();
double activeHeight();

}  // namespace UIManger

}  // namespace host
