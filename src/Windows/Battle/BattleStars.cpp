/*
 * Lists the three star conditions of a campaign stage and recolours them as the battle goes on.
 * OnShow reads the conditions and judges the one on arms at once, while limits on time and
 * spending are stored for later. Time is then compared at each update, spending at each change of
 * population.
 */
#include "Windows/Battle/BattleStars.h"

#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Battle/Rules/StageStars.h"
#include "Data/ConfigData/StageStarInfo.h"
#include "Data/ConfigData/StageTables.h"

namespace game {

using enum StageClearance;

void BattleStars::Events() {
  On("UI_BATTLE_STAR_ONCLICK", [this] {
    isOpen_ = !isOpen_;
    isOpen_ ? slide_.PlayForward() : slide_.PlayReverse();
  });
  scope.On(UI_Battle_Event::UPDATE_POPULATION, [this](const PopulationChange&) {
    if (!gold_) return;
    const auto spent = The<SceneManager>().Battle()->selfPlayerData.supplyCount;
    // Spending exactly the limit keeps the star: with a limit of 500, 500 is fine and 501 breaks
    // it.
    if (double(spent) > gold_->most) Mark(gold_->star, false);
  });
}

void BattleStars::OnShow() {
  isOpen_ = false;
  // Cleared before the early return below, so that limits from an earlier stage are not judged in
  // a battle without stars.
  time_ = gold_ = std::nullopt;
  const BattleScene* battle = The<SceneManager>().Battle();
  const bool hasStars =
      battle && battle->entry.IsCampaign() && battle->entry.battleMode != E_BATTLE_MODE::FirstBattle;
  panel_.SetActive(hasStars);
  // An empty row covers both a battle without stars and a stage that the table doesn't have.
  const Row stage = hasStars ? The<LevelInfo>().Find(battle->entry.stage) : Row();
  if (!stage) return;

  stars_[0].SetActive(true);
  const auto conditions = StarConditions(stage);
  for (int star = 0; star < 3; ++star) {
    const std::string& id = conditions[star];
    texts_[star].SetText(The<StageStarConfig>().GetStarDescriptByStarID(id));
    // The first star gets its text but no condition, so nothing here can mark it as broken.
    const Row condition = star > 0 ? The<StageStarConfig>().Find(id) : Row();
    if (!condition) continue;
    const auto kind = condition.Kind<StageClearance>("type");
    const Condition limit{star, condition.Number("value")};
    if (kind == limitTime) time_ = limit;
    if (kind == limitConsumption) gold_ = limit;
    // This one depends on the cards brought along, so no limit is stored for it.
    if (kind == limitArms)
      Mark(star,
           limitSoliderType(condition, {.cards = battle->selfPlayerData.battlePlayerTeamData.cardList}));
  }
}

void BattleStars::Update() {
  if (time_) Mark(time_->star, The<SceneManager>().Battle()->GetTime() <= time_->most);
}

void BattleStars::Mark(int star, bool isKept) {
  constexpr host::Color green{124 / 255., 248 / 255., 130 / 255.}, red{1, 68 / 255., 68 / 255.};
  stars_[star].SetActive(isKept);
  texts_[star].SetColor(isKept ? green : red);
}

}  // namespace game
