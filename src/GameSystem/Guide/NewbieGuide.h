#pragma once

#include <optional>

#include "Framework/Scope.h"
#include "GameSystem/Guide/GuideStep.h"
#include "host/Objects.h"

namespace game {

// A run of the newbie guide through the steps of a phase. A step comes up in the very frame in which what it
// waits for has happened, its window lies open and its target is there. From then on only the target can be
// tapped, until the player has done it.
class NewbieGuide {
 public:
  explicit NewbieGuide(const RowId& step) { Init(step); }  // begins with the first of its phase

  Row currentGuide() const;  // empty when the run is over
  bool isBattle() const { return isBattle_; }
  bool IsReported(int step) const;  // and the server has still to confirm it

  void Update(double seconds);  // every frame
  void Lead(bool& isAway);      // then, if it is this one's turn: see NewbieGuideMgr

  void OnTrigger();  // the step waits for nothing any more
  void FireMoveNextGuide(const host::Object& touched);
  void Report();       // the step is done
  void FinishGuide();  // and the server knows of it
  void Repeat();       // or it has refused it: the player does it once more

 private:
  enum class E_Guide_Step { Hidden, Show, Done, Covered, Pass };  // what each means stands at Enter

  void Init(const RowId& step);
  void MoveTo(std::size_t index);
  void AwaitEnd();
  void AwaitTrigger();
  void Enter(E_Guide_Step step);
  void WatchCover();
  void SkipNeedless();
  void LeadBack();
  void GiveUp();
  void ShowGuide();
  void MoveNextGuide();
  bool CanComeUp() const;
  bool IsWindowOpen() const;
  host::Object FindTarget() const;
  bool TakesTaps(const host::Object& target) const;

  NewbieGuideCfgData::Steps guides_;
  std::size_t currentIndex_ = 0;
  bool isBattle_ = false;
  std::size_t backTo_ = 0;  // from where he can still be led to the current step once more

  // The target on which the cover points, and the window on which it lies; also while it stays.
  host::Object clickTarget_;
  std::string coveredWindow_;

  // ---- The current step ----

  GuideStep guide_{Row()};
  E_Guide_Step step_ = E_Guide_Step::Hidden;
  std::optional<double> dueIn_;  // seconds; none until its event comes
  bool isReported_ = false;
  bool isUnlocked_ = false;  // what it unlocks
  bool isMissed_ = false;    // its target, of which the log tells once
  Scope scope_;
};

}  // namespace game
