#pragma once
#include "engine/draw/Renderer.h"

namespace Engine {

/// Memory to draw into, four bytes a pixel, rows from the top.
struct PixelMemory {
  uint32_t* pixels = nullptr;
  int width = 0, height = 0;
  int pitch = 0;           // pixels from one row to the next
  bool blueFirst = false;  // the order of most windows; else red comes first
  bool operator==(const PixelMemory&) const = default;
};

/// Draws without a graphics card. Bands of the picture are painted in parallel, by the given number of threads, and
/// only where a frame differs from the one before.
class SoftwareRenderer : public Renderer {
 public:
  /// Draws into this memory from now on.
  virtual void Use(const PixelMemory& memory) = 0;
  /// Makes the next frame paint everything, because the memory is new or others have written to it.
  virtual void Invalidate() = 0;

  struct Part {
    int left, top, width, height;
  };
  /// What the last frame has painted, in pixels from the upper left corner.
  virtual std::vector<Part> Painted() const = 0;
};
std::unique_ptr<SoftwareRenderer> MakeSoftwareRenderer(const PixelMemory& memory, int threads);

}  // namespace Engine
