/*
 * Plays battles against a test server and a simulated screen, and checks what the battle window
 * shows and what a touch on it does. A test enters a battle through the BattlePlay helpers, taps,
 * drags or broadcasts an event, lets time pass with Wait, then reads widgets by name. Side() gives
 * direct access to the player's battle data, so border cases are written into it instead of being
 * played out. Such writes come after Fight, since they need a running battle. The radar and the
 * energy balls get a window of their own, laid out in the test.
 */
#include "Battle/Actor/BattleBaseBuildingActor.h"
#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "UI/WindowTable.h"
#include "Windows/Battle/BattleRadar.h"
#include "Windows/Battle/DeadBalls.h"
#include "Windows/Battle/UI_Battle.h"
#include "host/Screen.h"
#include "play/Widgets.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"
#include "tests/OpenWindow.h"

namespace game {

namespace {

using namespace protomessage;

struct BattleHud : BattlePlay {
  // The search starts at UI_Battle, so a widget of the same name in another window can't be taken
  // for this one.
  static host::Object Widget(const char* name) { return host::FindObject("UI_Battle").FindChild(name); }
  // A button counts as grey as soon as its default colour differs from a default-made one,
  // whatever the tint.
  static bool IsGrey(const char* card) {
    return Widget(card).GetComponent<host::Button>().DefaultColor() != host::Color();
  }
  static bool IsEnabled(const char* button) { return Widget(button).GetComponent<host::Button>().Enabled(); }
  static BattlePlayerData& Side() { return Battle().selfPlayerData; }

