/*
 * Plays the headless game by touch, text and time, with its server polled from the same loop. Tick
 * runs one frame and then the server; Wait repeats it, and Until repeats Wait until a Condition
 * holds or time runs out. Actions look up their target by name and pass the reason they get back
 * to Require, which turns one that is not empty into an exception through Fail. The functions that
 * return a Condition just build it: widgets, windows and logs are looked at anew each time it is
 * asked.
 */
#include "play/Driver.h"

#include <algorithm>
#include <fmt/format.h>
#include <optional>
#include <stdexcept>

#include "Global/Texts.h"
#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Widgets.h"
#include "host/headless/Assets.h"
#include "host/headless/Device.h"
#include "host/headless/Finger.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Net.h"
#include "play/Look.h"
#include "play/Settings.h"
#include "play/Widgets.h"

namespace headless = host::headless;
using host::Object;
using Fact = Condition::Fact;

namespace {

// An empty answer means visible. Require reads it the same way: no reason, no failure.
std::string WhyUnseen(const Object& widget) {
  if (!widget) return "not there";
  return IsVisible(widget) ? "" : "hidden";
}

template <class Holds>
Condition OfValue(std::string_view widget, Holds holds) {
  // The name is copied, as the view may be gone when the condition is asked. A missing or hidden
  // widget makes the condition false, so its negation holds then, whatever the value.
  return Condition([name = std::string(widget), holds]() -> Fact {
    const Object widget = FindWidget(name);
    const std::string why = WhyUnseen(widget);
    if (!why.empty()) return {false, fmt::format("{} is {}", name, why)};
    const std::string value = TextOf(widget);
    return {holds(value), fmt::format("{} is {:?}", name, value)};
  });
}

// The game shortens what it shows: "1.5K". Nothing for what is no number.
std::optional<double> ReadAmount(std::string_view text) {
  // 1.5K stops at the K, and 1.5 times 1000 is 1500. In 12/30 the slash ends the number and
  // nothing scales it, which leaves 12.
  const std::size_t end = std::min(text.find_first_not_of("0123456789.e+-"), text.size());
  const auto amount = game::ToNumber(text.substr(0, end));
  if (!amount) return {};
  text.remove_prefix(end);
  return *amount * (text.starts_with('K') ? 1e3 : text.starts_with('M') ? 1e6 : 1);
}

}  // namespace

Driver::Driver(std::string password, game::ProtoCodec::Files files)
    : server(host::WallClock, std::move(password), std::move(files)) {
  // The server is built before this body runs, so its login port is known when the ports are led
  // to it.
  headless::NewDevice();
  for (int port : {80, 8080, 8081}) headless::RedirectAddress("", port, "127.0.0.1", server.LoginPort());
}
Driver::~Driver() { End(); }

void Driver::Start() {
  if (started_) return;
  headless::StartGame();
  // Set after the call, so a StartGame that throws leaves the driver not started.
  started_ = true;
  isAway_ = false;
}

void Driver::End() {
  // The flag falls before EndGame runs, so the destructor does nothing after an earlier End.
  if (std::exchange(started_, false)) headless::EndGame();
}

void Driver::Tick() {
  headless::Tick();
  server.Poll();
}

void Driver::Wait(double seconds) {
  // While the game is away no Tick runs, so neither frames nor the server move on here.
  if (isAway_) return headless::Sleep(seconds);
  // The half step absorbs rounding. If a Tick took 0.02 s, waiting 0.1 s would end once 0.09 is
  // passed, after 5 ticks, even if the clock then read slightly less than 0.1.
  const double end = host::RealTime() + seconds;
  while (host::RealTime() < end - host::FixedStep() / 2) Tick();
}

void Driver::Until(const Condition& condition, double seconds, Place from) {
  const double end = host::RealTime() + seconds;
  // Asked before the clock is looked at: a condition that holds already costs no frame, and one
  // that comes true in the last step still counts.
  while (!condition) {
    if (host::RealTime() >= end) Fail(fmt::format("after {} s {}", seconds, condition.Look().text), from);
    Wait(host::FixedStep());
  }
}

