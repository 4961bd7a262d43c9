#pragma once
#include <cstdint>
#include <string_view>

#include "engine/base/Color.h"

namespace Kestrel::Core::Extensions {

/// The colour that a table or a screen writes as 3, 4, 6 or 8 hexadecimal digits, with or without "#". Anything else
/// gives the default, whose magenta shows at a glance that something is wrong.
Engine::Color ToColor(std::string_view html, Engine::Color defaultColor = Engine::Color::Magenta);

/// From and to 0xRRGGBBAA.
Engine::Color ToColor(uint32_t hex);
uint32_t ToHex(Engine::Color color);

}  // namespace Kestrel::Core::Extensions
