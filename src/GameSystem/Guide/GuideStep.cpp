/*
 * Turns a row of the guide's table into typed fields once, so that a run needn't read columns by
 * name in every frame. The column completeParam serves twice: as the values of the completion and,
 * when it is "-1", as the sign that no report is needed.
 */
#include "GameSystem/Guide/GuideStep.h"

namespace game {

GuideStep::GuideStep(const Row& row)
    : type(row.Kind<E_NewbieGuide_Type>("type")),
      touch(row.Kind<E_NewbieGuide_OpType>("opType")),
      window(row.Id("ui").value_or("")),
      target(row.Id("opParam") ? row.List("opParam") : std::vector<std::string>()),
      condition(row.Kind<E_Logic_Condition_Type>("condition")),
      trigger(row.Kind<E_Condition_Type>("triggerScript"), row.List("triggerParam")),
      completion(row.Kind<E_Condition_Type>("completeScript"), row.List("completeParam")),
      completeSection(row.Id("completeSection") ? std::optional(row.Whole("completeSection")) : std::nullopt),
      script(row.Kind<E_Logic_Script>("fronttriggerScript")),
      scriptParam(row.Text("fronttriggerParam")),
      needsReport(row.Text("completeParam") != "-1"),
      keepsCover(row.Text("ishide") == "-1") {}

}  // namespace game
