#pragma once
#include "engine/core/Task.h"

namespace App::Runtime::Modules {

// On the architecture's bus, once a talent was learnt.
struct TalentRedDotEvent {};
struct TalentRefreshViewEvent {};

class ITalentSystem {
 public:
  virtual ~ITalentSystem() = default;
  /// Done when the server has answered. Whether it can be learnt is the caller's to look at.
  virtual Engine::Task<> ActiveTalent(int32_t id) = 0;
  /// Whether the player can learn some talent now, or this one.
  virtual bool IsCanActive() const = 0;
  virtual bool IsCanActive(int32_t id) const = 0;
};

}  // namespace App::Runtime::Modules
