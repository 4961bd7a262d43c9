/*
 * Lets the player choose how many items to spend on shortening the diviner's upgrade. The screen
 * opens with the largest useful number, the two small buttons change it by one, and confirming
 * sends it in a command. The number lives in costItemNum_, which SetCostItem draws along with the
 * time it saves. The screen closes when the event about the reduced time arrives.
 */
#include "features/heroes/runes/screens/RuneDivinerSpeedUpView.h"

#include "config/ItemType.h"
#include "config/units/Runes.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/RuneCommands.h"
#include "features/heroes/runes/screens/RuneDivinerView.h"
#include "framework/base/extensions/NumberExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/WhileOpen.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;

void RuneDivinerSpeedUpView::OnCreate() {
  Ui().btnAdd->SetClick([this] {
    if (AddCostItem()) SetCostItem();
  });
  Ui().btnSub->SetClick([this] {
    if (costItemNum_ > 1) Choose(costItemNum_ - 1);
  });
  Ui().btnCancel->Init([this] { Close(); });
  Ui().btnConfirm->Init([this] { OnSpeedUp(); });
  WhileOpen<RuneReduceDivinerUpgradeLevelTimeEvent>(*this, [this] {
    // The upgrade may still have time left after the items are spent, so the success toast needs a
    // remaining time of 0.
    if (RemainingUpgradeTime(*GetModel<IRuneModel>()) == 0) Helper::StaticHelper::ShowToast("恭喜！占卜师升级成功");
    Close();
  });
  EachSecond(*this, [this] { SetCountdown(); });
  items_ =
      GetSystem<IItemSystem>()->RegisterOnValueChanged(Cfg::ItemType::PhoenixFire, [this](int64_t) { SetCostItem(); });
}

// Counts up from 1 to the useful maximum. If an item saves 300 seconds, 1000 are left and the
// player owns ten, it stops at 4, which covers 1200.
void RuneDivinerSpeedUpView::OnShow() {
  costItemNum_ = 1;
  while (AddCostItem()) {
  }
  SetCostItem();
  SetCountdown();
}

int64_t RuneDivinerSpeedUpView::Owned() const {
  return GetSystem<IItemSystem>()->GetItemCount(GetModel<IRuneModel>()->RuneConstant().DivinerQuickUpgradeCost.Id);
}

bool RuneDivinerSpeedUpView::AddCostItem() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  int64_t covered = costItemNum_ * model.RuneConstant().DivinerQuickUpgradeItemReduceTime;
  // Compares the number before adding, so one more item is allowed as long as the present ones
  // fall short. The last item may therefore save more than is needed.
  if (costItemNum_ >= Owned() || covered >= RemainingUpgradeTime(model)) return false;
  ++costItemNum_;
  return true;
}

void RuneDivinerSpeedUpView::Choose(int64_t count) {
  costItemNum_ = count;
  SetCostItem();
}

void RuneDivinerSpeedUpView::SetCostItem() {
  const auto& constant = GetModel<IRuneModel>()->RuneConstant();
  const IColorModel& colors = *GetModel<IColorModel>();
  Ui().generalItem->Set({.ItemId = constant.DivinerQuickUpgradeCost.Id});
  Ui().txtItemQuantity->text = fmt::format("{}/{}", costItemNum_, Owned());
  // Red means that the player owns none. The chosen number is still 1 then, so the text reads
  // "1/0".
  Ui().txtItemQuantity->color = Owned() < 1 ? colors.GetRedColor() : colors.GetGreenColor();

  int64_t seconds = costItemNum_ * constant.DivinerQuickUpgradeItemReduceTime;
  Ui().txtSpeedUpDuration->text =
      seconds <= Rules::Day ? Brook::ToCountdownTime(seconds) : Brook::ToCountdownTimeWithDay(seconds);
}

void RuneDivinerSpeedUpView::SetCountdown() {
  Ui().txtCountdown->text = Brook::ToCountdownTimeWithDay(RemainingUpgradeTime(*GetModel<IRuneModel>()));
}

void RuneDivinerSpeedUpView::OnSpeedUp() {
  int32_t id = GetModel<IRuneModel>()->RuneConstant().DivinerQuickUpgradeCost.Id;
  // Needed because the number never goes below 1, even if the player owns nothing.
  if (!GetSystem<IItemSystem>()->IsEnough(id, costItemNum_)) return TellShortage(id);
  SendCommand(RuneReduceDivinerUpgradeLevelTimeCommand(costItemNum_));
}

}  // namespace App::Runtime::View
