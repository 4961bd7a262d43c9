/*
 * Builds and sends the requests for guilds, chat, mail and leaderboards. Arguments are copied into
 * a local protobuf message, and the reply returns in one of two ways: through a callback given to
 * FeatureApiBase::Send, or through a task from SendAsync that the caller waits on. Several methods
 * share a message type and fill only the fields their own path needs, so path and fields have to
 * be changed together. Nothing is remembered between calls: ids needed by a later step, such as
 * the end of a guild boss fight, must be kept by the caller.
 */
#include "net/feature_api/SocialApis.h"

#include "game/chat.pb.h"
#include "game/guild_boss.pb.h"
#include "game/guilds.pb.h"
#include "game/mail.pb.h"
#include "game/questionnaires.pb.h"
#include "game/requests_players.pb.h"

namespace App::Runtime::Api {

void GuildApi::GetGuildData(ReplyCallback callback) {
  Protobuf::GuildDataRequest request;
  Send("api/v1/guild/GetGuildData", request, std::move(callback));
}

void GuildApi::GetGuildList(ReplyCallback callback) {
  // GetGuildData sends the same message type, also without fields, so the path alone separates the
  // two calls.
  Protobuf::GuildDataRequest request;
  Send("api/v1/guild/GetGuildList", request, std::move(callback));
}

// applyType is a plain number here, while ChangeGuildApplyType takes the enum and casts it itself.
// A caller holding a Cfg::GuildApplyType must cast it first. flag is also an int32_t, so the two
// can be swapped without a compile error.
void GuildApi::CreateGuild(const std::string& name, int32_t flag, const std::string& description, int32_t applyType,
                           int64_t power, ReplyCallback callback) {
  Protobuf::CreateGuildRequest request;
  request.set_name(name);
  request.set_flag(flag);
  request.set_description(description);
  request.set_apply_type(applyType);
  request.set_power(power);
  Send("api/v1/guild/CreateGuild", request, std::move(callback));
}

void GuildApi::RenameGuild(int64_t guildId, const std::string& newName, ReplyCallback callback) {
  // Six methods share this message: the name, flag, apply type, power switch, power limit and
  // description each have their own path. Each method sets the guild id and its one field and
  // leaves the others unset, so a single call can't change two settings.
  Protobuf::ChangeGuildInfoRequest request;
  request.set_guild_id(guildId);
  request.set_new_name(newName);
  Send("api/v1/guild/RenameGuild", request, std::move(callback));
}

void GuildApi::ChangeGuildFlag(int64_t guildId, int32_t newFlag, ReplyCallback callback) {
  Protobuf::ChangeGuildInfoRequest request;
  request.set_guild_id(guildId);
  request.set_new_flag(newFlag);
  Send("api/v1/guild/ChangeGuildFlag", request, std::move(callback));
}

// Unlike the name, flag and description changes, this returns a task. No callback is involved, so
// Send's fallback toast doesn't apply, and the caller has to look at the reply for a refusal.
Engine::Task<Reply> GuildApi::ChangeGuildApplyType(int64_t guildId, Cfg::GuildApplyType applyType) {
  Protobuf::ChangeGuildInfoRequest request;
  request.set_guild_id(guildId);
  request.set_apply_type(static_cast<int32_t>(applyType));
  return SendAsync("api/v1/guild/ChangeGuildApplyType", request);
}

// Sends only the switch. The number itself goes through SetPowerCondition, so changing both takes
// two requests, and either may be refused without the other.
Engine::Task<Reply> GuildApi::SetPowerConditionJoin(int64_t guildId, bool isPowerLimit) {
  Protobuf::ChangeGuildInfoRequest request;
  request.set_guild_id(guildId);
  request.set_is_power_limit(isPowerLimit);
  return SendAsync("api/v1/guild/SetPowerConditionJoin", request);
}

Engine::Task<Reply> GuildApi::SetPowerCondition(int64_t guildId, int64_t powerLimit) {
  Protobuf::ChangeGuildInfoRequest request;
  request.set_guild_id(guildId);
  // A limit of 50000 goes out as power_limit 50000, with is_power_limit left unset, so this
  // message doesn't say whether the limit is switched on.
  request.set_power_limit(powerLimit);
  return SendAsync("api/v1/guild/SetPowerCondition", request);
}

void GuildApi::ChangeGuildDesc(int64_t guildId, const std::string& newDescription, ReplyCallback callback) {
  Protobuf::ChangeGuildInfoRequest request;
  request.set_guild_id(guildId);
  request.set_new_description(newDescription);
  Send("api/v1/guild/ChangeGuildDesc", request, std::move(callback));
}

// Guild id first, then power. Both are int64_t, so a swap compiles and would ask for a guild whose
// id is the power.
void GuildApi::ReqJoinGuild(int64_t guildId, int64_t power, ReplyCallback callback) {
  Protobuf::ReqJoinGuildRequest request;
  request.set_guild_id(guildId);
  request.set_power(power);
  Send("api/v1/guild/ReqJoinGuild", request, std::move(callback));
}

void GuildApi::CancelGuildApply(int64_t guildId, ReplyCallback callback) {
  Protobuf::CancelGuildApplyRequest request;
  request.set_guild_id(guildId);
  Send("api/v1/guild/CancelGuildApply", request, std::move(callback));
}

// Names no guild: power is the only field, so the choice of guild isn't made on this side.
void GuildApi::AutoJoinGuild(int64_t power, ReplyCallback callback) {
  Protobuf::AutoJoinGuildRequest request;
  request.set_power(power);
  Send("api/v1/guild/AutoJoinGuild", request, std::move(callback));
}

// The message has no guild or player id set, so the caller can't choose here which guild is left.
void GuildApi::LeaveGuild(ReplyCallback callback) {
  Protobuf::LeaveGuildRequest request;
  Send("api/v1/guild/LeaveGuild", request, std::move(callback));
}

void GuildApi::KickMember(int64_t targetPlayerId, ReplyCallback callback) {
  Protobuf::KickMemberRequest request;
  request.set_target_player_id(targetPlayerId);
  Send("api/v1/guild/KickMember", request, std::move(callback));
}

void GuildApi::Donate(int64_t guildId, int32_t donateId, ReplyCallback callback) {
  Protobuf::DonateRequest request;
  request.set_guild_id(guildId);
  request.set_donate_id(donateId);
  Send("api/v1/guild/Donate", request, std::move(callback));
}

// Agreeing and declining share one path; isAgree is what separates them, so a caller must pass it
// deliberately for both answers.
void GuildApi::ReplyJoin(int64_t applyPlayerId, bool isAgree, ReplyCallback callback) {
  Protobuf::ReplyJoinRequest request;
  request.set_apply_player_id(applyPlayerId);
  request.set_is_agree(isAgree);
  Send("api/v1/guild/ReplyJoin", request, std::move(callback));
}

void GuildApi::SetMemberRank(int64_t targetPlayerId, int32_t rankId, ReplyCallback callback) {
  Protobuf::SetMemberRankRequest request;
  request.set_target_player_id(targetPlayerId);
  request.set_rank_id(rankId);
  Send("api/v1/guild/SetMemberRank", request, std::move(callback));
}

void GuildApi::BuyShopItem(int64_t guildId, int32_t itemIndex, ReplyCallback callback) {
  Protobuf::BuyShopItemRequest request;
  request.set_guild_id(guildId);
  // The index is sent as given, with no range check and no shift between counting from zero and
  // from one. It has to match the numbering the server uses.
  request.set_item_index(itemIndex);
  Send("api/v1/guild/BuyShopItem", request, std::move(callback));
}

void GuildApi::BuyXingshangItem(int64_t guildId, ReplyCallback callback) {
  Protobuf::BuyXingshangItemRequest request;
  request.set_guild_id(guildId);
  Send("api/v1/guild/BuyXingshangItem", request, std::move(callback));
}

// Takes no guild id, although BuyXingshangItem sends one.
void GuildApi::BargainXingshangItem(ReplyCallback callback) {
  Protobuf::BargainXingshangItemRequest request;
  Send("api/v1/guild/BargainXingshangItem", request, std::move(callback));
}

// Leadership has its own path and message, with no rank id, separate from SetMemberRank.
void GuildApi::SetLeader(int64_t targetPlayerId, ReplyCallback callback) {
  Protobuf::SetLeaderRequest request;
  request.set_target_player_id(targetPlayerId);
  Send("api/v1/guild/SetLeader", request, std::move(callback));
}

void GuildApi::GetGuildBossInfo(ReplyCallback callback) {
  Protobuf::GuildBossInfoRequest request;
  Send("api/v1/guild/GetGuildBossInfo", request, std::move(callback));
}

// Boss first, then team, both int32_t. Nothing is stored here, so the caller must keep bossId and
// pass it again to EndGuildBossChallenge.
void GuildApi::StartGuildBossChallenge(int32_t bossId, int32_t teamId, ReplyCallback callback) {
  Protobuf::StartGuildBossChallengeRequest request;
  request.set_boss_id(bossId);
  request.set_team_id(teamId);
  Send("api/v1/guild/StartGuildBossChallenge", request, std::move(callback));
}

// Sends the damage, boss and reward choice exactly as passed, without the team id. The result
// arrives through the task, so a caller that needs to know whether the fight was accepted must
// wait for it.
Engine::Task<Reply> GuildApi::EndGuildBossChallenge(int64_t damage, int32_t bossId, int32_t additionalRewardChoice) {
  Protobuf::EndGuildBossChallengeRequest request;
  request.set_damage(damage);
  request.set_boss_id(bossId);
  request.set_additional_reward_choice(additionalRewardChoice);
  return SendAsync("api/v1/guild/EndGuildBossChallenge", request);
}

// Claims for one boss at a time, whereas ClaimWeeklyRankReward sends no id at all.
void GuildApi::ClaimBossKillReward(int32_t bossId, ReplyCallback callback) {
  Protobuf::ClaimBossKillRewardRequest request;
  request.set_boss_id(bossId);
  Send("api/v1/guild/ClaimBossKillReward", request, std::move(callback));
}

void GuildApi::ClaimWeeklyRankReward(ReplyCallback callback) {
  Protobuf::ClaimWeeklyRankRewardRequest request;
  Send("api/v1/guild/ClaimWeeklyRankReward", request, std::move(callback));
}

Engine::Task<Reply> GuildApi::GetRecommendGuilds() {
  Protobuf::GetRecommendGuildsRequest request;
  return SendAsync("api/v1/guild/GetRecommendGuilds", request);
}

void GameChatApi::GetChannelData(ReplyCallback callback) {
  // Uses the Send overload without a message, because there is nothing to pass but the path.
  Send("api/v1/GameChat/GetChannelData", std::move(callback));
}

void GameChatApi::SendChatMsg(int32_t channelId, const Protobuf::ChatMsgData& chatMsg, ReplyCallback callback) {
  Protobuf::SendChatMsgRequest request;
  request.set_channel_id(channelId);
  *request.mutable_chat_msg() = chatMsg;
  // Clears the nickname in the request's copy only; the caller's chatMsg is const and keeps it.
  // This must come after the assignment, which would otherwise bring the name back. If chatMsg has
  // no sender, mutable_msg_sender creates an empty one, so the field counts as set in what is
  // sent.
  request.mutable_chat_msg()->mutable_msg_sender()->clear_curr_nick_name();
  Send("api/v1/GameChat/SendChatMsg", request, std::move(callback));
}

void GameChatApi::RefreshChatMsg(int32_t channelId, int64_t msgId, ReplyCallback callback) {
  Protobuf::RefreshMsgRequest request;
  request.set_channel_id(channelId);
  request.set_msg_id(msgId);
  Send("api/v1/GameChat/RefreshChatMsg", request, std::move(callback));
}

Engine::Task<Reply> MailApi::ReadMail(int64_t mailId) {
  Protobuf::ReadMailRequest request;
  request.set_mail_id(mailId);
  return SendAsync("api/v1/mail/ReadMail", request);
}

// Claims a single mail by its id. OneKeyRecvRewards sends no id and has its own message type.
Engine::Task<Reply> MailApi::RecvRewards(int64_t mailId) {
  Protobuf::ReciveMailRewardRequest request;
  request.set_mail_id(mailId);
  return SendAsync("api/v1/mail/RecvRewards", request);
}

Engine::Task<Reply> MailApi::GetMailList() {
  Protobuf::SendMailRequest request;
  return SendAsync("api/v1/mail/GetMailList", request);
}

Engine::Task<Reply> MailApi::OneKeyRecvRewards() {
  Protobuf::OneKeyReciveMailRewardRequest request;
  return SendAsync("api/v1/mail/OneKeyRecvRewards", request);
}

Engine::Task<Reply> MailApi::GetMails() {
  // OneKeyRecvRewards uses the same message type, also without fields, so only the path tells the
  // two calls apart. Take care when copying one from the other.
  Protobuf::OneKeyReciveMailRewardRequest request;
  return SendAsync("api/v1/mail/GetMails", request);
}

void LeaderBoardApi::GetLeaderBoard(Cfg::LeaderboardType leaderboardType, int32_t serverid, int64_t arenaid,
                                    ReplyCallback callback) {
  // The three leaderboard calls share this message. This one sets a single arena id,
  // GetLeaderBoardByRange adds start and end, and GetLeaderBoardByIDs fills the arenaids list
  // instead.
  Protobuf::GetLeaderboardRequest request;
  request.set_leaderboard_type(static_cast<int32_t>(leaderboardType));
  request.set_arenaid(arenaid);
  request.set_serverid(serverid);
  Send("api/v1/Leaderboard/GetLeaderBoard", request, std::move(callback));
}

void LeaderBoardApi::GetLeaderBoardByRange(Cfg::LeaderboardType leaderboardType, int32_t serverid, int64_t arenaid,
                                           int32_t start, int32_t end, ReplyCallback callback) {
  Protobuf::GetLeaderboardRequest request;
  request.set_leaderboard_type(static_cast<int32_t>(leaderboardType));
  request.set_arenaid(arenaid);
  request.set_serverid(serverid);
  // The bounds are neither ordered nor clamped: 1 and 50 are sent as 1 and 50. Whether the last
  // place is included is for the server to decide.
  request.set_start(start);
  request.set_end(end);
  Send("api/v1/Leaderboard/GetLeaderBoardByRange", request, std::move(callback));
}

void LeaderBoardApi::GetLeaderBoardByIDs(Cfg::LeaderboardType leaderboardType, int32_t serverid,
                                         const std::vector<int64_t>& arenaids, ReplyCallback callback) {
  Protobuf::GetLeaderboardRequest request;
  request.set_serverid(serverid);
  request.set_leaderboard_type(static_cast<int32_t>(leaderboardType));
  // Copies the ids in their given order, duplicates included. An empty vector sends an empty list,
  // and the single arenaid field stays unset either way.
  request.mutable_arenaids()->Assign(arenaids.begin(), arenaids.end());
  Send("api/v1/Leaderboard/GetLeaderBoardByIDs", request, std::move(callback));
}

// The path belongs to Player, not Leaderboard. The player id comes before the server id here, and
// since integers convert silently, swapped arguments could cut a large player id down to 32 bits.
void LeaderBoardApi::GetPlayerDetailData(int64_t playerId, int32_t serverid, ReplyCallback callback) {
  Protobuf::PlayerDetailRequest request;
  request.set_player_id(playerId);
  request.set_serverid(serverid);
  Send("api/v1/Player/GetPlayerDetailData", request, std::move(callback));
}

// Takes no id and sends a message without fields, so a caller can't narrow the request to one
// item.
void RushingLeaderBoardApi::GetItemDataById(ReplyCallback callback) {
  Protobuf::GetRushingLeaderBoardItemDataRequest request;
  Send("api/v1/RushingLeaderboard/GetDatas", request, std::move(callback));
}

void RushingLeaderBoardApi::GetRushingLeaderBoardDataById(int32_t rushingLeaderBoardId, ReplyCallback callback) {
  Protobuf::GetRushingLeaderBoardDataByIdRequest request;
  request.set_rushing_leader_board_id(rushingLeaderBoardId);
  Send("api/v1/RushingLeaderboard/GetLbDataById", request, std::move(callback));
}

// Takes the same id as GetRushingLeaderBoardDataById but goes to the reward path with a different
// message type, so the two aren't interchangeable.
void RushingLeaderBoardApi::GetRushingLeaderBoardRewardById(int32_t rushingLeaderBoardId, ReplyCallback callback) {
  Protobuf::GetRushingLeaderBoardRewardRequest request;
  request.set_rushing_leader_board_id(rushingLeaderBoardId);
  Send("api/v1/RushingLeaderboard/GetReward", request, std::move(callback));
}

}  // namespace App::Runtime::Api
