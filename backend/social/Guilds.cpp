/*
 * Keeps the guilds of a world and the rules for founding, joining, leading and leaving them. A
 * membership has two sides, the shared Guild record and the player's GuildPart, and so has an
 * application; Enter, Dismiss, Withdraw and Answer change both together. Guilds of robots are
 * computed by GuildAt until Open turns one into a record that can be changed. No timer runs:
 * robots join, donate and accept applicants when a player's request reaches HearRobots or Visit.
 * The handlers check first, by throwing a Refusal, then change the guild and finish with
 * TellGuild.
 */
#include "social/Guilds.h"

#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "Unlocks.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "engine/base/Utf8.h"
#include "game/guilds.pb.h"
#include "game/looks.pb.h"
#include "rules/Names.h"
#include "social/Looks.h"

/// Who belongs to which guild, and what he is allowed to do there.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::GuildApplyType;
using Cfg::GuildNoticeType;
using Cfg::GuildRankPermission;
using Kestrel::Protobuf::ErrorCode;

constexpr int64_t PerWorld = 100000;  // keeps guild ids unique across worlds, as chat channels need that
constexpr int64_t RobotsEvery = Hour;
// RobotsAtTheDoor is compared with all applicants, so robots stop applying once five players or
// robots wait.
constexpr size_t MostApplicants = 50, RobotsAtTheDoor = 5;

// The guilds that players founded and that still exist. The last number never goes down, so the id
// of a dissolved guild is not given out again.
struct FoundedGuilds {
  static constexpr std::string_view Record = "guilds";
  std::vector<int64_t> guilds;
  int64_t last = 0;
};
BOOST_DESCRIBE_STRUCT(FoundedGuilds, (), (guilds, last))

// --- Members

int64_t PresidentOf(const Guild& guild) {
  for (const auto& [id, member] : guild.members)
    if (member.rank == President) return id;
  return 0;
}
/// The name as the log stores it: a robot's is translated later, for each reader.
std::string NameOf(const Call& call, int64_t id, const GuildMember& member) {
  // The table comes first, because robots are stored as members without a name.
  const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(id);
  return robot ? robot->Name : member.name;
}

// A fresh entry for the caller, with the rank Common and no contributions. Visit copies only the
// looks, the power and the time from it, so that the rest of a member's entry survives.
GuildMember Me(const Call& call) {
  const Looks& looks = call.My<Looks>();
  return {.since = call.now,
          .seen = call.now,
          .name = looks.name,
          .portrait = looks.portrait,
          .frame = looks.frame,
          .power = PowerOf(*call.account, call.world)};
}

void Log(const Call& call, Guild& guild, GuildNoticeType type, std::vector<std::string> args) {
  guild.logs.push_back({static_cast<int32_t>(type), std::move(args), call.now});
  auto most = static_cast<size_t>(std::max(call.tables.TbGuilConstant->MaxLogs, 1));
  // One line is added at a time, so dropping the oldest one is enough to stay within the limit.
  if (guild.logs.size() > most) guild.logs.erase(guild.logs.begin());
}

// Null if no account is found for the id, so callers have to check before they touch the player's
// side.
GuildPart* PartOf(Call& call, int64_t player) {
  Account* account = FindPlayer(call, player);
  return account ? &account->Get<GuildPart>(call.world) : nullptr;
}

Guild& Open(Call& call, int64_t id) {
  auto known = GuildsOf(call);
  // Ids come straight from requests in Apply and Withdraw, so an unknown one is refused before its
  // record is touched.
  if (!Contains(known, id)) throw Refusal("公会不存在");
  Guild& guild = call.Shared<Guild>(id);
  // An empty record of a known guild means that a robots' guild was not needed until now. It is
  // filled from its row, and from then on GuildAt returns the record.
  if (guild.members.empty()) guild = GuildAt(call, id);
  return guild;
}

