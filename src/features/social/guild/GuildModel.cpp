/*
 * Turns the server's guild replies into the model's state and answers questions from that state
 * and the config tables. A guild reply fills the player's own record, the guild and the
 * applications; boss data, recommended guilds and shop counts arrive through methods of their own.
 * Most updates replace their part of the state as a whole, while UpdateShopItem merges. Some
 * answers join several parts: the boss rewards need the claims from the player's record and the
 * kills from the boss data.
 */
#include "features/social/guild/GuildModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/core/text/TimeText.h"
#include "game/interfaces/dungeons/WordEntries.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

namespace {

using Counts = google::protobuf::RepeatedPtrField<Protobuf::PurchaseHistory>;

// If an id occurs twice, the last entry wins and nothing is added up: (3, 1) and (3, 2) give 3 ->
// 2.
std::map<int32_t, int32_t> ToCounts(const Counts& list) {
  std::map<int32_t, int32_t> counts;
  for (const auto& entry : list) counts[entry.id()] = entry.num();
  return counts;
}

GuildMemberDbModel ToMember(const Protobuf::GuildMemberInfo& info) {
  return {.MemberId = info.player_id(),
          .MemberName = info.player_name(),
          .Power = info.power(),
          .JoinTime = info.join_time(),
          .RankId = info.rank_id(),
          .TotalContribution = info.total_contribution(),
          .TodayContribution = info.today_contribution(),
          .PortraitId = info.portrait_id(),
          .HeadFrameId = info.head_frame_id(),
          .IsOnline = true,
          .LastLoginTime = info.last_login_time()};
}

/// The part of the data that the server sends for every guild.
GuildDbModel ToGuild(const Protobuf::GuildInfo& info) {
  // The notice, free flag, members, haggling and logs keep their defaults here. SetGuild adds them
  // for the player's own guild.
  return {.GuildId = info.guild_id(),
          .Name = info.name(),
          .Flag = info.flag(),
          .LeaderId = info.leader_id(),
          .LeaderName = info.leader_name(),
          .Description = info.description(),
          .Level = info.level(),
          .GuildExp = info.guild_exp(),
          .GuildApplyType = static_cast<Cfg::GuildApplyType>(info.apply_type()),
          .IsPowerLimit = info.is_power_limit(),
          .PowerLimit = info.power_limit(),
          .MemberCount = info.member_count(),
          .MaxMemberCount = info.max_member_count(),
          .TotalPower = info.total_power()};
}

}  // namespace

// Fills the placeholders of the config text with the log's arguments, in their order, and puts the
// local time in front. A type without a config row gives an empty string.
std::string GuildLog::GetFormattedLog() const {
  const auto* row = Rows().TbGuildNotice.GetOrDefault(NType);
  if (!row) return "";
  std::vector<std::string> texts;
  for (const std::string& arg : Args) {
    // The size of `texts` is the index of the current argument, so this is true for the third one.
    // That one is a text key and gets translated; the others are shown as they came.
    bool isRank = texts.size() == 2;
    // Escaping comes before colouring: markup inside a name then has no effect, while the colour
    // added around it still works.
    texts.push_back(InColor("#36ff6a", EscapeMarkup(isRank ? Text(arg) : arg)));
  }
  // Made after the loop, because `texts` may move its strings while it grows.
  std::vector<Engine::FormatArg> args(texts.begin(), texts.end());
  auto time = TimeUtil::ToLocalDateTime(static_cast<double>(Ts));
  return MomentText("{0}年{1}月{2}日  {3}:{4}", time) + "    " + Engine::FormatWith(Text(row->Desc), args);
}

// --- Updates from replies

void GuildModel::SetDataFromResponse(const Protobuf::GuildDataResponse& reply) {
  // Must come before SetGuild, which finds the player among the members by the id that is stored
  // here.
  if (reply.has_my_data()) SetMine(reply.my_data());
  // Without a guild in the reply, the stored guild and applications stay as they were. Whether the
  // player still belongs to it then depends on the GuildId in the player's record, which
  // IsPlayerInGuild checks too.
  if (!reply.has_my_guild()) return;
  SetGuild(reply.my_guild());
  // The reply holds the full list, so old entries have to go first or they would appear twice.
  state_.applications.clear();
  for (const auto& info : reply.pending_applies())
    state_.applications.push_back({.Id = info.id(),
                                   .PlayerId = info.player_id(),
                                   .GuildId = info.guild_id(),
                                   .PlayerName = info.player_name(),
                                   .ApplyTime = info.apply_time(),
                                   .Power = info.power(),
                                   .PortraitId = info.portrait_id(),
                                   .HeadFrameId = info.head_frame_id()});
}

