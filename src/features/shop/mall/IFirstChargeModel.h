#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// The offer for first purchases: a few packs, one after another, whose goods come over three days. Without a word from
/// the server it counts as complete.
class IFirstChargeModel {
 public:
  virtual ~IFirstChargeModel() = default;
  virtual int32_t ActivityId() const = 0;
  virtual bool IsComplete() const = 0;
  virtual int32_t CurrentChargeId() const = 0;  // the pack that can be bought now
  virtual int32_t PlayerType() const = 0;
  virtual bool IsAlreadyBuy(int32_t chargeGiftId) const = 0;
  /// Always false: the server gives the goods of later days by itself.
  virtual bool CanReceive(int32_t chargeGiftId) const = 0;
  /// Days whose goods were given.
  virtual int32_t GetReceiveDay(int32_t chargeGiftId) const = 0;
};

/// The server has told the state of the offer anew.
struct RefreshChargeGiftUIEvent {};

}  // namespace App::Runtime::Modules
