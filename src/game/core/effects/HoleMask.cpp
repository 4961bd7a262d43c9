/*
 * Decides whether a tap counts by looking up the image's alpha at the tapped point. The point is
 * converted from the screen to the image and then to a pixel of the sprite.
 */
#include "game/core/effects/HoleMask.h"

namespace App::Runtime::Helper {

namespace {

/// Converts a position along the image to one along its sprite, whose two borders keep their size.
int ToPixel(float at, float image, float sprite, float low, float high) {
  // With an image of 300, a sprite of 100 and borders of 20, 290 becomes 90 and 150 becomes 20 +
  // 130 / 260 * 60 = 50. The middle branch can't divide by zero, since it needs room between the
  // borders.
  if (at >= image - high)
    at += sprite - image;
  else if (at >= low)
    at = low + (at - low) / (image - low - high) * (sprite - low - high);
  return Engine::Saturate<int>(std::floor(at));
}

}  // namespace

bool HoleMask::IsHit(Engine::Vector2 screen) {
  const auto* image = Object().Get<Engine::Image>();
  // Without a picture nothing is blocked.
  if (!image || !image->sprite) return true;
  const Engine::Sprite& sprite = *image->sprite;
  Engine::Rect rect = image->Rectangle().LocalRect();
  Engine::Vector2 at = ScreenToLocal(image->Rectangle(), screen) - rect.Min();

  bool sliced = image->mode.value_or(Engine::SpriteMode::Sliced) == Engine::SpriteMode::Sliced;
  // Borders of 0 make `ToPixel` scale the whole image evenly.
  float borders = sliced ? 1 : 0;
  int x = ToPixel(at.x, rect.width, sprite.rect.width, borders * sprite.borderLeft, borders * sprite.borderRight);
  int y = ToPixel(at.y, rect.height, sprite.rect.height, borders * sprite.borderBottom, borders * sprite.borderTop);
  return sprite.AlphaAt(x, y) < alpahThreshold;
}

}  // namespace App::Runtime::Helper
