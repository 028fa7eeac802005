/*
 * Announces a battle when its window opens and shows the cost of a called card as a coin that
 * rises and fades. In the arena both armies are filled in from the battle's player data, and there
 * GoldAnim does nothing.
 */
#include "Windows/Battle/Anim_Battle_PVP.h"

#include "Battle/BattleScene.h"
#include "UI/Common/Tweens.h"

namespace game {

void Anim_Battle_PVP::OnShow() {
  const BattleScene* battle = The<SceneManager>().Battle();
  if (!battle) return;
  const bool isArena = battle->entry.IsArena();
  arena_.SetActive(isArena);
  // Outside the arena, a battle in the mode FirstBattle shows neither of the two.
  stage_.SetActive(!isArena && battle->entry.battleMode != E_BATTLE_MODE::FirstBattle);
  if (!isArena) return;
  own_.army.Show(battle->selfPlayerData.battlePlayerTeamData);
  other_.army.Show(battle->opponentPlayerData.battlePlayerTeamData);
}

// It rises from the card. A second call takes the same coin.
void Anim_Battle_PVP::GoldAnim(const host::Object& card, std::int64_t gold) {
  if (The<SceneManager>().Battle()->entry.IsArena()) return;
  coin_.SetText("-" + std::to_string(gold));
  coin_.SetParent(card);
  // Zero is relative to the parent, so this has to follow SetParent to put the coin on the card.
  coin_.SetLocalPosition(host::Vec3(0));
  coin_.SetActive(true);
  Restart(rise_);
  Restart(fade_);
  Restart(pulse_);
  rise_.SetOnFinished(scope.Late([this] { coin_.SetActive(false); }));
}

}  // namespace game
