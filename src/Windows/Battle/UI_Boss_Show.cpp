#include "Windows/Battle/BriefText.h"

namespace game {

namespace {

struct View : ui::View {
  BriefText text{this};
};

}  // namespace

// Tells of a boss. Nothing opens it yet.
class UI_Boss_Show final : public ui::Window<View> {};

template ui::WindowBase& ui::Listed<UI_Boss_Show>();

}  // namespace game
