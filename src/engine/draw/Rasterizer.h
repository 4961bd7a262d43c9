#pragma once
#include "engine/draw/SoftwareRenderer.h"
#include "engine/draw/Triangle.h"

namespace Engine {

/// Paints the part of the triangles that lies in one rectangle of the target. `order` holds their indices, from the
/// bottom up. Can be called for several rectangles in parallel.
void RasterizeTriangles(const PixelMemory& target, const SoftwareRenderer::Part& part, std::span<const uint32_t> order,
                        std::span<const Triangle> triangles);

}  // namespace Engine
