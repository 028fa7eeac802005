/*
 * Presents a victory as up to three steps, each with its own animation. OnShow copies the result,
 * the old experience and the drops into the window before it picks the first step. Update then
 * drives only the animation of the step on view, and Advance moves on or leaves. ExpRoll does the
 * climbing for both player and soldiers, from the values before the battle to those of now. OnHide
 * clears the shared BattleTeamExpData, so it has to be read while the window is opening.
 */
#include "Battle/BattleTeamExpData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/CostTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/BuffDataManager.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "Net/GlobalSendMessage.h"
#include "UI/AudioManager.h"
#include "UI/Common/Faces.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Battle/AfterBattle.h"
#include "Windows/Battle/InBattle.h"
#include "Windows/Battle/RecordLine.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "enum.pb.h"
#include "host/Names.h"

namespace game {

namespace {

// Experience that climbs on the screen to what it is by now.
struct ExpRoll {
  // The level and experience drawn at the moment, not the real ones. A cap of 0 means there is no
  // next level to fill.
  int level = 0;
  double exp = 0, cap = 0;

  // One of so many frames for a whole level. False once it is there. The highest level has no cap.
  template <class CapOf>
  bool Climb(int newLevel, double newExp, int frames, CapOf capOf) {
    // Already being past the target counts as arrived, so the display never runs backwards.
    if (level > newLevel || (level == newLevel && exp >= newExp)) return false;
    // With cap 500 and 50 frames a call adds 10. From level 3 with 480 to level 4 with 30, two
    // calls reach 500 and turn to level 4 at 0. If the new cap is 600, the next calls show 12, 24
    // and 30, and the one after returns false. Without a cap there is nothing to divide, so newExp
    // is added in one go.
    exp += cap > 0 ? cap / frames : newExp;
    // Only the target level is cut off at newExp. On a lower level the bar must fill completely,
    // and what exceeds the cap is dropped because the next level starts from 0.
    if (level == newLevel) {
      exp = std::min(exp, newExp);
    } else if (exp >= cap) {
      ++level;
      exp = 0;
      cap = capOf(level);
    }
    return true;
  }
  // Without a cap the bar stays empty instead of dividing by zero.
  double Share() const { return cap > 0 ? exp / cap : 0; }
  std::string Text() const { return ToText(std::floor(std::min(exp, cap))) + "/" + ToText(cap); }
};

struct DropItem : ui::View {
  ItemFace item{this, {.icon = "i_icon", .background = "i_color", .name = "_Name", .count = "_Number"}};
};

struct SoldierItem : ui::View {
  SoldierFace card{this, {.icon = "i_icon", .background = "i_color"}};
  ui::Label level{this, "i_lv"}, exp{this, "i_lbl_exp"};
  ui::Sprite bar{this, "i_pb_exp"};
  ui::Object levelUp{this, "i_ntc_lvUp"};

  void Show(const BattleTeamExpData::Card& change) {
    const CardData& data = *The<PlayerCardsData>().GetCardDataById(change.ID);
    card.Show(data);
    levelUp.SetActive(change.OldLevel < change.newLevel);
    change_ = change;
    // Cap looks up its table by grade_, so the grade must be set before roll_ is built.
    grade_ = The<CardConfigData>().GetInitStar(data.CardID);
    roll_ = {change.OldLevel, double(change.OldExp), Cap(change.OldLevel)};
    Draw();
  }

  void Climb() {
    // A full level takes 50 calls whatever its size, and the texts are redrawn only while
    // something moves.
    if (roll_.Climb(change_.newLevel, change_.newExp, 50, [this](int newLevel) { return Cap(newLevel); }))
      Draw();
  }

 private:
  double Cap(int itsLevel) const { return The<SoldierUpgradeExpConfigData>().GetExp(itsLevel, grade_); }
  void Draw() const {
    level.SetText(std::to_string(roll_.level));
    exp.SetText(roll_.Text());
    bar.SetFillAmount(roll_.Share());
  }

  BattleTeamExpData::Card change_;
  int grade_ = 0;
  ExpRoll roll_;
};

struct View : ui::View {
  ui::Label stageName{this, "m_Chapter_Name"};
  ui::Row<ui::Object, 3> steps{this, "m_step"};

  RecordLine treatment{this, "m_PBtimeN", "m_lbl_timeN", "m_PBtimeH", "m_lbl_timeH"};
  RecordLine time{this, "m_PBtimeNs", "m_lbl_timeNs", "m_PBtimeHs", "m_lbl_timeHs"};
  RecordLine gold{this, "m_PBcoinN", "m_lbl_coinN", "m_PBcoinH", "m_lbl_coinH"};
  ui::Label bestForce{this, "m_lbl_recPower"}, force{this, "m_lbl_curPower"};
  ui::Object goldBuff{this, "m_Coin_Buff"};

