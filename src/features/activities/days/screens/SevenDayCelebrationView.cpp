/*
 * Shows one celebration with its days, the tasks or packages of the chosen day, and the prizes
 * along the progress bar. OnShow picks the celebration and the day, and the Refresh methods then
 * redraw their parts from the model and the tables. Taps call the system, which sends events once
 * the data has changed, and those events bring the screen back to its Refresh methods. The fields
 * for celebration, day and tab have to be set before a refresh, because the methods read them
 * instead of taking parameters.
 */
#include "features/activities/days/screens/SevenDayCelebrationView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Commanders.h"
#include "engine/base/Lists.h"
#include "features/activities/days/SevenDayCelebrationTask.h"
#include "game/core/loading/ImageUtility.h"
#include "game/core/loading/SkeletonUtility.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/CommanderViewParams.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {

using namespace Modules;
using RedDotPaths::SEVEN_DAY_CELEBRATION;

void SevenDayCelebrationView::OnCreate() {
  Ui().TagToggles->Init({{.Name = "目标任务", .OnToggleIsOn = [this] { ShowTab(true); }},
                         {.Name = "福利礼包", .OnToggleIsOn = [this] { ShowTab(false); }}});
  // Reads the tabs after Init has set them up. The second one is the packages tab, and its icon is
  // replaced by a chest.
  auto tabs = ShownChildren(Ui().TagToggles->Object());
  ShowSprite(*tabs[1]->Find("icon")->Get<Engine::Image>(), FindSprite({"Icons", "Chest"}));
  Ui().BackBtn->Set([this] { Close(); }, {}, false, true);

  // These events can change tasks, points or packages, so they share the full refresh. A claimed
  // prize, below, changes only the prizes.
  WhileOpen<ReceiveSevenDayCelebrationTaskRewardEvent, BuySevenDayCelebrationWelfareRewardEvent,
            RefreshNewDayDataEvent>(*this, [this] { OnNewDay(); });
  WhileOpen<ReceiveSevenDayCelebrationNodeRewardEvent>(*this, [this] { RefreshNodes(); });
}

const Cfg::SevenCelebrationDataCfg* SevenDayCelebrationView::Row() const {
  return Rows().TbSevenCelebrationData.GetOrDefault(celebrationId_);
}

void SevenDayCelebrationView::OnShow() {
  const ISevenDayCelebrationModel& model = *GetModel<ISevenDayCelebrationModel>();
  // The id is kept for as long as the screen is shown, so OnNewDay can tell when this very
  // celebration has ended. It has to be set before Row is called.
  celebrationId_ = model.CelebrationId();
  curDay_ = selectDay_ = model.CurDay();
  const auto* row = Row();
  // Without a row there is nothing to draw, so the screen closes before the header uses it.
  if (!row) return Close();
  Ui().ResBar->Set();
  RefreshHeader(*row);
  RefreshNodes();
  // OnShow doesn't fill the lists itself: that is left to the tab's callback, ShowTab, which needs
  // selectDay_ to be set already.
  Ui().TagToggles->SetToggle(0);
  RefreshDays();
  Ui().Countdown->Backward(static_cast<int64_t>(model.EndTime().ToUnixTime()));
}

void SevenDayCelebrationView::RefreshHeader(const Cfg::SevenCelebrationDataCfg& row) {
  ImageUtility::LoadImageSpriteByRes(Ui().Bg, row.BgTop);
  ImageUtility::LoadImageSpriteByRes(Ui().DescImage, row.DescImage);
  Ui().Desc1->text = Text(row.Desc1);
  Ui().Desc11->text = Text(row.Desc11);
  Ui().Desc2->text = Text(row.Desc2);
  Ui().Desc22->text = Text(row.Desc22);
  const auto* commander = Rows().TbCommander.GetOrDefault(row.CommanderId);
  // Without a commander the picture and its preview button are hidden, and the method ends before
  // it reads the commander's animation.
  Ui().BigReward->Object().SetActive(commander);
  Ui().BigRewardPreviewBtn->Object().SetActive(commander);
  Ui().BigRewardName->text = NameOf(commander);
  if (!commander) return;
  SkeletonUtility::LoadSkeletonDataAssetAndPlay(Ui().BigReward, commander->SpineRes, "idle", true);
  // Takes the id by value, so the click doesn't depend on the row reference.
  Ui().BigRewardPreviewBtn->SetClick(
      [id = row.CommanderId] { ViewUtility::OpenView("CommanderView", CommanderViewParam{id}).Forget(); });
}

