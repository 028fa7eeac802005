/*
 * Keeps the player's possessions in step with the server: soldiers, generals, materials,
 * equipment, techs, graphs and buffs. Full lists are stored without tips, while updates to
 * soldiers, generals and soldier equipment also collect a DropTip from the store and show it. The
 * stores are changed first, then the managers that follow treatment and upgrades, and events go
 * out last, so that listeners read the new data. Soldiers and generals are tracked outside their
 * stores too, which is why their removal also reaches TeamData.
 */
#include <algorithm>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/BuffDataManager.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/PlayerData/PlayerFeaturesData.h"
#include "Data/PlayerData/PlayerGeneralEquipsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/PlayerData/PlayerMaterialsData.h"
#include "Data/PlayerData/PlayerTechsData.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "GameSystem/GeneralManager.h"
#include "GameSystem/RecoveryManager.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "Session/Handlers/ShowDropTips.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// A card in any state but SO_TREAT is reported to RecoveryManager by its ID, whether or not it was
// being treated before.
void DischargeHealthy(const BagSoldierInfo& card) {
  if (card.state() != SO_TREAT) The<RecoveryManager>().TreatHandler(card.itemid());
}

// Exactly one of the two takes effect: a card in SO_TREAT is added with its end time, any other
// goes through DischargeHealthy.
void UpdateHospital(const BagSoldierInfo& card) {
  if (card.state() == SO_TREAT) The<RecoveryManager>().AddItem(card.itemid(), card.treatendtime());
  DischargeHealthy(card);
}

// Reads the general back from the store and dereferences the result, so the general must have been
// stored before this is called.
void WatchUpgrade(const BagHeroInfo& general) {
  The<GeneralManager>().AddItem(*The<PlayerGeneralsData>().GetGeneralDataById(general.generalitemid()));
}

void UpdateGeneral(const BagHeroInfo& general) {
  // The tip comes out of the update itself, but is shown only after GeneralManager has the general
  // as well.
  const DropTip tip = The<PlayerGeneralsData>().UpdateGeneralData(general);
  WatchUpgrade(general);
  ShowDropTips(tip);
}

void HandleBackpackSoldierList(const SCBagSoldierList& message) {
  for (const BagSoldierInfo& card : message.soldierlist()) {
    // Goes through StoreCardData, which gives no tip, unlike UpdateCardData for a single card: a
    // list at login is no gain to announce.
    The<PlayerCardsData>().StoreCardData(card);
    UpdateHospital(card);
  }
}

void HandleBackpackGeneralList(const SCBagHeroList& message) {
  for (const BagHeroInfo& general : message.herolist()) {
    The<PlayerGeneralsData>().StoreGeneralData(general);
    WatchUpgrade(general);
  }
}

void BagMaterialListHandle(const SCBagMaterialList& message) {
  for (const BagMaterialInfo& stack : message.materiallist())
    The<PlayerMaterialsData>().AddMaterialDataItem(stack);
}

void BagEquipRequestListHandle(const SCBagEquipList& message) {
  for (const BagEquipInfo& piece : message.bagequiplist())
    The<PlayerGeneralEquipsData>().UpdateEquipmentData(piece);
}

void BagSoldierEquipListRequestHandle(const SCBagSoldierEquipList& message) {
  for (const SoldierEquipInfo& piece : message.soldierequip())
    The<PlayerEquipsData>().StoreSoldierEquipData(piece);
}

void HandleSCTechDatas(const SCGetTechIdList& message) {
  // Each ID takes the same path as a single finished or bought tech, so the list adds to the store
  // rather than replacing it here.
  for (const int tech : message.techtemplateid()) The<PlayerTechsData>().UpdateTechData(tech);
}

void HandleSCGraphList(const SCGetGraphList& message) {
  for (const GraphInfo& graph : message.pbgraphinfo()) The<PlayerFeaturesData>().UpdateFeatureData(graph);
}

// Nobody asks for more of the player's adjutants than their generals know.
void HandleSCAdjuDatas(const SCUpdateAdjutantInfo&) { Log("SCUpdateAdjutantInfo"); }

