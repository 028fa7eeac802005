/*
 * Plays at random for thousands of steps and then checks that the game still works. Act picks one
 * deed by weight, and Any finds a widget that can be touched for it; HearNonsense makes the server
 * push a message whose fields are filled by Nonsense and Value. One test compares errors and
 * memory after many logins, the other wants a login to work after all the nonsense.
 */
#include <fmt/format.h>
#include <google/protobuf/descriptor.h>

#include "Framework/Random.h"
#include "Framework/The.h"
#include "Session/ResetToLoginScene.h"
#include "host/Widgets.h"
#include "host/headless/Finger.h"
#include "host/headless/Reach.h"
#include "message.pb.h"
#include "play/Widgets.h"
#include "tests/Damage.h"
#include "tests/Play.h"

namespace {

using host::Object;
namespace finger = host::headless;

// Plays without a plan: touches whatever shows, types, goes away and comes back.
class Monkey : public Play {
 protected:
  // The number from 0 to 999 is measured against rising limits: 850 give a tap, 40 a drag, 30
  // typing, 20 a step back, 10 leaving and returning, 2 a cut line, 48 a wait. Of the waits, 998
  // and 999 last 100 seconds.
  void Act() {
    const int chance = Below(1000);
    if (chance < 850) {
      std::ignore = finger::Tap(Any());
    } else if (chance < 890) {
      DragSomething();
    } else if (chance < 920) {
      std::ignore = finger::Type(Any(), fmt::format("monkey {}", Below(5)));
    } else if (chance < 940) {
      Back();
    } else if (chance < 950) {
      Leave();
      Return();
    } else if (chance < 952) {
      server.Cut();
    } else {
      Wait(chance < 998 ? Below(4) : 100);
    }
    Wait(0.1);
  }

  // Any message that a server can send, with anything in it.
  void HearNonsense() {
    const auto& messages = *protomessage::SCLogin::descriptor()->file();
    const auto& type = *messages.message_type(Below(messages.message_type_count()));
    // A draw whose name does not begin with S pushes nothing.
    if (type.name()[0] == 'S') server.Push(type.name(), Nonsense(type));
  }

  void LogOut() {
    game::ResetToLoginScene();
    Wait(2);
  }

 private:
  // Gives 0 to number - 1, so number has to be at least 1.
  int Below(std::size_t number) { return chance_.Whole(0, int(number) - 1); }

  std::string Nonsense(const google::protobuf::Descriptor& type) {
    std::string fields;
    for (int i = 0; i < type.field_count(); ++i) {
      const auto& field = *type.field(i);
      // A repeated field gets 0 to 3 values. A single one draws 0 to 7 and counts down by 8, so 0
      // skips it and 5 sets it once: it is there seven times out of eight.
      for (int left = Below(field.is_repeated() ? 4 : 8); left > 0; left -= field.is_repeated() ? 1 : 8)
        fields += field.message_type() ? field.name() + " {" + Nonsense(*field.message_type()) + "} "
                                       : field.name() + ": " + Value(field) + " ";
    }
    return fields;
  }

  std::string Value(const google::protobuf::FieldDescriptor& field) {
    using enum google::protobuf::FieldDescriptor::CppType;
    const auto any = [this](std::vector<const char*> values) { return values[Below(values.size())]; };
    switch (field.cpp_type()) {
      case CPPTYPE_ENUM: return field.enum_type()->value(Below(field.enum_type()->value_count()))->name();
      case CPPTYPE_BOOL: return any({"true", "false"});
      case CPPTYPE_DOUBLE: return any({"0", "1.5", "-1e308", "1e308", "inf", "nan"});
      case CPPTYPE_STRING:
        return any({"''", "'0'", "'-1'", "'c1'", "'e1'", "'4001'", "'p2'", "'1,2,3'", "'?'"});
      case CPPTYPE_INT64:
        if (Below(3) == 0) return any({"9223372036854775807", "-9223372036854775808"});
        [[fallthrough]];
      default: return any({"0", "1", "2", "5", "-1", "4001", "101001", "13001", "2147483647", "-2147483648"});
    }
  }

  Object Any() {
    std::vector<Object> widgets;
    for (const Object& window : OnScreen())
      for (const Object& widget : window.FindAllChildWithComponent<host::Widget>())
        if (finger::WhyUntouchable(widget).empty()) widgets.push_back(widget);
    // Below can't draw from nothing, so a screen without a touchable widget gives an empty Object.
    return widgets.empty() ? Object() : widgets[Below(widgets.size())];
  }

  void DragSomething() {
    if (!finger::PutDown(Any()).empty()) return;
    Wait(Below(2) * 0.6);
    // Any is asked again after the wait, as the screen may have changed meanwhile.
    finger::MoveTo(Any());
    finger::Lift();
  }

  game::Random chance_;
};

TEST_F(Monkey, BreaksNothingAndLeavesNothingBehind) {
  constexpr int days = 20;
  std::size_t memory = 0;
  for (int day = 0; day < days; ++day) {
    LogOut();
    // Measured at the login scene after ten days, when what is loaded once should be in memory,
    // and compared at the same scene after ten more.
    if (day == days / 2) memory = UsedMemory();
    LogIn(fmt::format("monkey{}", day % 3));
    for (int i = 0; i < 500; ++i) Act();
  }
  LogOut();
  EXPECT_EQ(WithoutRequests(Errors()), "");
  EXPECT_LT(UsedMemory(), memory + 1'000'000);  // the log and the server's accounts grow
}

TEST_F(Monkey, OutlivesAServerThatTalksNonsense) {
  for (int day = 0; day < 3; ++day) {
    LogOut();
    LogIn();
    for (int i = 0; i < 500; ++i) {
      HearNonsense();
      Act();
    }
  }
  LogOut();
  LogIn();
  Errors();  // tell what was refused
}

}  // namespace
