/*
 * Plays arena fights against the test server and then plays their records again. Fight asks the
 * server for an opponent, Replay parses the record from a report, and both go through Enter, which
 * starts the battle and notes births and deaths. The tests compare a fight with its replay by
 * these notes or step by step, watch in the record what the robot calls and casts, and check that
 * odd or damaged records are refused or still come to an end.
 */
#include <fmt/format.h>
#include <random>

#include "Battle/BattleEvents.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Global/DeviceLevel.h"
#include "Global/Geometry.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "host/headless/Headless.h"
#include "host/headless/Loads.h"
#include "message.pb.h"
#include "server/Account.h"
#include "server/TextForm.h"
#include "tests/BattlePlay.h"
#include "tests/Damage.h"

namespace game {

namespace {

using namespace protomessage;

// Anna attacks the army of Bravo, whom the robot plays, and looks at the fight again.
class ArenaFight : public BattlePlay {
 protected:
  // Gives somebody an army of such cards. There is room for all of them.
  void Arm(const std::string& who, const std::vector<int>& kinds) {
    // A copy, taken before the cards are cleared: when anna herself is armed, her first card is
    // among those that go.
    const BagSoldierInfo model = server.AccountOf("anna").cards.front();
    server::Account& account = server.AccountOf(who);
    account.generals.front().set_cardid(4004);  // whose bombs fall one after another
    account.cards.clear();
    account.modeArmies[BATTLE_ARENA_TYPE].clear_soldierids();
    for (const int kind : kinds) {
      BagSoldierInfo& card = account.cards.emplace_back(model);
      // The kind also serves as the item id by which the army refers to the card, so the kinds in
      // one list must differ.
      card.set_itemid(std::to_string(kind));
      card.set_cardid(kind);
      account.modeArmies[BATTLE_ARENA_TYPE].add_soldierids()->set_soldierid(card.itemid());
    }
    The<PublicConstVariable>().Init(
        "id|name|number\r\n#\r\n1|Arena_Population_MAX|60\r\n2|Population_MAX_Own|60");
  }

  void Fight(double timeLimit = 120) {
    const auto reply = Ask<SCArenaOneVersusOne>(CSArenaOneVersusOne());
    Enter({.battleType = BATTLE_ARENA_TYPE, .timeLimit = timeLimit}, server.AccountOf("anna").attacker,
          reply.defender());
  }
  // Takes the newest entry of the log, so the fight has to be over and known to the server by
  // then.
  SCArenaReportView LastFight() {
    CSArenaReportView request;
    request.set_reportid(server.AccountOf("anna").arenaLogs.back().reportid());
    return Ask<SCArenaReportView>(request);
  }
  // False when it is refused.
  bool Replay(const SCArenaReportView& report) {
    return Enter({.battleType = BATTLE_ARENA_TYPE,
                  .battleMode = E_BATTLE_MODE::PlayBack,
                  .playBack = ParsePlayBackData(report.backdata())},
                 report.attacker(), report.defender());
  }