void HandSCBagUpdateSoldier(const SCBagUpdateSoldier& message) {
  // A message without its payload would otherwise be read as a default card with an empty ID.
  if (!message.has_soldierdata()) return LogWarning("SCBagUpdateSoldier without soldierData");
  const DropTip tip = The<PlayerCardsData>().UpdateCardData(message.soldierdata());
  UpdateHospital(message.soldierdata());
  // Shown after both the store and RecoveryManager have the card, and before the event that tells
  // listeners to read it.
  ShowDropTips(tip);
  Brocast(GLOBAL_EVENT_SEVERMSG::SOLDIER_DATA_UPDATE);
}

void HandSCBagUpdateHero(const SCBagUpdateHero& message) {
  if (!message.has_herodata()) return LogWarning("SCBagUpdateHero without heroData");
  UpdateGeneral(message.herodata());
}

void HandleSCHeroUpGradeStart(const SCHeroUpGradeStart& reply) {
  Log("[[MSG]] HandleSCHeroUpGradeStart");
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  if (!reply.has_hero()) return LogWarning("SCHeroUpGradeStart without hero");
  // Must precede the event below, whose listeners get only the ID and have to look the general up.
  UpdateGeneral(reply.hero());
  Brocast(GLOBAL_EVENT_SEVERMSG::GENERAL_UPGRADETIME_UPDATE, reply.hero().generalitemid());
}

void HandSCBagUpdateMaterial(const SCBagUpdateMaterial& message) {
  if (!message.has_materialdata()) return LogWarning("SCBagUpdateMaterial without materialData");
  The<PlayerMaterialsData>().AddMaterialDataItem(message.materialdata());
  // The event carries the ID as text: material 42 is announced as "42".
  Brocast(GLOBAL_EVENT_SEVERMSG::BAG_DATA_UPDATE, std::to_string(message.materialdata().materialid()));
}

void BagSoldierEquipListUpdateHandle(const SCUpdateSoldierEquips& message) {
  // Tips are collected first and shown after the loop, so all pieces are stored before the first
  // tip appears.
  std::vector<DropTip> tips;
  for (const SoldierEquipInfo& piece : message.soldierequip())
    tips.push_back(The<PlayerEquipsData>().UpdateSoldierEquipData(piece));
  std::ranges::for_each(tips, ShowDropTips);
  Brocast(GLOBAL_EVENT_SEVERMSG::BAG_DATA_EQUIP_UPDATE);
}

void HandleSCCompleteDevelopment(const SCCompleteDevelopment& message) {
  The<PlayerTechsData>().UpdateTechData(message.techtemplateid());
}

void HandleSCBuyTechGoods(const SCBuyTechGoods& message) {
  The<PlayerTechsData>().UpdateTechData(message.techtemplateid());
}

void HandleSCUpdateGraphInfo(const SCUpdateGraphInfo& message) {
  if (!message.has_pbgraphinfo()) return LogWarning("SCUpdateGraphInfo without pbGraphInfo");
  The<PlayerFeaturesData>().UpdateFeatureData(message.pbgraphinfo());
}

void HandSCBuffData(const SCBuffData& message) {
  for (const BuffInfo& buff : message.pbbuffdata()) The<BuffDataManager>().PraseBuffData(buff);
  // One tip for the whole message, however many buffs it brings.
  ShowDropTips({GetText(TextConfigMapping::GoldBuff), 1});
}

