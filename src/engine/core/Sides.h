#pragma once
#include <array>
#include <optional>
#include <string_view>

namespace Engine {

/// Left, top, right and bottom, as templates write them: "all", "across updown" or "left top right bottom", separated
/// by spaces or commas. None for anything else.
std::optional<std::array<float, 4>> ParseSides(std::string_view text);

}  // namespace Engine
