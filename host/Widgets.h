#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "host/Assets.h"

// Widgets are objects of the screen. What the game sets can be read back.
namespace host {

struct Widget : Object {
  static const ComponentKind& kind;
  int Width() const;
  int Height() const;
  void SetSize(int width, int height) const;
  int Depth() const;
  void SetDepth(int depth) const;
  host::Color Color() const;
  void SetColor(const host::Color& color) const;
  double Alpha() const;
  void SetAlpha(double alpha) const;
};

struct Label : Widget {
  static const ComponentKind& kind;
  std::string Text() const;
  void SetText(std::string_view text) const;
  bool Gradient() const;
  void SetGradient(bool on) const;
};

// On a label whose text never changes: the id of that text.
struct UILabelTextIDConfig : Object {
  static const ComponentKind& kind;
  std::string GetTextId() const;
};

struct Atlas : Object {
  static const ComponentKind& kind;
  host::Material Material() const;
  void SetMaterial(host::Material material) const;
};

struct Sprite : Widget {
  static const ComponentKind& kind;
  host::Atlas Atlas() const;
  void SetAtlas(host::Atlas atlas) const;  // none is allowed
  std::string SpriteName() const;
  void SetSpriteName(std::string_view name) const;
  double FillAmount() const;
  void SetFillAmount(double amount) const;
  void MakePixelPerfect() const;  // its natural size
};

struct Texture : Widget {
  static const ComponentKind& kind;
};

struct Button : Sprite {
  static const ComponentKind& kind;
  bool Enabled() const;
  void SetEnabled(bool on) const;  // a disabled button takes no taps
  std::string NormalSprite() const;
  void SetNormalSprite(std::string_view name) const;
  host::Color DefaultColor() const;
  void SetDefaultColor(const host::Color& color) const;
};

// On a widget that reports taps.
struct UIEventSender : Object {
  static const ComponentKind& kind;
  std::string GetSoundID() const;  // empty for none
  void SwitchFailSound() const;    // for this one tap
};

// Of the toggles of a group at most one is on. Group 0 is none.
struct Toggle : Widget {
  static const ComponentKind& kind;
  bool Value() const;
  void SetValue(bool on) const;
};
Toggle ActiveToggle(int group);  // among the visible ones

struct Input : Widget {
  static const ComponentKind& kind;
  std::string Value() const;
  void SetValue(std::string_view value) const;
};

struct PopupList : Widget {
  static const ComponentKind& kind;
  std::string Value() const;
  void SetValue(std::string_view value) const;
  void Clear() const;
  void AddItem(std::string_view item) const;
};

struct ProgressBar : Widget {
  static const ComponentKind& kind;
  double Value() const;  // 0 to 1
  void SetValue(double value) const;
};

struct ScrollBar : Widget {
  static const ComponentKind& kind;
  double Value() const;  // 0 to 1
  void SetValue(double value) const;
};

struct ScrollView : Widget {
  static const ComponentKind& kind;
  bool Enabled() const;
  void SetEnabled(bool on) const;
  void ResetPosition() const;
  ScrollBar VerticalScrollBar() const;  // none is normal
  bool IsTallerThanView() const;        // what it shows
};

struct Panel : Widget {
  static const ComponentKind& kind;
};

// Grids and tables keep their children in the order of making.
struct Grid : Object {
  static const ComponentKind& kind;
  void Reposition() const;
};

struct Table : Object {
  static const ComponentKind& kind;
  void Reposition() const;
};

struct TextList : Widget {
  static const ComponentKind& kind;
  void Clear() const;
  void Add(std::string_view paragraph) const;
  std::string Text() const;  // a line for each paragraph
};

struct Anchor : Widget {
  static const ComponentKind& kind;
};

struct DragItem : Widget {
  static const ComponentKind& kind;
};

enum class TweenStyle { Once, Loop, PingPong };

// Moves one property from From to To in a straight line, exact at the end. The finished function, of which
// there is one, runs at the end of every play, forward or back. It goes on while its object is hidden.
struct Tween : Object {
  explicit Tween(const ComponentKind& kind, Object object = {}) : Object(object), which(&kind) {}
  const ComponentKind* which;  // an object may have one of each kind

  Vec3 From() const;
  void SetFrom(const Vec3& from) const;
  Vec3 To() const;
  void SetTo(const Vec3& to) const;
  double Duration() const;  // seconds
  void SetDuration(double seconds) const;
  double Delay() const;  // seconds before each play
  void SetDelay(double seconds) const;
  bool WorldSpace() const;
  void SetWorldSpace(bool on) const;
  TweenStyle Style() const;
  void SetStyle(TweenStyle style) const;

  void PlayForward() const;
  void PlayReverse() const;
  void ResetToBeginning() const;
  void Stop() const;
  bool IsRunning() const;
  void SetOnFinished(std::function<void()> function) const;
  void SetTweenerMethod(int easing) const;
};

struct PositionTween : Tween {
  static const ComponentKind& kind;
  PositionTween() : Tween(kind) {}
};

struct ScaleTween : Tween {
  static const ComponentKind& kind;
  ScaleTween() : Tween(kind) {}
};

struct AlphaTween : Tween {
  static const ComponentKind& kind;
  AlphaTween() : Tween(kind) {}
  double From() const { return Tween::From().x; }
  void SetFrom(double alpha) const { Tween::SetFrom(Vec3(alpha)); }
  double To() const { return Tween::To().x; }
  void SetTo(double alpha) const { Tween::SetTo(Vec3(alpha)); }
};

struct TweenerCtrl : Object {
  static const ComponentKind& kind;
  void Sample(double factor, bool finished) const;
};

// A grid that reuses its cells. Its functions run inside the calls that fill it.
struct UIDynamicGrid : Object {
  static const ComponentKind& kind;
  void cellPrefabPath(std::string_view path) const;
  void onItemAdded(std::function<void(Object cell)> function) const;
  void onUpdateItem(std::function<void(Object cell, int index)> function) const;  // from 0
  int itemsCount() const;
  void itemsCount(int count) const;  // makes the missing cells and fills those in view
  int childrenCount() const;         // cells that it keeps
  double CellWidth() const;
  void DestroyCells() const;
  void repositionNow(bool on) const;
};

// On a dynamic grid: one cell is always in the middle.
struct UIScrollGallery : Object {
  static const ComponentKind& kind;
  void OnDragStart(std::function<void()> function) const;
  void OnCenter(std::function<void(Object cell)> function) const;  // also when the grid has come into view
};

// A row that a tap on its child "m_Slice" opens and closes. A closed row hides its child "Tween".
struct UITableItem : Object {
  static const ComponentKind& kind;
  bool isCanOpen() const;
  void isCanOpen(bool can) const;
  void OpenItem() const;
};

// On a grid or table of such rows.
struct UIScrollViewFitPos : Object {
  static const ComponentKind& kind;
  bool IsFirstOpened() const;  // a row has been opened
  void FitTargetPosition(Object row) const;
};

// The mark on the chosen one of several tab buttons.
struct TabSelectMarkAnimation : Object {
  static const ComponentKind& kind;
  void Reset(std::string_view button) const;
  std::string Button() const;
};

// Counts its label up to a number.
struct LabelValueAnimation : Object {
  static const ComponentKind& kind;
  void BeginLabelValueAnimation(double value, bool animate) const;
};

}  // namespace host
