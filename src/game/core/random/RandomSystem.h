#pragma once
#include "config/Items.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/items/Item.h"

namespace App::Runtime::Modules {

/// Rolls rewards from the pools of the tables. Register it where you need it.
class RandomSystem : public Brook::Runtime::AbstractSystem {
 public:
  using Quality = Cfg::QualityType;

  std::vector<const Cfg::Items::ItemCfg*> GetItemsByTypeAndQuality(Cfg::ItemType type, Quality quality) const;

  /// Draws `num` items from the pools among the rewards, and adds those that are given outright. If fewer than
  /// `baoDiNum` are of `baoDiQuality`, draws are replaced until there are enough. Then up to `replaceNum` draws of
  /// `replaceQuality` (-1: all) become `replaceId`, or with -1 any item of their type and quality.
  std::vector<ItemExtend> AddRandomItem(const std::vector<Cfg::AnyOf<Cfg::item::RandomRewardItem>>& randomRewards,
                                        int32_t num, int32_t baoDiNum, Quality baoDiQuality, int32_t replaceNum,
                                        Quality replaceQuality, int32_t replaceId) const;
  /// Adds `num` draws from one pool to the items.
  void GeneralRandomItem(int32_t randomItemId, int32_t num, std::vector<ItemExtend>& items) const;
};

}  // namespace App::Runtime::Modules
