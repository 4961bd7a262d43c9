#pragma once
#include "game/core/chapters/ChapterDbModel.h"

/// What happens to the chapters, on the architecture's bus.
namespace App::Runtime::Modules {

/// Where the player stands has come anew.
struct ChapterDataUpdateEvent {};
/// The result of a battle has been counted. `Data` is the line of the chapter.
struct ChapterPassedRefreshEvent {
  ChapterData Data;
};
struct ChapterBoxRewardRefreshEvent {};
/// The screen shows another chapter now.
struct ChapterSwitchEvent {};
/// The server has accepted a challenge: the battle begins.
struct ChapterEnterChallengeEvent {
  int32_t ChapterId = 0;
};
/// Idle earnings were collected.
struct ChapterIdleChangedEvent {};

}  // namespace App::Runtime::Modules
