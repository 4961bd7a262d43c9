/*
 * Computes how much more or less often heroes and jokers are drawn in a chapter, and the battle
 * powers used to compare a player with it. The hours since the last pass become whole units, which
 * scale the row's factor up to a shared limit.
 */
#include "features/chapters/ChapterWeights.h"

#include "config/modes/Chapters.h"

namespace App::Runtime::Modules {
namespace {

// Whole units only: 50 hours with a unit of 24 give 2. A unit of 0 gives 0 instead of a division
// by zero.
int32_t Units(const Cfg::ChapterConstantCfg& limits, int32_t passHours) {
  return limits.DayStayUnit ? passHours / limits.DayStayUnit : 0;
}

}  // namespace

int64_t AdjustedBattlePower(int64_t battlePower, int64_t privilegeValue, int32_t chapterId) {
  // With a privilege value of 900, chapter 7 and a power of 1000, this is (3 + 7) * 1000 / 20 =
  // 500. The product is made in 128 bits and clamped, so it can't wrap.
  __int128 adjusted = (static_cast<__int128>(privilegeValue / 300) + chapterId) * battlePower / 20;
  return static_cast<int64_t>(std::clamp<__int128>(adjusted, INT64_MIN, INT64_MAX));
}

// Inverts AdjustedBattlePower for a privilege value of 0: chapter 10 with a ChapterPower of 500
// gives 1000.
int64_t MeantBattlePower(const Cfg::ChapterCfg& row) { return row.ChapterPower * 20 / row.Id; }

float GetAddWeightFactor(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits, int32_t passHours) {
  float factor = row.AddWeightFactor * static_cast<float>(Units(limits, passHours));
  return passHours ? std::min(factor, limits.MaxAddWeightFactor) : 0;
}

float GetReduceWeightFactor(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits, int32_t passHours) {
  // The reduction comes off before the cap. A factor of 0.25 over 2 units less 1 gives -0.5, and
  // with 0 hours the whole reduction remains.
  float factor = row.AddWeightFactor * static_cast<float>(Units(limits, passHours)) - row.ReduceWeight;
  return std::min(factor, limits.MaxAddWeightFactor);
}

ChapterAddWeightData CreateChapterAddWeightData(const Cfg::ChapterCfg& row, const Cfg::ChapterConstantCfg& limits,
                                                int32_t passHours, bool isPaid) {
  // The paid values come straight from the row, so neither the hours nor the limits matter here.
  if (isPaid)
    return {.HeroAttrType = row.AmountAddWeightAttr,
            .AddFactor = row.AmountAddWeight,
            .JokerList = row.AmountAddWeightJokerList};
  return {.HeroAttrType = row.AddWeightAttr,
          .AddFactor = GetAddWeightFactor(row, limits, passHours),
          .JokerList = row.AddWeightJokerList};
}

}  // namespace App::Runtime::Modules
