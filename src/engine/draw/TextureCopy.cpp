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
    : width(texture.layout.width),
      height(texture.layout.height),
      look_(look),
      blueFirst_(blueFirst),
      scaled_(texture.layout.levels > 1),
      version_(texture.Version()) {
  FillWhole(texture);
}

Texture::Rows TextureCopy::Refresh(const Texture& texture) {
  if (version_ == texture.Version()) return {0, 0};
  auto rows = texture.ChangedSince(version_);
  version_ = texture.Version();
  if (pixels.empty() || (rows.top == 0 && rows.bottom == texture.Height())) {
    FillWhole(texture);
    return {0, height};
  }
  FillRows(texture, rows.top, rows.bottom);
  return {rows.top, rows.bottom + 2};
}

void TextureCopy::Rest() {
  if (scaled_) pixels = {};
}

void TextureCopy::FillRows(const Texture& texture, int top, int bottom) {
  const Pixels& from = texture.GetPixels();
  auto convert = look_ == Look::Shape  ? ConvertRow<Look::Shape, 0>
                 : look_ == Look::Grey ? ConvertRow<Look::Grey, 0>
                 : blueFirst_          ? ConvertRow<Look::Plain, 2>
                                       : ConvertRow<Look::Plain, 0>;
  for (int y = top; y < bottom; ++y) {
    uint32_t* row = &pixels[static_cast<size_t>(y + 1) * width];
    convert(from.At(0, y), row + 1, from.width);
    row[0] = row[1];
    row[from.width + 1] = row[from.width];
  }
  auto repeat = [&](int row, int of) {
    std::copy_n(&pixels[static_cast<size_t>(of) * width], from.width + 2, &pixels[static_cast<size_t>(row) * width]);
  };
  if (top == 0) repeat(0, 1);
  if (bottom == from.height) repeat(from.height + 1, from.height);
}

void TextureCopy::FillWhole(const Texture& texture) {
  const TextureLayout& layout = texture.layout;
  pixels.assign(static_cast<size_t>(width) * height, 0);
  for (int y = -1; y <= 1; ++y)
    for (int x = -1; x <= 1; ++x)
      pixels[static_cast<size_t>(static_cast<int>(layout.white.y) + y) * width + static_cast<int>(layout.white.x) + x] =
          ~0u;
  if (texture.Width() == 0 || texture.Height() == 0) return;
  FillRows(texture, 0, texture.Height());

  for (int level = 1; level < layout.levels; ++level) {
    auto size = [&](int full, int at) { return (full + (1 << at) - 1) >> at; };
    int w = size(texture.Width(), level), h = size(texture.Height(), level);
    int fromW = size(texture.Width(), level - 1), fromH = size(texture.Height(), level - 1);
    auto place = [&](int at, int x, int y) {
      return static_cast<size_t>(static_cast<int>(layout.at[at].y) + y) * width + static_cast<int>(layout.at[at].x) + x;
    };
    for (int y = -1; y <= h; ++y) {
      int y0 = std::clamp(y, 0, h - 1) * 2, y1 = std::min(y0 + 1, fromH - 1);
      for (int x = -1; x <= w; ++x) {
        int x0 = std::clamp(x, 0, w - 1) * 2, x1 = std::min(x0 + 1, fromW - 1);
        pixels[place(level, x, y)] = Average(pixels[place(level - 1, x0, y0)], pixels[place(level - 1, x1, y0)],
                                             pixels[place(level - 1, x0, y1)], pixels[place(level - 1, x1, y1)]);
      }
    }
  }
}

}  // namespace Engine
