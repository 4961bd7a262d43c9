/*
 * Fills the task page with one row for each task of the current festival. RefreshTaskList joins
 * the task table with the model's counts and the bond table, and hands the rows to the list
 * adapter; SetData then draws a row. A claim goes out through the row's callback, and the list is
 * rebuilt when RefreshFestivalActivityTaskEvent comes.
 */
#include "features/activities/festival/screens/FestivalActivityTaskView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "config/units/Heroes.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "features/activities/festival/screens/FestivalTitle.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/festivals.pb.h"
#include "ui/kit/Labels.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/RankRewards.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void FestivalActivityTaskItem::SetData(const FestivalActivityTaskItemData& data) {
  const auto& task = *data.TaskCfg;
  const auto* bond = data.TaskBondCfg;
  title->text = bond && !bond->Name.empty() ? Text(bond->Name.front()) : "";
  ShowSprite(*bondIcon, bond ? FindSprite(bond->Icon) : nullptr);
  desc->text = Text(task.Desc);
  if (task.HeaderBg) ShowSprite(*headerBg, FindSprite(task.HeaderBg));
  if (task.ContentBg) ShowSprite(*contentBg, FindSprite(task.ContentBg));
  ShowItems(*itemRewardsRoot, task.Rewards);
  // Completions not yet claimed open the button, while the label counts what is left of the
  // maximum: with MaxTimes 5, 3 finished and 2 claimed, it shows 3 and one claim is possible now.
  bool canClaim = data.ClaimCount < data.FinishCount;
  claimBtn->Init(Labelled("剩余领取次数", task.MaxTimes - data.ClaimCount),
                 canClaim ? data.OnClaim : std::function<void()>());
  claimBtn->SetInteractable(canClaim);
}

void FestivalActivityTaskView::OnCreate() {
  // Rebuilding in place keeps the scroll position, so the list does not jump while the player is
  // claiming.
  WhileOpen<RefreshFestivalActivityTaskEvent, ClockStruckEvent>(*this, [this] { RefreshTaskList(true); });
}

void FestivalActivityTaskView::OnShow() {
  const IFestivalActivitySystem& festivals = *GetSystem<IFestivalActivitySystem>();
  if (const auto* festival = festivals.GetCurActivityCfg())
    ShowFestivalTitle(*festival, "任务", festivals.GetTaskRuleIntro(), *Ui().Title, *Ui().TitleBg, *Ui().IntroBtn);
  RefreshTaskList(false);
}

void FestivalActivityTaskView::RefreshTaskList(bool keepPosition) {
  const auto* festival = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
  if (!festival) return;
  const IFestivalActivityModel& model = *GetModel<IFestivalActivityModel>();
  std::vector<FestivalActivityTaskItemData> rows;
  for (const auto& row : Rows().FestivalActivityTask.DataList()) {
    if (row.ActivityID != festival->ID) continue;
    // A task that was never counted has no data and is listed with both counts at 0.
    const auto* task = model.GetTaskData(row.ID);
    rows.push_back(
        {.TaskCfg = &row,
         .TaskBondCfg = Rows().TbHeroBond.GetOrDefault(row.TaskType),
         .FinishCount = task ? task->finish_count() : 0,
         .ClaimCount = task ? task->claim_count() : 0,
         .OnClaim = [this, id = row.ID] { GetSystem<IFestivalActivitySystem>()->RequestClaimTaskReward(id); }});
  }
  ListAdapter<FestivalActivityTaskItem, FestivalActivityTaskItemData>::On(*Ui().TaskListAdapter)
      .SetItems(std::move(rows), keepPosition);
}

}  // namespace App::Runtime::View