  ui::Label level{this, "m_lbl_lv"}, exp{this, "m_lbl_exp"};
  ui::Sprite expBar{this, "m_pb_exp"};
  ui::ScrollView dropView{this, "m_dorpSV"};
  ui::List<DropItem> drops{this, "m_DropItem", "m_dropGrd"};
  ui::List<SoldierItem> soldiers{this, "m_SoldierItem", "m_step3/Grid"};
};

// That of a stage comes with its drops, that of a dungeon is known before. Other modes give none.
std::optional<std::int64_t> GoldOf(const BattleScene& battle) {
  switch (battle.entry.battleType) {
    case protomessage::BATTLE_PVE_TYPE: return battle.result.goldNum;
    case protomessage::BATTLE_GUERDON_TYPE: return battle.entry.gold;
    // An empty result differs from 0: with it FillDrops adds no gold cell, while a stage that gave
    // 0 gold still gets one.
    default: return {};
  }
}

std::string Clock(double seconds) { return GF_FormatTimeStyle(seconds); }
std::string Whole(double number) { return ToText(std::floor(number)); }

}  // namespace

// A battle was won. What it brought comes in three steps: the stage's record, the player's experience with
// the drops, the experience of the soldiers. Only the campaign has records, and a challenge trains nobody.
class UI_BattlePass final : public ui::Window<View> {
  void Events() override {
    On("UI_VICTORY_REDEEN_BTN", InBattle([this](BattleScene& battle) { Advance(battle); }));
    On("UI_VICTORY_UPDATE_BTN", InBattle([this](BattleScene&) { StoreRecord(); }));
    On("BATTLEPASS_REW", host::Press::LongPressBegin, view.drops,
       [](const DropItem& drop, const host::Object& widget) {
         UIToolTips::ShowCommonForDropType(widget, drop.item.goods, UIToolTips::LongPress);
       });
  }

  void OnShow() override {
    const BattleScene* battle = The<SceneManager>().Battle();
    if (!battle) return;
    const bool isCampaign = battle->entry.IsCampaign();
    view.stageName.SetText(battle->entry.displayName);
    if (isCampaign) PrepareRecord(*battle);
    PreparePlayer();
    FillDrops(*battle);
    view.soldiers.Fill(The<BattleTeamExpData>().GetBattleTeamExpData(), &SoldierItem::Show);
    // Without a record to show, the window opens at the second step. This comes after the filling,
    // because from here on Update works on that data.
    ShowStep(isCampaign ? 1 : 2);
    isTold_ = false;
    The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::BattlePass);
  }

  // An animation moves only while its step is on view, so the soldiers' bars wait at their old
  // values until step 3 opens.
  void Update() override {
    if (step_ == 1) GrowRecord();
    if (step_ == 2) ClimbPlayer();
    if (step_ == 3)
      for (SoldierItem& soldier : view.soldiers) soldier.Climb();
  }

  void OnHide() override {
    climbing_.Stop();
    // Step 0 matches none of the branches in Update, so nothing is animated until the next
    // showing.
    step_ = 0;
    view.drops.Clear();
    The<BattleTeamExpData>().Clear();
  }

  // ---- The steps ----

  // Who can't go on yet is told so before he leaves.
  void Advance(BattleScene& battle) {
    // Once step 2 is left, ClimbPlayer no longer runs and could not end its own looping sound, so
    // it is stopped here.
    climbing_.Stop();
    const bool isChallenge = battle.entry.IsChallenge();
    // The last step is 2 for a challenge and 3 otherwise. A campaign stage thus goes 1, 2, 3 and
    // out, a challenge 2 and out.
    if (step_ < (isChallenge ? 2 : 3)) return ShowStep(step_ + 1);
    // The first press on the last step shows the message and stays; the second finds isTold_ set
    // and leaves.
    if (!CanGoOn(battle) && !isTold_) {
      isTold_ = true;
      return ShowTipsByTextID(TextConfigMapping::MessageBlock);
    }
    Finish();
    isChallenge ? ShowModeUI(battle) : ShowNextResultUI(battle);
  }

  void ShowStep(int step) {
    step_ = step;
    // Steps count from 1 and the row from 0, so step 2 turns on view.steps[1] and turns off the
    // other two.
    for (int i = 0; i < view.steps.Count(); ++i) view.steps[i].SetActive(i + 1 == step);
    view.dropView.ResetPosition();
  }

  // ---- The record ----

  void PrepareRecord(const BattleScene& battle) {
    now_ = battle.result.GetRecord();
    // Without an earlier record this result is compared with itself, so both lines show the same
    // numbers.
    best_ = battle.entry.history.value_or(now_);
    recordFrame_ = 0;
    view.force.SetText(std::to_string(now_.fightingForce));
    view.bestForce.SetText(std::to_string(best_.fightingForce));
    view.goldBuff.SetActive(The<BuffDataManager>().GetBuffDataInfo("1"));
  }

