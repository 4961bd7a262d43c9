/*
 * Declares the login reward system and the two commands through which screens reach it. The same
 * object serves as the daily task and as a source of popups.
 */
#pragma once
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "features/shop/gifts/IGiftPackSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

class SevenDayLoginSystem : public Brook::Runtime::AbstractSystem,
                            public ISevenDayLoginSystem,
                            public IDailyScheduledTask,
                            public ICollectPushPopupData {
 public:
  void EnterNewDay() override;
  void ReceiveReward() override;
  bool HasReward() const override;

  // The daily schedule takes the same path as the screen's command. An extra run does no harm,
  // because EnterNewDay compares the days before it sends anything.
  void Execute() override { EnterNewDay(); }
  std::vector<PushPopupData> CollectPushPopupData() override;

 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::GameLogic {

// Lets a screen ask for the reward without holding the system. The checks stay in ReceiveReward.
struct SevenDayLoginReceiveRewardCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::ISevenDayLoginSystem>()->ReceiveReward(); }
};
struct SevenDayLoginEnterNewDayCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::ISevenDayLoginSystem>()->EnterNewDay(); }
};

}  // namespace App::Runtime::GameLogic
