#pragma once

#include <functional>
#include <vector>

#include "host/headless/World.h"

// Who can be found on the battlefield, and where his body stands. Points on the ground are x and z.
namespace host::headless {

inline Vec2 OnGround(const Vec3& point) { return {point.x, point.z}; }

// Upright. Seen from above it is a circle, or a box that is turned with its object.
struct Body {
  Vec2 middle{0};
  double bottom = 0, top = 0;
  double radius = 0;  // of a box: of the circle around it
  bool isBox = false;
  Vec2 half{0}, right{1, 0};  // half the width and length of the box, and the direction of its width
};

Body BodyOf(const Node& node);                               // its capsule or its box
Body BoxOf(const Node& node);                                // 1 wide and long without a box
Vec2 FromMiddle(const Body& body, const Vec2& point);        // along the width and the length
double DistanceToEdge(const Body& body, const Vec2& point);  // 0 inside

// An actor can be found until he leaves or his object goes.
void EnterField(const Object& object, int actor);
void LeaveField(const Object& object);
bool IsOnField(int actor);

// Those on the mask's layers who pass the test, by id.
std::vector<int> FindActors(int mask, const std::function<bool(const Body&)>& test);

// All who can be found, as they stood when this tick's detection began.
struct Field {
  std::vector<Object> objects;
  std::vector<int> actors;
  std::vector<int> layers;  // a bit each
  std::vector<Vec2> middles;
  std::vector<std::pair<int, Body>> boxes;  // by place in these lists
  // Once more for detection, which takes three times as long with doubles. For boxes it is the circle around.
  std::vector<float> x, z, radius;

  // Whom a range on that layer can see; they stand together.
  struct Part {
    int begin = 0, end = 0;
  };
  Part SeenFrom(int layer) const;
  int enemies = 0, own = 0;
};
const Field& TheField();
void LookAtField();

// What somebody saw in the last tick: a few bits beside each of the field's actors.
using View = std::vector<std::uint32_t>;
void Follow(View& view);  // the actors to their places in this tick

}  // namespace host::headless
