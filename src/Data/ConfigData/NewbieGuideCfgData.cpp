/*
 * Sorts the steps of the guide into phases and groups when the table is read, and finds where an
 * interrupted run resumes. The lookups return views into these lists, which hold until the next
 * read. RollBack and CanRollBack both work on the group that a step names in its own row.
 */
#include "Data/ConfigData/NewbieGuideCfgData.h"

#include <algorithm>

namespace game {

using Steps = NewbieGuideCfgData::Steps;

void NewbieGuideCfgData::OnRead() {
  // Without this a second read would append its steps to the old ones.
  phases_.clear();
  groups_.clear();
  for (Row step : Ascending()) {
    phases_[step.Text("phase")].push_back(step);
    groups_[step.Text("groupId")].push_back(step);
  }
  // Kept from here on, so that the getters need no search. FirstOf goes through the table itself
  // and not through the sorted lists.
  drawCardId_ = FirstOf(E_NewbieGuide_Type::DrawCard);
  recoveryId_ = FirstOf(E_NewbieGuide_Type::Recovery);
}

Steps NewbieGuideCfgData::Find(const Lists& lists, const std::string& id) {
  const auto found = lists.find(id);
  return found == lists.end() ? Steps() : found->second;
}

Steps NewbieGuideCfgData::GetPhaseById(const RowId& phase) const { return Find(phases_, phase.text); }
Steps NewbieGuideCfgData::GetGroupById(const std::string& group) const { return Find(groups_, group); }

Steps NewbieGuideCfgData::GetGuidesById(const RowId& step) const {
  const Row row = Get(step);
  return row ? GetPhaseById(row.Text("phase")) : Steps();
}

Steps NewbieGuideCfgData::GroupOf(const RowId& step) const {
  const Row row = Get(step);
  return row ? GetGroupById(row.Text("groupId")) : Steps();
}

bool NewbieGuideCfgData::CanRollBack(const RowId& step) const {
  const Steps group = GroupOf(step);
  // An empty group gives false, and group[0] is then never touched.
  return std::ranges::any_of(group,
                             [&](const Row& other) { return other.Text("phase") != group[0].Text("phase"); });
}

std::optional<std::string> NewbieGuideCfgData::RollBack(const RowId& step) const {
  const Steps group = GroupOf(step);
  if (group.empty()) return {};
  std::size_t first = 0;
  // Ends at the step itself, which its own group contains. In a group A, CreateRole, C, D a
  // rollback from D leads to C, but one from CreateRole still leads to A.
  for (std::size_t i = 0; group[i].Key() != step.text; ++i)
    if (group[i].Kind<E_NewbieGuide_Type>("type") == E_NewbieGuide_Type::CreateRole) first = i + 1;
  return group[first].Key();
}

std::optional<std::string> NewbieGuideCfgData::FirstOf(E_NewbieGuide_Type type) const {
  for (const Row& step : *this) {
    if (step.Kind<E_NewbieGuide_Type>("type") == type) return step.Key();
  }
  return {};
}

}  // namespace game
