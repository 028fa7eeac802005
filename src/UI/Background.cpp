/*
 * Sizes a background and its box collider alike, at the host's initial aspect ratio.
 */
#include "UI/Background.h"

#include <cmath>

#include "host/Screen.h"
#include "host/Windows.h"

namespace game {

void BackgroundMakePixelPerfect(host::Widget background) {
  const double ratio = host::UIDefines::InitAspectRatio();
  double width = host::UIManger::activeWidth(), height = host::UIManger::activeHeight();
  // A wide screen keeps its active width and derives the height, others do the reverse: at a ratio
  // of 1.6, a width of 1280 gives a height of 800.
  if (host::UIDefines::IsWideScreen()) {
    height = width / ratio;
  } else {
    width = height * ratio;
  }
  const host::Vec3 size(std::ceil(width), std::ceil(height), 1);
  background.SetSize(int(size.x), int(size.y));
  background.GetComponent<host::BoxCollider>().SetSize(size);
}

}  // namespace game