void Enter(Call& call, Guild& guild, int64_t id, int64_t player, GuildMember member) {
  // Comes before any change, so a full guild leaves the player's other applications as they are.
  if (guild.members.size() >= Capacity(call, guild)) throw Refusal("公会人数已满", ErrorCode::ReachedLimit);
  if (GuildPart* part = PartOf(call, player)) {
    // Joining ends all his applications. Dissolved guilds are skipped, since Open would refuse
    // them and stop him from joining.
    for (int64_t other : std::exchange(part->applied, {}))
      if (Contains(GuildsOf(call), other)) Open(call, other).applicants.erase(player);
    part->guild = id;
  }
  // Everybody starts at the lowest rank, whatever the entry says; Create promotes the founder
  // afterwards.
  member.rank = Common;
  member.since = call.now;
  guild.applicants.erase(player);
  guild.members[player] = std::move(member);
  Log(call, guild, GuildNoticeType::Join, {NameOf(call, player, guild.members[player])});
}

void GainExp(const Call& call, Guild& guild, int64_t exp) {
  const auto& levels = call.tables.TbGuildLevel;
  guild.exp += exp;
  // The experience counts from the start of the current level. If level 1 needs 100 and level 2
  // needs 200, a gain of 350 from nothing leads to level 3 with 50 left.
  while (levels.GetOrDefault(guild.level + 1) && guild.exp >= levels.Get(guild.level).Exp)
    guild.exp -= levels.Get(guild.level++).Exp;
  const auto* last = levels.GetOrDefault(guild.level);
  if (last && !levels.GetOrDefault(guild.level + 1)) guild.exp = last->Exp;  // the last level stays full
}

// --- Changes over time

/// Makes a robot without a guild join one that was founded by a player, or apply there. Robots take at most half of the
/// places.
void Recruit(Call& call, int64_t id, Guild& guild) {
  if (call.now - LimitTo(guild.recruited, call.now) < RobotsEvery || IsRobot(PresidentOf(guild))) return;
  // Noted before the checks below, so a guild that is full or closed also waits an hour until the
  // next try.
  guild.recruited = call.now;
  auto robots = std::ranges::count_if(guild.members, [](const auto& member) { return IsRobot(member.first); });
  // Counts robots twice to compare them with the places: with 20 places, ten robots are enough to
  // stop.
  if (guild.applyType == static_cast<int32_t>(GuildApplyType::NotAllow) ||
      guild.members.size() >= Capacity(call, guild) || 2 * static_cast<size_t>(robots) >= Capacity(call, guild))
    return;
  // Members and applicants of all guilds, this one included, so that no robot is in two places or
  // applies twice.
  std::set<int64_t> taken;
  for (int64_t other : GuildsOf(call)) {
    Guild known = GuildAt(call, other);
    for (const auto* list : {&known.members, &known.applicants})
      for (const auto& [member, data] : *list) taken.insert(member);
  }
  const auto& all = call.tables.PvpArenaRobot.DataList();
  for (size_t i = 0; i < all.size(); ++i) {
    int64_t robot = all[i].RobotId;
    if (!IsFreeRobot(i) || taken.contains(robot)) continue;
    if (guild.isPowerLimit && all[i].Power < guild.powerLimit) continue;
    // The time is part of the draw, so a robot passed over now may be chosen an hour later. If all
    // are passed over, nobody comes this time.
    if (FixedChance({robot, id, call.now}) < 0.7) continue;  // not always the weakest
    // An empty entry will do: Enter sets the rank and the time, and a robot's looks come from its
    // table.
    if (guild.applyType == static_cast<int32_t>(GuildApplyType::Auto)) return Enter(call, guild, id, robot, {});
    if (guild.applicants.size() < RobotsAtTheDoor) guild.applicants[robot] = {.since = call.now};
    // Ends the search even if the door was too crowded, so one call brings at most one robot.
    return;
  }
}

/// Catches up on everything since a member's last visit.
void Visit(Call& call) {
  int64_t id = GuildOf(call);
  if (!id) return;
  Guild& guild = Open(call, id);
  GuildMember& me = guild.members[call.My<Player>().id];
  GuildMember now = Me(call);
  auto shown = [](GuildMember& member) { return std::tie(member.name, member.portrait, member.frame, member.power); };
  // Without new looks the entry is left alone for ten minutes, so the time when a member was last
  // seen can lag that far behind.
  if (shown(me) != shown(now) || call.now - LimitTo(me.seen, call.now) > 10 * Minute) {
    shown(me) = shown(now);
    me.seen = now.seen;
  }
  // The first visit of a day adds what the robots gave the day before, and guild.day keeps later
  // visits from adding it again. A new guild starts with today, so its first donations count
  // tomorrow.
  if (int64_t today = DayNumber(call.now); LimitTo(guild.day, today) != today) {
    guild.day = today;
    int64_t donated = 0;
    for (const auto& [member, data] : guild.members)
      if (IsRobot(member)) donated += Donation(member, today - 1);
    GainExp(call, guild, donated);
  }
  // Comes after the donations, as a level gained from them can make room for one more robot.
  Recruit(call, id, guild);
}

