#pragma once
#include "features/commander/CommanderDbModel.h"

/// What happens to commanders, on the architecture's bus. Events carry the record as it is after the change.
namespace App::Runtime::Modules {

struct CommanderUpgradeLevelEvent {
  CommanderDbModel Commander;
};
struct CommanderUpgradeStarEvent {
  CommanderDbModel Commander;
};
struct CommanderGoIntoBattleEvent {
  CommanderDbModel Commander;
};
struct CommanderSkinSwitchEvent {
  CommanderDbModel Commander;
};
struct CommanderSkinUpgradeStarEvent {
  CommanderDbModel Commander;
};
struct CommanderSystemTipsEvent {
  std::string Message;
};

}  // namespace App::Runtime::Modules
