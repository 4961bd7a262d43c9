/*
 * Converts a texture's pixels into the premultiplied form that a renderer uploads, with the chosen
 * look and channel order. `Refresh` is the entry: it compares versions, drops what is outdated,
 * then lets `FillSmall` and `FillRows` write the parts that are needed. Both pick one row
 * converter per call and surround each picture with a border that repeats its edge pixels. Only
 * the first small copy is converted from the texture; each further one is halved from the copy
 * before it.
 */
#include "engine/draw/TextureCopy.h"

#include <cstring>

namespace Engine {
namespace {

uint32_t Pack(uint32_t r, uint32_t g, uint32_t b, uint32_t a) { return r | g << 8 | b << 16 | a << 24; }

/// `Red` is the index of the red channel in the copy. Works on whole pixels, so that the compiler can convert several
/// at once.
template <Look look, int Red>
uint32_t Convert(uint32_t from) {
  uint32_t r = from & 255, g = from >> 8 & 255, b = from >> 16 & 255, a = from >> 24;
  // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255 = 100.
  auto by = [a](uint32_t part) { return (part * a + 127) / 255; };
  if constexpr (look == Look::Shape) return Pack(a, a, a, a);
  if constexpr (look == Look::Grey) {
    // The weights add up to 256, so white stays 255 after the shift.
    uint32_t grey = by((r * 77 + g * 151 + b * 28) >> 8);
    return Pack(grey, grey, grey, a);
  }
  return Red == 0 ? Pack(by(r), by(g), by(b), a) : Pack(by(b), by(g), by(r), a);
}

/// Returns 255 only if all pixels are opaque.
template <Look look, int Red>
uint8_t ConvertRow(const uint8_t* from, uint32_t* to, int count) {
  // The alpha bits of all source pixels are ANDed, so a single pixel below 255 clears a bit in the
  // top byte.
  uint32_t all = ~0u;
  for (int x = 0; x < count; ++x) {
    uint32_t pixel;
    std::memcpy(&pixel, from + x * 4, 4);
    to[x] = Convert<look, Red>(pixel);
    all &= pixel;
  }
  return static_cast<uint8_t>(all >> 24);
}
// Shape and Grey write the same value to red, green and blue, so the channel order matters to
// Plain alone.
auto RowConverter(Look look, bool blueFirst) {
  return look == Look::Shape  ? ConvertRow<Look::Shape, 0>
         : look == Look::Grey ? ConvertRow<Look::Grey, 0>
         : blueFirst          ? ConvertRow<Look::Plain, 2>
                              : ConvertRow<Look::Plain, 0>;
}

// Sums two channels at once in 16-bit lanes. The largest sum, 4 * 255 + 2 = 1022, cannot spill
// into the next lane, and the 2 rounds to nearest. The mask removes bits shifted down from the
// upper lane.
uint32_t Average(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
  constexpr uint32_t Mask = 0x00FF00FF;
  uint32_t even = (a & Mask) + (b & Mask) + (c & Mask) + (d & Mask) + 0x00020002;
  uint32_t odd = ((a >> 8) & Mask) + ((b >> 8) & Mask) + ((c >> 8) & Mask) + ((d >> 8) & Mask) + 0x00020002;
  return ((even >> 2) & Mask) | (((odd >> 2) & Mask) << 8);
}

/// Makes one row of half the size out of two.
void HalveRows(const uint32_t* upper, const uint32_t* lower, int count, uint32_t* to) {
  for (int x = 0; x < count / 2; ++x) to[x] = Average(upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]);
  // An odd last column is paired with itself: 5 pixels become 3.
  if (int last = count - 1; count % 2) to[count / 2] = Average(upper[last], upper[last], lower[last], lower[last]);
}

/// Repeats the first and last pixel of a row beyond its ends.
void AddEnds(uint32_t* row, int count) {
  row[-1] = row[0];
  row[count] = row[count - 1];
}

}  // namespace

TextureCopy::TextureCopy(const Texture& texture, Look look, bool blueFirst)
    : full{0, texture.Width() + 2, texture.Height() + 2, {}},
      small{full.width, texture.layout.width - full.width, texture.layout.height, {}},
      look_(look),
      blueFirst_(blueFirst) {}

Texture::Rows TextureCopy::Refresh(const Texture& texture, Needs needs) {
  if (IsCurrent(texture, needs)) return {0, 0};
  const Texture::Rows all{0, texture.Height()};
  // Must be read before `version_` is overwritten below.
  auto rows = version_ ? texture.ChangedSince(*version_) : all;
  version_ = texture.Version();
  if (rows.top == all.top && rows.bottom == all.bottom) {
    full.Release();
    small.Release();
  }
  if (needs.small && small.pixels.empty()) FillSmall(texture);
  if (needs.full && full.pixels.empty()) {
    full.Make();
    // A new buffer is uninitialised, so every row is filled even if few have changed.
    rows = all;
  }
  if (full.pixels.empty() || rows.top >= rows.bottom) return {0, 0};
  FillRows(texture, rows.top, rows.bottom);
  // Picture row y is stored in row y + 1, so this range spans the written rows and one on either
  // side: 3 to 5 becomes 3 to 7, end excluded.
  return {rows.top, rows.bottom + 2};
}

void TextureCopy::FillRows(const Texture& texture, int top, int bottom) {
  const Pixels& from = texture.GetPixels();
  if (from.data.empty()) return;
  auto convert = RowConverter(look_, blueFirst_);
  // After a partial update this stays false, as the other rows are not examined again.
  full.opaque = bottom - top == from.height;
  for (int y = top; y < bottom; ++y) {
    full.opaque &= convert(from.At(0, y), full.At(1, y + 1), from.width) == 255;
    AddEnds(full.At(1, y + 1), from.width);
  }
  // Copied after `AddEnds`, so that the corners are filled too.
  if (top == 0) std::copy_n(full.At(0, 1), full.width, full.At(0, 0));
  if (bottom == from.height) std::copy_n(full.At(0, from.height), full.width, full.At(0, from.height + 1));
}

void TextureCopy::FillSmall(const Texture& texture) {
  const TextureLayout& layout = texture.layout;
  small.Make();
  auto in = [&](Vector2 corner, int y) {
    return small.At(static_cast<int>(corner.x) - small.left, static_cast<int>(corner.y) + y);
  };
  // A block of 3 by 3 white pixels around the `white` point.
  for (int y = -1; y <= 1; ++y) std::fill_n(in(layout.white, y) - 1, 3, ~0u);
  small.opaque = true;
  if (layout.levels == 1) return;
  const Pixels& half = texture.GetHalf();
  if (half.data.empty()) return;

  auto convert = RowConverter(look_, blueFirst_);
  int width = texture.Width(), height = texture.Height();  // of the next larger copy
  for (int level = 1; level < layout.levels; ++level) {
    Vector2 corner = layout.at[level];
    int w = (width + 1) / 2, h = (height + 1) / 2;
    for (int y = 0; y < h; ++y) {
      Vector2 larger = layout.at[level - 1];
      if (level == 1)
        small.opaque &= convert(half.At(0, y), in(corner, y), w) == 255;
      else
        HalveRows(in(larger, 2 * y), in(larger, std::min(2 * y + 1, height - 1)), width, in(corner, y));
      AddEnds(in(corner, y), w);
    }
    std::copy_n(in(corner, 0) - 1, w + 2, in(corner, -1) - 1);
    std::copy_n(in(corner, h - 1) - 1, w + 2, in(corner, h) - 1);
    width = w;
    height = h;
  }
}

}  // namespace Engine
