/*
 * Lists the star conditions of the selected stage as text. The window takes no arguments: each
 * showing reads the selected level from stageDataManger, so the selection must be made before it
 * opens.
 */
#include "Data/ConfigData/StageStarInfo.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Framework/The.h"
#include "UI/List.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Row<ui::Label, 3> stars{this, "m_missionExplain#Stars"};
};

}  // namespace

// What the chosen stage asks for each of its stars. Nothing opens it yet.
class UI_SecretTelegram final : public ui::Window<View> {
  void Events() override {
    On("SECRETTELEGRAM_BACK_BUTTON", [this] { Hide(); });
  }

  void OnShow() override {
    const Row stage = The<LevelInfo>().Find(The<stageDataManger>().CurrentSelectLevel);
    // Without a row for the selected level the labels keep the text they had.
    if (!stage) return;
    view.stars.Fill(StarConditions(stage), [](const host::Label& text, const std::string& condition) {
      text.SetText(The<StageStarConfig>().GetStarDescriptByStarID(condition));
    });
  }
};

template ui::WindowBase& ui::Listed<UI_SecretTelegram>();

}  // namespace game
