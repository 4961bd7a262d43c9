#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Cfg {
enum class GrowthFundType : int32_t;
}

namespace App::Runtime::View {

struct GrowthFundViewParamData {
  Cfg::GrowthFundType Type{};
  std::string RedDotPath;
};
/// Opens `GrowthFundView` on these funds; if empty, on the three roads.
struct GrowthFundViewParam {
  std::vector<GrowthFundViewParamData> List;
};

}  // namespace App::Runtime::View
