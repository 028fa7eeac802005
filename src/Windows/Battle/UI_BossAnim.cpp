#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Object right{this, "m_AnchorRight"};
  ui::Sprite tank{this, "m_sp_tank"}, text{this, "m_sp_text"};
  ui::PositionTween tankWay{this, "m_sp_tank"}, textWay{this, "m_sp_text"};
  ui::AlphaTween tankFade{this, "m_sp_tank"};
};

}  // namespace

// A boss takes the field: he and his name cross the screen from its two sides. It goes by itself.
class UI_BossAnim final : public ui::Window<View> {
  void OnShow() override {
    const double edge = view.right.Position().x;
    Send(view.tankWay, -edge, view.tank, AtlasResourceMapping::bossComin4);
    Send(view.textWay, edge, view.text, AtlasResourceMapping::bossComin1);
    view.tankFade.SetOnFinished(scope.Late([this] { host::UIManger::DestroyUI(view.owner); }));
  }

  void Send(const host::PositionTween& way, double x, const host::Sprite& sprite, const IconPair& then) {
    host::Vec3 end = way.To();
    end.x = x;
    way.SetTo(end);
    way.SetOnFinished(scope.Late([=] { SetIconWithAtlasResourceMapping(sprite, then); }));
  }
};

template ui::WindowBase& ui::Listed<UI_BossAnim>();

}  // namespace game
