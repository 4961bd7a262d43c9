#pragma once
#include <string>
#include <string_view>

#include "engine/base/Vector.h"

/// Converts texts that people write into values. False, and the default value, when the text does not fit.
namespace Kestrel::Utils::StringConvert {

/// "true" and "false" in any case, with space around.
bool TryConvert(std::string_view self, bool& result);
/// "x,y,width,height", with space around each; anything after that is ignored.
bool TryConvert(std::string_view self, Engine::Rect& result);
bool TryConvert(std::string_view self, std::string& result);

}  // namespace Kestrel::Utils::StringConvert
