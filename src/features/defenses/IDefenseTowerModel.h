#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Cfg {
struct DefensiveTowerLotteryItemsCfg;
}

namespace App::Runtime::Modules {

/// A skill stone that the player has.
struct DefensiveTowerStone {
  int64_t Id = 0;
  int32_t CfgId = 0;  // of its kind, in the tables and in the catalogue
  int32_t Level = 0;
  int64_t Exp = 0;          // given back when it is broken
  int64_t WearTowerId = 0;  // 0 for none
};

/// The player's defence towers and their skill stones.
class IDefenseTowerModel {
 public:
  virtual ~IDefenseTowerModel() = default;
  /// Null for a stone that is gone.
  virtual const DefensiveTowerStone* GetDefensiveTowerStone(int64_t stoneId) const = 0;
  /// What it does at that level.
  virtual std::string GetDefensiveTowerStoneDesc(int64_t stoneId, int32_t level) const = 0;
  /// Those that the institute holds.
  virtual std::vector<const DefensiveTowerStone*> GetAllStoneInResearch() const = 0;
  /// Those that neither the institute nor a tower holds, by quality and level, highest first.
  virtual std::vector<const DefensiveTowerStone*> GetAllUnWearDefensiveTowerStone() const = 0;
  virtual std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> GetCraftLotteryItems() const = 0;
};

}  // namespace App::Runtime::Modules
