#pragma once

#include <functional>
#include <glm/ext/quaternion_double.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <initializer_list>
#include <utility>

// The host's side of the game. Everything here is a value or a plain function; what stands behind them
// is the host's own matter.
namespace host {

// x and z lie on the ground, y is up, and objects look along their own z. Angles are in degrees, about z
// first, then x, then y.
using Vec2 = glm::dvec2;
using Vec3 = glm::dvec3;
using Quat = glm::dquat;

struct Color {
  double r = 1, g = 1, b = 1, a = 1;
  bool operator==(const Color&) const = default;
};

struct Bounds {
  Vec3 center{0}, size{0};
};

struct Ray {
  Vec3 origin{0}, direction{0};
};

// Something that lasts as long as this value does: a listener, a beat, an observer.
class Subscription {
 public:
  Subscription() = default;
  explicit Subscription(std::function<void()> end) : end_(std::move(end)) {}
  Subscription(Subscription&& other) noexcept : end_(std::exchange(other.end_, nullptr)) {}
  Subscription& operator=(Subscription&& other) noexcept {
    if (this != &other) {
      End();
      end_ = std::exchange(other.end_, nullptr);
    }
    return *this;
  }
  ~Subscription() { End(); }

  void End() {
    if (auto end = std::exchange(end_, nullptr)) end();
  }
  explicit operator bool() const { return bool(end_); }

 private:
  std::function<void()> end_;
};

// One bit for each layer number.
constexpr int GetLayerMask(std::initializer_list<int> layers) {
  int mask = 0;
  for (int layer : layers) mask |= 1 << layer;
  return mask;
}

}  // namespace host
