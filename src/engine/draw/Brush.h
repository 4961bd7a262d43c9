#pragma once
#include "engine/draw/SoftwareRenderer.h"
#include "engine/draw/Triangle.h"

namespace Engine {

/// Paints what of some triangles lies in one rectangle of the target. `order` has their places, the lowest first. May
/// be called for several rectangles at once.
void PaintTriangles(const PixelMemory& target, const SoftwareRenderer::Part& part, std::span<const uint32_t> order,
                    std::span<const Triangle> triangles);

}  // namespace Engine
