#pragma once

#include <cstdint>
#include <functional>
#include <list>
#include <string>

#include "Framework/Scope.h"

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> RECOVERY_SOLDIER_REFRESH{"RECOVERY_SOLDIER_REFRESH"};  // a card has left the hospital
}

struct CardData;

// How long a card stays there, "01:02:05"; "" for one that is well or will be at any moment.
std::string TreatmentClock(const CardData& card);

// The soldier cards in the hospital, in the order in which they came. The server is told when the time of
// one is over, until it answers with the healed card.
class RecoveryManager : public OfAccount {
 public:
  void ResetData();

  void AddItem(const std::string& card, std::int64_t treatEndTime);  // or it stays until another time
  void TreatHandler(const std::string& card);                        // it leaves
  void Update();  // tells the server at once of those whose time is over

  int GetCount() const;                      // of those whose time isn't over
  std::int64_t GetLastTreatEndTime() const;  // of the one who stays longest; 0 when there is none
  // In diamonds, for healing all of them now, or one. 0 while the server's time is unknown.
  std::int64_t GetTotalCost() const;
  static std::int64_t GetCost(std::int64_t treatEndTime);
  // Asks the player, who may still refuse. The callback hears of success. Does nothing while the server's
  // time is unknown.
  void FinishAll(std::function<void()> callback);

 private:
  struct RecoveryItem {
    std::string card;
    std::int64_t treatEndTime = 0;  // milliseconds since 1970
    bool isOver = false;
    Scope timer;
  };
  void End(RecoveryItem& item);
  void TellAgain();

  std::list<RecoveryItem> treatSoldierList_;
  Scope again_;
};

}  // namespace game
