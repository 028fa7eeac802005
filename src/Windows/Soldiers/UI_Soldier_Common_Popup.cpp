/*
 * Shows how a card's level and four of its numbers have changed. UI_Soldier_Common_Popup_Data_Show
 * turns both cards into finished texts before the window opens, so the window holds no card and
 * works out nothing. OnShow then writes the texts into the labels.
 */
#include "Windows/Soldiers/UI_Soldier_Common_Popup.h"

#include "Data/Formulas/CardHelper.h"
#include "Data/Labels.h"
#include "UI/List.h"
#include "UI/Window.h"

namespace game {

namespace {

using Numbers = std::array<std::string, 4>;

struct View : ui::View {
  ui::Label headline{this, "m_title1"}, level{this, "m_title2"};
  ui::Row<ui::Label, 4> before{this, "m_prop#_lbl"}, after{this, "m_prop#1_lbl"};
};

Numbers NumbersOf(const CardData& card) {
  using enum E_PropertyType;
  const auto value = [&](E_PropertyType property) { return CardHelper::GetProperty(card, property); };
  // Attack and HpMax are rounded up, the other two are passed on as they are. Both cards go
  // through here, so the same place in before and after holds the same property.
  return {ToText(RoundUp(value(Attack))), ToText(RoundUp(value(HpMax))), ToText(value(AttackSpeed)),
          ToText(value(AttackDistance))};
}

struct Comparison {
  std::string level;
  Numbers before, after;
};

}  // namespace

class UI_Soldier_Common_Popup final : public ui::Window<View, Comparison> {
  void Events() override {
    On("SOLDIER_COMMON_ATT_INFO_CLOSE", [this] { Hide(); });
  }

  void OnShow() override {
    // Without a level there is no comparison to write, and the labels stay as they are.
    if (given.level.empty()) return;
    view.headline.SetText("New Level!");
    view.level.SetText("Level " + given.level);
    const auto write = [](const ui::Label& label, const std::string& text) { label.SetText(text); };
    view.before.Fill(given.before, write);
    view.after.Fill(given.after, write);
  }
};

void UI_Soldier_Common_Popup_Data_Show(const CardData& before, const CardData& after) {
  ui::Show<UI_Soldier_Common_Popup>({std::to_string(after.Level), NumbersOf(before), NumbersOf(after)});
}

template ui::WindowBase& ui::Listed<UI_Soldier_Common_Popup>();

}  // namespace game
