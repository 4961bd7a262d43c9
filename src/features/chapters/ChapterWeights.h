#pragma once
#include <cstdint>

#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
struct ChapterCfg;
struct ChapterConstantCfg;
}  // namespace Cfg

/// How a chapter's battle leans towards players who are stuck: which heroes and jokers the draws favour.
namespace App::Runtime::Modules {

using Game::Runtime::System::Battle::ChapterAddWeightData;

/// The battle power, made comparable with a chapter's `ChapterPower` by what the player has spent and where he stands.
int64_t AdjustedBattlePower(int64_t battlePower, int64_t privilegeValue, int32_t chapterId);
/// The battle power that a normal chapter is meant for.
int64_t MeantBattlePower(const Cfg::ChapterCfg& row);

/// Grows with every `DayStayUnit` hours since the player last passed a chapter, up to a limit.
float GetAddWeightFactor(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits, int32_t passHours);
/// For heroes and jokers of no use to players who are too weak; below 0 they come less often.
float GetReduceWeightFactor(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits, int32_t passHours);

/// `isPaid`: at once, for those who have paid.
ChapterAddWeightData CreateChapterAddWeightData(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits,
                                                int32_t passHours, bool isPaid);

}  // namespace App::Runtime::Modules
