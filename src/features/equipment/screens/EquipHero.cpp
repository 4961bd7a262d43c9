/*
 * Draws a commander with his pet and equipment slots, either for the player himself or for someone
 * else. Both forms of Init end in Show: the player's own goes through RefreshView, which gathers
 * the data from the models, while the other gets everything from its caller. The flag isOwn_ tells
 * the two apart, and the event handlers check it before they redraw. Each slot draws its piece and
 * passes a tap back to the action it was given.
 */
#include "features/equipment/screens/EquipHero.h"

#include "engine/base/Lists.h"
#include "engine/core/Timer.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "game/interfaces/heroes/pets/PetEvents.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipWearItem::OnRefresh(const EquipItem& item, bool showStars, const std::string& redDotPath, Action onClick) {
  _addGo->SetActive(!item);
  _equipItem->Object().SetActive(item != nullptr);
  if (!item) return;
  GeneralEquipData cell = ToCell(*item);
  cell.showStar = showStars;
  cell.RedDotPath = redDotPath;
  // The handler keeps its own hold on the piece and the action, since both parameters may be gone
  // when the tap comes.
  cell.OnClick = [item, onClick = std::move(onClick)] { onClick(item); };
  _equipItem->Set(cell);
}

void EquipHero::Init(bool onlyShow) {
  onlyShow_ = onlyShow;
  if (!std::exchange(isOwn_, true)) {
    // Takes the event types as empty tags and registers the same handler for each of them.
    auto follow = [this]<class... Events>(std::type_identity<Events>...) {
      (RegisterEvent<Events>([this] {
         // The handlers stay registered when the component goes on to show someone else, so this
         // check keeps the player's data from replacing his.
         if (!isOwn_ || !Object().IsActive()) return;
         RefreshView();
         // The battle power is recalculated with a short delay.
         Engine::StartTimer(0.4, [this] { commanderInfo->SetBattlePower(GetSystem<IAttrSystem>()->GetBattlePower()); },
                            {.owner = *this});
       }).UnregisterWhenGameObjectDestroyed(*this),
       ...);
    };
    follow(std::type_identity<CombatCapacityChangeEvent>(), std::type_identity<CommanderGoIntoBattleEvent>(),
           std::type_identity<CommanderSkinSwitchEvent>(), std::type_identity<PetGoIntoBattleEvent>(),
           std::type_identity<PetGoOffBattleEvent>());
  }
  RefreshView();
}

void EquipHero::RefreshView() {
  const auto* commander = GetModel<ICommanderModel>()->GetBattleCommander();
  auto pets = GetModel<IPetModel>();
  const auto* pet = pets ? pets->GetInBattlePet() : nullptr;
  // A missing commander becomes a default one and a missing pet becomes id 0, so Show needs no
  // null checks for them.
  Show(GetModel<IEquipModel>()->GetSelectEquipSuit(), commander ? *commander : CommanderDbModel(),
       GetSystem<IAttrSystem>()->GetBattlePower(), pet ? pet->cfg_id() : 0, onlyShow_);
}

void EquipHero::Init(const EquipSuit& suit, const CommanderDbModel& commander, int64_t battlePower, int32_t petId) {
  // Must come before Show, which reads the flag to decide whether the details button works.
  isOwn_ = false;
  Show(suit, commander, battlePower, petId, true);
}

void EquipHero::Show(const EquipSuit& suit, const CommanderDbModel& commander, int64_t battlePower, int32_t petId,
                     bool onlyShow) {
  commanderInfo->Set(commander, battlePower, false);
  commanderInfo->_btnBattlePowerDetails->interactable = isOwn_;  // the details are the player's own
  // A robot has no commander.
  for (auto* part : {&commanderInfo->_sgIcon->Object(), commanderInfo->_txtName->Object().Parent()})
    part->SetActive(commander.CfgId != 0);

  auto pets = GetModel<IPetModel>();
  // An id without a row, or no pet model at all, hides the pet.
  const auto* pet = pets ? pets->GetPetCfg(petId) : nullptr;
  goPet->SetActive(pet != nullptr);
  if (pet) PlayFigure(*petSG, pet->SpineRes);

  // Slots take the parts in the order in which they are found, starting from 0, so moving them in
  // the scene changes which piece each one shows.
  int32_t part = 0;
  for (EquipWearItem* place : equips->GetAllBelow<EquipWearItem>()) {
    auto type = static_cast<Cfg::EquipPartType>(part++);
    place->OnRefresh(Engine::At(suit, type), false, {}, [onlyShow](const EquipItem& item) {
      ViewUtility::OpenView("EquipItemTipView",
                            EquipItemTipViewParam{.EquipItemData = item, .IsShowFunction1 = !onlyShow})
          .Forget();
    });
  }
}

}  // namespace App::Runtime::View
