/*
 * Tries the small functions that dress up widgets: backgrounds, stars, buttons, halves of a
 * picture, models and a flying shell. Make turns a few lines of layout into an object to work on,
 * and the checks read either its components or the host's journal. Many cases go beyond the valid
 * range or leave something out, because the helpers must cope with that.
 */
#include "Spare/Movement.h"
#include "Spare/WidgetLooks.h"
#include "UI/Common/Background.h"
#include "UI/Common/CardWidgets.h"
#include "UI/Common/ModelViews.h"
#include "host/Names.h"
#include "host/headless/Assets.h"
#include "tests/Play.h"

namespace game {

namespace {

struct WidgetHelpers : Play {
  static host::Object Make(const std::string& layout) {
    // What follows directly on the same line belongs to the root, and the next lines are its
    // children. A layout that begins with a line break therefore has a plain root.
    host::headless::AddLayouts("[Made] " + layout);
    return host::LoadResource("Made").Clone();
  }
};

TEST_F(WidgetHelpers, BackgroundsGoByStar) {
  const auto widget = host::NewObject("icon").AddComponent<host::Sprite>();
  // Stars 0 and 6 are out of range and fall back to the background named Bai. The last two rows
  // pick the function by prefab path, so the same star gives two different sprites.
  const std::tuple<SetBackground, int, const char*> cases[] = {
      {GlobalFunction_SetSoldierBgColor, 3, "Soldier_Bg_Lan"},
      {GlobalFunction_SetSoldierBgColor, 0, "Soldier_Bg_Bai"},
      {GlobalFunction_SetSoldierBgColor, 6, "Soldier_Bg_Bai"},
      {GlobalFunction_SetRewardBgColor, 5, "Bg_cheng"},
      {GlobleFunction_SetBackColorSprite, 3, "di_zi"},
      {GlobleFunction_SetBackColorSprite, 5, "di_bai"},
      {GlobalFunction_GetColorFunction(UIPrefabDefines::pathRewardItem), 2, "Soldier_Bg_Lv"},
      {GlobalFunction_GetColorFunction(UIPrefabDefines::pathStageRewardItem), 2, "Bg_lv"}};
  for (const auto& [setBackground, star, sprite] : cases) {
    setBackground(widget, star);
    EXPECT_EQ(widget.SpriteName(), sprite);
  }
  // An unknown path has no function, so a caller must check the result before using it.
  EXPECT_EQ(GlobalFunction_GetColorFunction("UI/Prefab/Task_Item"), nullptr);
}

TEST_F(WidgetHelpers, StarsAndMarks) {
  const host::Object row = Make("\n1 sprite\n2 sprite\n3 sprite off\n");
  std::vector<host::Object> stars = row.GetChildList();
  // The empty object goes in front, which also makes stars[1] the first star. The helper has to
  // pass over it without counting it.
  stars.insert(stars.begin(), host::Object());  // a window may lack one
  // The counts go up, down to none and past the end, so stars must be switched off as well as on.
  for (int count : {2, 0, 9}) {
    GlobleFunction_SetStarsInfo(stars, count);
    for (int i = 1; i <= 3; ++i) EXPECT_EQ(stars[i].IsActive(), i <= count);
  }
  SetQualitySprite(row, 4);
  // The sprite's name joins the quality and the star's place: quality 4 on the third star.
  EXPECT_EQ(stars[3].GetComponent<host::Sprite>().SpriteName(), "4-3");
}

TEST_F(WidgetHelpers, ButtonsShowWhetherTheyWork) {
  const host::Object button = Make("button box=1\nSprite widget\nSpriteOn widget off\n");
  DisableAndGreyBtn(button);
  // Without its collider the button can't be hit, so it is dead as well as grey.
  EXPECT_FALSE(button.GetComponent<host::BoxCollider>().Enabled());
  EXPECT_EQ(button.GetComponent<host::Sprite>().Color().g, 2. / 3);
  EnableAndLightBtn(button);
  EXPECT_TRUE(button.GetComponent<host::BoxCollider>().Enabled());
  BtnShowUp(button);
  // The two children are alternatives: showing one must hide the other, and BtnShowDown turns that
  // round.
  EXPECT_FALSE(button.GetChild(0).IsActive());
  EXPECT_TRUE(button.GetChild(1).IsActive());
  BtnShowDown(button);
  EXPECT_TRUE(button.GetChild(0).IsActive());
}

TEST_F(WidgetHelpers, TwoHalvesCoverTheScreen) {
  const auto background = Make("widget\nBgLeft texture\nBgRight texture\n").GetComponent<host::Widget>();
  BackgroundMakePixelPerfectByTwo(background);
  const auto half = background.FindChild("BgRight").GetComponent<host::Texture>();
  // Half of 1920 is 960, at full height. The collider on the parent still spans both halves.
  EXPECT_EQ(half.Width(), 960);
  EXPECT_EQ(half.Height(), 1080);
  EXPECT_EQ(background.GetComponent<host::BoxCollider>().Size(), host::Vec3(1920, 1080, 1));
}

TEST_F(WidgetHelpers, ModelsStandInTheirPlace) {
  const auto view = Make("UIModelExhibition\n").GetComponent<host::UIModelExhibition>();
  GlobalFunction_SetSodierModelForModel(view, 3001, 1);
  // Id 9 has no model, so the journal below must hold a single CreateModel.
  GlobalFunction_SetSodierModelForModel(view, 9);
  GlobalFunction_SetSodierQulityEffect(view, 2);
  EXPECT_EQ(
      Asked(""),
      "CreateModel Made(Clone) m_rifle a_rifle 16, SetModelTransMat Made(Clone) 0,0,0 100,100,100 0,180,0, "
      "CreateEffectWithName Made(Clone) Effect_UI_dizuo_shibing_lvse");
  // There is no effect for quality 1. That is logged as an error and nothing is created.
  GlobalFunction_SetSodierQulityEffect(view, 1);
  EXPECT_EQ(Errors(), "SetupCardEffeQuality miss Star1\n");
}

TEST_F(WidgetHelpers, AFlightFlattensTowardsItsTarget) {
  const host::Object shell = host::NewObject("shell");
  const host::Vec3 start(0), target(10, 0, 0);
  double highest = 0;
  int frames = 1;
  // A call moves the shell one step and returns true on arrival, which ends the loop before
  // another wait. The limit of 100 keeps a shell that never arrives from hanging the test.
  for (; !SetEffectFlyParabola(shell, start, target, 20, 45) && frames < 100; ++frames) {
    highest = std::max(highest, shell.Position().y);
    Wait(0.02);
  }
  // At 0.02 a frame, 50 frames are one second.
  EXPECT_LT(frames, 50);
  // It must have risen on the way, so a straight line to the target would fail.
  EXPECT_GT(highest, 1);
  EXPECT_LT(glm::distance(shell.Position(), target), 0.2);
}

}  // namespace

}  // namespace game
