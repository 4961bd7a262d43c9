/*
 * Offers reward claiming as a system behind an interface and as a command that forwards to it.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/tutorial/IGuideTaskSystem.h"

namespace App::Runtime::Modules {

class GuideTaskSystem : public Brook::Runtime::AbstractSystem, public IGuideTaskSystem {
 public:
  void ReceiveReward() override;
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::GameLogic::GuideTask {

struct ReceiveGuideTaskRewardCommand : Brook::Runtime::AbstractCommand {
  // Throws if nothing is registered under the interface, as `->` needs a found object.
  void OnExecute() { GetSystem<Modules::IGuideTaskSystem>()->ReceiveReward(); }
};

}  // namespace App::Runtime::GameLogic::GuideTask
