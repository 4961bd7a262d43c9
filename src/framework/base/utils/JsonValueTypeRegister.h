#pragma once
#include "engine/base/Json.h"

namespace Kestrel::Core::Utils {

struct JsonValueTypeRegister {
  /// From now on colours are written by their channels, as vectors, rotations and rectangles are by their fields
  /// anyway.
  static void Register() { Engine::Json::Converter<Engine::Color>::byChannels = true; }
};

}  // namespace Kestrel::Core::Utils
