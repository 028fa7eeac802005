/*
 * Fills the archive page of one adjutant from its table row: the name, the skill's icon and the
 * names of its bonds. Show_UI_Archive_Adjutant_Detail hands the row over as the window's given
 * entry, and OnShow looks up the skill and the bonds by the ids in it.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Archive/ArchivePage.h"

namespace game {

namespace {

struct View : ui::View {
  ArchivePage page{this, "ARCHIVE_ADJUTANT_BACK"};
  ui::Label name{this, "m_Adjutant_name"};
  ui::Sprite skill{this, "m_skill"};
  ui::Row<ui::Label, 5> bonds{this, "m_combine"};
};

}  // namespace

class UI_Archive_Adjutant_Detail final : public ui::Window<View, ArchiveEntry> {
  void OnShow() override {
    if (!given.row) return;
    view.name.SetText(GetText(given.row.Text("name")));
    if (const Row skill = The<GeneralSkillConfigData>().Get(given.row.Text("skill")))
      SetIconWithAtlasResourceMapping(view.skill, skill.Icon("ICON"));
    view.bonds.Fill(given.row.List("karma_id"), [](const host::Label& label, const std::string& bond) {
      const Row row = The<KarmaInfoList>().Get(bond);
      // A bond id without a row in KarmaInfoList gets an empty label instead of a leftover name.
      label.SetText(row ? GetText(row.Text("name")) : "");
    });
  }
};

void Show_UI_Archive_Adjutant_Detail(const Row& adjutant) {
  ui::Show<UI_Archive_Adjutant_Detail>({adjutant});
}

template ui::WindowBase& ui::Listed<UI_Archive_Adjutant_Detail>();

}  // namespace game
