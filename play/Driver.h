#pragma once

#include <source_location>
#include <string>
#include <string_view>

#include "host/Types.h"
#include "play/Condition.h"
#include "server/LoopbackServer.h"

// Plays the game as a person would, on a new device and against a new server. A command that can't be done
// fails: it says why and ends the play.
//
// Widgets are named by the way to them, which may leave names out: "m_Account", "UI_Login/m_Account",
// "m_Grid[2]/i_Name" in the second visible cell, "UI_Quit_Popup/mask" behind a dialog.
class Driver {
 public:
  using Place = std::source_location;  // of the call, for the message of a failure

  // What the server wants of every login, and its descriptor files, if they are not those of the build.
  explicit Driver(std::string password = {}, game::ProtoCodec::Files files = {});
  virtual ~Driver();

  void Start();
  void End();  // device and server remember

  void Wait(double seconds);
  void Until(const Condition& condition, double seconds = 60, Place from = Place::current());

  void Tap(std::string_view widget, Place from = Place::current());
  void Press(std::string_view widget, Place from = Place::current());
  void Release();
  void Drag(std::string_view widget, std::string_view to, Place from = Place::current());
  void Drag(std::string_view widget, const host::Vec3& ground, Place from = Place::current());
  void Type(std::string_view widget, std::string_view text, Place from = Place::current());
  void Touch(std::string_view object, Place from = Place::current());
  void EnterAccount(std::string_view account);    // types it into the login window and goes
  void LogIn(std::string_view account = "anna");  // so, and on to the player's base or first battle
  void Back();
  void Leave();   // the game goes into the background, where time passes without frames
  void Return();  // it comes back
  void Show(std::string_view window, Place from = Place::current());
  void Hide(std::string_view window, Place from = Place::current());

  Condition IsShown(std::string_view window, Place from = Place::current());
  Condition IsLoaded(std::string_view scene);
  Condition HasText(std::string_view text);  // on any visible widget
  Condition HasValue(std::string_view widget, std::string_view value);
  Condition HasMoreThan(std::string_view widget, double number);
  Condition IsSeen(std::string_view widget);    // no, too, while it isn't there
  Condition WasSent(std::string_view message);  // since the last Received
  Condition WasLogged(std::string_view text);

  bool IsVisible(std::string_view widget, Place from = Place::current());    // fails if it isn't there
  std::string Text(std::string_view widget, Place from = Place::current());  // what it shows, or its value
  std::string Look(std::string_view widget, Place from = Place::current());  // with all that it holds
  std::string Look();                                                        // the whole screen
  std::string Objects(std::string_view name = {});
  std::string Journal();   // what the host was asked for since the last time, a line for each
  std::string Received();  // what the server got since the last time, without heartbeats

  void Set(std::string_view setting, const std::string& value);

  server::LoopbackServer server;

 private:
  [[noreturn]] virtual void Fail(const std::string& why, Place from);
  void Require(std::string_view thing, const std::string& why, Place from);  // that nothing stands in the way
  void RequireWindow(std::string_view name, Place from);  // that the game has one of this name
  void Tick();

  bool started_ = false, isAway_ = false;
};
