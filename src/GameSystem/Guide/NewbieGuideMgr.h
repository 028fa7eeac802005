#pragma once

#include <list>

#include "Framework/The.h"
#include "GameSystem/Guide/NewbieGuide.h"

namespace game {

// Leads a new player, for as long as the server has steps for him. Each run waits for its turn: only the
// first one shows its steps.
class NewbieGuideMgr : public OfAccount {
 public:
  void Update();  // every frame

  // ---- What the server says ----

  // Begins the phase of a step. A group that was left in its middle starts over.
  void Setup(const RowId& step, bool resumes);
  // Opens what the steps before those to come have unlocked, and all of its group if that is behind him.
  void SetupSystemUnlock(const RowId& step, bool isGroupOver);
  void FinishGuide(int step);
  void RepeatGuide(int step);  // it counts as not done

  // ---- What the player does ----

  void OnClickCollider(const host::Object& touched);
  void OnDragEnd(const host::Object& dragged);
  void ReportCurrentGuide();  // the step is done without a tap on a target: he has a role now

  // ---- What others ask ----

  bool HasActiveGuide() const { return !currentGroups_.empty(); }
  bool HasBattleGuide() const;
  Row GetCurrentGuide() const;     // empty when there is none
  bool IsInContinueGuide() const;  // the opening guide, in which received items show no tips

  void ResetData();

  bool enable = true;            // false once the server has no more steps
  bool skipBattle = false;       // begins with the role
  int loginContinueGuideId = 0;  // where the login found him: 0 at no step, -1 when he has broken some off

 private:
  template <class Function>
  void ForEach(Function function);

  std::list<NewbieGuide> currentGroups_;
  bool isAway_ = false;  // from the base, or back in it, but no step has come up there since
};

}  // namespace game