  // Reports the death as an event and leaves the health alone. In a replay this has no effect, as
  // only the record decides there who falls.
  void Kill(int unit) {
    Battle().events.SetActorDeath(*Battle().actors.GetUnit(unit), E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
    Wait(0.5);
  }

  // How the living are and where, step by step until the end. In a fight anna calls a card each second
  // and casts when she can.
  static std::vector<std::string> Course() {
    // One entry for each step, also when nobody is alive, so that two courses can be compared by
    // their index.
    std::vector<std::string> course;
    for (int second = 0; Battle().gameState == E_BATTLE_STATE::Run; host::headless::Tick()) {
      std::string& step = course.emplace_back();
      for (const E_CAMP camp : {E_CAMP::PLAYER, E_CAMP::ENEMY})
        for (const BattleUnitActor* unit : Units(camp))
          step += fmt::format("{} has {:.3f} at {:.3f},{:.3f}\n", unit->actorId, unit->currhealth,
                              unit->Position().x, unit->Position().z);
      // A replay gets its orders from the record, so there the course is only written down. In a
      // fight this lets one call through for each second: at 0, at 1, at 2 and so on.
      if (Battle().playBackMananger || Battle().GetTime() < second) continue;
      BattlePlayerData& anna = Battle().selfPlayerData;
      // Cards are counted from 1 and taken in turn: with five cards the calls are 1, 2, 3, 4, 5
      // and then 1 again.
      anna.TryToBronCard(1 + second++ % int(anna.cardList.size()));
      const auto enemies = Units(E_CAMP::ENEMY);
      if (!enemies.empty() && anna.skillList[0].State == E_SKILLSTATE::AVAILABLE)
        anna.TryToReleaseAdjutantSkill(anna.skillList[0].ID, enemies.front()->Position());
    }
    return course;
  }

  // What has happened since the last time, so many seconds after the start: "0.02 30000 is born".
  std::string History(double offset = 0) {
    std::string history;
    // The exchange empties the list, so the next call tells only what came after this one. The
    // offset moves all times, by which a fight can be compared with a replay that runs a step
    // later.
    for (const auto& [time, what] : std::exchange(history_, {}))
      history += fmt::format("{:.2f} {}\n", time + offset, what);
    return history;
  }

 private:
  template <class Reply>
  Reply Ask(const google::protobuf::Message& request) {
    Reply answer;
    // The handler is registered before the request goes out, so that the reply cannot be missed.
    // If none comes within the wait, the result is an empty message.
    RegisterMsgHandleOnce<Reply>([&](const Reply& reply) { answer = reply; });
    The<NetManagerBridge>().Send(request);
    Wait(0.1);
    return answer;
  }

  bool Enter(BattleEntry entry, const ArenaMemberInfo& attacker, const ArenaMemberInfo& defender) {
    entry.sceneName = "jingjichang_test01";
    entry.self.Update(attacker, E_ARENA_TEAM::Attack);
    entry.opponent.Update(defender, E_ARENA_TEAM::Defense);
    // A refused battle is recognised by the scene, which is then still the same one.
    const SceneBase* before = The<SceneManager>().GetCurScene();
    BattleManager_EnterBattle(std::move(entry));
    if (The<SceneManager>().GetCurScene() == before) return false;

    // Makes a listener for one kind of event. It keeps the pointer to the text, which is fine for
    // the string literals given below.
    const auto note = [this](const char* what) {
      return [this, what](E_CAMP, BattleUnitActor& unit) {
        history_.emplace_back(SecondsSince(Battle().battleBeginTime),
                              fmt::format("{} {}", unit.actorId, what));
      };
    };
    // The listeners need the battle to exist, but must be there before it runs, or the first
    // births would be missing. That is why the ticks come after them.
    Battle().scope.On(GLOBAL_EVENT_BATTLE::SOLDIER_BORN, note("is born"));
    Battle().scope.On(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH, note("dies"));
    while (Battle().gameState != E_BATTLE_STATE::Run) host::headless::Tick();
    return true;
  }

  std::vector<std::pair<double, std::string>> history_;
};

TEST_F(ArenaFight, ComesAgainAsAReplay) {
  server.AccountOf("anna").cards.front().set_level(5);
  Fight();
  Tap("m_soldier1");
  Wait(5);
  Drag("m_skill1", Battle().actors.GetUnit(30000)->Position());
  AwaitEnd();
  Wait(0.1);
  EXPECT_TRUE(Battle().result.GetBattleResult());
  // A replay does everything one step of 0.02 seconds later, so a birth at 0.02 is expected at
  // 0.04. Reading the history also clears it for the replay.
  const std::string aStepLater = History(0.02), shadows = Asked("StopShadow");
  const double health = Battle().actors.GetUnit(10000)->health;
  const SCArenaReportView report = LastFight();
  EXPECT_EQ(report.backdata().result(), 1);

  Restart();
  server::Account& anna = server.AccountOf("anna");
  // All equipment goes to the first card after the fight. The replay must still show the health
  // from the report, which is compared at the end.
  for (SoldierEquipInfo& piece : anna.equipment) piece.set_soldierid(anna.cards.front().itemid());
  LogIn();
  Wait(1);
  // This and the journal are emptied so that the checks at the end see only what the replay
  // causes.
  Received();
  Journal();
  ASSERT_TRUE(Replay(report));
  Wait(0.1);
  Kill(30000);  // who fights on until the record says so
  EXPECT_FALSE(Battle().actors.GetUnit(30000)->IsDead());
  Battle().actors.GetUnit(30000)->currhealth = 1000;  // and falls then, however well he is
  Until(!IsShown("UI_Battle"));
  EXPECT_EQ(History(), aStepLater);
  EXPECT_EQ(Asked("StopShadow"), shadows);
  EXPECT_EQ(Battle().actors.GetUnit(10000)->health, health);
  EXPECT_TRUE(Battle().result.GetBattleResult());
  EXPECT_FALSE(WasSent("CSArenaChallengeResult"));
}

// Many soldiers on both sides, a step later than in the fight.
TEST_F(ArenaFight, ComesAgainStepByStep) {
  // Both sides get the same five cards, so that many soldiers meet and a small deviation would
  // soon spread.
  for (const char* side : {"anna", "Bravo"}) Arm(side, {101001, 101009, 101006, 101004, 101005});
  Fight();
  const std::vector<std::string> fight = Course();
  Wait(0.1);
  LuaMainSetDeviceLevel(0);  // which keeps no bodies
  ASSERT_TRUE(Replay(LastFight()));
  const std::vector<std::string> replay = Course();
  // The replay has one step more at its beginning, so step 0 of the fight is compared with step 1
  // of the replay. The first difference ends the test and names its step.
  ASSERT_EQ(replay.size(), fight.size() + 1);
  for (std::size_t step = 0; step < fight.size(); ++step) ASSERT_EQ(replay[step + 1], fight[step]) << step;
}

TEST_F(ArenaFight, ThatRanOutOfTimeEndsASecondLaterAsAReplay) {
  Fight(3);
  Wait(4);
  SCArenaReportView report = LastFight();
  // The limit is 3 seconds, and the fight ends with the first step beyond it.
  EXPECT_EQ(report.backdata().battletime(), "3.02");
  Replay(report);
  Wait(4);
  // The replay goes on for a second after the recorded 3.02, until about 4.02: after 4 seconds it
  // still runs, and 0.1 seconds later it is over.
  EXPECT_EQ(Battle().gameState, E_BATTLE_STATE::Run);
  Battle().result.SetBattleResult(true);  // too late
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_Battle"));
  EXPECT_FALSE(Battle().result.GetBattleResult());

  report.mutable_backdata()->set_battletime("3600");  // longer than any fight
  Replay(report);
  // The recorded time does not extend the battle beyond its usual limit.
  EXPECT_EQ(Battle().Limit_Time(), 120);
}

TEST_F(ArenaFight, TheRobotCallsTanksFirstAndThenInTurn) {
  // Runs a new fight and lists which cards the robot called and when. Six seconds are enough for a
  // second round.
  const auto calls = [this] {
    Fight();
    Wait(6);
    std::string calls;
    const BattlePlaybackInfo fight = Battle().playBackDataCollector->EventListToPbObject();
    for (const PlaybackCallSoldierInfo& call : fight.callsoldierlist())
      calls += fmt::format(" {} at {}", call.cardindex(), call.eventtime());
    return calls;
  };
  Arm("Bravo", {101001, 101006, 101004, 101007});  // infantry, a tank, a vehicle, a tank
  // The tanks, cards 2 and 4, come first and then 1 and 3. Card 1 is called again 5.02 seconds
  // after its first call, at 5.08. Card 2 was called earlier but waits for card 1, because from
  // now on they go in turn.
  EXPECT_EQ(calls(), " 2 at 0.02 4 at 0.04 1 at 0.06 3 at 0.08 1 at 5.08 2 at 5.1 3 at 5.12 4 at 5.14");
  Arm("Bravo", {101004});
  host::headless::FailLoad("m_car");  // nobody comes
  // The call counts although no unit appears: the card is called again after the same 5.02
  // seconds, from 0.02 to 5.04.
  EXPECT_EQ(calls(), " 1 at 0.02 1 at 5.04");
  Errors();
}

// One of Bravo's generals has a shell, the other a buff.
TEST_F(ArenaFight, TheRobotCastsWhereItsSoldiersFight) {
  const auto casts = [] { return Battle().playBackDataCollector->EventListToPbObject().castskilllist(); };
  // The camp is the side on whose soldiers the cast must land: Anna's for the first general,
  // Bravo's own for the second.
  for (const auto& [general, camp] : {std::pair("4001", E_CAMP::PLAYER), std::pair("4002", E_CAMP::ENEMY)}) {
    SCOPED_TRACE(general);
    server.AccountOf("Bravo").modeArmies[BATTLE_ARENA_TYPE].set_heroid(general);
    Fight();
    Tap("m_soldier1");
    // A reference, because the state is set back below to spare the test the wait for the
    // cooldown.
    E_SKILLSTATE& skill = Battle().opponentPlayerData.skillList[0].State;
    for (int cast = 0; cast < 2; ++cast) {
      // Waits in steps of 0.02 seconds, at most 20 seconds, until the record holds one more cast.
      // The short steps matter, since the place is compared with where the soldiers stand right
      // after it.
      for (int step = 0; step < 1000 && casts().size() == cast; ++step) Wait(0.02);
      ASSERT_EQ(casts().size(), cast + 1);
      EXPECT_EQ(skill, E_SKILLSTATE::CDSTATE);
      const host::Vec3 place = GlobalFunction_StringToVector3(casts()[cast].pos());
      EXPECT_TRUE(std::ranges::any_of(Units(camp), [&](const BattleUnitActor* unit) {
        return glm::distance(unit->Position(), place) < 0.1;
      }));
      Kill(30000);  // the next cast is for others
      skill = E_SKILLSTATE::AVAILABLE;
    }
  }
}

// Other results come with a list of what the player receives.
TEST_F(ArenaFight, WhatThePlayerReceivesIsToldAtOnce) {
  Fight();
  // From here on the server does not answer, so the request for the result stays open, and the tip
  // has to appear without waiting for it.
  server.Silent();
  Battle().result.SetBattleResult(true);
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_Net_Waiting"));
  The<PlayerItemTipLogic>().ShowDropTips({"Gold", 5});
  EXPECT_TRUE(HasText("Received Gold x5"));
}

// Each record is read from its text form, parsed and written back, so one comparison shows what
// was kept, changed or left out.
TEST(ReplayRecords, AreCheckedAsTheyAreRead) {
  // A time that is missing, not a number or above 3600 refuses the whole record, while smaller
  // faults are mended: result 7 becomes 0, a coordinate of 1e300 becomes 10000, and a position
  // with two numbers becomes 0,0,0. Events without a time, or with one of -1 or 1e9, are dropped.
  const struct {
    const char *written, *read;
  } cases[] = {
      {"", "refused"},
      {"battleTime: 'nan'", "refused"},
      {"battleTime: '3600.1'", "refused"},
      {"battleTime: '3600' result: 7", R"(battleTime: "3600" result: 0)"},
      // In the order of their times, without what the soldiers find out again.
      {"battleTime: '9' result: 1 callSoldierList {playerId: 'p1' cardIndex: 2 eventTime: '3'} "
       "callSoldierList {playerId: 'p2' cardIndex: -1 eventTime: '1'} stopMoveList {eventTime: '1'}",
       R"(battleTime: "9" result: 1 callSoldierList { playerId: "p2" cardIndex: -1 eventTime: "1" } )"
       R"(callSoldierList { playerId: "p1" cardIndex: 2 eventTime: "3" })"},
      {"battleTime: '9' callSoldierList {} castSkillList {eventTime: '-1'} deathList {eventTime: '1e9'}",
       R"(battleTime: "9" result: 0)"},
      {"battleTime: '9' castSkillList {eventTime: '1' skillId: '7001' pos: '0.30000000000000004,1e300,-7'} "
       "castSkillList {eventTime: '2' pos: '1,2'}",
       R"(battleTime: "9" result: 0 castSkillList { playerId: "" skillId: "7001" eventTime: "1" )"
       R"(pos: "0.30000000000000004,10000,-7" } )"
       R"(castSkillList { playerId: "" skillId: "" eventTime: "2" pos: "0,0,0" })"},
      // An explosion needs a radius.
      {"battleTime: '9' deathList {eventTime: '1' actorId: 30000 deathType: 1 explosionPosition: '1,2,3' "
       "explosionRadius: '3'} deathList {eventTime: '2' actorId: 5 deathType: 1 explosionRadius: 'nil'}",
       R"(battleTime: "9" result: 0 deathList { eventTime: "1" actorId: 30000 deathType: 1 )"
       R"(explosionPosition: "1,2,3" explosionRadius: "3" } )"
       R"(deathList { eventTime: "2" actorId: 5 deathType: 0 })"},
  };
  for (const auto& [written, read] : cases) {
    const auto info = server::ReadText("BattlePlaybackInfo", written);
    // The cast is to a reference, so a message of another type would throw instead of giving null.
    const auto record = ParsePlayBackData(dynamic_cast<const BattlePlaybackInfo&>(*info));
    EXPECT_EQ(record ? server::WriteText(ToPbObject(*record)) : "refused", read);
  }
}

class DamagedReplays : public ArenaFight, public testing::WithParamInterface<int> {};

// Ten runs, with the seeds 0 to 9.
INSTANTIATE_TEST_SUITE_P(Seeds, DamagedReplays, testing::Range(0, 10));

TEST_P(DamagedReplays, EndOrAreRefused) {
  Fight();
  Tap("m_soldier1");
  Wait(1);
  // Puts deaths into the record besides the call, so that the damage can hit more than one kind of
  // event.
  for (const int enemy : {30001, 30000, 30002}) Kill(enemy);
  SCArenaReportView report = LastFight();
  // Kept as bytes, so that every round damages a fresh copy and the damage does not add up.
  const std::string record = report.backdata().SerializeAsString();
  const google::protobuf::LogSilencer quiet;  // about texts that are none
  // Seeded by the parameter, so a failing run can be repeated exactly.
  std::mt19937 random{unsigned(GetParam())};
  int played = 0;
  for (int i = 0; i < 1000; ++i) {
    // Two outcomes end a round early: the bytes are no message any more, or the replay is refused.
    // Both are fine; what is accepted has to be played to its end.
    if (!report.mutable_backdata()->ParseFromString(Damaged(record, random)) || !Replay(report)) continue;
    // A replay may last a second longer than its limit, and 0.1 seconds are to spare. The bound
    // also keeps a battle that never ends from hanging the test.
    const double latest = Battle().Limit_Time() + 1.1;
    while (Battle().gameState == E_BATTLE_STATE::Run && Battle().GetTime() < latest) host::headless::Tick();
    ASSERT_NE(Battle().gameState, E_BATTLE_STATE::Run);
    ++played;
  }
  // If nearly all records were refused, the test would say little about playing damaged ones.
  EXPECT_GT(played, 100);
  Errors();  // sides and cards that there are not
}

}  // namespace

}  // namespace game
