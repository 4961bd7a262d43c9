#pragma once
#include <unordered_map>

#include "engine/draw/DrawList.h"

namespace Engine {

/// A texture as renderers keep it, laid out as `TextureLayout` says, with premultiplied colours.
class TextureCopy {
 public:
  TextureCopy(const Texture& texture, Look look);

  int width, height;
  std::vector<uint32_t> pixels;  // bytes in the order red, green, blue, alpha

  /// Takes over what changed in the texture; answers the rows of this copy that did, none when `top` is `bottom`.
  Texture::Rows Refresh(const Texture& texture);

 private:
  void FillWhole(const Texture& texture);
  void FillRows(const Texture& texture, int top, int bottom);

  Look look_;
  uint32_t version_;
};

/// What a renderer has made of each texture and look; `Entry` is made from both.
template <class Entry>
class TextureCache {
 public:
  template <class Make>
  Entry& Get(const std::shared_ptr<Texture>& texture, Look look, Make&& make) {
    Kept& kept = kept_[texture->serial * 4 + static_cast<uint64_t>(look)];
    if (!kept.entry) {
      kept.texture = texture;
      kept.entry = make();
    }
    return *kept.entry;
  }
  /// Forgets textures that nobody else holds any more.
  void DropGone() {
    std::erase_if(kept_, [](const auto& kept) { return kept.second.texture.expired(); });
  }
  size_t Count() const { return kept_.size(); }

 private:
  struct Kept {
    std::weak_ptr<Texture> texture;
    std::unique_ptr<Entry> entry;
  };
  std::unordered_map<uint64_t, Kept> kept_;
};

}  // namespace Engine
