#pragma once
#include <gtest/gtest.h>

#include "engine/draw/Renderer.h"

namespace Engine {

/// A small target to draw on and look at. Its units are pixels, with y up.
struct Paper {
  explicit Paper(int width = 64, int height = 64) : width(width), height(height) { Clear(); }

  int width, height;
  DrawList list;
  std::unique_ptr<Renderer> renderer = MakeSoftwareRenderer(width, height);
  Pixels seen;

  void Clear() {
    list.Clear();
    list.SetSpace({{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {0, static_cast<float>(height), 0}},
                  {0, 0, static_cast<float>(width), static_cast<float>(height)});
  }
  void Show(Color background = Color::Black) {
    renderer->Begin(background);
    renderer->Draw(list);
    renderer->End();
    seen = renderer->Read();
  }
  /// "rrggbb" of a pixel, counted from the lower left corner.
  std::string At(int x, int y) const {
    const uint8_t* p = seen.At(x, height - 1 - y);
    return fmt::format("{:02x}{:02x}{:02x}", p[0], p[1], p[2]);
  }
  /// The smallest rectangle around all pixels that aren't black.
  Rect Ink() const {
    int left = width, right = 0, bottom = height, top = 0;
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x)
        if (At(x, y) != "000000") {
          left = std::min(left, x);
          right = std::max(right, x + 1);
          bottom = std::min(bottom, y);
          top = std::max(top, y + 1);
        }
    return Rect::MinMax({static_cast<float>(left), static_cast<float>(bottom)},
                        {static_cast<float>(right), static_cast<float>(top)});
  }
};

/// A texture from rows of letters: r, g, b, w (white), k (black), . (nothing).
inline std::shared_ptr<Texture> Picture(std::vector<std::string> rows) {
  Pixels pixels(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
  for (int y = 0; y < pixels.height; ++y) {
    for (int x = 0; x < pixels.width; ++x) {
      char c = rows[y][x];
      const uint8_t color[] = {uint8_t(c == 'r' || c == 'w' ? 255 : 0), uint8_t(c == 'g' || c == 'w' ? 255 : 0),
                               uint8_t(c == 'b' || c == 'w' ? 255 : 0), uint8_t(c == '.' ? 0 : 255)};
      std::copy_n(color, 4, pixels.At(x, y));
    }
  }
  return std::make_shared<Texture>(std::move(pixels));
}

inline std::shared_ptr<Sprite> WholeSprite(std::shared_ptr<Texture> texture) {
  auto sprite = std::make_shared<Sprite>();
  sprite->rect = {0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
  sprite->texture = std::move(texture);
  return sprite;
}

}  // namespace Engine
