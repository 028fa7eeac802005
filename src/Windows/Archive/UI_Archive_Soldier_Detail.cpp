/*
 * Fills the archive page of one soldier card and exhibits its model. OnShow takes the card at its
 * initial star and in white, writes the texts and hands the first of its soldiers to ShowSoldier,
 * which sets the skill icons and puts up a new stand. Exhibit then has the model loaded, and its
 * callbacks place it on that stand or give it up if the stand has gone.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/GameStrings.h"
#include "Data/Items.h"
#include "UI/Common/CardWidgets.h"
#include "UI/Common/ModelViews.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Archive/ArchivePage.h"
#include "host/Assets.h"

namespace game {

namespace {

struct View : ui::View {
  ArchivePage page{this, "ARCHIVE_SOLDIER_BACK"};
  ui::Object previewModel{this, "m_PreviewModel"};
  ui::Label name{this, "m_soldier_name"};
  ui::Sprite type{this, "m_Soldierl_Type"}, country{this, "m_soldier_Country"};
  ui::Row<ui::Sprite, 3> skills{this, "m_skill"};
  ui::Label attribute{this, "m_attr_des"}, ai{this, "m_ai_des"}, nation{this, "m_nation_des"};
  ui::Label equipment{this, "m_equip_des"}, character{this, "m_character_des"};
};

// "1.Veterans:Fight better【Attack+5】"; empty for a feature that gives nothing.
std::string FeatureText(const RowId& card) {
  const auto feature = The<SoldierFeatureConfigData>().GetFeatures(card, 1);
  const Row attribute = The<FeatureAttrConfigData>().Get(feature.attribute);
  if (!attribute) return "";
  std::vector<std::string> bonuses;
  for (const auto& [type, value] : The<FeatureAttrConfigData>().GetBonuses(feature.attribute))
    bonuses.push_back(GameStrings::GetPropertyName(type) + "+" + ToText(value));
  // A feature whose row brings no bonuses also counts as nothing, so the label never shows empty
  // brackets. Several bonuses share one pair, as in 【Attack+5,Health+3】.
  if (bonuses.empty()) return "";
  return fmt::format("1.{}:{}【{}】", GetText(feature.name), GetText(attribute.Text("text")),
                     fmt::join(bonuses, ","));
}

// The model stands in a stand of its own: when that has gone before it was loaded, it goes too.
void Exhibit(const SoldierModel& model, bool isTank, const host::Object& stand) {
  // Both callbacks hold their own copy of the handle, because they may run after this function has
  // returned. It also ties each load to the stand it was meant for: following the window's stand_
  // instead, a late model could land on the stand of the next card.
  const auto onModel = [stand](const host::Object& built, const std::string& name) {
    built.SetName(name);
    built.SetLayer(5);
    if (!stand) built.Destroy();
  };
  const auto onAnimation = [stand, isTank, size = model.previews[0].size](const host::Object& built,
                                                                          const host::Object& source) {
    if (!built || !stand) return;
    LoadAnimationClip(built.GetComponent<host::Animation>(), source.GetComponent<host::Animation>(), "Stand");
    built.SetParent(stand);
    // The preview's size is a factor on a base scale of 100, so 1.2 gives 120. Scale, position and
    // angle are set after SetParent because they are meant relative to the stand.
    built.SetLocalScale(host::Vec3(100 * size));
    // Tanks stand 5 units higher than other soldiers and are turned 20 degrees further.
    built.SetLocalPosition({0, isTank ? -130 : -135, -200});
    built.SetLocalEuler({0, isTank ? 200 : 180, 0});
    built.AddComponent<host::ExhibitUnitComponent>();
  };
  host::SetDefaultModuleAvatar(model.name, model.body, onModel, model.anim, onAnimation);
}

}  // namespace

class UI_Archive_Soldier_Detail final : public ui::Window<View, ArchiveEntry> {
  void OnInit() override {
    // These four texts are the same for each card, so once is enough. The entry before them,
    // number 1, depends on the card and is written by OnShow.
    view.ai.SetText("2.");
    view.nation.SetText("3.");
    view.equipment.SetText("4.");
    view.character.SetText("5.");
  }

  void OnShow() override {
    if (!given.row) return;
    const std::string card = given.row.Key();
    const int star = The<CardConfigData>().GetInitStar(card);
    view.name.SetText(GF_GetSoldierName(card, star));
    SetIconWithAtlasResourceMapping(view.type, given.row.Icon("type_icon"));
    SetCountryIcon(view.country, given.row.Kind<E_Nations>("Nationality"));
    view.attribute.SetText(FeatureText(card));
    const auto soldiers = The<CardConfigData>().GetSoldiers(card, star, CardColor::White);
    if (const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(soldiers)) ShowSoldier(*first);
  }

  void ShowSoldier(const SoldierBasic& soldier) {
    for (int i = 0; i < 3; ++i) SetSkillIcon(soldier.skills[i], view.skills[i], {}, {});
    // Destroying the old stand removes the model on it, and lets a load still under way for it
    // find out that it is no longer wanted.
    stand_.Destroy();
    stand_ = host::NewObject("stand");
    stand_.SetParent(view.previewModel);
    stand_.IdentityTransform();
    const SoldierModel* model = The<SoldierModelInfo>().Get(soldier.modelId);
    // The new stand then stays empty; the texts and skill icons are already set by this point.
    if (!model) return Log("ModelID:" + soldier.modelId + "is not in SoldierModel.txt");
    Exhibit(*model, soldier.type == E_SOLDIERTYPE::TANK, stand_);
  }

  host::Object stand_;  // stays with its model while the window is hidden
};

void Show_UI_Archive_Soldier_Detail(const Row& card) { ui::Show<UI_Archive_Soldier_Detail>({card}); }

template ui::WindowBase& ui::Listed<UI_Archive_Soldier_Detail>();

}  // namespace game
