#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Framework/LuaEventManager.h"
#include "Framework/SimpleTimer.h"
#include "GameSystem/OpenQuestions.h"

namespace protomessage {
class SCArenaMemberDetail;
class SCEnterArena;
}  // namespace protomessage

namespace game {

struct BattleEntry;

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> ARENA_CHALLENGELIST_UPDATE{"ARENA_CHALLENGELIST_UPDATE"};  // others can be met
// The player's points and records are new.
inline const Event<> ARENA_CHALLENGERECORD_UPDATE{"ARENA_CHALLENGERECORD_UPDATE"};
}  // namespace GLOBAL_EVENT_SEVERMSG

// A fight in which somebody else attacked the player.
struct ArenaLog {
  std::string report;  // names its replay
  std::string attacker, attackerName, time;
  std::int64_t oldIntegral, newIntegral;  // the player's points
};

// How a fight has moved the player's points.
struct IntegralChange {
  std::int64_t before = 0, after = 0;
  std::string name;  // of the opponent
};

// The arena, where players fight each other's armies for points: the player's own place in it, his keys, each
// of which is a fight, and the season.
class ArenaManager : public OfAccount {
 public:
  void ResetData();

  void InitArena(const protomessage::SCArenaMemberDetail& self);  // at a login
  void Ask();                                                     // the server for all that EnterArena takes
  void EnterArena(const protomessage::SCEnterArena& arena);
  void SetSelfInfo(const protomessage::ArenaMemberInfo& self);  // all but the army
  void SetSeason(int season);                                   // 0: the last one is over

  bool IsSelfKnown() const { return self_.isKnown; }
  std::int64_t integral() const { return self_.integral; }  // points
  int winTimes() const { return self_.winTimes; }
  const std::vector<ArenaLog>& ChallengeRecords() const { return challengeRecords_; }  // the latest first

  Army AttackArmy() const;                     // those whom the player still has
  void SendTeamChangeMsg(Army army);           // he attacks with that one from now on
  static void EnterBattle(BattleEntry fight);  // from the arena's screens

  // Seconds until all keys are back; 0 when they are, or while the server's time is unknown.
  double GetKeyFullTime() const;
  // Seconds until the season ends, 0 after it. None while that is unknown.
  std::optional<double> GetSeasonTime() const;

  bool isRemind = false;              // the player hasn't fought in this season
  IntegralChange IntegralChangeInfo;  // of the last fight, or of the replay

  // ---- No screen shows these yet ----

  std::vector<BattlePlayerTeamData> Challenge;  // who can be met, and the armies that defend them
  const BattlePlayerTeamData* GetChallengeItemData(const std::string& player) const;
  int CanChallengeCount = 5;  // one more with each purchase of keys
  bool CanChallenge() const { return CanChallengeCount > 0; }
  int ectypeCount = 0, arenaCount = 0;  // fights of the day

 private:
  void UpdateKeyNoticeTimer();

  struct Self {
    bool isKnown = false;
    std::int64_t integral = 0, lastResetTime = 0;  // since when the missing keys come back, as a server time
    int winTimes = 0;
  };
  Self self_;
  Army attackArmy_;
  OpenQuestions questions_;
  std::vector<ArenaLog> challengeRecords_;
  int season_ = 0;
  std::optional<double> seasonEnd_;  // milliseconds since 1970
  bool isSeasonNoticed_ = false;     // once a run
  std::unique_ptr<SimpleTimer> keyTimer_;
};

// The tier of so many points: the first whose score they don't exceed, or else the last.
Row GetArenaTier(std::int64_t integral);

}  // namespace game
