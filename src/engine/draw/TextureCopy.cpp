#include "engine/draw/TextureCopy.h"

#include <cstring>

namespace Engine {
namespace {

uint32_t Pack(uint32_t r, uint32_t g, uint32_t b, uint32_t a) {
  const uint8_t bytes[] = {static_cast<uint8_t>(r), static_cast<uint8_t>(g), static_cast<uint8_t>(b),
                           static_cast<uint8_t>(a)};
  uint32_t pixel;
  std::memcpy(&pixel, bytes, 4);
  return pixel;
}

/// `Red` is the place of that part in the copy.
template <Look look, int Red>
uint32_t Convert(const uint8_t* from) {
  uint32_t a = from[3];
  auto by = [a](uint32_t part) { return (part * a + 127) / 255; };
  if constexpr (look == Look::Shape) return Pack(a, a, a, a);
  if constexpr (look == Look::Grey) {
    uint32_t grey = by((from[0] * 77u + from[1] * 151u + from[2] * 28u) >> 8);
    return Pack(grey, grey, grey, a);
  }
  return Pack(by(from[Red]), by(from[1]), by(from[2 - Red]), a);
}

template <Look look, int Red>
void ConvertRow(const uint8_t* from, uint32_t* to, int count) {
  for (int x = 0; x < count; ++x) to[x] = Convert<look, Red>(from + x * 4);
}

uint32_t Average(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
  constexpr uint32_t Mask = 0x00FF00FF;
  uint32_t even = (a & Mask) + (b & Mask) + (c & Mask) + (d & Mask) + 0x00020002;
  uint32_t odd = ((a >> 8) & Mask) + ((b >> 8) & Mask) + ((c >> 8) & Mask) + ((d >> 8) & Mask) + 0x00020002;
  return ((even >> 2) & Mask) | (((odd >> 2) & Mask) << 8);
}

}  // namespace

TextureCopy::TextureCopy(const Texture& texture, Look look, bool blueFirst)
    : full{0, texture.Width() + 2, texture.Height() + 2, {}},
      small{full.width, texture.layout.width - full.width, texture.layout.height, {}},
      look_(look),
      blueFirst_(blueFirst) {}

Texture::Rows TextureCopy::Refresh(const Texture& texture, bool needsFull) {
  if (IsCurrent(texture, needsFull)) return {0, 0};
  auto rows = version_ ? texture.ChangedSince(*version_) : Texture::Rows{0, texture.Height()};
  version_ = texture.Version();
  if (full.pixels.empty() || (rows.top == 0 && rows.bottom == texture.Height())) {
    FillWhole(texture);
    if (!needsFull) full.LetGo();
    return {0, full.height};
  }
  FillRows(texture, rows.top, rows.bottom);
  return {rows.top, rows.bottom + 2};
}

void TextureCopy::FillRows(const Texture& texture, int top, int bottom) {
  const Pixels& from = texture.GetPixels();
  auto convert = look_ == Look::Shape  ? ConvertRow<Look::Shape, 0>
                 : look_ == Look::Grey ? ConvertRow<Look::Grey, 0>
                 : blueFirst_          ? ConvertRow<Look::Plain, 2>
                                       : ConvertRow<Look::Plain, 0>;
  auto row = [&](int y) { return &full.pixels[static_cast<size_t>(y) * full.width]; };
  for (int y = top; y < bottom; ++y) {
    uint32_t* to = row(y + 1);
    convert(from.At(0, y), to + 1, from.width);
    to[0] = to[1];
    to[from.width + 1] = to[from.width];
  }
  if (top == 0) std::copy_n(row(1), full.width, row(0));
  if (bottom == from.height) std::copy_n(row(from.height), full.width, row(from.height + 1));
}

void TextureCopy::FillWhole(const Texture& texture) {
  const TextureLayout& layout = texture.layout;
  full.pixels.assign(static_cast<size_t>(full.width) * full.height, 0);
  small.pixels.assign(static_cast<size_t>(small.width) * small.height, 0);
  auto in = [](Part& part, Vector2 corner, int x, int y) -> uint32_t& {
    int column = static_cast<int>(corner.x) - part.left + x, row = static_cast<int>(corner.y) + y;
    return part.pixels[static_cast<size_t>(row) * part.width + column];
  };
  for (int y = -1; y <= 1; ++y)
    for (int x = -1; x <= 1; ++x) in(small, layout.white, x, y) = ~0u;
  if (texture.Width() == 0 || texture.Height() == 0) return;
  FillRows(texture, 0, texture.Height());

  for (int level = 1; level < layout.levels; ++level) {
    auto size = [&](int whole, int at) { return (whole + (1 << at) - 1) >> at; };
    int w = size(texture.Width(), level), h = size(texture.Height(), level);
    int fromW = size(texture.Width(), level - 1), fromH = size(texture.Height(), level - 1);
    auto above = [&](int x, int y) { return in(level == 1 ? full : small, layout.at[level - 1], x, y); };
    for (int y = -1; y <= h; ++y) {
      int y0 = std::clamp(y, 0, h - 1) * 2, y1 = std::min(y0 + 1, fromH - 1);
      for (int x = -1; x <= w; ++x) {
        int x0 = std::clamp(x, 0, w - 1) * 2, x1 = std::min(x0 + 1, fromW - 1);
        in(small, layout.at[level], x, y) = Average(above(x0, y0), above(x1, y0), above(x0, y1), above(x1, y1));
      }
    }
  }
}

}  // namespace Engine
