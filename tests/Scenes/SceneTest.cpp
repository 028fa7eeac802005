/*
 * Loads small scenes in the headless host and checks what they leave behind: progress values,
 * layers, materials, error texts and scene names. Enter writes the texture list and the
 * description of the scene ruin, hands a Ruin to the SceneManager and waits, and isReady then
 * tells whether the load came as far as its callback. The last two tests leave a scene early, once
 * while its files still load and once from inside its own update.
 */
#include "Scenes/LoginScene.h"
#include "Scenes/SceneDescription.h"
#include "UI/Common/UI_NewLoading.h"
#include "host/Screen.h"
#include "host/headless/Assets.h"
#include "host/headless/Loads.h"
#include "tests/Play.h"

namespace game {

namespace {

using host::FindObject;
using namespace host::headless;

struct Ruin final : SceneBase {
  Ruin() : SceneBase(E_SCENE_ID::MAIN_SCENE) {}
  void OnEnter() override {
    UI_NewLoading_Show(1);
    LoadSceneResource("ruin");
  }
  void LoadSceneResourceCallBack() override { isReady = true; }

  bool isReady = false;
};

class Scenes : public Play {
 protected:
  // Enters a scene of some objects with these two files.
  Ruin& Enter(std::string_view textures, std::string_view description) {
    AddFile("ruin.dependT2D", textures);
    AddFile("ruin.scene", description);
    AddScenes(R"(
[ruin]
"Main Camera" camera
wall          renderer
flag          skinned
gate
tower
)");
    auto scene = std::make_unique<Ruin>();
    // The reference is taken before the move, because the pointer is empty afterwards and the
    // scene belongs to the manager.
    Ruin& ruin = *scene;
    The<SceneManager>().SwitchToScene(std::move(scene));
    Wait(1);
    return ruin;
  }
};

TEST_F(Scenes, TheBarMovesWithTheLoad) {
  FailLoad("cloth");  // it counts like the others
  // Blank names don't count, so two textures share the stretch from 0.5 to 0.7 in steps of 0.1,
  // and the two records share 0.7 to 0.8 in steps of 0.05.
  EXPECT_TRUE(Enter(" stone|cloth||  \n", "1;gate;8|1;tower;8").isReady);
  EXPECT_EQ(Asked("SetValue m_Progress_bar"),
            "SetValue m_Progress_bar 0, SetValue m_Progress_bar 0.5, SetValue m_Progress_bar 0.6, "
            "SetValue m_Progress_bar 0.7, SetValue m_Progress_bar 0.7, SetValue m_Progress_bar 0.75, "
            "SetValue m_Progress_bar 0.8, SetValue m_Progress_bar 0.8");
}

TEST_F(Scenes, ObjectsFindTheirLayersAndReaders) {
  const SceneDescription& description = The<SceneDescription>();
  Ruin& ruin = Enter("stone",
                     "fly here@"
                     "0;stone;Diffuse=0:_Color:1,0.5,0#2:_Gloss:2#9:_None:1;wall=13:5#flag=13#nobody|"
                     "1;gate;9:1,2,3:4,5,6|1;tower;16|1;wall;17|1;Main Camera;23@rest");
  EXPECT_EQ(ruin.mainCamera, host::MainCamera());
  EXPECT_EQ(description.ParseSceneResource_CameraMoveList, "fly here");
  EXPECT_EQ(description.o_enemyBase, FindObject("tower"));
  // The wall is now found below an object named after its texture, so later records must still
  // reach it by its plain name.
  EXPECT_EQ(description.o_selfBase, FindObject("stone/wall"));
  EXPECT_EQ(description.bunkerList.at("gate").EnemyPos, host::Vec3(4, 5, 6));

  const host::Material stone = FindObject("wall").GetComponent<host::Renderer>().Material();
  EXPECT_EQ(stone.MainTexture().name, "stone");
  // The description gives three numbers for the color; the fourth is filled up with 1.
  EXPECT_EQ(stone.Property("_Color"), "1,0.5,0,1");
  EXPECT_EQ(stone.Property("_Gloss"), "2");
  // What moves keeps its place and its material.
  const host::Material cloth = FindObject("flag").GetComponent<host::Renderer>().Material();
  EXPECT_EQ(cloth.MainTexture().name, "stone");
  EXPECT_EQ(cloth.Property("_Gloss"), "");
  EXPECT_EQ(FindObject("flag").GetLayer(), 0);

  // A visit on which the texture doesn't load.
  FailLoad("stone");
  The<SceneManager>().SwitchToScene(std::make_unique<Ruin>());
  Wait(1);
  EXPECT_EQ(FindObject("wall").GetComponent<host::Renderer>().Material().MainTexture().name, "stone");
}

TEST_F(Scenes, ABrokenDescriptionEndsTheLoad) {
  struct Case {
    const char *record, *error;
  };
  const Case cases[] = {
      {"1;nobody;8", "can not find obj:nobody\n"},
      {"1", "can not find obj:\n"},
      {"1;gate", "gate has no layer in \"\"\n"},
      {"1;gate;high:8", "gate has no layer in \"high:8\"\n"},
  };
  for (const Case& broken : cases) {
    SCOPED_TRACE(broken.record);
    // The broken record stands between two good ones. The tower with layer 8 and the wall still at
    // 0 show that records are applied in order and that nothing after the broken one is.
    EXPECT_FALSE(Enter("", std::string("1;tower;8|") + broken.record + "|1;wall;8").isReady);
    EXPECT_EQ(Errors(), broken.error);
    EXPECT_EQ(FindObject("tower").GetLayer(), 8);
    EXPECT_EQ(FindObject("wall").GetLayer(), 0);
    EXPECT_TRUE(IsShown("UI_NewLoading"));
    Restart();
  }
}

TEST_F(Scenes, OneThatIsLeftWhileItLoadsLeavesNothing) {
  for (const char* load : {"denglu", "denglu.dependT2D", "denglu.scene"}) {
    SCOPED_TRACE(load);
    Restart();
    HoldLoad(load);
    Wait(1);
    EXPECT_TRUE(Enter("", "").isReady);
    // Empties the journal, so that the comparison below sees only what the released load does.
    Journal();
    LetLoadGo(load);
    Wait(1);
    EXPECT_EQ(Journal(), "");
  }
}

// Leaves for the login in its first update.
struct Restless final : SceneBase {
  explicit Restless(int& updates) : SceneBase(E_SCENE_ID::MAIN_SCENE), updates(updates) {}
  void OnEnter() override {
    // This would raise the count to 2 if it ran. It belongs to the scene's scope, and the test
    // expects 1, so it has to go with the scene.
    scope.After(0, [this] { ++updates; });
  }
  void Update() override {
    The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
    // Reads a member after the switch, so the scene must stay alive until its own update has
    // returned.
    ++updates;
  }

  int& updates;
};

TEST_F(Scenes, OneMaySwitchInItsOwnUpdate) {
  int updates = 0;
  The<SceneManager>().SwitchToScene(std::make_unique<Restless>(updates), "Arena");
  EXPECT_EQ(The<SceneManager>().GetSceneName(), "Arena");
  Wait(1);
  EXPECT_EQ(updates, 1);
  // The switch to the login gives no name, which clears the one set before.
  EXPECT_EQ(The<SceneManager>().GetSceneName(), "");
  EXPECT_EQ(Asked("PlayMusic"), "PlayMusic music/base_1");
}

}  // namespace

}  // namespace game
