#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

// The whole progress. Both messages that carry it have the same fields.
template <class Progress>
void Fill(Progress& progress, Player& player) {
  const Account& account = player.account;
  for (const game::Row& row : player.world.tables["PVE_Chapter"]) {
    const bool isNormal = row.Text("Type") == "1";
    ChapterProgressInfo chapter;
    chapter.set_id(row.Number("ID"));
    for (const std::string& id : row.List("Group")) {
      const int stage = std::stoi(id);
      const auto record = account.stageRecords.find(stage);
      if (record != account.stageRecords.end()) *chapter.add_stageinfos() = record->second;
      if (stage == account.normalStage) progress.set_currentnormalchapterid(chapter.id());
    }
    if (chapter.stageinfos_size() == 0) continue;
    *(isNormal ? progress.add_normalchapterinfos() : progress.add_elitechapterinfos()) = std::move(chapter);
  }
  progress.set_currentnormalstageid(account.normalStage);
  progress.set_currentelitestageid(account.eliteStage);
}

}  // namespace

void TellCampaign(Player& player) {
  SCInitStageInfo progress;
  Fill(progress, player);
  player.Send(progress);
}

}  // namespace server
