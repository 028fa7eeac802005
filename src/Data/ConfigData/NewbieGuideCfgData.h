#pragma once

#include <optional>
#include <span>
#include <unordered_map>

#include "Data/ConfigData/ConfigTable.h"

namespace game {

enum class E_NewbieGuide_Type {
  Forced = 1,
  WeakForced,
  NonForced,
  Battle,
  CreateRole,
  PassGuide,
  DrawCard,
  Recovery
};

enum class E_NewbieGuide_OpType { Tap = 1, LongTap, Drag };

// The steps that teach a new player. One run goes through the steps of a phase; a group starts over as a
// whole when it was left in its middle.
class NewbieGuideCfgData : public NamedTable<"guide", "guideId:{}is not in guide.txt"> {
 public:
  using Steps = std::span<const Row>;  // in the order of their ids as texts

  Steps GetPhaseById(const RowId& phase) const;
  Steps GetGroupById(const std::string& group) const;
  Steps GetGuidesById(const RowId& step) const;  // those of its phase

  bool CanRollBack(const RowId& step) const;  // whether its group spans phases
  // To the first of its group, or behind the creation of the role, which nobody does twice.
  std::optional<std::string> RollBack(const RowId& step) const;

  const std::optional<std::string>& GetDrawCardId() const { return drawCardId_; }
  const std::optional<std::string>& GetRecoveryId() const { return recoveryId_; }

 private:
  void OnRead() override;

  using Lists = std::unordered_map<std::string, std::vector<Row>>;
  static Steps Find(const Lists& lists, const std::string& id);
  Steps GroupOf(const RowId& step) const;
  std::optional<std::string> FirstOf(E_NewbieGuide_Type type) const;

  Lists phases_, groups_;
  std::optional<std::string> drawCardId_, recoveryId_;  // the guide asks for them in every frame
};

}  // namespace game
