/*
 * Sets up the player for the tests of looks: it adds the features they depend on, names the events
 * to be noted and enters the game.
 */
#pragma once
#include "../PlayerTest.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/looks/IndividuationEvents.h"

namespace App::Runtime::Modules {

/// A new player, who looks like everybody else.
struct LooksTest : PlayerTest {
  // The word given to Listen is what the tests find in told. Listening starts before Enter, so
  // events of the first load are heard too.
  LooksTest()
      : PlayerTest({AddCommanders, AddArtifacts, AddDefenses, AddHeroes, AddPets, AddRunes, AddTalents, AddEquipment,
                    AddLooks, AddDecorations}) {
    Listen<GameLogic::Individuation::SuccessRenameEvent>("renamed");
    Listen<GameLogic::Individuation::SameNameEvent>("taken");
    Listen<GameLogic::Individuation::IndividuationEnterNewDayEvent>("new day");
    Listen<GameLogic::Individuation::SuccessReplaceHeadPortraitEvent>("portrait");
    Listen<GameLogic::Individuation::SuccessReplaceHeadFrameEvent>("frame");
    Listen<GameLogic::Individuation::SuccessReplaceNickNameEvent>("title");
    Enter();
  }
  // Dereferences the model directly, so AddLooks has to be among the features above.
  static IIndividuationModel& Looks() { return *Game().GetModel<IIndividuationModel>(); }
};

}  // namespace App::Runtime::Modules
