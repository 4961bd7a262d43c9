/*
 * Turns a player's action on a commander into one call of the commander system. Each command
 * carries the commander it is about and passes it on when executed; checks and requests are left
 * to the system.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/commander/ICommanderSystem.h"

/// Commands sent by the commander screens.
namespace App::Runtime::GameLogic {

// Holds a copy of the record, so a server reply that changes the model doesn't alter a command
// already made. The system's checks see the level and star as they were when the command was
// built.
struct CommanderCommand : Brook::Runtime::AbstractCommand {
  explicit CommanderCommand(const Modules::CommanderDbModel& commander) : Commander(commander) {}
  Modules::CommanderDbModel Commander;
};
struct CommanderUpgradeLevelCommand : CommanderCommand {
  using CommanderCommand::CommanderCommand;
  void OnExecute() { GetSystem<Modules::ICommanderSystem>()->UpgradeLevel(Commander); }
};
struct CommanderUpgradeStarCommand : CommanderCommand {
  using CommanderCommand::CommanderCommand;
  void OnExecute() { GetSystem<Modules::ICommanderSystem>()->UpgradeStar(Commander); }
};
struct CommanderGoToBattleCommand : CommanderCommand {
  using CommanderCommand::CommanderCommand;
  void OnExecute() { GetSystem<Modules::ICommanderSystem>()->GoIntoBattle(Commander); }
};
struct CommanderSkinSwitchCommand : CommanderCommand {
  using CommanderCommand::CommanderCommand;
  void OnExecute() { GetSystem<Modules::ICommanderSystem>()->SkinSwitch(Commander); }
};
struct CommanderSkinUpgradeStarCommand : CommanderCommand {
  using CommanderCommand::CommanderCommand;
  void OnExecute() { GetSystem<Modules::ICommanderSystem>()->SkinUpgradeStar(Commander); }
};

}  // namespace App::Runtime::GameLogic
