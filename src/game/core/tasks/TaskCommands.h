/*
 * Small commands that carry a screen's request to `ITaskSystem`, so that screens needn't call it
 * themselves. Each holds just its arguments and leaves the checks to the system.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/tasks/ITaskSystem.h"

/// What the screens that list tasks send.
namespace App::Runtime::GameLogic::Task {

struct ReceiveTaskRewardCommand : Brook::Runtime::AbstractCommand {
  explicit ReceiveTaskRewardCommand(int32_t id) : Id(id) {}
  void OnExecute() { GetSystem<Modules::ITaskSystem>()->ReceiveReward(Id); }
  int32_t Id;
};

struct OneKeyReceiveTaskRewardCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::ITaskSystem>()->OneKeyReceiveReward(); }
};

struct JumpToTargetViewCommand : Brook::Runtime::AbstractCommand {
  explicit JumpToTargetViewCommand(const Cfg::Task::TaskConType& type, std::vector<std::type_index> closeViews = {})
      : Type(type), CloseViews(std::move(closeViews)) {}
  void OnExecute() { GetSystem<Modules::ITaskSystem>()->JumpToView(Type, CloseViews); }
  // A reference, not a copy: the condition has to live until the command has been executed.
  const Cfg::Task::TaskConType& Type;
  std::vector<std::type_index> CloseViews;
};

struct ShareGameCommand : Brook::Runtime::AbstractCommand {
  // The id is read from the player model on execution, so the sender needn't know it.
  void OnExecute() { GetSystem<Modules::ITaskSystem>()->ShareGame(GetModel<Modules::IPlayerModel>()->PlayerId()); }
};

}  // namespace App::Runtime::GameLogic::Task
