/*
 * Plays the title once and shows the enemy's details, or closes at once if no enemy was given.
 */
#include "battle/screens/popups/NewEnemyView.h"

namespace App::Runtime::View {

void NewEnemyView::OnShow() {
  if (!Params().cfg) return Close();
  Ui().skeletonTitle->PlayAt(0, false);
  Ui().enemyDetailsItem->Show(Modules::EnemyData(*Params().cfg));
}

void NewEnemyView::OnClose() {
  Ui().enemyDetailsItem->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
