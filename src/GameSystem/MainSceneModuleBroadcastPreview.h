#pragma once

#include <string>
#include <vector>

#include "Data/Table.h"
#include "Framework/LuaEventManager.h"

namespace game {

enum class NoticeKind { AutoFight = 1, GeneralUpgrade, Treat, ArenaSeason, ArenaKeyFull };

struct Notice {
  NoticeKind kind;
  std::string content;     // takes the place in the text of its kind
  IconPair icon, icon_bg;  // unless its kind has pictures of its own
};

namespace GLOBAL_EVENT_CLIENT {
inline const Event<> MODULE_REMINDER_ADDED{"EVENT_CLIENT_MODULE_REMINDER_ADDED"};
}

// Notices of what was completed while the player was busy elsewhere: one of each kind, in the order in which
// they came. One stays until the player follows it.
class MainSceneModuleBroadcastPreview : public OfAccount {
 public:
  // Nothing for a general or a card that is unknown.
  void AutoFightNotice(const std::string& general, const std::string& army);
  void GeneralUpgradeNotice(const std::string& general);
  void TreatNotice(const std::string& card);
  void ArenaSeasonNotice() { AddData({.kind = NoticeKind::ArenaSeason}); }
  void ArenaKeyFullNotice() { AddData({.kind = NoticeKind::ArenaKeyFull}); }

  void RemoveData(NoticeKind kind);
  void Reset();

  // The one that the player looks at, and the way to the others, round and round.
  const Notice* Current() const;  // null when there is none
  int Position() const { return position_ + 1; }
  int Count() const { return int(notices_.size()); }
  void Step(int by);  // 1 or -1

  // Whether some have come since the player looked last.
  bool GetRedDotFlag() const { return isNew_ && !notices_.empty(); }
  void SetRedDotFlag(bool on) { isNew_ = on; }

 private:
  void AddData(Notice notice);

  std::vector<Notice> notices_;
  int position_ = 0;
  bool isNew_ = false;
};

}  // namespace game