  void FightWithoutBase() {
    BattleEntry entry = BattleOf(BATTLE_SPECIAL_OPS_TYPE);
    entry.sceneName = "map_test02";
    Fight(entry);
    Wait(1);
  }
  // It always leaves a ball of energy.
  static BattleUnitActor& NewBoss() {
    // The boss borrows the squad of the first unit, so there must be at least one unit on the
    // field before this is called.
    return *Battle().factory.CreateBattleActor({.squad = Battle().actors.Units()[0]->squad.itemId,
                                                .soldier = "2004",
                                                .index = 1,
                                                .actorType = E_ACTORTYPE::E_MONSTER,
                                                .camp = E_CAMP::ENEMY,
                                                .bornPoint = "born_boss"});
  }
};

// The player has 1000 gold and room for 20. The card costs 17 gold and takes 3 places.
TEST_F(BattleHud, ACardIsCalledWhenGoldRoomAndRestAllowIt) {
  // The amounts lie on both sides of each border: 1000 - 983 leaves 17, just enough, and 984
  // leaves 16. Of 20 places, 17 taken leave the 3 that are needed, and 18 leave 2.
  const struct Case {
    const char* name;
    ProtoBattleType mode;
    int spent, population;
    E_SKILLSTATE state;
    const char* refusal;  // or none
  } cases[] = {{"all is well", BATTLE_PVE_TYPE, 0, 0, E_SKILLSTATE::AVAILABLE, nullptr},
               {"the last gold", BATTLE_PVE_TYPE, 983, 0, E_SKILLSTATE::AVAILABLE, nullptr},
               {"one too little", BATTLE_PVE_TYPE, 984, 0, E_SKILLSTATE::AVAILABLE, "Not enough gold"},
               {"also in a dungeon", BATTLE_GUERDON_TYPE, 984, 0, E_SKILLSTATE::AVAILABLE, "Not enough gold"},
               {"the arena costs nothing", BATTLE_ARENA_TYPE, 984, 0, E_SKILLSTATE::AVAILABLE, nullptr},
               {"the last places", BATTLE_PVE_TYPE, 0, 17, E_SKILLSTATE::AVAILABLE, nullptr},
               {"no room", BATTLE_PVE_TYPE, 0, 18, E_SKILLSTATE::AVAILABLE, "No room"},
               {"it rests", BATTLE_PVE_TYPE, 0, 0, E_SKILLSTATE::CDSTATE, "Not ready"}};
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    Fight(BattleOf(test.mode));
    Side().supplyCount = test.spent;
    Side().population = test.population;
    Side().cardList[0].State = test.state;
    Tap("m_soldier1");
    Wait(0.1);
    // popCount grows by the places of the called card, apart from the population written above:
    // with 17 places taken it is still 3 and not 20.
    EXPECT_EQ(Side().popCount, test.refusal ? 0 : 3);
    EXPECT_TRUE(!test.refusal || HasText(test.refusal));
  }
}

TEST_F(BattleHud, CardsWithoutRoomAreGrey) {
  Fight("13001");
  EXPECT_FALSE(IsGrey("m_soldier1"));
  // The first argument is a change and not a total: +18 leaves 2 places, too few for a card that
  // takes 3, and -18 gives them back.
  Side().UpdatePopulation(18, -1, "");
  EXPECT_TRUE(IsGrey("m_soldier1"));
  EXPECT_EQ(Text("m_lbl_people"), "18/20");
  // The needle sweeps half a circle, from 90 degrees when empty to -90 when full. 18 of 20 is 0.9,
  // so it stands at 90 - 162 = -72.
  EXPECT_NEAR(Widget("m_thumb").LocalEuler().z, 90 - 180 * 0.9, 1e-9);
  Side().UpdatePopulation(-18, -1, "");
  EXPECT_FALSE(IsGrey("m_soldier1"));
}

TEST_F(BattleHud, AChallengeCallsEachCardOnce) {
  BattleEntry entry = BattleOf(BATTLE_CHALLENGE_TYPE);
  entry.self.cardList.resize(6, entry.self.cardList[0]);
  Fight(entry);
  // Cards are counted from 1 here, so 6 is the last of the six, while cardList below counts from
  // 0.
  EXPECT_TRUE(Side().TryToBronCard(6));  // for which the screen has no place
  Wait(0.1);
  Tap("m_soldier1");
  Wait(0.1);
  EXPECT_TRUE(IsGrey("m_soldier1"));
  // The rest has to be over before the second tap, or a refusal could come from the rest and not
  // from the rule of one call per card.
  Until({[] { return Side().cardList[0].State == E_SKILLSTATE::AVAILABLE; }, "the card rests"});
  Tap("m_soldier1");
  Wait(0.1);
  // Two calls of 3 places make 6: the sixth card and the first tap. The last tap added nothing,
  // and the gold is still whole, so calls are free in this mode.
  EXPECT_EQ(Side().popCount, 6);
  EXPECT_EQ(Text("m_lbl_buji"), "1K");
}

TEST_F(BattleHud, TheGoldIsShownAsLeftOrAsSpent) {
  Fight("13001");
  // The button switches between gold left and gold spent. After one card of 17 the same state
  // reads -17 one way and 1000 - 17 = 983 the other.
  Tap("m_btn_swcConsume");
  EXPECT_EQ(Text("m_lbl_buji"), "0");
  Tap("m_soldier1");
  EXPECT_EQ(Text("m_lbl_buji"), "-17");
  EXPECT_EQ(Text("m_soldier1/m_AnimCoin"), "-17");
  Wait(1);
  EXPECT_FALSE(IsVisible("m_AnimCoin"));
  Tap("m_btn_swcConsume");
  EXPECT_EQ(Text("m_lbl_buji"), "983");
}

TEST_F(BattleHud, TheClockCutsSecondsAndWarnsOfTheEnd) {
  // The fraction is cut and not rounded: 59.9 reads 00:59, and 0.5 reads 00:00. Of the three
  // limits, 0.5 alone comes near its end within the two seconds waited below.
  const std::tuple<double, const char*, bool> cases[] = {
      {125, "02:05", false}, {59.9, "00:59", false}, {0.5, "00:00", true}};
  for (const auto& [limit, text, isWarned] : cases) {
    Journal();
    BattleEntry entry = BattleOf(BATTLE_GUERDON_TYPE);
    entry.timeLimit = limit;
    BattleManager_EnterBattle(entry);
    Until(IsShown("UI_Battle"));
    // The text is read as soon as the window is shown. Time that had run would turn 125 seconds
    // from 02:05 into 02:04.
    EXPECT_EQ(Text("m_lb_time"), text);
    Wait(2);
    EXPECT_EQ(Asked("PlayOneShot").find("last_seconds") != std::string::npos, isWarned);
  }
}

TEST_F(BattleHud, ASkillIsCastWhereTheFingerLetsGo) {
  Fight("13001");
  // A cast is recognised by the skill going to rest. The attempts that must fail come first,
  // because a real cast would leave the skill unusable for the tries after it.
  const auto hasCast = [] { return Side().skillList[0].State == E_SKILLSTATE::CDSTATE; };
  Press("m_skill1");
  EXPECT_TRUE(IsVisible("m_hud"));
  Release();  // over its own button
  EXPECT_FALSE(hasCast());
  Drag("m_skill1", "m_cancelSkill");
  EXPECT_FALSE(hasCast());
  Drag("m_skill1", host::Vec3(1000, 0, 0));  // beyond the ground
  EXPECT_FALSE(hasCast());
  EXPECT_FALSE(IsVisible("m_hud"));
  Press("m_skill1");
  std::size_t signs = 0;
  // The signs are counted over the whole scene, so one left behind by the three broken-off
  // attempts above would make the sum greater than 1.
  for (const host::Object& object : InScene())
    if (object.Name() == "skill_area(Clone)") signs += object.GetChildList().size();
  EXPECT_EQ(signs, 1);
  Release();
  Drag("m_skill1", host::Vec3(20, 0, 0));
  EXPECT_TRUE(hasCast());
  Wait(0.1);
  EXPECT_FALSE(IsEnabled("m_skill1"));
  Wait(20);
  EXPECT_TRUE(IsEnabled("m_skill1"));
}

TEST_F(BattleHud, TheGuideUnlocksTheFirstBattle) {
  // The guide has to be running before the first battle is entered; the buttons then start out
  // locked, as the first check of enabled() shows.
  The<NewbieGuideMgr>().enable = true;
  The<NewbieGuideMgr>().Setup(100001, false);
  BattleManager_EnterFirstBattle();
  Until(IsShown("UI_Battle"));
  Until(!IsShown("UI_NewLoading"));
  EXPECT_EQ(Text("m_lbl_buji"), "1K");
  using namespace UI_Battle_Event;
  const auto enabled = [] {
    std::string names;
    for (const char* button : {"m_soldier1", "m_soldier2", "m_skill1"})
      if (IsEnabled(button)) names += button + std::string(" ");
    return names;
  };
  EXPECT_EQ(enabled(), "");
  // The number counts the cards from 1, so 2 unlocks m_soldier2 and leaves m_soldier1 locked.
  Brocast(ENABLE_SOLDIER_BTN, true, 2);
  EXPECT_EQ(enabled(), "m_soldier2 ");
  Brocast(UNLOCK_GENERAL_SKILL);
  EXPECT_EQ(enabled(), "m_soldier2 m_skill1 ");
  Brocast(ENABLE_SKILL_BTN, false);
  // With an empty number in place of a card, both soldiers are unlocked, while the skill stays
  // locked by the line before.
  Brocast(ENABLE_SOLDIER_BTN, true, {});
  EXPECT_EQ(enabled(), "m_soldier1 m_soldier2 ");

  AwaitStart();
  EXPECT_EQ(FindNewbieGuideTarget("UI_Battle", {"m_btn_pause"}), Widget("m_btn_pause"));
  // A number in the path picks a child of the grid named before it, counted from 1.
  EXPECT_EQ(FindNewbieGuideTarget("UI_Battle", {"m_grid_skills", "1"}), Widget("m_skill1"));
}

// 13001: 60 seconds, two losses. 13002: 100 gold, infantry.
TEST_F(BattleHud, StarsThatAreLostTurnRed) {
  const auto isKept = [this](const char* star) { return IsVisible(star); };
  Fight("13001");
  // With this much health no base falls during the 61 seconds below, which would end the battle
  // before the time star is lost.
  for (const auto& base : Battle().actors.Buildings()) base->health = base->currhealth = 1e9;
  Wait(56);
  EXPECT_TRUE(isKept("m_star2"));
  Wait(5);
  EXPECT_FALSE(isKept("m_star2"));
  EXPECT_TRUE(isKept("m_star3"));

  server.AccountOf("anna").normalStage = 13002;
  Fight("13002");
  EXPECT_EQ(Widget("m_starText3").GetComponent<host::Label>().Color(),
            (host::Color{124 / 255., 248 / 255., 130 / 255.}));
  // The limit itself still counts as kept: 100 gold holds the star, and 101 loses it.
  for (const int spent : {100, 101}) {
    Side().supplyCount = spent;
    // Writing supplyCount changes the data alone. A population change of 0 makes the window look
    // at it again without altering anything else.
    Side().UpdatePopulation(0, -1, "");
    EXPECT_EQ(isKept("m_star2"), spent == 100);
  }
  Fight(BattleOf(BATTLE_CHALLENGE_TYPE));
  EXPECT_FALSE(IsVisible("m_LevelStars"));
}

TEST_F(BattleHud, HealthBarsFollowTheBases) {
  Fight("13001");
  // The argument is the damage and not the health that remains: a quarter taken off leaves 0.75 on
  // either side.
  for (const auto& base : Battle().actors.Buildings())
    static_cast<BattleBaseBuildingActor&>(*base).SetHealthAfterTrigger(base->health / 4);
  EXPECT_EQ(Text("m_enemyBaseHp") + Text("m_myBaseHp"), "0.750.75");
}

TEST_F(BattleHud, WarningsLastASecondOfFighting) {
  Fight("13001");
  const auto warn = [](const char* text) {
    Brocast(UI_Battle_Event::BATTLE_WARNIONG_TIP_SHOW, text, E_BATTLE_WARNING_TYPE::TRIGGER_TIP);
  };
  warn("5558802");
  Wait(0.6);
  Battle().SetPause(true);
  Wait(5);
  Battle().SetPause(false);
  warn("20000256");
  EXPECT_EQ(Text("UI_BattleWarningWindow/m_lable"), "No room");
  // This makes 0.6 + 0.5 = 1.1 seconds of fighting since the first warning. The second one changed
  // the text but didn't extend the time. Had the five seconds of pause counted, the first window
  // would have gone, and the second would have opened a new one that still stood here.
  Wait(0.5);
  EXPECT_FALSE(IsShown("UI_BattleWarningWindow"));
  warn("5558802");
  // The end of the battle removes a warning at once, long before its second is over.
  Battle().result.SetBattleResult(true);
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_BattleWarningWindow"));
}

TEST_F(BattleHud, TheArenaPresentsBothSides) {
  BattleEntry entry = BattleOf(BATTLE_ARENA_TYPE);
  entry.opponent = entry.self;
  entry.opponent.playerName = "Bob";
  // Without a general, neither his icon nor his star may appear, so the opponent's list below has
  // names and soldiers but no i_General_icon or i_star1.
  entry.opponent.general.reset();
  entry.opponent.cardList.resize(3, entry.self.cardList[0]);
  Fight(entry);
  const auto shown = [](const char* side) {
    std::string widgets;
    for (const host::Object& widget : Widget(side).GetChildList())
      if (widget.IsActive()) widgets += widget.Name() + " ";
    return widgets;
  };
  EXPECT_EQ(shown("m_OwnTeam"), "i_name i_General_icon i_star1 i_soldier1 ");
  EXPECT_EQ(shown("m_OtherTeam"), "i_name i_soldier1 i_soldier2 i_soldier3 ");
  EXPECT_EQ(Text("m_OtherTeam/i_name"), "Bob");
}

TEST_F(BattleHud, PlanesAndBossesCrossTheScreen) {
  FightWithoutBase();
  // Planes are counted by their moving parts beside m_Plane. The tests compare with the count
  // taken beforehand, since some may be there from the start.
  const auto planes = [] {
    return Widget("m_Plane").GetParent().FindAllChildWithComponent<host::PositionTween>();
  };
  const std::size_t before = planes().size();
  Brocast(UI_Battle_Event::PLANEFLYPAST);
  Wait(1);
  Brocast(UI_Battle_Event::PLANEFLYPAST);
  EXPECT_EQ(planes().size(), before + 2);
  // The first plane is now 2.1 seconds old and gone; the second is 1.1 seconds old and still
  // flying. A second later it has gone as well.
  Wait(1.1);
  EXPECT_EQ(planes().size(), before + 1);
  Wait(1);
  EXPECT_EQ(planes().size(), before);

  BattleUnitActor& boss = NewBoss();
  EXPECT_EQ(Text("m_bossPb"), "1");
  boss.ApplyHpDamage(boss.health / 4);
  EXPECT_EQ(Text("m_bossPb"), "0.75");
  Wait(1);
  EXPECT_EQ(host::FindObject("m_sp_tank").Position().x, -960);
  EXPECT_EQ(host::FindObject("m_sp_tank").GetComponent<host::Sprite>().SpriteName(), "bossComin4");
  Wait(1.1);
  EXPECT_FALSE(IsShown("UI_BossAnim"));
}

// The radar and the balls of energy are switched off in every battle.
struct Extras : ui::View {
  // Both parts are given this view while it is being built, which works because the base ui::View
  // is constructed before its members.
  BattleRadar radar{this};
  DeadBalls balls{this};
};
// The names must be those the radar and the balls look for. The width of 1000 of m_progress_enemy
// is the length that the radar test converts positions to.
constexpr const char* extras = R"(m_radar panel off
  m_progress_enemy sprite size=1000,20
  m_progress_self sprite
  m_go sprite off
m_progressBar progress at=100
m_DeadBall_Root widget
)";

