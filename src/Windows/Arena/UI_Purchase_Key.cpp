/*
 * Sells arena keys for diamonds. The window takes the price and the number of keys from the public
 * variables, and its buy button hands SpendDiamonds the price together with Buy as the follow-up.
 * Buy sends the request, and a successful reply brings a tip and the player's new arena data for
 * ArenaManager.
 */
#include <fmt/format.h>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/SpendDiamonds.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

struct View : ui::View {
  ui::Label title{this, "m_title"}, price{this, "m_Cost_Number"}, keys{this, "m_Key_Number"};
};

std::int64_t Price() { return ToWhole<std::int64_t>(getPublicVariable("buy_key_price")); }

}  // namespace

// Keys of the arena for diamonds.
class UI_Purchase_Key final : public ui::Window<View> {
  void Events() override {
    On("UI_ARENA_KEY_BACK", [this] { Hide(); });
    On("UI_ARENA_BUY_KEY", [this] {
      // As long as the reply to an earlier purchase is awaited, another tap does nothing, so
      // impatient taps don't buy twice.
      if (!IsAwaited<SCArenaBuyChallengeTimes>()) SpendDiamonds(Price(), scope.Late(Buy));
    });
    RegisterMsgHandle<SCShopData>(scope, [this](const auto&) { Hide(); });  // the shop opens behind it
  }

  void OnShow() override {
    const std::string key = GetText(TextConfigMapping::ArenaKey);
    view.title.SetText(key);
    view.price.SetText(std::to_string(Price()));
    view.keys.SetText(fmt::format("{} x{}", key, getPublicVariable("buy_key_count")));
  }

  // The player hears of it also when he has closed the window.
  static void Buy() {
    Ask<SCArenaBuyChallengeTimes>(CSArenaBuyChallengeTimes(), [](const SCArenaBuyChallengeTimes& reply) {
      if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
      ShowTipsByTextID(TextConfigMapping::Purchased);
      // A reply may come without the player's data. Then ArenaManager keeps what it has.
      if (reply.has_oneself()) The<ArenaManager>().SetSelfInfo(reply.oneself());
    });
  }
};

template ui::WindowBase& ui::Listed<UI_Purchase_Key>();

}  // namespace game
