#pragma once
#include "config/Shared.h"

/// The goals of tasks: each asks for a number of something.

namespace Cfg {

namespace Task {
struct TaskConType : FamilyRecord {};
FAMILY(TaskConType)

struct TaskConTypeNum : TaskConType {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(TaskConTypeNum, (), (Num))
FAMILY(TaskConTypeNum)

struct ArtifactTotalLevel : Kind<ArtifactTotalLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ArtifactTotalLevel, (TaskConTypeNum), ())
struct BuyEnergy : Kind<BuyEnergy, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(BuyEnergy, (TaskConTypeNum), ())
struct ChallengeArtifactDungeon : Kind<ChallengeArtifactDungeon, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengeArtifactDungeon, (TaskConTypeNum), ())
struct ChallengeChapter : Kind<ChallengeChapter, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengeChapter, (TaskConTypeNum), ())
struct ChallengeDragonDungeon : Kind<ChallengeDragonDungeon, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengeDragonDungeon, (TaskConTypeNum), ())
struct ChallengeEliteChapter : Kind<ChallengeEliteChapter, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengeEliteChapter, (TaskConTypeNum), ())
struct ChallengePoker : Kind<ChallengePoker, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengePoker, (TaskConTypeNum), ())
struct ChallengePvpArena : Kind<ChallengePvpArena, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengePvpArena, (TaskConTypeNum), ())
struct ChallengeTowerDungeon : Kind<ChallengeTowerDungeon, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ChallengeTowerDungeon, (TaskConTypeNum), ())
struct CommanderTotalLevel : Kind<CommanderTotalLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(CommanderTotalLevel, (TaskConTypeNum), ())
struct CostGem : Kind<CostGem, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(CostGem, (TaskConTypeNum), ())
struct CumulativeRecharge : Kind<CumulativeRecharge, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(CumulativeRecharge, (TaskConTypeNum), ())
struct Divination : Kind<Divination, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(Divination, (TaskConTypeNum), ())
struct EquipTotalJewelLevel : Kind<EquipTotalJewelLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(EquipTotalJewelLevel, (TaskConTypeNum), ())
struct EquipTotalLevel : Kind<EquipTotalLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(EquipTotalLevel, (TaskConTypeNum), ())
struct EquipTotalStarLevel : Kind<EquipTotalStarLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(EquipTotalStarLevel, (TaskConTypeNum), ())
struct ExchangeXingShangRes : Kind<ExchangeXingShangRes, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ExchangeXingShangRes, (TaskConTypeNum), ())
struct HeroTotalLevel : Kind<HeroTotalLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(HeroTotalLevel, (TaskConTypeNum), ())
struct InviteFriendSucc : Kind<InviteFriendSucc, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(InviteFriendSucc, (TaskConTypeNum), ())
struct LevelupEquip : Kind<LevelupEquip, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(LevelupEquip, (TaskConTypeNum), ())
struct LoginDays : Kind<LoginDays, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(LoginDays, (TaskConTypeNum), ())
struct LotteryEquip : Kind<LotteryEquip, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(LotteryEquip, (TaskConTypeNum), ())
struct LotteryHero : Kind<LotteryHero, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(LotteryHero, (TaskConTypeNum), ())
struct LotteryTower : Kind<LotteryTower, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(LotteryTower, (TaskConTypeNum), ())
struct PassChapter : Kind<PassChapter, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(PassChapter, (TaskConTypeNum), ())
struct PassEliteChapter : Kind<PassEliteChapter, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(PassEliteChapter, (TaskConTypeNum), ())
struct ReceiveGJGain : Kind<ReceiveGJGain, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ReceiveGJGain, (TaskConTypeNum), ())
struct RuneLevel : Kind<RuneLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(RuneLevel, (TaskConTypeNum), ())
struct ShareGame : Kind<ShareGame, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(ShareGame, (TaskConTypeNum), ())
struct SingleCommanderMaxLevel : Kind<SingleCommanderMaxLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(SingleCommanderMaxLevel, (TaskConTypeNum), ())
struct SingleHeroMaxLevel : Kind<SingleHeroMaxLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(SingleHeroMaxLevel, (TaskConTypeNum), ())
struct SweepChapter : Kind<SweepChapter, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(SweepChapter, (TaskConTypeNum), ())
struct TowerDungeonLevel : Kind<TowerDungeonLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(TowerDungeonLevel, (TaskConTypeNum), ())
struct WallLevel : Kind<WallLevel, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(WallLevel, (TaskConTypeNum), ())
struct WatchAd : Kind<WatchAd, TaskConTypeNum> {};
BOOST_DESCRIBE_STRUCT(WatchAd, (TaskConTypeNum), ())
}  // namespace Task

ENUMERATION(TaskType, (Daily, 0), (MainLine, 1))

namespace Task {
struct ConditionAndReward {
  AnyOf<Task::TaskConType> Condition;
  item::Simple Reward;
};
BOOST_DESCRIBE_STRUCT(ConditionAndReward, (), (Condition, Reward))

struct ConditionAndRewardByDesc {
  std::string Desc;  // with a placeholder for the target number
  AnyOf<Task::TaskConType> Condition;
  item::Simple Reward;
};
BOOST_DESCRIBE_STRUCT(ConditionAndRewardByDesc, (), (Desc, Condition, Reward))

struct TasksCfg {
  int32_t Id = 0;
  TaskType Type{};
  std::string Desc;
  std::vector<Task::ConditionAndReward> ConditionAndReward;  // one stage after another
  bool CanJump = false;
  MaybeAnyOf<UnlockCondition> UnlockCondition;
};
BOOST_DESCRIBE_STRUCT(TasksCfg, (), (Id, Type, Desc, ConditionAndReward, CanJump, UnlockCondition))
}  // namespace Task

}  // namespace Cfg
