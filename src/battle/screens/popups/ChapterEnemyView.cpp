/*
 * Shows the current chapter's title, picture, bosses and other enemies. The bosses come from the
 * running battle's entry, while the rest comes from the parameters.
 */
#include "battle/screens/popups/ChapterEnemyView.h"

#include <fmt/ranges.h>

#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/core/text/Text.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Fight;

/// The names of the chapter's bosses, in the order in which they come.
static std::vector<std::string> Bosses() {
  std::vector<std::string> names;
  const auto& battle = Battle::Current();
  // Without chapter data the list stays empty, and OnShow hides the line of bosses.
  if (!battle.Entry.EnemyChapterData) return names;
  // Ids without a row are skipped and a name is listed once: bosses A, B, A give "A · B".
  for (int id : battle.Entry.EnemyChapterData->BossList)
    if (const auto* boss = battle.Tables->Enemy.GetOrDefault(id))
      if (auto name = Text(boss->Name); !Engine::Contains(names, name)) names.push_back(std::move(name));
  return names;
}

void ChapterEnemyView::OnShow() {
  Ui().txtChapter->text = Params().chapterTitle;
  Ui().imgChapter->SetData(Engine::SkeletonSource()(Params().skeletonRes));
  auto bosses = Bosses();
  Ui().txtBosses->Object().SetActive(!bosses.empty());
  Ui().txtBosses->text = Labelled("首领", fmt::format("{}", fmt::join(bosses, " · ")));
  const auto& enemies = Params().enemyDataList;
  Ui().enemyRoot->Show({enemies.begin(), enemies.end()});
}

void ChapterEnemyView::OnClose() {
  // The enemy list is closed first, and the caller is told last, when this screen has finished its
  // own closing.
  Ui().enemyRoot->Close();
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
