/*
 * Lets a guild wear down a row of bosses. The number of defeated bosses and the damage to the
 * current one are shared in the guild's record, while each member has his own count of challenges
 * and his own fight. Start spends a challenge and opens the fight; End scores the damage on the
 * weekly personal board and then takes it from the boss. The weekly totals of guilds aren't stored
 * but summed from that personal board.
 */
#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Arena.h"
#include "game/guild_boss.pb.h"
#include "game/records.pb.h"
#include "social/Guilds.h"

/// The bosses that a guild fights together, one after another, and the weekly rankings.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Kestrel::Protobuf::ErrorCode;

/// The guild's current boss. Once all are defeated, the last one stays.
const Cfg::GuildBossInfoCfg& Boss(const Call& call, const Guild& guild) {
  const auto& rows = call.tables.TbGuildBossInfo.DataList();
  if (rows.empty()) throw Refusal("数据错误");
  // The count of defeated bosses is also the index of the current one. With 5 rows and all 5
  // defeated, the index is held at 4.
  return rows[std::min(static_cast<size_t>(guild.boss), rows.size() - 1)];
}

int64_t Health(const Call& call, const Guild& guild) {
  const auto* chapter = Boss(call, guild).EnemyChapterId_Ref;
  const auto* enemy =
      chapter && !chapter->BossList.empty() ? call.tables.Enemy.GetOrDefault(chapter->BossList.front()) : nullptr;
  // Health is at least 1, here and after the rounding below. At 0, a fight without any damage
  // would already defeat the boss in End.
  if (!enemy) return 1;
  // AddHPPer is a share on top of the base: 1000 with 0.5 makes 1500.
  return std::max<int64_t>(std::llround(static_cast<double>(enemy->BaseHP) * (1 + chapter->AddHPPer)), 1);
}

/// The damage to bosses in the week of `week`, by player.
std::map<int64_t, int64_t> DamageIn(const Call& call, int64_t week) {
  std::map<int64_t, int64_t> damage;
  for (const Place& place : Ranking(call, LeaderboardType::GuildPersonalRank, week)) damage[place.player] = place.value;
  return damage;
}
/// The damage of a guild is that of all its members.
int64_t SumOf(const Guild& guild, const std::map<int64_t, int64_t>& damage) {
  int64_t sum = 0;
  // Membership counts as it is now: the damage of somebody who has left drops out of the sum, and
  // a newcomer brings his along. Members without a score add nothing.
  for (const auto& [member, data] : guild.members)
    if (auto own = damage.find(member); own != damage.end()) sum += own->second;
  return sum;
}

void TellBoss(Call& call, G::GuildBossInfoResponse& reply) {
  const Guild& guild = MyGuild(call);
  const GuildPart& mine = call.My<GuildPart>();
  const auto& constants = call.tables.TbGuilConstant.Data();
  int64_t health = Health(call, guild);
  reply.set_current_boss_id(Boss(call, guild).Id);
  reply.set_current_boss_level(Boss(call, guild).Level);
  reply.set_max_hp(health);
  // Health comes from the tables and damage from the record, so a boss whose health was lowered
  // could otherwise show less than 0.
  reply.set_current_hp(std::max<int64_t>(health - guild.damage, 0));
  reply.set_remaining_challenges(mine.challenges);
  reply.set_is_challengeable(mine.challenges < constants.BossDayMaxChallengeNum);
  Prize prize = PrizeOf(call, LeaderboardType::GuildPersonalRank);
  reply.set_weekly_rank(prize.rank);
  reply.set_has_claimed_weekly_rank_reward(prize.isTaken);
  reply.set_player_weekly_damage(ScoreOn(call, LeaderboardType::GuildPersonalRank, call.My<Player>().id));
  reply.set_guild_weekly_damage(SumOf(guild, DamageIn(call, call.now)));
  // The entries take turns by day: with 3 of them, day 10 has index 1 and day 12 has index 0. The
  // check for an empty list also prevents a division by zero.
  if (const auto& words = constants.SecretWordEntryList1; !words.empty()) {
    const auto& today = words[DayNumber(call.now) % words.size()];
    reply.set_camp_buff_type(today.CampBuffType);
    reply.set_artifact_buff_type(today.ArtifactBuffType);
  }
  const auto& rows = call.tables.TbGuildBossInfo.DataList();
  // Defeated bosses are the rows before the current index. After the last victory the count equals
  // the number of rows, so the last boss is listed here although it is still the current one.
  for (size_t i = 0; i < std::min(static_cast<size_t>(guild.boss), rows.size()); ++i)
    reply.add_kill_boss_ids(rows[i].Id);
}

