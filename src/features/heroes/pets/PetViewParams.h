#pragma once
#include "game/interfaces/heroes/pets/IPetModel.h"

/// Parameters of the pet screens that other features open by name.
namespace App::Runtime::View {

/// Opens `PetView` on a pet; 0: the one that goes into battles.
struct PetViewParam {
  int32_t PetId = 0;
};
/// Opens `PetTipsView`, with all details of a pet.
struct PetTipsViewParam {
  Protobuf::PetDbModelPb Pet;
};

}  // namespace App::Runtime::View
