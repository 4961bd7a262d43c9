#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Cfg {
enum class FeatureType : int32_t;
enum class GrowthFundType : int32_t;
}  // namespace Cfg

/// Parameters of shop screens that others open by name.
namespace App::Runtime::View {

struct GiftPackViewParamData {
  Cfg::FeatureType FeatureType{};  // whose packs
  std::string RedDotPathPrefix;    // of their red dots
};
/// Opens `GiftPackView` on the packs of these features; without any, on the offers of the day.
struct GiftPackViewParam {
  std::vector<GiftPackViewParamData> DataList;
};

/// Opens `GiftPackPopupView` on one pack.
struct GiftPackPopupViewParam {
  int32_t GiftPackId = 0;
};

struct GrowthFundViewParamData {
  Cfg::GrowthFundType Type{};
  std::string RedDotPath;
};
/// Opens `GrowthFundView` on these funds; without any, on the three roads.
struct GrowthFundViewParam {
  std::vector<GrowthFundViewParamData> List;
};

}  // namespace App::Runtime::View
