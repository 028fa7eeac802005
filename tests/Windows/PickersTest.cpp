/*
 * Opens the picker of soldiers and the picker of a general over the base, and checks what each
 * tells its caller. The caller hands over callbacks: taps are reported at once through onChange or
 * onTap, while save and appoint wait for the OK button. The fixture keeps the reported soldiers
 * apart from the saved ones, so a case can tell a mere choice from a saved army.
 */
#include <fmt/ranges.h>

#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TextConfigMapping.h"
#include "Windows/Armies/UI_SelectGeneral.h"
#include "Windows/Armies/UI_SelectSodier.h"
#include "host/Widgets.h"
#include "tests/Play.h"

namespace game {

namespace {

// Any screen can have the pickers as its tabs; here it is the base.
class Pickers : public BasePlay {
 protected:
  // Overwrites the window, the cards and the three callbacks, and leaves the other rules to the
  // caller. The picker starts from army, so a second call in a case begins with what the last OK
  // saved.
  void PickSoldiers(SoldierPicking rules = {}) {
    rules.window = "MainUI_Win";
    rules.cards = army;
    rules.save = [this](const ArmyCards& cards) { army = cards; };
    rules.onChange = [this](const ArmyCards& cards) { shown = cards; };
    rules.onClose = [this] { ++closed; };
    ShowSelectSodier(rules);
  }

  // What stands on each cell of the list.
  static std::string Names(const char* label) {
    std::vector<std::string> names;
    for (const host::Object& cell : host::FindObject("m_Grid").GetChildList())
      if (cell.IsActive()) names.push_back(cell.FindChild(label).GetComponent<host::Label>().Text());
    return fmt::format("{}", fmt::join(names, ", "));
  }

  // army changes only through save or by the case itself; shown holds the last report of onChange
  // and stays empty if there was none.
  ArmyCards army = {"c2", "c1"}, shown;
  int closed = 0;
};

TEST_F(Pickers, OnlyOKSavesTheSoldiers) {
  PickSoldiers();
  // From c2 and c1, the first tap takes out c1 and the next adds c3 at the end.
  Tap("m_Grid[1]");
  Tap("m_Grid[3]");
  EXPECT_EQ(shown, (ArmyCards{"c2", "c3"}));
  // The second call finds c2 already gone and must change nothing.
  for (int i = 0; i < 2; ++i) DeleteSodierBtnDown("c2");
  EXPECT_EQ(shown, ArmyCards{"c3"});
  EXPECT_FALSE(host::FindObject("m_Grid").GetChild(1).FindChild("SelectMark").IsActive());
  shown.clear();
  Tap("m_Close_Btn");
  EXPECT_EQ(army, (ArmyCards{"c2", "c1"}));
  // The picker is closed, so the call must reach nobody: shown was emptied before and stays so.
  DeleteSodierBtnDown("c3");
  EXPECT_EQ(shown, ArmyCards());

  PickSoldiers();
  Tap("m_Grid[1]");
  Tap("m_OK_Btn");
  EXPECT_EQ(army, ArmyCards{"c2"});
  EXPECT_EQ(closed, 2);
}

TEST_F(Pickers, SoldiersAreListedByKind) {
  PickSoldiers();
  const std::string all = "Riflemen, Riflemen, Riflemen, Mixed squad, Armoured car";
  EXPECT_EQ(Names("Name"), all);
  // The first entry names the pair and so sets the type for the bare braces after it. &all[0]
  // passes the whole text as the const char* which that type needs.
  for (const auto& [filter, names] : {std::pair("m_filterGrid[9]", "Armoured car"),
                                      {"m_filterGrid[3]", ""},
                                      {"m_filterGrid[1]", &all[0]}}) {
    Tap(filter);
    EXPECT_EQ(Names("Name"), names) << filter;
  }
}

TEST_F(Pickers, AnArmyMayRefuseASoldierOrAsk) {
  // Makes a rule that objects to one card with a text and to the others not at all, which is what
  // the null pointer says.
  const auto only = [](const char* id, const char* text) {
    return [=](const CardData& card) { return card.ItemID == id ? text : nullptr; };
  };
  PickSoldiers({.toTouch = only("c1", TextConfigMapping::TeamLoot),
                .toJoin = only("c3", TextConfigMapping::TeamRecovery),
                .toAsk = only("c4", TextConfigMapping::UnitsInOtherTeam)});
  // c1 is already in the army, so toTouch also keeps a soldier from being taken out. toJoin and
  // toAsk are tried on c3 and c4, who are not in it.
  Tap("m_Grid[1]");
  EXPECT_TRUE(HasText("The army is farming"));
  Tap("m_Grid[3]");
  EXPECT_TRUE(HasText("The soldiers are in treatment"));
  Tap("m_Grid[4]");
  EXPECT_TRUE(HasText("The soldiers belong to another army. Move them here?"));
  Tap("m_Cancel_Btn");
  // Neither the two refusals nor the cancelled question may report a change.
  EXPECT_EQ(shown, ArmyCards());
  Tap("m_Grid[4]");
  Tap("m_Sure_Btn");
  EXPECT_EQ(shown, (ArmyCards{"c2", "c1", "c4"}));

  army = {"c1", "c2", "c3", "c4", "of old"};
  PickSoldiers();
  Tap("m_Grid[5]");
  EXPECT_TRUE(HasText("The army is full"));
}

TEST_F(Pickers, TheGeneralWhoWasTappedLastIsAppointed) {
  std::string seen, appointed;
  const auto pick = [&](bool isCampaign) {
    Show_UI_SelectGeneral({.window = "MainUI_Win",
                           .appoint =
                               [&](GeneralData& general) {
                                 // The result tells the picker whether the general was accepted:
                                 // 4002 is, 4001 isn't.
                                 appointed += general.CardID;
                                 return general.CardID == "4002";
                               },
                           .onTap = [&](const std::string& general) { seen += general; },
                           .onClose = [&] { ++closed; },
                           .isCampaign = isCampaign});
  };
  pick(true);
  EXPECT_TRUE(HasValue("m_Grid[1]/Team_Number", "1"));  // who leads an army comes first
  Tap("m_Grid[1]");
  Tap("m_Grid[2]");
  Tap("m_OK_Btn");
  // Both taps were seen, 4001 and then 4002, but only the last one was appointed.
  EXPECT_EQ(seen + " " + appointed, "40014002 4002");
  pick(false);
  EXPECT_FALSE(HasValue("m_Grid[1]/Team_Number", "1"));
  // Nobody was tapped this time, so OK closes the picker and appoints no one.
  Tap("m_OK_Btn");
  pick(false);
  Tap("m_Grid[1]");
  Tap("m_Back_Btn");
  EXPECT_EQ(appointed, "4002");
  EXPECT_EQ(closed, 3);

  pick(false);
  Tap("m_Grid[1]");
  Journal();
  // The caller turns 4001 down, and the picker answers with the sound of failure.
  Tap("m_OK_Btn");
  EXPECT_EQ(Asked("PlayOneShot"), "PlayOneShotByDefaultPosition sound/fail");
}

}  // namespace

}  // namespace game
