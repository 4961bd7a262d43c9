#pragma once
#include <map>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

class WxGameActivityModel : public Brook::Runtime::AbstractModel, public IClearData {
 public:
  int32_t InviteFriendCount = 0;
  bool IsEnterWxGameClub = false;  // whether its reward was claimed
  int64_t LastLoginTime = 0;       // Unix seconds: when the server last began a day for these activities

  bool IsTaskReceived(int32_t taskId) const {
    auto task = received_.find(taskId);
    return task != received_.end() && task->second;
  }
  void SetTaskReceived(int32_t taskId, int32_t status) { received_[taskId] = status == 1; }

  void ClearData() override {
    InviteFriendCount = 0;
    IsEnterWxGameClub = false;
    LastLoginTime = 0;
    received_.clear();
  }

 private:
  std::map<int32_t, bool> received_;
};

}  // namespace App::Runtime::Modules
