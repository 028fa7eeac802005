/*
 * Holds the runs in the order of their setup and passes frames, the server's answers and touches
 * on to them. Every run gets the time and the events, but only the front one leads the player, so
 * a later one comes up when those before it are gone. Ended runs are removed after each round.
 */
#include "GameSystem/Guide/NewbieGuideMgr.h"

#include <algorithm>

#include "GameSystem/Guide/GameSystemMgr.h"
#include "host/Clock.h"

namespace game {

namespace {

constexpr int firstLaterGuide = 200000;

bool IsDrag(const NewbieGuide& run) {
  return run.currentGuide().Kind<E_NewbieGuide_OpType>("opType") == E_NewbieGuide_OpType::Drag;
}

}  // namespace

// Those that end on the way go.
template <class Function>
void NewbieGuideMgr::ForEach(Function function) {
  // A run may end inside the call, so removal waits for the end of the loop. The runs' event
  // handlers hold their address, which a list keeps while others are added or removed.
  for (NewbieGuide& run : currentGroups_) function(run);
  currentGroups_.remove_if([](const NewbieGuide& run) { return !run.currentGuide(); });
}

void NewbieGuideMgr::Update() {
  if (!enable) return;
  if (!IsInBase() && !IsInterrupted()) isAway_ = true;
  ForEach([&](NewbieGuide& run) {
    run.Update(host::FrameTime());
    // When the front run ends here, the next one leads from the next frame on.
    if (&run == &currentGroups_.front()) run.Lead(isAway_);
  });
}

void NewbieGuideMgr::Setup(const RowId& step, bool resumes) {
  if (!enable) return;
  const NewbieGuideCfgData& guide = The<NewbieGuideCfgData>();
  const Row row = guide.Get(step);
  const auto isOfPhase = [&](const NewbieGuide& run) {
    return run.currentGuide().Text("phase") == row.Text("phase");
  };
  // An unknown step must return before its RollBack is dereferenced below. A phase that is already
  // running isn't begun twice.
  if (!row || std::ranges::any_of(currentGroups_, isOfPhase)) return;
  currentGroups_.emplace_back(resumes ? RowId(*guide.RollBack(step)) : step);
}

void NewbieGuideMgr::SetupSystemUnlock(const RowId& step, bool isGroupOver) {
  const NewbieGuideCfgData& guide = The<NewbieGuideCfgData>();
  const Row row = guide.Get(step);
  // For a step in group 3 this opens groups 1 and 2, then group 3 up to the step at which it
  // starts over. If the group is over, no key matches and all of group 3 is opened. An unknown
  // step opens nothing.
  const auto startsOver = isGroupOver ? std::nullopt : guide.RollBack(step);
  const int last = row ? row.Whole("groupId") : 0;
  for (int group = 1; group <= last; ++group) {
    for (Row other : guide.GetGroupById(std::to_string(group))) {
      if (other.Key() == startsOver) return;
      const auto script = other.Kind<E_Logic_Script>("fronttriggerScript");
      if (HasUnlockEvent(script)) The<GameSystemMgr>().OpenSystem(script);
    }
  }
}

void NewbieGuideMgr::FinishGuide(int step) {
  ForEach([&](NewbieGuide& run) {
    // An answer that comes after the run has stopped waiting and moved on finds no match and
    // changes nothing.
    if (run.IsReported(step)) run.FinishGuide();
  });
}

void NewbieGuideMgr::RepeatGuide(int step) {
  ForEach([&](NewbieGuide& run) {
    if (run.IsReported(step)) run.Repeat();
  });
}

void NewbieGuideMgr::OnClickCollider(const host::Object& touched) {
  Log("OnClickCollider : " + touched.Name());
  ForEach([&](NewbieGuide& run) {
    // Drag steps ignore taps, and OnDragEnd ignores the rest, so a tap on the thing to be dragged
    // doesn't end its step.
    if (!IsDrag(run)) run.FireMoveNextGuide(touched);
  });
}

void NewbieGuideMgr::OnDragEnd(const host::Object& dragged) {
  Log("OnDragEnd : " + dragged.Name());
  ForEach([&](NewbieGuide& run) {
    if (IsDrag(run)) run.FireMoveNextGuide(dragged);
  });
}

void NewbieGuideMgr::ReportCurrentGuide() {
  if (HasActiveGuide()) currentGroups_.front().Report();
}

void NewbieGuideMgr::ResetData() {
  currentGroups_.clear();
  enable = true;
  loginContinueGuideId = 0;
}

bool NewbieGuideMgr::HasBattleGuide() const {
  return std::ranges::any_of(currentGroups_, &NewbieGuide::isBattle);
}

Row NewbieGuideMgr::GetCurrentGuide() const {
  return HasActiveGuide() ? currentGroups_.front().currentGuide() : Row();
}

bool NewbieGuideMgr::IsInContinueGuide() const {
  const Row guide = GetCurrentGuide();
  return guide && guide.Whole("id") < firstLaterGuide;
}

}  // namespace game
