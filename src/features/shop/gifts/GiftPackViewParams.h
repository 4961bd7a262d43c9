#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Cfg {
enum class FeatureType : int32_t;
}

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

}  // namespace App::Runtime::View
