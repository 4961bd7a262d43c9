/*
 * Lays out the copies of a texture within a renderer's larger picture and keeps track of which
 * rows have changed. Edit raises the version by one, and ChangedSince turns a version that a
 * renderer remembers into the rows it has to fetch. Looking up a sprite's alpha and finding
 * sprites by name for templates are also done here.
 */
#include "engine/draw/Sprite.h"

#include <atomic>

namespace Engine {

TextureLayout::TextureLayout(int fullWidth, int fullHeight, bool scaled)
    : size{static_cast<float>(fullWidth), static_cast<float>(fullHeight)} {
  // The small copies stand in a column to the right, a white spot below them.
  constexpr int Rim = 1;
  at[0] = {Rim, Rim};
  int x = fullWidth + 2 * Rim, y = 0, columnWidth = 3;
  if (scaled) {
    for (; levels < MaxLevels && std::max(fullWidth, fullHeight) >> levels > 0; ++levels) {
      // Added before the shift, it rounds up: a width of 5 gives 3 at level 1 and 2 at level 2.
      int half = (1 << levels) - 1;
      at[levels] = {static_cast<float>(x + Rim), static_cast<float>(y + Rim)};
      columnWidth = std::max(columnWidth, ((fullWidth + half) >> levels) + 2 * Rim);
      y += ((fullHeight + half) >> levels) + 2 * Rim;
    }
  }
  // The centre of a spot of 3 by 3 pixels, so that smoothing does not reach its neighbours.
  white = {static_cast<float>(x) + 1.5f, static_cast<float>(y) + 1.5f};
  width = x + columnWidth;
  height = std::max(fullHeight + 2 * Rim, y + 3);
}

namespace {
// Atomic, so that textures made on different threads get different serials.
std::atomic<uint64_t> lastSerial{0};
}

Texture::Texture(Pixels pixels, std::string name, bool scaled)
    : name(std::move(name)),
      serial(++lastSerial),
      layout(pixels.width, pixels.height, scaled),
      width_(pixels.width),
      height_(pixels.height),
      pixels_(std::move(pixels)) {}

Texture::Texture(int width, int height, std::function<Pixels(bool)> read, std::string name)
    : name(std::move(name)),
      serial(++lastSerial),
      layout(width, height, true),
      width_(width),
      height_(height),
      read_(std::move(read)) {}

Pixels& Texture::Edit(int top, int bottom) {
  // Must come before `read_` is dropped, as nothing could load the pixels afterwards.
  GetPixels();
  read_ = nullptr;
  half_ = {};
  if (layout.levels == 1 && (top > 0 || bottom < Height())) {
    changes_.push_back({std::max(top, 0), std::min(bottom, Height())});
  } else {
    // Takes the old changes into account before they are cleared, so the version keeps rising: 1
    // with two changes becomes 4.
    wholeVersion_ = Version() + 1;
    changes_.clear();
  }
  return pixels_;
}

Texture::Rows Texture::ChangedSince(uint32_t version) const {
  if (version < wholeVersion_) return {0, Height()};
  Rows all{Height(), 0};
  // Change i led to version `wholeVersion_` + i + 1. If nothing is newer, the top stays below the
  // bottom, which means no rows.
  for (size_t i = version - wholeVersion_; i < changes_.size(); ++i)
    all = {std::min(all.top, changes_[i].top), std::max(all.bottom, changes_[i].bottom)};
  return all;
}

float Sprite::AlphaAt(int x, int y) const {
  if (!texture || rect.width < 1 || rect.height < 1) return 0;
  int column = static_cast<int>(rect.x) + std::clamp(x, 0, static_cast<int>(rect.width) - 1);
  // Sprites count from the lower edge, pixels from the top: with height 100 and `rect.y` 10, y 0
  // is row 89.
  int row = texture->Height() - 1 - static_cast<int>(rect.y) - std::clamp(y, 0, static_cast<int>(rect.height) - 1);
  if (column < 0 || column >= texture->Width() || row < 0 || row >= texture->Height()) return 0;
  return static_cast<float>(texture->GetPixels().At(column, row)[3]) / 255;
}

std::function<SpriteRef(std::string_view)>& SpriteSource() {
  static std::function<SpriteRef(std::string_view)> source;
  return source;
}

bool Attribute<SpriteRef>::Parse(std::string_view text, SpriteRef& value) {
  value = text.empty() || !SpriteSource() ? nullptr : SpriteSource()(text);
  // Fails only if a source is set and does not know the name.
  return value || text.empty() || !SpriteSource();
}

}  // namespace Engine
