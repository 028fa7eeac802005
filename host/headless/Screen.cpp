#include "host/Screen.h"

#include <optional>

#include "host/Windows.h"
#include "host/headless/Components.h"
#include "host/headless/Journal.h"
#include "host/headless/Settings.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct Resolution {
  int width, height;
};
std::optional<Resolution> next;

constexpr double pixelsPerUnit = 16;  // of the main camera, which looks straight down

}  // namespace

void UpdateResolution() {
  if (!next) return;
  settings().screenWidth = next->width;
  settings().screenHeight = next->height;
  next.reset();
}

}  // namespace headless

using namespace headless;

int ScreenWidth() { return settings().screenWidth; }
int ScreenHeight() { return settings().screenHeight; }
void SetResolution(int width, int height, bool fullScreen) {
  Journal("SetResolution", width, height, fullScreen);
  next = {width, height};
}

double UIDefines::InitAspectRatio() { return 1920.0 / 1080; }
bool UIDefines::IsWideScreen() { return double(ScreenWidth()) / ScreenHeight() >= InitAspectRatio(); }

const ComponentKind Camera::kind = ComponentKind::Camera;

Vec3 Camera::WorldToScreen(const Vec3& point) const {
  const Vec3 middle(ScreenWidth() / 2.0, ScreenHeight() / 2.0, 0);
  if (*this == UICamera()) return middle + point * (ScreenHeight() / UIManger::activeHeight());
  const Vec3 way = (point - Position()) * pixelsPerUnit;
  return middle + Vec3(way.x, way.z, 0);
}

Vec3 Camera::ScreenToWorld(const Vec3& point) const {
  const Vec3 way = point - Vec3(ScreenWidth() / 2.0, ScreenHeight() / 2.0, 0);
  if (*this == UICamera()) return way * (UIManger::activeHeight() / ScreenHeight());
  return Position() + Vec3(way.x, 0, way.y) / pixelsPerUnit;
}

Camera MainCamera() { return FindObject("Main Camera").GetComponent<Camera>(); }
Camera UICamera() { return FindObject("UIRoot/Camera").GetComponent<Camera>(); }

}  // namespace host
