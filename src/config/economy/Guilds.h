#pragma once
#include "config/UnlockConditions.h"

/// Guilds, rankings, and how players show themselves.

namespace Cfg {

ENUMERATION(GuildApplyType, (Auto, 0), (Request, 1), (NotAllow, 2))
ENUMERATION(GuildNoticeType, (None, 0), (Exit, 1), (Join, 2), (JobChange, 3), (Expel, 4), (NameChange, 5),
            (IconChange, 6), (InfoChange, 7))
ENUMERATION(GuildRankPermission, (VerifyRequest, 1), (MemberRank, 2), (Chat, 3), (ChangeInfo, 4), (KickMember, 5))

namespace Guild {
struct GuildBossEntry {
  int32_t CampBuffType = 0;  // id of a word entry  of the table
  const DungeonWordEntryCfg* CampBuffType_Ref = nullptr;
  int32_t ArtifactBuffType = 0;  // id of a second word entry of the same table
  const DungeonWordEntryCfg* ArtifactBuffType_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(GuildBossEntry, (), (CampBuffType, ArtifactBuffType))
REFERENCES(GuildBossEntry, (CampBuffType, DungeonWordEntry), (ArtifactBuffType, DungeonWordEntry))
}  // namespace Guild

struct GuilConstantCfg {
  item::Simple CreateCost;      // cost of creating a guild
  item::Simple RenameCost;      // cost of renaming the guild
  item::Simple ChangeIconCost;  // cost of changing the guild flag
  int32_t XingshangBuyResId = 0;
  int32_t JoinCooldown = 0;
  std::vector<int32_t> BargainXingshangRange;
  std::vector<int32_t> XingShanOpenTime;  // opening hours of the guild merchant
  GuildApplyType DefaultGuildApplyType{};
  std::string RuleIntroGreatHall;    // rules text of the guild hall screen's title bar
  std::string RuleIntroApplication;  // rules text of the application screen's title bar
  std::string RuleIntroShop;
  std::string RuleIntroXingShan;   // rules text of the guild merchant screen
  std::string RuleIntroFairyland;  // rules text of the guild boss  screen
  std::string RuleIntroNotice;     // rules text of the guild log screen
  std::string GuildDeclaration;
  std::string GuildDeclarationPoint;  // hint shown under the declaration field
  SpriteAtlasData GuildIconSpriteAtlasData;
  SpriteAtlasData GuildBgIconSpriteAtlasData;  // flag background of the change-flag panel
  std::vector<Guild::GuildBossEntry> SecretWordEntryList1;
  int32_t SecretWordEntryList1MakeUse = 0;
  int32_t SecretEnterChallengeRecruit = 0;
  int32_t BossDayMaxChallengeNum = 0;  // guild boss challenges per day
  int32_t SecretChallengeStartHour = 0;
  int32_t SecretChallengeEndHour = 0;
  int32_t SecretChallengeAccountHour = 0;
  int32_t SecretDuration = 0;  // time limit of a guild boss battle in seconds
  int32_t MaxLogs = 0;
  std::vector<item::Simple> SecretBattleRewards;
};
BOOST_DESCRIBE_STRUCT(GuilConstantCfg, (),
                      (CreateCost, RenameCost, ChangeIconCost, XingshangBuyResId, JoinCooldown, BargainXingshangRange,
                       XingShanOpenTime, DefaultGuildApplyType, RuleIntroGreatHall, RuleIntroApplication, RuleIntroShop,
                       RuleIntroXingShan, RuleIntroFairyland, RuleIntroNotice, GuildDeclaration, GuildDeclarationPoint,
                       GuildIconSpriteAtlasData, GuildBgIconSpriteAtlasData, SecretWordEntryList1,
                       SecretWordEntryList1MakeUse, SecretEnterChallengeRecruit, BossDayMaxChallengeNum,
                       SecretChallengeStartHour, SecretChallengeEndHour, SecretChallengeAccountHour, SecretDuration,
                       MaxLogs, SecretBattleRewards))

struct GuildNoticeCfg {
  GuildNoticeType GuildNotice{};  // , Desc string . A log line whose type has no row has no text row
  std::string Desc;               // . A log line whose type has no row has no text row
};
BOOST_DESCRIBE_STRUCT(GuildNoticeCfg, (), (GuildNotice, Desc))

struct GuildIconCfg {
  int32_t Id = 0;                                        // , IconData record
  SpriteAtlasData IconData;                              // , UnlockConditions list of polymorphic
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;  // . A flag is found by the first row whose Id matches
};
BOOST_DESCRIBE_STRUCT(GuildIconCfg, (), (Id, IconData, UnlockConditions))

struct GuildXingShangCfg {
  int32_t ID = 0;                   // , Items list of record
  std::vector<item::Simple> Items;  // , ExchangeCostItem record
  item::Simple ExchangeCostItem;    // , Weight int . An offer id missing from the
  int32_t Weight = 0;
};
BOOST_DESCRIBE_STRUCT(GuildXingShangCfg, (), (ID, Items, ExchangeCostItem, Weight))

struct GuildLevelCfg {
  int32_t Level = 0;      // , MaxMember int , Exp int
  int32_t MaxMember = 0;  // , Exp int
  int32_t Exp = 0;
};
BOOST_DESCRIBE_STRUCT(GuildLevelCfg, (), (Level, MaxMember, Exp))

struct GuildMemberRankCfg {
  int32_t Id = 0;         // , RankIndex int, Name string , MaxNum int , Perm
  int32_t RankIndex = 0;  // Name string , MaxNum int , Permissions list of int as Gu
  std::string Name;       // , MaxNum int , Permissions list of int as GuildRankPermissi
  int32_t MaxNum = 0;
  std::vector<GuildRankPermission> Permissions;
};
BOOST_DESCRIBE_STRUCT(GuildMemberRankCfg, (), (Id, RankIndex, Name, MaxNum, Permissions))

struct GuildShopCfg {
  int32_t Id = 0;                                        // , UnlockLevel int , SellItem record
  int32_t UnlockLevel = 0;                               // , SellItem record
  item::Simple SellItem;                                 // , MaxNum int , BuyItem optional record
  int32_t MaxNum = 0;                                    // , BuyItem optional record
  std::optional<item::Simple> BuyItem;                   // , UnlockConditions list of polymorphic
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;  // , LimitType int as
  ShopLimitType LimitType{};  // . The shop's red dot is on while some free offer has a count of 0
};
BOOST_DESCRIBE_STRUCT(GuildShopCfg, (), (Id, UnlockLevel, SellItem, MaxNum, BuyItem, UnlockConditions, LimitType))

struct GuilDonatCfg {
  int32_t Id = 0;                      // Desc string , SellItem list of record
  std::string Desc;                    // , SellItem list of record
  std::vector<item::Simple> SellItem;  // , MaxNum int , BuyItem optional recor
  int32_t MaxNum = 0;                  // , BuyItem optional record
  std::optional<item::Simple> BuyItem;
  QualityType Quality{};
};
BOOST_DESCRIBE_STRUCT(GuilDonatCfg, (), (Id, Desc, SellItem, MaxNum, BuyItem, Quality))

struct GuildBossInfoCfg {
  int32_t Id = 0;
  int32_t Level = 0;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  std::vector<item::Simple> KillRewards;  // . The kill reward rows are the table's rows in order
};
BOOST_DESCRIBE_STRUCT(GuildBossInfoCfg, (), (Id, Level, EnemyChapterId, KillRewards))
REFERENCES(GuildBossInfoCfg, (EnemyChapterId, EnemyChapter))

struct GuildBossWeeklyRewardCfg {
  int32_t Id = 0;  // Rank record
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(GuildBossWeeklyRewardCfg, (), (Id, Rank, Rewards))

struct GuildBossTreasureCfg {
  int32_t Id = 0;         // DamageReq long
  int64_t DamageReq = 0;  // RecruitRewardTimes int
  int32_t RecruitRewardTimes = 0;
  int32_t JokerRewardTimes = 0;
};
BOOST_DESCRIBE_STRUCT(GuildBossTreasureCfg, (), (Id, DamageReq, RecruitRewardTimes, JokerRewardTimes))

struct RushingLeaderBoardSetCfg {
  int32_t Id = 0;                    // race id, 1, 2, 3, … in table order
  std::string Name;                  // race title
  AnyOf<UnlockCondition> StartDate;  // start of the race
  int32_t ContinueTime = 0;          // length of the race in server days
  SpriteAtlasData Icon;              // background art of the race's entry
  std::string Rule;                  // rule text shown by the race screens' rule button
  LeaderboardType LBType{};          // the leaderboard whose ranking the race shows
  std::string Info;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardSetCfg, (), (Id, Name, StartDate, ContinueTime, Icon, Rule, LBType, Info))

struct RushingLeaderBoardRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;                    // rank band
  std::vector<item::Simple> Rewards;  // rewards of the band
  int32_t RushingLeaderboardId = 0;   // the race  this band belongs to
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardRewardCfg, (), (Id, Rank, Rewards, RushingLeaderboardId))

struct HeadPortraitCfg {
  int32_t Id = 0;
  std::optional<SpriteAtlasData> Icon;
  std::string Desc;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeadPortraitCfg, (), (Id, Icon, Desc, ItemId))
REFERENCES(HeadPortraitCfg, (ItemId, Item))

struct HeadFrameCfg {
  int32_t Id = 0;                       // the frame id that player records carry
  std::optional<SpriteAtlasData> Icon;  // the frame image drawn around every avatar that wears this frame
  std::string Desc;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeadFrameCfg, (), (Id, Icon, Desc, ItemId))
REFERENCES(HeadFrameCfg, (ItemId, Item))

struct NickNameCfg {
  int32_t Id = 0;
  std::string GetWay;  // how the title is obtained, shown on the looks screen
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(NickNameCfg, (), (Id, GetWay, ItemId))
REFERENCES(NickNameCfg, (ItemId, Item))

struct GameChatEmojiCfg {
  int32_t EmojiID = 0;  // the emoji id carried by a chat message
  std::optional<SpriteAtlasData> Icon;
};
BOOST_DESCRIBE_STRUCT(GameChatEmojiCfg, (), (EmojiID, Icon))

}  // namespace Cfg