void Start(Call& call) {
  Guild& guild = MyGuild(call);
  GuildPart& mine = call.My<GuildPart>();
  // The client names the boss that it shows. If another member has defeated it since, the player
  // is refused before it costs him a challenge.
  if (call.Get<G::StartGuildBossChallengeRequest>().boss_id() != Boss(call, guild).Id) throw Refusal("首领已被击败");
  if (mine.challenges >= call.tables.TbGuilConstant->BossDayMaxChallengeNum)
    throw Refusal("今日挑战次数已用完", ErrorCode::TimesLimit);
  // Counted at the start, so a fight that is never ended uses up a challenge too.
  ++mine.challenges;
  mine.fight.Begin(call, Boss(call, guild).Id);
  auto& reply = call.Reply<G::StartGuildBossChallengeResponse>();
  reply.set_success(true);
  reply.set_remaining_challenges(mine.challenges);
  TellGuildBoss(call);
}

/// The robots in a guild join each fight of a player, and each does about half his damage.
double Helpers(const Call& call, const Guild& guild) {
  double all = 0;
  // Chances of 0.25 and 0.5 for two robots add 0.5 and 0.6, together 1.1. In End, 1000 damage by
  // the player then takes 2100 from the boss.
  for (const auto& [member, data] : guild.members)
    if (IsRobot(member)) all += 0.4 + 0.4 * FixedChance({member, call.now});
  return all;
}

void End(Call& call) {
  Guild& guild = MyGuild(call);
  Battle& fight = call.My<GuildPart>().fight;
  int64_t health = Health(call, guild);
  int64_t most = 10 * health;  // damage to small enemies counts too, but there aren't that many
  const auto& request = call.Get<G::EndGuildBossChallengeRequest>();
  // The client reports the damage, and it is held between 0 and ten times the current boss's
  // health: at most 50000 for a health of 5000.
  int64_t damage = std::clamp<int64_t>(request.damage(), 0, most);
  const auto& rewards = call.tables.TbGuilConstant->SecretBattleRewards;
  auto& reply = call.Reply<G::EndGuildBossChallengeResponse>();
  fight.End(call, fight.id, 0, [&] {
    // The score is filed under fight.since, not call.now. It holds the player's own damage only;
    // the share of the robots goes to the boss alone.
    AddScore(call, LeaderboardType::GuildPersonalRank, fight.since, damage);
    call.Give(rewards);
    // Another member has defeated this boss meanwhile. The damage doesn't count for the next one.
    if (fight.id != Boss(call, guild).Id) return;
    guild.damage += std::llround(static_cast<double>(damage) * (1 + Helpers(call, guild)));
    // Surplus damage is dropped, and the next boss starts at 0. The count may reach the number of
    // rows, one past the last index, which marks the last boss as defeated. From then on that boss
    // can be beaten again without moving the count.
    if (guild.damage >= health) {
      guild.damage = 0;
      guild.boss = std::min(guild.boss + 1, static_cast<int32_t>(call.tables.TbGuildBossInfo.DataList().size()));
      reply.set_boss_defeated(true);
    }
  });
  reply.set_total_damage(damage);
  TellItems(rewards, *reply.mutable_challenge_rewards());
  // Told after the fight is settled, so after a victory this already describes the next boss.
  TellBoss(call, *reply.mutable_new_boss_info());
}

