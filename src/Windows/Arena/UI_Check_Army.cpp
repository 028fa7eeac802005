/*
 * Shows the army of an arena member with his points, his highest points and his wins.
 * Show_UI_Check_Army turns the server's message into a Given, and OnShow writes out that alone, so
 * the window itself never deals with the message.
 */
#include "Windows/Arena/UI_Check_Army.h"

#include "Data/PVPData/BattlePlayerTeamData.h"
#include "UI/Window.h"
#include "Windows/Armies/ArmyFace.h"
#include "struct.pb.h"

namespace game {

namespace {

struct View : ui::View {
  ArmyFace army{
      this,
      {.player = "m_lbl_name", .general = "m_General_icon", .stars = "m_star", .soldiers = "m_soldier"}};
  ui::Label integral{this, "m_lbl_rank"}, wins{this, "m_lbl_win"}, maxIntegral{this, "m_lbl_topRank"};
};

struct Given {
  BattlePlayerTeamData army;
  std::int64_t integral = 0, maxIntegral = 0;
  int wins = 0;
};

}  // namespace

class UI_Check_Army final : public ui::Window<View, Given> {
  void Events() override {
    On("UI_CHECK_ARMY_OK_BTN", [this] { Hide(); });
  }

  void OnShow() override {
    view.army.Show(given.army);
    view.integral.SetText(std::to_string(given.integral));
    view.wins.SetText(std::to_string(given.wins));
    view.maxIntegral.SetText(std::to_string(given.maxIntegral));
  }
};

void Show_UI_Check_Army(const protomessage::ArenaMemberInfo& member) {
  Given given{.integral = member.integral(), .maxIntegral = member.maxintegral(), .wins = member.wintimes()};
  // This is the member's attack team; a fight against him would meet his defence team instead,
  // which can differ.
  given.army.Update(member, E_ARENA_TEAM::Attack);
  ui::Show<UI_Check_Army>(std::move(given));
}

template ui::WindowBase& ui::Listed<UI_Check_Army>();

}  // namespace game