void GuildModel::SetMine(const Protobuf::GuildMyDataInfo& data) {
  // Replaces the whole record, so counts that UpdateShopItem has set give way to the server's
  // list.
  state_.mine = {.PlayerId = data.player_id(),
                 .GuildId = data.guild_id(),
                 .CoolDown = data.cool_down(),
                 .LastLeaveTime = data.last_leave_time(),
                 .LastRefreshTime = data.last_refresh_time(),
                 .DonateCount = ToCounts(data.guild_donation_list()),
                 .ShopItemBuyCount = ToCounts(data.shop_exchange_list()),
                 .DonatePoint = data.donate_point(),
                 .XingshangBuyNum = data.xingshang_buy_num(),
                 .BargainXingshangCount = data.bargain_xingshang_count(),
                 .IsReceivedGuildBossWeeklyReward = data.is_received_guild_boss_weekly_reward(),
                 .ReceivedGuildBossRewards = {data.received_guild_boss_rewards().begin(),
                                              data.received_guild_boss_rewards().end()},
                 .ApplyGuildIds = {data.apply_guild_ids().begin(), data.apply_guild_ids().end()}};
}

// Builds a new guild and swaps it in at the end, so parts that the reply lacks, such as the
// merchant's offer, fall back to their defaults instead of keeping old values.
void GuildModel::SetGuild(const Protobuf::GuildInfo& data) {
  GuildDbModel guild = ToGuild(data);
  guild.GuildNotice = data.notice();
  guild.FreeFlag = data.free_flag();
  if (data.has_xingshang_items()) {
    const auto* offer = GetGuildXingShangCfg(data.xingshang_items().item_id());
    // The original price comes from the config row and is 0 if that table is empty. The limit for
    // haggling is the number of members: a guild of 30 can haggle 30 times.
    guild.XingShangInfo = {.ItemId = data.xingshang_items().item_id(),
                           .Price = data.xingshang_items().price(),
                           .OriginalPrice = offer ? static_cast<int32_t>(offer->ExchangeCostItem.Num) : 0,
                           .BargainCount = data.xingshang_items().bargain_count(),
                           .MaxBargainCount = data.member_count()};
  }
  for (const auto& info : data.members()) {
    guild.Members.push_back(ToMember(info));
    // `me` is a copy, so later changes to it don't reach the member list. If the player isn't on
    // the list, it keeps its previous value.
    if (info.player_id() == state_.mine.PlayerId) state_.me = guild.Members.back();
  }
  for (const auto& cut : data.bargain_list())
    guild.BargainInfos.push_back({cut.player_id(), cut.player_name(), cut.bargain_price()});
  for (const auto& line : data.logs())
    guild.Logs.push_back(
        {static_cast<Cfg::GuildNoticeType>(line.log_type()), {line.args().begin(), line.args().end()}, line.ts()});
  // References to the guild itself stay valid, but those to its members, logs or haggling entries
  // don't survive this.
  state_.guild = std::move(guild);
}

void GuildModel::SetRecommendGuilds(const google::protobuf::RepeatedPtrField<Protobuf::GuildInfo>& guilds) {
  state_.recommended.clear();
  for (const auto& info : guilds) {
    state_.recommended.push_back({.GuildDbModel = ToGuild(info)});
    std::string& leader = state_.recommended.back().GuildDbModel.LeaderName;
    // A leader without a name is shown by id, for example "1042".
    if (leader.empty()) leader = std::to_string(info.leader_id());
  }
}

// Stores the reply, despite its name, and returns the stored data. The reference shows the values
// of the next reply once that arrives.
const GuildBossDbModel& GuildModel::GetGuildSecretRealmDataFromResponse(const Protobuf::GuildBossInfoResponse& reply) {
  return state_.boss = {
             .CurrentBossLevel = reply.current_boss_level(),
             .CurrentBossId = reply.current_boss_id(),
             .MaxHp = reply.max_hp(),
             .CurrentHp = reply.current_hp(),
             .BuffInfo = {.CampBuffType = reply.camp_buff_type(), .ArtifactBuffType = reply.artifact_buff_type()},
             .WeeklyRank = reply.weekly_rank(),
             .GuildWeeklyDamage = reply.guild_weekly_damage(),
             .PlayerWeeklyDamage = reply.player_weekly_damage(),
             .RemainingChallenges = reply.remaining_challenges(),
             .IsChallengeAble = reply.is_challengeable(),
             .HasClaimedWeeklyRankReward = reply.has_claimed_weekly_rank_reward(),
             .KillBossIds = {reply.kill_boss_ids().begin(), reply.kill_boss_ids().end()}};
}

void GuildModel::UpdateShopItem(const std::map<int32_t, int32_t>& counts) {
  // The numbers are new totals, not increments, and other items keep theirs: {3: 1, 5: 2} updated
  // with {3: 4} becomes {3: 4, 5: 2}.
  for (auto [id, count] : counts) state_.mine.ShopItemBuyCount[id] = count;
}

// --- Conditions

bool GuildModel::GuildCanApply() const {
  // CoolDown is a point in Unix time, not a duration. Applying is possible again from that very
  // second.
  return !IsPlayerInGuild() && TimeUtil::CurrentUnixTime() >= static_cast<double>(state_.mine.CoolDown);
}

