/*
 * Measures how long an answer has been due by the time that NetStatusMonitor grants the server,
 * and looks once a second whether a question is overdue.
 */
#include "Net/Question.h"

#include "Framework/Scope.h"
#include "Net/NetStatusMonitor.h"
#include "host/Clock.h"

namespace game {

namespace {

void CallWhenOverdue(Scope& scope, const Question& question, std::function<void()> function) {
  constexpr double betweenLooks = 1;  // seconds
  // Captures the question by value, so the time set in WhenOverdue holds through all the looks.
  scope.After(betweenLooks, [&scope, question, function = std::move(function)] {
    question.IsAwaited() ? CallWhenOverdue(scope, question, function) : function();
  });
}

}  // namespace

bool Question::Ask() {
  if (IsAwaited()) return false;
  askedAt_ = host::RealTime();
  return true;
}

bool Question::IsAwaited() const {
  return askedAt_ && The<NetStatusMonitor>().TimeToAnswer(*askedAt_) < patience;
}

void WhenOverdue(Scope& scope, std::function<void()> function) {
  Question question;
  question.Ask();
  CallWhenOverdue(scope, question, std::move(function));
}

}  // namespace game
