/*
 * Lists the fights in which others attacked the player, and starts their replays. Each item keeps
 * its log, from which the buttons take the attacker or the report to ask for. A replay needs two
 * steps: AskForReplay remembers the log and sends the request, and the handler registered in
 * Events joins the remembered log with the report that arrives. Replay then builds the battle from
 * both.
 */
#include <fmt/format.h>

#include "Battle/BattleEntry.h"
#include "GameSystem/ArenaManager.h"
#include "Net/NetManagerBridge.h"
#include "UI/List.h"
#include "Windows/Armies/UI_Single_EditorTeam.h"
#include "message.pb.h"

namespace game {

class UI_Check_Army;

using namespace protomessage;

namespace {

struct RecordItem : ui::View {
  ui::Object background{this, "_Bg"};
  ui::Label name{this, "_name"}, time{this, "_time"}, result{this, "_rank"};
  ArenaLog log;

  void Show(const ArenaLog& shown) {
    constexpr host::Color green{77 / 255., 223 / 255., 114 / 255.}, red{242 / 255., 43 / 255., 43 / 255.};
    log = shown;
    // The sign of the change decides, and 0 counts as lost: from 1200 to 1215 reads
    // "win:1215(15)", from 1200 to 1180 "lose:1180(-20)".
    const std::int64_t gain = log.newIntegral - log.oldIntegral;
    name.SetText(log.attackerName);
    time.SetText(log.time);
    result.SetText(fmt::format("{}:{}({})", gain > 0 ? "win" : "lose", log.newIntegral, gain));
    result.SetColor(gain > 0 ? green : red);
  }
};

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ScrollView"};
  ui::List<RecordItem> records{this, "m_item"};
};

}  // namespace

// The fights in which the player was attacked. He can see who it was, and how it went.
class UI_Arena_Record final : public ui::Window<View> {
  void Events() override {
    On("UI_ARENA_RECORD_BACK_BTN", [] { UI_Single_EditorTeam_ShowTab("UI_Arena_Rank"); });
    On("UI_ARENA_RECORD_INFO", view.records, [](const RecordItem& record) {
      CSArenaMemberDetail request;
      request.set_playerid(record.log.attacker);
      The<NetManagerBridge>().Send(request);
    });
    On("UI_ARENA_RECORD_REPLAY", view.records,
       [this](const RecordItem& record) { AskForReplay(record.log); });
    RegisterMsgHandle<SCArenaReportView>(scope,
                                         [this](const SCArenaReportView& report) { Replay(asked_, report); });
  }

  void OnShow() override {
    const auto& records = The<ArenaManager>().ChallengeRecords();
    view.records.Fill(records, &RecordItem::Show);
    // Every second item, from the second one on, shows its background, which gives the list its
    // stripes.
    for (int i = 0; i < view.records.Count(); ++i) view.records[i].background.SetActive(i % 2 == 1);
    view.scroll.ResetPosition();
  }

  // The answer doesn't name its record, so there is one question at a time.
  void AskForReplay(const ArenaLog& log) {
    // A tap during the wait is dropped before asked_ changes; otherwise the report on its way
    // would be paired with the points and name of another fight.
    if (IsAwaited<SCArenaReportView>()) return;
    asked_ = log;
    CSArenaReportView request;
    request.set_reportid(log.report);
    Ask<SCArenaReportView>(request);
  }

  static void Replay(const ArenaLog& log, const SCArenaReportView& report) {
    BattleEntry fight{.battleType = BATTLE_ARENA_TYPE,
                      .battleMode = E_BATTLE_MODE::PlayBack,
                      .playBack = ParsePlayBackData(report.backdata())};
    // A recording that yields no playback ends here, before the shared IntegralChangeInfo is
    // overwritten or a window is hidden.
    if (!fight.playBack) return;
    // The attacker takes the side of self and the player that of the opponent. UI_ArenaResult
    // relies on this when it turns the result round for a replay.
    fight.self.Update(report.attacker(), E_ARENA_TEAM::Attack);
    fight.opponent.Update(report.defender(), E_ARENA_TEAM::Defense);
    // Set before the battle begins, because the result window takes the name and the points from
    // here, not from the report.
    The<ArenaManager>().IntegralChangeInfo = {log.oldIntegral, log.newIntegral, log.attackerName};
    ui::Hide<UI_Check_Army>();  // the details that were asked for before
    ArenaManager::EnterBattle(std::move(fight));
  }

  ArenaLog asked_;  // whose replay was asked for last
};

template ui::WindowBase& ui::Listed<UI_Arena_Record>();

}  // namespace game
