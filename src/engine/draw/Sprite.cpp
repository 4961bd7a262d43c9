#include "engine/draw/Sprite.h"

#include <atomic>

#include "engine/draw/TextureCopy.h"

namespace Engine {

TextureLayout::TextureLayout(int fullWidth, int fullHeight, bool scaled)
    : size{static_cast<float>(fullWidth), static_cast<float>(fullHeight)} {
  // The small copies stand in a column to the right, a white spot below them.
  constexpr int Rim = 1;
  at[0] = {Rim, Rim};
  int x = fullWidth + 2 * Rim, y = 0, columnWidth = 3;
  if (scaled) {
    for (; levels < MaxLevels && std::max(fullWidth, fullHeight) >> levels > 0; ++levels) {
      int half = (1 << levels) - 1;
      at[levels] = {static_cast<float>(x + Rim), static_cast<float>(y + Rim)};
      columnWidth = std::max(columnWidth, ((fullWidth + half) >> levels) + 2 * Rim);
      y += ((fullHeight + half) >> levels) + 2 * Rim;
    }
  }
  white = {static_cast<float>(x) + 1.5f, static_cast<float>(y) + 1.5f};
  width = x + columnWidth;
  height = std::max(fullHeight + 2 * Rim, y + 3);
}

namespace {
std::atomic<uint64_t> lastSerial{0};
}

Texture::Texture(Pixels pixels, std::string name, bool scaled)
    : name(std::move(name)),
      serial(++lastSerial),
      layout(pixels.width, pixels.height, scaled),
      width_(pixels.width),
      height_(pixels.height),
      pixels_(std::move(pixels)) {}

Texture::Texture(int width, int height, std::function<Pixels()> read, std::string name)
    : name(std::move(name)),
      serial(++lastSerial),
      layout(width, height, true),
      width_(width),
      height_(height),
      read_(std::move(read)) {}

Pixels& Texture::Edit(int top, int bottom) {
  GetPixels();
  read_ = nullptr;
  if (layout.levels == 1 && (top > 0 || bottom < Height())) {
    changes_.push_back({std::max(top, 0), std::min(bottom, Height())});
  } else {
    wholeVersion_ = Version() + 1;
    changes_.clear();
  }
  return pixels_;
}

Texture::Rows Texture::ChangedSince(uint32_t version) const {
  if (version < wholeVersion_) return {0, Height()};
  Rows all{Height(), 0};
  for (size_t i = version - wholeVersion_; i < changes_.size(); ++i)
    all = {std::min(all.top, changes_[i].top), std::max(all.bottom, changes_[i].bottom)};
  return all;
}

float Sprite::AlphaAt(int x, int y) const {
  if (!texture || rect.width < 1 || rect.height < 1) return 0;
  int column = static_cast<int>(rect.x) + std::clamp(x, 0, static_cast<int>(rect.width) - 1);
  int row = texture->Height() - 1 - static_cast<int>(rect.y) - std::clamp(y, 0, static_cast<int>(rect.height) - 1);
  if (column < 0 || column >= texture->Width() || row < 0 || row >= texture->Height()) return 0;
  return static_cast<float>(texture->GetPixels().At(column, row)[3]) / 255;
}

namespace {

std::vector<std::weak_ptr<const Texture>> readForShapes;

/// With a wider rim where small copies of the picture will be drawn.
int SidesOf(const Sprite& sprite) {
  auto width = static_cast<int>(sprite.rect.width), height = static_cast<int>(sprite.rect.height);
  int across = (width + 63) / 64, up = (height + 63) / 64;
  auto reaches = [&](int left, int bottom, int right, int top) {
    for (int y = bottom; y < top; ++y)
      for (int x = left; x < right; ++x)
        if (sprite.AlphaAt(x, y) > 0) return true;
    return false;
  };
  return reaches(0, 0, across, height) * LeftSide | reaches(width - across, 0, width, height) * RightSide |
         reaches(0, 0, width, up) * BottomSide | reaches(0, height - up, width, height) * TopSide;
}

}  // namespace

void RestTextures() {
  for (const auto& read : std::exchange(readForShapes, {}))
    if (auto texture = read.lock()) texture->Rest();
}

void Texture::Read() const {
  pixels_ = read_();
  for (const auto& sprite : std::exchange(sprites, {}))
    if (auto known = sprite.lock()) known->filledSides = SidesOf(*known);
}

int Sprite::FilledSides() const {
  if (!filledSides) {
    if (texture) readForShapes.push_back(texture);
    filledSides = SidesOf(*this);
  }
  return *filledSides;
}

std::function<SpriteRef(std::string_view)>& SpriteSource() {
  static std::function<SpriteRef(std::string_view)> source;
  return source;
}

bool Attribute<SpriteRef>::Parse(std::string_view text, SpriteRef& value) {
  value = text.empty() || !SpriteSource() ? nullptr : SpriteSource()(text);
  return value || text.empty() || !SpriteSource();
}

}  // namespace Engine