/// Guilds of robots that ask first accept every applicant after a minute.
void HearRobots(Call& call) {
  GuildPart& mine = call.My<GuildPart>();
  int64_t me = call.My<Player>().id;
  // Loops over a copy, because Enter empties the list itself.
  for (int64_t id : std::vector(mine.applied)) {
    if (!Contains(GuildsOf(call), id)) continue;
    Guild& guild = Open(call, id);
    auto applicant = guild.applicants.find(me);
    // Guilds led by players are left to Answer. A full guild is skipped here, since the refusal
    // from Enter would end the whole request.
    if (applicant == guild.applicants.end() || !IsRobot(PresidentOf(guild)) ||
        call.now - LimitTo(applicant->second.since, call.now) < Minute || guild.members.size() >= Capacity(call, guild))
      continue;
    return Enter(call, guild, id, me, Me(call));
  }
}

void TellNews(Call& call) {
  // Goes first, so that Visit and the reply already deal with a guild that has just accepted him.
  HearRobots(call);
  Visit(call);
  TellGuild(call);
}

// --- Founding, joining, leaving

void CheckFree(Call& call) {
  if (!IsOpen(call, Cfg::FeatureType::Guild)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (GuildOf(call)) throw Refusal("您已加入公会");
}
// For joining only: Create calls CheckFree alone, so the waiting time does not keep anybody from
// founding a guild.
void CheckCoolDown(Call& call) {
  CheckFree(call);
  if (call.now < call.My<GuildPart>().coolDown) throw Refusal("一小时内不能申请");
}

/// Allows up to six Chinese characters or twelve letters. No other guild of the world may have the same name.
std::string CheckedName(const Call& call, const std::string& name) {
  constexpr int32_t most = 12;
  if (IsBlank(CodesOfName(name))) throw Refusal("公会名称不能为空");
  if (Rules::Columns(name) > most) throw Refusal("名称长度不符");
  // Compares the stored and the translated name, so nobody can take the name under which a robots'
  // guild appears to him. A guild's own name is refused as well when it is renamed.
  for (int64_t id : GuildsOf(call))
    if (Guild other = GuildAt(call, id); other.name == name || ShownName(call, other) == name)
      throw Refusal("该名称已存在，请重新输入");
  return name;
}
std::string CheckedText(const std::string& text) {
  constexpr size_t most = 200;
  if (Engine::Utf8::Length(text) > most) throw Refusal("公会描述不能超过200个字符");
  return Clean(text, most);
}
int32_t CheckedFlag(const Call& call, int32_t flag) {
  const auto* row = call.tables.TbGuildIcon.GetOrDefault(flag);
  if (!row || !AllHold(call, row->UnlockConditions)) throw Refusal("请重新选择公会旗帜");
  return flag;
}

void Create(Call& call) {
  const auto& request = call.Get<G::CreateGuildRequest>();
  CheckFree(call);
  KeepPower(call, request.power());
  // The fields are filled in this order, so a bad name is refused before the text and the flag.
  // All three are checked before anything is paid.
  Guild guild{.name = CheckedName(call, request.name()),
              .declaration = CheckedText(request.description()),
              .flag = CheckedFlag(call, request.flag()),
              .applyType = static_cast<int32_t>(call.tables.TbGuilConstant->DefaultGuildApplyType),
              .day = DayNumber(call.now),
              .recruited = call.now - RobotsEvery + 5 * Minute};
  call.Pay({call.tables.TbGuilConstant->CreateCost});
  auto& founded = call.Shared<FoundedGuilds>();
  // The numbers up to 4 belong to the robots, so the first founded guild gets 5; in world 3 its id
  // is 300005.
  founded.last = std::max<int64_t>(founded.last, RobotGuilds) + 1;
  int64_t id = call.world * PerWorld + founded.last, me = call.My<Player>().id;
  founded.guilds.push_back(id);
  Guild& kept = call.Shared<Guild>(id) = std::move(guild);
  Enter(call, kept, id, me, Me(call));
  // Has to follow Enter, which sets every newcomer to Common.
  kept.members[me].rank = President;
  call.Reply<G::CreateGuildResponse>();
  TellNews(call);
}

bool IsStrongEnough(const Call& call, const Guild& guild) {
  return !guild.isPowerLimit || PowerOf(*call.account, call.world) >= guild.powerLimit;
}

void Apply(Call& call) {
  CheckCoolDown(call);
  KeepPower(call, call.Get<G::ReqJoinGuildRequest>().power());
  int64_t id = call.Get<G::ReqJoinGuildRequest>().guild_id(), me = call.My<Player>().id;
  Guild& guild = Open(call, id);
  auto type = static_cast<GuildApplyType>(guild.applyType);
  if (type == GuildApplyType::NotAllow) throw Refusal("该公会不接受申请");
  if (!IsStrongEnough(call, guild)) throw Refusal("不符合战力条件", ErrorCode::LevelLow);
  if (type == GuildApplyType::Auto) {
    Enter(call, guild, id, me, Me(call));
  } else {
    // Applicants are turned away from a full guild too, not just when 50 are already waiting.
    if (guild.members.size() >= Capacity(call, guild) || guild.applicants.size() >= MostApplicants)
      throw Refusal("公会人数已满", ErrorCode::ReachedLimit);
    auto& applied = call.My<GuildPart>().applied;
    if (!Contains(applied, id)) applied.push_back(id);
    // Keeps an earlier application and its time, so applying again does not restart the minute
    // that robots take to answer.
    guild.applicants.try_emplace(me, Me(call));
  }
  TellGuild(call);
}

void Withdraw(Call& call) {
  int64_t id = call.Get<G::CancelGuildApplyRequest>().guild_id();
  // Both sides of the application go: his own list here, and the guild's list below.
  std::erase(call.My<GuildPart>().applied, id);
  Open(call, id).applicants.erase(call.My<Player>().id);
  TellGuild(call);
}

/// Prefers guilds of players, then the one with the most members.
void JoinAny(Call& call) {
  CheckCoolDown(call);
  KeepPower(call, call.Get<G::AutoJoinGuildRequest>().power());
  // Pairs compare the first part first: a guild of players with 3 members beats one of robots with
  // 13. On a tie the earlier one in GuildsOf stays.
  std::pair<bool, size_t> best;
  int64_t chosen = 0;
  for (int64_t id : GuildsOf(call)) {
    Guild guild = GuildAt(call, id);
    if (guild.applyType != static_cast<int32_t>(GuildApplyType::Auto) || !IsStrongEnough(call, guild) ||
        guild.members.size() >= Capacity(call, guild))
      continue;
    std::pair fit(!IsRobot(PresidentOf(guild)), guild.members.size());
    if (!chosen || fit > best) {
      best = fit;
      chosen = id;
    }
  }
  if (!chosen) throw Refusal("暂无公会");
  // Only the chosen guild is opened; the others were looked at as copies and get no record.
  Enter(call, Open(call, chosen), chosen, call.My<Player>().id, Me(call));
  TellGuild(call);
}

/// Whether a player leaves or is expelled, he has to wait before he can join another guild. The discount that he got
/// from the merchant is lost.
void Dismiss(Call& call, Guild& guild, int64_t player) {
  guild.members.erase(player);
  guild.cuts.erase(player);
  GuildPart* part = PartOf(call, player);
  // Robots have no account, so for them the entry in the guild is all there is to remove.
  if (!part) return;
  part->guild = 0;
  part->lastLeave = call.now;
  part->coolDown = call.now + call.tables.TbGuilConstant->JoinCooldown * Hour;
}

void Leave(Call& call) {
  Guild& guild = MyGuild(call);
  int64_t me = call.My<Player>().id;
  // The last member dissolves the guild, even as president. Its id is also taken out of the
  // applicants' lists, or they would keep applications to a guild that is gone.
  if (guild.members.size() == 1) {
    int64_t id = call.My<GuildPart>().guild;
    for (const auto& [player, applicant] : guild.applicants)
      if (GuildPart* part = PartOf(call, player)) std::erase(part->applied, id);
    // An empty record counts as no guild in GuildAt.
    guild = {};
    std::erase(call.Shared<FoundedGuilds>().guilds, id);
  } else {
    if (guild.members[me].rank == President) throw Refusal("会长无法退出公会，请先转移会长职位！");
    Log(call, guild, GuildNoticeType::Exit, {call.My<Looks>().name});
  }
  // Also needed after dissolving: the entry is gone by then, but his own data still has to be
  // reset and the waiting time started.
  Dismiss(call, guild, me);
  TellGuild(call);
}

// --- Ranks and settings

GuildMember& Allowed(Call& call, GuildRankPermission permission) {
  GuildMember& me = MyGuild(call).members[call.My<Player>().id];
  if (!Allows(call, me.rank, permission)) throw Refusal("您无权使用该功能！");
  return me;
}

/// A member of a lower rank than the caller.
GuildMember& Subordinate(Call& call, GuildRankPermission permission, int64_t id) {
  int32_t rank = Allowed(call, permission).rank;
  auto& members = MyGuild(call).members;
  auto member = members.find(id);
  if (member == members.end()) throw Refusal("对方不在公会中");
  // Equal ranks are refused too, so nobody can act on himself, and a vice president can only reach
  // common members.
  if (member->second.rank >= rank) throw Refusal("您无权使用该功能！");
  return member->second;
}

/// The member whose rank is to be changed. Only the president may do that.
GuildMember& ForPresident(Call& call, int64_t id) {
  // The permission comes from a table that could grant it to other ranks, so the rank itself is
  // checked as well.
  if (Allowed(call, GuildRankPermission::MemberRank).rank != President) throw Refusal("您无权使用该功能！");
  return Subordinate(call, GuildRankPermission::MemberRank, id);
}

void Expel(Call& call) {
  int64_t id = call.Get<G::KickMemberRequest>().target_player_id();
  // The name is copied now, because Dismiss erases the entry it comes from.
  std::string name = NameOf(call, id, Subordinate(call, GuildRankPermission::KickMember, id));
  Guild& guild = MyGuild(call);
  Dismiss(call, guild, id);
  Log(call, guild, GuildNoticeType::Expel, {call.My<Looks>().name, name});
  TellGuild(call);
}

void LogRank(Call& call, int64_t id, const GuildMember& member) {
  // Reads the member's rank as it is now, so callers have to set the new one before.
  const auto* row = call.tables.TbGuildMemberRank.GetOrDefault(member.rank);
  Log(call, MyGuild(call), GuildNoticeType::JobChange,
      {call.My<Looks>().name, NameOf(call, id, member), row ? row->Name : ""});
}

void SetRank(Call& call) {
  const auto& request = call.Get<G::SetMemberRankRequest>();
  GuildMember& member = ForPresident(call, request.target_player_id());
  // The presidency is passed on by Transfer alone, which keeps a guild from having two presidents.
  if (request.rank_id() != Common && request.rank_id() != VicePresident) throw Refusal("数据错误");
  const auto* row = call.tables.TbGuildMemberRank.GetOrDefault(request.rank_id());
  auto holders = std::ranges::count_if(MyGuild(call).members,
                                       [&](const auto& other) { return other.second.rank == request.rank_id(); });
  // Setting the rank that he already has passes even if all places are taken. With two places for
  // vice presidents, a third is refused.
  if (!row || (member.rank != request.rank_id() && holders >= row->MaxNum))
    throw Refusal("副会长人数已满", ErrorCode::ReachedLimit);
  member.rank = request.rank_id();
  LogRank(call, request.target_player_id(), member);
  TellGuild(call);
}

void Transfer(Call& call) {
  int64_t id = call.Get<G::SetLeaderRequest>().target_player_id();
  GuildMember& next = ForPresident(call, id);
  // The next president is of a lower rank than the caller, hence never the caller himself, so
  // these two lines cannot undo each other.
  MyGuild(call).members[call.My<Player>().id].rank = Common;
  next.rank = President;
  LogRank(call, id, next);
  TellGuild(call);
}

void Answer(Call& call) {
  const auto& request = call.Get<G::ReplyJoinRequest>();
  int64_t id = request.apply_player_id();
  Allowed(call, GuildRankPermission::VerifyRequest);
  Guild& guild = MyGuild(call);
  auto applicant = guild.applicants.find(id);
  if (applicant == guild.applicants.end()) throw Refusal("申请已失效");
  if (request.is_agree()) {
    // Passes a copy, because Enter erases the applicant's entry before it stores the member.
    Enter(call, guild, GuildOf(call), id, GuildMember(applicant->second));
  } else {
    guild.applicants.erase(applicant);
    if (GuildPart* part = PartOf(call, id)) std::erase(part->applied, GuildOf(call));
  }
  TellGuild(call);
}

/// Creates a handler that changes one setting, if the caller has the right to.
template <class Change>
auto Setting(Change change) {
  // All settings share one request type, and each change reads just its own field. A change that
  // throws skips the news to the client.
  return [change](Call& call) {
    Allowed(call, GuildRankPermission::ChangeInfo);
    change(call, MyGuild(call), call.Get<G::ChangeGuildInfoRequest>());
    TellGuild(call);
  };
}

void Rename(Call& call, Guild& guild, const G::ChangeGuildInfoRequest& request) {
  // Checked before the payment, so a name that is refused costs nothing.
  std::string name = CheckedName(call, request.new_name());
  call.Pay({call.tables.TbGuilConstant->RenameCost});
  guild.name = name;
  Log(call, guild, GuildNoticeType::NameChange, {call.My<Looks>().name, name});
  call.Reply<G::RenameGuildResponse>().set_new_name(name);
}
void ChangeFlag(Call& call, Guild& guild, const G::ChangeGuildInfoRequest& request) {
  guild.flag = CheckedFlag(call, request.new_flag());
  // The first change of a guild's flag is free. If another member used it up meanwhile, a player
  // who was told that it is free still does not pay.
  if (guild.flagChanged && !call.My<GuildPart>().isFlagFree) call.Pay({call.tables.TbGuilConstant->ChangeIconCost});
  guild.flagChanged = true;
  Log(call, guild, GuildNoticeType::IconChange, {call.My<Looks>().name});
}
void ChangeText(Call& call, Guild& guild, const G::ChangeGuildInfoRequest& request) {
  std::string text = CheckedText(request.new_description());
  // Looks at the text after cleaning, since that may leave nothing. Create accepts an empty text,
  // this does not.
  if (IsBlank(Engine::Utf8::Decode(text))) throw Refusal("公会描述不能为空");
  guild.declaration = text;
  Log(call, guild, GuildNoticeType::InfoChange, {call.My<Looks>().name});
}

}  // namespace

