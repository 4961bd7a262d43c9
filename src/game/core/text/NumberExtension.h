#pragma once
#include <cstdint>

#include "engine/base/Format.h"

namespace App::Runtime {

/// Tables hold rates in ten-thousandths: 2500 is 0.25.
constexpr float ToPercentValue(int64_t tenThousandths) { return static_cast<float>(tenThousandths) / 10000; }

/// 0.25 is "25%".
inline std::string ToPercentString(double value) { return Engine::Format("{0}%", value * 100); }
inline std::string ToPercentString(float value) { return Engine::Format("{0}%", value * 100); }

}  // namespace App::Runtime
