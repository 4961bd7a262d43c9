#pragma once
#include <cstdint>
#include <functional>

namespace App::Runtime::Modules {

/// The cat's wheel, which takes gems and gives back more.
class IOpActivityLuckyCatSystem {
 public:
  virtual ~IOpActivityLuckyCatSystem() = default;
  /// Whether it is open, by the server's clock too.
  virtual bool HasActivity() const = 0;
  /// Whether the next draw is unlocked and the player can pay for it.
  virtual bool CanDraw() const = 0;
  /// Reports what the wheel has drawn in the draw after `timesId`. `onDone` runs after the server's answer.
  virtual void GetReward(int32_t activityId, int32_t timesId, int32_t multipleId, std::function<void()> onDone) = 0;
};

}  // namespace App::Runtime::Modules
