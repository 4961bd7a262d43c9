#pragma once
#include "config/Shared.h"

/// The arena, the poker games and the peak hunt.

namespace Cfg {

struct PvpArenaSettingCfg {
  int32_t DailyChallengeTimes = 0;                 // daily challenge count
  int32_t EnterChallengeRecruit = 0;               // the hero recruit picks that an arena battle offers when it starts
  std::string RuleIntro;                           // the arena's rule text
  int32_t ChallengeStartHour = 0;                  // reads it nowhere
  int32_t ChallengeEndHour = 0;                    // reads it nowhere
  int32_t ChallengeAccountHour = 0;                // reads it nowhere
  int32_t Duration = 0;                            // reads it nowhere
  std::vector<item::Simple> ChallengeWinRewards;   // the drop list shown for a won arena battle
  std::vector<item::Simple> ChallengeLoseRewards;  // the drop list shown for a lost one
  item::Simple TicketPrice;                        // the price of buying one arena ticket
  int32_t DailyTicketsBuyLimit = 0;                // how many tickets can be bought per day
  std::string BuyTicketTips;                       // the content of the ticket purchase popup
  int32_t EnemyChapterId = 0;                      // a row of
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  int32_t WaveClearRecruit = 0;
  item::Simple RefreshOpponentCost;    // the cost of a paid refresh of the opponent list
  std::string RuleIntroReport;         // reads it nowhere
  item::Simple ArenaTicket;            // the ticket item and the amount one challenge costs
  std::vector<int32_t> DefaultLineup;  // a default defence line-up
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
  std::vector<item::Simple> Rewards;  // the bracket's daily reward
};
BOOST_DESCRIBE_STRUCT(PvpArenaRankDayRewardCfg, (), (Id, Rank, Rewards))

struct PvpArenaShopCfg {
  int32_t ID = 0;
  item::Simple Item;          // the item and amount bought
  int32_t ExchangeCount = 0;  // how often the good can be bought within its limit period
  item::Simple ExchangeCostItem;
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(PvpArenaShopCfg, (), (ID, Item, ExchangeCount, ExchangeCostItem, LimitType))

struct PvpArenaRobotCfg {
  int64_t RobotId = 0;
  std::string Name;                          // its display name
  std::vector<int32_t> DefenseZombieLineup;  // its defence line-up, enemy ids in the arena's line-up order
  int32_t HighestChaper = 0;                 // its highest chapter
  int32_t EloScore = 0;                      // its arena score
  int32_t HeadPortrait = 0;
  int64_t Power = 0;  // its battle power
};
BOOST_DESCRIBE_STRUCT(PvpArenaRobotCfg, (),
                      (RobotId, Name, DefenseZombieLineup, HighestChaper, EloScore, HeadPortrait, Power))

struct PokerDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;    // reads it nowhere
  int32_t EnterChallengeRecruit = 0;  // reads it nowhere
  std::string RuleIntro;
  int32_t ChallengeStartHour = 0;              // reads it nowhere
  int32_t ChallengeEndHour = 0;                // reads it nowhere
  int32_t ChallengeAccountHour = 0;            // reads it nowhere
  int32_t Duration = 0;                        // reads it nowhere
  std::vector<item::Simple> ChallengeRewards;  // the rewards of a normal challenge
  std::vector<item::Simple> TicketPrice;       // the price ladder of buying one entry ticket
  int32_t DailyTicketsBuyLimit = 0;            // entry tickets that can be bought per day
  std::string BuyTicketTips;                   // the content of the ticket purchase popup
  int32_t WaveClearRecruit = 0;                // reads it nowhere
  item::Simple ArenaTicket;
  int32_t ChallengeDuration = 0;  // reads it nowhere
  int32_t PushCardNum = 0;        // plays per Texas hold'em game
  int32_t ChangeCardNum = 0;      // card exchanges per Texas hold'em game
  int32_t JokerUseNum = 0;        // reads it nowhere
  std::string TexsaRuleIntro;     // the rule text of Texas hold'em outside the tournament
  int32_t StraightFlush = 0;      // hand multiplier of a straight flush
  int32_t FourOfAKind = 0;
  int32_t FullHouse = 0;
  int32_t Flush = 0;
  int32_t Straight = 0;
  int32_t ThreeOfAKind = 0;
  int32_t TwoPair = 0;
  int32_t Pair = 0;
  int32_t Single = 0;               // of a high card
  std::string PokerChampRule;       // the tournament's description
  int32_t PokerChampBasicPool = 0;  // the tournament's base prize pool
  item::Simple TournamentTicket;
  int32_t PokerChampPrizeLimit = 0;                     // the display cap of the tournament prize pool
  std::vector<item::Simple> TournamentChallengeReward;  // reads it nowhere
  std::string BlackChampRule;                           // the rule text of blackjack in the tournament
  std::string TexsaChampRule;                           // the rule text of Texas hold'em in the tournament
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
  item::Simple Item;          // what is bought)
  int32_t ExchangeCount = 0;  // purchases allowed within the limit period)
  item::Simple ExchangeCostItem;
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(PokerDungeonShopCfg, (), (ID, Item, ExchangeCount, ExchangeCostItem, LimitType))

struct PokerChampRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;                    // the bracket of final tournament ranks
  std::vector<item::Simple> Rewards;  // the bracket's items, listed on the tournament reward screen
  float RewardRate = 0;
};
BOOST_DESCRIBE_STRUCT(PokerChampRewardCfg, (), (Id, Rank, Rewards, RewardRate))

struct PeakHuntDungeonSettingCfg {
  int32_t DailyChallengeTimes = 0;             // reads it nowhere
  int32_t EnterChallengeRecruit = 0;           // the hero recruit picks offered when a peak-hunt battle starts
  std::string RuleIntro;                       // the peak-hunt rule text, shown in an information popup titled "规则"
  int32_t Duration = 0;                        // reads it nowhere
  int32_t ChallengeCost = 0;                   // reads it nowhere
  int32_t ChallengeStartHour = 0;              // the hour of a stage's day at which the stage opens
  int32_t ChallengeEndHour = 0;                // the hours from a stage's opening to its end
  int32_t ChallengeAccountHour = 0;            // the hours from a stage's opening to the end of its settlement
  std::vector<item::Simple> ChallengeRewards;  // reads it nowhere
  item::Simple TicketPrice;                    // the price of buying one peak-hunt ticket
  int32_t DailyTicketsBuyLimit = 0;            // reads it nowhere
  std::string BuyTicketTips;                   // the content of the popup offered when no ticket is left, a format
  int32_t WaveClearRecruit = 0;                // reads it nowhere
  item::Simple ArenaTicket;                    // the peak-hunt ticket
  int32_t EnemyChapterGap = 0;
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonSettingCfg, (),
                      (DailyChallengeTimes, EnterChallengeRecruit, RuleIntro, Duration, ChallengeCost,
                       ChallengeStartHour, ChallengeEndHour, ChallengeAccountHour, ChallengeRewards, TicketPrice,
                       DailyTicketsBuyLimit, BuyTicketTips, WaveClearRecruit, ArenaTicket, EnemyChapterGap))

struct PeakHuntDungeonLevelCfg {
  int32_t Id = 0;
  int32_t EnemyChapterId = 0;  // a row of
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  int32_t WordEntry = 0;  // a row of the dungeon word-entry table
  const DungeonWordEntryCfg* WordEntry_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonLevelCfg, (), (Id, EnemyChapterId, WordEntry))
REFERENCES(PeakHuntDungeonLevelCfg, (EnemyChapterId, EnemyChapter), (WordEntry, DungeonWordEntry))

struct PeakHuntDungeonTreasureCfg {
  int32_t Id = 0;
  int64_t DamageReq = 0;           // the boss damage that opens this treasure
  int32_t RecruitRewardTimes = 0;  // hero recruit picks granted when the treasure opens
  int32_t JokerRewardTimes = 0;    // when positive, opening the treasure offers a joker pick
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonTreasureCfg, (), (Id, DamageReq, RecruitRewardTimes, JokerRewardTimes))

struct PeakHuntPreSelectionRewardCfg {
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
  int32_t Stage = 0;
  std::string StageName;
  std::vector<item::Simple> Rewards;  // . The client reads no row of PeakHuntReward
};
BOOST_DESCRIBE_STRUCT(PeakHuntRewardCfg, (), (Id, Name, Type, Stage, StageName, Rewards))

}  // namespace Cfg
