/*
 * Carries a pet screen's action to `IPetSystem`: a command is built with a pet's record, and
 * `OnExecute` passes that record to the matching method.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"

/// Commands sent by the pet screens.
namespace App::Runtime::GameLogic {

struct PetCommand : Brook::Runtime::AbstractCommand {
  explicit PetCommand(const Protobuf::PetDbModelPb& pet) : Pet(pet) {}
  // A copy, so changes made to the model after the command was built don't show in it.
  Protobuf::PetDbModelPb Pet;
};
struct PetGoIntoBattleCommand : PetCommand {
  using PetCommand::PetCommand;
  void OnExecute() { GetSystem<Modules::IPetSystem>()->GoIntoBattle(Pet); }
};
struct PetGoOffBattleCommand : PetCommand {
  using PetCommand::PetCommand;
  void OnExecute() { GetSystem<Modules::IPetSystem>()->GoOffBattle(Pet); }
};
struct PetUpgradeStarCommand : PetCommand {
  using PetCommand::PetCommand;
  void OnExecute() { GetSystem<Modules::IPetSystem>()->UpgradeStar(Pet); }
};

}  // namespace App::Runtime::GameLogic
