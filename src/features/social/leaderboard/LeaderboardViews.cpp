/*
 * Makes the screens and the components of rankings and races known to the engine. Screens are
 * registered under a name and components by their type, in two separate calls with separate
 * registries.
 */
#include "features/social/leaderboard/LeaderboardViews.h"

#include "engine/core/Template.h"
#include "features/social/leaderboard/LeaderboardView.h"
#include "features/social/leaderboard/RushingLeaderBoardViews.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterLeaderboardViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // The name is what a screen is opened by, so it has to be the same text wherever the screen is
  // named.
  views.Add<LeaderboardView>("LeaderboardView");
  views.Add<RushingLeaderBoardEntryView>("RushingLeaderBoardEntryView");
  views.Add<RushingLeaderBoardRewardView>("RushingLeaderBoardRewardView");
  views.Add<RushingLeaderBoardView>("RushingLeaderBoardView");
}

void AddLeaderboardComponents(Engine::Templates& templates) {
  // The screens' controllers are listed together with the rows and the parts of the frame, so a
  // new component of either kind has to be added here.
  auto& types = templates.components;
  types.Add<GuildFlag>();
  types.Add<LeaderboardContentItemCtrl>();
  types.Add<LeaderboardHeroItemCtrl>();
  types.Add<LeaderboardHerosCtrl>();
  types.Add<LeaderboardMainFrameCtrl>();
  types.Add<LeaderboardRankInfoCtrl>();
  types.Add<LeaderboardRankItemCtrl>();
  types.Add<LeaderboardViewController>();
  types.Add<LeaderboardViewListAdapter>();
  types.Add<RushingLeaderBoardEntryViewController>();
  types.Add<RushingLeaderBoardItem>();
  types.Add<RushingLeaderBoardRewardViewController>();
  types.Add<RushingLeaderBoardViewController>();
}

}  // namespace App::Runtime::View
