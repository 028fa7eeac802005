#pragma once

#include <optional>

#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Framework/Scope.h"
#include "host/Objects.h"

namespace game {

// A run of the newbie guide through the steps of a phase. A step comes up once what it waits for has
// happened, its window lies open and its target is there. From then on only the target can be tapped, until
// the player has done it.
class NewbieGuide {
 public:
  explicit NewbieGuide(const RowId& step) { Init(step); }  // begins with the first of its phase

  const Row* currentGuide() const;  // null when the run is over
  bool isBattle() const;
  bool IsReported(int step) const;  // and the server has still to confirm it

  void Update(double seconds);  // every frame
  void Poll();                  // now and then: shows the next step once it can come up

  void OnTrigger();  // the step waits for nothing any more
  void FireMoveNextGuide(const host::Object& touched);
  void Report();       // the step is done
  void FinishGuide();  // and the server knows of it

 private:
  // Covered: another window came over its own one. Pass: a stage has still to be won.
  enum class E_Guide_Step { Hidden, Show, Covered, Pass, Reported };

  void Init(const RowId& step);
  void MoveTo(std::size_t index);
  void SkipNeedless();
  void ShowWhenDue();
  void ShowGuide();
  void HideGuide();
  void PauseBattle(bool on) const;
  void MoveNextGuide();
  bool IsWindowOpen() const;
  bool IsTargetLost() const;

  NewbieGuideCfgData::Steps guides_;
  std::size_t currentIndex_ = 0;
  E_Guide_Step step_ = E_Guide_Step::Hidden;
  std::string window_;           // of the current step; empty for none
  std::optional<double> dueIn_;  // seconds; none until its event comes
  host::Object clickTarget_;     // also of the last step, which takes no taps until the next one shows
  Scope scope_;                  // of the current step
};

}  // namespace game
