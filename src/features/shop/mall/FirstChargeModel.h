/*
 * Holds the server's latest data on first purchases and answers from it directly. Until a reply
 * arrives, and again after ClearData, there is no data and the getters fall back to fixed answers.
 */
#pragma once
#include <optional>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"
#include "game/offers.pb.h"

namespace App::Runtime::Modules {

class FirstChargeModel : public Brook::Runtime::AbstractModel, public IFirstChargeModel, public IClearData {
 public:
  int32_t ActivityId() const override { return data_ ? data_->activity_id() : 0; }
  // No data counts as complete, which keeps ActivitySystem from offering first purchases too
  // early.
  bool IsComplete() const override { return !data_ || data_->is_complete(); }
  int32_t CurrentChargeId() const override { return data_ ? data_->gift_id() : 0; }
  int32_t PlayerType() const override { return data_ ? data_->player_type() : 0; }
  // Being in the server's list is what marks a pack as bought.
  bool IsAlreadyBuy(int32_t chargeGiftId) const override { return Find(chargeGiftId) != nullptr; }
  bool CanReceive(int32_t) const override { return false; }
  // A pack that is not in the list gives 0, the same as one with no days received.
  int32_t GetReceiveDay(int32_t chargeGiftId) const override {
    const auto* pack = Find(chargeGiftId);
    return pack ? pack->receive_days() : 0;
  }

  void ClearData() override { data_.reset(); }

 protected:
  void OnInit() override;

 private:
  const Protobuf::ChargeGiftInfo* Find(int32_t chargeGiftId) const;

  std::optional<Protobuf::ChargeGiftData> data_;
};

}  // namespace App::Runtime::Modules
