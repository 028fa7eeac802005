/*
 * Behaves as a screen of no size with empty cameras. Conversions between world, screen and UI
 * ignore the point they are given and return a default Vec3, so a point does not survive the way
 * there and back.
 */
#include <host/Screen.h>

#include "Host.h"

namespace host {

// A caller that divides by the width or the height has to reckon with 0.
int ScreenWidth() { return 0; }
int ScreenHeight() { return 0; }
void SetResolution(int width, int height, bool fullScreen) {}

double UIDefines::InitAspectRatio() { return 0; }
bool UIDefines::IsWideScreen() { return false; }

const ComponentKind& Camera::kind = noKind;
Vec3 Camera::WorldToScreen(const Vec3& point) const { return {}; }
Vec3 Camera::ScreenToWorld(const Vec3& point) const { return {}; }
Vec3 Camera::ViewportToWorld(const Vec3& point) const { return {}; }
Ray Camera::ScreenRay(const Vec3& pixel) const { return {}; }
bool Camera::Orthographic() const { return false; }
double Camera::OrthographicSize() const { return 0; }

Camera MainCamera() { return {}; }
Camera UICamera() { return {}; }
Vec3 WorldToUI(const Vec3& point) { return {}; }
Vec3 RelativeToUIRoot(Object object) { return {}; }
bool IsScreenRight(const Vec3& point) { return false; }
bool IsScreenBottom(const Vec3& point) { return false; }
void KeepInScreen(Object object, const Vec3& size) {}
Bounds WidgetBounds(Object object, Object relativeTo) { return {}; }

}  // namespace host
