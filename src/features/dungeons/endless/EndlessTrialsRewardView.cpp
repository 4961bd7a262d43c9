/*
 * Shows the weekly rank rewards and lets the player claim last week's. The claim runs in the
 * system, which sends EndlessTrialsRefreshViewEvent when it succeeds, and this screen then redraws
 * from the model.
 */
#include "features/dungeons/endless/EndlessTrialsRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/endless/EndlessTrialsEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsSystem.h"

namespace App::Runtime::View {

using namespace Modules;

void EndlessTrialsRewardView::OnCreate() {
  Ui().panel->ReceiveBtn->SetRedDotListener(RedDotPaths::ENDLESSTRIALS_REWARD);
  WhileOpen<EndlessTrialsRefreshViewEvent>(*this, [this] { RefreshView(); });
}

void EndlessTrialsRewardView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  RefreshView();
}

void EndlessTrialsRewardView::RefreshView() {
  // Refers into the model, but only during this call; the panel's callback doesn't capture it.
  const RankReward& reward = GetModel<IEndlessTrialsModel>()->WeeklyReward();
  Ui().panel->Set(FormatRankRewards(Rows().EndlessTrialsReward.DataList()), reward,
                  [this] { GetSystem<IEndlessTrialsSystem>()->ReceivedWeeklyReward().Forget(); });
  // A claimed reward disables the button here, whereas the dragon's screen hides its button when
  // there is nothing to win.
  if (reward.IsReceived) Ui().panel->ReceiveBtn->SetInteractable(false);
}

}  // namespace App::Runtime::View
