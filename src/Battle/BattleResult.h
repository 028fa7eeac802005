#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <string>
#include <vector>

#include "Data/ConfigData/Goods.h"
#include "Data/PlayerData/stageDataManger.h"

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
  void GameOver();                           // judges the stars and tells the server
  bool IsShown() const { return isShown_; }  // to the player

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

  StageRecord GetRecord() const;     // of this battle so far, without stars
  std::vector<Goods> dropItemInfos;  // what the server gives for it, and the gold
  std::int64_t goldNum = 0;

  // ---- The way on ----

  // Whether anything follows a victory yet: a popup, an open stage, or the screen of another mode.
  bool CanGoOn() const;
  // The popups that wait, one a call: first those of tasks. Then the next stage, the map as long as that is
  // closed, or the screen of another mode.
  void ShowNextResultUI();
  void ShowModeUI() const;  // where the player has chosen this battle

 private:
  void SendBattleDataToSever();
  template <class Reply>
  void SendAndWait(const google::protobuf::Message& result);
  void ShowResultUI();
  bool ShowResultPopupUI();  // false when none waits

  struct BattlePopupEvent {
    E_BATTLE_POPUP_TYPE type;
    std::string task;
  };

  BattleScene& battle_;
  bool isWin_ = false, isDecided_ = false, isOver_ = false, isShown_ = false;
  Stars starInfo_;
  std::vector<Loss> deadSoldiers_;
  std::deque<BattlePopupEvent> resultPopupEvents_;
};

}  // namespace game
