#pragma once
#include <optional>

#include "engine/core/Timer.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/shop/mall/IActivitySystem.h"
#include "game/interfaces/shop/mall/IIosScoreReward.h"
#include "game/records_shop.pb.h"
#include "net/feature_api/ActivityApis.h"

namespace App::Runtime::Modules {

/// Two small activities that are not in any list of activities: the offer for first purchases, which is shown
/// automatically once a day, and the reward for rating the game.
class ActivitySystem : public Brook::Runtime::AbstractSystem,
                       public IActivitySystem,
                       public IIosScoreReward,
                       public IClearData {
 public:
  void Register() override;
  void ReceiveChargeAward(int32_t giftId, int32_t activityId) override;

  const Protobuf::IosScoreRewardInfoData* GetIosScoreRewardInfoData() const override {
    return rating_ ? &*rating_ : nullptr;
  }
  void SetScoreIosScoreReward() override;
  void ReceiveIosScoreReward() override;
  Engine::Task<bool> CheckIosScoreReward() override;

  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override { watch_.Cancel(); }

 private:
  bool CanOffer() const;
  void OfferFirstCharge();
  Engine::Task<> OfferAfterBattle(std::function<bool()> isOver);
  /// Whether the offer was not shown yet today, in the device's time zone.
  bool IsOfferDue() const;
  std::string Key(std::string_view name) const;

  Api::ActivityApi api_;
  std::optional<Protobuf::IosScoreRewardInfoData> rating_;
  Engine::Timer watch_;
  bool isOfferDue_ = false;  // as it was when the player entered the lobby
};

}  // namespace App::Runtime::Modules
