/*
 * Plugs rankings and races into the game: the model, the systems, the screens, the widgets, the
 * red dot and the unlock rule. The systems are registered under their interfaces, by which other
 * code asks for them. An unclaimed reward drives two things here, the red dot and the rule that
 * keeps the races unlocked.
 */
#include "config/UnlockConditions.h"
#include "features/social/leaderboard/IRushingLeaderBoardSystem.h"
#include "features/social/leaderboard/LeaderboardModel.h"
#include "features/social/leaderboard/LeaderboardSystem.h"
#include "features/social/leaderboard/LeaderboardView.h"
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"
#include "features/social/leaderboard/RushingLeaderBoardViews.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/features/UnlockRules.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/worlds/IWorldSystem.h"
#include "rules/Unlocks.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

bool AreRacesOn(const UnlockRule::Game& game, const Cfg::UnlockCondition& c, int32_t today) {
  IRushingLeaderBoardSystem* races = game.GetSystem<IRushingLeaderBoardSystem>();
  // The cast holds because this function is registered below for `RushingLeaderBoardUnlock` alone.
  // Without the system, no reward counts as waiting.
  return Rules::AreRacesOn(static_cast<const Cfg::RushingLeaderBoardUnlock&>(c), today, races && races->RedDotShow());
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

  // The event carries no state: it only says that `RedDotShow` may now give another answer.
  game.RedDot(On<RushingLeaderBoardRedDotEvent>(
      {{RUSHINGLEADERBOARDER_REWARD, If<IRushingLeaderBoardSystem>(&IRushingLeaderBoardSystem::RedDotShow)}}));
  // The rule counts in days of server uptime, not in calendar dates.
  game.Unlock<Cfg::RushingLeaderBoardUnlock>(Of<IWorldSystem>(&IWorldSystem::GetCurrentServerUptimeDays),
                                             {.holds = AreRacesOn});
}

}  // namespace App::Runtime
