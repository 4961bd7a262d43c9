#include "battle/screens/popups/ChapterEnemyView.h"

#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/core/text/Text.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Fight;

/// The chapter's bosses, in the order in which they come.
static std::vector<Modules::EnemyData> Bosses() {
  std::vector<Modules::EnemyData> bosses;
  const auto& battle = Battle::Current();
  if (!battle.Entry.EnemyChapterData) return bosses;
  for (int id : battle.Entry.EnemyChapterData->BossList)
    if (const auto* boss = battle.Tables->Enemy.GetOrDefault(id))
      if (!Engine::Contains(bosses, boss->Name, &Modules::EnemyData::Name)) bosses.emplace_back(*boss);
  return bosses;
}

void ChapterEnemyView::OnShow() {
  Ui().txtChapter->text = Params().chapterTitle;
  Ui().imgChapter->SetData(Engine::SkeletonSource()(Params().skeletonRes));
  auto enemies = Bosses();
  std::vector<std::string> names;
  for (const auto& boss : enemies) names.push_back(Text(boss.Name));
  Ui().txtBosses->Object().SetActive(!names.empty());
  Ui().txtBosses->text = Labelled("首领", fmt::format("{}", fmt::join(names, " · ")));
  Engine::Append(enemies, Params().enemyDataList);
  Ui().enemyRoot->Show(enemies);
}

void ChapterEnemyView::OnClose() {
  Ui().enemyRoot->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
