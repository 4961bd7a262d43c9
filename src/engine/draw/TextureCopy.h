#pragma once
#include <unordered_map>

#include "engine/draw/DrawList.h"

namespace Engine {

/// A texture as renderers keep it, laid out as `TextureLayout` says, with premultiplied colours. The full picture and
/// the column of small copies beside it are stored separately, and only once they are drawn: a small window mostly
/// needs the latter.
class TextureCopy {
 public:
  struct Part {
    int left, width, height;  // where it stands in the layout; both begin at its upper edge
    // Bytes in the order red, green, blue, alpha, or blue, green, red, alpha. Gaps between the small copies are
    // uninitialised.
    std::vector<uint32_t, UninitializedAllocator<uint32_t>> pixels;
    bool opaque = false;  // apart from such gaps
    void Make() { pixels.resize(static_cast<size_t>(width) * height); }
    void Release() {
      pixels = decltype(pixels)();
      opaque = false;
    }
    uint32_t* At(int x, int y) { return &pixels[static_cast<size_t>(y) * width + x]; }
  };
  Part full, small;
  struct Needs {
    bool full = false, small = false;
  };

  TextureCopy(const Texture& texture, Look look, bool blueFirst = false);

  bool IsCurrent(const Texture& texture, Needs needs) const {
    return version_ == texture.Version() && !(needs.full && full.pixels.empty()) &&
           !(needs.small && small.pixels.empty());
  }
  /// Updates what has changed in the texture, and creates what is needed and missing. Returns the rows of the full
  /// picture that are new; none when `top` equals `bottom`.
  Texture::Rows Refresh(const Texture& texture, Needs needs);
  size_t Size() const { return (full.pixels.size() + small.pixels.size()) * sizeof(uint32_t); }
  size_t SizeWith(Needs needs) const {
    auto size = [](const Part& part, bool needed) {
      return needed || !part.pixels.empty() ? static_cast<size_t>(part.width) * part.height : 0;
    };
    return (size(full, needs.full) + size(small, needs.small)) * sizeof(uint32_t);
  }

 private:
  void FillRows(const Texture& texture, int top, int bottom);
  void FillSmall(const Texture& texture);

  Look look_;
  bool blueFirst_;
  std::optional<uint32_t> version_;
};

/// A renderer's own version of each texture and look. Beyond `Room`, those that were not drawn for longest are dropped,
/// and made again when they are needed.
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
  /// Makes room for `more` bytes. What the last frame showed stays.
  void MakeRoom(size_t more = 0) {
    size_t size = more;
    for (const auto& [key, kept] : kept_) size += kept.entry->Size();
    if (size <= Room) return;
    std::vector<std::pair<uint64_t, uint64_t>> unseen;  // the last frame that drew it, and its key
    for (const auto& [key, kept] : kept_)
      if (kept.seen + 1 < frame_) unseen.emplace_back(kept.seen, key);
    std::ranges::sort(unseen);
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
