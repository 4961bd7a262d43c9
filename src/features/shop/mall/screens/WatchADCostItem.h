#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"

/// For buttons that ask for an advert: visible only to players who use vouchers instead of watching adverts.
namespace App::Runtime::View {

/// The number of vouchers that the player has.
class WatchADCostItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> IconImg;
  Engine::Ref<Engine::Text> OwnNumTxt;

  void OnAwake() override;

 private:
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(WatchADCostItem, (), (IconImg, OwnNumTxt))

/// The price of an advert, which is one voucher: red if the player has none.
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
