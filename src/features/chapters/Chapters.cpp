/*
 * Plugs chapters into the game: their model and system, a leaderboard, two red dots and an unlock
 * condition. The red dots ask the chapter system for unclaimed boxes on either side, while the
 * condition reads its progress from the chapter model.
 */
#include "config/Enumerations.h"
#include "config/UnlockConditions.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/chapters/ChapterEvents.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;

namespace {

/// Whether a box can be claimed in a chapter to the left or right of the current one.
bool HasBox(const RedDotRule::Game& game, SwitchDirection side) {
  IChapterSystem* chapters = game.GetSystem<IChapterSystem>();
  // Without a chapter system there is no dot. An id of 0 or less means that no box was found on
  // that side.
  return chapters && chapters->GetClosestUnreceivedBoxRewardChapterId(side) > 0;
}

}  // namespace

void AddChapters(GameParts& game) {
  game.Model<IChapterModel, ChapterModel>();
  game.System<IChapterSystem, ChapterSystem>();
  game.Board({1, Cfg::LeaderboardType::CommonChapter, "主线关卡排行榜", "关卡进度"});

  // Both dots are tied to chapter switches, because left and right are relative to the current
  // chapter.
  game.RedDot(On<ChapterSwitchEvent>(
      {{CHAPTER_PASS_BOX_LEFT, [](const RedDotRule::Game& game) { return HasBox(game, SwitchDirection::Backward); }},
       {CHAPTER_PASS_BOX_RIGHT, [](const RedDotRule::Game& game) { return HasBox(game, SwitchDirection::Forward); }}}));
  // ChapterUnlock conditions are measured against the highest passed normal chapter, so other
  // chapter types don't count here.
  game.Unlock<Cfg::ChapterUnlock>(Of<IChapterModel>(
      [](const IChapterModel& chapters) { return chapters.NormalChapterData().HighestPassedChapterCfgId; }));
}

}  // namespace App::Runtime
