/*
 * Checks how generals, soldiers and cards are drawn onto widgets. A test opens a small window from
 * a layout, fills it through a face or a helper function and compares the visible tree or single
 * widgets with the expected text. Looks that depend on a number, such as quality and rank, are
 * tried inside and outside their range. The last test follows an effect that loads later than it
 * is asked for.
 */
#include "Data/ConfigData/GrowthTables.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Spare/WidgetLooks.h"
#include "UI/Common/CardWidgets.h"
#include "UI/Common/Faces.h"
#include "UI/Common/WidgetEffects.h"
#include "tests/OpenWindow.h"
#include "tests/Play.h"

namespace game {

namespace {

using Faces = Play;

struct GeneralsView : ui::View {
  // The face is told which widget has which role, and the widget names can mislead: m_Blood takes
  // the attack and m_Attack the health. That is why 20 and 200 appear below as they do. Stars and
  // skills are given as a stem to which the number is added, as in m_Sprite1.
  GeneralFace general{this,
                      {.icon = "m_GeneralIcon",
                       .nation = "m_Country",
                       .name = "m_GeneralName",
                       .level = "m_Level",
                       .attack = "m_Blood",
                       .health = "m_Attack",
                       .stars = "m_Sprite",
                       .skills = "m_SkillIcon",
                       .team = "m_TeamIcon",
                       .teamNumber = "m_TeamIndex",
                       .otherTeam = "m_TeamSpec"}};
  SoldierFace card{this, {.icon = "m_Card", .level = "m_CardLevel", .type = "m_CardType"}};
};

TEST_F(Faces, ShowWhatTheirWindowHas) {
  Open<GeneralsView> window("Army", R"(m_GeneralIcon sprite
m_Country sprite
m_GeneralName label
m_Level label
m_Blood label
m_Attack label
m_Sprite{1-5} sprite
m_SkillIcon{1-3} sprite
m_TeamIcon sprite
  m_TeamIndex label
m_TeamSpec sprite
m_Card sprite
m_CardLevel label
m_CardType label
)");
  GeneralData general;
  general.UpdateFromLocal("4003");
  // Three stars leave m_Sprite4 and m_Sprite5 hidden, and the general's two skills leave out
  // m_SkillIcon3.
  general.Star = 3;
  general.teamId = 2;
  window->general.Show(general);
  CardData card;
  card.UpdateFromLocal("101001");
  card.Level = 4;
  window->card.Show(card);
  // Look leaves out hidden widgets, so a line that is missing here is checked as much as one that
  // is present. m_TeamSpec is hidden because the general is in team 2.
  EXPECT_EQ(Look("Army"), R"(Army
  m_GeneralIcon  sprite "general_4003"
  m_Country      sprite "USA_flag"
  m_GeneralName  label "General Stone"
  m_Level        label "1"
  m_Blood        label "20"
  m_Attack       label "200"
  m_Sprite1      sprite
  m_Sprite2      sprite
  m_Sprite3      sprite
  m_SkillIcon1   sprite "skill_7004"
  m_SkillIcon2   sprite "skill_7005"
  m_TeamIcon     sprite
    m_TeamIndex  label "2"
  m_Card         sprite "card_1"
  m_CardLevel    label "4"
  m_CardType     label "Rifleman"
)");
  // Replaces the growth table by a single row, so the attack below depends on one known rate. Star
  // 4 picks the Color4 column.
  The<GeneralUpgradeConfigData>().Init("id|Color4_attack\r\n#\r\n4001|0.4\r\n");
  general.UpdateFromLocal("4001");
  general.Star = 4;
  // Growth counts from level 1, so level 42 has 41 steps. Rounding the sum up would give 52.
  general.Level = 42;
  window->general.Show(general);
  EXPECT_EQ(Text("m_Blood"), "51");  // 10 + 41 * 0.4 * 2.5, which is a hair more
  window->card.Clear();
  EXPECT_EQ(Text("m_CardLevel") + Text("m_CardType"), "");
}

TEST_F(Faces, FramesTellTheQuality) {
  const auto widget = host::NewObject("frame").AddComponent<host::Sprite>();
  // The cases share one sprite, and neighbours expect different names, so a call that does nothing
  // fails on what the last one left. Qualities 6 and 9 lie out of range and get the plain frame of
  // their function.
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { SetSoldierEquipQuality({}, widget, 4); }, "Emblem_Zi"},
      {[&] { SetSoldierEquipQuality({}, widget, 6); }, "Emblem_Bai"},
      {[&] { SetupBackpackCardQuality({}, widget, 5); }, "Soldier_Bg_Cheng"},
      {[&] { SetSoldierEquipPosIcon(widget, 3); }, "Emblem_Bg3"},
      {[&] { SetRewardQualitySprite(widget, 5); }, "quality_05"},
      {[&] { SetRewardQualitySprite(widget, 9); }, "task_CountBg"}};
  for (const auto& [show, sprite] : cases) {
    show();
    EXPECT_EQ(widget.SpriteName(), sprite);
  }
  std::string bands;
  // The ranks are the edges of the bands: 0 and 1 give 1, 2 and 3 give 2, 4 to 6 give 3, 7 to 10
  // give 4, and 11 gives 5.
  for (const int rank : {0, 1, 2, 3, 4, 6, 7, 10, 11})
    bands += std::to_string(GF_GetSoldierColorResourceIndex(rank));
  EXPECT_EQ(bands, "112233445");
}

