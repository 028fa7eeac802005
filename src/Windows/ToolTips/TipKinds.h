/*
 * Ties the tooltip panels to the widgets of the window by name: a Part is given the name of its
 * root, and its members the names of the widgets they stand for. The strings must match the
 * prefabs exactly, odd spellings included. The window holds one of each Part and calls its Show
 * with the data, while the two plain views are entries that a panel repeats for its skills or
 * goods.
 */
#pragma once

#include "UI/Common/Faces.h"
#include "UI/Part.h"

// The panels of a tooltip, one for each kind of thing.
namespace game {

struct GeneralSkillDisplay;

struct UISoldierTip : ui::Part {
  explicit UISoldierTip(ui::View* window) : Part(window, "m_SoldierTips") {}
  void Show(const CardData& data);

  SoldierFace card{this,
                   {.icon = "m_Icon",
                    .background = "m_Quality",
                    .name = "m_Soldier_Name",
                    .grade = "m_Soldier_Property",
                    .type = "m_Class"}};
  ui::Label source{this, "m_Gets_Soldier_From"};
  ui::Label health{this, "m_health"}, attack{this, "m_attack"}, attackSpeed{this, "m_attackspeed"};
  ui::Label range{this, "m_range"}, cost{this, "m_cost"}, treatTime{this, "m_time"};
  ui::Label population{this, "m_population"}, members{this, "m_memberNum"};
};

struct UIEquipTip : ui::Part {
  explicit UIEquipTip(ui::View* window) : Part(window, "m_EquipTips") {}
  // The level is passed beside the row because the row describes a kind of equipment and not a
  // single piece.
  void Show(const Row& kind, int itsLevel);

  EquipFace equip{this,
                  {.icon = "icon_sp", .name = "name_lbl", .place = "Equip_Bg", .quality = "Equip_Quaily"}};
  ui::Label level{this, "level_lbl"}, grade{this, "desc_lbl"}, source{this, "m_Gets_Equip_From"};
  // A single place, for the main property; Show writes to properties[0] alone.
  ui::Row<EquipPropertyItem, 1> properties{this, "property_info"};
  SuitFace suit{this, {.name = "suit_title", .two = "suit2_lbl", .four = "suit4_lbl"}};
};

struct UIResourceTip : ui::Part {
  explicit UIResourceTip(ui::View* window) : Part(window, "m_ResourceTips") {}
  void Show(const Row& resource);

  ui::Label name{this, "m_Res_Name"}, description{this, "m_Res_Desc"}, source{this, "m_From"};
  // The quality sprite is bound only to be switched off, since Show gives a resource no quality.
  ui::Sprite icon{this, "m_Res_Icon"}, quality{this, "m_Res_Quality"};
};

struct UIGeneralSkill : ui::View {
  ui::Sprite icon{this, "Skill_Icon"};
  ui::Label title{this, "Skill_Title"}, description{this, "Skill_Desc"};
  void Show(const GeneralSkillDisplay& skill);
};

struct UIGeneralTip : ui::Part {
  explicit UIGeneralTip(ui::View* window) : Part(window, "m_GeneralTips") {}
  void Show(const GeneralData& data);

  // Health goes into the widget called "m_general_speed", whatever that name suggests.
  GeneralFace general{this,
                      {.head = "m_general_icon",
                       .name = "m_general_name",
                       .level = "m_general_level",
                       .attack = "m_general_attack",
                       .health = "m_general_speed",
                       .stars = "m_star"}};
  ui::Label nation{this, "m_general_desc"};
  ui::Row<UIGeneralSkill, 3> skills{this, "m_Skill"};
};

// One entry of the gift grid, made from the prefab that the list in UIGiftTip names.
struct GiftItem : ui::View {
  ItemFace item{this, {.icon = "Icon", .background = "Quality", .name = "Name"}};
  void Show(const Goods& goods);
};

struct UIGiftTip : ui::Part {
  explicit UIGiftTip(ui::View* window) : Part(window, "m_GiftTips") {}
  void Show(const Row& gift, const Row& shopItem);  // without a shop item it is not for sale
  void Events() override;

  ui::Label name{this, "m_Gift_Name"}, price{this, "m_Gift_Price"}, cash{this, "m_coin_label"};
  // At most one of the cash label and the money icon is on for a gift that is for sale.
  ui::Sprite icon{this, "m_Gift_Icon"}, money{this, "m_Coin_Icon"};
  ui::Button buy{this, "m_Gift_BuyBtn"};
  ui::DynamicList<GiftItem> goods{this, "m_Gift_Grid", "UI/Prefab/Gift_Item"};
  // The shop row of the last Show, kept for the buy button. It is empty while the gift is not for
  // sale, and then the button is hidden.
  Row offer;
};

struct UIBuffTip : ui::Part {
  explicit UIBuffTip(ui::View* window) : Part(window, "m_BuffTips") {}
  void Show(const Row& buff);

  ui::Row<ui::Sprite, 2> icons{this, "m_buff_Icon"};
  // The values are bound but not used: Show sets their count to zero and describes a buff by icon
  // and name.
  ui::Row<ui::Label, 2> names{this, "m_buff_Label"}, values{this, "m_buff_Value"};
};

}  // namespace game
