#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Task.h"

namespace Cfg {
enum class ADInfoType : int32_t;
}
namespace App::Runtime::Modules {
struct ItemExtend;
}

namespace App::Runtime::Helper {

/// Helpers that every feature can use without the architecture.
struct StaticHelper {
  static inline bool BFreeAD = false;  // every advert counts as watched
  // Set when the main scene starts.
  static inline bool IsCanPay = false;       // with real money
  static inline bool IsAuditPassed = false;  // the build is not under a store's review

  /// Every rewarded advert goes through this: it is free, paid with an item, skipped by privilege, or watched. The
  /// callback learns whether the player has earned the reward; the task may end earlier. A success also sends
  /// `SuccessWatchAdEvent`.
  static Engine::Task<> WatchRewardAd(std::function<void(bool)> compeleteAd, std::string WatchAdName);
  /// The same for the advert that the tables name for an occasion; `reward` runs only if the player has earned it.
  static void EarnByAd(Cfg::ADInfoType occasion, std::function<void()> reward);
  /// Whether this account pays for adverts with an item.
  static bool WatchADByCostItem();

  /// No tap counts until everything asked for so far has been answered.
  static Engine::Task<> HoldTapsUntilAnswered();

  /// The text goes through the language lookup.
  static void ShowToast(std::string_view content);

  /// Merges items with the same id into the first of them; pieces of equipment stay separate.
  static std::vector<Modules::ItemExtend> CombineItemExtendList(const std::vector<Modules::ItemExtend>& items);
};

}  // namespace App::Runtime::Helper
