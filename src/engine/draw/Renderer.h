#pragma once
#include "engine/draw/DrawList.h"

namespace Engine {

/// Puts a draw list on a target: the window, or pixels in memory.
class Renderer {
 public:
  virtual ~Renderer() = default;
  /// Pixels of the target.
  virtual Vector2 Size() const = 0;
  virtual void Begin(Color clear) = 0;
  virtual void Draw(const DrawList& list) = 0;
  /// Shows what was drawn.
  virtual void End() = 0;
  /// What the target shows now.
  virtual Pixels Read() = 0;
};

/// Draws without a window or graphics card, the same everywhere: tests, the screen viewer, and pictures taken off
/// screen.
std::unique_ptr<Renderer> MakeSoftwareRenderer(int width, int height);

}  // namespace Engine
