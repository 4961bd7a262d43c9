/*
 * Plugs the trials into the game in one call: the model and the system behind their interfaces,
 * then the screens, widgets, red dots and unlock conditions. The later parts work through those
 * interfaces: the red dots ask the system whether a suit can be challenged, and the unlock
 * conditions read challenge counts from the model.
 */
#include "config/UnlockConditions.h"
#include "features/dungeons/trials/ArtifactDungeonEvents.h"
#include "features/dungeons/trials/ArtifactDungeonModel.h"
#include "features/dungeons/trials/ArtifactDungeonSystem.h"
#include "features/dungeons/trials/IArtifactDungeonModel.h"
#include "features/dungeons/trials/screens/ArtifactDungeonLevelView.h"
#include "features/dungeons/trials/screens/ArtifactDungeonShopView.h"
#include "features/dungeons/trials/screens/ArtifactDungeonView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// Answers the unlock conditions of the four suits' tokens.
constexpr auto TrialChallenges = [](const IArtifactDungeonModel& trials, const auto& condition) {
  // Generic over the condition, because the four suits have separate condition types; each of them
  // needs a DungeonId. The result is a count, not a yes or no.
  return trials.GetChallengeTimes(condition.DungeonId);
};

}  // namespace

void AddTrials(GameParts& game) {
  game.Model<IArtifactDungeonModel, ArtifactDungeonModel>();
  game.System<IArtifactDungeonSystem, ArtifactDungeonSystem>();
  game.Screen<ArtifactDungeonLevelView>("ArtifactDungeonLevelView");
  game.Screen<ArtifactDungeonShopView>("ArtifactDungeonShopView");
  game.Screen<ArtifactDungeonView>("ArtifactDungeonView");
  game.Widgets<ArtifactDungeonDropCtrl, ArtifactDungeonItem, ArtifactDungeonResItem, ArtifactLevelItem>();

  // One event covers the four suits, and each path is paired with its own check. Only the battle
  // paths are bound here, not the trial and token paths that PathsOf also returns.
  game.RedDot(On<ArtifactDungeonRedDotEvent>(
      {{ARTIFACTDUNGEON_SPADE_BATTLE, If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsSpadeCanChallenge)},
       {ARTIFACTDUNGEON_HEARTS_BATTLE, If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsHeartsCanChallenge)},
       {ARTIFACTDUNGEON_CLUBS_BATTLE, If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsClubsCanChallenge)},
       {ARTIFACTDUNGEON_DIAMONDS_BATTLE,
        If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsDiamondsCanChallenge)}}));
  // The four types share one lambda, so the condition's DungeonId alone decides which trial is
  // counted.
  game.Unlock<Cfg::SpadeTokenChallengeNumUnlock>(Of<IArtifactDungeonModel>(TrialChallenges));
  game.Unlock<Cfg::HeartsTokenChallengeNumUnlock>(Of<IArtifactDungeonModel>(TrialChallenges));
  game.Unlock<Cfg::ClubsTokenChallengeNumUnlock>(Of<IArtifactDungeonModel>(TrialChallenges));
  game.Unlock<Cfg::DiamondsTokenChallengeNumUnlock>(Of<IArtifactDungeonModel>(TrialChallenges));
}

}  // namespace App::Runtime
