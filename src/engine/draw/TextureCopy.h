#pragma once
#include <unordered_map>

#include "engine/draw/ClearPixels.h"
#include "engine/draw/DrawList.h"

namespace Engine {

/// A texture as renderers keep it, laid out as `TextureLayout` says, with premultiplied colours. The full picture and
/// the column of small copies beside it are kept apart: a small window draws little but the latter.
class TextureCopy {
 public:
  struct Part {
    int left, width, height;  // where it stands in the layout; both begin at its upper edge
    ClearPixels pixels;       // bytes in the order red, green, blue, alpha, or blue, green, red, alpha
    void Make() {
      if (pixels.empty()) pixels = ClearPixels(static_cast<size_t>(width) * height);
    }
    void LetGo() { pixels = {}; }
    uint32_t* At(int x, int y) { return &pixels[static_cast<size_t>(y) * width + x]; }
  };
  Part full, small;

  TextureCopy(const Texture& texture, Look look, bool blueFirst = false);

  bool IsCurrent(const Texture& texture, bool needsFull) const {
    return version_ == texture.Version() && !(needsFull && full.pixels.empty());
  }
  /// Makes anew what the texture has changed, and the full picture where it is missing and needed. Answers the rows of
  /// that which are new, none when `top` is `bottom`.
  Texture::Rows Refresh(const Texture& texture, bool needsFull);
  size_t Size() const { return (full.pixels.size() + small.pixels.size()) * sizeof(uint32_t); }
  size_t SizeWith(bool needsFull) const {
    int all = small.width * small.height + (needsFull || !full.pixels.empty() ? full.width * full.height : 0);
    return static_cast<size_t>(all) * sizeof(uint32_t);
  }

 private:
  void FillRows(const Texture& texture, int top, int bottom);
  void FillSmall(const Texture& texture);

  Look look_;
  bool blueFirst_;
  std::optional<uint32_t> version_;
};

/// What a renderer has made of each texture and look; `Entry` is made from both. Beyond `Room` it lets go of what was
/// not drawn for longest: that is made again when it is seen again.
template <class Entry>
class TextureCache {
 public:
  static constexpr size_t Room = 96 << 20;  // bytes

  template <class Make>
  Entry& Get(const std::shared_ptr<Texture>& texture, Look look, Make&& make) {
    uint64_t key = texture->serial * 4 + static_cast<uint64_t>(look);
    auto known = kept_.find(key);
    if (known == kept_.end()) known = kept_.emplace(key, Kept{texture, make()}).first;
    Kept& kept = known->second;
    kept.seen = frame_;
    return *kept.entry;
  }

  void EndFrame() {
    ++frame_;
    std::erase_if(kept_, [](const auto& kept) { return kept.second.texture.expired(); });
    MakeRoom();
  }
  /// For so many bytes more. What the last frame showed stays.
  void MakeRoom(size_t more = 0) {
    size_t size = more;
    for (const auto& [key, kept] : kept_) size += kept.entry->Size();
    if (size <= Room) return;
    std::vector<std::pair<uint64_t, uint64_t>> unseen;  // since which frame, key
    for (const auto& [key, kept] : kept_)
      if (kept.seen + 1 < frame_) unseen.emplace_back(kept.seen, key);
    std::sort(unseen.begin(), unseen.end());
    for (size_t i = 0; i < unseen.size() && size > Room; ++i) {
      auto old = kept_.find(unseen[i].second);
      size -= old->second.entry->Size();
      kept_.erase(old);
    }
  }

 private:
  struct Kept {
    std::weak_ptr<Texture> texture;
    std::unique_ptr<Entry> entry;
    uint64_t seen = 0;
  };
  std::unordered_map<uint64_t, Kept> kept_;
  uint64_t frame_ = 0;
};

}  // namespace Engine
