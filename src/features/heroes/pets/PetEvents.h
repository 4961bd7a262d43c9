#pragma once
#include <string>

#include "game/pets.pb.h"

/// What happens to pets, on the architecture's bus. Events carry the record as it is after the change.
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
/// The red dots of pets have to be looked at again.
struct RefreshPetRodDotEvent {};

}  // namespace App::Runtime::Modules
