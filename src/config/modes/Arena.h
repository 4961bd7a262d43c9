/*
 * Holds the settings, rewards, shops and computer opponents of the arena, the poker games and the
 * peak hunt as plain rows for reflection. Each mode has a settings struct for its tickets, hours
 * and recruits, with separate rows for what ranks or results earn. Rows that choose enemies store
 * an id with a `_Ref` pointer beside it, which starts as null. Equal field names do not promise
 * equal meaning: the peak hunt counts its end and settling hours from the opening of a stage.
 */
#pragma once
#include "config/Shared.h"

/// The arena, the poker games and the peak hunt.
namespace Cfg {

struct PvpArenaSettingCfg {
  int32_t DailyChallengeTimes = 0;
  // Given once, while `WaveClearRecruit` is given after each wave: 10 here and 2 there make 16
  // after three waves.
  int32_t EnterChallengeRecruit = 0;  // recruits at the start
  std::string RuleIntro;
  int32_t ChallengeStartHour = 0;
  int32_t ChallengeEndHour = 0;
  int32_t ChallengeAccountHour = 0;
  int32_t Duration = 0;
  std::vector<item::Simple> ChallengeWinRewards;
  std::vector<item::Simple> ChallengeLoseRewards;
  // Buys the ticket; the challenge itself is paid for with `ArenaTicket` below.
  item::Simple TicketPrice;
  int32_t DailyTicketsBuyLimit = 0;
  std::string BuyTicketTips;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  int32_t WaveClearRecruit = 0;  // recruits after each wave
  item::Simple RefreshOpponentCost;
  std::string RuleIntroReport;
  item::Simple ArenaTicket;  // what a challenge costs
  std::vector<int32_t> DefaultLineup;
};
BOOST_DESCRIBE_STRUCT(PvpArenaSettingCfg, (),
                      (DailyChallengeTimes, EnterChallengeRecruit, RuleIntro, ChallengeStartHour, ChallengeEndHour,
                       ChallengeAccountHour, Duration, ChallengeWinRewards, ChallengeLoseRewards, TicketPrice,
                       DailyTicketsBuyLimit, BuyTicketTips, EnemyChapterId, WaveClearRecruit, RefreshOpponentCost,
                       RuleIntroReport, ArenaTicket, DefaultLineup))
REFERENCES(PvpArenaSettingCfg, (EnemyChapterId, EnemyChapter))

struct PvpArenaRankDayRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PvpArenaRankDayRewardCfg, (), (Id, Rank, Rewards))

struct PvpArenaShopCfg {
  int32_t ID = 0;
  item::Simple Item;
  // With 3 here, a fourth exchange has to wait until the time set by `LimitType` is over.
  int32_t ExchangeCount = 0;  // within the time of the limit
  item::Simple ExchangeCostItem;
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(PvpArenaShopCfg, (), (ID, Item, ExchangeCount, ExchangeCostItem, LimitType))

struct PvpArenaRobotCfg {
  // The one id in these structs that is 64 bits wide; passing it through an `int32_t` like the
  // others could cut it off.
  int64_t RobotId = 0;
  std::string Name;
  std::vector<int32_t> DefenseZombieLineup;  // the enemies that defend
  int32_t HighestChaper = 0;
  int32_t EloScore = 0;
  int32_t HeadPortrait = 0;
  int64_t Power = 0;
};
BOOST_DESCRIBE_STRUCT(PvpArenaRobotCfg, (),
                      (RobotId, Name, DefenseZombieLineup, HighestChaper, EloScore, HeadPortrait, Power))

struct PokerDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;
  int32_t EnterChallengeRecruit = 0;
  std::string RuleIntro;
  int32_t ChallengeStartHour = 0;
  int32_t ChallengeEndHour = 0;
  int32_t ChallengeAccountHour = 0;
  int32_t Duration = 0;
  std::vector<item::Simple> ChallengeRewards;
  // A list here but a single item in the arena and peak hunt settings, so code that charges for
  // tickets cannot treat them alike.
  std::vector<item::Simple> TicketPrice;
  int32_t DailyTicketsBuyLimit = 0;
  std::string BuyTicketTips;
  int32_t WaveClearRecruit = 0;
  item::Simple ArenaTicket;
  int32_t ChallengeDuration = 0;
  // Hands and exchanges are counted apart: with 4 here and 3 in `ChangeCardNum`, a game has at
  // most seven such moves.
  int32_t PushCardNum = 0;    // hands that are played in a game
  int32_t ChangeCardNum = 0;  // exchanges of cards in a game
  int32_t JokerUseNum = 0;
  std::string TexsaRuleIntro;
  // A hand worth 50 points with a multiplier of 8 scores 400. A multiplier left at its default of
  // 0 makes that hand worth nothing.
  int32_t StraightFlush = 0;  // what each hand multiplies its points by, down to a high card
  int32_t FourOfAKind = 0;
  int32_t FullHouse = 0;
  int32_t Flush = 0;
  int32_t Straight = 0;
  int32_t ThreeOfAKind = 0;
  int32_t TwoPair = 0;
  int32_t Pair = 0;
  int32_t Single = 0;
  std::string PokerChampRule;
  int32_t PokerChampBasicPool = 0;
  // A separate item from `ArenaTicket` above, so the two entries can cost different things.
  item::Simple TournamentTicket;
  // Caps the displayed number: with 1000 here, a pool of 1200 is shown as 1000.
  int32_t PokerChampPrizeLimit = 0;  // the most that is shown as the prize pool
  std::vector<item::Simple> TournamentChallengeReward;
  std::string BlackChampRule;
  std::string TexsaChampRule;
};
BOOST_DESCRIBE_STRUCT(PokerDungeonSettingCfg, (),
                      (DailyChallengeTimes, EnterChallengeRecruit, RuleIntro, ChallengeStartHour, ChallengeEndHour,
                       ChallengeAccountHour, Duration, ChallengeRewards, TicketPrice, DailyTicketsBuyLimit,
                       BuyTicketTips, WaveClearRecruit, ArenaTicket, ChallengeDuration, PushCardNum, ChangeCardNum,
                       JokerUseNum, TexsaRuleIntro, StraightFlush, FourOfAKind, FullHouse, Flush, Straight,
                       ThreeOfAKind, TwoPair, Pair, Single, PokerChampRule, PokerChampBasicPool, TournamentTicket,
                       PokerChampPrizeLimit, TournamentChallengeReward, BlackChampRule, TexsaChampRule))

