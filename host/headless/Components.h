#pragma once

#include <functional>
#include <map>

#include "host/Assets.h"
#include "host/Widgets.h"
#include "host/headless/World.h"

// What the components hold.
namespace host::headless {

struct AnimationData : DataOf<AnimationData, ComponentKind::Animation> {
  std::map<std::string, double, std::less<>> clips;  // seconds
};

struct BoxData : DataOf<BoxData, ComponentKind::BoxCollider> {
  bool enabled = true, trigger = false;
  Vec3 size{1}, center{0};
};

struct RendererData : DataOf<RendererData, ComponentKind::Renderer> {
  Material material{Shader{}};
  bool skinned = false;
};

struct CameraData : DataOf<CameraData, ComponentKind::Camera> {};

struct WidgetData : DataOf<WidgetData, ComponentKind::Widget> {
  int width = 100, height = 100, depth = 0;
  Color color;
};

struct LabelData : DataOf<LabelData, ComponentKind::Label> {
  std::string text;
  bool gradient = false;
};

struct TextIDData : DataOf<TextIDData, ComponentKind::UILabelTextIDConfig> {
  std::string id;
};

struct AtlasData : DataOf<AtlasData, ComponentKind::Atlas> {};

struct SpriteData : DataOf<SpriteData, ComponentKind::Sprite> {
  Atlas atlas;
  std::string name;
  double fill = 1;
};

struct TextureData : DataOf<TextureData, ComponentKind::Texture> {};

struct ButtonData : DataOf<ButtonData, ComponentKind::Button> {
  bool enabled = true;
};

struct EventSenderData : DataOf<EventSenderData, ComponentKind::UIEventSender> {
  std::string id, sound;
  bool reportsPress = false;  // Press and PressUp in place of Click and long presses
  bool failSound = false;
};

struct InputData : DataOf<InputData, ComponentKind::Input> {
  std::string value;
};

struct PopupListData : DataOf<PopupListData, ComponentKind::PopupList> {
  std::string value;
  std::vector<std::string> items;
};

struct ToggleData : DataOf<ToggleData, ComponentKind::Toggle> {
  bool on = false;
};

struct ProgressData : DataOf<ProgressData, ComponentKind::ProgressBar> {
  double value = 0;
};

struct GridData : DataOf<GridData, ComponentKind::Grid> {};
struct AnchorData : DataOf<AnchorData, ComponentKind::Anchor> {};
struct WebViewData : DataOf<WebViewData, ComponentKind::WebView> {};
struct TextureMirrorData : DataOf<TextureMirrorData, ComponentKind::UITextureMirror> {};

}  // namespace host::headless
