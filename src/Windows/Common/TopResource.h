#pragma once

#include <array>
#include <optional>

#include "Data/Table.h"
#include "UI/Part.h"
#include "host/Presentation.h"

namespace game {

// The two currencies that a bar shows.
enum class TopResource_ShowType {
  GoldAndDiamond,
  GoldAndTicket,
  DiamondAndTicket,
  DiamondAndMilitaryExploit,
  MilitaryExploitAndKeys
};

// The bar of currencies in the corner of a window, with a button that leads to the shop. It takes one line in
// the window's view:
//
//   TopResource resources{this};
//
// Until it is told what to show, it shows gold and diamonds and says nothing of a gold buff.
class TopResource final : public ui::Part {
 public:
  explicit TopResource(ui::View* window) : Part(window) {}

  void SetShowType(TopResource_ShowType type);
  void UpdateData();  // ends a count, too

  // Coins fly to the bar from a place in the world, while it counts up to what the player has now. Once it is
  // prepared for them, its numbers stand still.
  void PrepareAnimation();
  void AddGold(const host::Vec3& from, std::int64_t amount, double seconds = 1);
  void AddDiamond(const host::Vec3& from, std::int64_t amount, double seconds = 1);

  // Three more amounts, of food, fuel and supply. Those without an icon are hidden.
  void InitOptionResource(const std::array<IconPair, 3>& icons);
  void SetOptionResourceNum(const std::array<std::string, 3>& numbers);

  struct Slot {
    ui::View* bar;
    std::string_view numberName, iconName, pulseName, flightName;
    ui::Label number{bar, numberName};
    ui::Sprite icon{bar, iconName};
    ui::ScaleTween pulse{bar, pulseName};
    ui::PositionTween flight{bar, flightName};
    ui::Bound<host::EffectPlayer> effect{bar, flightName};
    std::optional<std::int64_t> gain;  // that it counts
  };
  Slot gold{this, "m_gold_number", "m_gold_icon", "m_gold", "m_gold_animation"};
  Slot diamond{this, "m_diamond_number", "diamond_icon", "m_diamond", "m_diamond_animation"};

 private:
  void Bind() override;
  void Events() override;
  void OnShow() override { UpdateData(); }
  void Update() override;

  void UpdateResource();
  void Fly(Slot& slot, const host::Vec3& from, std::int64_t amount, double seconds);
  void ShowGoldBuff();

  ui::Object buff_{this, "m_gold_buf"};
  ui::Label buffTime_{this, "m_gold_buf_leftTime"};
  std::optional<TopResource_ShowType> type_;
  double duration_ = 0, left_ = 0;  // of the count or of the wait for it, in seconds
};

}  // namespace game
