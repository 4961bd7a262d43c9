/*
 * Plugs growth funds into the game: the model and the system behind their interfaces, the screens,
 * their widgets, and a rule for the red dots. That rule runs on the data update event and asks the
 * system about each fund in the path table.
 */
#include "config/FeatureType.h"
#include "features/shop/funds/GrowthFundModel.h"
#include "features/shop/funds/GrowthFundSystem.h"
#include "features/shop/funds/screens/GrowthFundPurchaseView.h"
#include "features/shop/funds/screens/GrowthFundView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/GrowthFundPaths.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

void ShowFunds(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IGrowthFundSystem* funds = game.GetSystem<IGrowthFundSystem>();
  // The funds of the lobby are only visible once this feature is unlocked.
  bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::GrowthFund);
  // Every path is reported, false included, so that a dot also goes out after a claim. While the
  // feature is locked, a path under "闯关/" stays dark even if its fund has a claimable reward;
  // other paths ignore the feature.
  for (auto [type, path] : GrowthFundPaths)
    show(path, funds && (isOpen || !path.starts_with("闯关/")) && funds->HasUnreceivedReward(type));
}

}  // namespace

void AddGrowthFunds(GameParts& game) {
  game.Model<IGrowthFundModel, GrowthFundModel>();
  game.System<IGrowthFundSystem, GrowthFundSystem>();
  // Screens are opened by this name, so it must match the string passed to OpenView.
  game.Screen<GrowthFundPurchaseView>("GrowthFundPurchaseView");
  game.Screen<GrowthFundView>("GrowthFundView");
  game.Widgets<GrowthFundBuyItem, GrowthFundHeaderItem, GrowthFundItem, GrowthFundItemNode>();

  game.RedDot(OnEach<GrowthFundDataUpdateEvent>(ShowFunds));
}

}  // namespace App::Runtime
