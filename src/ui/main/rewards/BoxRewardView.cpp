/*
 * Lists the items of a chest, either at the last tap or at the place the layout gives. PlaceAtTap
 * changes the root, so its original pivot and position are saved at creation and restored
 * otherwise.
 */
#include "ui/main/rewards/BoxRewardView.h"

#include "game/core/items/IItemSystem.h"
#include "ui/main/rewards/RewardCells.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

void BoxRewardView::OnCreate() {
  localPosition_ = Ui().Root->Object().LocalPosition();
  pivot_ = Ui().Root->Pivot();
}

void BoxRewardView::OnShow() {
  ShowItems(*Ui().items, GetSystem<Modules::IItemSystem>()->ToGeneralItems(Params().Items));
  Engine::RectTransform& root = *Ui().Root;
  if (Params().IsFitTouchPosition) {
    PlaceAtTap(root, 0);
  } else {
    root.SetPivot(pivot_);
    root.Object().SetLocalPosition(localPosition_);
  }
}

}  // namespace App::Runtime::View
