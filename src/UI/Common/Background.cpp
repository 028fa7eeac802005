/*
 * Sizes a background and its collider to cover the active screen area without distorting the drawn
 * proportions. One side is kept and the other follows from the ratio.
 */
#include "UI/Common/Background.h"

#include <cmath>

#include "host/Screen.h"
#include "host/Windows.h"

namespace game {

namespace {

host::Vec3 CoveringSize() {
  const double ratio = host::UIDefines::InitAspectRatio();
  double width = host::UIManger::activeWidth(), height = host::UIManger::activeHeight();
  if (host::UIDefines::IsWideScreen()) {
    // At a ratio of 1.5, a wide 1800 by 1000 becomes 1800 by 1200; otherwise 1200 by 1000 becomes
    // 1500 by 1000.
    height = width / ratio;
  } else {
    width = height * ratio;
  }
  return {std::ceil(width), std::ceil(height), 1};
}

}  // namespace

void BackgroundMakePixelPerfect(host::Widget background) {
  const host::Vec3 size = CoveringSize();
  background.SetSize(int(size.x), int(size.y));
  background.GetComponent<host::BoxCollider>().SetSize(size);
}

void BackgroundMakePixelPerfectByTwo(host::Widget background) {
  const host::Vec3 size = CoveringSize();
  background.AddComponent<host::BoxCollider>().SetSize(size);
  const auto left = background.FindChild("BgLeft").GetComponent<host::Texture>();
  const auto right = background.FindChild("BgRight").GetComponent<host::Texture>();
  if (!left || !right) return;
  // Rounding up leaves no gap at the seam: a width of 1335 gives two halves of 668.
  for (const host::Texture& half : {left, right}) half.SetSize(int(std::ceil(size.x / 2)), int(size.y));
}

}  // namespace game
