/*
 * Lists the soldier cards that a draw can bring. The caller's shop row travels with the window as
 * its given value; on opening, SoldiersOf turns it into cards through the card pools, and each
 * cell of the scrolling list draws one of them.
 */
#include "Windows/Shop/UI_Recruiting_Preview.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/Items.h"
#include "UI/Common/CardWidgets.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "host/Names.h"

namespace game {

namespace {

// The soldier picker's cell, without its marks.
struct PreviewItem : ui::View {
  ui::Sprite icon{this, "Sprite_kuang/Soldier_Icon"}, background{this, "Sprite_kuang"};
  ui::Label name{this, "Name"}, level{this, "Level"}, treated{this, "Treated"};
  ui::Object selectMark{this, "SelectMark"}, team{this, "TeamSprite"}, details{this, "DetailInfos"};
  ui::Object label{this, "Label"};

  void Show(const PoolItem& card) {
    // The cell comes from a prefab made for picking soldiers, so what only picking needs is turned
    // off on each Show.
    for (const host::Object& mark : {host::Object(level), host::Object(treated), host::Object(selectMark),
                                     host::Object(team), host::Object(details), host::Object(label)})
      mark.SetActive(false);
    SetIconWithAtlasResourceMapping(icon, GF_GetSoldierIcon(card.id, card.star));
    GlobalFunction_SetSoldierBgColor(background, card.star);
    name.SetText(GF_GetSoldierName(card.id, card.star));
  }
};

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ScrollView"};
  ui::DynamicList<PreviewItem> cards{this, "m_Grid", UIPrefabDefines::pathSelectSodierItem};
};

struct Given {
  Row draw;
};

std::vector<PoolItem> SoldiersOf(const Row& draw) {
  std::vector<PoolItem> soldiers;
  // The first field of each entry names a pool. Pools are read in the row's order and nothing is
  // merged, so a card in two of them is listed twice.
  for (const auto& entry : draw.Entries("weight", 1))
    for (PoolItem& item : The<CardPoolData>().GetItems(entry[0]))
      if (item.kind == PoolItem::Kind::SoldierCard) soldiers.push_back(std::move(item));
  return soldiers;
}

}  // namespace

class UI_Recruiting_Preview final : public ui::Window<View, Given> {
  void Events() override {
    On("TEAMSELECTSOLDIER_BACK_BTN", [this] { Hide(); });
  }

  void OnShow() override {
    // An empty row leaves the list untouched.
    if (!given.draw) return;
    view.cards.Fill(SoldiersOf(given.draw), &PreviewItem::Show);
    // After the new cards are in, so that the view starts at the beginning and not where it was
    // last scrolled to.
    view.scroll.ResetPosition();
  }
};

void Show_UI_Recruiting_Preview_Controller(const Row& draw) { ui::Show<UI_Recruiting_Preview>({draw}); }

template ui::WindowBase& ui::Listed<UI_Recruiting_Preview>();

}  // namespace game
