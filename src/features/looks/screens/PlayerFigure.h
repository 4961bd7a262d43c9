#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/commander/CommanderDbModel.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// The commander who fights for a player, between the places of his equipment, with his pet and the battle power.
class PlayerFigure : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtPower;
  Engine::Ref<Engine::SkeletonGraphic> sgCommander, petSG;
  Engine::Ref<Engine::SceneObject> goPet, equips;

  void Set(const Modules::CommanderDbModel& commander, int64_t battlePower);
  /// None at 0.
  void SetPet(int32_t petId);
  /// A tap on a place leads to the player's own equipment; `leave` clears the way.
  void LeadToEquipment(std::function<void()> leave);
};
BOOST_DESCRIBE_STRUCT(PlayerFigure, (), (txtPower, sgCommander, petSG, goPet, equips))

}  // namespace App::Runtime::View
