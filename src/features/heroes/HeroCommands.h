#pragma once
#include "features/heroes/HeroDbModel.h"
#include "features/heroes/IHeroSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::GameLogic {

struct HeroUpgradeLevelCommand : Brook::Runtime::AbstractCommand {
  explicit HeroUpgradeLevelCommand(const Modules::HeroDbModel& hero) : Hero(hero) {}
  void OnExecute() { GetSystem<Modules::IHeroSystem>()->UpgradeLevel(&Hero); }
  Modules::HeroDbModel Hero;
};

}  // namespace App::Runtime::GameLogic
