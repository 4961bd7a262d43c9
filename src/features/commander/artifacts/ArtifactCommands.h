/*
 * Turns the actions of the artifact screens into command objects that pass straight through to
 * IArtifactSystem. They check nothing themselves: the system decides whether to send a request,
 * and the outcome arrives later as an event, not as a result of the command.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"

/// Commands sent by the artifact screens.
namespace App::Runtime::GameLogic {

// Without a default constructor, and with the constructor inherited below, a derived command can't
// be created without an id.
struct ArtifactCommand : Brook::Runtime::AbstractCommand {
  explicit ArtifactCommand(int32_t artifactId) : ArtifactId(artifactId) {}
  int32_t ArtifactId;
};
struct ArtifactToBattleCommand : ArtifactCommand {
  using ArtifactCommand::ArtifactCommand;
  void OnExecute() { GetSystem<Modules::IArtifactSystem>()->GoIntoBattle(ArtifactId); }
};
struct RemoveArtifactFromBattleCommand : ArtifactCommand {
  using ArtifactCommand::ArtifactCommand;
  void OnExecute() { GetSystem<Modules::IArtifactSystem>()->RemoveFromBattle(ArtifactId); }
};
struct ArtifactUpLevelCommand : ArtifactCommand {
  using ArtifactCommand::ArtifactCommand;
  void OnExecute() { GetSystem<Modules::IArtifactSystem>()->ArtifactUpLevel(ArtifactId); }
};
struct ArtifactUpStarCommand : ArtifactCommand {
  using ArtifactCommand::ArtifactCommand;
  void OnExecute() { GetSystem<Modules::IArtifactSystem>()->ArtifactUpStar(ArtifactId); }
};
// Concerns the flag for new artifacts as a whole, so it carries no id.
struct EnterArtifactCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::IArtifactSystem>()->EnterArtifact(); }
};

}  // namespace App::Runtime::GameLogic
