#pragma once
#include "game/interfaces/commander/CommanderDbModel.h"

/// Events about commanders, on the architecture's bus. They carry the record as it is after the change.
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
