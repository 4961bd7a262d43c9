#pragma once
#include <linux/mman.h>
#include <sys/mman.h>

#include <cstdint>
#include <vector>

namespace Engine {

/// Room for a large picture. In pages of 4 KB the system takes longer to give it than we to fill it; those of 2 MB have
/// to be asked for.
template <class T>
void ReserveLarge(std::vector<T>& pixels, size_t count) {
  constexpr size_t Page = 2 << 20, Head = 64;  // before a piece of memory stands what malloc notes about it
  size_t size = (count * sizeof(T) + Head + Page - 1) / Page * Page;
  if (count * sizeof(T) < Page / 2 || pixels.capacity() >= count) return;
  pixels.reserve((size - Head) / sizeof(T));
  auto begin = reinterpret_cast<uintptr_t>(pixels.data()) / Page * Page;
  if (reinterpret_cast<uintptr_t>(pixels.data()) > begin + Head) return;  // among others
  madvise(reinterpret_cast<void*>(begin), size, MADV_HUGEPAGE);
  madvise(reinterpret_cast<void*>(begin), Page, MADV_COLLAPSE);  // malloc has written into the first
}

}  // namespace Engine
