#include "config/UnlockConditions.h"
#include "features/activities/festival/FestivalActivityModel.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "features/activities/festival/screens/FestivalActivityBoardGameView.h"
#include "features/activities/festival/screens/FestivalActivityTaskView.h"
#include "features/activities/festival/screens/FestivalActivityView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/activities/festival/IFestivalActivitySystem.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// Whether the fund of the current festival has a reward to claim.
bool HasFestivalFund(const RedDotRule::Game& game) {
  IFestivalActivitySystem* festivals = game.GetSystem<IFestivalActivitySystem>();
  IGrowthFundSystem* funds = game.GetSystem<IGrowthFundSystem>();
  const auto* festival = festivals ? festivals->GetCurActivityCfg() : nullptr;
  return festival && funds && funds->HasUnreceivedReward(festival->GrowthFundType);
}

}  // namespace

void AddFestival(GameParts& game) {
  game.Model<IFestivalActivityModel, FestivalActivityModel>();
  game.System<IFestivalActivitySystem, FestivalActivitySystem>();
  game.Screen<FestivalActivityBoardGameView>("FestivalActivityBoardGameView");
  game.Screen<FestivalActivityTaskView>("FestivalActivityTaskView");
  game.Screen<FestivalActivityView>("FestivalActivityView");
  game.Widgets<BoardGameCell, FestivalActivityBoardGameRewardItem, FestivalActivityTaskItem>();

  game.RedDot(On<GrowthFundDataUpdateEvent>({{FESTIVAL_ACTIVITY_SIGN, HasFestivalFund}}));
  game.RedDot(On<RefreshFestivalActivityRodDotEvent>(
      {{FESTIVAL_ACTIVITY_SIGN, HasFestivalFund},
       {FESTIVAL_ACTIVITY_TASK, If<IFestivalActivitySystem>(&IFestivalActivitySystem::HasUnclaimedTaskReward)},
       {FESTIVAL_ACTIVITY_BOADGAME, If<IFestivalActivitySystem>(&IFestivalActivitySystem::HasBoardGameCostItem)}}));
  game.Unlock<Cfg::FestivalActivityLoginUnlock>(Of<IFestivalActivityModel>(&IFestivalActivityModel::ActivityLoginDays));
}

}  // namespace App::Runtime
