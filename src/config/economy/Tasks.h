/*
 * Defines what a task can ask for and what it pays. A goal is held as `AnyOf<Task::TaskConType>`:
 * its kind says what is counted, and `TaskConTypeNum`, which the plain kinds build on, says how
 * many. `TasksCfg` joins such goals with rewards into stages.
 */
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

PLAIN_KINDS(TaskConTypeNum, ArtifactTotalLevel, BuyEnergy, ChallengeArtifactDungeon, ChallengeChapter,
            ChallengeDragonDungeon, ChallengeEliteChapter, ChallengePoker, ChallengePvpArena, ChallengeTowerDungeon,
            CommanderTotalLevel, CostGem, CumulativeRecharge, Divination, EquipTotalJewelLevel, EquipTotalLevel,
            EquipTotalStarLevel, ExchangeXingShangRes, HeroTotalLevel, InviteFriendSucc, LevelupEquip, LoginDays,
            LotteryEquip, LotteryHero, LotteryTower, PassChapter, PassEliteChapter, ReceiveGJGain, RuneLevel, ShareGame,
            SingleCommanderMaxLevel, SingleHeroMaxLevel, SweepChapter, TowerDungeonLevel, WallLevel, WatchAd)
}  // namespace Task

// Declared between two `Task` blocks, so its full name is `Cfg::TaskType` and not
// `Cfg::Task::TaskType`.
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
  // Position gives the stage: inserting one at index 1 moves the old stages 1 and 2 to 2 and 3.
  std::vector<Task::ConditionAndReward> ConditionAndReward;  // one stage after another
  bool CanJump = false;
  MaybeAnyOf<UnlockCondition> UnlockCondition;
};
BOOST_DESCRIBE_STRUCT(TasksCfg, (), (Id, Type, Desc, ConditionAndReward, CanJump, UnlockCondition))
}  // namespace Task

}  // namespace Cfg
