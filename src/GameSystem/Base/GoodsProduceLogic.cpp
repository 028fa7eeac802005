/*
 * Counts the seconds that the materials centre has worked, turns them into supply in whole ticks
 * and settles the count with the server. LogicUpdate moves the count on between answers, and
 * HandSCHarvestSupply replaces it. Both tell listeners through GOODSPRODUCE_STATE_CHANGE, which
 * carries an amount only after a harvest that was asked for.
 */
#include "GameSystem/Base/GoodsProduceLogic.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

#include "Data/ConfigData/StageTables.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Framework/LuaLogUtil.h"
#include "Net/GlobalSendMessage.h"
#include "UI/AudioManager.h"
#include "message.pb.h"

namespace game {

constexpr double tick = 600, longest = 24 * 60 * 60;  // seconds

double GoodsData::RestHarvestTime() const { return std::max(0.0, tick - UnHarvestTimeCount); }

double GoodsData::getHarvestProduce() {
  const Row stage = The<LevelInfo>().Find(The<stageDataManger>().currentNormalStageID);
  return stage ? stage.Number("building_gold") : 0;
}

std::int64_t GoodsData::getUnHarvest() const {
  // Only full ticks count: 1500 seconds are 2 ticks, and at 1.2 a tick they give 2.4, rounded up
  // to 3. Rounding comes after the product, so fractions add up over the ticks.
  const double ticks = std::floor(UnHarvestTimeCount / tick);
  return unHarvest + ToWhole<std::int64_t>(std::ceil(ticks * getHarvestProduce()));
}

bool GoodsProduceLogic::halfTips() const { return data_.UnHarvestTimeCount > longest / 2; }

void GoodsProduceLogic::LogicUpdate(double seconds) {
  const bool wasHalfFull = halfTips(), couldHarvest = IsCanHarvest();
  data_.UnHarvestTimeCount = std::min(data_.UnHarvestTimeCount + seconds, longest);
  // Listeners hear only of a crossed threshold, not of each frame.
  if (halfTips() != wasHalfFull || IsCanHarvest() != couldHarvest)
    Brocast(GLOBAL_EVENT_CLIENT::GOODSPRODUCE_STATE_CHANGE, std::nullopt);
}

void GoodsProduceLogic::GoodsCenterSendHarvestSupply() {
  if (harvest_.Ask()) GlobalSendMessage::SendCSHarvestSupply();
}

void GoodsProduceLogic::HarvestRefused() {
  harvest_.End();
  Brocast(GLOBAL_EVENT_CLIENT::GOODSPRODUCE_STATE_CHANGE, std::nullopt);
}

void GoodsProduceLogic::HandSCHarvestSupply(const protomessage::SCHarvestSupply& answer) {
  LogWarning(fmt::format("SCHarvestSupply intervalSecond={} surplusSupplyNum={} harvestSupplyNum={}",
                         answer.intervalsecond(), answer.surplussupplynum(), answer.harvestsupplynum()));
  const double counted = std::max(0.0, double(answer.intervalsecond())), begun = std::fmod(counted, tick);
  const std::int64_t surplus = InRange(answer.surplussupplynum());
  std::optional<std::int64_t> harvested;
  if (answer.isloginmsg()) {
    data_ = {.unHarvest = surplus, .UnHarvestTimeCount = counted};
  } else if (harvest_.IsOpen()) {
    // Only the tick that has begun is kept: of 1500 seconds, 300 stay.
    data_ = {.UnHarvestTimeCount = begun};
    harvested = InRange(answer.harvestsupplynum());
  } else {
    data_ = {.unHarvest = surplus};
  }
  // Ended only here, since IsOpen above tells a harvest from a changed output.
  harvest_.End();
  if (harvested) The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::GainCoin);
  Brocast(GLOBAL_EVENT_CLIENT::GOODSPRODUCE_STATE_CHANGE, harvested);
}

}  // namespace game
