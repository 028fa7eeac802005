#pragma once

#include "Data/PlayerData/DropTip.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/Owned.h"
#include "Framework/LuaEventManager.h"

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
// An upgrade of this general has begun.
inline const Event<const std::string&> GENERAL_UPGRADETIME_UPDATE{"GENERAL_UPGRADETIME_UPDATE"};
}  // namespace GLOBAL_EVENT_SEVERMSG

// The generals of the player, in the order in which they came.
class PlayerGeneralsData : public OfAccount {
 public:
  using General = std::shared_ptr<GeneralData>;
  using Generals = std::vector<General>;

  void StoreGeneralData(const protomessage::BagHeroInfo& general);
  DropTip UpdateGeneralData(const protomessage::BagHeroInfo& general);  // news: a new one
  void RemoveGeneralData(const std::string& id) { generals_.Remove(id); }

  // Null when there is none, and without an id.
  General GetGeneralDataById(const std::optional<std::string>& id) const { return generals_.Find(id); }
  const Generals& GetGeneralList() const { return generals_.All(); }
  Generals GetAvailableGeneralList() const;  // those who lead no army
  bool IsOwnGeneral(const std::string& kind) const;

 private:
  Owned<GeneralData> generals_;
};

}  // namespace game
