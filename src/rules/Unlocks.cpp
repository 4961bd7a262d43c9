/*
 * Judges unlock conditions through one map from a condition's type id to a `Demand`, which knows
 * how to read the number asked for. `TargetOf` and `Holds` find the entry by the condition's own
 * id and leave it to the caller to say how far the player has got. The map is filled during static
 * initialization, so initializers of other globals must not rely on it.
 */
#include "rules/Unlocks.h"

#include <functional>

#include "config/UnlockConditions.h"

namespace Rules {
namespace {

using namespace Cfg;

struct Demand {
  std::function<int32_t(const UnlockCondition&)> target;
  // Makes `Holds` ignore the target, which then serves only for display.
  bool isQuestion = false;
};
using Entry = std::pair<const int32_t, Demand>;

/// A condition that asks for a number: `field` is the least.
template <class Kind>
Entry AtLeast(int32_t Kind::* field) {
  // The unchecked cast is valid because the entry is filed under the id of `Kind` and found by the
  // id of the condition itself.
  return {TypeId<Kind>, {[field](const UnlockCondition& c) { return static_cast<const Kind&>(c).*field; }}};
}
/// A condition that holds or doesn't; its text shows the number `shown`.
template <class Kind>
Entry Is(int32_t Kind::* shown) {
  Entry entry = AtLeast(shown);
  entry.second.isQuestion = true;
  return entry;
}
// For kinds without a number of their own to show. Nothing in the arguments reveals `Kind`, so it
// must be named.
template <class Kind>
Entry Is(int32_t shown) {
  return {TypeId<Kind>, {[shown](const UnlockCondition&) { return shown; }, true}};
}

// A kind that isn't listed here never holds, whatever the player has reached.
const std::map<int32_t, Demand> Demands{
    AtLeast(&AbyssLayerUnlock::Layer),
    AtLeast(&AccumulatedAmountUnlock::Num),
    AtLeast(&ArtifactQualityTotalLevelUnlock::Level),
    AtLeast(&ChapterUnlock::Chapter),
    AtLeast(&ClubsTokenChallengeNumUnlock::Num),
    AtLeast(&CommanderLevelUnlock::Level),
    AtLeast(&CommanderTotalLevelUnlock::TotalLevel),
    AtLeast(&CommanderTotalStarUnlock::TotalStar),
    AtLeast(&DiamondsTokenChallengeNumUnlock::Num),
    AtLeast(&DivinerLevelUnlock::Level),
    AtLeast(&DragonChallengeNumUnlock::Num),
    AtLeast(&EndlessTrialsMaxWaveUnlock::MaxWave),
    AtLeast(&FestivalActivityLoginUnlock::Num),
    AtLeast(&GuildLevelUnlock::Level),
    AtLeast(&HeartsTokenChallengeNumUnlock::Num),
    AtLeast(&HeroLevelUnlockByAttr::TotalLevel),
    AtLeast(&HeroLevelUnlockByJob::TotalLevel),
    AtLeast(&HeroTotalLevelUnlock::TotalLevel),
    AtLeast(&LoginDaysUnlock::LoginDays),
    AtLeast(&PlayerCreateDaysUnlock::PlayerCreateDays),
    AtLeast(&RuneLevelUnlock::Level),
    AtLeast(&SecretDungeonKillBossUnlock::Num),
    AtLeast(&ServerUptimeDaysUnlock::ServerUptimeDays),
    AtLeast(&SpadeTokenChallengeNumUnlock::Num),
    AtLeast(&VipNumUnlock::Num),
    Is(&RushingLeaderBoardUnlock::ServerUptimeDays),
    Is(&SecretDungeonDifficultUnlock::DungeonId),
    Is(&SevenDayCelebrationUnlock::CelebrationId),
    Is<FirstChargeUnlock>(1),
    Is<GuildApplicationUnlock>(0),
    Is<LuckyCatUnlock>(0),
    Is<LuckyDrawUnlock>(0),
    Is<MysticalDrawUnlock>(0),
    Is<VipStatusUnlock>(1),
};

}  // namespace

int32_t TargetOf(const UnlockCondition& condition) {
  auto demand = Demands.find(condition.GetTypeId());
  // The 0 for an unknown kind looks the same as the 0 that some questions show.
  return demand == Demands.end() ? 0 : demand->second.target(condition);
}

bool Holds(const UnlockCondition& condition, int32_t reached) {
  auto demand = Demands.find(condition.GetTypeId());
  if (demand == Demands.end()) return false;
  // If 7 login days are asked for, 6 fail and 7 pass; for a question, 1 is enough whatever number
  // it shows.
  return demand->second.isQuestion ? reached != 0 : reached >= demand->second.target(condition);
}

std::set<int32_t> UnlockKinds() {
  std::set<int32_t> kinds;
  for (const auto& [id, demand] : Demands) kinds.insert(id);
  return kinds;
}

bool AreRacesOn(const RushingLeaderBoardUnlock& condition, int32_t worldDay, bool hasReward) {
  // With `ServerUptimeDays` 7, day 6 is still open, and day 7 only with a reward.
  return worldDay < condition.ServerUptimeDays || hasReward;
}

}  // namespace Rules
