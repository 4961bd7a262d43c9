#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

struct GiftPackViewParamData {
  Cfg::FeatureType FeatureType{};  // the feature that the packs belong to
  std::string RedDotPathPrefix;    // for the packs' red dots
};
/// Opens `GiftPackView` on the packs of these features; if empty, on the daily offers.
struct GiftPackViewParam {
  std::vector<GiftPackViewParamData> DataList;
};

/// Opens `GiftPackPopupView` on one pack.
struct GiftPackPopupViewParam {
  int32_t GiftPackId = 0;
};

}  // namespace App::Runtime::View