  void GrowRecord() {
    constexpr double frames = 40;
    // The frames run from 0 to 40 inclusive, so the last drawing has a share of exactly 1 and the
    // full numbers stay on screen. Frame 10 gives 0.25, and a time of 80 seconds is then shown as
    // 20.
    if (recordFrame_ > frames) return;
    const double share = recordFrame_++ / frames;
    const auto show = [share](const RecordLine& line, double now, double best, auto text) {
      // When both values are below 1 and the new one is not higher, there is nothing to compare,
      // and the line gets a share of 0 throughout.
      const bool isNothing = now <= best && best < 1;
      line.Compare(now, best, isNothing ? 0 : share);
      line.now.SetText(text(now * share));
      line.best.SetText(text(best * share));
    };
    show(view.treatment, now_.treatTime, best_.treatTime, Clock);
    show(view.time, now_.minTime, best_.minTime, Clock);
    show(view.gold, now_.minCost, best_.minCost, Whole);
  }

  // Whether it is better or not.
  void StoreRecord() const {
    stageDataManger& campaign = The<stageDataManger>();
    GlobalSendMessage::CSUpdateStageRecord(ToWhole(campaign.chapterPlayerSelectID),
                                           ToWhole(campaign.CurrentSelectLevel));
    ShowTipsByTextID(TextConfigMapping::UpdateDate);
    // The local record is replaced along with the message to the server. best_ keeps the former
    // values, so the comparison on screen doesn't change.
    campaign.SetRecord(now_);
  }

  // ---- Experience and drops ----

  void PreparePlayer() {
    const BattleTeamExpData::Player& before = The<BattleTeamExpData>().GetPlayerData();
    const bool wasKnown = before.MaxExp > 0;  // the login doesn't tell it
    // The climb starts from the level and experience held before the battle. If their cap is
    // unknown, the present one stands in.
    player_ = {before.Level, double(before.Exp),
               double(wasKnown ? before.MaxExp : The<PlayerData>().GetMaxExp())};
    // ClimbPlayer acts on a change of this flag, so it must start as false for the first moving
    // frame to start the sound.
    isClimbing_ = false;
    DrawPlayer();
  }

  void ClimbPlayer() {
    // Level 0 means there is no earlier state to climb from, so the numbers stay as drawn.
    if (player_.level == 0) return;
    const PlayerData& player = The<PlayerData>();
    // A full level takes 70 frames. The cap after a level is gained is the player's present one,
    // whatever level is passed, so levels in between are measured by it too.
    const bool isClimbing =
        player_.Climb(player.GetLevel(), player.GetExp(), 70, [&](int) { return player.GetMaxExp(); });
    if (isClimbing) DrawPlayer();
    // The sound is touched only when the climb begins or ends. While the flag stays the same, the
    // function returns here and the loop plays on without being restarted each frame.
    if (std::exchange(isClimbing_, isClimbing) == isClimbing) return;
    climbing_.Stop();
    if (isClimbing)
      climbing_ = The<AudioManager>().PlayLoopSound(AudioResourceMapping::ExpIncrease,
                                                    host::FindObject(host::names::audioManager));
  }

  void DrawPlayer() const {
    // At the highest level a text replaces the numbers, as there is no further level to count
    // towards.
    const bool isHighest = player_.level >= The<ExpConfigData>().GetMaxLevel();
    view.level.SetText(std::to_string(player_.level));
    view.exp.SetText(isHighest ? GetText(TextConfigMapping::HighestLevel) : player_.Text());
    view.expBar.SetFillAmount(player_.Share());
  }

  // Experience is shown by the bars.
  void FillDrops(const BattleScene& battle) {
    std::vector<Goods> goods;
    // Gold is put in before the copied drops, so it takes the first cell.
    if (const auto gold = GoldOf(battle)) goods.push_back({.type = E_ItemType::Gold, .count = *gold});
    std::ranges::copy_if(battle.result.dropItemInfos, std::back_inserter(goods), [](const Goods& drop) {
      return drop.type != E_ItemType::PlayerExp && drop.type != E_ItemType::TeamExp;
    });
    view.drops.Fill(goods, [](DropItem& cell, const Goods& drop) {
      cell.item.Show(drop, GlobalFunction_SetRewardBgColor);
    });
  }

  int step_ = 0;         // 1 to 3 while it is shown
  bool isTold_ = false;  // that the next stage is closed

  StageRecord now_, best_;
  // The next frame GrowRecord will draw. PrepareRecord sets it back to 0, or the numbers would not
  // grow again on a later showing.
  int recordFrame_ = 0;

  ExpRoll player_;
  bool isClimbing_ = false;
  // Kept so that the looping sound can be stopped from Advance and OnHide as well as from
  // ClimbPlayer.
  host::Sound climbing_;
};

template ui::WindowBase& ui::Listed<UI_BattlePass>();

}  // namespace game
