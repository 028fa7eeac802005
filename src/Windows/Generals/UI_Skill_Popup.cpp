/*
 * Puts an adjutant's icon and his skill line, both from the adjutant table, on a small window that
 * counts its time down and then destroys itself.
 */
#include "Windows/Generals/UI_Skill_Popup.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "UI/Window.h"
#include "host/Clock.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Sprite icon{this, "m_jiangling"};
  ui::Label text{this, "m_jiangling_talk"};
};

struct Given {
  std::string adjutant;
};

}  // namespace

class UI_Skill_Popup final : public ui::Window<View, Given> {
  void OnInit() override { left_ = 3; }

  void OnShow() override {
    const Row row = The<AdjutantInfoList>().Get(given.adjutant);
    // An adjutant without a row leaves icon and text untouched; the countdown runs all the same.
    if (!row) return;
    SetIconWithAtlasResourceMapping(view.icon, row.Icon("icon"));
    view.text.SetText(GetText(row.Text("skill_show")));
  }

  void Update() override {
    // Tested before the subtraction, so the window goes one frame after the time fell below zero.
    if (left_ < 0) return host::UIManger::DestroyUI(view.owner);
    left_ -= host::FrameTime();
  }

  double left_ = 0;
};

void ShowSkillPop(std::string adjutant) { ui::Show<UI_Skill_Popup>({std::move(adjutant)}); }

template ui::WindowBase& ui::Listed<UI_Skill_Popup>();

}  // namespace game
