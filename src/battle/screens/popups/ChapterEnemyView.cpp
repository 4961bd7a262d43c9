#include "battle/screens/popups/ChapterEnemyView.h"

namespace App::Runtime::View {

void ChapterEnemyView::OnShow() {
  Ui().txtChapter->text = Params().chapterTitle;
  Ui().imgChapter->SetData(Engine::SkeletonSource()(Params().skeletonRes));
  const auto& enemies = Params().enemyDataList;
  Ui().enemyRoot->Show({enemies.begin(), enemies.end()});
}

void ChapterEnemyView::OnClose() {
  Ui().enemyRoot->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
