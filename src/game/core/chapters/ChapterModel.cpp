/*
 * Stores the chapter data it is given and announces each update by events.
 */
#include "game/core/chapters/ChapterModel.h"

#include "game/core/GameEvents.h"

namespace App::Runtime::Modules {

void ChapterModel::UpdateNormal(const Protobuf::ChapterDbModelPb& data) {
  // Compared before `normal_` is overwritten. The events come after the assignment, so that their
  // handlers read the new data.
  bool hasPassedMore = normal_.highest_passed_chapter_cfg_id() != data.highest_passed_chapter_cfg_id();
  normal_ = data;
  if (hasPassedMore) SendEvent<UnlockChangedEvent>();
  SendEvent<ChapterDataUpdateEvent>();
}

void ChapterModel::UpdateElite(const Protobuf::ChapterDbModelPb& data) {
  elite_ = data;
  SendEvent<ChapterDataUpdateEvent>();
}

}  // namespace App::Runtime::Modules