size_t Capacity(const Call& call, const Guild& guild) {
  const auto* row = call.tables.TbGuildLevel.GetOrDefault(guild.level);
  // A level without a row has no places, so such a guild counts as full wherever this is compared.
  return row ? static_cast<size_t>(row->MaxMember) : 0;
}

bool Allows(const Call& call, int32_t rank, GuildRankPermission permission) {
  const auto* row = call.tables.TbGuildMemberRank.GetOrDefault(rank);
  return row && Contains(row->Permissions, permission);
}

std::vector<int64_t> GuildsOf(const Call& call) {
  std::vector<int64_t> all;
  // Robots' guilds are listed whether they have a record or not, and they come before those of
  // players.
  for (int64_t i = 1; i <= int64_t{RobotGuilds}; ++i) all.push_back(call.world * PerWorld + i);
  Append(all, call.Shared<FoundedGuilds>().guilds);
  return all;
}

Guild GuildAt(const Call& call, int64_t id) {
  // Returns a copy, so changes to it are lost; Open gives the record itself.
  if (const Guild& kept = call.Shared<Guild>(id); !kept.members.empty()) return kept;
  // Id 300002 gives number 1, the second row. Founded guilds start at number 4 and fall through to
  // an empty guild, and so does a remainder of 0, which wraps around to a huge number.
  auto number = static_cast<size_t>(id % PerWorld) - 1;
  return number < RobotGuilds ? RobotGuild(call, number) : Guild();
}

