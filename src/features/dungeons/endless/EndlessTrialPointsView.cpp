/*
 * Lists the rewards for points as a chain of progress bars, each covering the stretch from the
 * previous reward to its own. RefreshUI passes only row ids to the list, and each cell looks up
 * its row and the player's points in Set. The refresh event redraws in place, while opening the
 * screen scrolls to the last reward reached.
 */
#include "features/dungeons/endless/EndlessTrialPointsView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/endless/EndlessTrialsEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsSystem.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;

void EndlessTrialPointsItem::Set(int32_t step) {
  const auto& steps = Rows().EndlessTrialPointsReward.DataList();
  auto row = std::ranges::find(steps, step, &Cfg::EndlessTrialPointsRewardCfg::Id);
  // An unknown id leaves the cell as it was.
  if (row == steps.end()) return;
  const auto& model = *GetModel<IEndlessTrialsModel>();
  // Starting at the previous row's points needs a table sorted by points.
  int32_t points = model.GetPoint(), before = row == steps.begin() ? 0 : std::prev(row)->Point;
  bool isReached = points >= row->Point;
  // With 100 for the previous reward, 250 for this one and 180 points, the bar stands at 80 of
  // 150.
  Slider->SetNoExceed(std::max(points - before, 0), row->Point - before);
  Slider->txtProgress->text = "";  // `txtPoint1` shows the total on the bar
  txtPoint->text = std::to_string(row->Point);
  txtPoint1->text = std::to_string(points);
  PointGo->SetActive(isReached);
  PointGo1->SetActive(!isReached);
  Lock->SetActive(!isReached);
  bg->sprite = isReached ? bgOpen : bgLock;
  // Exactly 250 points would mark this row and not the next; with 0 points the first row stays
  // unmarked.
  HandGo->SetActive(points > before && points <= row->Point);  // marks the player's position
  // Has to be read after SetNoExceed, or the marker would follow the bar's former fill.
  float part = Slider->imgProgress->fillAmount;
  HandGo->Rect()->SetAnchors({part, 0}, {part, 0});
  for (auto [cell, reward] : ShowEach(*RewardsRoot, row->Reward))
    cell.Get<GeneralItem>()->Set(
        {.ItemId = reward.Id, .ItemCount = reward.Num, .ShowReceived = model.IsGetPointsReward(step)});
}

void EndlessTrialPointsView::OnCreate() {
  Ui().resBar->Set(std::array{Cfg::ItemType::Energy, Cfg::ItemType::Sunlight, Cfg::ItemType::Gem});
  Ui().btnClaim->Init("一键领取", [this] { GetSystem<IEndlessTrialsSystem>()->ReceivedReward().Forget(); });
  WhileOpen<EndlessTrialsRefreshViewEvent>(*this, [this] { RefreshUI(true); });
}

void EndlessTrialPointsView::OnShow() {
  Ui().dungeonCommonTitle->Set("积分奖励", Rows().EndlessTrialsSetting->PointRule);
  Ui().btnBack->Set([this] { Close(); });
  RefreshUI(false);
}

void EndlessTrialPointsView::RefreshUI(bool keepPosition) {
  std::vector<int32_t> steps;
  int reached = 0;
  for (const auto& row : Rows().EndlessTrialPointsReward.DataList()) {
    steps.push_back(row.Id);
    reached += row.Point <= GetModel<IEndlessTrialsModel>()->GetPoint();
  }
  ListAdapter<EndlessTrialPointsItem, int32_t>::On(*Ui().EndlessTrialPointsViewListAdapter)
      .SetItems(std::move(steps), keepPosition);
  // With 3 rewards reached this scrolls to index 2, the last of them; with none, to the top.
  if (!keepPosition) Ui().EndlessTrialPointsViewListAdapter->ScrollTo(std::max(reached - 1, 0));
  Ui().btnClaim->SetInteractable(GetSystem<IEndlessTrialsSystem>()->IsCanPointsReward());
}

}  // namespace App::Runtime::View
