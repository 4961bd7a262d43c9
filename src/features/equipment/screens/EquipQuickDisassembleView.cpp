/*
 * Lets the player salvage many loose pieces at once. Showing the popup or changing a dropdown
 * rebuilds the row list from the system's sorted pieces, a click flips one row, and confirming
 * collects the ids of the selected rows. The row list is the single source for the grid and for
 * the request, so each change to it ends in a redraw.
 */
#include "features/equipment/screens/EquipQuickDisassembleView.h"

#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/StaticHelper.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

void EquipSelectItem::SetData(const EquipSelectData& data) {
  GeneralEquipData cell = ToCell(*data.item);
  cell.OnClick = data.OnClick;
  GeneralEquipItem->Set(cell);
  goSelected->SetActive(data.isSelected);
  goLocked->SetActive(data.item->IsLock);
}

void EquipQuickDisassembleView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().ConfirmBtn->Init("分解", [this] { Confirm(); });
  Ui().StepDropdown->onChanged.Add([this](int) { Filter(); });
  Ui().QualityDropdown->onChanged.Add([this](int) { Filter(); });
}

void EquipQuickDisassembleView::OnShow() {
  int32_t step = GetSystem<IEquipSystem>()->EquipStep();
  // Offers the current step and the one below: step 5 gives options 4 and 5, while step 1 gives
  // just 1.
  lowerStep_ = std::max(step - 1, 1);
  std::vector<std::string> steps;
  for (int32_t i = lowerStep_; i <= step; ++i) steps.push_back(Text("{0}阶及以下", i));
  Ui().StepDropdown->SetOptions(steps);
  // Filter compares the option's index with the numeric quality, so the order here must follow
  // that numbering.
  Ui().QualityDropdown->SetOptions(
      {Text("绿色及以下"), Text("蓝色及以下"), Text("紫色及以下"), Text("橙色及以下"), Text("红色及以下")});
  // Set silently so that the change handlers do not run; the single Filter call below builds the
  // list once both values are in place.
  Ui().StepDropdown->SetValueSilently(0);
  Ui().QualityDropdown->SetValueSilently(0);
  Filter();
}

void EquipQuickDisassembleView::Filter() {
  rows_.clear();
  for (const EquipItem& item : GetSystem<IEquipSystem>()->GetAllEquipItemDataBySort()) {
    const auto& row = item->GetCfg();
    // Option 0 stands for lowerStep_, so with a lower step of 4, option 1 allows steps up to 5.
    // Worn pieces are never listed.
    if (item->IsWear || row.Step > lowerStep_ + Ui().StepDropdown->Value() ||
        static_cast<int32_t>(row.Quality) > Ui().QualityDropdown->Value())
      continue;
    // The size before the push is the new row's index, and it stays valid until the next Filter,
    // which replaces rows and handlers together. Unlocked pieces start selected, locked ones do
    // not.
    rows_.push_back({item, !item->IsLock, [this, place = rows_.size()] { Toggle(place); }});
  }
  Draw();
}

void EquipQuickDisassembleView::Draw() {
  Ui().goEmpty->SetActive(rows_.empty());
  ListAdapter<EquipSelectItem, EquipSelectData>::On(*Ui().QuickDisassembleViewGridAdpter).SetItems(rows_, true);
}

void EquipQuickDisassembleView::Toggle(size_t place) {
  // Locked rows start unselected and cannot be toggled, so they stay out of the request.
  if (rows_[place].item->IsLock) return StaticHelper::ShowToast("装备已锁定无法选中！");
  rows_[place].isSelected = !rows_[place].isSelected;
  Draw();
}

void EquipQuickDisassembleView::Confirm() {
  std::vector<int64_t> ids;
  for (const EquipSelectData& row : rows_)
    if (row.isSelected) ids.push_back(row.item->Id);
  if (ids.empty())
    StaticHelper::ShowToast("未选择分解的装备");
  else
    GetSystem<IEquipSystem>()->EquipDecomposeEquips(ids, [] { StaticHelper::ShowToast("分解成功"); }).Forget();
  Close();
}

}  // namespace App::Runtime::View
