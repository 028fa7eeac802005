#pragma once

#include <map>
#include <memory>
#include <optional>
#include <utility>

namespace game {

// A state of a machine. It decides itself where the machine goes from here.
class FSMState {
 public:
  explicit FSMState(int id) : id_(id) {}
  virtual ~FSMState() = default;

  int GetStateId() const { return id_; }
  virtual int CheckNewStateId() { return id_; }  // its own id to stay
  virtual void EnterState() {}
  virtual void PreExitState() {}
  virtual void ExitState() {}
  virtual void Update(double /*seconds*/) {}

 private:
  int id_;
};

// A machine that is in one of its states. The first update enters the default state.
class FSMControl {
 public:
  using State = std::shared_ptr<FSMState>;

  void AddState(State state);  // in place of one with the same id
  State GetState(int id) const;
  void SetDefaultState(State state) { default_ = std::move(state); }
  void SetDefaultStateById(int id) { default_ = GetState(id); }
  void Clear() { states_.clear(); }  // the current and the default state stay

  void Update(double seconds);
  void ForceToStateId(int id);          // with the next update
  void ForceToStateIdImmdiate(int id);  // nothing before the first update
  void PreExitState();                  // tells the current state
  std::optional<int> GetCurrentStateId() const;

 private:
  void ChangeState(int id);

  std::map<int, State> states_;
  State default_, current_;
  int goal_ = 0;
  bool forced_ = false;  // the goal is not the current state's choice
};

}  // namespace game
