/*
 * Queues the game's answers until DeliverAnswers runs them, leaving those whose load is in `held`
 * in the queue. The held and failing names last until they are let go or ForgetAnswers clears
 * everything.
 */
#include "host/headless/Loads.h"

#include <set>
#include <utility>
#include <vector>

#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

namespace host::headless {

namespace {

struct Waiting {
  std::function<void()> answer;
  std::string load;  // empty for an answer that no test can hold back
};

struct Answers {
  std::vector<Waiting> waiting;  // in order of asking
  std::set<std::string, std::less<>> held, failing;
};
Answers answers;

}  // namespace

void Answer(std::function<void()> answer, std::string_view load) {
  if (answer) answers.waiting.push_back({std::move(answer), std::string(load)});
}

void DeliverAnswers() {
  // Sorted out before any answer runs, because an answer may ask for more. What it asks for joins
  // the queue behind the held ones and waits for the next call.
  std::vector<Waiting> due, held;
  for (Waiting& asked : answers.waiting)
    (answers.held.contains(asked.load) ? held : due).push_back(std::move(asked));
  answers.waiting = std::move(held);
  for (const Waiting& asked : due) Guard(asked.answer);
}

bool IsFailing(std::string_view load) { return answers.failing.contains(load); }

void HoldLoad(std::string_view name) { answers.held.emplace(name); }
// Names form a set, so one call undoes any number of holds.
void LetLoadGo(std::string_view name) { answers.held.erase(std::string(name)); }
void FailLoad(std::string_view name) { answers.failing.emplace(name); }

void ForgetAnswers() { const Answers old = std::exchange(answers, {}); }

}  // namespace host::headless
