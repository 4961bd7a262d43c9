#pragma once
#include "engine/core/Task.h"

namespace App::Runtime::Modules {

// Sent on the architecture's bus after a talent was learnt.
struct TalentRedDotEvent {};
struct TalentRefreshViewEvent {};

class ITalentSystem {
 public:
  virtual ~ITalentSystem() = default;
  /// Completes when the server has answered. The caller has to check whether the talent can be learnt.
  virtual Engine::Task<> ActiveTalent(int32_t id) = 0;
  /// Whether the player can learn any talent now, or a certain one.
  virtual bool IsCanActive() const = 0;
  virtual bool IsCanActive(int32_t id) const = 0;
};

}  // namespace App::Runtime::Modules
