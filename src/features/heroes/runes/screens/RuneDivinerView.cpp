/*
 * Shows the diviner's level, the odds of each rune quality now and at the next level, and the
 * upgrade with its cost or its countdown. Refresh redraws the whole screen from the model, and
 * SetBottom only the upgrade part; the events received while the screen is open call one or the
 * other. A tick each second moves the countdown and, at 0, asks the rune system to refresh. The
 * upgrade button starts an upgrade, or opens the speed-up screen while one is running.
 */
#include "features/heroes/runes/screens/RuneDivinerView.h"

#include <numeric>

#include "engine/base/Format.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/RuneCommands.h"
#include "framework/base/extensions/ColorExtension.h"
#include "framework/base/extensions/NumberExtension.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;

// The result is never negative. It is also 0 when the time has run out but the data still says
// that an upgrade is running, so a caller that must tell this from no upgrade also checks the
// flag, as SetTitle does.
int64_t RemainingUpgradeTime(const IRuneModel& model) {
  const RuneSystemDataDbModel* data = model.GetRuneSystemData();
  if (!data || !data->IsUpdatingDivinerLevel) return 0;
  auto now = Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
  return std::max<int64_t>(0, data->DivinerUpgradeLevelEndTime - now);
}

// Used for both the time an upgrade will take and the countdown, so the two look alike.
static std::string UpgradeTimeText(int64_t seconds) {
  return Brook::ToCountdownTimeWithDay(seconds, Text("{0}d {1}h {2}m {3}s"));
}

void RuneQualityRateItem::Set(const IRuneModel& runeModel, const RuneQualityRateItemModel& model, bool hideBg) {
  auto percent = [&model](int32_t weight) {
    // A weight of 125 in a total of 1000 gives 12.5%. The lower bound of 1 avoids a division by
    // zero when all weights are 0.
    float rate = static_cast<float>(weight) / static_cast<float>(std::max(1, model.TotalRate)) * 100;
    return Engine::Format("{0}%", Brook::Round(rate, 2));
  };
  imgBgs->SetActive(!hideBg);
  if (const auto* quality = runeModel.GetRuneQualityCfg(model.Quality)) {
    // Without a configured color the widgets keep the one they have.
    if (!quality->Colors.empty()) {
      Engine::Color color = Kestrel::Core::Extensions::ToColor(quality->Colors[0]);
      for (auto* object : {imgBgs.Get(), band.Get()})
        for (auto* image : object->GetAllBelow<Engine::Image>(true)) image->color = color;
      txtQuality->color = color;
    }
    txtQuality->text = Text(quality->Name);
    ShowSprite(*imgStone, FindSprite(quality->HeaderBg));
  }
  txtCurLevelRate->text = percent(model.CurLevelWeight);
  txtNextLevelRate->text = percent(model.NextLevelWeight);
  // Marked only if the weight really grows; an equal weight shows no rise.
  goRises->SetActive(model.NextLevelWeight > model.CurLevelWeight);
}

void RuneDivinerView::OnCreate() {
  Ui().btnUpgrade->Init([this] { OnClickUpgrade(); });
  EachSecond(*this, [this] { SetUpgradeCountdown(); });
  // These events need only the bottom part redrawn. The end of an upgrade also affects the title
  // and the rates, so it gets a full refresh.
  WhileOpen<RuneUpgradeDivinerLevelEvent, RuneReduceDivinerUpgradeLevelTimeEvent>(*this, [this] { SetBottom(); });
  WhileOpen<RuneDivinerUpgradeEndEvent, UpdateItemDataEvent>(*this, [this] { Refresh(); });
  // Automatic divination may be running below this screen.
  WhileOpen<RuneDivinationSuccessEvent>(*this, [this] { SetBottom(); });
}

void RuneDivinerView::OnShow() { Refresh(); }

void RuneDivinerView::Refresh() {
  // The three setters below read the rune data without a check, so they must not run before it
  // exists.
  if (!GetModel<IRuneModel>()->GetRuneSystemData()) return;
  SetTitle();
  SetRuneQualityRateList();
  SetBottom();
}

void RuneDivinerView::SetTitle() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  const RuneSystemDataDbModel& data = *model.GetRuneSystemData();
  auto line = [](std::string_view name, int32_t level) { return Labelled(name, level); };
  // True from the moment the time runs out until the data no longer marks the upgrade as running.
  // The title doesn't show the level during that time.
  bool isOver = data.IsUpdatingDivinerLevel && RemainingUpgradeTime(model) == 0;
  Ui().txtTitle->text = isOver ? Text("品级颜色") : line("占卜师等级", data.DivinerLevel);
  Ui().txtCurLevel->text = line("当前等级", data.DivinerLevel);
  Ui().txtNextLevel->text =
      data.DivinerLevel < model.RuneDivinerMaxLevel() ? line("下一等级", data.DivinerLevel + 1) : Text("已满级");
}

