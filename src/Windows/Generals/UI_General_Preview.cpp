/*
 * Shows one general with his picture, biography, stars, properties and skills, whether the player
 * has him or not. Show_General_Preview hands over an id and perhaps a level, and OnShow fills
 * everything from them. Whether a level was given also decides where the skills are looked up.
 * Skills turns the active and passive slots into one list, which ShowSkills then lays out by
 * index.
 */
#include "Windows/Generals/UI_General_Preview.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Labels.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "UI/Common/CardWidgets.h"
#include "UI/List.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Sprite icon{this, "m_GeneralIcon"};
  ui::Label name{this, "m_GeneralName"}, bottomName{this, "m_bottomName"};
  ui::Label biography{this, "m_GeneralExplain"};
  ui::Label level{this, "m_Level"}, attack{this, "m_Blood"}, health{this, "m_Attack"};
  // The counts are the places that the prefab is expected to have, numbered widgets under one name
  // each.
  ui::Row<ui::Object, 5> stars{this, "m_Sprite"};
  ui::Row<ui::Sprite, 6> skills{this, "m_SkillIcon"};
  ui::Row<ui::Label, 6> skillNames{this, "m_SkillExplain"}, skillDetails{this, "m_SkillDetail"};
};

struct Given {
  std::string general;
  // None means the level of the player's own general, or 0 if he hasn't got him.
  std::optional<int> level;
};

struct Skill {
  IconPair icon;
  std::string name, description;
};

// Active skills come first, then passive ones. Empty slots and ids without a row are left out, so
// the result has no gaps: slots of a skill, nothing, and a skill give two entries. The column
// names are passed in because the two tables call them differently.
std::vector<Skill> Skills(const GeneralSkillSlots& active, const GeneralSkillSlots& passive) {
  std::vector<Skill> skills;
  const auto add = [&](const Row& row, const char* icon, const char* name, const char* description) {
    if (!row) return;
    skills.push_back({row.Icon(icon), GetText(row.Text(name)),
                      GlobalFunction_GetPropertyDesc(GetText(row.Text(description)), row)});
  };
  for (const auto& slot : active)
    if (slot) add(The<GeneralSkillConfigData>().Get(slot->skillID), "skillicon", "name", "text");
  for (const auto& slot : passive)
    if (slot) add(GlobalDataFunction_GetPassiveSkillData(slot->skillID), "ICON", "Name", "des");
  return skills;
}

}  // namespace

class UI_General_Preview final : public ui::Window<View, Given> {
  void Events() override {
    On("GENERALPREVIEW_BACK_BTN", [this] { Hide(); });
    On("GENERALPREVIEW_SWITCH_BTN", [this] { ShowPicture(!view.icon.IsActive()); });
  }

  void OnShow() override {
    using namespace GeneralHelper;
    const std::string& id = given.general;
    const Row row = GetGeneralInfo(id);
    // An unknown id ends it here, before any widget is touched.
    if (!row) return;
    SetupGeneralIcon(view.icon, id);
    view.stars.SetCount(row.Whole("star"));
    SetupGeneralSourceName(view.name, id);
    SetupGeneralSourceName(view.bottomName, id);
    view.biography.SetText(GetGeneralBiography(id));
    // Each showing starts with the picture, whatever the switch button left behind.
    ShowPicture(true);
    // A given level takes the configured skills, and without one those of GetGeneralActiveSkill
    // and GetGeneralPassiveSkill are used.
    ShowSkills(given.level ? Skills(GetConfiguredActiveSkill(id), GetConfiguredPassiveSkill(id))
                           : Skills(GetGeneralActiveSkill(id), GetGeneralPassiveSkill(id)));
    const auto owned = The<PlayerGeneralsData>().GetGeneralDataById(id);
    // The given level wins over the player's own: given 10 and owned at 25, the window shows 10
    // and the attack and health that belong to it.
    const int level = given.level.value_or(owned ? owned->Level : 0);
    const auto value = [&](E_PropertyType property) {
      return ToText(GetPropertyByGeneralLevel(id, property, level));
    };
    view.level.SetText(std::to_string(level));
    view.attack.SetText(value(E_PropertyType::Attack));
    view.health.SetText(value(E_PropertyType::HpMax));
  }

  void ShowSkills(const std::vector<Skill>& skills) {
    // The icons are cut to the number of skills, and index i then joins an icon with its name and
    // description in the other two rows.
    view.skills.SetCount(int(skills.size()));
    for (std::size_t i = 0; i < skills.size(); ++i) {
      SetIconWithAtlasResourceMapping(view.skills[i], skills[i].icon);
      view.skillNames[i].SetText(skills[i].name);
      view.skillDetails[i].SetText(skills[i].description);
    }
  }

  // Either the picture or the name.
  void ShowPicture(bool on) {
    view.icon.SetActive(on);
    // Only this name gives way to the picture; the one in bottomName stays in either state.
    view.name.SetActive(!on);
  }
};

void Show_General_Preview(std::string general, std::optional<int> level) {
  ui::Show<UI_General_Preview>({std::move(general), level});
}

template ui::WindowBase& ui::Listed<UI_General_Preview>();

}  // namespace game