struct PokerDungeonRankDayRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PokerDungeonRankDayRewardCfg, (), (Id, Rank, Rewards))

struct PokerDungeonShopCfg {
  int32_t ID = 0;
  item::Simple Item;
  int32_t ExchangeCount = 0;  // within the time of the limit
  item::Simple ExchangeCostItem;
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(PokerDungeonShopCfg, (), (ID, Item, ExchangeCount, ExchangeCostItem, LimitType))

struct PokerChampRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
  // A float, so a value such as 0.1 is stored only approximately; round a product with it
  // deliberately.
  float RewardRate = 0;
};
BOOST_DESCRIBE_STRUCT(PokerChampRewardCfg, (), (Id, Rank, Rewards, RewardRate))

struct PeakHuntDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;
  int32_t EnterChallengeRecruit = 0;  // recruits at the start
  std::string RuleIntro;
  int32_t Duration = 0;
  int32_t ChallengeCost = 0;
  // The two hours below count from this one. With 10 here, 8 as the end and 9 for the settling, a
  // stage opens at 10, closes at 18 and is settled at 19. Moving the start therefore moves the
  // other two along.
  int32_t ChallengeStartHour = 0;    // when a stage opens on its day
  int32_t ChallengeEndHour = 0;      // hours after it opened
  int32_t ChallengeAccountHour = 0;  // hours after it opened, until the results are settled
  std::vector<item::Simple> ChallengeRewards;
  item::Simple TicketPrice;
  int32_t DailyTicketsBuyLimit = 0;
  std::string BuyTicketTips;
  int32_t WaveClearRecruit = 0;
  item::Simple ArenaTicket;
  // With a highest chapter of 30 and a gap of 5, enemies are as strong as in chapter 25. A new
  // player at chapter 3 would give -2, so the difference needs a lower bound where it is used.
  int32_t EnemyChapterGap = 0;  // enemies are as strong as this many chapters before the player's highest
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonSettingCfg, (),
                      (DailyChallengeTimes, EnterChallengeRecruit, RuleIntro, Duration, ChallengeCost,
                       ChallengeStartHour, ChallengeEndHour, ChallengeAccountHour, ChallengeRewards, TicketPrice,
                       DailyTicketsBuyLimit, BuyTicketTips, WaveClearRecruit, ArenaTicket, EnemyChapterGap))

struct PeakHuntDungeonLevelCfg {
  int32_t Id = 0;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  int32_t WordEntry = 0;
  // The enemies and the word entry come from different tables, so each pointer needs its own null
  // check.
  const DungeonWordEntryCfg* WordEntry_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonLevelCfg, (), (Id, EnemyChapterId, WordEntry))
REFERENCES(PeakHuntDungeonLevelCfg, (EnemyChapterId, EnemyChapter), (WordEntry, DungeonWordEntry))

struct PeakHuntDungeonTreasureCfg {
  int32_t Id = 0;
  // 64 bits wide because damage can pass the 2,147,483,647 at which an `int32_t` ends; keep sums
  // that are compared with it as wide.
  int64_t DamageReq = 0;  // to the boss
  int32_t RecruitRewardTimes = 0;
  int32_t JokerRewardTimes = 0;  // above 0 a joker is offered
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonTreasureCfg, (), (Id, DamageReq, RecruitRewardTimes, JokerRewardTimes))

struct PeakHuntPreSelectionRewardCfg {
  // The reward structs from here to the finals have the same members but are distinct types. A
  // function that takes one does not accept another, and a new member has to be repeated in each
  // struct and each description.
  int32_t Id = 0;
  std::string Name;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PeakHuntPreSelectionRewardCfg, (), (Id, Name, Rewards))

struct PeakHuntRoundOf16RewardCfg {
  int32_t Id = 0;
  std::string Name;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PeakHuntRoundOf16RewardCfg, (), (Id, Name, Rewards))

struct PeakHuntRoundOf8RewardCfg {
  int32_t Id = 0;
  std::string Name;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PeakHuntRoundOf8RewardCfg, (), (Id, Name, Rewards))

struct PeakHuntSemiFinalsRewardCfg {
  int32_t Id = 0;
  std::string Name;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PeakHuntSemiFinalsRewardCfg, (), (Id, Name, Rewards))

struct PeakHuntFinalsRewardCfg {
  int32_t Id = 0;
  std::string Name;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PeakHuntFinalsRewardCfg, (), (Id, Name, Rewards))

struct PeakHuntRewardCfg {
  int32_t Id = 0;
  std::string Name;
  std::string Type;
  // Here the stage is data, where the structs above have a type for each stage, so rows of several
  // stages can share one list and have to be told apart by this value.
  int32_t Stage = 0;
  std::string StageName;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(PeakHuntRewardCfg, (), (Id, Name, Type, Stage, StageName, Rewards))

}  // namespace Cfg
