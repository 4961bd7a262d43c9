#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace App::Runtime {

/// What a feature adds to the tips of its own items: equipment and heroes have records of their own.
struct ItemTipsExtraData {
  virtual ~ItemTipsExtraData() = default;
};

/// What an item cell shows. All lists of rewards, costs and goods are made of these.
struct GeneralItemData {
  std::shared_ptr<const Runtime::ItemTipsExtraData> ItemTipsExtraData;
  int32_t ItemId = 0;
  int64_t ItemCount = 0;
  int32_t Class = 0;  // the tier of equipment; shown if above 0
  bool UseQualityBg = true;
  bool ShowCount = true;          // if above 0
  std::function<void()> OnClick;  // shows the item's tips if empty
  bool ShowLock = false, ShowReceived = false, ShowUpgrade = false;
  std::string RedDotPath;
  bool CanReceive = false;
};

}  // namespace App::Runtime
