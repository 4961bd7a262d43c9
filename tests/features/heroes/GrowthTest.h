/*
 * Sets up one fixture for commanders, heroes, pets, runes and talents together. While it is built
 * it ties short labels to the events of these features, and only then enters the game. Tests can
 * read state through the static accessors, which ask the game for the model or system on each call
 * instead of keeping a copy.
 */
#pragma once
#include "../PlayerTest.h"
#include "features/heroes/pets/PetCommands.h"
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/runes/RuneCommands.h"
#include "features/heroes/runes/RuneModel.h"
#include "features/heroes/runes/RuneSystem.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "features/heroes/talents/TalentModel.h"
#include "game/interfaces/heroes/pets/PetEvents.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"

namespace App::Runtime::Modules {

struct GrowthTest : PlayerTest {
  GrowthTest() : PlayerTest({AddCommanders, AddHeroes, AddPets, AddRunes, AddTalents}) {
    Listen<RuneDivinationSuccessEvent>("drawn");
    Listen<RuneDressEvent>("worn");
    Listen<RuneDecomposeEvent>("decomposed");
    Listen<GetRuneDecomposeRewardEvent>("reward");
    Listen<RuneViewDivinationEvent>("next");
    Listen<RuneAutoDivinationOpenStateChangeEvent>("switched");
    Listen<RuneUpgradeDivinerLevelEvent>("upgrade");
    Listen<RuneReduceDivinerUpgradeLevelTimeEvent>("sooner");
    Listen<RuneDivinerUpgradeEndEvent>("upgraded");
    Listen<RuneRefreshTimeEvent>("day");
    Listen<PetGoIntoBattleEvent>("battle");
    Listen<PetGoOffBattleEvent>("rest");
    Listen<PetUpgradeStarEvent>("star");
    Listen<TalentRefreshViewEvent>("talent");
    // These two keep what the event carries, because the message or the name of the pop-up tells
    // one case from another.
    Game().RegisterEvent<PetSystemTipsEvent>([this](const auto& e) { told.push_back(e.Message); });
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
    // Entering comes last, so that events raised by it already find their listeners.
    Enter();
  }

  static constexpr int32_t Gold = 100001, Stone = 100041, Fire = 100022, Moon = 100042, Sun = 100043, Dragon = 1,
                           Owl = 2;
  static IRuneModel& Runes() { return *Game().GetModel<IRuneModel>(); }
  static IRuneSystem& Diviner() { return *Game().GetSystem<IRuneSystem>(); }
  static const RuneSystemDataDbModel& RuneData() { return *Runes().GetRuneSystemData(); }
  // The pointer is dereferenced unchecked, so the id must be one that the model holds.
  static const Protobuf::PetDbModelPb& Pet(int32_t id) { return *Game().GetModel<IPetModel>()->GetPetData(id); }
};

}  // namespace App::Runtime::Modules
