#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "Data/ConfigData/Goods.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Global/IdCount.h"

namespace google::protobuf {
class Message;
}

namespace game {

class BattleScene;
class BattleUnitActor;

enum class E_BATTLE_POPUP_TYPE { Task = 1, Level };

struct BattlePopupEvent {
  E_BATTLE_POPUP_TYPE type;
  std::string task;
};

// Who has won a battle, how well, and what the server and the player are told of it.
class BattleResult {
 public:
  explicit BattleResult(BattleScene& battle) : battle_(battle) {}

  void Listen();  // for what the player wins meanwhile

  // The last call before the battle is over counts. One that comes before its start ends it there.
  void SetBattleResult(bool isWin);
  bool GetBattleResult() const { return isWin_.value_or(false); }
  bool IsDecided() const { return isWin_.has_value(); }
  void GameOver();                           // judges the stars and tells the server
  bool IsShown() const { return isShown_; }  // to the player

  struct Stars {
    int count = 0;
    std::array<bool, 3> won{};
  };
  const Stars& GetStarInfo() const { return starInfo_; }

  // The player's losses by card.
  struct Loss {
    std::string CardID;
    std::vector<IdCount> soldiers;  // by their kind
    int count = 0;                  // of all kinds
    double treatTime = 0;           // seconds in the hospital, known once the battle is over
  };
  void CountLoss(const BattleUnitActor& unit);
  const std::vector<Loss>& deadSoldiers() const { return deadSoldiers_; }

  StageRecord GetRecord() const;     // of this battle so far, without stars
  std::vector<Goods> dropItemInfos;  // what the server gives for it, and the gold
  std::int64_t goldNum = 0;

  // What the player is shown after the result, one a call: first those of tasks.
  bool HasPopups() const { return !resultPopupEvents_.empty(); }
  std::optional<BattlePopupEvent> NextPopup();

 private:
  void SendBattleDataToSever();
  template <class Reply>
  void SendAndWait(const google::protobuf::Message& result);
  void ShowResultLate();
  void ShowResultUI();  // once

  BattleScene& battle_;
  std::optional<bool> isWin_;  // none before it is decided
  bool isOver_ = false, isShown_ = false;
  Stars starInfo_;
  std::vector<Loss> deadSoldiers_;
  std::deque<BattlePopupEvent> resultPopupEvents_;
};

}  // namespace game
