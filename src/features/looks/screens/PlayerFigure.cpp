/*
 * Shows a player's commander and pet as skeletons looping their idle animation, and makes the
 * places of the equipment lead to its view. A figure without a resource name or row is hidden
 * instead of loaded.
 */
#include "features/looks/screens/PlayerFigure.h"

#include "features/commander/ICommanderSystem.h"
#include "features/heroes/pets/IPetModel.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

void Stand(Engine::SkeletonGraphic& figure, const std::string& spineRes) {
  figure.SetData(Engine::SkeletonSource()(spineRes));
  figure.Play("idle", true);
}

}  // namespace

void PlayerFigure::Set(const CommanderDbModel& commander, int64_t battlePower) {
  std::string spine = GetSystem<ICommanderSystem>()->GetShowSpine(commander);
  sgCommander->Object().SetActive(!spine.empty());
  if (!spine.empty()) Stand(*sgCommander, spine);
  txtPower->text = std::to_string(battlePower);
}

void PlayerFigure::SetPet(int32_t petId) {
  // The model itself may be absent; that hides the pet just as an id without a row does.
  auto pets = GetModel<IPetModel>();
  const auto* row = pets ? pets->GetPetCfg(petId) : nullptr;
  goPet->SetActive(row != nullptr);
  if (row) Stand(*petSG, row->SpineRes);
}

void PlayerFigure::LeadToEquipment(std::function<void()> leave) {
  for (auto* place : equips->GetAllBelow<Engine::Button>())
    place->SetClick([leave] {
      // `leave` must be callable: it is run when EquipView exists already, before the view is
      // opened by its menu.
      if (ViewUtility::Exists("EquipView")) leave();
      ViewUtility::OpenViewByMenu("EquipView");
    });
}

}  // namespace App::Runtime::View
