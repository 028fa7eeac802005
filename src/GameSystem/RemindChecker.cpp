/*
 * Answers for each kind of reminder whether it is due, and turns the change events of other
 * managers into REMIND_GENERATE. No result is kept: a check reads the present data whenever it is
 * called, so whoever hears the event has to call the check for that kind.
 */
#include "GameSystem/RemindChecker.h"

#include <algorithm>
#include <set>

#include "Data/ConfigData/EquipTables.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "GameSystem/ChatManager.h"
#include "GameSystem/MailManager.h"
#include "GameSystem/ShopManagerImp.h"
#include "GameSystem/TaskManager.h"

namespace game {

using enum E_REMIND_TYPE;

void RemindChecker::Init() {
  using namespace GLOBAL_EVENT_SEVERMSG;
  // The relays don't look whether a reminder is due. Shop isn't among them, since ShopManagerImp
  // raises it itself.
  relays_.On(MISSION_UPDATE_REMIND, [] { Brocast(REMIND_GENERATE, Task); });
  relays_.On(MAIL_CHANGE_NOTICE, [] { Brocast(REMIND_GENERATE, Mail); });
  relays_.On(SOLDIER_DATA_UPDATE, [] { Brocast(REMIND_GENERATE, Army); });
}

bool RemindChecker::NeedRemindTask() { return The<TaskManager>().HasCompleteTask(); }

bool RemindChecker::NeedRemindMail() { return The<MailManager>().HasNewMail(); }

bool RemindChecker::NeedRemindChat() { return The<ChatManager>().NeedRemindChat(); }

bool RemindChecker::NeedRemindArmy() { return The<PlayerCardsData>().GetHasNewCards(); }

bool RemindChecker::NeedRemindShop(UI_Shop_Controller_ShopPage page) {
  return The<PlayerData>().IsFirstLogin() && The<ShopManagerImp>().getRemindState(page);
}

bool RemindChecker::NeedRemindPromote(const CardData& card) { return card.CanAdvance(); }

bool RemindChecker::NeedRemindEquip(const CardData& card) {
  using enum E_Soldier_Equip_Type;
  const PlayerEquipsData& pieces = The<PlayerEquipsData>();
  // Begins with all four places and strikes out those of the pieces that the card wears. An id
  // without a known piece strikes out nothing.
  std::set empty{Attack, Defense, Tactics, Supply};
  for (const auto& id : card.equipIds)
    if (const auto piece = pieces.GetSoldierEquipDataByUUID(id))
      empty.erase(piece->KindRow().Kind<E_Soldier_Equip_Type>("place"));
  // A piece counts if nobody wears it, it isn't an ExpEquip and its place is empty. With Attack
  // and Supply taken, a free Defense piece counts and a free Attack piece doesn't.
  return std::ranges::any_of(pieces.GetSoldierEquipListByType(None), [&](const auto& piece) {
    const Row kind = piece->KindRow();
    return !piece->soldierId && kind.Kind<E_Equip_SubType>("type_2") != E_Equip_SubType::ExpEquip &&
           empty.contains(kind.Kind<E_Soldier_Equip_Type>("place"));
  });
}

}  // namespace game
