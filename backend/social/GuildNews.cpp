/*
 * Builds the guild messages in layers. TellFront writes what outsiders see of a guild, and
 * TellGuild adds the members, the merchant, the log and, for ranks that may decide on them, the
 * applicants. TellMember serves members and applicants alike and fills in robots from the arena
 * table and the day. TellGuild also changes the player's record: it notes the merchant's price and
 * whether a flag change is free, as they were told.
 */
#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "Translate.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/modes/Arena.h"
#include "social/Guilds.h"

/// What clients are told about guilds: everything about the player's own, and of others what applicants may see.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::GuildApplyType;
using Cfg::GuildRankPermission;

void TellMember(const Call& call, int64_t id, const GuildMember& member, G::GuildMemberInfo& told) {
  int64_t today = DayNumber(call.now);
  told.set_player_id(id);
  told.set_join_time(member.since);
  told.set_rank_id(member.rank);
  if (const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(id)) {
    told.set_player_name(Translate(call, robot->Name));
    told.set_power(robot->Power);
    told.set_portrait_id(robot->HeadPortrait);
    told.set_head_frame_id(call.tables.Vertical->PlayerDefaultHeadFrame);
    told.set_today_contribution(Donation(id, today));
    // Each earlier day counts 35 for a robot: with 10 days since it joined and 40 donated today,
    // the total is 390.
    told.set_total_contribution(Donation(id, today) +
                                static_cast<int32_t>(35 * std::max<int64_t>(today - DayNumber(member.since), 0)));
    // A robot's last login is made up from its id and the day: a chance of 0.5 puts it five hours
    // before now.
    told.set_last_login_time(call.now - static_cast<int64_t>(FixedChance({id, today}) * 10 * Hour));
    return;
  }
  told.set_player_name(member.name);
  told.set_power(member.power);
  told.set_portrait_id(member.portrait);
  told.set_head_frame_id(member.frame);
  // The amount belongs to the day noted beside it, so one left over from an earlier day is told as
  // 0.
  told.set_today_contribution(member.day == today ? member.today : 0);
  told.set_total_contribution(member.total);
  told.set_last_login_time(member.seen);
}

void TellFront(const Call& call, int64_t id, const Guild& guild, G::GuildInfo& told) {
  told.set_guild_id(id);
  told.set_world_id(call.world);
  told.set_name(ShownName(call, guild));
  told.set_flag(guild.flag);
  told.set_description(guild.declaration);
  told.set_level(guild.level);
  told.set_guild_exp(guild.exp);
  told.set_apply_type(guild.applyType);
  told.set_is_power_limit(guild.isPowerLimit);
  told.set_power_limit(guild.powerLimit);
  told.set_member_count(static_cast<int32_t>(guild.members.size()));
  told.set_max_member_count(static_cast<int32_t>(Capacity(call, guild)));
  told.set_free_flag(!guild.flagChanged);
  int64_t power = 0;
  for (const auto& [member, data] : guild.members) {
    const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(member);
    // For a robot the table's power counts, as in TellMember, and not the one in the guild's
    // record.
    power += robot ? robot->Power : data.power;
    // Every member has added his power by now; only the president goes on to the leader's fields.
    if (data.rank != President) continue;
    told.set_leader_id(member);
    told.set_leader_name(robot ? Translate(call, robot->Name) : data.name);
  }
  told.set_total_power(power);
}

/// The guilds of robots, and the latest of the others.
void TellRecommended(Call& call) {
  constexpr std::ptrdiff_t most = 30;
  auto all = GuildsOf(call);
  // Relies on GuildsOf listing the guilds of robots first and the latest guilds last. With 100
  // others, the erase below removes the 70 oldest and keeps every robot guild.
  auto others = all.begin() + std::ptrdiff_t{RobotGuilds};
  if (all.end() - others > most) all.erase(others, all.end() - most);
  auto& reply = call.Reply<G::GetRecommendGuildsResponse>();
  for (int64_t id : all) {
    Guild guild = GuildAt(call, id);
    if (guild.applyType != static_cast<int32_t>(GuildApplyType::NotAllow))
      TellFront(call, id, guild, *reply.add_recommend_guilds());
  }
}

