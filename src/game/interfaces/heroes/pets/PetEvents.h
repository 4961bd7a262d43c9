#pragma once
#include <string>

#include "game/pets.pb.h"

/// Events about pets, on the architecture's bus. They carry the record as it is after the change.
namespace App::Runtime::Modules {

struct PetGoIntoBattleEvent {
  Protobuf::PetDbModelPb Pet;
};
struct PetGoOffBattleEvent {
  Protobuf::PetDbModelPb Pet;
};
struct PetUpgradeStarEvent {
  Protobuf::PetDbModelPb Pet;
};
struct PetSystemTipsEvent {
  std::string Message;
};
/// The red dots of pets have to be updated.
struct RefreshPetRodDotEvent {};

}  // namespace App::Runtime::Modules
