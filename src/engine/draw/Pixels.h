#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Vector.h"

namespace Engine {

/// Leaves new elements uninitialised, for memory that is filled right away.
template <class T>
struct UninitializedAllocator : std::allocator<T> {
  template <class Other>
  struct rebind {
    using other = UninitializedAllocator<Other>;
  };
  void construct(T*) noexcept {}
  template <class... From>
  void construct(T* at, From&&... from) {
    ::new (at) T(std::forward<From>(from)...);
  }
};

/// A picture in memory: four bytes a pixel (red, green, blue, alpha, not premultiplied), rows from the top.
struct Pixels {
  int width = 0, height = 0;
  std::vector<uint8_t, UninitializedAllocator<uint8_t>> data;

  Pixels() = default;
  Pixels(int width, int height, Color fill = Color::Clear);
  uint8_t* At(int x, int y) { return &data[(static_cast<size_t>(y) * width + x) * 4]; }
  const uint8_t* At(int x, int y) const { return &data[(static_cast<size_t>(y) * width + x) * 4]; }

  /// The picture at half its size, rounded up.
  Pixels Halved() const;

  /// PNG or JPEG; throws `ArgumentError` for anything else.
  static Pixels Decode(std::span<const uint8_t> bytes);
  std::vector<uint8_t> EncodePng() const;
  void SavePng(const std::string& path) const;
};

}  // namespace Engine