void Driver::Tap(std::string_view widget, Place from) {
  // A mask is named through its window: UI_News/mask taps the mask of UI_News, and FindWidget is
  // not asked.
  const bool isMask = widget.ends_with("/mask");
  Require(widget,
          isMask ? headless::TapMask(widget.substr(0, widget.rfind('/'))) : headless::Tap(FindWidget(widget)),
          from);
}

// The finger stays down until Release; both forms of Drag build on this and lift it themselves.
void Driver::Press(std::string_view widget, Place from) {
  Require(widget, headless::PutDown(FindWidget(widget)), from);
}

void Driver::Release() { headless::Lift(); }

void Driver::Drag(std::string_view widget, std::string_view to, Place from) {
  // Checked before the finger goes down, so a target that is missing or hidden leaves nothing
  // pressed.
  const Object target = FindWidget(to);
  Require(to, WhyUnseen(target), from);
  Press(widget, from);
  headless::MoveTo(target);
  headless::Lift();
}

void Driver::Drag(std::string_view widget, const host::Vec3& ground, Place from) {
  Press(widget, from);
  headless::MoveTo(ground);
  headless::Lift();
}

void Driver::Type(std::string_view widget, std::string_view text, Place from) {
  Require(widget, headless::Type(FindWidget(widget), text), from);
}

void Driver::Touch(std::string_view object, Place from) {
  Require(object, headless::Tap(FindInScene(object)), from);
}

void Driver::EnterAccount(std::string_view account) {
  // IsVisible throws for a widget that is not there, so the window has to be shown before its
  // buttons are asked about.
  Until(IsShown("UI_Login"));
  if (!IsVisible("m_DengluBtn")) Tap("m_TestLogin");
  Type("m_Account", account);
  Tap("m_DengluBtn");
}

void Driver::LogIn(std::string_view account) {
  EnterAccount(account);
  // An account may land in either place, so one condition covers both; waiting for one alone would
  // fail for the other.
  Until({[this] { return IsShown("MainUI_Win") || IsShown("UI_Battle"); },
         "neither the base nor a first battle is there"});
  Until(!IsShown("UI_NewLoading"));
  Wait(0.1);  // the base has asked for the player's experience
}

void Driver::Back() { headless::Guard(game::OnBackKeyDownAndQuitApp); }

void Driver::Leave() {
  headless::Guard(game::NotificationManager_RegisterNotification);
  server.Poll();  // it answers at once what was asked last
  // From here on Wait sleeps instead of running frames, until Return clears this or the game is
  // started anew.
  isAway_ = true;
}

void Driver::Return() {
  isAway_ = false;
  headless::Guard(game::CancelAllNotifications);
}

void Driver::Show(std::string_view window, Place from) {
  // Counted before the attempt, so that an older line of the log is not given as the reason for
  // this failure.
  const std::size_t logged = headless::LogLines().size();
  if (host::UIManger::ShowUIWindow(window)) return;
  const bool hasReason = headless::LogLines().size() > logged;
  Fail(hasReason ? headless::LogLines().back().text : fmt::format("{} closed itself", window), from);
}

void Driver::Hide(std::string_view window, Place from) {
  RequireWindow(window, from);
  host::UIManger::HideUI(window);
}

Condition Driver::IsShown(std::string_view window, Place from) {
  // Checked when the condition is made, so a mistyped name fails at once and not after a long
  // Until.
  RequireWindow(window, from);
  return Condition([window = std::string(window)]() -> Fact {
    const bool shown = host::UIManger::GetUIState(window) == host::UIWindowsState::Show;
    return {shown, shown ? fmt::format("{} is shown", window)
                         : fmt::format("{} is not shown, {} lies on top", window, FrontWindow())};
  });
}

Condition Driver::IsLoaded(std::string_view scene) {
  return Condition([scene = std::string(scene)]() -> Fact {
    const std::string loaded = headless::LoadedScene();
    return {loaded == scene, loaded.empty() ? "no scene is loaded" : fmt::format("the scene is {}", loaded)};
  });
}