TEST_F(BattleHud, TheRadarShowsWhereSoldiersAre) {
  Fight("13001");
  // The ends are placed before the radar starts. Scene positions 0 to 40 map to -500 to 500 on the
  // bar, so a soldier at 10 gets (10 / 40 - 0.5) * 1000 = -250.
  host::NewObject("end_enemy").SetPosition({0, 0, 0});
  host::NewObject("end_player").SetPosition({40, 0, 0});
  Open<Extras> window("Extras", extras);
  window->radar.Start();
  Tap("UI_Battle/m_soldier1");
  Wait(0.1);
  const BattleUnitActor& soldier = *Battle().actors.Units().back();
  // An icon bears the id of its actor as its name.
  const auto icon = [&] { return window->root.FindChild(std::to_string(soldier.actorId)); };
  EXPECT_NEAR(icon().LocalPosition().x, (soldier.Position().x / 40 - 0.5) * 1000, 1);
  // Far outside the ends: unlimited, 500 would give 12000, but the icon stops at the edge of the
  // bar.
  soldier.sprite.SetPosition({500, 0, 0});
  Wait(0.02);
  EXPECT_EQ(icon().LocalPosition().x, 500);
}

TEST_F(BattleHud, ABallOfEnergyIsCaught) {
  FightWithoutBase();
  Open<Extras> window("Extras", extras);
  window->balls.SetOpen(true);
  const auto balls = [&] { return window->root.FindChild("m_DeadBall_Root").GetChildList(); };
  Battle().events.SetActorDeath(NewBoss(), E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
  // The ball comes about half a second after the death: none at 0.4 seconds, one at 0.6.
  Wait(0.4);
  EXPECT_EQ(balls().size(), 0);
  Wait(0.2);
  ASSERT_EQ(balls().size(), 1);
  // Energy is set to zero so that the gain can be measured. It is checked after the wait as a
  // lower bound, so more from elsewhere in that time does no harm.
  Side().consume = 0;
  window->balls.Collect(balls()[0]);
  Wait(1.1);
  EXPECT_GE(Side().consume, 2);
}

}  // namespace

}  // namespace game