void SevenDayCelebrationView::RefreshNodes() {
  const ISevenDayCelebrationModel& model = *GetModel<ISevenDayCelebrationModel>();
  std::vector<const Cfg::SevenDayCelebrationNodeRewardCfg*> rows;
  // Starts at 1 so that share never divides by zero, even if the celebration has no prizes.
  int32_t last = 1;
  for (const auto& row : Rows().TbSevenDayCelebrationNodeReward.DataList())
    if (row.CelebrationId == celebrationId_) {
      rows.push_back(&row);
      last = std::max(last, row.TargetNode);
    }
  // The highest target is the full bar. With targets 20, 60 and 100, a count of 40 fills 0.4 of
  // the background's width, and the first prize stands at 0.2.
  auto share = [last](int32_t points) { return static_cast<float>(points) / static_cast<float>(last); };
  Ui().ProcessValue->text = std::to_string(model.TaskCount());
  Ui().ProcessBarFg->Rect()->SetSize(Engine::Axis::Horizontal,
                                     Ui().ProcessBarBg->Rect()->Size().x * share(model.TaskCount()));
  for (auto [node, row] : ShowEach(*Ui().NodeItemList, rows)) {
    int32_t id = row->Id;
    node.Get<SevenDayCelebrationNodeItem>()->SetData(
        {.Cfg = row,
         .Place = share(row->TargetNode),
         .IsReached = model.TaskCount() >= row->TargetNode,
         .IsReceived = model.NodeRewardReceiveState().contains(id),
         .CanReceive = model.CanReceiveNodeReward(id),
         .RedDotKey = fmt::format("{}/Node{}", SEVEN_DAY_CELEBRATION, id),
         .OnReceive = [this, id] {
           GetSystem<ISevenDayCelebrationSystem>()->ReceiveSevenDayCelebrationNodeReward(id);
         }});
  }
}

void SevenDayCelebrationView::RefreshDays() {
  const auto* row = Row();
  std::vector<SevenDayCelebrationDayData> days;
  // Days are numbered from 1 within the celebration, whatever its StartDay: a row from 8 to 14
  // gives 14 - 8 + 1 = 7 days, numbered 1 to 7. Without a row the list is empty.
  for (int32_t day = 1; row && day <= row->EndDay - row->StartDay + 1; ++day)
    days.push_back({.Day = day,
                    .CurDay = curDay_,
                    .SelectDay = selectDay_,
                    .DataCfg = row,
                    .OnClick = [this, day] { SelectDay(day); },
                    .RedDotKey = fmt::format("{}/Day{}", SEVEN_DAY_CELEBRATION, day)});
  ListAdapter<SevenDayCelebrationDayItem, SevenDayCelebrationDayData>::On(*Ui().DaysListAdapter)
      .SetItems(std::move(days));
  constexpr int32_t before = 3;  // days to keep visible, up to the selected one
  // Day 5 scrolls to index 2, which is day 3, so days 3 to 5 are in view. Day 2 would give -1 and
  // is held at 0.
  Ui().DaysListAdapter->ScrollTo(std::max(selectDay_ - before, 0));
  // The dot on the tasks tab belongs to the chosen day, so it has to be bound again whenever that
  // day changes.
  Ui().TagToggles->UpdateRedDotListener(0, fmt::format("{}/Day{}/Task", SEVEN_DAY_CELEBRATION, selectDay_));
}

