#pragma once
#include <unordered_map>

#include "engine/draw/DrawList.h"

namespace Engine {

/// A texture as renderers keep it, laid out as `TextureLayout` says, with premultiplied colours.
class TextureCopy {
 public:
  TextureCopy(const Texture& texture, Look look, bool blueFirst = false);

  int width, height;
  std::vector<uint32_t> pixels;  // bytes in the order red, green, blue, alpha, or blue, green, red, alpha

  /// Takes over what changed in the texture; answers the rows of this copy that did, none when `top` is `bottom`.
  Texture::Rows Refresh(const Texture& texture);
  /// For who has put the pixels elsewhere. Those of a texture that changes row by row are kept.
  void Rest();

 private:
  void FillWhole(const Texture& texture);
  void FillRows(const Texture& texture, int top, int bottom);

  Look look_;
  bool blueFirst_, scaled_;
  uint32_t version_;
};

/// What a renderer has made of each texture and look; `Entry` is made from both. Beyond `Room` it lets go of what was
/// not drawn for longest: that is made again when it is seen again.
template <class Entry>
class TextureCache {
 public:
  static constexpr size_t Room = 96 << 20;  // bytes

  template <class Make>
  Entry& Get(const std::shared_ptr<Texture>& texture, Look look, Make&& make) {
    Kept& kept = kept_[texture->serial * 4 + static_cast<uint64_t>(look)];
    if (!kept.entry) {
      kept.texture = texture;
      kept.size = static_cast<size_t>(texture->layout.width) * static_cast<size_t>(texture->layout.height) * 4;
      kept.entry = make();
      texture->Rest();
    }
    kept.seen = frame_;
    return *kept.entry;
  }

  void EndFrame() {
    ++frame_;
    std::erase_if(kept_, [](const auto& kept) { return kept.second.texture.expired(); });
    size_t size = 0;
    for (const auto& [key, kept] : kept_) size += kept.size;
    if (size <= Room) return;
    std::vector<std::pair<uint64_t, uint64_t>> unseen;  // since which frame, key
    for (const auto& [key, kept] : kept_)
      if (kept.seen + 1 < frame_) unseen.emplace_back(kept.seen, key);
    std::sort(unseen.begin(), unseen.end());
    for (size_t i = 0; i < unseen.size() && size > Room; ++i) {
      auto old = kept_.find(unseen[i].second);
      size -= old->second.size;
      kept_.erase(old);
    }
  }
  size_t Count() const { return kept_.size(); }

 private:
  struct Kept {
    std::weak_ptr<Texture> texture;
    std::unique_ptr<Entry> entry;
    size_t size = 0;
    uint64_t seen = 0;
  };
  std::unordered_map<uint64_t, Kept> kept_;
  uint64_t frame_ = 0;
};

}  // namespace Engine
