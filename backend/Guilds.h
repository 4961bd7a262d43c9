#pragma once
#include "Battles.h"
#include "config/economy/Guilds.h"
#include "game/guilds.pb.h"

namespace Backend {

/// Rows of TbGuildMemberRank.
enum GuildRank : int32_t { Common = 1, VicePresident, President };

/// Somebody in a guild, or at its door. How robots look and what they do comes from their table.
struct GuildMember {
  int32_t rank = Common;
  int64_t since = 0, seen = 0;
  std::string name;
  int32_t portrait = 0, frame = 0;
  int64_t power = 0;
  int64_t day = 0;  // of `today`
  int32_t today = 0, total = 0;
};
BOOST_DESCRIBE_STRUCT(GuildMember, (), (rank, since, seen, name, portrait, frame, power, day, today, total))

struct GuildLine {
  int32_t type = 0;
  std::vector<std::string> args;
  int64_t time = 0;
};
BOOST_DESCRIBE_STRUCT(GuildLine, (), (type, args, time))

struct Guild {
  static constexpr std::string_view Record = "guild";
  std::string name, declaration;
  int32_t flag = 0, level = 1, applyType = 0;
  int64_t exp = 0, powerLimit = 0;
  bool isPowerLimit = false, flagChanged = false;
  std::map<int64_t, GuildMember> members, applicants;  // by player or robot
  std::vector<GuildLine> logs;                         // the oldest first
  int64_t day = 0, recruited = 0;                      // when its robots last donated, and when one last came
  int64_t merchantDay = 0;
  std::map<int64_t, int32_t> cuts;  // what each took off the merchant's price that day
  int32_t boss = 0;                 // how many were defeated
  int64_t damage = 0;               // to the next one
};
BOOST_DESCRIBE_STRUCT(Guild, (),
                      (name, declaration, flag, level, applyType, exp, powerLimit, isPowerLimit, flagChanged, members,
                       applicants, logs, day, recruited, merchantDay, cuts, boss, damage))

/// A player's own part. It outlasts his guilds.
struct GuildPart {
  static constexpr std::string_view Record = "guild";
  int64_t guild = 0;  // he is in it while it has him
  int64_t coolDown = 0, lastLeave = 0, seen = 0;
  std::vector<int64_t> applied;
  std::map<int32_t, int32_t> donated, bought;  // by row
  int32_t merchantBuys = 0, challenges = 0;    // today
  Battle fight;                                // against the boss
  std::vector<int32_t> killRewards;            // bosses
};
BOOST_DESCRIBE_STRUCT(GuildPart, (),
                      (guild, coolDown, lastLeave, seen, applied, donated, bought, merchantBuys, challenges, fight,
                       killRewards))

/// Robots have guilds of their own. They stand in no record until a player knocks at their door.
constexpr int32_t RobotGuilds = 4;
Guild RobotGuild(const Call& call, size_t number);
bool IsRobot(int64_t member);
/// Whether the robot at this place of the table is in none of them: it may join players.
bool IsFreeRobot(size_t place);
/// What a robot gives on a day.
int32_t Donation(int64_t robot, int64_t day);

/// The guild of the caller's player; 0 for none.
int64_t GuildOf(const Call& call);
/// Refuses who is in none.
Guild& MyGuild(const Call& call);
Guild GuildAt(const Call& call, int64_t id);
/// Players' names stay as they are, those of robots are in the language that the client speaks.
std::string ShownName(const Call& call, const Guild& guild);
/// How many it has room for.
size_t Capacity(const Call& call, const Guild& guild);
bool Allows(const Call& call, int32_t rank, Cfg::GuildRankPermission permission);
/// All guilds of this world.
std::vector<int64_t> GuildsOf(const Call& call);

/// What the client keeps of guilds: his own one, and his part.
void TellGuild(Call& call);
/// Today's offer; robots haggle, too, each at his own hour.
void TellMerchant(const Call& call, Guild& guild, App::Protobuf::XingshangItemInfo& offer,
                  google::protobuf::RepeatedPtrField<App::Protobuf::BargainInfo>& cuts);
void TellGuildBoss(Call& call);

// The parts of a guild's life
void AddGuildNews(Features& all);
void AddGuildTrade(Features& all);
void AddGuildBoss(Features& all);

}  // namespace Backend
