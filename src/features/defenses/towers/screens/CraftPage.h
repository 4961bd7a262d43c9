#pragma once
#include "features/defenses/towers/screens/TowerInfo.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralRewardPool.h"
#include "ui/kit/InfoButton.h"

namespace Cfg::Shop {
enum class LotteryDrawType : int32_t;
}

namespace App::Runtime::View {

/// The workshop, which turns hammers, or gems if there are none, into plans for towers and materials.
class CraftPage : public Engine::Component, public GameController {
 public:
  Engine::Ref<TowerInfo> leftCraftTowerInfo, rightCraftTowerInfo;
  Engine::Ref<GeneralRewardPool> generalRewardPool;
  Engine::Ref<InfoButton> craftPoolInfoBtn, btnCraftBuy;
  Engine::Ref<GeneralButton> btnRaffleOne, btnRaffleTen;

  void Init();
  void Show();
  /// Needed whenever the player's items change: hammers may have run out.
  void ShowPrices();

 private:
  void Draw(Cfg::Shop::LotteryDrawType type);
};
BOOST_DESCRIBE_STRUCT(CraftPage, (),
                      (leftCraftTowerInfo, rightCraftTowerInfo, generalRewardPool, craftPoolInfoBtn, btnCraftBuy,
                       btnRaffleOne, btnRaffleTen))

}  // namespace App::Runtime::View
