#include "battle/screens/popups/NewEnemyView.h"

#include "game/interfaces/chapters/IChapterSystem.h"

namespace App::Runtime::View {

void NewEnemyView::OnShow() {
  if (!Params().cfg) return Close();
  if (auto chapters = GetSystem<Modules::IChapterSystem>()) chapters->MeetEnemy(Params().cfg->ID);
  shownAt_ = Engine::GetClock().unscaledTime;
  Ui().skeletonTitle->PlayAt(0, false);
  Ui().enemyDetailsItem->Show(Modules::EnemyData(*Params().cfg));
}

void NewEnemyView::OnClose() {
  Ui().enemyDetailsItem->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

/// The window comes in the middle of the fight: a tap that was meant for a skill doesn't close it.
void NewEnemyView::OnClickMaskArea() {
  constexpr double firstLook = 0.6;
  if (Engine::GetClock().unscaledTime - shownAt_ > firstLook) Close();
}

}  // namespace App::Runtime::View
