#pragma once
#include "game/interfaces/chapters/ChapterDbModel.h"

/// Events of the chapters, sent on the architecture's bus.
namespace App::Runtime::Modules {

/// The server has sent the player's progress again.
struct ChapterDataUpdateEvent {};
/// The result of a battle has been counted. `Data` is the progress in chapters of that type.
struct ChapterPassedRefreshEvent {
  ChapterData Data;
  bool operator==(const ChapterPassedRefreshEvent&) const = default;
};
struct ChapterBoxRewardRefreshEvent {};
/// The screen shows another chapter now.
struct ChapterSwitchEvent {};
/// The server has accepted a challenge: the battle begins.
struct ChapterEnterChallengeEvent {
  int32_t ChapterId = 0;
  bool operator==(const ChapterEnterChallengeEvent&) const = default;
};
/// Idle earnings were collected.
struct ChapterIdleChangedEvent {};

}  // namespace App::Runtime::Modules
