/*
 * Keeps two currency numbers on a bar in step with the player's data, and counts them up when
 * coins fly in. Currency events and UpdateData lead to UpdateResource, which writes the amounts at
 * once unless left_ is above zero. While it is, Update alone moves the numbers, and when the time
 * has run out it goes through UpdateData to write the real amounts. The type in type_ decides
 * which two currencies the gold and diamond slots hold.
 */
#include "Windows/Common/TopResource.h"

#include <cmath>

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/PlayerData/BuffDataManager.h"
#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/ShopManagerImp.h"
#include "Net/Question.h"
#include "UI/Common/Tweens.h"
#include "UI/Common/WidgetEffects.h"
#include "UI/Window.h"
#include "enum.pb.h"
#include "host/Assets.h"
#include "host/Clock.h"
#include "host/Names.h"

namespace game {

class UI_Purchase_Key;

namespace {

using enum TopResource_ShowType;

struct Currency {
  AtlasResourceMapping::Icon icon;
  E_GameResourceTypeId type;
};

// The pairs stand in the order of TopResource_ShowType, whose value is the index, so a new type
// needs its pair at the same place. DiamondAndMilitaryExploit, for example, is 3 and gives exploit
// to the first slot and diamonds to the second.
const std::pair<Currency, Currency>& CurrenciesOf(TopResource_ShowType type) {
  using namespace AtlasResourceMapping;
  using enum E_GameResourceTypeId;
  static constexpr Currency gold{coin, Gold}, diamonds{money, Diamond}, tickets{choukaquan, Ticket};
  // Ivalid marks the keys for Show, which then reads the arena challenge times instead of a game
  // resource.
  static constexpr Currency exploit{JunGong, Military}, keys{Key, Ivalid};
  static constexpr std::pair<Currency, Currency> pairs[] = {
      {gold, diamonds}, {gold, tickets}, {tickets, diamonds}, {exploit, diamonds}, {exploit, keys}};
  return pairs[int(type)];
}

void Show(const Currency& currency, const TopResource::Slot& slot) {
  const PlayerData& player = The<PlayerData>();
  const bool isKeys = currency.type == E_GameResourceTypeId::Ivalid;
  SetIconWithAtlasResourceMapping(slot.icon, currency.icon);
  slot.number.SetText(isKeys ? std::to_string(player.GetCurrency(protomessage::ARENA_CHALLENGE_TIMES))
                             : player.GetGameResourceWithFormatString(currency.type));
}

const std::string options[] = {"m_food", "m_fuel", "m_supply"};

}  // namespace

// A window without m_TopResource gets the bar at its top right anchor, moved by a fixed offset.
// The widgets are then looked up in the clone, not in the window's own root.
void TopResource::Bind() {
  const host::Object place = in_.root.FindChild("m_TopResource");
  const host::Object bar = host::LoadResource(host::names::topResource).Clone();
  SetObjParent(bar, place ? place : Find("AnchorTopRight", "part"));
  if (!place) bar.SetLocalPosition({-426, -30, 0});
  View::Bind(bar, in_.owner);
  type_.reset();
}

void TopResource::Events() {
  scope.On(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_CURRENCY_CHANGE, [this] { UpdateResource(); });
  scope.On(GLOBAL_EVENT_CLIENT::TOOLS_TIME_REFRESH, [this] { ShowGoldBuff(); });
  scope.On(GLOBAL_EVENT_CLIENT::TOOLS_TIME_END, [this] { ShowGoldBuff(); });
  On("TOPRESOURCE_SHOP_BTN", [this] {
    if (type_ == MilitaryExploitAndKeys) {
      ui::Show<UI_Purchase_Key>();
    } else {
      The<ShopManagerImp>().ShowShop(UI_Shop_Controller_ShopPage::Concurrency);
    }
  });
}

void TopResource::SetShowType(TopResource_ShowType type) {
  type_ = type;
  UpdateData();
}

void TopResource::UpdateData() {
  // Has to come before UpdateResource, which writes nothing while time is left.
  left_ = 0;
  for (Slot* slot : {&gold, &diamond}) {
    slot->gain.reset();
    slot->flight.SetActive(false);
  }
  UpdateResource();
  ShowGoldBuff();
}

void TopResource::UpdateResource() {
  if (left_ > 0) return;
  const auto& [first, second] = CurrenciesOf(type_.value_or(GoldAndDiamond));
  Show(first, gold);
  Show(second, diamond);
}

void TopResource::ShowGoldBuff() {
  // An unset type_ equals no type, so the buff stays hidden even though gold is shown by default.
  const BuffDataInfo* buff = type_ == GoldAndDiamond ? The<BuffDataManager>().GetBuffDataInfo("1") : nullptr;
  gold.icon.SetActive(!buff);
  buff_.SetActive(buff);
  const auto left = buff ? buff->GetLeftTimeInfo() : std::nullopt;
  if (left) buffTime_.SetText(std::to_string(left->timeCount) + left->timeUnit);
}

void TopResource::PrepareAnimation() {
  // With no gain in either slot Update writes no number, and UpdateResource is held back as well.
  // If no coins come in time, Update ends the wait and the real amounts appear.
  gold.gain.reset();
  diamond.gain.reset();
  left_ = Question::patience;
}

void TopResource::AddGold(const host::Vec3& from, std::int64_t amount, double seconds) {
  Fly(gold, from, amount, seconds);
}

void TopResource::AddDiamond(const host::Vec3& from, std::int64_t amount, double seconds) {
  Fly(diamond, from, amount, seconds);
}

void TopResource::Fly(Slot& slot, const host::Vec3& from, std::int64_t amount, double seconds) {
  slot.gain = amount;
  // Both slots share one clock, so a second flight restarts it for the first one too.
  duration_ = left_ = seconds;
  slot.flight.SetActive(true);
  slot.flight.SetWorldSpace(true);
  Restart(slot.flight, from, slot.number.Position(), seconds);
  slot.effect.RestartEffect();
  Restart(slot.pulse);
}

void TopResource::Update() {
  if (left_ <= 0) return;
  left_ -= host::FrameTime();
  if (left_ <= 0) return UpdateData();
  const auto show = [&](const Slot& slot, protomessage::ProtoCurrency currency) {
    if (!slot.gain) return;
    // The player's data must hold the gain already. With 500 coins now, a gain of 100 and a
    // quarter of the time left, 25 are missing and 475 is shown.
    const double missing = double(*slot.gain) * left_ / duration_;
    const double shown = std::ceil(double(The<PlayerData>().GetCurrency(currency)) - missing);
    slot.number.SetText(FormatResourceNumString(ToWhole<std::int64_t>(shown)));
  };
  show(gold, protomessage::GOLD);
  show(diamond, protomessage::DIAMOND);
}

void TopResource::InitOptionResource(const std::array<IconPair, 3>& icons) {
  for (std::size_t i = 0; i < icons.size(); ++i) {
    const bool isShown = icons[i] != IconPair();
    root.FindChild(options[i]).SetActive(isShown);
    const host::Object icon = root.FindChild(options[i] + "_icon");
    if (isShown) SetIconWithAtlasResourceMapping(icon.GetComponent<host::Sprite>(), icons[i]);
  }
}

void TopResource::SetOptionResourceNum(const std::array<std::string, 3>& numbers) {
  for (std::size_t i = 0; i < numbers.size(); ++i)
    root.FindChild(options[i] + "_number").GetComponent<host::Label>().SetText(numbers[i]);
}

}  // namespace game
