/*
 * Shows what the season's end pays at the player's present tier, and the goods of the honour shop.
 * The goods depend on the shop table alone, so OnInit fills them once; score, wins and reward
 * follow the player and are read from ArenaManager at each showing.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/StageTables.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/ShopManagerImp.h"
#include "UI/Common/CardWidgets.h"
#include "UI/List.h"
#include "Windows/Arena/ArenaRank.h"
#include "Windows/Armies/UI_Single_EditorTeam.h"

namespace game {

namespace {

using enum UI_Shop_Controller_ShopPage;

struct GoodsItem : ui::View {
  ui::Sprite background{this}, icon{this, "_icon"};
  ui::Label cost{this, "_cost"};

  void Show(const Row& item) {
    SetIconWithAtlasResourceMapping(icon, item.Icon("icon"));
    cost.SetText(item.Text("price"));
    GlobalFunction_SetRewardBgColor(background, item.Whole("star"));
  }
};

struct View : ui::View {
  ArenaRank rank{this};
  ui::Label nextScore{this, "m_Next_Rank_Current"}, wins{this, "m_win_Session"},
      reward{this, "m_Residue_Time"};
  ui::ScrollView scroll{this, "m_ScrollView"};
  ui::List<GoodsItem> goods{this, "m_item"};
};

std::vector<Row> HonourGoods() {
  std::vector<Row> goods;
  // Keeps the table's order. Rows of the honour shop are left out only when is_preview is -1;
  // other values let them in.
  for (const Row& item : The<ShopNew>())
    if (item.Kind<UI_Shop_Controller_ShopPage>("shop_type") == Honroshop && item.Whole("is_preview") != -1)
      goods.push_back(item);
  return goods;
}

// What the season's end brings to a tier, in military exploit.
std::int64_t HonourOf(const Row& tier) {
  // The first gift of exploit decides and later ones are not added: gifts of 300 and 50 exploit
  // yield 300. A tier whose gift holds none yields 0.
  for (const Goods& gift : The<GeneralGiftInfo>().GetGoods(tier.Text("gift")))
    if (gift.type == E_ItemType::Exploit) return gift.count;
  return 0;
}

}  // namespace

// What there is to win in a season, and what it buys.
class UI_Arena_Preview final : public ui::Window<View> {
  void OnInit() override {
    view.goods.Fill(HonourGoods(), &GoodsItem::Show);
    // Comes after the filling, so that the list starts from its beginning with the goods in place.
    view.scroll.ResetPosition();
  }

  void Events() override {
    On("UI_ARENA_PREVIEW_BACK_BTN", [] { UI_Single_EditorTeam_ShowTab("UI_Arena_Rank"); });
    On("UI_ARENA_PREVIEW_SHOP_BTN", [] { The<ShopManagerImp>().ShowShop(Honroshop); });
  }

  void OnShow() override {
    const Row tier = GetArenaTier(The<ArenaManager>().integral());
    const Row next = The<RankInfoList>().Find(tier.Whole("id") + 1);
    // Tiers follow each other by id, so tier 3 looks for 4. Where no such row exists, as at the
    // top, the tier's own score is shown.
    view.nextScore.SetText((next ? next : tier).Text("score"));
    view.wins.SetText(std::to_string(The<ArenaManager>().winTimes()));
    // The reward belongs to the tier already reached, not to the next one whose score stands
    // beside it.
    view.reward.SetText(std::to_string(HonourOf(tier)));
  }
};

template ui::WindowBase& ui::Listed<UI_Arena_Preview>();

}  // namespace game
