/*
 * Tests how events reach their listeners, first on a bus alone, then with presses, touches and
 * timers in a running game. Bell rings a bus and writes down who heard it, so that a case can
 * change the listeners in the middle of a ring. A ring serves those who listened when it began and
 * are still there at their turn. The Routing tests go through widgets and objects and also check
 * that a fault stops no more than the call it arose in.
 */
#include "Framework/Fault.h"
#include "Framework/Scope.h"
#include "Framework/TouchManagerBridge.h"
#include "UI/GuiEventMgr.h"
#include "tests/Play.h"

namespace game {

namespace {

const Event<> RANG{"RANG"};

// A bus on which A and B listen, in this order. A does something the first time it is called.
struct Bell {
  explicit Bell(std::function<void(Bell&)> act) : act(std::move(act)) {
    Add('A');
    Add('B');
  }

  void Add(char who) {
    listening[who] = bus.AddListener(RANG, [this, who] {
      // The act is taken out before it runs, so a ring within it doesn't start it again, and it
      // may put a new act in its place.
      heard += who;
      if (who == 'A')
        if (const auto first = std::exchange(act, nullptr)) first(*this);
    });
  }
  void Remove(char who) { listening.erase(who); }

  std::string Ring() {
    heard.clear();
    // A fault ends the ring, so its text stands where the next listener would be: A! and no B.
    try {
      bus.Brocast(RANG);
    } catch (const Fault& fault) {
      heard += fault.what();
    }
    return heard;
  }

  // Declared before the subscriptions, so that it is destroyed after them.
  LuaEventManager bus;
  std::map<char, host::Subscription> listening;
  std::function<void(Bell&)> act;
  std::string heard;
};

TEST(EventBus, ServesThoseWhoWereThereWhenItBegan) {
  struct Case {
    const char* whatADoes;
    std::function<void(Bell&)> act;
    const char *heard, *heardNext;
  };
  // A second ring runs to its end within A's turn. In AABCB the outer A brings C, the inner ring
  // serves A, B and C, and the outer one goes on with B but leaves C out.
  const Case cases[] = {
      {"nothing", [](Bell&) {}, "AB", "AB"},
      {"removes B before its turn", [](Bell& bell) { bell.Remove('B'); }, "A", "A"},
      {"leaves", [](Bell& bell) { bell.Remove('A'); }, "AB", "B"},
      {"leaves and comes back",
       [](Bell& bell) {
         bell.Remove('A');
         bell.Add('A');
       },
       "AB", "BA"},
      {"brings C", [](Bell& bell) { bell.Add('C'); }, "AB", "ABC"},
      {"brings C after all have left",
       [](Bell& bell) {
         bell.listening.clear();
         bell.Add('C');
       },
       "A", "C"},
      {"rings again", [](Bell& bell) { bell.bus.Brocast(RANG); }, "AABB", "AB"},
      {"brings C for a second ring",
       [](Bell& bell) {
         bell.Add('C');
         bell.bus.Brocast(RANG);
       },
       "AABCB", "ABC"},
      {"removes B within a second ring",
       [](Bell& bell) {
         bell.act = [](Bell& again) { again.Remove('B'); };
         bell.bus.Brocast(RANG);
       },
       "AA", "A"},
      {"fails", [](Bell&) { throw Fault("!"); }, "A!", "AB"},
  };
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.whatADoes);
    Bell bell(expected.act);
    int once = 0;
    // Listens behind A and B. Where rings nest, the inner one has used it up, and the outer one
    // must not call it again.
    bell.bus.Once(RANG, [&] { ++once; });
    EXPECT_EQ(bell.Ring(), expected.heard);
    EXPECT_EQ(bell.Ring(), expected.heardNext);
    EXPECT_LE(once, 1);
  }
}

TEST(EventBus, TheSameListenerTwiceIsTwoListeners) {
  LuaEventManager bus;
  int rings = 0;
  const auto listener = [&] { ++rings; };
  host::Subscription first = bus.AddListener(RANG, listener), second = bus.AddListener(RANG, listener);
  bus.Brocast(RANG);
  EXPECT_EQ(rings, 2);
  first.End();
  bus.Brocast(RANG);
  EXPECT_EQ(rings, 3);
}

