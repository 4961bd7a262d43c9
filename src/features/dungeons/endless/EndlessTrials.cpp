#include "features/AllFeatures.h"
#include "features/dungeons/endless/EndlessTrialPointsView.h"
#include "features/dungeons/endless/EndlessTrialsModel.h"
#include "features/dungeons/endless/EndlessTrialsRewardView.h"
#include "features/dungeons/endless/EndlessTrialsSystem.h"
#include "features/dungeons/endless/EndlessTrialsView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddEndlessTrials(GameParts& game) {
  game.Model<IEndlessTrialsModel, EndlessTrialsModel>();
  game.System<IEndlessTrialsSystem, EndlessTrialsSystem>();
  game.Screen<EndlessTrialsView>("EndlessTrialsView");
  game.Screen<EndlessTrialPointsView>("EndlessTrialPointsView");
  game.Screen<EndlessTrialsRewardView>("EndlessTrialsRewardView");
  game.Widgets<EndlessTrialItem, EndlessTrialPointsItem>();
}

}  // namespace App::Runtime
