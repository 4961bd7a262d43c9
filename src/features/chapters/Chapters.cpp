#include "features/AllFeatures.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;

void AddChapters(GameParts& game) {
  game.Model<IChapterModel, ChapterModel>();
  game.System<IChapterSystem, ChapterSystem>();
}

}  // namespace App::Runtime
