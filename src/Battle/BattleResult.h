#pragma once

#include <array>
#include <deque>
#include <string>
#include <vector>

namespace google::protobuf {
class Message;
}

namespace game {

class BattleScene;
class BattleUnitActor;

enum class E_BATTLE_POPUP_TYPE { Task = 1, Level };

// Who has won a battle, how well, and what the server and the player are told of it.
class BattleResult {
 public:
  explicit BattleResult(BattleScene& battle) : battle_(battle) {}

  void Listen();  // for what the player wins meanwhile

  // The last call before the battle is over counts. One that comes before its start ends it there.
  void SetBattleResult(bool isWin);
  bool GetBattleResult() const { return isWin_; }
  bool IsDecided() const { return isDecided_; }
  void GameOver();  // judges the stars and tells the server

  struct Stars {
    int count = 0;
    std::array<bool, 3> won{};
  };
  const Stars& GetStarInfo() const { return starInfo_; }

  // The player's losses by card.
  struct Loss {
    std::string CardID, templateID;  // the card, and the first of its soldiers who fell
    int count = 0;
  };
  void CountLoss(const BattleUnitActor& unit);
  const std::vector<Loss>& deadSoldiers() const { return deadSoldiers_; }

  bool ShowResultPopupUI();  // the next one that waits behind the result; false when there is none

 private:
  void SendBattleDataToSever();
  template <class Reply>
  void SendAndWait(const google::protobuf::Message& result);
  void ShowResultUI();

  struct BattlePopupEvent {
    E_BATTLE_POPUP_TYPE type;
    std::string task;
  };

  BattleScene& battle_;
  bool isWin_ = false, isDecided_ = false, isOver_ = false;
  Stars starInfo_;
  std::vector<Loss> deadSoldiers_;
  std::deque<BattlePopupEvent> resultPopupEvents_;
};

}  // namespace game
