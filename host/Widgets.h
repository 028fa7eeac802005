#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "host/Objects.h"

// Widgets are objects of the screen. What the game sets can be read back.
namespace host {

struct Widget : Object {
  static const ComponentKind kind;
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
  static const ComponentKind kind;
  std::string Text() const;
  void SetText(std::string_view text) const;
  bool Gradient() const;
  void SetGradient(bool on) const;
};

// On a label whose text never changes: the id of that text.
struct UILabelTextIDConfig : Object {
  static const ComponentKind kind;
  std::string GetTextId() const;
};

struct Atlas : Object {
  static const ComponentKind kind;
};

struct Sprite : Widget {
  static const ComponentKind kind;
  host::Atlas Atlas() const;
  void SetAtlas(host::Atlas atlas) const;  // none is allowed
  std::string SpriteName() const;
  void SetSpriteName(std::string_view name) const;
  double FillAmount() const;
  void SetFillAmount(double amount) const;
  void MakePixelPerfect() const;
};

struct Texture : Widget {
  static const ComponentKind kind;
};

struct Button : Sprite {
  static const ComponentKind kind;
  bool Enabled() const;
  void SetEnabled(bool on) const;  // a disabled button takes no taps
};

// On a widget that reports taps.
struct UIEventSender : Object {
  static const ComponentKind kind;
  std::string GetSoundID() const;  // empty for none
  void SwitchFailSound() const;    // for this one tap
};

struct Input : Widget {
  static const ComponentKind kind;
  std::string Value() const;
  void SetValue(std::string_view value) const;
};

struct PopupList : Widget {
  static const ComponentKind kind;
  std::string Value() const;
  void SetValue(std::string_view value) const;
  void Clear() const;
  void AddItem(std::string_view item) const;
};

struct Toggle : Widget {
  static const ComponentKind kind;
  bool Value() const;
  void SetValue(bool on) const;
};

struct ProgressBar : Widget {
  static const ComponentKind kind;
  double Value() const;  // 0 to 1
  void SetValue(double value) const;
};

struct Grid : Object {
  static const ComponentKind kind;
  void Reposition() const;
};

struct Anchor : Object {
  static const ComponentKind kind;
};

// A movement of one property from From to To, exact at the end. The finished function, of which there is
// one, runs at the end of every play, forward or back.
enum class Tweened { Position, Scale, Alpha };

template <Tweened property>
struct Tween : Object {
  static const ComponentKind kind;
  using Value = std::conditional_t<property == Tweened::Alpha, double, Vec3>;

  Value From() const;
  void SetFrom(const Value& from) const;
  Value To() const;
  void SetTo(const Value& to) const;
  double Duration() const;
  void SetDuration(double seconds) const;
  double Delay() const;
  void SetDelay(double seconds) const;

  void PlayForward() const;
  void PlayReverse() const;
  void ResetToBeginning() const;
  void Stop() const;
  bool IsRunning() const;
  void SetOnFinished(std::function<void()> function) const;
};

using PositionTween = Tween<Tweened::Position>;
using ScaleTween = Tween<Tweened::Scale>;
using AlphaTween = Tween<Tweened::Alpha>;

}  // namespace host
