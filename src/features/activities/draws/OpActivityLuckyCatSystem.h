/*
 * Declares the lucky cat's system, which subscribes to the server's task messages in OnInit and
 * afterwards answers from the model, sending events through Tell whenever progress or draws
 * change.
 */
#pragma once
#include "features/activities/draws/IOpActivityLuckyCatSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class OpActivityLuckyCatSystem : public Brook::Runtime::AbstractSystem, public IOpActivityLuckyCatSystem {
 public:
  bool HasActivity() const override;
  bool CanDraw() const override;
  void GetReward(int32_t activityId, int32_t timesId, int32_t multipleId, std::function<void()> onDone) override;

 protected:
  void OnInit() override;

 private:
  /// Makes screens and red dots update.
  void Tell();
};

}  // namespace App::Runtime::Modules
