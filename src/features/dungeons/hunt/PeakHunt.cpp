/*
 * Plugs the peak hunt into the game: its model and system under their interfaces, its two screens,
 * their widgets, and the rule for its red dots. The rule reads the system's state anew whenever a
 * PeakHuntRedDotEvent is sent.
 */
#include "engine/base/Describe.h"
#include "features/dungeons/hunt/PeakHuntDungeonView.h"
#include "features/dungeons/hunt/PeakHuntEvents.h"
#include "features/dungeons/hunt/PeakHuntModel.h"
#include "features/dungeons/hunt/PeakHuntRewardView.h"
#include "features/dungeons/hunt/PeakHuntSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/hunt/IPeakHuntSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

void ShowPeakHunt(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IPeakHuntSystem* hunt = game.GetSystem<IPeakHuntSystem>();
  // Without the system the dots stay as they are.
  if (!hunt) return;
  show(PEAKHUNT_BATTLE, hunt->IsCanChallenge());
  using enum Protobuf::EPeakHuntStage;
  // Each stage has a dot of its own below PEAKHUNT_REWARD, named after its enum value, so renaming
  // a value also changes the path.
  for (auto stage : {PRE_SELECTION, ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS})
    show(fmt::format("{}/{}", PEAKHUNT_REWARD, Engine::EnumName(stage)), hunt->IsCanGetReward(stage));
}

}  // namespace

void AddPeakHunt(GameParts& game) {
  game.Model<IPeakHuntModel, PeakHuntModel>();
  game.System<IPeakHuntSystem, PeakHuntSystem>();
  game.Screen<PeakHuntDungeonView>("PeakHuntDungeonView");
  game.Screen<PeakHuntRewardView>("PeakHuntRewardView");
  game.Widgets<PeakHuntDungeonTime, PeakHuntDungeonViewRankItemCtrl, PeakHuntRewardRow, PeakHuntSide,
               PeakHuntStageToggles, PeakHuntToggleItem, PeakHuntTopRankItem>();

  // Whoever changes what can be challenged or claimed has to send this event, or the dots stay out
  // of date.
  game.RedDot(OnEach<PeakHuntRedDotEvent>(ShowPeakHunt));
}

}  // namespace App::Runtime
