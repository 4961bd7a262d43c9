#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

/// As it is kept on this device.
struct MallModelData {
  int32_t CumulativeCharge = 0;
};
struct CumulativeChargeEvent {
  int32_t CumulativeCharge = 0;
};

/// What the player has paid on this device in all, in hundredths of a yuan.
class MallModel : public Brook::Runtime::AbstractModel, public IClearData {
 public:
  int32_t CumulativeCharge() const { return cumulativeCharge_; }
  void AfterBuyUseRMB(int32_t price);
  void ClearData() override { cumulativeCharge_ = 0; }

 protected:
  void OnInit() override {}

 private:
  void Save() const;
  int32_t cumulativeCharge_ = 0;
};

}  // namespace App::Runtime::Modules
