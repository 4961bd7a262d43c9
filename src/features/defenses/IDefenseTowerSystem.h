#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace App::Runtime::Modules {

/// The stones in the player's bag, or those at the institute, have changed: to be drawn again.
struct DefenseTowerRefreshStoneBagEvent {};
struct RefreshStudyingEvent {};

class IDefenseTowerSystem {
 public:
  virtual ~IDefenseTowerSystem() = default;
  /// How many of the six places for stones are open.
  virtual int32_t GetSlotCount() const = 0;
  /// What opens a place, counted from 0.
  virtual std::string GetSlotUnlockDesc(int32_t index) const = 0;
  /// Breaks stones into experience. Calls back once the server has done it; a refusal changes nothing.
  virtual void TowerStoneDecompose(const std::vector<int64_t>& stoneIds, int32_t expectExp,
                                   std::function<void()> callback) = 0;
};

}  // namespace App::Runtime::Modules