int64_t GuildOf(const Call& call) {
  int64_t id = call.My<GuildPart>().guild;
  // Both sides have to agree: an id left in his data counts as no guild once the record does not
  // list him.
  return id && call.Shared<Guild>(id).members.contains(call.My<Player>().id) ? id : 0;
}

Guild& MyGuild(Call& call) {
  int64_t id = GuildOf(call);
  if (!id) throw Refusal("您当前未加入公会");
  // No need for Open: GuildOf has just found the player in this record, so it is filled.
  return call.Shared<Guild>(id);
}

void AddGuilds(Features& all) {
  all.guildOf = GuildOf;
  all.gain[Cfg::ItemType::GuildExp] = [](Call& call, const auto& item, auto&) {
    // Without a guild the experience is lost, but the reward that contains it is not refused.
    if (!GuildOf(call)) return;
    Guild& guild = MyGuild(call);
    GuildMember& me = guild.members[call.My<Player>().id];
    int64_t today = DayNumber(call.now);
    // The day's sum is reset at the first gain of a new day, so it is out of date until then; the
    // total just grows.
    if (std::exchange(me.day, today) != today) me.today = 0;
    me.today += static_cast<int32_t>(item.Num);
    me.total += static_cast<int32_t>(item.Num);
    GainExp(call, guild, item.Num);
  };
  all.enter.push_back([](Call& call) {
    HearRobots(call);
    Visit(call);
  });
  all.after.push_back([](Call& call) {  // updates what other members see of the player
    int64_t& seen = call.My<GuildPart>().seen;
    bool hasNewLooks = call.Replied<G::RenameResponse>() || call.Replied<G::ReplaceHeadPortraitResponse>() ||
                       call.Replied<G::ReplaceHeadFrameResponse>();
    // Without new looks, a visit happens at most once in ten minutes.
    if (!hasNewLooks && call.now - LimitTo(seen, call.now) <= 10 * Minute) return;
    seen = call.now;
    Visit(call);
  });
  const std::string path = "api/v1/guild/";
  all.Unlock<Cfg::GuildLevelUnlock>([](const Call& call) {
    int64_t id = GuildOf(call);
    return id ? call.Shared<Guild>(id).level : 0;
  });
  all.Unlock<Cfg::GuildApplicationUnlock>([](const Call& call) {
    int64_t id = GuildOf(call);
    // The lookup cannot fail, because GuildOf returns an id only if the player is listed there.
    return id && Allows(call, call.Shared<Guild>(id).members.at(call.My<Player>().id).rank,
                        GuildRankPermission::VerifyRequest);
  });
  all.Add(path + "GetGuildData", TellNews);
  all.Add(path + "CreateGuild", Create);
  all.Add(path + "ReqJoinGuild", Apply);
  all.Add(path + "CancelGuildApply", Withdraw);
  all.Add(path + "AutoJoinGuild", JoinAny);
  all.Add(path + "LeaveGuild", Leave);
  all.Add(path + "KickMember", Expel);
  all.Add(path + "SetMemberRank", SetRank);
  all.Add(path + "SetLeader", Transfer);
  all.Add(path + "ReplyJoin", Answer);
  all.Add(path + "RenameGuild", Setting(Rename));
  all.Add(path + "ChangeGuildFlag", Setting(ChangeFlag));
  all.Add(path + "ChangeGuildDesc", Setting(ChangeText));
  all.Add(path + "ChangeGuildApplyType", Setting([](Call&, Guild& guild, const auto& request) {
            // The number is stored as sent and later cast to GuildApplyType, so others are kept
            // out here.
            if (request.apply_type() < 0 || request.apply_type() > 2) throw Refusal("数据错误");
            guild.applyType = request.apply_type();
          }));
  all.Add(path + "SetPowerConditionJoin",
          Setting([](Call&, Guild& guild, const auto& request) { guild.isPowerLimit = request.is_power_limit(); }));
  all.Add(path + "SetPowerCondition", Setting([](Call&, Guild& guild, const auto& request) {
            // Kept apart from the switch above: the limit has no effect on who may join while
            // isPowerLimit is off.
            guild.powerLimit = std::max<int64_t>(request.power_limit(), 0);
          }));
  AddGuildNews(all);
  AddGuildTrade(all);
  AddGuildBoss(all);
}

}  // namespace Backend
