/*
 * Fills two screens of the lucky draw: its tasks, and its rules with the probabilities. The task
 * list is rebuilt from the open activity each time the screen is shown or the tasks change, and a
 * claim goes to the system, not to the list. The rule screen gets its text and pool ids as
 * parameters, but consults the open activity to see which prizes can still be drawn.
 */
#include "features/activities/draws/screens/LuckyDrawInfoViews.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/IOpActivityLuckyDrawSystem.h"
#include "features/activities/OperationActivityEvents.h"
#include "features/activities/draws/LuckyDrawTaskData.h"
#include "features/activities/draws/screens/LuckyDrawItems.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/ListAdapter.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {

using namespace Modules;

void LuckyDrawTaskView::OnCreate() {
  Ui().generalBack->Set([this] { Close(); });
  Ui().generalResBar->Set();
  // An update while the player is reading must not throw the list back to its start, hence true.
  WhileOpen<GameLogic::OperationActivity::UpdateLuckyDrawTaskDataEvent>(*this, [this] { RefreshTask(true); });
}

void LuckyDrawTaskView::RefreshTask(bool keepPosition) {
  std::vector<TaskItemData> rows;
  // Without an open activity the rows stay empty, and the list is cleared.
  if (const auto* activity = GetModel<OpActivityLuckyDrawModel>()->FindOpen())
    for (const auto* row : activity->LuckyDrawTaskCfgs())
      rows.push_back({.Task = std::make_shared<LuckyDrawTaskData>(activity->ActivityTaskData, *row),
                      .OnReceiveReward =
                          [this](const ITaskData& task) {
                            GetSystem<IOpActivityLuckyDrawSystem>()->ReceivedActivityTaskReward(task.Id());
                          },
                      .ParentViewType = typeid(LuckyDrawTaskView)});
  // What can be claimed, what has begun, the others, and what is done.
  std::ranges::sort(rows, {}, [](const TaskItemData& row) {
    const ITaskData& task = *row.Task;
    // False sorts before true, which is why CanReceiveReward is negated. A claimable task yields
    // (false, false, ...), one with progress 2 (false, true, false), an untouched one (false,
    // true, true), and a claimed one begins with true. The id keeps equal tasks in a fixed order.
    return std::tuple(task.IsReceive(), !task.CanReceiveReward(), task.Progress() < 1, task.Id());
  });
  ListAdapter<TaskItem, TaskItemData>::On(*Ui().commonListAdapter).SetItems(std::move(rows), keepPosition);
}

void LuckyDrawRuleView::OnShow() {
  Ui().txtRule->text = LocalModel::SwitchLanguage(Params().ActivityHelptext);
  std::vector<const Cfg::LuckyDrawPoolCfg*> pools;
  const auto* activity = GetModel<OpActivityLuckyDrawModel>()->FindOpen();
  // What is used up is not drawn any more, so the others come more often.
  auto weight = [&](const Cfg::LuckyDrawPoolCfg& pool) {
    // Without an open activity nothing is known to be used up, so each prize keeps its full
    // weight.
    return !activity || activity->GetPoolIsCanDraw(pool).first ? static_cast<double>(pool.Weight) : 0;
  };
  double total = 0;
  // Ids without a row in the table are left out of both the list and the total.
  for (int32_t id : Params().LuckyDrawPools)
    if (const auto* pool = Kestrel::App::Config::ConfigManager::Tables()->TbLuckyDrawPool.GetOrDefault(id)) {
      pools.push_back(pool);
      total += weight(*pool);
    }
  std::vector<LuckyDrawRuleItemViewModel> rates;
  // Needs the complete total, hence the second loop. With weights 50, 30 and 20, the last used up,
  // the total is 80 and the rates are 0.625, 0.375 and 0; the used up prize stays in the list.
  for (const auto* pool : pools) rates.push_back({pool->Reward, weight(*pool) / total});
  ListAdapter<LuckyDrawRuleItem, LuckyDrawRuleItemViewModel>::On(*Ui().commonListAdapter).SetItems(std::move(rates));
  Ui().tags->Init({{.Name = "规则", .OnToggleIsOn = [this] { ShowRates(false); }},
                   {.Name = "概率公示", .OnToggleIsOn = [this] { ShowRates(true); }}});
  // The tabs must have been set up by Init before one can be chosen.
  Ui().tags->SetToggle(0);
}

void LuckyDrawRuleView::ShowRates(bool shown) {
  Ui().goRule->SetActive(!shown);
  Ui().goRate->SetActive(shown);
}

}  // namespace App::Runtime::View