Condition Driver::HasText(std::string_view text) {
  return Condition([text = std::string(text)]() -> Fact {
    // Part of a text is enough here, whereas HasValue wants all of it. The first visible widget
    // that has it ends the search.
    for (const Object& root : OnScreen())
      for (const Object& widget : root.FindAllChildWithComponent<host::Widget>())
        if (::IsVisible(widget) && TextOf(widget).find(text) != text.npos)
          return {true, fmt::format("{} is {:?}", widget.Name(), TextOf(widget))};
    return {false, fmt::format("no widget reads {:?}, {} lies on top", text, FrontWindow())};
  });
}

Condition Driver::HasValue(std::string_view widget, std::string_view value) {
  return OfValue(widget, [wanted = std::string(value)](const std::string& value) { return value == wanted; });
}

Condition Driver::HasMoreThan(std::string_view widget, double number) {
  return OfValue(widget, [number](const std::string& value) {
    const auto amount = ReadAmount(value);
    // Strictly more: 1.5K is more than 1499 but not more than 1500. Text that is no number fails
    // the test.
    return amount && *amount > number;
  });
}

Condition Driver::IsSeen(std::string_view widget) {
  return Condition([name = std::string(widget)]() -> Fact {
    // A missing widget is an answer here and no error, so one can wait for a widget that is yet to
    // be made.
    const std::string why = WhyUnseen(FindWidget(name));
    return {why.empty(), fmt::format("{} is {}", name, why.empty() ? "visible" : why)};
  });
}

Condition Driver::WasSent(std::string_view message) {
  // Holds a pointer to this driver and must not outlive it.
  return Condition([this, message = std::string(message)]() -> Fact {
    const bool sent = server.Received(message) > 0;
    return {sent, fmt::format("the server got {} {}", sent ? "a" : "no", message)};
  });
}

Condition Driver::WasLogged(std::string_view text) {
  return Condition([text = std::string(text)]() -> Fact {
    // Searches the log from its first line, so a line from before the condition was made counts
    // too.
    for (const headless::LogLine& line : headless::LogLines())
      if (line.text.find(text) != text.npos) return {true, fmt::format("the log says {:?}", line.text)};
    return {false, fmt::format("no line of the log contains {:?}", text)};
  });
}

bool Driver::IsVisible(std::string_view widget, Place from) {
  const Object found = FindWidget(widget);
  // Missing is a failure here, while hidden is just the answer false; Text and Look fail on both.
  if (!found) Require(widget, WhyUnseen(found), from);
  return ::IsVisible(found);
}

std::string Driver::Text(std::string_view widget, Place from) {
  const Object found = FindWidget(widget);
  Require(widget, WhyUnseen(found), from);
  return TextOf(found);
}

std::string Driver::Look(std::string_view widget, Place from) {
  const Object found = FindWidget(widget);
  Require(widget, WhyUnseen(found), from);
  return DescribeWidget(found);
}

std::string Driver::Look() { return DescribeScreen(); }
std::string Driver::Objects(std::string_view name) { return DescribeScene(name); }

std::string Driver::Journal() { return headless::TakeJournal(); }

std::string Driver::Received() {
  std::string page;
  for (const auto& request : server.Received())
    if (request.name != "CSHeartBeat") page += request.Text() + "\n";
  // Comes after the page is built, since the loop above reads the server's own record. Heartbeats
  // are left off the page.
  server.Forget();
  return page;
}

void Driver::Set(std::string_view setting, const std::string& value) { ChangeSetting(setting, value); }

// The reason completes a sentence: "hidden" becomes "m_Account is hidden".
void Driver::Require(std::string_view thing, const std::string& why, Place from) {
  if (!why.empty()) Fail(fmt::format("{} is {}", thing, why), from);
}

void Driver::RequireWindow(std::string_view name, Place from) {
  if (!game::GetUIType(name)) Fail(fmt::format("there is no window {}", name), from);
}

// Has to throw: Text, Look and IsVisible go on to use the widget right after Require.
void Driver::Fail(const std::string& why, Place) { throw std::runtime_error(why); }
