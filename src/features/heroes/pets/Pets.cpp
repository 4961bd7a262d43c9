/*
 * Registers the pet feature with the game: its model, system, screens, widgets and red dots. The
 * red dot rule asks the system about each pet in the model.
 */
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/pets/PetSystem.h"
#include "features/heroes/pets/screens/PetSkillTipsView.h"
#include "features/heroes/pets/screens/PetTipsView.h"
#include "features/heroes/pets/screens/PetUpgradeStarView.h"
#include "features/heroes/pets/screens/PetView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"
#include "game/interfaces/heroes/pets/PetEvents.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

/// A red dot for each pet.
static void ShowPets(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IPetSystem* pets = game.GetSystem<IPetSystem>();
  if (!pets) return;
  // Every pet is reported, also with false. Pet 7 gets a path ending in "/7", which must match the
  // one PetRoleItem listens to. Tips stay off, or each refused pet would send one.
  for (const Protobuf::PetDbModelPb& pet : game.GetModel<IPetModel>()->GetAllPetData())
    show(fmt::format("{}/{}", COMMANDER_PET, pet.cfg_id()), pets->CanUpgradeStar(pet, false));
}

void AddPets(GameParts& game) {
  game.Model<IPetModel, PetModel>();
  game.System<IPetSystem, PetSystem>();
  // OpenView finds screens by these names, so a renamed screen needs the same change where it is
  // opened.
  game.Screen<PetSkillTipsView>("PetSkillTipsView");
  game.Screen<PetTipsView>("PetTipsView");
  game.Screen<PetUpgradeStarView>("PetUpgradeStarView");
  game.Screen<PetView>("PetView");
  game.Widgets<PetInfo, PetRoleItem, PetSkillItem, PetTipsSkillItem>();

  // PetSystem sends this event from the callback of an upgrade request.
  game.RedDot(OnEach<RefreshPetRodDotEvent>(ShowPets));
}

}  // namespace App::Runtime
