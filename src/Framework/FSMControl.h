#pragma once

#include <map>
#include <memory>
#include <optional>
#include <utility>

namespace game {

// A state of a machine. It decides itself where the machine goes from here.
class FSMState {
 public:
  explicit FSMState(int id) : _id(id) {}
  virtual ~FSMState() = default;

  int GetStateId() const { return _id; }
  virtual int CheckNewStateId() { return _id; }  // its own id to stay
  virtual void EnterState() {}
  virtual void PreExitState() {}
  virtual void ExitState() {}
  virtual void Update(double /*seconds*/) {}

 private:
  int _id;
};

// A machine that is in one of its states. The first update enters the default state.
class FSMControl {
 public:
  using State = std::shared_ptr<FSMState>;

  void AddState(State state);  // in place of one with the same id
  State GetState(int id) const;
  void SetDefaultState(State state) { _default = std::move(state); }
  void SetDefaultStateById(int id) { _default = GetState(id); }
  void Clear() { _states.clear(); }  // the current and the default state stay

  void Update(double seconds);
  void ForceToStateId(int id);          // with the next update
  void ForceToStateIdImmdiate(int id);  // nothing before the first update
  void PreExitState();                  // tells the current state
  std::optional<int> GetCurrentStateId() const;

 private:
  void ChangeState(int id);

  std::map<int, State> _states;
  State _default, _current;
  int _goal = 0;
  bool _forced = false;  // the goal is not the current state's choice
};

}  // namespace game
