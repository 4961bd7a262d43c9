/*
 * Holds the configuration rows for guilds, for ranking contests and for the portraits, frames,
 * names and emoji that players show. Some ids have a `_Ref` pointer beside them, and `REFERENCES`
 * pairs such an id with the table it belongs to. The pointers start as null and are left out of
 * the descriptions, so reflection sees the id alone. An id without such a pointer has to be looked
 * up by the code that uses it.
 */
#pragma once
#include "config/Shared.h"

/// Guilds, rankings, and how players show themselves.
namespace Cfg {

// `Auto` is 0, so a value-initialised `GuildApplyType{}` means `Auto` and not `NotAllow`.
ENUMERATION(GuildApplyType, (Auto, 0), (Request, 1), (NotAllow, 2))
ENUMERATION(GuildNoticeType, (None, 0), (Exit, 1), (Join, 2), (JobChange, 3), (Expel, 4), (NameChange, 5),
            (IconChange, 6), (InfoChange, 7))
ENUMERATION(GuildRankPermission, (VerifyRequest, 1), (MemberRank, 2), (Chat, 3), (ChangeInfo, 4), (KickMember, 5))

namespace Guild {
// Both ids refer to the same table, `DungeonWordEntry`, so swapping them still finds rows and only
// shows in the wrong buff.
struct GuildBossEntry {
  int32_t CampBuffType = 0;
  // A raw pointer to const: it lends the row for reading and does not keep it alive.
  const DungeonWordEntryCfg* CampBuffType_Ref = nullptr;
  int32_t ArtifactBuffType = 0;
  const DungeonWordEntryCfg* ArtifactBuffType_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(GuildBossEntry, (), (CampBuffType, ArtifactBuffType))
REFERENCES(GuildBossEntry, (CampBuffType, DungeonWordEntry), (ArtifactBuffType, DungeonWordEntry))
}  // namespace Guild

struct GuilConstantCfg {
  item::Simple CreateCost;
  item::Simple RenameCost;
  item::Simple ChangeIconCost;
  // The spelling differs from `XingShanOpenTime` below. Reflection reports members by these exact
  // names, so renaming one also changes the name that generic code sees.
  int32_t XingshangBuyResId = 0;
  int32_t JoinCooldown = 0;
  std::vector<int32_t> BargainXingshangRange;
  // A list, unlike the single start and end hours of the challenge below, so a further hour is a
  // further element.
  std::vector<int32_t> XingShanOpenTime;  // hours
  GuildApplyType DefaultGuildApplyType{};
  std::string RuleIntroGreatHall;
  std::string RuleIntroApplication;
  std::string RuleIntroShop;
  std::string RuleIntroXingShan;
  std::string RuleIntroFairyland;
  std::string RuleIntroNotice;
  std::string GuildDeclaration;
  std::string GuildDeclarationPoint;
  SpriteAtlasData GuildIconSpriteAtlasData;
  SpriteAtlasData GuildBgIconSpriteAtlasData;
  std::vector<Guild::GuildBossEntry> SecretWordEntryList1;
  int32_t SecretWordEntryList1MakeUse = 0;
  int32_t SecretEnterChallengeRecruit = 0;
  int32_t BossDayMaxChallengeNum = 0;
  int32_t SecretChallengeStartHour = 0;
  int32_t SecretChallengeEndHour = 0;
  int32_t SecretChallengeAccountHour = 0;
  // Not in hours like the fields above it: five minutes are 300.
  int32_t SecretDuration = 0;  // seconds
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
  GuildNoticeType GuildNotice{};
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(GuildNoticeCfg, (), (GuildNotice, Desc))

struct GuildIconCfg {
  int32_t Id = 0;
  SpriteAtlasData IconData;
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;
};
BOOST_DESCRIBE_STRUCT(GuildIconCfg, (), (Id, IconData, UnlockConditions))

struct GuildXingShangCfg {
  int32_t ID = 0;
  std::vector<item::Simple> Items;
  item::Simple ExchangeCostItem;
  int32_t Weight = 0;
};
BOOST_DESCRIBE_STRUCT(GuildXingShangCfg, (), (ID, Items, ExchangeCostItem, Weight))

struct GuildLevelCfg {
  int32_t Level = 0;
  int32_t MaxMember = 0;
  int32_t Exp = 0;
};
BOOST_DESCRIBE_STRUCT(GuildLevelCfg, (), (Level, MaxMember, Exp))

struct GuildMemberRankCfg {
  int32_t Id = 0;
  int32_t RankIndex = 0;
  std::string Name;
  int32_t MaxNum = 0;
  // The named permissions begin at 1, so a zeroed element, such as `resize` adds, matches none of
  // them.
  std::vector<GuildRankPermission> Permissions;
};
BOOST_DESCRIBE_STRUCT(GuildMemberRankCfg, (), (Id, RankIndex, Name, MaxNum, Permissions))

struct GuildShopCfg {
  int32_t Id = 0;
  int32_t UnlockLevel = 0;
  item::Simple SellItem;
  int32_t MaxNum = 0;
  // May be empty, so test it before reading: dereferencing an empty optional is undefined
  // behaviour.
  std::optional<item::Simple> BuyItem;
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(GuildShopCfg, (), (Id, UnlockLevel, SellItem, MaxNum, BuyItem, UnlockConditions, LimitType))

struct GuilDonatCfg {
  int32_t Id = 0;
  std::string Desc;
  std::vector<item::Simple> SellItem;
  int32_t MaxNum = 0;
  // Optional as in `GuildShopCfg`, but `SellItem` is a list here and a single item there, so code
  // for one does not fit the other.
  std::optional<item::Simple> BuyItem;
  QualityType Quality{};
};
BOOST_DESCRIBE_STRUCT(GuilDonatCfg, (), (Id, Desc, SellItem, MaxNum, BuyItem, Quality))

struct GuildBossInfoCfg {
  int32_t Id = 0;
  int32_t Level = 0;
  int32_t EnemyChapterId = 0;
  const EnemyChapterCfg* EnemyChapterId_Ref = nullptr;
  std::vector<item::Simple> KillRewards;
};
BOOST_DESCRIBE_STRUCT(GuildBossInfoCfg, (), (Id, Level, EnemyChapterId, KillRewards))
REFERENCES(GuildBossInfoCfg, (EnemyChapterId, EnemyChapter))

struct GuildBossWeeklyRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(GuildBossWeeklyRewardCfg, (), (Id, Rank, Rewards))

struct GuildBossTreasureCfg {
  int32_t Id = 0;
  // Wider than the counts beside it: an `int32_t` ends at 2,147,483,647, so a requirement of
  // 3,000,000,000 would not fit.
  int64_t DamageReq = 0;
  int32_t RecruitRewardTimes = 0;
  int32_t JokerRewardTimes = 0;
};
BOOST_DESCRIBE_STRUCT(GuildBossTreasureCfg, (), (Id, DamageReq, RecruitRewardTimes, JokerRewardTimes))

struct RushingLeaderBoardSetCfg {
  int32_t Id = 0;
  std::string Name;
  // An unlock condition and not a plain date, so the start has to be worked out before
  // `ContinueTime` can be added to it. With 7 there, the board runs for seven days from that
  // start.
  AnyOf<UnlockCondition> StartDate;
  int32_t ContinueTime = 0;  // days
  SpriteAtlasData Icon;
  std::string Rule;
  LeaderboardType LBType{};
  std::string Info;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardSetCfg, (), (Id, Name, StartDate, ContinueTime, Icon, Rule, LBType, Info))

struct RushingLeaderBoardRewardCfg {
  int32_t Id = 0;
  RangeValue Rank;
  std::vector<item::Simple> Rewards;
  // Says which board the row belongs to. Ranks repeat from board to board, so filter by this id
  // before comparing `Rank`.
  int32_t RushingLeaderboardId = 0;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardRewardCfg, (), (Id, Rank, Rewards, RushingLeaderboardId))

struct HeadPortraitCfg {
  int32_t Id = 0;
  std::optional<SpriteAtlasData> Icon;
  std::string Desc;
  int32_t ItemId = 0;
  // As the member is only a pointer, a declaration of `ItemCfg` is enough for it; reading through
  // it takes the full definition.
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeadPortraitCfg, (), (Id, Icon, Desc, ItemId))
REFERENCES(HeadPortraitCfg, (ItemId, Item))

struct HeadFrameCfg {
  int32_t Id = 0;
  // May be empty, so code that draws the frame has to test it first.
  std::optional<SpriteAtlasData> Icon;
  std::string Desc;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeadFrameCfg, (), (Id, Icon, Desc, ItemId))
REFERENCES(HeadFrameCfg, (ItemId, Item))

struct NickNameCfg {
  int32_t Id = 0;
  std::string GetWay;
  int32_t ItemId = 0;
  const Items::ItemCfg* ItemId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(NickNameCfg, (), (Id, GetWay, ItemId))
REFERENCES(NickNameCfg, (ItemId, Item))

struct GameChatEmojiCfg {
  int32_t EmojiID = 0;
  std::optional<SpriteAtlasData> Icon;
};
BOOST_DESCRIBE_STRUCT(GameChatEmojiCfg, (), (EmojiID, Icon))

}  // namespace Cfg
