/*
 * Collects the loot of finished farming runs in one window and hands their ids to onhookManger
 * when it closes. Results that arrive while it is open are joined with those on display, so OnHide
 * passes on all of them together. During a battle no window opens, and the runs are passed on at
 * once.
 */
#include "Windows/Campaign/UI_Onhang_Clearn.h"

#include <algorithm>
#include <tuple>

#include "Battle/BattleEntry.h"
#include "GameSystem/onhookManger.h"
#include "Windows/Common/RewardList.h"

namespace game {

namespace {

struct View : ui::View {
  RewardList loot{this, "m_Grid", UIPrefabDefines::pathOnhookResultItem};
};

struct Given {
  std::vector<std::int64_t> runs;
  std::vector<Goods> drops;
  std::int64_t gold = 0;
};

// The count is left out, so drops that differ only in it are of one kind.
auto KindOf(const Goods& goods) { return std::tuple(goods.type, goods.id, goods.star, goods.color); }

// Each kind once, in the order in which they came first.
std::vector<Goods> Merge(const std::vector<Goods>& drops) {
  std::vector<Goods> merged;
  for (const Goods& drop : drops) {
    // Three drops with counts 2, 1 and 3, the first and last of one kind, become two entries with
    // 5 and 1.
    const auto same = std::ranges::find(merged, KindOf(drop), KindOf);
    if (same == merged.end()) {
      merged.push_back(drop);
    } else {
      same->count += drop.count;
    }
  }
  return merged;
}

}  // namespace

// The loot of armies that have farmed.
class UI_Onhang_Clearn final : public ui::Window<View, Given> {
  void Events() override {
    for (const char* id : {"ONHANGCLEAN_SURE_BUTTON", "ONHANGCLEAN_BACK_BUTTON"}) On(id, [this] { Hide(); });
  }

  void OnShow() override {
    view.loot.InitServerRewardList(ResolveServerResourceReward(given.gold), given.drops);
  }

  void OnHide() override { The<onhookManger>().RefreshHookInfo(given.runs); }
};

void UI_Onhang_ClearnInitdata(std::vector<std::int64_t> runs, std::vector<Goods> drops, std::int64_t gold) {
  if (IsFighting()) return The<onhookManger>().RefreshHookInfo(runs);
  if (ui::IsShown<UI_Onhang_Clearn>()) {
    // The older results go in front, so what the player is looking at keeps its place. Their runs
    // must come along too, because Show replaces given and OnHide would no longer know of them.
    const Given& unseen = The<UI_Onhang_Clearn>().given;
    runs.insert(runs.begin(), unseen.runs.begin(), unseen.runs.end());
    drops.insert(drops.begin(), unseen.drops.begin(), unseen.drops.end());
    gold += unseen.gold;
  }
  ui::Show<UI_Onhang_Clearn>({std::move(runs), Merge(drops), gold});
}

template ui::WindowBase& ui::Listed<UI_Onhang_Clearn>();

}  // namespace game