// Stores all of it before anybody is told: a fault on the way would cost the player the rest.
void HandleSCRefreshBagByDrop(const SCRefreshBagByDrop& message) {
  // Works in two passes. The first fills the stores and collects tips in the order soldiers,
  // generals, currencies, equipment; the second informs the managers, shows the tips and sends the
  // events.
  const BagInfo& bag = message.baginfo();
  std::vector<DropTip> tips;
  for (const BagSoldierInfo& card : bag.soldier())
    tips.push_back(The<PlayerCardsData>().UpdateCardData(card));
  for (const BagHeroInfo& general : bag.hero())
    tips.push_back(The<PlayerGeneralsData>().UpdateGeneralData(general));
  for (const BagMaterialInfo& stack : bag.material()) The<PlayerMaterialsData>().AddMaterialDataItem(stack);
  for (const CurrencyInfo& money : bag.currency())
    tips.push_back(The<PlayerData>().UpDataWealth(money.type(), money.value()));
  for (const SoldierEquipInfo& piece : bag.soldierequip())
    tips.push_back(The<PlayerEquipsData>().UpdateSoldierEquipData(piece));
  The<PlayerData>().UpdateExp(bag.playerexp());

  // Of UpdateHospital only the discharge half runs for a drop. The generals can be watched in the
  // next step because the first pass has stored every one of them.
  std::ranges::for_each(bag.soldier(), DischargeHealthy);
  std::ranges::for_each(bag.hero(), WatchUpgrade);
  std::ranges::for_each(tips, ShowDropTips);
  // Each event goes out at most once, and only if its kind was in the drop. Two soldiers and one
  // currency entry make three tips, but one currency change and one soldier update.
  if (bag.currency_size() > 0) BrocastCurrencyChange();
  if (bag.soldier_size() > 0) Brocast(GLOBAL_EVENT_SEVERMSG::SOLDIER_DATA_UPDATE);
  if (bag.soldierequip_size() > 0) Brocast(GLOBAL_EVENT_SEVERMSG::BAG_DATA_EQUIP_UPDATE);
}

void HandSCBagDeleteSoldier(const SCBagDeleteSoldier& message) {
  // Copied out of the message because the event at the end takes the IDs as a vector of strings.
  // Cards leave the bag first, then the teams, then the treatment, so listeners find no trace of
  // them in any of the three.
  const std::vector<std::string> ids(message.soldierid().begin(), message.soldierid().end());
  for (const std::string& id : ids) The<PlayerCardsData>().RemoveCardData(id);
  for (const std::string& id : ids) The<TeamData>().RemoveCard(id);
  for (const std::string& id : ids) The<RecoveryManager>().TreatHandler(id);
  Brocast(GLOBAL_EVENT_SEVERMSG::SOLDIER_DATA_CHANGE, ids);
}

void HandSCBagDeleteHero(const SCBagDeleteHero& message) {
  for (const std::string& id : message.heroid()) {
    // A general leaves both the store and the teams before the next one is looked at. No event is
    // sent from here.
    The<PlayerGeneralsData>().RemoveGeneralData(id);
    The<TeamData>().RemoveGeneral(id);
  }
}

void HandSCBagDeleteMaterial(const SCBagDeleteMaterial& message) {
  // The message has numeric kinds, but the store removes by text, so 42 becomes "42".
  for (const int kind : message.materialid())
    The<PlayerMaterialsData>().DeleteMaterialDataItem(std::to_string(kind));
}

}  // namespace

// Each call gets nothing but the handler, so the message type comes from the handler's parameter.
// A handler missing here compiles, yet its message never reaches it.
void BagHandlers() {
  RegisterMsgHandle(BagMaterialListHandle);
  RegisterMsgHandle(BagEquipRequestListHandle);
  RegisterMsgHandle(BagSoldierEquipListRequestHandle);
  RegisterMsgHandle(BagSoldierEquipListUpdateHandle);
  RegisterMsgHandle(HandleBackpackSoldierList);
  RegisterMsgHandle(HandleBackpackGeneralList);
  RegisterMsgHandle(HandleSCTechDatas);
  RegisterMsgHandle(HandleSCGraphList);
  RegisterMsgHandle(HandleSCAdjuDatas);
  RegisterMsgHandle(HandSCBagUpdateMaterial);
  RegisterMsgHandle(HandSCBagUpdateHero);
  RegisterMsgHandle(HandSCBagUpdateSoldier);
  RegisterMsgHandle(HandSCBagDeleteHero);
  RegisterMsgHandle(HandSCBagDeleteSoldier);
  RegisterMsgHandle(HandleSCCompleteDevelopment);
  RegisterMsgHandle(HandleSCBuyTechGoods);
  RegisterMsgHandle(HandleSCUpdateGraphInfo);
  RegisterMsgHandle(HandleSCRefreshBagByDrop);
  RegisterMsgHandle(HandSCBuffData);
  RegisterMsgHandle(HandSCBagDeleteMaterial);
  RegisterMsgHandle(HandleSCHeroUpGradeStart);
}

}  // namespace game
