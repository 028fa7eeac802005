#pragma once

#include <optional>

#include "UI/Common/Faces.h"

namespace protomessage {
enum ProtoCurrency : int;
}

// What the shop sells, as its pages show it. Each kind of goods has a template of its own.
namespace game {

E_ItemType TypeOf(const Row& shopItem);
std::optional<protomessage::ProtoCurrency> MoneyOf(const Row& shopItem);

struct Offer : ui::View {
  struct Names {
    std::string_view name, price, money, buy, soldOut;
    std::string_view cash = ui::none;  // stands in for the money's picture
  };
  explicit Offer(const Names& names) : names(names) {}

  void Show(const Row& shown, const std::string& itsName);
  void CloseIfSoldOut();  // for as long as the page is open

  Names names;
  ui::Label name{this, names.name}, price{this, names.price};
  ui::Sprite money{this, names.money};
  ui::Button buy{this, names.buy};
  ui::Object soldOut{this, names.soldOut}, cash{this, names.cash};
  Row row;
};

struct GeneralOffer : Offer {
  GeneralOffer();
  void Show(const Row& shown);

  ui::Sprite icon{this, "Hero/m_heroIcon"}, star{this, "Hero/m_start"};
};

// Soldier cards, equipment, buffs, and new goods for the shop itself.
struct SoldierOffer : Offer {
  SoldierOffer();
  void Show(const Row& shown);
  void ShowEquip(const Row& kind);

  ui::Sprite background{this, "Soldier/SoldierIcon_Bg"}, icon{this, "Soldier/SoldierIcon_Bg/m_SoldierIcon"};
  ui::Object equipBackground{this, "Soldier/m_equipIcon_bg"};
  EquipFace equip{this,
                  {.icon = "Soldier/m_equipIcon_bg/Spritekuang/itemicon",
                   .name = "Soldier/m_SoldierName",
                   .place = "Soldier/m_equipIcon_bg/Spritekuang",
                   .quality = "Soldier/m_equipIcon_bg/SpriteBg"}};
  ui::Sprite buff{this, "Soldier/m_buffIcon_bg"}, refresh{this, "Sold_Out"};
  ui::Label timeLeft{this, "Soldier/timeLabel"};  // until new goods come by themselves
};

struct GiftOffer : Offer {
  GiftOffer();
  void Show(const Row& shown);

  ui::Sprite icon{this, "Recharge/m_itemIcon"}, bonusBackground{this, "Recharge/m_itemIcon/Sprite"};
  ui::Label bonus{this, "Recharge/m_itemIcon/Label"};
  ui::Object bestValue{this, "Recharge/m_Best_Value"};
};

}  // namespace game
