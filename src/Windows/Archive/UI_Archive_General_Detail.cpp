/*
 * Fills the archive page of one general with what the tables say about him, and puts his animated
 * portrait on view. The row arrives through Show_UI_Archive_General_Detail; OnShow writes the
 * labels from it, lets ShowPortrait rebuild the portrait and gives each configured passive skill
 * to ShowSkill.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Archive/ArchivePage.h"
#include "host/Presentation.h"

namespace game {

namespace {

struct View : ui::View {
  ArchivePage page{this, "ARCHIVE_GENERAL_BACK"};
  ui::Object previewModel{this, "m_PreviewModel"};
  ui::Label name{this, "m_General_name"}, level{this, "m_Level_number"};
  ui::Label attack{this, "m_Attact_number"}, health{this, "m_Life_number"}, defense{this, "m_Armor_number"};
  ui::Sprite type{this, "m_General_Type"}, country{this, "m_General_Country"};
  ui::Row<ui::Sprite, 3> skills{this, "m_skill"};
};

}  // namespace

class UI_Archive_General_Detail final : public ui::Window<View, ArchiveEntry> {
  void OnShow() override {
    const Row row = given.row;
    if (!row) return;
    ShowPortrait(row);
    view.name.SetText(GetText(row.Text("Name")));
    SetIconWithAtlasResourceMapping(view.type, row.Icon("type_icon"));
    SetCountryIcon(view.country, row.Kind<E_Nations>("Nation"));
    // No player's general is involved, so the level is fixed at 1 and the three values below are
    // the table's, without any growth added.
    view.level.SetText("1");
    view.attack.SetText(row.Text("ATK"));
    view.health.SetText(row.Text("HP"));
    view.defense.SetText(row.Text("DEF"));
    const GeneralSkillSlots skills = GeneralHelper::GetConfiguredPassiveSkill(row.Key());
    for (std::size_t place = 0; place < skills.size(); ++place) ShowSkill(view.skills[place], skills[place]);
  }

  void ShowPortrait(const Row& row) {
    // The portrait outlives a hidden window, so the last one must go first; otherwise the next
    // general would appear along with it.
    portrait_.Destroy();
    portrait_ = host::NewObject("portrait");
    portrait_.SetParent(view.previewModel);
    portrait_.SetLocalPosition({0, 90, 0});
    portrait_.SetLocalEuler(host::Vec3(0));
    portrait_.SetLocalScale({125, 125, 1});
    portrait_.AddComponent<host::AnimatedPortrait>().Show(row.Text("Model"), row.Text("Anim"),
                                                          "Angry,Laugh,Skill,Stand");
    const host::Object child = host::NewObject("child");
    child.SetLayer(5);
    child.SetParent(portrait_);
    child.IdentityTransform();
    child.SetLocalScale(host::Vec3(0.01));
  }

  // An empty slot and a skill id without data both end in an empty row, which hides the icon. A
  // found skill switches it on again, so an icon hidden for one general returns for the next.
  static void ShowSkill(const host::Sprite& icon, const std::optional<GeneralSkillSlot>& slot) {
    const Row skill = slot ? GlobalDataFunction_GetPassiveSkillData(slot->skillID) : Row();
    icon.SetActive(bool(skill));
    if (skill) SetIconWithAtlasResourceMapping(icon, skill.Icon("ICON"));
  }

  host::Object portrait_;  // stays while the window is hidden
};

void Show_UI_Archive_General_Detail(const Row& general) { ui::Show<UI_Archive_General_Detail>({general}); }

template ui::WindowBase& ui::Listed<UI_Archive_General_Detail>();

}  // namespace game