TEST_F(Faces, AWholeCardFillsTheChildrenOfItsCell) {
  LogIn();
  const CardData& card = *The<PlayerCardsData>().GetCardArray().at(0);
  // The view needs no members, because the helpers look up the children of the cell by name.
  struct AnyView : ui::View {};
  // The braces make five stars, and # takes the number of the star above it, so star3 holds
  // mstar3.
  const Open<AnyView> window("Card", R"(portrait sprite
name label
level label
national sprite
type sprite
quality sprite
stars
  star{1-5}
    mstar# sprite
skill sprite
  skill_desc label
next label
)");
  const host::Object cell = host::FindObject("Card");
  const auto skill = cell.FindChild("skill").GetComponent<host::Sprite>();
  const auto next = cell.FindChild("next").GetComponent<host::Label>();
  SetCardInfo(cell, card.ItemID);
  SetupUISoldierAdvanceInfo(card, skill, next);
  // The skill text is tried with another card, while the name, level and portrait stay those of
  // the player's first card.
  CardData gunners;
  gunners.UpdateFromLocal("101009");
  SetupSoldierSkill(gunners, skill, cell.FindChild("skill_desc").GetComponent<host::Label>());
  // The card has one star, so mstar1 is visible and the other four places are empty.
  EXPECT_EQ(Look("Card"), R"(Card
  portrait      sprite "card_1"
  name          label "Riflemen"
  level         label "Lv.1"
  national      sprite "UK_flag"
  type          sprite "infantry"
  quality       sprite
  stars
    star1
      mstar1    sprite
    star2
    star3
    star4
    star5
  skill         sprite "skill_5010"
    skill_desc  label "Sweep:Hits and stuns the vehicles in front"
  next          label "[FFFA3E]0[-]/[FFDAA1]2[-]"
)");
}

TEST_F(Faces, EffectsPlayOnWidgets) {
  const host::Object bar = host::NewObject("bar");
  host::Object made;
  // Returns an object at once, while the effect itself is made later and reported through
  // onCreated.
  const auto effect = InstanceEffect("Effect_ui_edge", bar,
                                     {.isPlay = false, .onCreated = [&](host::Object it) { made = it; }});
  // Both settings come before there is an effect to take them, so they must be kept and applied
  // once it has loaded.
  SetBaseWidget(effect, bar, 1);
  SetRenderQueue(effect, 3050);
  EXPECT_FALSE(made);
  Wait(0.1);
  // The effect is placed under the object returned earlier, so a caller can hold on to that from
  // the start.
  EXPECT_EQ(made.GetParent(), effect);
  EXPECT_EQ(Asked("SetBaseGameObject"), "SetBaseGameObject EffectDynamicObj bar");
  EXPECT_EQ(Asked("RenderQueue"), "RenderQueue EffectDynamicObj 3050");
  bar.Destroy();
  Wait(0.1);
  // The widget is gone by now, and an effect for it is refused with an empty object.
  EXPECT_FALSE(InstanceEffect("Effect_ui_edge", bar));
}

}  // namespace

}  // namespace game
