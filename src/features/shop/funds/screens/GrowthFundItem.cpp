/*
 * Fills one row of the growth fund list and the reward cells in it. SetData finds the row by its
 * id, works out whether it is unlocked, draws the target and its part of the progress bar, then
 * hands each column to a GrowthFundItemNode. The node combines unlock, purchase and claim state,
 * and a click on a claimable reward goes back to the system.
 */
#include "features/shop/funds/screens/GrowthFundItem.h"

#include "config/economy/GiftPacks.h"
#include "engine/ui/Layout.h"
#include "features/shop/funds/IGrowthFundModel.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"
#include "ui/kit/Sprites.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;

void GrowthFundItemNode::Set(const Cfg::GrowthFundCfg& fund, const Cfg::GrowthFundRewardCfg& row, int32_t column,
                             bool isUnlocked) {
  const IGrowthFundSystem& funds = *GetSystem<IGrowthFundSystem>();
  // The column must be a valid index of the fund's columns, as it is not checked here. The row's
  // own reward list may be shorter, which leaves the cell empty.
  const auto& look = fund.ColumnDataList[column];
  ShowSprite(*imgBg, FindSprite(look.ContentBg));
  bool isReceived = funds.IsReceivedReward(fund.Type, row.Id, column);
  bool isBought = look.PurchaseId < 1 || funds.IsPurchased(fund.Type, look.PurchaseId);
  std::vector<GeneralItemData> cells;
  if (static_cast<size_t>(column) < row.RewardList.size())
    cells = GetSystem<IItemSystem>()->ToGeneralItems(row.RewardList[column].Reward);
  for (auto& cell : cells) {
    cell.ShowReceived = isUnlocked && isReceived;
    cell.CanReceive = !isReceived && isUnlocked && isBought;
    // The click handler copies the ids, so it does not depend on the references passed to this
    // call.
    if (cell.CanReceive)
      cell.OnClick = [this, type = fund.Type, id = row.Id, column] {
        GetSystem<IGrowthFundSystem>()->GetRewardByIndex(type, id, column);
      };
  }
  ShowItems(*items, cells);
  goLock->SetActive(!isUnlocked);
  goNotBought->SetActive(!isBought);  // a small lock, so that the rewards stay visible
}

/// The width of a cell, by its column.
static float ColumnWidth(size_t columns, size_t index) {
  // Two columns take 434 + 596 = 1030 in total, and three take 333 + 366 + 333 = 1032.
  if (columns == 2) return index == 0 ? 434.0f : 596.0f;
  return index == 1 ? 366.0f : 333.0f;
}

void GrowthFundItem::SetData(const GrowthFundListItemModel& data) {
  const IGrowthFundModel& model = *GetModel<IGrowthFundModel>();
  const auto* fund = model.GetGrowthFundCfg(data.Type);
  auto rows = model.GetAllRewardCfg(data.Type);
  auto found = std::ranges::find(rows, data.RewardId, [](const auto* row) { return row->Id; });
  if (!fund || found == rows.end()) return;
  const auto& row = **found;
  bool isUnlocked = GetSystem<IUnlockSystem>()->IsUnlocked(row.UnlockCondition);
  txtUnlock->text = std::to_string(GetSystem<IUnlockSystem>()->GetTargetValue(row.UnlockCondition));
  // The first call saves the sprite before anything overwrites it. Without that, a widget reused
  // for a locked row would keep the unlocked look.
  if (!lockedBg_) lockedBg_ = imgUnlock->sprite;
  imgUnlock->sprite = isUnlocked ? FindSprite(fund->ConditionBg) : lockedBg_;
  imgHighlight->color = Engine::Color::Parse(fund->ProgressColor).value_or(Engine::Color::White);
  bool isLast = row.Id == GetSystem<IGrowthFundSystem>()->GetUnlockedLastRewardCfgId(data.Type);
  // The bar ends in the middle of the last unlocked row: with 3 of 5 rows unlocked the fills are
  // 1, 1, 0.5, 0, 0. Locked is tested first, because the system names the first row as last even
  // when none is unlocked.
  imgHighlight->fillAmount = !isUnlocked ? 0 : isLast ? 0.5f : 1;

  size_t columns = fund->ColumnDataList.size();
  auto cells = ShowChildren(*nodes, static_cast<int>(columns));
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->GetOrAdd<Engine::LayoutElement>().preferredWidth = ColumnWidth(columns, i);
    cells[i]->Get<GrowthFundItemNode>()->Set(*fund, row, static_cast<int32_t>(i), isUnlocked);
  }
  // Starts the road where the first column ends, for example at 434 in a fund with two columns.
  road->Rect()->SetAnchoredPosition({ColumnWidth(columns, 0), 0});
}

}  // namespace App::Runtime::View
