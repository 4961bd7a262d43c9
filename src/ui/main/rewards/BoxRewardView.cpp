#include "ui/main/rewards/BoxRewardView.h"

#include "game/core/items/IItemSystem.h"
#include "game/core/text/LocalModel.h"
#include "ui/main/rewards/RewardCells.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

void BoxRewardView::OnCreate() {
  localPosition_ = Ui().Root->Object().LocalPosition();
  pivot_ = Ui().Root->Pivot();
}

void BoxRewardView::OnShow() {
  ShowItems(*Ui().items, GetSystem<Modules::IItemSystem>()->ToGeneralItems(Params().Items));
  Ui().txtMainTitle->text = LocalModel::SwitchLanguage("宝箱奖励预览");
  Engine::RectTransform& root = *Ui().Root;
  if (Params().IsFitTouchPosition) {
    PlaceAtTap(root, 0, pivot_);
  } else {
    root.SetPivot(pivot_);
    root.Object().SetLocalPosition(localPosition_);
  }
}

}  // namespace App::Runtime::View
