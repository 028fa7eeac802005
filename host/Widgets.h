#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Assets.h"

// Widgets are objects of the screen. What the game sets can be read back. A widget is also all that its class
// derives from: a button has the component Sprite, too.
namespace host {

struct Widget : Object {
  static const ComponentKind& kind;
  int Width() const;
  int Height() const;
  void SetSize(int width, int height) const;
  void SetDepth(int depth) const;
  host::Color Color() const;
  void SetColor(const host::Color& color) const;
  void SetAlpha(double alpha) const;

  // Not called by the game.
  int Depth() const;
  double Alpha() const;
};

struct Label : Widget {
  static const ComponentKind& kind;
  std::string Text() const;
  void SetText(std::string_view text) const;
  void SetGradient(bool on) const;

  // Not called by the game.
  bool Gradient() const;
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
  void SetSpriteName(std::string_view name) const;
  void SetFillAmount(double amount) const;
  void MakePixelPerfect() const;  // its natural size

  // Not called by the game.
  std::string SpriteName() const;
  double FillAmount() const;
};

struct Texture : Widget {
  static const ComponentKind& kind;
};

struct Button : Sprite {
  static const ComponentKind& kind;
  bool Enabled() const;  // a disabled button takes no taps
  void SetEnabled(bool on) const;
  std::string NormalSprite() const;
  void SetNormalSprite(std::string_view name) const;
  void SetDefaultColor(const host::Color& color) const;

  // Not called by the game.
  host::Color DefaultColor() const;
};

// On a widget that reports taps.
struct UIEventSender : Object {
  static const ComponentKind& kind;
  std::string GetSoundID() const;  // empty for none
  void SwitchFailSound() const;    // it is 2000118 until this tap has been reported
};

// A tap switches it before it is reported. Of the toggles of a group at most one is on, and a tap switches
// them only on. Group 0 is none.
struct Toggle : Widget {
  static const ComponentKind& kind;
  void SetValue(bool on) const;

  // Not called by the game.
  bool Value() const;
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
  void SetValue(double value) const;  // 0 to 1

  // Not called by the game.
  double Value() const;
};

struct ScrollView : Widget {
  static const ComponentKind& kind;
  void SetEnabled(bool on) const;
  void ResetPosition() const;
  ScrollBar VerticalScrollBar() const;  // none is normal
  bool IsTallerThanView() const;        // what it shows

  // Not called by the game.
  bool Enabled() const;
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

  // Not called by the game.
  std::string Text() const;  // a line for each paragraph
};

struct Anchor : Widget {
  static const ComponentKind& kind;
};

struct DragItem : Widget {  // not asked for by the game
  static const ComponentKind& kind;
};

enum class TweenStyle { Once, Loop, PingPong };

// Moves one property from From to To in a straight line, exact at the end. The finished function, of which
// there is one, runs at the end of every play, forward or back. It goes on while its object is hidden.
//
// One of a layout begins by itself when its object first comes into view, in each clone anew; one with
// ":wait" waits for the game. A battle starts at the end of the one on m_lb_time.
struct Tween : Object {
  explicit Tween(const ComponentKind& kind, Object object = {}) : Object(object), which(&kind) {}
  const ComponentKind* which;  // an object may have one of each kind

  void SetFrom(const Vec3& from) const;
  Vec3 To() const;
  void SetTo(const Vec3& to) const;
  void SetDuration(double seconds) const;
  void SetDelay(double seconds) const;  // before each play
  void SetWorldSpace(bool on) const;
  void SetStyle(TweenStyle style) const;

  void PlayForward() const;
  void PlayReverse() const;
  void ResetToBeginning() const;
  void Stop() const;
  bool IsRunning() const;
  void SetOnFinished(std::function<void()> function) const;
  void SetTweenerMethod(int easing) const;

  // Not called by the game.
  Vec3 From() const;
  double Duration() const;
  double Delay() const;
  bool WorldSpace() const;
  TweenStyle Style() const;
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
  void itemsCount(int count) const;  // makes the missing cells, hides the surplus, fills those in view
  double CellWidth() const;
  void repositionNow(bool on) const;

  // Not called by the game.
  int itemsCount() const;
  int childrenCount() const;  // cells that it keeps
  void DestroyCells() const;
};

// On a dynamic grid: one cell is always in the middle.
struct UIScrollGallery : Object {
  static const ComponentKind& kind;
  void OnDragStart(std::function<void()> function) const;
  void OnCenter(std::function<void(Object cell)> function) const;  // also when the grid has come into view
};

// A row that a tap on its child "m_Slice" opens and closes, after the tap is reported. A closed row hides its
// child "Tween".
struct UITableItem : Object {
  static const ComponentKind& kind;
  void isCanOpen(bool can) const;
  void OpenItem() const;

  // Not called by the game.
  bool isCanOpen() const;
};

// On a grid or table of such rows.
struct UIScrollViewFitPos : Object {
  static const ComponentKind& kind;
  void FitTargetPosition(Object row) const;

  // Not called by the game.
  bool IsFirstOpened() const;  // a row has been opened
};

// The mark on the chosen one of several tab buttons.
struct TabSelectMarkAnimation : Object {
  static const ComponentKind& kind;
  void Reset(std::string_view button) const;

  // Not called by the game.
  std::string Button() const;
};

// Counts its label up to a number.
struct LabelValueAnimation : Object {
  static const ComponentKind& kind;
  void BeginLabelValueAnimation(double value, bool animate) const;
};

}  // namespace host
