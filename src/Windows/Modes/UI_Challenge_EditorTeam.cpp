/*
 * Shows both sides of a challenge stage before the battle and the skills of the selected soldier.
 * OnShow cuts the stage's two lists into pairs of id and star, and the items turn these into
 * soldier data. Both lists share one event id and one handler through their common base, so Select
 * can move a single mark across them. The stage alone decides who fights; nothing here changes the
 * army.
 */
#include "Windows/Modes/UI_Challenge_EditorTeam.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "Framework/Fault.h"
#include "GameSystem/ChallengeManager.h"
#include "UI/Common/CardWidgets.h"
#include "UI/List.h"
#include "UI/Window.h"

namespace game {

namespace {

using CardAndStar = std::vector<std::string>;

struct SoldierItem : ui::View {
  // The mark has a different widget name in each of the two lists, so the derived items pass it
  // in.
  explicit SoldierItem(std::string_view markName) : mark(this, markName) {}

  ui::Sprite icon{this, "i_Soldier_Icon"}, frame{this, "i_Sprite_kuang"};
  ui::Label name{this, "i_Name"}, level{this, "i_Level"};
  ui::Object mark;
  // Points to table data that the item does not own. Select allows for null and then shows no
  // skills.
  const SoldierBasic* soldier = nullptr;  // whose skills it has

  void Show(const std::string& itsName, const IconPair& itsIcon, int star) {
    SetIconWithAtlasResourceMapping(icon, itsIcon);
    SetupBackpackCardQuality(frame.GetComponent<host::Button>(), frame, star);
    name.SetText(itsName);
    level.SetText("1");
  }
};

struct OwnSoldier : SoldierItem {
  OwnSoldier() : SoldierItem("m_Choice_Bg") {}

  // The entry names a card, not a soldier. A temporary card with its star is built only to find
  // the soldier's id; name and icon come from card and star directly.
  void Show(const CardAndStar& entry) {
    const CardData card{.CardID = entry[0], .Quality = Quality(1), .Star = ToWhole(entry[1])};
    soldier = The<SoldierBasicInfo>().GetFirst(GlobalFunction_GetSoliderIDFromCard(card));
    SoldierItem::Show(GF_GetSoldierName(card.CardID, card.Star), GF_GetSoldierIcon(card.CardID, card.Star),
                      card.Star);
  }
};

struct Enemy : SoldierItem {
  Enemy() : SoldierItem("i_Choice_Bg") {}

  void Show(const CardAndStar& entry) {
    soldier = The<SoldierBasicInfo>().Get(entry[0]);
    // An unknown enemy stops here, since the soldier is read right below. A missing model is
    // tolerated and gives an empty icon.
    if (!soldier) throw Fault("MonsterBasic.xls do not Contain ID: " + entry[0]);
    const SoldierModel* model = The<SoldierModelInfo>().Get(soldier->modelId);
    SoldierItem::Show(GetText(soldier->name), model ? model->icon : IconPair(), ToWhole(entry[1]));
  }
};

struct View : ui::View {
  ui::Label timeLimit{this, "m_Time_Limit"}, name{this, "m_name"};
  ui::List<OwnSoldier> own{this, "m_SoldierItem1", "m_TeamGrid1"};
  ui::List<Enemy> enemies{this, "m_SoldierItem2", "m_TeamGrid2"};
  ui::Row<ui::Sprite, 2> skillIcons{this, "m_skillIcon"};
  ui::Row<ui::Label, 2> skillNames{this, "m_Skill_Name"}, skillTexts{this, "m_Skill_miaoshu"};
};

struct Given {
  Row stage;
};

}  // namespace

// A stage of the ladder before its battle: the army that comes with it, the enemy, and what each of them can.
class UI_Challenge_EditorTeam final : public ui::Window<View, Given> {
  void Events() override {
    const auto select = [this](const SoldierItem& soldier) { Select(soldier); };
    On("UI_CHALLENGE_SOLDIER_BTN", view.own, select);
    On("UI_CHALLENGE_SOLDIER_BTN", view.enemies, select);
    On("SINGLEEDITORTEAM_BACK_BUTTON", [this] { Hide(); });
    On("UIPAUSE_START_BUTTON", [this] {
      if (given.stage) ChallengeManager::EnterBattle(given.stage);
    });
  }

  void OnShow() override {
    if (!given.stage) return;
    const int seconds = given.stage.Whole("time_limit");
    // Seconds are padded to two digits: 65 becomes "1:05" and 600 becomes "10:00".
    view.timeLimit.SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
    view.own.Fill(given.stage.Entries("soldier_id", 2), &OwnSoldier::Show);
    view.enemies.Fill(given.stage.Entries("monster_id", 2), &Enemy::Show);
    // The first soldier of the player's side is selected at the start, so that the skill fields
    // belong to this stage.
    if (view.own.Count() > 0) Select(view.own[0]);
  }

  void Select(const SoldierItem& chosen) {
    // Items are compared by address, not by soldier. If the same card appears twice, only the
    // pressed one is marked, and the other list loses its mark.
    for (const SoldierItem& item : view.own) item.mark.SetActive(&item == &chosen);
    for (const SoldierItem& item : view.enemies) item.mark.SetActive(&item == &chosen);
    view.name.SetText(chosen.name.Text());
    for (int i = 0; i < view.skillIcons.Count(); ++i)
      SetSkillIcon(chosen.soldier ? chosen.soldier->skills[i] : std::nullopt, view.skillIcons[i],
                   view.skillNames[i], view.skillTexts[i]);
  }
};

void Show_UI_Challenge_EditorTeam(const Row& stage) { ui::Show<UI_Challenge_EditorTeam>({stage}); }

template ui::WindowBase& ui::Listed<UI_Challenge_EditorTeam>();

}  // namespace game
