#pragma once
#include "battle/screens/BattleScreen.h"
#include "engine/skeleton/Skeleton.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "ui/kit/DungeonEnemyItem.h"

namespace App::Runtime::View {

struct ChapterEnemyViewParam {
  std::string chapterTitle;
  std::string skeletonRes;                               // the chapter's picture
  std::vector<Modules::ChapterEnemyData> enemyDataList;  // without bosses
  std::function<void()> onClose;
};

struct ChapterEnemyViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> imgChapter;
  Engine::Ref<DungeonEnemyItemCtrl> enemyRoot;
  Engine::Ref<Engine::Text> txtChapter, txtBosses;
};
BOOST_DESCRIBE_STRUCT(ChapterEnemyViewController, (UIController), (imgChapter, enemyRoot, txtChapter, txtBosses))

/// Lists the enemies of the current chapter. A tap on one shows more.
class ChapterEnemyView : public RecordScreen<ChapterEnemyViewController, ChapterEnemyViewParam> {
 protected:
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
