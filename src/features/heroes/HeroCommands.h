/*
 * Carries the wish to raise a hero's level to the hero system. The command holds its own copy of
 * the record, so the pointer it passes on doesn't depend on the caller's record.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/heroes/HeroDbModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

namespace App::Runtime::GameLogic {

struct HeroUpgradeLevelCommand : Brook::Runtime::AbstractCommand {
  explicit HeroUpgradeLevelCommand(const Modules::HeroDbModel& hero) : Hero(hero) {}
  void OnExecute() { GetSystem<Modules::IHeroSystem>()->UpgradeLevel(&Hero); }
  Modules::HeroDbModel Hero;
};

}  // namespace App::Runtime::GameLogic
