/*
 * Runs the pause screen: it shows damage statistics at once and fetches the rewards so far in the
 * background, then either leaves the level or resumes the clock.
 */
#include "battle/screens/frame/NewBattlePauseView.h"

#include "battle/core/BattleEvents.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace App::Runtime::View {

using namespace Fight;

void NewBattlePauseView::OnCreate() {
  Ui().genBtnLeave->Init("退出关卡", [this] {
    Close();
    Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
  });
  Ui().genBtnResume->Init("继续战斗", [this] {
    // Must name the same reason as the pause did, or that pause would stay in force.
    Battle::Current().Clock.Resume(TimeScalePause::s_pasue);
    Close();
  });
}

void NewBattlePauseView::OnShow() {
  Ui().statisticsViewCtrl->Show();
  // Clears what an earlier opening left, and hides the note until the answer proves that there are
  // no rewards.
  Ui().generalGridAdapter->SetItems({});
  Ui().txtNoReward->Object().SetActive(false);
  Engine::Start(this, [this] { return ShowDropReward(); }).Forget();
}

Engine::Task<> NewBattlePauseView::ShowDropReward() {
  // Created before the wait, so that afterwards it can tell whether the battle is still the same.
  SameBattle same;
  auto items = co_await GetSystem<BattleSystem>()->GetCurDropRewardList();
  if (!IsOpen() || !same) co_return;
  Ui().txtNoReward->Object().SetActive(items.empty());
  Ui().generalGridAdapter->SetItems(std::move(items));
}

}  // namespace App::Runtime::View
