#pragma once

#include <cstdint>
#include <optional>

#include "Framework/LuaEventManager.h"
#include "Net/Question.h"

namespace protomessage {
class SCHarvestSupply;
}

namespace game {

namespace GLOBAL_EVENT_CLIENT {
// A harvest waits, waits no more or was refused. It carries what was harvested.
inline const Event<std::optional<std::int64_t>> GOODSPRODUCE_STATE_CHANGE{
    "EVENT_CLIENT_GOODSPRODUCE_STATE_CHANGE"};
}  // namespace GLOBAL_EVENT_CLIENT

// What the materials centre has made since the last harvest.
struct GoodsData {
  std::int64_t unHarvest = 0;     // that the server counts besides
  double UnHarvestTimeCount = 0;  // seconds of production, a day at most

  double RestHarvestTime() const;     // seconds until a harvest waits; 0 while it does
  std::int64_t getUnHarvest() const;  // all that waits
  static double getHarvestProduce();  // in ten minutes
};

// The production of supply. It goes on in every scene, paused or not; the server's answers correct it.
class GoodsProduceLogic : public OfAccount {
 public:
  void ResetData() { *this = {}; }
  void LogicUpdate(double seconds);  // so long has the materials centre worked since the last frame

  void GoodsCenterSendHarvestSupply();  // nothing while one is asked for
  // A harvest, how things stand at a login, or that the output has changed.
  void HandSCHarvestSupply(const protomessage::SCHarvestSupply& answer);
  void HarvestRefused();

  bool IsCanHarvest() const { return data_.RestHarvestTime() == 0; }
  bool halfTips() const;  // half of what can wait does
  const GoodsData& Data() const { return data_; }

 private:
  GoodsData data_;
  Question harvest_;
};

}  // namespace game
