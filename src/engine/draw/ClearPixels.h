#pragma once
#include <sys/mman.h>

#include <cstdint>
#include <cstdlib>
#include <memory>
#include <new>

namespace Engine {

/// Pixels that are clear without being written. Many of them stand in pages of 2 MB, which have to be asked for: in
/// those of 4 KB the system takes longer to give them than we to fill them.
class ClearPixels {
 public:
  ClearPixels() = default;
  explicit ClearPixels(size_t count) : count_(count) {
    size_t size = count * sizeof(uint32_t), mapped = size < Page / 2 ? 0 : (size + Page - 1) / Page * Page;
    void* memory = mapped ? mmap(nullptr, mapped, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0)
                          : std::calloc(size, 1);
    if (!memory || memory == MAP_FAILED) throw std::bad_alloc();
    if (mapped) madvise(memory, mapped, MADV_HUGEPAGE);
    pixels_ = {static_cast<uint32_t*>(memory), LetGo{mapped}};
  }

  bool empty() const { return !pixels_; }
  size_t size() const { return count_; }
  const uint32_t* data() const { return pixels_.get(); }
  uint32_t& operator[](size_t i) { return pixels_.get()[i]; }
  const uint32_t& operator[](size_t i) const { return pixels_.get()[i]; }

 private:
  static constexpr size_t Page = 2 << 20;
  struct LetGo {
    size_t mapped;  // none for what malloc gave
    void operator()(uint32_t* memory) const {
      if (mapped)
        munmap(memory, mapped);
      else
        std::free(memory);
    }
  };
  size_t count_ = 0;
  std::unique_ptr<uint32_t, LetGo> pixels_;
};

}  // namespace Engine
