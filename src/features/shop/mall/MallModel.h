#pragma once
#include <boost/describe.hpp>

#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

/// As stored on this device.
struct MallModelData {
  int32_t CumulativeCharge = 0;
};
BOOST_DESCRIBE_STRUCT(MallModelData, (), (CumulativeCharge))
struct CumulativeChargeEvent {
  int32_t CumulativeCharge = 0;
};

/// The total that the player has spent on this device, in hundredths of a yuan.
class MallModel : public Brook::Runtime::AbstractModel {
 public:
  int32_t CumulativeCharge() const;
  void AfterBuyUseRMB(int32_t price);
};

}  // namespace App::Runtime::Modules
