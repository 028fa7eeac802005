/*
 * Holds four animation layouts as tables and writes the chosen one into a controller. First the
 * states are added with their clips, in the order of the table, then the links between them are
 * made from the places noted in each state.
 */
#include "Battle/Actor/AnimationLayouts.h"

namespace game {

namespace {

using enum host::ActorAnimationType;

// A clip written with its name alone gets true and 0.3; both values go to the controller as they
// are.
struct Clip {
  const char* name;
  bool flag = true;
  double seconds = 0.3;
};

struct State {
  host::ActorAnimationType type;
  std::vector<Clip> clips;
  // Counted from 0 within the same layout. Links go by place and not by type because the third
  // layout has IDLE twice, at 0 and at 5, with different clips. Inserting or moving a state means
  // renumbering these lists.
  std::vector<int> next;  // the places of the states that may follow
};
using Layout = std::vector<State>;

constexpr const char* aDeath = "";  // one of two clips, by chance

const Layout layouts[] = {
    {{IDLE, {{"Stand"}}, {1, 2, 3}},
     {RUN, {{"transition01"}, {"Run"}}, {0, 2, 3}},
     {READYTOFIRE, {{"transition01"}, {"transition02"}}, {3, 4, 5, 6}},
     {DEATH, {{aDeath, false, 0}}, {}},
     {LOAD, {{"Reload"}}, {0, 1, 5, 3, 6}},
     {FIRE, {{"Shoot"}}, {0, 1, 3, 4, 6}},
     {RRETRACT, {{"transition02", false, 0}, {"Stand"}}, {0, 1, 3}}},
    {{IDLE, {{"Stand"}}, {1, 2, 6}},
     {RUN, {{"transition01"}, {"Run"}}, {0, 2, 6}},
     {READYTOFIRE, {{"transition01"}, {"Change"}}, {3, 4, 5, 6}},
     {FIRE, {{"Shoot"}}, {4, 5, 6}},
     {LOAD, {{"Reload"}}, {3, 5, 6}},
     {RRETRACT, {{"Retract"}, {"Stand"}}, {0, 1, 2, 6}},
     {DEATH, {{aDeath, false, 0}}, {}}},
    {{IDLE, {{"Stand"}}, {1, 3, 4}},
     {RUN, {{"Begin"}, {"Run"}}, {5, 2, 4}},
     {READYTOFIRE, {{"End"}}, {3, 4, 0, 1}},
     {FIRE, {{"Shoot"}}, {0, 1, 4}},
     {DEATH, {{aDeath, false, 0}}, {}},
     {IDLE, {{"End", false, 0}, {"Stand"}}, {1, 3, 4}}},
    {{IDLE, {{"Stand"}}, {1, 2, 3}},
     {RUN, {{"Run"}}, {0, 2, 3}},
     {FIRE, {{"Shoot"}}, {3, 0, 1}},
     {DEATH, {{aDeath, false, 0}}, {}}},
};

}  // namespace

void InitActorAnimation(const host::AnimationSysytem_BattleActorAnimationController& controller, int number,
                        bool secondDeath) {
  controller.Reset();
  // Layouts count from 1. For another number the controller has been reset already and gets no
  // states.
  if (number < 1 || number > int(std::size(layouts))) return;
  const Layout& layout = layouts[number - 1];
  std::vector<host::AnimationSysytem_BattleActorAnimationState> made;
  for (const State& state : layout) {
    made.push_back(controller.AddState(state.type));
    for (const Clip& clip : state.clips) {
      // This compares addresses, not text, so a death clip has to be written as aDeath itself.
      const char* name = clip.name != aDeath ? clip.name : secondDeath ? "Death2" : "Death";
      made.back().AddClip(name, clip.flag, clip.seconds);
    }
  }
  // A second pass, since a state can lead to one further down, as 0 does to 3.
  for (std::size_t i = 0; i < layout.size(); ++i)
    for (const int next : layout[i].next) made[i].AddAccessState(made[std::size_t(next)]);
}

}  // namespace game
