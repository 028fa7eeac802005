#pragma once

#include <functional>
#include <map>
#include <string>

#include "UI/Common/Faces.h"
#include "UI/Part.h"
#include "Windows/Armies/UI_SelectGeneral.h"
#include "Windows/Armies/UI_SelectSodier.h"

namespace game {

// An army as it is kept at the moment, and how the pickers change it.
struct EditedArmy {
  Army army;
  SoldierPicking soldiers;  // the panel gives it the cards
  GeneralPicking generals;
  bool isFree = false;  // to call its soldiers costs nothing
};

// What the screens call the widgets of a place for a card, and the buttons of the panel.
struct ArmyPanelNames {
  SoldierFace::Names card;
  std::string_view deleteButton, treated = ui::none;
  std::string_view pickSoldiers, pickGeneral, deleteSoldier;
};

class SoldierSlot final : public ui::Part {
 public:
  SoldierSlot(ui::View* panel, std::string_view name, const ArmyPanelNames& names);

  void Show(const std::string& id, bool canDelete);  // "" empties it
  const PlayerCardsData::Card& Card() const { return card_; }

 private:
  void Update() override;

  SoldierFace face_;
  ui::Object delete_;
  ui::Label treated_;
  PlayerCardsData::Card card_;
};

// An army on a screen that can edit it: its soldiers, its general, and what they add up to. The pickers open
// as tabs of that screen, and the panel shows what the player chooses there.
//
//   EditedArmy AttackArmy() {
//     return {.army = ..., .soldiers = {.save = ...}, .generals = {.appoint = ...}};
//   }
//
//   view.army.Show(AttackArmy);
class ArmyPanel final : public ui::Part {
 public:
  ArmyPanel(ui::View* window, ArmyPanelNames names) : Part(window), names_(std::move(names)) {}

  void Show(std::function<EditedArmy()> army);  // that one from now on
  void Refresh();                               // it has changed

  static bool IsPicking();
  static void ClosePickers();

 private:
  void Events() override;
  void OnResume() override;

  void RefreshUnlessPicking();
  void PickSoldiers();
  void PickGeneral();
  void ShowArmy(const Army& army, bool animate);
  void Light(bool soldiers, bool general);
  void TintPanel(const host::Object& panel, double light);

  ArmyPanelNames names_;
  std::function<EditedArmy()> army_;

  ui::Object soldierPanel_{this, "m_TeamGrid"}, generalPanel_{this, "m_General"};
  SoldierSlot slots_[5] = {{this, "m_Soldier1", names_},
                           {this, "m_Soldier2", names_},
                           {this, "m_Soldier3", names_},
                           {this, "m_Soldier4", names_},
                           {this, "m_Soldier5", names_}};
  ui::Object generalItem_{this, "m_generalItem"};
  GeneralFace general_{this,
                       {.icon = "m_GeneralIcon",
                        .nation = "m_Country",
                        .name = "m_GeneralName",
                        .level = "m_Level",
                        .attack = "m_Blood",
                        .health = "m_Attack",
                        .stars = "m_Sprite",
                        .skills = "m_SkillIcon",
                        .team = "m_TeamIcon",
                        .teamNumber = "m_TeamIndex",
                        .otherTeam = "m_TeamSpec"}};
  ui::Bound<host::LabelValueAnimation> force_{this, "m_TeamFightForce"}, cost_{this, "m_TeamAvConsume"};
  std::map<int, host::Color> colors_;  // of the labels in full light, by object
};

}  // namespace game
