#pragma once

#include "Objects.h"

namespace host {

int ScreenWidth();  // pixels
int ScreenHeight();
void SetResolution(int width, int height, bool fullScreen);  // holds from the next frame on

namespace UIDefines {
double InitAspectRatio();  // width to height of the screen for which the UI is made
bool IsWideScreen();       // at least that wide
}  // namespace UIDefines

// Screen points are in pixels from the lower left corner, z is the distance from the camera. Viewport
// points run from 0 to 1.
struct Camera : Object {
  static const ComponentKind& kind;
  Vec3 WorldToScreen(const Vec3& point) const;
  Vec3 ScreenToWorld(const Vec3& point) const;
  Vec3 ViewportToWorld(const Vec3& point) const;
  Ray ScreenRay(const Vec3& pixel) const;
  bool Orthographic() const;
  double OrthographicSize() const;  // half the height that it shows
};
Camera MainCamera();  // on "Main Camera"; none without a scene
Camera UICamera();    // on "UIRoot/Camera"

// UI positions count from the middle of the UI.
Vec3 WorldToUI(const Vec3& point);
Vec3 RelativeToUIRoot(Object object);

// The outer thirds of the screen.
bool IsScreenRight(const Vec3& point);
bool IsScreenBottom(const Vec3& point);
// Not called by the game.
bool IsScreenLeft(const Vec3& point);
bool IsScreenTop(const Vec3& point);

void KeepInScreen(Object object, const Vec3& size);     // moves a box around the object back into the UI
Bounds WidgetBounds(Object object, Object relativeTo);  // of the shown widgets from the object down

}  // namespace host
