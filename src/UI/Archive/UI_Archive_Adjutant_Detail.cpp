/*
 * Shows one adjutant of the archive with its name, skill icon and bonds.
 * Show_UI_Archive_Adjutant_Detail passes the adjutant's row to the window, and OnShow follows the
 * ids in that row to the skill and karma tables. The back event hides the page and shows the list
 * again.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "UI/Archive/ArchivePages.h"
#include "UI/Background.h"
#include "UI/Common/UITopResource.h"
#include "UI/List.h"
#include "UI/Window.h"

namespace game {

// The declaration is enough, as the type is just passed to ui::Show.
class UI_Archive;

namespace {

struct View : ui::View {
  UITopResource resources{this};
  ui::Widget background{this, "m_Bg"};
  ui::Label name{this, "m_Adjutant_name"};
  ui::Sprite skill{this, "m_skill"};
  ui::Row<ui::Label, 5> bonds{this, "m_combine"};
};

struct Given {
  // Points at the caller's row without owning it, so the row has to live as long as the window may
  // read it.
  const Row* adjutant = nullptr;
};

}  // namespace

class UI_Archive_Adjutant_Detail final : public ui::Window<View, Given> {
  void OnInit() override { BackgroundMakePixelPerfectByTwo(view.background); }

  void Events() override {
    On(GLOBAL_EVENT_UI::ARCHIVE_ADJUTANT_BACK, [this] {
      Hide();
      ui::Show<UI_Archive>();
    });
  }

  void OnShow() override {
    if (!given.adjutant) return;
    view.name.SetText(GetText(given.adjutant->Text("name")));
    if (const Row* skill = The<GeneralSkillConfigData>().Get(given.adjutant->Text("skill")))
      SetIconWithAtlasResourceMapping(view.skill, skill->Icon("ICON"));
    // An id without a row gives an empty label, so the remaining bonds keep their places.
    view.bonds.Fill(given.adjutant->List("karma_id"), [](const host::Label& label, const std::string& bond) {
      const Row* row = The<KarmaInfoList>().Get(bond);
      label.SetText(row ? GetText(row->Text("name")) : "");
    });
  }
};

void Show_UI_Archive_Adjutant_Detail(const Row& adjutant) {
  ui::Show<UI_Archive_Adjutant_Detail>({&adjutant});
}

template <>
ui::WindowBase& ui::Listed<UI_Archive_Adjutant_Detail>() {
  return The<UI_Archive_Adjutant_Detail>();
}

}  // namespace game
