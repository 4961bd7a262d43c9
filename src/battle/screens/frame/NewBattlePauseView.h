#pragma once
#include "battle/screens/frame/StatisticsViewCtrl.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct NewBattlePauseController : UIController {
  Engine::Ref<GeneralButton> genBtnLeave, genBtnResume;
  Engine::Ref<StatisticsViewCtrl> statisticsViewCtrl;
  Engine::Ref<GeneralListAdapter> generalGridAdapter;
  Engine::Ref<Engine::Text> txtPauseTitle, txtRewaedTitle, txtDamageCount, txtNoReward;
};
BOOST_DESCRIBE_STRUCT(NewBattlePauseController, (UIController),
                      (genBtnLeave, genBtnResume, statisticsViewCtrl, generalGridAdapter, txtPauseTitle, txtRewaedTitle,
                       txtDamageCount, txtNoReward))

/// Shows the rewards so far, and asks whether to continue. Whoever opens it has paused the battle with `s_pasue`.
class NewBattlePauseView : public Screen<NewBattlePauseController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  Engine::Task<> ShowDropReward();
};

}  // namespace App::Runtime::View
