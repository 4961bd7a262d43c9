#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace App::Runtime::Api {

/// Reports the battle power that the player's own client has calculated, for others to read.
class PowerApi : public FeatureApiBase {
 public:
  void RecordPlayerHistoryHighPower(int64_t power);
};

}  // namespace App::Runtime::Api
