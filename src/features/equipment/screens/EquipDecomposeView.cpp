/*
 * Shows one piece with the items it would yield, and sends the request to salvage it when the
 * player confirms. The piece comes from the parameters, and OnShow closes the screen when there is
 * none, so the button can use it unchecked.
 */
#include "features/equipment/screens/EquipDecomposeView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipDecomposeView::OnCreate() {
  Ui().CancelBtn->Init("取消", [this] { Close(); });
  Ui().DisassemableBtn->Init("分解", [this] {
    GetSystem<IEquipSystem>()->EquipDecomposeEquips({Params().equipItemData->Id}).Forget();
    Close();
  });
}

void EquipDecomposeView::OnShow() {
  if (!Params().equipItemData) return Close();
  const EquipItemData& item = *Params().equipItemData;
  GeneralEquipData cell = ToCell(item);
  // Replaces the tap action with one that does nothing, so the picture opens nothing here.
  cell.OnClick = [] {};
  Ui().GeneralEquipItem->Set(cell);
  Ui().DisassebleDesc->text = Text(Rows().Vertical->EquipDisassembleDes);

  // Adds up gains with the same id, so 2 and 3 of one item fill a single cell with 5.
  std::map<int32_t, int64_t> gains;
  for (const auto& gain : GetSystem<IEquipSystem>()->GetEquipDecomposeGainItems(item)) gains[gain.Id] += gain.Num;
  for (auto [cell, gain] : ShowEach(*Ui().ItemContentTran, gains))
    cell.Get<GeneralItem>()->Set({.ItemId = gain.first, .ItemCount = gain.second});
}

}  // namespace App::Runtime::View
