#pragma once
#include "../PlayerTest.h"
#include "features/commander/CommanderCommands.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/CommanderViews.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/equipment/EquipModel.h"
#include "features/equipment/EquipSystem.h"
#include "features/equipment/EquipViews.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/pets/PetSystem.h"
#include "features/looks/IndividuationCommands.h"
#include "features/looks/IndividuationModel.h"
#include "features/looks/IndividuationSystem.h"
#include "features/looks/LooksViews.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSystem.h"

namespace App::Runtime::Modules {

/// A new player, who looks like all others.
struct LooksTest : PlayerTest {
  LooksTest()
      : PlayerTest([](GameArchitecture& game) {
          game.RegisterModel<ILocalModel>(std::make_shared<LocalModel>());
          game.RegisterModel<IHeroModel>(std::make_shared<HeroModel>());
          game.RegisterModel<ICommanderModel>(std::make_shared<CommanderModel>());
          game.RegisterModel<IArtifactModel>(std::make_shared<ArtifactModel>());
          game.RegisterModel<IPetModel>(std::make_shared<PetModel>());
          game.RegisterModel<IEquipModel>(std::make_shared<EquipModel>());
          game.RegisterModel<IIndividuationModel>(std::make_shared<IndividuationModel>());
          game.RegisterModel<DecorationModel>(std::make_shared<DecorationModel>());
          game.RegisterSystem<IHeroSystem>(std::make_shared<HeroSystem>());
          game.RegisterSystem<ICommanderSystem>(std::make_shared<CommanderSystem>());
          game.RegisterSystem<IArtifactSystem>(std::make_shared<ArtifactSystem>());
          game.RegisterSystem<IPetSystem>(std::make_shared<PetSystem>());
          game.RegisterSystem<IEquipSystem>(std::make_shared<EquipSystem>());
          game.RegisterSystem<IIndividuationSystem>(std::make_shared<IndividuationSystem>());
          game.RegisterSystem<DecorationSystem>(std::make_shared<DecorationSystem>());
        }) {
    View::RegisterCommanderViews();
    View::AddCommanderComponents(Engine::Templates::Current());
    View::RegisterEquipViews();
    View::AddEquipComponents(Engine::Templates::Current());
    View::RegisterLooksViews();
    View::AddLooksComponents(Engine::Templates::Current());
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
