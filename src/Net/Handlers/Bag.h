/*
 * Declares the handlers for messages about the player's possessions, in three groups: whole lists,
 * then updates, then removals. Each takes one message by const reference and returns nothing,
 * which is the form RegisterMsgHandle in NetManagerBridge.h accepts. That template finds the
 * message class from the parameter type, so a changed parameter also changes which message a
 * handler would be registered for.
 */
#pragma once

namespace protomessage {
// Names alone suffice for references in declarations, which keeps the large generated header out
// of the sources that include this one.
class SCBagDeleteHero;
class SCBagDeleteMaterial;
class SCBagDeleteSoldier;
class SCBagEquipList;
class SCBagHeroList;
class SCBagMaterialList;
class SCBagSoldierEquipList;
class SCBagSoldierList;
class SCBagUpdateHero;
class SCBagUpdateMaterial;
class SCBagUpdateSoldier;
class SCBuffData;
class SCBuyTechGoods;
class SCCompleteDevelopment;
class SCGetGraphList;
class SCGetTechIdList;
class SCHeroUpGradeStart;
class SCRefreshBagByDrop;
class SCUpdateGraphInfo;
class SCUpdateSoldierEquips;
}  // namespace protomessage

// What the player owns. Whole lists come with a login and are stored quietly.
namespace game {

void HandleBackpackSoldierList(const protomessage::SCBagSoldierList& message);
void HandleBackpackGeneralList(const protomessage::SCBagHeroList& message);
void BagMaterialListHandle(const protomessage::SCBagMaterialList& message);
void BagEquipRequestListHandle(const protomessage::SCBagEquipList& message);
void BagSoldierEquipListRequestHandle(const protomessage::SCBagSoldierEquipList& message);
void HandleSCTechDatas(const protomessage::SCGetTechIdList& message);
void HandleSCGraphList(const protomessage::SCGetGraphList& message);

// The updates begin here. They are handlers of their own, apart from the quiet storing of whole
// lists above.
void HandSCBagUpdateSoldier(const protomessage::SCBagUpdateSoldier& message);
void HandSCBagUpdateHero(const protomessage::SCBagUpdateHero& message);
void HandleSCHeroUpGradeStart(const protomessage::SCHeroUpGradeStart& reply);
void HandSCBagUpdateMaterial(const protomessage::SCBagUpdateMaterial& message);
void BagSoldierEquipListUpdateHandle(const protomessage::SCUpdateSoldierEquips& message);
void HandleSCCompleteDevelopment(const protomessage::SCCompleteDevelopment& message);
void HandleSCBuyTechGoods(const protomessage::SCBuyTechGoods& message);
void HandleSCUpdateGraphInfo(const protomessage::SCUpdateGraphInfo& message);
void HandSCBuffData(const protomessage::SCBuffData& message);
void HandleSCRefreshBagByDrop(const protomessage::SCRefreshBagByDrop& message);

void HandSCBagDeleteSoldier(const protomessage::SCBagDeleteSoldier& message);
void HandSCBagDeleteHero(const protomessage::SCBagDeleteHero& message);
void HandSCBagDeleteMaterial(const protomessage::SCBagDeleteMaterial& message);

}  // namespace game
