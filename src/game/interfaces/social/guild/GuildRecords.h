#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "config/economy/Guilds.h"

/// The client's records of guilds. They refer to rows of tables by id.
namespace App::Runtime::Modules {

/// A member's rank.
enum class GuildJobType : int32_t { Common = 1, VicePresident = 2, President = 3 };

struct GuildMemberDbModel {
  int64_t MemberId = 0;
  std::string MemberName;
  int64_t Power = 0, JoinTime = 0;
  int32_t RankId = 0;  // a GuildJobType
  int32_t TotalContribution = 0, TodayContribution = 0;
  int32_t PortraitId = 0, HeadFrameId = 0;
  bool IsOnline = false;
  int64_t LastLoginTime = 0;  // Unix seconds
};

/// A player who wants to join.
struct GuildApplicationDbModel {
  int64_t Id = 0, PlayerId = 0, GuildId = 0;
  std::string PlayerName;
  int64_t ApplyTime = 0, Power = 0;
  int32_t PortraitId = 0, HeadFrameId = 0;
};

struct BargainInfo {
  int64_t PlayerId = 0;
  std::string PlayerName;
  int32_t BargainPrice = 0;  // reduction of the price
};

struct GuildLog {
  Cfg::GuildNoticeType NType{};
  std::vector<std::string> Args;
  int64_t Ts = 0;  // Unix seconds
  /// The line with markup; text written by players is escaped.
  std::string GetFormattedLog() const;
};

/// The merchant's offer.
struct GuildXingShangDbModel {
  int32_t ItemId = 0;  // row of TbGuildXingShang
  int32_t Price = 0, OriginalPrice = 0;
  int32_t BargainCount = 0, MaxBargainCount = 0;
};

struct GuildDbModel {
  int64_t GuildId = 0;  // 0: no guild
  std::string Name;
  int32_t Flag = 0;  // row of TbGuildIcon
  int64_t LeaderId = 0;
  std::string LeaderName, Description;
  int32_t Level = 0;
  int64_t GuildExp = 0;
  Cfg::GuildApplyType GuildApplyType{};
  bool IsPowerLimit = false;
  int64_t PowerLimit = 0;
  std::string GuildNotice;
  int32_t MemberCount = 0, MaxMemberCount = 0;
  bool FreeFlag = false;  // the next change of the flag is free
  int64_t TotalPower = 0;
  // Only for the player's own guild:
  std::vector<GuildMemberDbModel> Members;
  std::optional<GuildXingShangDbModel> XingShangInfo;
  std::vector<BargainInfo> BargainInfos;
  std::vector<GuildLog> Logs;
};

/// The server's record of the player as a member.
struct PlayerGuildDbModel {
  int64_t PlayerId = 0;
  int64_t GuildId = 0;   // 0 for none
  int64_t CoolDown = 0;  // Unix seconds; the player can't join a guild before that
  int64_t LastLeaveTime = 0, LastRefreshTime = 0;
  std::map<int32_t, int32_t> DonateCount, ShopItemBuyCount;
  int32_t DonatePoint = 0, XingshangBuyNum = 0, BargainXingshangCount = 0;
  bool IsReceivedGuildBossWeeklyReward = false;
  std::vector<int32_t> ReceivedGuildBossRewards;  // ids of the bosses
  std::vector<int64_t> ApplyGuildIds;
};

struct BossBuffInfo {
  int32_t CampBuffType = 0, ArtifactBuffType = 0;  // rows of DungeonWordEntry
};

struct GuildBossDbModel {
  int32_t CurrentBossLevel = 0, CurrentBossId = 0;
  int64_t MaxHp = 0, CurrentHp = 0;
  BossBuffInfo BuffInfo;
  int32_t WeeklyRank = 0;  // below 1 if there is none
  int64_t GuildWeeklyDamage = 0, PlayerWeeklyDamage = 0;
  int32_t RemainingChallenges = 0;  // challenges made today, in spite of the name
  bool IsChallengeAble = false, HasClaimedWeeklyRankReward = false;
  std::vector<int32_t> KillBossIds;
};

/// A guild in the list of those that the player could join.
struct GuildItemData {
  int32_t Rank = 0;
  Modules::GuildDbModel GuildDbModel;
};

/// The reward for killing a boss.
struct GuildSecretRealmBossRewardItemData {
  int32_t BossId = 0;
  int32_t State = 0;  // 0: the boss is alive, 1: claimable, 2: claimed
};

}  // namespace App::Runtime::Modules
