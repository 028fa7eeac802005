#pragma once

#include "host/Objects.h"

namespace host {

int ScreenWidth();  // pixels
int ScreenHeight();
void SetResolution(int width, int height, bool fullScreen);  // holds from the next frame on

namespace UIDefines {
double InitAspectRatio();  // width to height of the screen for which the UI is made
bool IsWideScreen();       // at least that wide
}  // namespace UIDefines

struct Camera : Object {
  static const ComponentKind kind;
  Vec3 WorldToScreen(const Vec3& point) const;  // pixels, from the lower left corner
  Vec3 ScreenToWorld(const Vec3& point) const;
};
Camera MainCamera();
Camera UICamera();

}  // namespace host
