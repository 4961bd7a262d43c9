#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// The offer for first purchases: a few packs, one after another, each delivered over three days. It counts as complete
/// until the server sends it.
class IFirstChargeModel {
 public:
  virtual ~IFirstChargeModel() = default;
  virtual int32_t ActivityId() const = 0;
  virtual bool IsComplete() const = 0;
  virtual int32_t CurrentChargeId() const = 0;  // the pack that can be bought now
  virtual int32_t PlayerType() const = 0;
  virtual bool IsAlreadyBuy(int32_t chargeGiftId) const = 0;
  /// Always false: the server delivers the goods of later days without being asked.
  virtual bool CanReceive(int32_t chargeGiftId) const = 0;
  /// The number of days whose goods were delivered.
  virtual int32_t GetReceiveDay(int32_t chargeGiftId) const = 0;
};

/// The server has sent the state of the offer.
struct RefreshChargeGiftUIEvent {};

}  // namespace App::Runtime::Modules