void RuneDivinerView::SetRuneQualityRateList() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  int32_t level = model.GetRuneSystemData()->DivinerLevel;
  const auto* row = model.GetRuneDivinerLevelCfg(level);
  const auto* nextRow = model.GetRuneDivinerLevelCfg(level + 1);
  if (!row) return;
  const auto& now = row->RuneQualityWeightList;
  // Without a row for the next level the current weights stand in, so both columns show the same
  // rates and no rise is marked.
  const auto& next = nextRow ? nextRow->RuneQualityWeightList : now;
  int32_t total = std::accumulate(now.begin(), now.end(), 0);
  auto items = ShowChildren(*Ui().runeQualityRateRoot, static_cast<int>(now.size()));
  // The weight at index i belongs to quality i + 1, so the first row is quality 1. If the next
  // level's list is shorter, the missing weights count as 0. The last row hides its background.
  for (size_t i = 0; i < items.size(); ++i)
    items[i]->Get<RuneQualityRateItem>()->Set(model,
                                              {.Quality = static_cast<Cfg::RuneQuality>(i + 1),
                                               .CurLevelWeight = now[i],
                                               .NextLevelWeight = i < next.size() ? next[i] : 0,
                                               .TotalRate = total},
                                              i + 1 == items.size());
}

void RuneDivinerView::SetBottom() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  const RuneSystemDataDbModel& data = *model.GetRuneSystemData();
  // There are three states: full, rising and ready for an upgrade. Full wins over a running
  // upgrade, and exactly one of the three main blocks is shown.
  bool isFull = data.DivinerLevel >= model.RuneDivinerMaxLevel(), isRising = !isFull && data.IsUpdatingDivinerLevel;
  Ui().transFullLevel->SetActive(isFull);
  Ui().quickUpgradeRoot->SetActive(isRising);
  Ui().normalUpgradeRoot->SetActive(!isFull && !isRising);
  Ui().upgradeCostRoot->SetActive(!isFull && !isRising);
  Ui().btnUpgrade->Object().SetActive(!isFull);
  if (isRising) {
    // Sets the countdown at once, or the old text would stay until the next tick.
    SetUpgradeCountdown();
    Ui().reachableItem->Set(model.RuneConstant().DivinerQuickUpgradeCost, true);
  } else if (!isFull) {
    SetNormalUpgrade();
  }
  Ui().btnUpgrade->SetName(isRising ? "快速升级" : "升级");
  // The button has two jobs, so its red dot changes together with its name.
  Ui().btnUpgrade->SetRedDotListener(isRising ? RedDotPaths::RUNE_DIVINER_UPGRADE_SPEEDUP
                                              : RedDotPaths::RUNE_DIVINER_UPGRADE);
}

void RuneDivinerView::SetNormalUpgrade() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  const IItemSystem& items = *GetSystem<IItemSystem>();
  const RuneSystemDataDbModel& data = *model.GetRuneSystemData();
  const auto* row = model.GetRuneDivinerLevelCfg(data.DivinerLevel);
  const auto* next = model.GetRuneDivinerLevelCfg(data.DivinerLevel + 1);
  if (!row) return;
  Ui().txtUpgradeTakeTime->text = Labelled("升级所需时间", InGreen(UpgradeTimeText(row->UpgradeTakeTime)));
  Ui().txtLevelLimitBefore->text = std::to_string(row->RuneLevelLimit);
  // There is no limit to show without a next row.
  Ui().txtLevelLimitAfter->text = next ? std::to_string(next->RuneLevelLimit) : "Max";
  // The required count appears twice: with 50 required and 20 done, the brackets contain 20/50.
  Ui().txtDivinationCount->text = Text("占卜 {0} 次（{1}/{0}）", row->DivinationCount, data.CurDivinationCount);
  const auto* item = items.GetCfg(row->UpgradeCost.Id);
  ShowSprite(*Ui().imgUpgradeCostIcon, item ? FindSprite(item->ResIcon) : nullptr);
  bool isEnough = items.IsEnough(row->UpgradeCost.Id, row->UpgradeCost.Num);
  // Chooses one of the two coloring functions, then calls it with the shortened number.
  Ui().txtUpgradeCostNum->text = (isEnough ? InGreen : InRed)(ToHumanReadable(row->UpgradeCost.Num));
}

void RuneDivinerView::SetUpgradeCountdown() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  const RuneSystemDataDbModel* data = model.GetRuneSystemData();
  // The tick goes on without an upgrade too, so this has to return early.
  if (!data || !data->IsUpdatingDivinerLevel) return;
  int64_t left = RemainingUpgradeTime(model);
  Ui().txtUpgradeCountdown->text = UpgradeTimeText(left);
  // Only the flag above stops this, so the request is repeated each second until the data shows
  // the upgrade as finished.
  if (left == 0) GetSystem<IRuneSystem>()->RefreshTime();
}

void RuneDivinerView::OnClickUpgrade() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  if (!model.GetRuneSystemData()) return;
  const RuneSystemDataDbModel& data = *model.GetRuneSystemData();
  const auto* row = model.GetRuneDivinerLevelCfg(data.DivinerLevel);
  if (!row || data.DivinerLevel >= model.RuneDivinerMaxLevel()) return;
  if (data.IsUpdatingDivinerLevel) return ViewUtility::OpenView("RuneDivinerSpeedUpView").Forget();
  // Sent before the conditions are checked, so it also goes out for a click that is then refused.
  SendCommand(RuneDivinerClickUpgradeCommand(data.DivinerLevel));
  bool isTrained = data.CurDivinationCount >= row->DivinationCount;
  if (isTrained && GetSystem<IItemSystem>()->IsEnough(row->UpgradeCost.Id, row->UpgradeCost.Num))
    return SendCommand(RuneUpgradeDivinerLevel());
  Helper::StaticHelper::ShowToast("未达到升级条件");
  // The gift is offered only if enough divinations were made and just the cost is missing.
  if (isTrained) GetSystem<IRuneSystem>()->PopRuneLevelUpGift();
}

}  // namespace App::Runtime::View
