/*
 * Lists the player's generals and lets him choose one for an army that is kept elsewhere. A tap
 * stores the id and reports it through onTap, so the screen behind can preview the general. OK
 * looks the id up again and passes the general to appoint, while back only closes. Both end in
 * Close, which hides the window before it calls onClose.
 */
#include "Windows/Armies/UI_SelectGeneral.h"

#include <algorithm>

#include "Data/PlayerData/PlayerGeneralsData.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/Generals/UI_General_Preview.h"

namespace game {

namespace {

struct SelectGeneralItem : ui::View {
  GeneralFace general{this,
                      {.icon = "General_Icon",
                       .name = "m_General_Name",
                       .stars = "Star_Bg/Star_Bright/Sprite",
                       .skills = "Skill/Skill",
                       .team = "Team_Sprite",
                       .teamNumber = "Team_Sprite/Team_Number"}};
  std::string id;
};

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ItemScrollView"};
  ui::List<SelectGeneralItem> generals{this, "m_General_Item", "m_Grid"};
};

}  // namespace

class UI_SelectGeneral final : public ui::Window<View, GeneralPicking> {
  void Events() override {
    On("SELECTGENERAL_ITEM_BTN", view.generals, [this](const SelectGeneralItem& item) {
      picked_ = item.id;
      if (given.onTap) given.onTap(picked_);
    });
    On("SELECTGENERAL_ITEMINFO_BTN", view.generals,
       [](const SelectGeneralItem& item) { Show_General_Preview(item.id); });
    On("SELECTGENERAL_BACK_BTN", [this] { Close(); });
    On("SELECTGENERAL_OK_BTN", [this](host::Object widget) {
      const auto general = The<PlayerGeneralsData>().GetGeneralDataById(picked_);
      // If appoint refuses, the button gets the fail sound, but the picker closes all the same.
      if (general && given.appoint && !given.appoint(*general)) GlobalFunction_SetBtnFailSound(widget);
      Close();
    });
  }

  // Those who lead an army come first, the last army before all others.
  void OnShow() override {
    // Otherwise OK without a tap could appoint the general who was tapped when the picker was last
    // open.
    picked_.clear();
    auto generals = The<PlayerGeneralsData>().GetGeneralList();
    // Team ids in descending order, such as 3, 2, 1. The sort is stable, so generals with equal
    // ids keep their order from GetGeneralList.
    std::ranges::stable_sort(generals, std::greater(), &GeneralData::teamId);
    view.generals.Fill(generals, [this](SelectGeneralItem& item, const auto& general) {
      item.id = general->GeneralItemid;
      item.general.Show(*general);
      if (!given.isCampaign) item.general.team.SetActive(false);
    });
    view.scroll.SetEnabled(true);
    view.scroll.ResetPosition();
  }

  void Close() {
    Hide();
    if (const auto onClose = given.onClose) onClose();  // a copy, for it may open the picker anew
  }

  std::string picked_;  // the general who was tapped last
};

void Show_UI_SelectGeneral(GeneralPicking picking) {
  // Read before the move: the arguments of the call below have no fixed order, and picking may be
  // emptied before its window is read.
  const std::string_view window = picking.window;
  ui::ShowTab<UI_SelectGeneral>(window, std::move(picking));
}

template ui::WindowBase& ui::Listed<UI_SelectGeneral>();

}  // namespace game