// The day is stored first, since both refreshes read it. The lists don't keep their position,
// because their rows now belong to another day.
void SevenDayCelebrationView::SelectDay(int32_t day) {
  selectDay_ = day;
  RefreshDays();
  RefreshLists(false);
}

void SevenDayCelebrationView::ShowTab(bool isTasks) {
  isTasks_ = isTasks;
  RefreshLists(false);
}

// Only the visible list is filled. The other may hold old rows until its tab is opened, when
// ShowTab refreshes it.
void SevenDayCelebrationView::RefreshLists(bool keepPosition) {
  Ui().TaskListAdapter->Object().SetActive(isTasks_);
  Ui().WelfareListAdapter->Object().SetActive(!isTasks_);
  if (isTasks_)
    RefreshTasks(keepPosition);
  else
    RefreshWelfare(keepPosition);
}

void SevenDayCelebrationView::RefreshTasks(bool keepPosition) {
  const auto& told = GetModel<ISevenDayCelebrationModel>()->TaskDataRewardReceiveState();
  std::vector<TaskItemData> rows;
  for (const auto& row : Rows().TbSevenDayCelebrationTaskData.DataList()) {
    if (row.CelebrationId != celebrationId_ || row.Day != selectDay_) continue;
    // The task refers to the table's row but copies the progress, so this list has to be built
    // anew after each server update.
    rows.push_back({.Task = std::make_shared<SevenDayCelebrationTask>(row, Engine::At(told, row.Id)),
                    .OnReceiveReward =
                        [this](const ITaskData& task) {
                          GetSystem<ISevenDayCelebrationSystem>()->ReceiveSevenDayCelebrationTaskReward(task.Id());
                        },
                    .ParentViewType = typeid(SevenDayCelebrationView)});
  }
  // First the tasks that the server hasn't counted yet, then those that can be claimed; claimed ones come last.
  std::ranges::sort(rows, {}, [&told](const auto& row) {
    const ITaskData& task = *row.Task;
    // Tuples compare from left to right with false before true. A claimable task gives (true,
    // false, false), one in progress (true, false, true) and a claimed one (true, true, true). The
    // id settles ties, which keeps the order the same between refreshes.
    return std::tuple(told.contains(task.Id()), task.IsReceive(), !task.CanReceiveReward(), task.Id());
  });
  ListAdapter<TaskItem, TaskItemData>::On(*Ui().TaskListAdapter).SetItems(std::move(rows), keepPosition);
}

// Each entry points at its row in the table, while the bought flag is read from the model now and
// has to be refreshed after a purchase.
void SevenDayCelebrationView::RefreshWelfare(bool keepPosition) {
  std::vector<SevenDayCelebrationWelfareData> rows;
  for (const auto& row : Rows().TbSevenDayCelebrationWelfareReward.DataList())
    if (row.CelebrationId == celebrationId_ && row.Day == selectDay_)
      rows.push_back({.Cfg = &row,
                      .IsBuy = GetModel<ISevenDayCelebrationModel>()->GetWelfareRewardBuyState(row.Id),
                      .OnBuy = [this, id = row.Id] {
                        GetSystem<ISevenDayCelebrationSystem>()->BuySevenDayCelebrationWelfareReward(id);
                      }});
  ListAdapter<SevenDayCelebrationWelfareItem, SevenDayCelebrationWelfareData>::On(*Ui().WelfareListAdapter)
      .SetItems(std::move(rows), keepPosition);
}

// Also runs after task claims, purchases and task updates, not just at a change of day. The chosen
// day and the scroll position are therefore kept, and only the current day is read again.
void SevenDayCelebrationView::OnNewDay() {
  const ISevenDayCelebrationModel& model = *GetModel<ISevenDayCelebrationModel>();
  // The celebration may have ended while the screen was open.
  if (!model.IsCelebrationOpen(celebrationId_)) return Close();
  curDay_ = model.CurDay();
  RefreshDays();
  RefreshLists(true);
  RefreshNodes();
}

}  // namespace App::Runtime::View
