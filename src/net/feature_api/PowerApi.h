#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace App::Runtime::Api {

/// Others read the battle power that the player's own client tells.
class PowerApi : public FeatureApiBase {
 public:
  void RecordPlayerHistoryHighPower(int64_t power);
};

}  // namespace App::Runtime::Api
