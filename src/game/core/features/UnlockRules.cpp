#include "game/core/features/UnlockRules.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/modes/SecretDungeon.h"
#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "features/activities/days/ISevenDayCelebrationSystem.h"
#include "features/activities/festival/IFestivalActivitySystem.h"
#include "features/activities/hub/IOperationActivityModel.h"
#include "features/commander/ICommanderModel.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "features/dungeons/dragon/IDragonDungeonModel.h"
#include "features/dungeons/endless/IEndlessTrialsModel.h"
#include "features/dungeons/secret/ISecretDungeonModel.h"
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "features/dungeons/trials/IArtifactDungeonModel.h"
#include "features/heroes/IHeroModel.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/shop/mall/IFirstChargeModel.h"
#include "features/social/guild/IGuildModel.h"
#include "features/social/leaderboard/IRushingLeaderBoardSystem.h"
#include "game/core/chapters/IChapterModel.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/LocalModel.h"
#include "game/core/worlds/IWorldSystem.h"

namespace App::Runtime::Modules {
namespace {

using namespace Cfg;
using Engine::Format;
using Game = UnlockRule::Game;
using Value = std::optional<int32_t>;
using Rules = std::unordered_map<int32_t, UnlockRule>;  // by type id

/// What a model or system answers, and nothing while the game has no such.
template <class Source, class Ask>
auto Of(Ask ask) {
  return [ask](const Game& game, const auto& condition) -> Value {
    Source* source = game.GetModel<Source>();
    if (!source) return {};
    if constexpr (std::is_invocable_v<Ask, Source&>)
      return std::invoke(ask, *source);
    else
      return std::invoke(ask, *source, condition);
  };
}

/// Whether the lucky draw is on that has this screen.
template <FeatureType screen>
int32_t IsDrawOpen(const IOperationActivityModel& activities) {
  auto open = activities.GetAllOperationActivity();
  std::erase_if(open, [](const auto* activity) { return !activity->OpenState.IsOpen; });
  return std::ranges::any_of(Rows().TbLuckyDraw.DataList(), [&](const LuckyDrawCfg& row) {
    return row.Type == screen && std::ranges::count(open, row.ActivityId, &OperationActivityData::Id);
  });
}

/// Holds once the value has reached the one that the condition names.
template <class T, class Current>
Rules::value_type AtLeast(int32_t T::* target, Current current, decltype(UnlockRule::describe) describe = {}) {
  return {TypeId<T>,
          {.current = [current](const Game& game, const UnlockCondition& c) -> Value {
             return current(game, static_cast<const T&>(c));
           },
           .target = [target](const UnlockCondition& c) { return static_cast<const T&>(c).*target; },
           .describe = std::move(describe)}};
}

/// Holds while the answer is yes. The target is only shown.
template <class T, class Current>
Rules::value_type While(Current current, int32_t target, decltype(UnlockRule::describe) describe = {}) {
  return {TypeId<T>,
          {.current = [current](const Game& game, const UnlockCondition& c) -> Value {
             return current(game, static_cast<const T&>(c));
           },
           .target = [target](const UnlockCondition&) { return target; },
           .holds = [](const Game&, const UnlockCondition&, int32_t yes) { return yes != 0; },
           .describe = std::move(describe)}};
}
template <class T, class Current>
Rules::value_type While(int32_t T::* target, Current current, decltype(UnlockRule::describe) describe = {}) {
  auto rule = While<T>(current, 0, std::move(describe));
  rule.second.target = [target](const UnlockCondition& c) { return static_cast<const T&>(c).*target; };
  return rule;
}

std::string_view Text(const UnlockCondition& condition) { return LocalModel::SwitchLanguage(condition.FormatDesc); }

std::string DescribeArtifacts(const Game&, const UnlockCondition& c) {
  auto& condition = static_cast<const ArtifactQualityTotalLevelUnlock&>(c);
  return Format(Text(c), Engine::EnumName(condition.QualityType), condition.Level);
}

std::string DescribeSecretDungeon(const Game&, const UnlockCondition& c) {
  int32_t id = static_cast<const SecretDungeonDifficultUnlock&>(c).DungeonId;
  const SecretDungeonCfg* dungeon = Rows().SecretDungeon.GetOrDefault(id);
  return Format(Text(c), dungeon ? LocalModel::SwitchLanguage(dungeon->Name) : "");
}

int32_t PrivilegeOf(const UnlockCondition& c) { return static_cast<const VipStatusUnlock&>(c).Type->GetTypeId(); }

std::string DescribePrivilege(const Game& game, const UnlockCondition& c) {
  return game.GetSystem<IPrivilegeSystem>()->GetUnlockDesc(PrivilegeOf(c));
}

/// Ranking races show from the start; once the world is that old, only while there is something to collect.
bool IsRaceShown(const Game& game, const UnlockCondition& c, int32_t days) {
  IRushingLeaderBoardSystem* races = game.GetSystem<IRushingLeaderBoardSystem>();
  return days < static_cast<const RushingLeaderBoardUnlock&>(c).ServerUptimeDays || (races && races->RedDotShow());
}
Rules::value_type With(Rules::value_type rule, decltype(UnlockRule::holds) holds) {
  rule.second.holds = std::move(holds);
  return rule;
}

/// For the condition of any suit's token.
constexpr auto TrialChallenges = [](const IArtifactDungeonModel& trials, const auto& condition) {
  return trials.GetChallengeTimes(condition.DungeonId);
};

/// One row for each kind of condition. A kind without a row is no obstacle.
const Rules& AllRules() {
  static const Rules rules = {
      // chapters and dungeons
      AtLeast(&ChapterUnlock::Chapter, Of<IChapterModel>([](const IChapterModel& chapters) {
        return chapters.NormalChapterData().HighestPassedChapterCfgId;
      })),
      AtLeast(&AbyssLayerUnlock::Layer, Of<ITowerDungeonModel>(&ITowerDungeonModel::GetHighestPassedLayer)),
      AtLeast(&DragonChallengeNumUnlock::Num, Of<IDragonDungeonModel>(&IDragonDungeonModel::GetChallengeTimes)),
      AtLeast(&SpadeTokenChallengeNumUnlock::Num, Of<IArtifactDungeonModel>(TrialChallenges)),
      AtLeast(&HeartsTokenChallengeNumUnlock::Num, Of<IArtifactDungeonModel>(TrialChallenges)),
      AtLeast(&ClubsTokenChallengeNumUnlock::Num, Of<IArtifactDungeonModel>(TrialChallenges)),
      AtLeast(&DiamondsTokenChallengeNumUnlock::Num, Of<IArtifactDungeonModel>(TrialChallenges)),
      AtLeast(&EndlessTrialsMaxWaveUnlock::MaxWave,
              Of<IEndlessTrialsModel>([](const IEndlessTrialsModel& trials, const EndlessTrialsMaxWaveUnlock& c) {
                return trials.GetHistoryMaxWave(c.EndlessTrialId);
              })),
      AtLeast(&SecretDungeonKillBossUnlock::Num, Of<ISecretDungeonModel>(&ISecretDungeonModel::KillBossCount)),
      While(&SecretDungeonDifficultUnlock::DungeonId,
            Of<ISecretDungeonModel>([](const ISecretDungeonModel& secret, const SecretDungeonDifficultUnlock& c) {
              return int32_t{secret.IsPassDungeon(c.DungeonId)};
            }),
            DescribeSecretDungeon),

      // units
      AtLeast(&CommanderTotalLevelUnlock::TotalLevel, Of<ICommanderModel>(&ICommanderModel::GetTotalLevel)),
      AtLeast(&CommanderTotalStarUnlock::TotalStar, Of<ICommanderModel>(&ICommanderModel::GetTotalStar)),
      AtLeast(&CommanderLevelUnlock::Level,
              Of<ICommanderModel>([](const ICommanderModel& commanders, const CommanderLevelUnlock& c) {
                const CommanderDbModel* commander = commanders.GetCommander(c.CommanderId);
                return commander ? commander->Level : 0;
              })),
      AtLeast(&HeroTotalLevelUnlock::TotalLevel, Of<IHeroModel>(&IHeroModel::GetTotalLevel)),
      AtLeast(&HeroLevelUnlockByJob::TotalLevel,
              Of<IHeroModel>([](const IHeroModel& heroes, const HeroLevelUnlockByJob& c) {
                return heroes.GetTotalLevelByJob(c.HeroJobType);
              })),
      AtLeast(&HeroLevelUnlockByAttr::TotalLevel,
              Of<IHeroModel>([](const IHeroModel& heroes, const HeroLevelUnlockByAttr& c) {
                return heroes.GetTotalLevelByAttr(c.HeroAttrType);
              })),
      AtLeast(&RuneLevelUnlock::Level, Of<IRuneModel>([](const IRuneModel& runes) {
        const RuneSystemDataDbModel* data = runes.GetRuneSystemData();
        return data ? data->RuneLevel : 0;
      })),
      AtLeast(&DivinerLevelUnlock::Level, Of<IRuneModel>([](const IRuneModel& runes) {
        const RuneSystemDataDbModel* data = runes.GetRuneSystemData();
        return data ? data->DivinerLevel : 0;
      })),
      AtLeast(&ArtifactQualityTotalLevelUnlock::Level,
              Of<IArtifactModel>([](const IArtifactModel& artifacts, const ArtifactQualityTotalLevelUnlock& c) {
                return artifacts.GetTotalLevel(c.QualityType);
              }),
              DescribeArtifacts),

      // the account
      AtLeast(&LoginDaysUnlock::LoginDays, Of<IPlayerModel>(&IPlayerModel::LoginCount)),
      AtLeast(&PlayerCreateDaysUnlock::PlayerCreateDays, Of<IPlayerSystem>(&IPlayerSystem::GetCreatePlayerDays)),
      AtLeast(&AccumulatedAmountUnlock::Num, Of<IPlayerModel>(&IPlayerModel::AccumulatedAmount)),
      AtLeast(&ServerUptimeDaysUnlock::ServerUptimeDays, Of<IWorldSystem>(&IWorldSystem::GetCurrentServerUptimeDays)),
      AtLeast(&VipNumUnlock::Num, Of<IPrivilegeModel>(&IPrivilegeModel::PrivilegeLevel)),
      While<VipStatusUnlock>(Of<IPrivilegeSystem>([](const IPrivilegeSystem& privileges, const VipStatusUnlock& c) {
                               return privileges.HasPrivilege(PrivilegeOf(c));
                             }),
                             1, DescribePrivilege),

      // activities, shops and guilds
      While(&SevenDayCelebrationUnlock::CelebrationId,
            Of<ISevenDayCelebrationModel>(
                [](const ISevenDayCelebrationModel& celebration, const SevenDayCelebrationUnlock& c) {
                  return int32_t{celebration.IsCelebrationOpen(c.CelebrationId)};
                })),
      AtLeast(&FestivalActivityLoginUnlock::Num,
              Of<IFestivalActivityModel>(&IFestivalActivityModel::ActivityLoginDays)),
      With(AtLeast(&RushingLeaderBoardUnlock::ServerUptimeDays,
                   Of<IWorldSystem>(&IWorldSystem::GetCurrentServerUptimeDays)),
           IsRaceShown),
      While<FirstChargeUnlock>(
          Of<IFirstChargeModel>([](const IFirstChargeModel& charge) { return charge.IsComplete() ? 0 : 1; }), 1),
      While<LuckyDrawUnlock>(Of<IOperationActivityModel>(IsDrawOpen<FeatureType::LuckyDraw>), 0),
      While<MysticalDrawUnlock>(Of<IOperationActivityModel>(IsDrawOpen<FeatureType::MysticalDraw>), 0),
      While<LuckyCatUnlock>(Of<IOperationActivityModel>([](const IOperationActivityModel& activities) {
                              return activities.OperationActivityIsOpen(OperationActivityType::LuckyCat);
                            }),
                            0),
      While<GuildApplicationUnlock>(Of<IGuildModel>([](const IGuildModel& guild) {
                                      return guild.IsPlayerInGuild() && guild.GetPermissions().IsCanApplication;
                                    }),
                                    0),
      AtLeast(&GuildLevelUnlock::Level, Of<IGuildModel>([](const IGuildModel& guild) {
        return guild.IsPlayerInGuild() ? guild.GetGuildData().Level : 0;
      })),
  };
  return rules;
}

}  // namespace

const UnlockRule* FindUnlockRule(const UnlockCondition& condition) {
  auto rule = AllRules().find(condition.GetTypeId());
  return rule == AllRules().end() ? nullptr : &rule->second;
}

}  // namespace App::Runtime::Modules
