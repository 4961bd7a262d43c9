/*
 * Registers the endless trials with the game: model, system, screens, list cells, leaderboard, red
 * dots and an unlock condition. Model and system go in under their interfaces, by which the
 * screens ask for them.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/dungeons/endless/EndlessTrialPointsView.h"
#include "features/dungeons/endless/EndlessTrialsEvents.h"
#include "features/dungeons/endless/EndlessTrialsModel.h"
#include "features/dungeons/endless/EndlessTrialsRewardView.h"
#include "features/dungeons/endless/EndlessTrialsSystem.h"
#include "features/dungeons/endless/EndlessTrialsView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddEndlessTrials(GameParts& game) {
  game.Model<IEndlessTrialsModel, EndlessTrialsModel>();
  game.System<IEndlessTrialsSystem, EndlessTrialsSystem>();
  // StartBattle names "EndlessTrialsView" as the place to return to, so the two strings must
  // match.
  game.Screen<EndlessTrialsView>("EndlessTrialsView");
  game.Screen<EndlessTrialPointsView>("EndlessTrialPointsView");
  game.Screen<EndlessTrialsRewardView>("EndlessTrialsRewardView");
  game.Widgets<EndlessTrialItem, EndlessTrialPointsItem>();
  game.Board({6, Cfg::LeaderboardType::EndlessTrials, "无尽试炼排行榜", "积分", Cfg::FeatureType::EndlessDungeon});

  // Whoever changes what these two checks read has to send EndlessTrialsRedDotEvent, or the dots
  // may go stale.
  game.RedDot(On<EndlessTrialsRedDotEvent>(
      {{ENDLESSTRIALS_POINT_REWARD, If<IEndlessTrialsSystem>(&IEndlessTrialsSystem::IsCanPointsReward)},
       {ENDLESSTRIALS_REWARD, If<IEndlessTrialsSystem>(&IEndlessTrialsSystem::CanGetReward)}}));
  game.Unlock<Cfg::EndlessTrialsMaxWaveUnlock>(
      Of<IEndlessTrialsModel>([](const IEndlessTrialsModel& trials, const Cfg::EndlessTrialsMaxWaveUnlock& c) {
        // This is 0 for a trial without a record, so a condition that asks for a wave isn't met.
        return trials.GetHistoryMaxWave(c.EndlessTrialId);
      }));
}

}  // namespace App::Runtime
