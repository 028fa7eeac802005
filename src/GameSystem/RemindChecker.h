#pragma once

#include "Framework/Scope.h"

namespace game {

struct CardData;
enum class UI_Shop_Controller_ShopPage;

enum class E_REMIND_TYPE { Fight, Task, Mail, Army, Chat, Shop, CardPromote, Equip };

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<E_REMIND_TYPE> REMIND_GENERATE{
    "REMIND_GENERATE"};  // a reminder of this kind may have changed
}

// Whether something waits for the player, so that a button has a red dot.
class RemindChecker {
 public:
  void Init();  // from now on, changed data raise REMIND_GENERATE

  static bool NeedRemindTask();
  static bool NeedRemindMail();
  static bool NeedRemindArmy();
  static bool NeedRemindChat();
  static bool NeedRemindShop(UI_Shop_Controller_ShopPage page);  // None: any of them
  static bool NeedRemindPromote(const CardData& card);
  static bool NeedRemindEquip(const CardData& card);  // a piece lies about for one of its empty places

 private:
  Scope relays_;
};

}  // namespace game