bool GuildModel::IsVicePresidentFull() const {
  constexpr auto rank = static_cast<int32_t>(GuildJobType::VicePresident);
  const auto* row = GetGuildMemberRank(rank);
  // Without a config row the rank counts as full, so nobody can be added to it. With MaxNum = 2,
  // one vice president leaves room and two don't.
  return !row || std::ranges::count(state_.guild.Members, rank, &GuildMemberDbModel::RankId) >= row->MaxNum;
}

bool GuildModel::IsMerchantThere() const {
  // Read once, so that the opening hours and the test use the same moment even around a change of
  // day.
  auto now = TimeUtil::CurrentUnixSeconds();
  return Rules::GuildMerchantHours(Rows(), now).Contains(now);
}

int64_t GuildModel::GetShopItemExchangedCount(int32_t itemId) const {
  return Engine::At(state_.mine.ShopItemBuyCount, itemId);
}

std::vector<int32_t> GuildModel::GetSecretWords() const {
  // The artifact's entry comes first, then the camp's.
  return {state_.boss.BuffInfo.ArtifactBuffType, state_.boss.BuffInfo.CampBuffType};
}

std::vector<const Cfg::DungeonWordEntryCfg*> GuildModel::GetDungeonWordEntryCfgList(
    const std::vector<int32_t>& wordEntryIds) const {
  return WordEntries(wordEntryIds);
}

// Gives one item per config row with its state: 2 for received, 1 for killed but not yet received,
// 0 for neither. Received is tested first, as such a boss may be among the kills too: with kills
// {1, 2} and received {1}, rows 1 to 3 get 2, 1 and 0.
std::vector<GuildSecretRealmBossRewardItemData> GuildModel::GetGuildBossRewardItemDataList() const {
  std::vector<GuildSecretRealmBossRewardItemData> items;
  for (const auto& row : GetGuildSecretBossRewardCfgList())
    items.push_back({row.Id, Engine::Contains(state_.mine.ReceivedGuildBossRewards, row.Id) ? 2
                             : Engine::Contains(state_.boss.KillBossIds, row.Id)            ? 1
                                                                                            : 0});
  return items;
}

// --- Rows

std::span<const Cfg::GuilDonatCfg> GuildModel::GetGuildDonationData() const { return Rows().TbGuilDonate.DataList(); }
std::span<const Cfg::GuildShopCfg> GuildModel::GetGuildShopData() const { return Rows().TbGuildShop.DataList(); }
std::span<const Cfg::GuildIconCfg> GuildModel::GetGuildIcons() const { return Rows().TbGuildIcon.DataList(); }
std::span<const Cfg::GuildBossInfoCfg> GuildModel::GetGuildSecretBossRewardCfgList() const {
  return Rows().TbGuildBossInfo.DataList();
}
std::span<const Cfg::GuildBossWeeklyRewardCfg> GuildModel::GetGuildBossWeeklyReward() const {
  return Rows().TbGuildBossWeeklyReward.DataList();
}
std::span<const Cfg::GuildLevelCfg> GuildModel::GetGuildLevels() const { return Rows().TbGuildLevel.DataList(); }
std::span<const Cfg::GuildMemberRankCfg> GuildModel::GetGuildMemberRank() const {
  return Rows().TbGuildMemberRank.DataList();
}
std::span<const Cfg::GuildNoticeCfg> GuildModel::GetGuildNotices() const { return Rows().TbGuildNotice.DataList(); }

const Cfg::GuilConstantCfg& GuildModel::GetGuildConstant() const { return Rows().TbGuilConstant.Data(); }
const Cfg::GuildIconCfg* GuildModel::GetGuildIconById(int32_t id) const { return Rows().TbGuildIcon.GetOrDefault(id); }
const Cfg::GuildLevelCfg* GuildModel::GetGuildLevelByLevel(int32_t level) const {
  return Rows().TbGuildLevel.GetOrDefault(level);
}
const Cfg::GuildMemberRankCfg* GuildModel::GetGuildMemberRank(int32_t rankIndex) const {
  auto rows = GetGuildMemberRank();
  // Searches by the RankIndex column and takes the first match.
  auto row = std::ranges::find(rows, rankIndex, &Cfg::GuildMemberRankCfg::RankIndex);
  // The span merely views the table, so the pointer stays valid after `rows` is gone.
  return row == rows.end() ? nullptr : &*row;
}
const Cfg::GuildXingShangCfg* GuildModel::GetGuildXingShangCfg(int32_t itemId) const {
  const auto& table = Rows().TbGuildXingShang;
  const auto* row = table.GetOrDefault(itemId);
  // The condition covers `row || empty`: a found row is returned, an unknown item gets the first
  // row, and null is left for an empty table. SetGuild still checks for null because of that last
  // case.
  return row || table.DataList().empty() ? row : &table.DataList().front();
}

}  // namespace App::Runtime::Modules
