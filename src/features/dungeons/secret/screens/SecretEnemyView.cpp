/*
 * Fills the popup from its parameters: enemies, rewards and the labels of two buttons. Both
 * buttons leave through End, which runs the callback belonging to the button and then closes the
 * screen.
 */
#include "features/dungeons/secret/screens/SecretEnemyView.h"

#include "game/core/text/Text.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;

void SecretEnemyView::OnShow() {
  Ui().txtTitle->text = Text("本层怪物");
  Ui().dungeonEnemyItemCtrl->Show(Params().enemyDataDataList);
  ShowItems(*Ui().generalListAdapter, Params().generalItemModelList);
  Ui().btnCancel->Init(Params().btnCancelStr, [this] { End(Params().BtnCancelCallback); });
  Ui().btnSure->Init(Params().btnSureStr, [this] { End(Params().BtnSureCallback); });
}

void SecretEnemyView::OnClose() {
  Ui().dungeonEnemyItemCtrl->Close();  // releases the enemies' pictures
  Screen::OnClose();
}

// An empty action is allowed; the button then just closes the screen.
void SecretEnemyView::End(const std::function<void()>& action) {
  if (action) action();
  Close();
}

}  // namespace App::Runtime::View
