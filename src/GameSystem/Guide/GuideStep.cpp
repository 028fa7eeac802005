#include "GameSystem/Guide/GuideStep.h"

namespace game {

namespace {

// The key of a drag also has the actor to whom it leads.
std::vector<std::string> TargetKey(const Row& row, bool isDrag) {
  if (!row.Id("opParam")) return {};
  std::vector<std::string> key = row.List("opParam");
  if (isDrag) key.resize(1);
  return key;
}

}  // namespace

GuideStep::GuideStep(const Row& row)
    : type(row.Kind<E_NewbieGuide_Type>("type")),
      isDrag(row.Kind<E_NewbieGuide_OpType>("opType") == E_NewbieGuide_OpType::Drag),
      window(row.Id("ui").value_or("")),
      target(TargetKey(row, isDrag)),
      condition(row.Kind<E_Logic_Condition_Type>("condition")),
      trigger(row.Kind<E_Condition_Type>("triggerScript"), row.List("triggerParam")),
      completion(row.Kind<E_Condition_Type>("completeScript"), row.List("completeParam")),
      completeSection(row.Id("completeSection") ? std::optional(row.Whole("completeSection")) : std::nullopt),
      script(row.Kind<E_Logic_Script>("fronttriggerScript")),
      scriptParam(row.Text("fronttriggerParam")),
      needsReport(row.Text("completeParam") != "-1"),
      keepsCover(row.Text("ishide") == "-1") {}

}  // namespace game
