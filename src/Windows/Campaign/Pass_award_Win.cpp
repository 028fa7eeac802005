/*
 * Lists the goods of one gift box in a window with a single confirming button. The name of the box
 * travels from the show call into given, and each showing looks its goods up anew.
 */
#include "Windows/Campaign/Pass_award_Win.h"

#include "Data/ConfigData/ShopTables.h"
#include "Windows/Common/RewardList.h"

namespace game {

namespace {

struct View : ui::View {
  RewardList goods{this, "m_Grid"};
};

struct Given {
  std::string box;
};

}  // namespace

class Pass_award_Win final : public ui::Window<View, Given> {
  void Events() override {
    On("PASSAWARD_SURE_BUTTON", [this] { Hide(); });
  }

  void OnShow() override { view.goods.InitServerRewardList({}, The<GeneralGiftInfo>().GetGoods(given.box)); }
};

void Pass_award_WinInitUI(std::string box) { ui::Show<Pass_award_Win>({std::move(box)}); }

template ui::WindowBase& ui::Listed<Pass_award_Win>();

}  // namespace game
