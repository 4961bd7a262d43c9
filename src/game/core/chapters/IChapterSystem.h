#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

class IChapterSystem {
 public:
  virtual ~IChapterSystem() = default;
  /// What the highest chapter passed earns while the player is away, with what privileges add.
  virtual int64_t GetIdleGoldEarningsPerMinuteWithAddition() const = 0;
};

}  // namespace App::Runtime::Modules
