/*
 * Carries the player's choices from the screens in two steps. A click command just announces the
 * chosen id as an event, so that screens can react to it; a replace or rename command passes the
 * request on to IIndividuationSystem.
 */
#pragma once
#include "features/looks/IIndividuationSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/looks/IndividuationEvents.h"

/// Commands sent by the screens of the player's looks.
namespace App::Runtime::GameLogic::Individuation {

struct ChangePlayerNameCommand : Brook::Runtime::AbstractCommand {
  explicit ChangePlayerNameCommand(std::string name) : Name(std::move(name)) {}
  void OnExecute() { GetSystem<Modules::IIndividuationSystem>()->Rename(Name); }
  std::string Name;
};

// Holds the id for the commands below, which inherit its constructor and add their own OnExecute.
struct LookCommand : Brook::Runtime::AbstractCommand {
  explicit LookCommand(int32_t id) : Id(id) {}
  int32_t Id;
};
// Choosing an entry changes nothing yet; the look is replaced by a separate command.
struct HeadPortraitClickCommand : LookCommand {
  using LookCommand::LookCommand;
  void OnExecute() { SendEvent(HeadPortraitClickEvent{Id}); }
};
struct HeadFrameClickCommand : LookCommand {
  using LookCommand::LookCommand;
  void OnExecute() { SendEvent(HeadFrameClickEvent{Id}); }
};
struct NickNameClickCommand : LookCommand {
  using LookCommand::LookCommand;
  void OnExecute() { SendEvent(NickNameClickEvent{Id}); }
};
struct ReplaceHeadPortraitCommonad : LookCommand {
  using LookCommand::LookCommand;
  // Passes an empty callback, which would throw if it were called, so the system has to test it
  // first. The same holds for the head frame below.
  void OnExecute() { GetSystem<Modules::IIndividuationSystem>()->ReplaceHeadPortrait(Id, {}); }
};
struct ReplaceHeadFrameCommonad : LookCommand {
  using LookCommand::LookCommand;
  void OnExecute() { GetSystem<Modules::IIndividuationSystem>()->ReplaceHeadFrame(Id, {}); }
};
struct ReplaceNickNameCommonad : LookCommand {
  using LookCommand::LookCommand;
  void OnExecute() { GetSystem<Modules::IIndividuationSystem>()->ReplaceNickName(Id); }
};

}  // namespace App::Runtime::GameLogic::Individuation
