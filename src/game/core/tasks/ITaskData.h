#pragma once
#include <string>

#include "config/economy/Tasks.h"

namespace App::Runtime::Modules {

/// One line of a list of tasks, whichever feature sets them.
class ITaskData {
 public:
  virtual ~ITaskData() = default;
  virtual int32_t Id() const = 0;
  virtual std::string Desc() const = 0;  // in the player's language
  virtual Cfg::SpriteAtlasData BgRes() const = 0;
  virtual const Cfg::item::Simple& Reward() const = 0;
  virtual int32_t Progress() const = 0;
  virtual int32_t TargetProgress() const = 0;
  virtual bool CanReceiveReward() const = 0;
  virtual bool IsReceive() const = 0;  // there is nothing left to claim
  /// Whether the player can be led to the screen where this is done.
  virtual bool CanJump() const = 0;
  virtual const Cfg::Task::TaskConType& Condition() const = 0;
};

}  // namespace App::Runtime::Modules
