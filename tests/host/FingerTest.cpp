/*
 * Drives the host's touch input with a simulated finger and checks both the answers and the calls
 * that reach the game. The fixture builds one set of windows and a small scene, then registers
 * callbacks that write each event into the log of TheGame(). A test puts the finger down, lets
 * ticks pass, moves or lifts it, and compares the text from Take() with the expected calls in
 * their order. Take() also empties the log, so each comparison covers only what happened since the
 * last one.
 */
#include "host/Clock.h"
#include "host/Input.h"
#include "host/Screen.h"
#include "host/Widgets.h"
#include "host/headless/Assets.h"
#include "host/headless/Finger.h"
#include "host/headless/Reach.h"
#include "tests/host/HostGame.h"

namespace host {

namespace {

using namespace headless;

// Indentation makes a child: m_inside is itself on and counts as hidden only through its parent
// m_hidden. The two covers differ in reach, m_cover lying over m_part alone and m_hole over
// everything, and both start off so that a test can switch them on singly.
constexpr std::string_view layouts = R"(
[Main] open
m_button            button event=TAP sound=7
m_off               button event=OFF disabled
m_flat              button event=FLAT scale=0
m_switched_off      button event=BOX box=off
m_picture           sprite
m_hidden            widget off
  m_inside          button event=INSIDE
m_part              widget
  m_under           button event=UNDER
m_cover             sprite covers=m_part off
m_hole              button event=HOLE covers=all off
m_skill             button press=SKILL at=900,-500
m_name              input
m_server            popuplist value=one
first               toggle group=1 on
second              toggle group=1
[Full]
m_front             button event=FRONT
[Dialog]
m_ok                button event=OK
[Top]
m_grid  UIDynamicGrid UIScrollGallery cell=50
m_list  UIScrollViewFitPos
  m_row UITableItem
    m_Slice button event=ROW
    Tween
[Cell]  box=40
[Loading]
)";

class HostFinger : public HostTest {
 protected:
  HostFinger() {
    // GetUIType answers from this table, so a window needs its entry here before the host can
    // learn its type.
    TheGame().windows = {{"Main", E_UIType::FullScreen},
                         {"Full", E_UIType::FullScreen},
                         {"Dialog", E_UIType::ModalDialog},
                         {"Top", E_UIType::Topest},
                         {"Loading", E_UIType::Loading}};
    AddLayouts(layouts);
    AddScenes("[base]\n\"Main Camera\" camera at=0,30\ntower box=2 layer=20\nflag\n");
    GameScene::LoadScene("base");
    Tick();
    UIManger::ShowUIWindow("Main");
    Tick();
    // The press value is the index into the names, so their order has to follow the enum Press. A
    // tap on m_button is thus logged as "TAP.Click", from the event in its layout and not from its
    // widget name.
    LuaEventBridge::SetEventHandler([](const std::string& id, Press press, Object) {
      constexpr std::string_view names[] = {"Click", "Press", "PressUp", "LongPressBegin", "LongPressUp"};
      TheGame().Called(id + "." + std::string(names[int(press)]));
    });
    // Touch types other than FingerTap are all written as FingerUp.
    TouchManager::AddTouchEventObserver([](const TouchEvent& event) {
      TheGame().Called(event.TouchObject.Name() +
                       (event.TouchType == E_TouchType::FingerTap ? ".FingerTap" : ".FingerUp"));
    });
    RegUICameraClickEvent([](Object widget) { TheGame().Called("click:" + widget.Name()); });
    RegUICameraDragStartEvent([] { TheGame().Called("drag"); });
    RegUICameraDragEndEvent([](Object widget) { TheGame().Called("drop:" + widget.Name()); });
    // Drops what starting, loading and showing Main have logged, so that a test begins with an
    // empty log.
    TheGame().Take();
  }
};

TEST_F(HostFinger, SaysWhyItCannotTouch) {
  struct Case {
    std::string shown, thing, why;
  };
  // Each row shows one thing and asks about another; a row without a reason expects that the touch
  // gets through. Top leaves both the button and the scene reachable, while Dialog and Loading
  // cover both. m_hole covers everything except itself.
  for (const Case& now : std::vector<Case>{{"", "m_button", ""},
                                           {"", "m_gone", "not there"},
                                           {"", "m_off", "disabled"},
                                           {"", "m_flat", "hidden"},
                                           {"", "m_switched_off", "disabled"},
                                           {"", "m_picture", "not made for touching"},
                                           {"", "m_inside", "hidden"},
                                           {"", "tower", ""},
                                           {"", "flag", "not made for touching"},
                                           {"m_cover", "m_under", "covered by m_cover"},
                                           {"m_cover", "m_button", ""},
                                           {"m_hole", "m_button", "covered by m_hole"},
                                           {"m_hole", "m_hole", ""},
                                           {"m_hole", "tower", "covered by m_hole"},
                                           {"Top", "m_button", ""},
                                           {"Top", "tower", ""},
                                           {"Dialog", "m_button", "covered by Dialog"},
                                           {"Dialog", "tower", "covered by Dialog"},
                                           {"Loading", "m_button", "covered by Loading"},
                                           {"Loading", "tower", "covered by Loading"}}) {
    const bool isWindow = TheGame().windows.contains(now.shown);
    // Windows have to go through the manager, whereas m_cover and m_hole are plain widgets of Main
    // for which SetActive is enough.
    if (isWindow) UIManger::ShowUIWindow(now.shown);
    FindObject(now.shown).SetActive(true);
    EXPECT_EQ(WhyUntouchable(FindObject(now.thing)), now.why) << now.thing << " behind " << now.shown;
    // Puts the row's window or widget away again, otherwise it would still cover things in the
    // next rows.
    if (isWindow) UIManger::HideUI(now.shown);
    FindObject(now.shown).SetActive(false);
  }
  // The tower could be touched in the rows above, so the new answer comes from the ignored layer
  // alone.
  TouchManager::AddIgnoreLayer("MainBaseLayer");
  EXPECT_EQ(Tap(FindObject("tower")), "on an ignored layer");
  EXPECT_EQ(TheGame().Take().find("Click"), std::string::npos);
}

TEST_F(HostFinger, ReachesTheSceneThroughAnOpenWindow) {
  UIManger::ShowUIWindow("Full");
  EXPECT_EQ(WhyUntouchable(FindObject("tower")), "covered by Full");
  // Main is already open; showing it again brings it to the front. Main lets touches through to
  // the scene, so the tower is reachable although Full still lies between them.
  UIManger::ShowUIWindow("Main");  // in front of it
  EXPECT_EQ(WhyUntouchable(FindObject("tower")), "");
  EXPECT_EQ(WhyUntouchable(FindObject("m_front")), "covered by Main");
}

TEST_F(HostFinger, TouchesComeInTheirOrder) {
  struct Case {
    std::string thing;
    int ticks;
    std::string dropOn, calls;
  };
  // A hold becomes a long press at 25 ticks, which is 0.5 seconds at 0.02 a tick: 24 ticks still
  // give Click, 25 give the LongPress pair instead. A press button such as m_skill reports Press
  // and PressUp however long it is held. The tower loses FingerTap after a long hold but keeps
  // FingerUp and the click. A drag replaces the click with drag and drop, and the drop names the
  // dragged widget, not the one below the finger.
  for (const Case& touch : std::vector<Case>{
           {"m_button", 0, "", "TAP.Click click:m_button"},
           {"m_button", 24, "", "TAP.Click click:m_button"},
           {"m_button", 25, "", "TAP.LongPressBegin TAP.LongPressUp click:m_button"},
           {"m_button", 0, "m_under", "drag drop:m_button"},
           {"m_skill", 30, "", "SKILL.Press SKILL.PressUp click:m_skill"},
           {"m_skill", 0, "", "SKILL.Press SKILL.PressUp click:m_skill"},
           {"m_skill", 0, "tower", "SKILL.Press drag SKILL.PressUp drop:m_skill"},
           {"tower", 0, "", "tower.FingerUp tower.FingerTap click:tower"},
           {"tower", 30, "", "tower.FingerUp click:tower"},
       }) {
    ASSERT_EQ(PutDown(FindObject(touch.thing)), "");
    Ticks(touch.ticks);
    // The move comes after the ticks, so the finger rests on the thing for the whole hold.
    if (!touch.dropOn.empty()) MoveTo(FindObject(touch.dropOn));
    Lift();
    EXPECT_EQ(TheGame().Take(), touch.calls) << touch.thing << " for " << touch.ticks;
  }
}

TEST_F(HostFinger, NoClickOnWhatWentWhileItWasTouched) {
  // The button is disabled, covered or destroyed under the finger. Destroying Main has to be the
  // last case, because the loop starts by looking up m_button again.
  for (const auto& take : std::vector<std::function<void()>>{
           [] { FindObject("m_button").GetComponent<Button>().SetEnabled(false); },
           [] { UIManger::ShowUIWindow("Dialog"); }, [] { UIManger::DestroyUI("Main"); }}) {
    // Undoes the cases before, so that the button can be touched again.
    UIManger::HideUI("Dialog");
    FindObject("m_button").GetComponent<Button>().SetEnabled(true);
    ASSERT_EQ(PutDown(FindObject("m_button")), "");
    take();
    // Removes the calls made by the touch and by the change itself, such as the hooks of the
    // dialog, and leaves only what Lift() causes.
    TheGame().Take();
    Lift();
    EXPECT_EQ(TheGame().Take(), "");
  }
}

TEST_F(HostFinger, KnowsWhereItIsAndWhatItHolds) {
  const Object skill = FindObject("m_skill");
  ASSERT_EQ(PutDown(skill), "");
  EXPECT_TRUE(IsPressed());
  // Screen positions count from a corner while the layout counts from the middle: with the middle
  // at 960,540 the button at 900,-500 lies at 1860,40.
  EXPECT_EQ(PointerPosition(), Vec3(960 + 900, 540 - 500, 0));
  // A point in the world instead of a widget. The pointer goes to the screen place whose ray
  // passes through it, here starting right above it at the camera's height of 30. The finger is
  // still down, but no longer counts as pressing.
  MoveTo(Vec3(2, 0, 3));
  EXPECT_FALSE(IsPressed());
  EXPECT_EQ(MainCamera().ScreenRay(PointerPosition()).origin, Vec3(2, 30, 3));
  Lift();
  // The selection stays with the widget first touched, even after the finger has left it and been
  // lifted.
  EXPECT_EQ(SelectedObject(), skill);
  EXPECT_FALSE(IsPressed());
}

TEST_F(HostFinger, OneTapHasTheFailSound) {
  const auto sender = FindObject("m_button").GetComponent<UIEventSender>();
  std::string sounds;
  // Runs in the middle of the tap, as the click is logged, so the switched sound is read while
  // that tap is still being handled. Only the first tap switches; the second finds the 7 of the
  // layout again.
  TheGame().when["TAP.Click"] = [&] {
    if (sounds.empty()) sender.SwitchFailSound();
    sounds += sender.GetSoundID() + " ";
  };
  EXPECT_EQ(Tap(sender) + Tap(sender), "");
  EXPECT_EQ(sounds, "2000118 7 ");
}

TEST_F(HostFinger, TypesChoosesAndSwitches) {
  const auto server = FindObject("m_server").GetComponent<PopupList>();
  server.AddItem("two");
  // Typing into a list picks one of its choices, so a text that was never added is refused.
  EXPECT_EQ(Type(server, "three"), "without the choice \"three\"");
  EXPECT_EQ(Type(server, "two"), "");
  EXPECT_EQ(server.Value(), "two");
  EXPECT_EQ(Type(FindObject("m_name"), "Anna Maria"), "");
  EXPECT_EQ(FindObject("m_name").GetComponent<Input>().Value(), "Anna Maria");
  EXPECT_EQ(Type(FindObject("m_button"), "text"), "no text input");

  EXPECT_EQ(ActiveToggle(1).Name(), "first");
  // The second tap hits a toggle that is already on; in a group it stays on instead of switching
  // off.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Tap(FindObject("second")), "");
  EXPECT_EQ(ActiveToggle(1).Name(), "second");
  EXPECT_FALSE(FindObject("first").GetComponent<Toggle>().Value());
}

TEST_F(HostFinger, DragsAGalleryByCells) {
  const auto grid = UIManger::ShowUIWindow("Top").FindChild("m_grid").GetComponent<UIDynamicGrid>();
  grid.cellPrefabPath("Cell");
  grid.itemsCount(3);
  const auto gallery = grid.GetComponent<UIScrollGallery>();
  gallery.OnDragStart([] { TheGame().Called("start"); });
  // GetChild counts from 0, so child 1 is the second cell.
  gallery.OnCenter([&](Object cell) { TheGame().Called(cell == grid.GetChild(1) ? "second" : "another"); });
  // Gives the grid time to make its cells before they are touched, and Take() then drops what this
  // logged.
  Ticks(2);
  TheGame().Take();
  ASSERT_EQ(PutDown(grid.GetChild(1)), "");
  // Moving the second cell to the place of the first shifts the gallery by one cell, which brings
  // the second to the centre.
  MoveTo(grid.GetChild(0));
  Lift();
  EXPECT_EQ(TheGame().Take(), "start drag drop:Cell");
  // The centred cell is reported in the tick after the finger is lifted, not by Lift() itself.
  Tick();
  EXPECT_EQ(TheGame().Take(), "second");
}

TEST_F(HostFinger, OpensARowAfterItsHandlers) {
  const Object window = UIManger::ShowUIWindow("Top"), slice = window.FindChild("m_Slice"),
               details = window.FindChild("Tween");
  const auto row = window.FindChild("m_row").GetComponent<UITableItem>();
  EXPECT_FALSE(details.IsActive());
  // The handler forbids opening during the very tap that would open the row. The row stays closed,
  // which shows that it asks isCanOpen only after its handlers have run.
  TheGame().when["ROW.Click"] = [&] { row.isCanOpen(false); };
  EXPECT_EQ(Tap(slice), "");
  EXPECT_FALSE(details.IsActive());
  TheGame().when["ROW.Click"] = [&] { row.isCanOpen(true); };
  EXPECT_EQ(Tap(slice), "");
  EXPECT_TRUE(details.IsActive());
  EXPECT_TRUE(window.FindChild("m_list").GetComponent<UIScrollViewFitPos>().IsFirstOpened());
  // Another tap on the open row closes it.
  EXPECT_EQ(Tap(slice), "");
  EXPECT_FALSE(details.IsActive());
}

TEST_F(HostFinger, TapsTheMaskBehindADialog) {
  // Main has no mask, unlike the dialog below.
  EXPECT_EQ(TapMask("Main"), "not there");
  UIManger::ShowUIWindow("Dialog");
  TheGame().Take();
  EXPECT_EQ(TapMask("Dialog"), "");
  // The window's own hook comes before the general click, which here carries an object without a
  // name.
  EXPECT_EQ(TheGame().Take(), "Dialog.OnMaskLayerClick click:");
  UIManger::ShowUIWindow("Loading");
  EXPECT_EQ(TapMask("Dialog"), "covered by Loading");
}

}  // namespace

}  // namespace host
