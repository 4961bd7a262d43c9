#include "config/UnlockConditions.h"
#include "features/AllFeatures.h"
#include "features/social/leaderboard/IRushingLeaderBoardSystem.h"
#include "features/social/leaderboard/LeaderboardModel.h"
#include "features/social/leaderboard/LeaderboardSystem.h"
#include "features/social/leaderboard/LeaderboardView.h"
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"
#include "features/social/leaderboard/RushingLeaderBoardViews.h"
#include "game/core/GameParts.h"
#include "game/core/features/UnlockRules.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/worlds/IWorldSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// Ranking races show from the start; once the world is that old, only while there is something to collect.
bool IsRaceShown(const UnlockRule::Game& game, const Cfg::UnlockCondition& c, int32_t days) {
  IRushingLeaderBoardSystem* races = game.GetSystem<IRushingLeaderBoardSystem>();
  return days < static_cast<const Cfg::RushingLeaderBoardUnlock&>(c).ServerUptimeDays || (races && races->RedDotShow());
}
UnlockRule::Entry With(UnlockRule::Entry rule, decltype(UnlockRule::holds) holds) {
  rule.second.holds = std::move(holds);
  return rule;
}

}  // namespace

void AddLeaderboards(GameParts& game) {
  game.Model<LeaderboardModel>();
  game.System<ILeaderboardSystem, LeaderboardSystem>();
  game.System<IRushingLeaderBoardSystem, RushingLeaderBoardSystem>();
  game.Screen<LeaderboardView>("LeaderboardView");
  game.Screen<RushingLeaderBoardEntryView>("RushingLeaderBoardEntryView");
  game.Screen<RushingLeaderBoardRewardView>("RushingLeaderBoardRewardView");
  game.Screen<RushingLeaderBoardView>("RushingLeaderBoardView");
  game.Widgets<GuildFlag, LeaderboardContentItemCtrl, LeaderboardHeroItemCtrl, LeaderboardHerosCtrl,
               LeaderboardMainFrameCtrl, LeaderboardRankInfoCtrl, LeaderboardRankItemCtrl, LeaderboardViewListAdapter,
               RushingLeaderBoardItem>();

  game.RedDot(On<RushingLeaderBoardRedDotEvent>(
      {{RUSHINGLEADERBOARDER_REWARD, If<IRushingLeaderBoardSystem>(&IRushingLeaderBoardSystem::RedDotShow)}}));
  game.Unlock(With(AtLeast(&Cfg::RushingLeaderBoardUnlock::ServerUptimeDays,
                           Of<IWorldSystem>(&IWorldSystem::GetCurrentServerUptimeDays)),
                   IsRaceShown));
}

}  // namespace App::Runtime