TEST(EventBus, ANameCarriesOneKindOfThing) {
  LuaEventManager bus;
  const Event<int> number{"RANG"};
  std::string heard;
  host::Subscription listening = bus.AddListener(number, [&](int times) { heard += std::to_string(times); });
  Scope scope;
  host::Subscription late = bus.AddListener(number, scope.Late([&] { heard += "!"; }));  // leaves it out
  bus.Brocast(number, 3);
  EXPECT_EQ(heard, "3!");
  // While somebody listens for a number under this name, ringing it without one is a fault.
  EXPECT_THROW(bus.Brocast(RANG), Fault);
  late.End();
  listening.End();  // the last one takes the name along
  EXPECT_NO_THROW(bus.Brocast(RANG));
}

using Routing = Play;

TEST_F(Routing, EachKindOfPressHasItsListeners) {
  std::string heard;
  Scope scope;
  const std::pair<host::Press, const char*> presses[] = {{host::Press::Click, "click "},
                                                         {host::Press::LongPressBegin, "begin "},
                                                         {host::Press::LongPressUp, "up "}};
  for (const auto& [press, name] : presses)
    scope.On(WidgetEvent("QUIT_POPUP_CANCEL", press), [&heard, name] { heard += name; });
  Show("UI_Quit_Popup");
  // Held for a second, the press counts as a long one, and its release makes no click.
  Press("m_btn_cancel");
  Wait(1);
  Release();
  EXPECT_EQ(heard, "begin up ");
  Tap("m_btn_cancel");
  EXPECT_EQ(heard, "begin up click ");
}

TEST_F(Routing, AFaultEndsOnlyTheCallThatLedToIt) {
  const auto failsOnce = [](std::string fault) {
    // Each function has its own copy of the text and empties it as it throws, so only its first
    // call fails.
    return [fault]() mutable {
      if (!fault.empty()) throw Fault(std::exchange(fault, ""));
    };
  };
  Scope scope;
  scope.On(WidgetEvent("QUIT_POPUP_CANCEL"), failsOnce("of a tap"));
  Show("UI_Quit_Popup");
  Tap("m_btn_cancel");
  // The fault came before the popup was closed. The second tap closes it.
  EXPECT_TRUE(IsShown("UI_Quit_Popup"));
  Tap("m_btn_cancel");
  EXPECT_FALSE(IsShown("UI_Quit_Popup"));

  int fired = 0;
  SimpleTimer timer(
      [&fired, fail = failsOnce("of a timer")]() mutable {
        ++fired;
        fail();
      },
      0.1, 3);
  timer.Start();
  Wait(1);
  // The firing that fails still counts, and the others follow.
  EXPECT_EQ(fired, 3);
  EXPECT_EQ(Errors(), "of a tap\nof a timer\n");
}

TEST_F(Routing, ATouchReachesThoseWhoWaitForItsKindOnItsObject) {
  const host::Object gate = host::NewObject("gate"), tower = host::NewObject("tower");
  for (const host::Object& object : {gate, tower}) object.AddComponent<host::BoxCollider>();
  std::string heard;
  Scope scope;
  scope.On(ObjectTouchEvent(gate, host::E_TouchType::FingerTap), [&] { heard += "tap "; });
  scope.On(ObjectTouchEvent(gate, host::E_TouchType::FingerUp), [&] { heard += "up "; });
  scope.On(ObjectTouchEvent(tower, host::E_TouchType::FingerTap), [&] { heard += "tower "; });
  Hide("UI_Login");
  Touch("gate");
  // The lifting of the finger is told before the tap, and the tower hears nothing.
  EXPECT_EQ(heard, "up tap ");
  EXPECT_THROW(ObjectTouchEvent({}, host::E_TouchType::FingerTap), Fault);
}

}  // namespace

}  // namespace game
