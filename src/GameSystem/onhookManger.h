#pragma once

#include <cstdint>
#include <list>
#include <string>
#include <utility>
#include <vector>

#include "Data/ConfigData/DropConfigData.h"
#include "Framework/LuaEventManager.h"
#include "Framework/SimpleTimer.h"

namespace protomessage {
class SCOpenOnHookView;
}

namespace game {

class Row;
struct StageRecord;

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> EXPLOIT_STATE_UPDATE{"EXPLOIT_STATE_UPDATE"};  // a run has come, gone or finished
inline const Event<> EXPLOIT_UI_UPDATE{"EXPLOIT_UI_UPDATE"};        // the list of runs is another
inline const Event<> EXPLOIT_COUNT_UPDATE{"EXPLOIT_COUNT_UPDATE"};  // the limits of a stage have come
inline const Event<> EXPLOIT_UI_DESTROY{"EXPLOIT_UI_DESTROY"};      // an army has gone to farm
}  // namespace GLOBAL_EVENT_SEVERMSG

// An army that farms a stage.
struct OnHookInfo {
  std::int64_t onHookID;
  std::string stageID;
  int army;                  // from 1
  double onHookTotalTime;    // seconds
  double onHookSurplusTime;  // seconds that were left as the server told it; 0 or less: it has finished
  SimpleTimer countdown{};
  bool isTold = false;  // the player has heard of its end

  double SecondsLeft() const { return countdown.IsRunning() ? countdown.TimeLeft() : onHookSurplusTime; }
};

// The armies that farm on their own. Who has finished stays until his loot is collected.
class onhookManger : public OfAccount {
 public:
  void parseOnhookInfo(const protomessage::SCOpenOnHookView& view);
  void RefreshHookInfo(const std::vector<std::int64_t>& runs);  // these were collected or stopped

  // The chosen army shall farm the chosen stage.
  void SendOnHook(int hours);

  const std::list<OnHookInfo>& onHookInfo() const { return runs_; }
  std::pair<int, int> GetCompleteCount() const;  // finished ones, running ones
  bool IsRunning(std::int64_t run) const;

  // While the player looks at the runs he needs no notice that one has finished.
  bool isForbidNotice = false;

  // Of the stage that the player thinks of farming.
  int onHookMaxNum = 0;         // rounds
  std::int64_t supplyCost = 0;  // of one round

 private:
  void Finish(OnHookInfo& run);
  void Notify(const OnHookInfo& run) const;

  std::list<OnHookInfo> runs_;
};

// A round is the battle of the record, the treatment after it and some rest.
double GetHookRoundTime(const StageRecord& record);  // seconds
int GetHookCount(double seconds, const StageRecord& record);
// What the rounds yield, less what they cost; it can be less than nothing.
std::int64_t GetHookGold(const Row& stage, std::int64_t cost, int rounds);
Drop GetHookDrops(const Row& stage, int rounds);

}  // namespace game
