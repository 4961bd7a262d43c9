/*
 * Declares the client calls for guilds, chat, mail and rankings, grouped into one class per
 * feature on top of FeatureApiBase. Calls come in two styles: those returning void take an
 * optional ReplyCallback, while those returning a Task hand their Reply to a caller who awaits it.
 * The classes declare no fields of their own, so what a call needs, such as a guild id or power,
 * has to be passed in each time.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg {
// Naming the underlying type makes these enums complete without their definitions, so they can be
// passed by value below. The type must match the one in the real definition, or a source file that
// sees both will not compile.
enum class GuildApplyType : int32_t;
enum class LeaderboardType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
// A forward declaration is enough because the message is only taken by reference; a caller that
// builds one must include the generated header itself.
class ChatMsgData;
}

/// Guilds, chat, mail and rankings.
namespace App::Runtime::Api {

/// Guilds.
class GuildApi : public FeatureApiBase {
 public:
  void GetGuildData(ReplyCallback callback = {});
  void GetGuildList(ReplyCallback callback = {});
  void CreateGuild(const std::string& name, int32_t flag, const std::string& description, int32_t applyType,
                   int64_t power, ReplyCallback callback = {});
  void RenameGuild(int64_t guildId, const std::string& newName, ReplyCallback callback = {});
  void ChangeGuildFlag(int64_t guildId, int32_t newFlag, ReplyCallback callback = {});
  // Unlike the neighbouring setters, this returns a Task, so the outcome reaches the caller by
  // awaiting it and not through a callback.
  Engine::Task<Reply> ChangeGuildApplyType(int64_t guildId, Cfg::GuildApplyType applyType);
  Engine::Task<Reply> SetPowerConditionJoin(int64_t guildId, bool isPowerLimit);
  Engine::Task<Reply> SetPowerCondition(int64_t guildId, int64_t powerLimit);
  void ChangeGuildDesc(int64_t guildId, const std::string& newDescription, ReplyCallback callback = {});
  void ReqJoinGuild(int64_t guildId, int64_t power, ReplyCallback callback = {});
  void CancelGuildApply(int64_t guildId, ReplyCallback callback = {});
  void AutoJoinGuild(int64_t power, ReplyCallback callback = {});
  void LeaveGuild(ReplyCallback callback = {});
  void KickMember(int64_t targetPlayerId, ReplyCallback callback = {});
  void Donate(int64_t guildId, int32_t donateId, ReplyCallback callback = {});
  void ReplyJoin(int64_t applyPlayerId, bool isAgree, ReplyCallback callback = {});
  void SetMemberRank(int64_t targetPlayerId, int32_t rankId, ReplyCallback callback = {});
  void BuyShopItem(int64_t guildId, int32_t itemIndex, ReplyCallback callback = {});
  void BuyXingshangItem(int64_t guildId, ReplyCallback callback = {});
  void BargainXingshangItem(ReplyCallback callback = {});
  void SetLeader(int64_t targetPlayerId, ReplyCallback callback = {});
  void GetGuildBossInfo(ReplyCallback callback = {});
  void StartGuildBossChallenge(int32_t bossId, int32_t teamId, ReplyCallback callback = {});
  // The fight's outcome is passed in by the caller; the matching StartGuildBossChallenge uses a
  // callback instead, so a flow that covers both has to mix the two styles.
  Engine::Task<Reply> EndGuildBossChallenge(int64_t damage, int32_t bossId, int32_t additionalRewardChoice);
  void ClaimBossKillReward(int32_t bossId, ReplyCallback callback = {});
  void ClaimWeeklyRankReward(ReplyCallback callback = {});
  Engine::Task<Reply> GetRecommendGuilds();
};

/// The chat.
class GameChatApi : public FeatureApiBase {
 public:
  void GetChannelData(ReplyCallback callback = {});
  /// The sender's name, portrait and frame are sent along.
  void SendChatMsg(int32_t channelId, const Protobuf::ChatMsgData& chatMsg, ReplyCallback callback = {});
  void RefreshChatMsg(int32_t channelId, int64_t msgId, ReplyCallback callback = {});
};

/// Mail.
class MailApi : public FeatureApiBase {
 public:
  Engine::Task<Reply> ReadMail(int64_t mailId);
  Engine::Task<Reply> RecvRewards(int64_t mailId);
  Engine::Task<Reply> GetMailList();
  Engine::Task<Reply> OneKeyRecvRewards();
  Engine::Task<Reply> GetMails();
};

/// Rankings.
class LeaderBoardApi : public FeatureApiBase {
 public:
  void GetLeaderBoard(Cfg::LeaderboardType leaderboardType, int32_t serverid, int64_t arenaid,
                      ReplyCallback callback = {});
  void GetLeaderBoardByRange(Cfg::LeaderboardType leaderboardType, int32_t serverid, int64_t arenaid, int32_t start,
                             int32_t end, ReplyCallback callback = {});
  // Takes a list of arena ids where the two calls above take a single one; the board type and
  // server id apply to the whole list.
  void GetLeaderBoardByIDs(Cfg::LeaderboardType leaderboardType, int32_t serverid, const std::vector<int64_t>& arenaids,
                           ReplyCallback callback = {});
  void GetPlayerDetailData(int64_t playerId, int32_t serverid, ReplyCallback callback = {});
};

/// Ranking races.
class RushingLeaderBoardApi : public FeatureApiBase {
 public:
  void GetItemDataById(ReplyCallback callback = {});
  void GetRushingLeaderBoardDataById(int32_t rushingLeaderBoardId, ReplyCallback callback = {});
  void GetRushingLeaderBoardRewardById(int32_t rushingLeaderBoardId, ReplyCallback callback = {});
};

}  // namespace App::Runtime::Api
