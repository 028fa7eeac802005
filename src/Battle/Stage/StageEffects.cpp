/*
 * Turns text fields of the map into a list of deferred actions on the battle. The setters read a
 * field once, while the map is loaded, and store a closure through Add; Run later calls the
 * closures in turn. They hold names and values of their own, since the parsed fields may be gone
 * by then.
 */
#include "Battle/Stage/StageEffects.h"

#include "Battle/BattleScene.h"
#include "Framework/Guarded.h"
#include "Global/Geometry.h"
#include "Scenes/SceneFields.h"

namespace game {

namespace {

// Just "0" opens; other values close. What opening means is left to the caller's function.
void ForEachChange(const std::string& list, const std::function<void(bool opens, std::string name)>& add) {
  for (const std::string& text : SceneFields(list, '/')) {
    const SceneFields change(text, ',');
    add(change.Text(1) == "0", change.Text(2));
  }
}

}  // namespace

void StageEffects::Add(std::function<void(BattleScene&)> effect) { effects_.push_back(std::move(effect)); }

void StageEffects::SetBattleResult(const std::string& field) {
  if (field.empty()) return;
  Add([isWin = field == "0"](BattleScene& battle) { battle.result.SetBattleResult(isWin); });
}

void StageEffects::SetCounters(const std::string& list) {
  ForEachChange(list, [this](bool opens, std::string name) {
    const auto state = opens ? E_COUNTER_STATE::OPEN : E_COUNTER_STATE::CLOSE;
    // The name is looked up when the effect runs, so the counter may be created after this one is
    // read.
    Add([state, name](BattleScene& battle) { battle.counters.SetCounterState(name, state); });
  });
}

void StageEffects::SetTimers(const std::string& list) {
  ForEachChange(list, [this](bool opens, std::string name) {
    Add([opens, name](BattleScene& battle) {
      opens ? battle.timers.SetTimerOpen(name) : battle.timers.SetTimerClose(name);
    });
  });
}

void StageEffects::SetBornPoints(const std::string& list) {
  ForEachChange(list, [this](bool opens, std::string name) {
    SetBornPoint(name, opens ? E_BORNPOINT_STATE::ACTIVE : E_BORNPOINT_STATE::CLOSE);
  });
}

void StageEffects::SetBornPoint(const std::string& name, E_BORNPOINT_STATE state) {
  // Callers pass an optional field straight in, so a missing name must add no effect.
  if (name.empty()) return;
  Add([name, state](BattleScene& battle) { battle.bornPoints.SetBornPointState(name, state); });
}

void StageEffects::ReleaseSceneSkill(const SceneFields& skill, BattleScene& battle) {
  if (skill.size() == 0) return;
  battle.resources.InitEffectWithSkillID(skill.Text(1));
  // With "7001,30,0,0" the id is 7001 and the rest from the second item, "30,0,0", becomes the
  // point.
  Add([id = skill.Text(1), point = GlobalFunction_StringToVector3(skill.From(2))](BattleScene& battle) {
    battle.sceneSkills.ReleaseSceneSkill(id, point);
  });
}

void StageEffects::ShowTip(const std::string& text, E_BATTLE_WARNING_TYPE type) {
  if (text.empty()) return;
  Add([text, type](BattleScene&) { Brocast(UI_Battle_Event::BATTLE_WARNIONG_TIP_SHOW, text, type); });
}

void StageEffects::Run(BattleScene& battle) const {
  for (const auto& effect : effects_) Guarded([&] { effect(battle); });
}

}  // namespace game
