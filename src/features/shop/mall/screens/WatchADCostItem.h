#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"

/// For players who pay for adverts with vouchers: on buttons that ask for an advert. Hidden for all others.
namespace App::Runtime::View {

/// How many vouchers the player has.
class WatchADCostItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> IconImg;
  Engine::Ref<Engine::Text> OwnNumTxt;

  void OnAwake() override;

 private:
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(WatchADCostItem, (), (IconImg, OwnNumTxt))

/// What the advert costs: red without a voucher.
class WatchADCostItemBtn : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> IconImg;
  Engine::Ref<Engine::Graphic> CostNumTxt;

  void OnAwake() override;

 private:
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(WatchADCostItemBtn, (), (IconImg, CostNumTxt))

}  // namespace App::Runtime::View
