/*
 * Answers every question about the display by arithmetic, since nothing is drawn. The screen size
 * lives in the settings; a requested resolution waits until UpdateResolution takes it over. Two
 * cameras share the conversion methods: the interface camera looks along z with a scale that
 * follows the screen height, the main camera looks down the y axis with a fixed scale. The bounds
 * and edge tests below build on the same sizes.
 */
#include "host/Screen.h"

#include <algorithm>
#include <limits>
#include <optional>

#include "host/Names.h"
#include "host/Windows.h"
#include "host/headless/Components.h"
#include "host/headless/Device.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct Resolution {
  int width, height;
};
// A second request before UpdateResolution replaces the first, and the size stays the same until
// then.
std::optional<Resolution> next;

constexpr double pixelsPerUnit = 16;  // of the main camera, which looks straight down

Vec3 MiddleOfScreen() { return {ScreenWidth() / 2.0, ScreenHeight() / 2.0, 0}; }
// The active height is 1080 units, so a screen 720 pixels high has two thirds of a pixel per unit.
double PixelsPerUIUnit() { return ScreenHeight() / UIManger::activeHeight(); }

}  // namespace

void UpdateResolution() {
  if (!next) return;
  settings().screenWidth = next->width;
  settings().screenHeight = next->height;
  next.reset();
}

void ForgetScreen() { next.reset(); }

}  // namespace headless

using namespace headless;

int ScreenWidth() { return settings().screenWidth; }
int ScreenHeight() { return settings().screenHeight; }
void SetResolution(int width, int height, bool) { next = {width, height}; }

const ComponentKind& Camera::kind = kindOf<CameraData>;

Vec3 Camera::WorldToScreen(const Vec3& point) const {
  const Vec3 way = point - Position();
  if (*this == UICamera())
    return MiddleOfScreen() + Vec3(way.x, way.y, 0) * PixelsPerUIUnit() + Vec3(0, 0, way.z);
  // World z becomes pixel y, and the depth is the way down. On 1920x1080, a camera at (0, 20, 0)
  // sees the point (2, 0, 3) at (992, 588, 20).
  return MiddleOfScreen() + Vec3(way.x * pixelsPerUnit, way.z * pixelsPerUnit, -way.y);
}

// Undoes WorldToScreen, so the z of the point must be the depth, not a height.
Vec3 Camera::ScreenToWorld(const Vec3& point) const {
  const Vec3 way = point - MiddleOfScreen();
  if (*this == UICamera()) return Position() + Vec3(way.x, way.y, 0) / PixelsPerUIUnit() + Vec3(0, 0, way.z);
  return Position() + Vec3(way.x / pixelsPerUnit, -way.z, way.y / pixelsPerUnit);
}

Vec3 Camera::ViewportToWorld(const Vec3& point) const {
  return ScreenToWorld(point * Vec3(ScreenWidth(), ScreenHeight(), 1));
}

Ray Camera::ScreenRay(const Vec3& pixel) const {
  const Vec3 direction = *this == UICamera() ? Vec3(0, 0, 1) : Vec3(0, -1, 0);
  return {ScreenToWorld({pixel.x, pixel.y, 0}), direction};
}

bool Camera::Orthographic() const { return bool(*this); }
// Half the visible height in units: 540 / 16 = 33.75 for the main camera at 1080 pixels, and 540
// for the interface at whatever height.
double Camera::OrthographicSize() const {
  return ScreenHeight() / 2.0 / (*this == UICamera() ? PixelsPerUIUnit() : pixelsPerUnit);
}

Camera MainCamera() { return FindObject(names::mainCamera).GetComponent<Camera>(); }
Camera UICamera() { return FindObject("UIRoot/Camera").GetComponent<Camera>(); }

Vec3 WorldToUI(const Vec3& point) {
  const Vec3 pixel = MainCamera().WorldToScreen(point);
  return (Vec3(pixel.x, pixel.y, 0) - MiddleOfScreen()) / PixelsPerUIUnit();
}
Vec3 RelativeToUIRoot(Object object) {
  return PointFromWorld(NodeOf(FindObject(names::uiRoot)), object.Position());
}

bool IsScreenLeft(const Vec3& point) { return point.x < ScreenWidth() / 3.0; }
bool IsScreenRight(const Vec3& point) { return point.x > ScreenWidth() * 2 / 3.0; }
bool IsScreenTop(const Vec3& point) { return point.y > ScreenHeight() * 2 / 3.0; }
bool IsScreenBottom(const Vec3& point) { return point.y < ScreenHeight() / 3.0; }

void KeepInScreen(Object object, const Vec3& size) {
  // How far the middle may lie from the centre: a width of 400 on 1920 leaves 760 to either side.
  // Something larger than the screen has negative room; it is held at 0, because clamp needs its
  // bounds in order.
  const Vec3 room = (Vec3(UIManger::activeWidth(), UIManger::activeHeight(), 0) - size) / 2.0;
  Vec3 position = object.Position();
  for (int i = 0; i < 2; ++i)
    position[i] = std::clamp(position[i], -std::max(room[i], 0.0), std::max(room[i], 0.0));
  object.SetPosition(position);
}

Bounds WidgetBounds(Object object, Object relativeTo) {
  constexpr double far = std::numeric_limits<double>::infinity();
  // The inverted infinities give way to the first corner. If no active widget is found they stay
  // inverted, which the test below turns into empty bounds.
  Vec3 low(far), high(-far);
  for (const Widget& widget : object.FindAllChildWithComponent<Widget>()) {
    if (!widget.IsActiveInHierarchy()) continue;
    for (const int side : {-1, 1}) {
      const Vec3 corner = widget.ToWorld(Vec3(widget.Width(), widget.Height(), 0) * (side / 2.0));
      const Vec3 there = PointFromWorld(NodeOf(relativeTo), corner);
      low = glm::min(low, there);
      high = glm::max(high, there);
    }
  }
  if (low.x > high.x) return {};
  return {(low + high) / 2.0, high - low};
}

double UIDefines::InitAspectRatio() { return 1920.0 / 1080; }
bool UIDefines::IsWideScreen() { return double(ScreenWidth()) / ScreenHeight() >= InitAspectRatio(); }

}  // namespace host
