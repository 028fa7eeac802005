#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>

#include "host/Audio.h"
#include "host/Battlefield.h"
#include "host/Presentation.h"
#include "host/Screen.h"
#include "host/Widgets.h"
#include "host/headless/World.h"

// What the components hold.
namespace host::headless {

struct AnimationData : DataOf<AnimationData> {
  std::map<std::string, double, std::less<>> clips;  // seconds
};

struct AnimationEventsData : DataOf<AnimationEventsData> {
  struct Event {
    std::string clip;
    double second;
    std::function<void()> function;
  };
  Own<std::vector<Event>> own;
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

struct TrailData : DataOf<TrailData> {
  double seconds = 0;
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

struct RendererData : DataOf<RendererData> {
  Material material{Shader{}};
  bool skinned = false;
};

struct CameraData : DataOf<CameraData> {};
struct SoundData : DataOf<SoundData> {};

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

struct AtlasData : DataOf<AtlasData> {
  Material material{Shader{}};
};

struct SpriteData : DataOf<SpriteData> {
  using Brings = WidgetData;
  Atlas atlas;
  std::string name;
  double fill = 1;
};

struct TextureData : DataOf<TextureData> {
  using Brings = WidgetData;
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

struct ScrollViewData : DataOf<ScrollViewData> {
  using Brings = WidgetData;
  bool enabled = true;
};

struct TextListData : DataOf<TextListData> {
  using Brings = WidgetData;
  std::string text;
};

struct PanelData : DataOf<PanelData> {
  using Brings = WidgetData;
};
struct AnchorData : DataOf<AnchorData> {
  using Brings = WidgetData;
};
struct DragItemData : DataOf<DragItemData> {
  using Brings = WidgetData;
};
struct GridData : DataOf<GridData> {};
struct TableData : DataOf<TableData> {};
struct TweenerCtrlData : DataOf<TweenerCtrlData> {};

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

struct GalleryData : DataOf<GalleryData> {
  struct Middle {
    int index = 0;
    Object reported;
    std::function<void()> onDragStart;
    std::function<void(Object)> onCenter;
  };
  Own<Middle> own;
  void OnAppear(Node& node) override;
};

struct TableItemData : DataOf<TableItemData> {
  bool canOpen = true, open = false;
  void OnAppear(Node& node) override;
};

struct FitPosData : DataOf<FitPosData> {
  bool opened = false;
};

struct TabMarkData : DataOf<TabMarkData> {
  std::string button;
};

struct LabelValueData : DataOf<LabelValueData> {};

struct EffectData : DataOf<EffectData> {
  std::string name;
  struct Instance {
    Object object;
    std::function<void(Object)> onMade;
  };
  Own<Instance> own;
};
struct ExhibitionData : DataOf<ExhibitionData> {};
struct ExhibitUnitData : DataOf<ExhibitUnitData> {};
struct UnPauseData : DataOf<UnPauseData> {};
struct PortraitData : DataOf<PortraitData> {};
struct TextureMirrorData : DataOf<TextureMirrorData> {};
struct PathData : DataOf<PathData> {};
struct WebViewData : DataOf<WebViewData> {};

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

struct BuildingData : DataOf<BuildingData> {
  struct Actor {
    int id = 0;
  };
  Own<Actor> own;
};
struct BaseBuildingData : DataOf<BaseBuildingData> {
  using Brings = BuildingData;
};
struct EggData : DataOf<EggData> {
  using Brings = BuildingData;
};
struct MissileComponentData : DataOf<MissileComponentData> {};

struct CameraFollowData : DataOf<CameraFollowData> {
  Object target;
};
struct CameraShakeData : DataOf<CameraShakeData> {};
struct DamageTextData : DataOf<DamageTextData> {};
struct BoomMarkData : DataOf<BoomMarkData> {
  double seconds = 0;
};
struct HudData : DataOf<HudData> {};
struct ShadowData : DataOf<ShadowData> {};
struct ReseterData : DataOf<ReseterData> {};
struct SkillAreaData : DataOf<SkillAreaData> {};
struct ActorDebugData : DataOf<ActorDebugData> {};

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

// A new tween leads from where its object stands to the same place.
struct PositionTweenData : DataOf<PositionTweenData, TweenData> {
  explicit PositionTweenData(const Node& node) { from = to = node.position; }
  void Apply(Node& node) const override;
};
struct ScaleTweenData : DataOf<ScaleTweenData, TweenData> {
  explicit ScaleTweenData(const Node& node) { from = to = node.scale; }
  void Apply(Node& node) const override { node.scale = Value(); }
};
struct AlphaTweenData : DataOf<AlphaTweenData, TweenData> {
  explicit AlphaTweenData(const Node& node);
  void Apply(Node& node) const override;
};

}  // namespace host::headless
