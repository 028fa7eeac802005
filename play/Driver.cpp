#include "play/Driver.h"

#include <fmt/format.h>
#include <stdexcept>

#include "host/Entry.h"
#include "host/headless/Finger.h"
#include "host/headless/Headless.h"
#include "host/headless/ShownWindows.h"

using namespace host::headless;

Driver::~Driver() {
  if (_started) EndGame();
}

void Driver::Start() {
  StartGame();
  _started = true;
}

void Driver::Wait(double seconds) {
  for (int ticks = int(seconds / 0.02 + 0.5); ticks > 0; --ticks) Tick();
}

void Driver::Tap(std::string_view name) {
  host::Object widget;
  for (const ShownWindow& window : ShownWindows())
    if (!widget) widget = window.root.FindChild(name);
  const std::string why = host::headless::Tap(widget);
  if (!why.empty()) throw std::runtime_error(fmt::format("{} is {}", name, why));
}

void Driver::Back() { Guard(game::OnBackKeyDownAndQuitApp); }

bool Driver::IsShown(std::string_view window) const {
  return host::UIManger::GetUIState(window) == host::UIWindowsState::Show;
}
