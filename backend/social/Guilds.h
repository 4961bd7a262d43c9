#pragma once
#include "config/economy/Guilds.h"
#include "game/guilds.pb.h"
#include "modes/Battles.h"

namespace Backend {

/// Rows of TbGuildMemberRank.
enum GuildRank : int32_t { Common = 1, VicePresident, President };

/// A member of a guild, or an applicant. The looks and actions of robots come from their table.
struct GuildMember {
  int32_t rank = Common;
  int64_t since = 0, seen = 0;
  std::string name;
  int32_t portrait = 0, frame = 0;
  int64_t power = 0;
  int64_t day = 0;  // the day that `today` belongs to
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
  std::map<int64_t, GuildMember> members, applicants;  // by id of the player or robot
  std::vector<GuildLine> logs;                         // oldest first
  int64_t day = 0, recruited = 0;                      // when its robots last donated; when it last looked for more
  int64_t merchantDay = 0;
  std::map<int64_t, int32_t> cuts;  // discounts on the merchant's price that day, by member
  int32_t boss = 0;                 // how many were defeated
  int64_t damage = 0;               // to the current boss
};
BOOST_DESCRIBE_STRUCT(Guild, (),
                      (name, declaration, flag, level, applyType, exp, powerLimit, isPowerLimit, flagChanged, members,
                       applicants, logs, day, recruited, merchantDay, cuts, boss, damage))

/// A player's own data about guilds. He keeps it when he leaves one.
struct GuildPart {
  static constexpr std::string_view Record = "guild";
  int64_t guild = 0;  // valid as long as the guild lists him as a member
  int64_t coolDown = 0, lastLeave = 0, seen = 0;
  std::vector<int64_t> applied;
  std::map<int32_t, int32_t> donated, bought;  // by row
  int32_t merchantBuys = 0, challenges = 0;    // today
  Battle fight;                                // against the boss
  std::vector<int32_t> killRewards;            // ids of bosses

  // What he was last told; other members may have changed it since. He pays no more than that.
  bool isFlagFree = false;
  int64_t merchantPrice = std::numeric_limits<int64_t>::max();
};
BOOST_DESCRIBE_STRUCT(GuildPart, (),
                      (guild, coolDown, lastLeave, seen, applied, donated, bought, merchantBuys, challenges, fight,
                       killRewards, isFlagFree, merchantPrice))

/// Robots have their own guilds. These get a record only when a player applies to them.
constexpr int32_t RobotGuilds = 4;
Guild RobotGuild(const Call& call, size_t number);
bool IsRobot(int64_t member);
/// Whether the robot in this row of the table belongs to none of them, and so may join guilds of players.
bool IsFreeRobot(size_t place);
/// How much a robot donates on a day.
int32_t Donation(int64_t robot, int64_t day);

/// The guild of the caller's player; 0 for none.
int64_t GuildOf(const Call& call);
/// Refuses if the player has no guild.
Guild& MyGuild(Call& call);
Guild GuildAt(const Call& call, int64_t id);
/// The name of a guild. Names of robots' guilds are translated into the client's language.
std::string ShownName(const Call& call, const Guild& guild);
/// How many members it can have.
size_t Capacity(const Call& call, const Guild& guild);
bool Allows(const Call& call, int32_t rank, Cfg::GuildRankPermission permission);
/// The ids of all guilds in this world.
std::vector<int64_t> GuildsOf(const Call& call);

/// Informs the client about the player's guild and his own data.
void TellGuild(Call& call);
/// Adds today's offer to a reply. Robots bargain too, each at his own time.
void TellMerchant(const Call& call, Guild& guild, App::Protobuf::XingshangItemInfo& offer,
                  google::protobuf::RepeatedPtrField<App::Protobuf::BargainInfo>& cuts);
void TellGuildBoss(Call& call);

// These add the other parts of the guild feature.
void AddGuildNews(Features& all);
void AddGuildTrade(Features& all);
void AddGuildBoss(Features& all);

}  // namespace Backend
