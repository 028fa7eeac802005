#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <set>

#include "host/Battlefield.h"
#include "host/Widgets.h"
#include "host/headless/World.h"

// What those components hold that several files know. The others have it beside their functions.
namespace host::headless {

struct AnimationData : DataOf<AnimationData> {
  std::map<std::string, double, std::less<>> clips;  // seconds
};

struct BoxData : DataOf<BoxData> {
  bool enabled = true, trigger = false;
  Vec3 size{1}, center{0};
};

struct CapsuleData : DataOf<CapsuleData> {
  bool enabled = true;
  double radius = 0.5, height = 2;
  Vec3 center{0};
};

struct RigidBodyData : DataOf<RigidBodyData> {
  bool kinematic = false;
};

struct ParticleData : DataOf<ParticleData> {
  bool loops = false, plays = true;
};

// Of scenes: walkable ground around the object, and a box where nobody walks.
struct FloorData : DataOf<FloorData> {
  double width = 0, depth = 0;
};
struct BlockData : DataOf<BlockData> {};

struct ObstacleData : DataOf<ObstacleData> {
  bool carving = false, enabled = true;
  bool IsInTheWay() const { return carving && enabled; }
  void OnAppear(Node& node) override;
};

struct CameraData : DataOf<CameraData> {
  std::set<int> ignoredLayers;  // whose objects it doesn't show
};

struct RendererData : DataOf<RendererData> {
  Material material{Shader{}};
  bool skinned = false;
};

struct WidgetData : DataOf<WidgetData> {
  int width = 100, height = 100, depth = 0;
  Color color;
};

struct LabelData : DataOf<LabelData> {
  using Brings = WidgetData;
  std::string text;
  bool gradient = false;
};

struct TextIDData : DataOf<TextIDData> {
  std::string id;
};

struct SpriteData : DataOf<SpriteData> {
  using Brings = WidgetData;
  Atlas atlas;
  std::string name;
  double fill = 1;
};

struct ButtonData : DataOf<ButtonData> {
  using Brings = SpriteData;
  bool enabled = true;
  std::string normalSprite;
  Color defaultColor;
};

struct EventSenderData : DataOf<EventSenderData> {
  std::string id, sound;
  bool reportsPress = false;  // Press and PressUp in place of Click and long presses
  bool failSound = false;
};

struct ToggleData : DataOf<ToggleData> {
  using Brings = WidgetData;
  bool on = false;
  int group = 0;
};

struct InputData : DataOf<InputData> {
  using Brings = WidgetData;
  std::string value;
};

struct PopupListData : DataOf<PopupListData> {
  using Brings = WidgetData;
  std::string value;
  std::vector<std::string> items;
};

struct ProgressBarData : DataOf<ProgressBarData> {
  using Brings = WidgetData;
  double value = 0;
};

struct ScrollBarData : DataOf<ScrollBarData> {
  using Brings = WidgetData;
  double value = 0;
};

struct DynamicGridData : DataOf<DynamicGridData> {
  std::string cellPath;
  double cellWidth = 100;
  struct Cells {
    int count = 0;  // the shown ones
    std::vector<Object> all;
    std::function<void(Object)> onAdded;
    std::function<void(Object, int)> onUpdate;
  };
  Own<Cells> own;
};

struct ActorAnimationData : DataOf<ActorAnimationData> {
  struct State {
    ActorAnimationType type;
    double seconds = 0;  // of its clips together
  };
  std::vector<State> states;
  std::optional<ActorAnimationType> running;
  double end = 0;  // of the running one, in game time
};

struct UnitData : DataOf<UnitData> {
  using Brings = ActorAnimationData;
  // In the order in which they are reported.
  enum Sight { AlertExit, AttackExit, AlertEnter, AttackEnter, sights };
  E_BATTLE_MODEL_TEXTURE texture = E_BATTLE_MODEL_TEXTURE::NORMAL;
  struct Actor {
    int id = 0;
    int rangeLayer = 0;
    double alertRadius = 0, attackRadius = 0;
    std::vector<std::uint32_t> view;  // what was reported, beside the actors of the field
    BattleUnitActorComponent::Sighting onSight[sights];
    std::function<void(int)> onTurned;
  };
  Own<Actor> own;
};

// Of layouts: while the widget is shown, others get no taps.
struct CoversData : DataOf<CoversData> {
  std::vector<std::string> names;  // "all": the rest of the window and everything behind it
};
// Of layouts: the scene behind the window can be touched.
struct OpenData : DataOf<OpenData> {};

struct TweenData : ComponentData {
  using ComponentData::ComponentData;
  Vec3 from, to;  // a single number stands in x
  double duration = 1, delay = 0;
  bool worldSpace = false;
  TweenStyle style = TweenStyle::Once;
  bool playsWhenSeen = false;  // once, when its object first becomes visible

  struct Play {
    int run = 0;  // each start gets the next number, 0 means that it stands still
    bool forward = true, seen = false;
    double factor = 0, delayLeft = 0;
    std::function<void()> onFinished;
  };
  Own<Play> own;

  void OnAppear(Node& node) override;
  virtual void Apply(Node& node) const = 0;
  Vec3 Value() const;  // at this moment of the play
};

}  // namespace host::headless
