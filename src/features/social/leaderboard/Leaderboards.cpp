#include "features/AllFeatures.h"
#include "features/social/leaderboard/LeaderboardModel.h"
#include "features/social/leaderboard/LeaderboardSystem.h"
#include "features/social/leaderboard/LeaderboardView.h"
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"
#include "features/social/leaderboard/RushingLeaderBoardViews.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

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
}

}  // namespace App::Runtime
