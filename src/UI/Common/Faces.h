#pragma once

#include "Data/ConfigData/Goods.h"
#include "UI/Common/CardWidgets.h"
#include "UI/List.h"

// What cards, generals, equipment and all other goods look like. Each window has some of these widgets, under
// names of its own:
//
//   struct RewardItem : ui::View {
//     ItemFace reward{this, {.icon = "RewardIcon", .count = "RewardCount"}};
//   };
//
//   view.rewards.Fill(goods, [](RewardItem& cell, const Goods& goods) { cell.reward.Show(goods); });
//   On("TASK_REW1", view.rewards, [](const RewardItem& cell, const host::Object& widget) {
//     UIToolTips::ShowCommonForDropType(widget, cell.reward.goods);
//   });
namespace game {

struct CardData;
struct EquipPropertyInfo;
struct GeneralData;

struct ItemFace {
  struct Names {
    std::string_view icon = ui::none, background = ui::none, name = ui::none, count = ui::none;
  };

  ui::View* in;
  Names names;
  ui::Sprite icon{in, names.icon}, background{in, names.background};
  ui::Label name{in, names.name}, count{in, names.count};
  Goods goods{};  // that it shows

  // The rule colours the background by the star. Without one it stays as it is.
  void Show(const Goods& shown, SetBackground color = GlobalFunction_SetSoldierBgColor);
};

struct SoldierFace {
  struct Names {
    std::string_view icon = ui::none, background = ui::none, name = ui::none, level = ui::none;
    std::string_view grade = ui::none, type = ui::none;  // "Green", "Rifleman"
  };

  ui::View* in;
  Names names;
  ui::Sprite icon{in, names.icon}, background{in, names.background};
  ui::Label name{in, names.name}, level{in, names.level}, grade{in, names.grade}, type{in, names.type};

  void Show(const CardData& card);
  void Clear();
};

struct GeneralFace {
  struct Names {
    std::string_view icon = ui::none, head = ui::none, nation = ui::none, name = ui::none;
    // Layouts call the label of his attack "m_Blood" and that of his health "m_Attack".
    std::string_view level = ui::none, attack = ui::none, health = ui::none;
    std::string_view stars = ui::none, skills = ui::none;  // "m_Sprite" for m_Sprite1 to m_Sprite5
    // The mark of his army with its number, and that of an army of another mode.
    std::string_view team = ui::none, teamNumber = ui::none, otherTeam = ui::none;
  };

  ui::View* in;
  Names names;
  ui::Sprite icon{in, names.icon}, head{in, names.head}, nation{in, names.nation};
  ui::Label name{in, names.name};
  ui::Label level{in, names.level}, attack{in, names.attack}, health{in, names.health};
  ui::Row<ui::Object, 5> stars{in, names.stars};
  ui::Row<ui::Sprite, 3> skills{in, names.skills};
  ui::Object team{in, names.team}, otherTeam{in, names.otherTeam};
  ui::Label teamNumber{in, names.teamNumber};

  void Show(const GeneralData& general);
};

// Equipment of soldier cards.
struct EquipFace {
  struct Names {
    std::string_view icon = ui::none, name = ui::none;
    std::string_view place = ui::none, quality = ui::none;  // backgrounds
    std::string_view button = ui::none;                     // has the look of the quality, too
  };

  ui::View* in;
  Names names;
  ui::Sprite icon{in, names.icon}, place{in, names.place}, quality{in, names.quality};
  ui::Label name{in, names.name};
  ui::Button button{in, names.button};

  void Show(const Row& kind);
  void Clear();
};

// What the suit of a kind of equipment gives; empty for one without a suit.
struct SuitFace {
  struct Names {
    std::string_view name = ui::none, two = ui::none, four = ui::none;
  };

  ui::View* in;
  Names names;
  ui::Label name{in, names.name}, two{in, names.two}, four{in, names.four};

  void Show(const Row& kind);
};

// A line of what a piece gives.
struct EquipPropertyItem : ui::View {
  ui::Sprite icon{this, "property_icon_sp"};
  ui::Label name{this, "property_desc_lbl"}, value{this, "property_value_lbl"};

  void Show(const EquipPropertyInfo& property);
};

}  // namespace game
