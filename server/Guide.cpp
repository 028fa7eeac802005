#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

// The step after this one: in its phase, or else the first of the next. Empty after the last of all.
game::Row StepAfter(const game::Table& guide, const game::Row& step) {
  const auto next =
      std::ranges::find(guide, step.Text("id"), [](const game::Row& row) { return row.Text("id"); }) + 1;
  return next == guide.end() ? game::Row() : *next;
}

Reply<SCGuideFinish> EndStep(Player& player, const CSGuideFinish& request) {
  const game::Table& guide = player.world.tables["guide"];
  int& current = player.account.guideStep;
  SCGuideFinish reply;
  reply.set_currentguideid(request.currentguideid());
  const game::Row step = guide.Find(request.currentguideid());
  const game::Row due = guide.Find(current);
  // An interrupted group starts over, so a step may come again. Needless groups may be passed over.
  if (!step || !due || step.Whole("groupId") < due.Whole("groupId")) {
    reply.set_status(CODE_ILLEGAL_DATA);
    return reply;
  }
  const game::Row next = StepAfter(guide, step);
  if (request.currentguideid() >= current) current = next ? next.Whole("id") : 0;
  if (next && next.Text("phase") != step.Text("phase")) {
    SCNewGuideId begin;
    begin.set_guideid(next.Whole("id"));
    player.Send(begin);
  }
  reply.set_status(SUCCESS);
  return reply;
}

}  // namespace

void TellGuide(Player& player) {
  SCGetLoginGuideInfo guide;
  guide.set_isallcomplete(player.account.guideStep == 0);
  guide.set_continueguideid(player.account.guideStep);
  player.Send(guide);
}

Handlers Guide() { return {EndStep}; }

}  // namespace server
