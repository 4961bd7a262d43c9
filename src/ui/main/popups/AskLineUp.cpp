/*
 * Puts the choice before a battle into a confirm popup. Confirming opens the equipment view in its
 * pre-battle mode, while cancelling runs the caller's `start`, so going on is the cancel branch.
 */
#include "ui/main/popups/AskLineUp.h"

#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

void AskLineUp(std::function<void()> start) {
  UIManagerExtension::OpenConfirmPopup(
      {.Title = "调整阵容",
       .Content = "前往装备界面调整阵容",
       .BtnConfirmText = "调整阵容",
       .BtnCancelText = "进入战斗",
       .BtnConfirmCallback =
           [] { ViewUtility::OpenView("EquipView", EquipViewParams{.IsPrewarAdjustment = true}).Forget(); },
       .BtnCancelCallback = std::move(start)})
      .Forget();
}

}  // namespace App::Runtime::View
