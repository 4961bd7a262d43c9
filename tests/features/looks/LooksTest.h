#pragma once
#include "../PlayerTest.h"
#include "features/commander/CommanderCommands.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/equipment/EquipModel.h"
#include "features/equipment/EquipSystem.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/pets/PetSystem.h"
#include "features/looks/IndividuationCommands.h"
#include "features/looks/IndividuationModel.h"
#include "features/looks/IndividuationSystem.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSystem.h"

namespace App::Runtime::Modules {

/// A new player, who looks like everybody else.
struct LooksTest : PlayerTest {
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
  static IIndividuationModel& Looks() { return *Game().GetModel<IIndividuationModel>(); }
};

}  // namespace App::Runtime::Modules
