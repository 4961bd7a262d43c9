#pragma once
#include <cstdint>

#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
struct ChapterCfg;
struct ChapterConstantCfg;
}  // namespace Cfg

/// How battles in chapters help players who are stuck: some heroes and jokers are drawn more often, others less.
namespace App::Runtime::Modules {

using Game::Runtime::System::Battle::ChapterAddWeightData;

/// The battle power, made comparable with a chapter's `ChapterPower` by the player's spending and progress.
int64_t AdjustedBattlePower(int64_t battlePower, int64_t privilegeValue, int32_t chapterId);
/// The battle power that a normal chapter is meant for.
int64_t MeantBattlePower(const Cfg::ChapterCfg& row);

/// The extra weight of favoured heroes and jokers. It grows with every `DayStayUnit` hours since the player last passed
/// a chapter, up to a limit.
float GetAddWeightFactor(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits, int32_t passHours);
/// The same for `ReduceWeightHeroIdList` and `AddWeightJokerList` if the player is too weak for the chapter; below 0,
/// they are drawn less often.
float GetReduceWeightFactor(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits, int32_t passHours);

/// `isPaid` skips the wait for players who have paid.
ChapterAddWeightData CreateChapterAddWeightData(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits,
                                                int32_t passHours, bool isPaid);

}  // namespace App::Runtime::Modules
