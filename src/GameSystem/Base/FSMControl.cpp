/*
 * Runs a machine of shared states, one update at a time. Update enters the default state if there
 * is none yet, picks a goal, changes to it and then steps whatever state is current, so a state
 * just entered is stepped in the same call.
 */
#include "GameSystem/Base/FSMControl.h"

#include <fmt/format.h>

#include "Framework/LuaLogUtil.h"

namespace game {

void FSMControl::AddState(State state) {
  const int id = state->GetStateId();
  states_[id] = std::move(state);
}

FSMControl::State FSMControl::GetState(int id) const {
  const auto found = states_.find(id);
  return found == states_.end() ? nullptr : found->second;
}

void FSMControl::Update(double seconds) {
  if (states_.empty()) return;
  if (!current_) {
    if (!default_) return Log("Miss the default state setting!");
    current_ = default_;
    current_->EnterState();
  }
  // A forced goal replaces the current state's choice for one update only.
  if (!std::exchange(forced_, false)) goal_ = current_->CheckNewStateId();
  ChangeState(goal_);
  current_->Update(seconds);
}

void FSMControl::ChangeState(int id) {
  if (!current_ || current_->GetStateId() == id) return;
  const State next = GetState(id);
  // An unknown id leaves the current state as it is, without an exit.
  if (!next) return Log(fmt::format("Cann't find the instance of FMSState: {}", id));
  current_->ExitState();
  current_ = next;
  current_->EnterState();
}

void FSMControl::ForceToStateId(int id) {
  forced_ = true;
  goal_ = id;
}

void FSMControl::ForceToStateIdImmdiate(int id) {
  goal_ = id;
  ChangeState(id);
}

void FSMControl::PreExitState() {
  if (current_) current_->PreExitState();
}

std::optional<int> FSMControl::GetCurrentStateId() const {
  return current_ ? std::optional(current_->GetStateId()) : std::nullopt;
}

}  // namespace game
