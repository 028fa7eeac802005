/*
 * Runs one state at a time: each update settles the goal, changes state if it differs, then
 * updates whichever state is current.
 */
#include "Framework/FSMControl.h"

#include <fmt/format.h>

#include "Framework/LuaLogUtil.h"

namespace game {

void FSMControl::AddState(State state) {
  const int id = state->GetStateId();
  _states[id] = std::move(state);
}

FSMControl::State FSMControl::GetState(int id) const {
  const auto found = _states.find(id);
  return found == _states.end() ? nullptr : found->second;
}

void FSMControl::Update(double seconds) {
  if (_states.empty()) return;
  if (!_current) {
    if (!_default) return Log("Miss the default state setting!");
    _current = _default;
    _current->EnterState();
  }
  // A forced goal replaces the state's own choice for one update only. If forced before the first
  // update, the default state is still entered, then left at once.
  if (!std::exchange(_forced, false)) _goal = _current->CheckNewStateId();
  ChangeState(_goal);
  _current->Update(seconds);
}

void FSMControl::ChangeState(int id) {
  if (!_current || _current->GetStateId() == id) return;
  // Looked up before leaving, so an unknown id is logged and the current state goes on.
  const State next = GetState(id);
  if (!next) return Log(fmt::format("Cann't find the instance of FMSState: {}", id));
  _current->ExitState();
  _current = next;
  _current->EnterState();
}

void FSMControl::ForceToStateId(int id) {
  _forced = true;
  _goal = id;
}

void FSMControl::ForceToStateIdImmdiate(int id) {
  _goal = id;
  ChangeState(id);
}

void FSMControl::PreExitState() {
  if (_current) _current->PreExitState();
}

std::optional<int> FSMControl::GetCurrentStateId() const {
  return _current ? std::optional(_current->GetStateId()) : std::nullopt;
}

}  // namespace game
