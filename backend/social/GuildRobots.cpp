/*
 * Builds the four guilds of robots from a fixed table and decides which robots are left for guilds
 * of players. RobotGuild fills a guild from its row and seats it with robots from the even places
 * of the arena table, while IsFreeRobot picks out the odd places. Nothing is stored here: guild,
 * donation and shown name are worked out again at each call.
 */
#include "Chance.h"
#include "Players.h"
#include "Translate.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "modes/Boards.h"
#include "social/Guilds.h"

/// The guilds that robots have from the start.
namespace Backend {
namespace {

using Cfg::GuildApplyType;

struct Row {
  std::string_view name, declaration;
  int32_t flag, level;
  GuildApplyType applyType;
  int64_t powerLimit;
  size_t robots;
};
/// One accepts everybody, one asks first, one wants strong players, and one is full.
constexpr std::array<Row, RobotGuilds> Rows{{
    {"守夜人茶馆", "新人随便坐，茶管够。", 3, 1, GuildApplyType::Auto, 0, 10},
    {"同花顺会", "先打个招呼，再坐下来凑牌。", 5, 2, GuildApplyType::Request, 0, 12},
    {"城头高手", "只等能打的人。", 8, 3, GuildApplyType::Auto, 9000, 13},
    {"满堂红", "坐满了，下次早点来！", 11, 1, GuildApplyType::Auto, 0, 15},
}};

}  // namespace

Guild RobotGuild(const Call& call, size_t number) {
  const Row& row = Rows[number];
  Guild guild{.name = std::string(row.name),
              .declaration = std::string(row.declaration),
              .flag = row.flag,
              .level = row.level,
              .applyType = static_cast<int32_t>(row.applyType),
              .powerLimit = row.powerLimit,
              .isPowerLimit = row.powerLimit > 0};
  // Skips the robots of the guilds before this one: guild 1 starts at first = 10 and takes its 12
  // robots from places 20, 22 and so on up to 42.
  size_t first = 0;
  for (size_t before = 0; before < number; ++before) first += Rows[before].robots;
  const auto& robots = call.tables.PvpArenaRobot.DataList();
  // A short table leaves the guild with fewer members instead of reading past its end.
  for (size_t i = 0; i < row.robots && 2 * (first + i) < robots.size(); ++i)
    guild.members[robots[2 * (first + i)].RobotId] = {.rank = i == 0   ? President
                                                              : i == 1 ? VicePresident
                                                                       : Common,
                                                      .since = OpenedAt(call)};
  return guild;
}

int32_t Donation(int64_t robot, int64_t day) {
  // 60 is listed twice, so two of the four places lead to it.
  constexpr std::array<int32_t, 4> sums{0, 20, 60, 60};
  return sums[RandomIndex(sums.size(), FixedChance({robot, day}))];
}

bool IsRobot(int64_t member) { return member < FirstPlayer; }
bool IsFreeRobot(size_t place) { return place % 2 == 1; }

std::string ShownName(const Call& call, const Guild& guild) {
  bool isOfRobots = Contains(Rows, guild.name, &Row::name);
  return isOfRobots ? Translate(call, guild.name) : guild.name;
}

}  // namespace Backend
