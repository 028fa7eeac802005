/*
 * Checks a run of the game from start to end: the order inside a tick, loads, scene changes,
 * clips, time, and what is dropped before the next game. Hooks and callbacks write words into
 * TheGame(), and Take returns them joined by blanks and empties the record, so an expected text
 * gives both the calls and their order. A Take before the step under test throws away what the
 * preparation wrote.
 */
#include "host/Assets.h"
#include "host/Clock.h"
#include "host/Widgets.h"
#include "host/Windows.h"
#include "host/headless/Assets.h"
#include "host/headless/Device.h"
#include "host/headless/Loads.h"
#include "host/headless/Platform.h"
#include "tests/host/HostGame.h"

namespace host {

namespace {

using namespace headless;

class HostRun : public HostTest {};

std::function<void()> Write(const std::string& call) {
  return [=] { TheGame().Called(call); };
}

TEST_F(HostRun, ATickHasItsOrder) {
  TheGame().windows["Window"] = E_UIType::FullScreen;
  AddLayouts("[Window] tween=scale:0\n");
  UIManger::ShowUIWindow("Window").GetComponent<ScaleTween>().SetOnFinished(Write("tween"));
  const Subscription first = OnFrame(Write("beat"));
  GameScene::LoadScene("denglu");
  RunOnEndOfFrame(Write("end"));
  TheGame().Take();
  TheGame().writesFrames = true;
  Tick();
  EXPECT_EQ(TheGame().Take(),
            "Loaded:denglu LuaMainFixedUpdate LuaMainUpdate beat Window.Update tween Window.OnOpened "
            "LuaMainLateUpdate end");
  // With time stopped the fixed update drops out, while updates, beats and the real clock go on:
  // two ticks make 0.04 real seconds but 0.02 of game time.
  SetTimeScale(0);
  Tick();
  EXPECT_EQ(TheGame().Take(), "LuaMainUpdate beat Window.Update LuaMainLateUpdate");
  EXPECT_EQ(std::tuple(FrameCount(), FrameTime(), GameTime(), RealTime()), std::tuple(2, 0.0, 0.02, 0.04));
}

TEST_F(HostRun, BeatsJoinAndLeaveDuringTheBeat) {
  Subscription second, third;
  const Subscription first = OnFrame([&] {
    TheGame().Called("first");
    // second is ended before its turn and so doesn't run in this very beat. third joins during the
    // beat and has to wait for the next.
    second.End();
    if (!third) third = OnFrame(Write("third"));
  });
  second = OnFrame(Write("second"));
  // Throws an int, so a catch of std::exception alone wouldn't hold it. third, which joins later,
  // must still have its turn.
  const Subscription failing = OnFrame([] { throw 1; });
  TheGame().Take();
  Tick();
  EXPECT_EQ(TheGame().Take(), "first");
  Tick();
  EXPECT_EQ(TheGame().Take(), "first third");
}

TEST_F(HostRun, AFaultyTableStopsNoOther) {
  // The tables are asked for while a game starts, so the running game has to end before the hook
  // can take effect.
  EndGame();
  TheGame().when["LoadModules"] = [] {
    ConfigLoader::AddLoadFileRequest("Text", [](const std::string&) { throw std::runtime_error("faulty"); });
    for (const char* table : {"Text", "None"})
      ConfigLoader::AddLoadFileRequest(
          table, [](const std::string& text) { TheGame().Called(text.empty() ? "empty" : "full"); });
  };
  TheGame().Take();
  StartGame();
  // The fault in the first callback for "Text" doesn't keep the second from its text. A missing
  // table calls back too, with an empty text, and the tables come before LuaMainStart.
  EXPECT_EQ(TheGame().Take(), "LoadModules full empty LuaMainStart");
}

TEST_F(HostRun, LoadsWaitOrFailByName) {
  const auto write = [](const Texture2D& texture, const std::string& name) {
    TheGame().Called(name + (texture ? "" : "?"));
  };
  HoldLoad("b");
  FailLoad("c");
  for (const char* name : {"a", "b", "c", "a"}) Texture2DNeedCallback(name, write);
  GameObjectNeedCallback("nothing",
                         [](Object object) { TheGame().Called(object ? "something" : "nothing"); });
  TheGame().Take();
  Tick();
  // The held b doesn't block those behind it. A failed load calls back with an empty texture, and
  // a name asked for twice is answered twice.
  EXPECT_EQ(TheGame().Take(), "a c? a nothing");
  Texture2DNeedCallback("d", write);
  LetLoadGo("b");
  Tick();
  EXPECT_EQ(TheGame().Take(), "b d");
}

TEST_F(HostRun, ANewSceneReplacesTheOldOne) {
  AddScenes("[one]\nold\n  kept\n[two]\nnew\n");
  GameScene::LoadScene("one");
  Tick();
  // kept is a child of old and has to survive although its parent goes with the scene.
  FindObject("kept").KeepAcrossScenes();
  GameScene::LoadScene("one");
  GameScene::LoadScene("two");
  TheGame().Take();
  Tick();
  EXPECT_EQ(TheGame().Take(), "Loaded:two");
  EXPECT_TRUE(FindObject("new") && FindObject("kept") && FindObject("UIRoot/Camera") &&
              FindObject("AudioManager"));
  EXPECT_FALSE(FindObject("old"));
  GameScene::LoadScene("three");
  Tick();
  // A scene that doesn't exist is logged, but still counts as loaded, and the game is told so.
  EXPECT_EQ(TheGame().Take(), "Loaded:three");
  EXPECT_EQ(LogLines().back().text, "no scene three");
  EXPECT_EQ(LoadedScene(), "three");
}

TEST_F(HostRun, AUnitComesWithItsClips) {
  AddLayouts("[m_test] clips=Stand:2\nqiangkou\n[a_test] clips=Stand:1\n");
  const auto ask = [](std::string_view anim) {
    SetDefaultModuleAvatar(
        "unit", "m_test",
        [](Object model, const std::string& name) { TheGame().Called(model.Name() + name); }, anim,
        [](Object model, Object source) {
          TheGame().Called(model.GetChild(0).Name() + source.Name());
          EXPECT_EQ(model.GetComponent<Animation>().ClipLength("Stand"),
                    source.GetComponent<Animation>().ClipLength("Stand"));
        });
  };
  TheGame().Take();
  ask("a_test");
  // Without such a layout the model is its own source of clips, so the second callback gets
  // m_test. With a_test, Stand takes the source's 1 second in place of the model's 2.
  ask("none");
  Tick();
  EXPECT_EQ(TheGame().Take(), "unitm_test qiangkoua_test unitm_test qiangkoum_test");
}

TEST_F(HostRun, ClipsReportTheirSeconds) {
  AddScenes("[map]\nactor clips=Stand:0.1,Attack:0.06\n");
  GameScene::LoadScene("map");
  Tick();
  const auto actor = FindObject("actor").GetComponent<Animation>();
  const auto events = actor.AddComponent<AnimationEvtLua>();
  events.RegisterEvent("Stand", 0.04, Write("half"));
  events.RegisterEvent("Stand", 0, Write("start"));
  events.RegisterEvent("Attack", 0.06, Write("hit"));
  TheGame().Take();
  actor.Play("Stand", WrapMode::Loop);
  Ticks(7);
  // Stand lasts 5 ticks, and 7 ticks reach 0.14: start at 0 and 0.1, half at 0.04 and 0.14. The
  // order follows the time, not the registration.
  EXPECT_EQ(TheGame().Take(), "start half start half");
  actor.Play("Attack", WrapMode::Clamp);
  SetTimeScale(0);
  Ticks(5);
  EXPECT_EQ(TheGame().Take(), "");
  SetTimeScale(1);
  // Attack is over after 3 of these ticks. Its event lies at the very end and must still come, but
  // once, as Clamp doesn't start over.
  Ticks(9);
  EXPECT_EQ(TheGame().Take(), "hit");
}

TEST_F(HostRun, KnowsTheLocalTime) {
  EXPECT_EQ(LocalCalendar(WallClock()), (Calendar{2026, 1, 1, 12, 0, 0}));
  settings().zone = "Europe/Berlin";
  const Calendar summer{2026, 7, 1, 2, 30, 0};
  // Berlin is two hours ahead of UTC in summer, so this is 00:30 UTC in milliseconds. The 999 more
  // in the next check are cut off.
  EXPECT_EQ(FromLocal(summer), 1782865800000);
  EXPECT_EQ(LocalCalendar(1782865800999), summer);
  // Reached even when a check above fails, as EXPECT doesn't return, so the zone doesn't stay
  // changed.
  settings().zone = "UTC";
}

TEST_F(HostRun, TheNextGameStartsAfresh) {
  const auto fill = [] {
    GameScene::LoadScene("denglu");
    Tick();
    // This load is still waiting when the game ends, and the next game mustn't receive it.
    GameScene::LoadScene("denglu");
    NewObject("left behind").KeepAcrossScenes();
    PlatformLogin::LoginOutCallBack(Write("logout"));
    RunOnEndOfFrame(Write("end"));
    SetTimeScale(0);
  };
  fill();
  SetPreference("Account", "anna");
  EndGame();
  LogOutOfPlatform();
  TheGame().Take();
  StartGame();
  EXPECT_EQ(TheGame().Take(), "LoadModules LuaMainStart");
  EXPECT_EQ(std::tuple(FrameCount(), TimeScale(), LoadedScene()), std::tuple(0, 1.0, ""));
  EXPECT_FALSE(FindObject("left behind"));
  Tick();
  EXPECT_EQ(TheGame().Take(), "");
  EXPECT_EQ(GetPreference("Account"), "anna");
}

}  // namespace

}  // namespace host
