#include "battle/screens/popups/ChapterEnemyView.h"

#include "ui/kit/Children.h"
#include "ui/kit/DungeonEnemyItem.h"

namespace App::Runtime::View {

void ChapterEnemyView::OnShow() {
  Ui().txtChapter->text = Params().chapterTitle;
  Ui().imgChapter->SetData(Engine::SkeletonSource()(Params().skeletonRes));
  const auto& enemies = Params().enemyDataList;
  auto items = ShowChildren(*Ui().enemyRoot, static_cast<int>(enemies.size()));
  for (size_t i = 0; i < items.size(); ++i) items[i]->Get<DungeonEnemyItem>()->Show(enemies[i]);
}

void ChapterEnemyView::OnClose() {
  for (auto* item : Ui().enemyRoot->GetAllBelow<DungeonEnemyItem>()) item->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
