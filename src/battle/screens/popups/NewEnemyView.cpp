#include "battle/screens/popups/NewEnemyView.h"

#include "game/interfaces/chapters/IChapterSystem.h"

namespace App::Runtime::View {

void NewEnemyView::OnShow() {
  if (!Params().cfg) return Close();
  if (auto chapters = GetSystem<Modules::IChapterSystem>()) chapters->MeetEnemy(Params().cfg->ID);
  Ui().skeletonTitle->PlayAt(0, false);
  Ui().enemyDetailsItem->Show(Modules::EnemyData(*Params().cfg));
}

void NewEnemyView::OnClose() {
  Ui().enemyDetailsItem->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
