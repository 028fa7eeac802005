// A host that does nothing: the game starts on it, asks for one window after another and gets none. A copy of
// this folder is the beginning of another host; host/Entry.h has the rules.
#include <exception>
#include <host/Device.h>
#include <host/Entry.h>
#include <utility>
#include <vector>

#include "Host.h"

namespace host {

struct ComponentKind {};
const ComponentKind noKind;

void Call(const std::function<void()>& function) {
  try {
    function();
  } catch (const std::exception& fault) {
    LogUtil::LogError(fault.what());
  } catch (...) {
    LogUtil::LogError("something unknown was thrown");
  }
}

namespace {

std::vector<std::function<void()>> answers;

void DeliverAnswers() {
  for (const auto& answer : std::exchange(answers, {})) Call(answer);
}

void Play(int frames) {
  Call(game::LoadModules);
  DeliverAnswers();  // the tables
  Call(game::LuaMainStart);
  Call(game::MatchingResolution);
  for (int frame = 0; frame < frames; ++frame) {
    DeliverAnswers();
    Call(game::LuaMainFixedUpdate);
    Call(game::LuaMainUpdate);
    RunBeats();
    // Here comes game::Hook::Update for each window that is shown.
    Call(game::LuaMainLateUpdate);
    EndFrame();
  }
  Call(game::DropEverything);
  answers.clear();
}

}  // namespace

void Later(std::function<void()> answer) { answers.push_back(std::move(answer)); }

}  // namespace host

int main() {
  host::Play(100);
  host::Play(100);  // a second start in the same process
}
