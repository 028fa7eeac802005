#include "GameSystem/Base/GoodsProduceLogic.h"
#include "Global/Texts.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label produced{this, "m_produceNum"}, waiting{this, "m_unHarvest"};
};

}  // namespace

// What the materials centre makes in an hour, and what waits there.
class UI_Materials_Center final : public ui::Window<View> {
  void Events() override {
    On("MATERIALS_CENTER_BACK_BUTTON", [this] { Hide(); });
  }

  void OnShow() override { Update(); }

  void Update() override {
    view.produced.SetText(ToText(6 * GoodsData::getHarvestProduce()));
    view.waiting.SetText(std::to_string(The<GoodsProduceLogic>().Data().getUnHarvest()));
  }
};

template ui::WindowBase& ui::Listed<UI_Materials_Center>();

}  // namespace game