void TakeKill(Call& call) {
  int32_t id = call.Get<G::ClaimBossKillRewardRequest>().boss_id();
  const auto& rows = call.tables.TbGuildBossInfo.DataList();
  auto boss = std::ranges::find(rows, id, &Cfg::GuildBossInfoCfg::Id);
  if (boss == rows.end()) throw Refusal("数据错误");
  // The position in the table decides what is defeated: with a count of 2, rows 0 and 1 can be
  // claimed. Claims are noted in the player's own record, so one member's claim doesn't use up
  // another's.
  call.Claim(call.My<GuildPart>().killRewards, id, boss - rows.begin() < MyGuild(call).boss, boss->KillRewards);
  auto& reply = call.Reply<G::ClaimBossKillRewardResponse>();
  reply.set_boss_id(id);
  reply.set_success(true);
  TellItems(boss->KillRewards, *reply.mutable_rewards());
}

void TakeWeek(Call& call) {
  MyGuild(call);
  Prize prize = TakePrize(call, LeaderboardType::GuildPersonalRank);
  auto& reply = call.Reply<G::ClaimWeeklyRankRewardResponse>();
  reply.set_weekly_rank(prize.rank);
  reply.set_success(true);
  TellItems(prize.rewards, *reply.mutable_rewards());
}

// --- Boards

/// Robots fight once every half day.
int64_t RobotWeek(const Call& call, const Cfg::PvpArenaRobotCfg& robot, int64_t week) {
  constexpr int64_t halfDay = Day / 2;
  // Counts whole half days since `week`: three and a half days make 7 fights. A past week stays at
  // 14, which is seven days' worth, and one that hasn't begun gives 0.
  return RobotDamage(call, robot, week) * std::clamp<int64_t>((call.now - week) / halfDay, 0, 14);
}

std::vector<Place> Guilds(const Call& call, int64_t week) {
  auto damage = DamageIn(call, week);
  std::vector<Place> all;
  for (int64_t id : GuildsOf(call))
    if (int64_t sum = SumOf(GuildAt(call, id), damage); sum > 0) all.push_back({id, sum});
  return all;
}

}  // namespace

void TellGuildBoss(Call& call) {
  // The tell hooks also run for players without a guild, and Boss refuses when the table is empty,
  // so both are checked first.
  if (GuildOf(call) && !call.tables.TbGuildBossInfo.DataList().empty())
    TellBoss(call, call.Reply<G::GuildBossInfoResponse>());
}

void AddGuildBoss(Features& all) {
  all.boards[LeaderboardType::GuildPersonalRank] = {
      .rounds = Rules::GuildBossRounds, .robot = RobotWeek, .prizes = [](const Call& call, int32_t rank) {
        return Rules::RewardsOfRank(call.tables.TbGuildBossWeeklyReward, rank);
      }};
  // This board has no scores of its own: Guilds works out its places from the personal board. An
  // id of 0 means no guild and is shown with an empty guild and flag -1.
  all.boards[LeaderboardType::GuildRank] = {
      .places = Guilds, .mine = GuildOf, .look = [](const Call& call, int64_t id, G::LeaderboardRankItem& row) {
        Guild guild = id ? GuildAt(call, id) : Guild();
        row.set_name(ShownName(call, guild));
        row.set_guild_flag_id(id ? guild.flag : -1);
      }};
  // Only the challenges start afresh; the claimed kill rewards stay.
  all.newDay.push_back([](Call& call) { call.My<GuildPart>().challenges = 0; });
  all.tell.push_back(TellGuildBoss);
  all.tellDay.push_back(TellGuildBoss);
  const std::string path = "api/v1/guild/";
  all.Add(path + "GetGuildBossInfo", [](Call& call) {
    if (!GuildOf(call)) return TellGuild(call);  // he was expelled, and his client doesn't know that yet
    TellGuildBoss(call);
  });
  all.Add(path + "StartGuildBossChallenge", Start);
  all.Add(path + "EndGuildBossChallenge", End);
  all.Add(path + "ClaimBossKillReward", TakeKill);
  all.Add(path + "ClaimWeeklyRankReward", TakeWeek);
}

}  // namespace Backend