void TellList(Call& call) {
  for (int64_t id : GuildsOf(call))
    TellFront(call, id, GuildAt(call, id), *call.Reply<G::GuildListResponse>().add_guilds());
}

}  // namespace

void TellGuild(Call& call) {
  GuildPart& mine = call.My<GuildPart>();
  int64_t id = GuildOf(call), me = call.My<Player>().id;
  auto& reply = call.Reply<G::GuildDataResponse>();
  // The lists below are appended to, so a second call for the same reply has to start from
  // nothing. It also removes the guild of a player who has just left, since the function returns
  // early for him.
  reply.Clear();
  auto& data = *reply.mutable_my_data();
  data.set_player_id(me);
  data.set_guild_id(id);
  data.set_last_leave_time(mine.lastLeave);
  data.set_last_refresh_time(call.now);
  data.set_cool_down(LimitTo(mine.coolDown, call.now + call.tables.TbGuilConstant->JoinCooldown * Hour));
  data.set_xingshang_buy_num(mine.merchantBuys);
  data.set_is_received_guild_boss_weekly_reward(PrizeOf(call, Cfg::LeaderboardType::GuildPersonalRank).isTaken);
  data.mutable_received_guild_boss_rewards()->Assign(mine.killRewards.begin(), mine.killRewards.end());
  data.mutable_apply_guild_ids()->Assign(mine.applied.begin(), mine.applied.end());
  TellCounts(mine.donated, *data.mutable_guild_donation_list());
  TellCounts(mine.bought, *data.mutable_shop_exchange_list());
  // Without a guild, only the player's own part is sent and my_guild stays unset.
  if (!id) return;

  Guild& guild = MyGuild(call);
  auto& told = *reply.mutable_my_guild();
  TellFront(call, id, guild, told);
  for (const auto& [member, row] : guild.members) TellMember(call, member, row, *told.add_members());
  if (!call.tables.TbGuildXingShang.DataList().empty())
    TellMerchant(call, guild, *told.mutable_xingshang_items(), *told.mutable_bargain_list());
  // Both values are read back from the finished message, so the record matches what the client
  // shows. That requires TellFront and TellMerchant to have run. Without a merchant the price is
  // the field's default, 0.
  call.My<GuildPart>().isFlagFree = told.free_flag();
  call.My<GuildPart>().merchantPrice = told.xingshang_items().price();
  data.set_donate_point(guild.members[me].total);
  data.set_bargain_xingshang_count(guild.cuts.contains(me) ? 1 : 0);
  for (const GuildLine& line : guild.logs) {
    auto& log = *told.add_logs();
    log.set_log_type(line.type);
    log.set_ts(line.time);
    for (const std::string& arg : line.args) {
      // Arguments of the log are plain strings with nothing to say what they are. One that equals
      // a robot's name in the table is translated; others go out as written.
      bool isRobot = Contains(call.tables.PvpArenaRobot.DataList(), arg, &Cfg::PvpArenaRobotCfg::Name);
      log.add_args(isRobot ? Translate(call, arg) : arg);
    }
  }
  // The applicants come last so that this return leaves out nothing else.
  if (!Allows(call, guild.members[me].rank, GuildRankPermission::VerifyRequest)) return;
  for (const auto& [player, applicant] : guild.applicants) {
    // A message for passing use: TellMember decides between robot and player, and the row then
    // takes over name, power and looks. The time that is a member's joining time is told as the
    // time of the application here.
    G::GuildMemberInfo looks;
    TellMember(call, player, applicant, looks);
    auto& row = *reply.add_pending_applies();
    row.set_id(player);
    row.set_player_id(player);
    row.set_guild_id(id);
    row.set_apply_time(applicant.since);
    row.set_player_name(looks.player_name());
    row.set_power(looks.power());
    row.set_portrait_id(looks.portrait_id());
    row.set_head_frame_id(looks.head_frame_id());
  }
}

void AddGuildNews(Features& all) {
  all.tell.push_back(TellGuild);
  all.tellDay.push_back(TellGuild);
  all.Add("api/v1/guild/GetGuildList", TellList);
  all.Add("api/v1/guild/GetRecommendGuilds", TellRecommended);
}

}  // namespace Backend
