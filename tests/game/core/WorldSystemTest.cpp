/*
 * Feeds WorldSystem hand-made server lists and checks the state and name it gives each world, and
 * the world it proposes to the player. Lists turns short tuples into the reply message, SetLists
 * hands it over, and the getters are compared with fixed values. Each test calls SetLists twice on
 * the same object, so the later expectations also show that a second reply changes the earlier
 * outcome.
 */
#include "game/core/worlds/WorldSystem.h"

#include <gtest/gtest.h>

#include "engine/core/Loop.h"
#include "platform/accounts.pb.h"

using namespace App::Runtime::Modules;

namespace {

Kestrel::Protobuf::ServerInfoReply Lists(std::vector<std::tuple<int, std::string, int64_t, int>> worlds,
                                         std::vector<std::pair<int, int64_t>> players) {
  Kestrel::Protobuf::ServerInfoReply reply;
  for (auto& [id, name, start, status] : worlds) {
    auto& world = *reply.add_server_info_list();
    world.set_world_id(id);
    world.set_world_name(name);
    world.set_start_time(start);
    world.set_status(status);
  }
  for (auto [world, login] : players) {
    auto& player = *reply.add_player_info_list();
    // Makes the player id differ from world to world: the entry for world 8 belongs to player 108.
    player.set_player_id(100 + world);
    player.set_world_id(world);
    player.set_last_login_time(login);
  }
  return reply;
}

TEST(WorldSystemTest, TellsTheStateOfWorldsByTheirAge) {
  Engine::Loop loop;
  WorldSystem worlds;
  worlds.SetLists(Lists({{1, "a", 0, 0}, {2, "server2", 0, 0}, {3, "server2", 0, 0}}, {}));
  EXPECT_EQ(worlds.GetServerInfo(1)->Status, WorldStatus::Hot);
  EXPECT_EQ(worlds.GetServerInfo(3)->Status, WorldStatus::New);
  // Worlds 2 and 3 are both sent as "server2", yet the name changes just for the world whose id is
  // 2. The id takes part in the rule, not the text alone.
  EXPECT_EQ(worlds.GetServerInfo(2)->WorldName, "Tessel2服");
  EXPECT_EQ(worlds.GetServerInfo(3)->WorldName, "server2");
  // Start times are equal and world 4 stands first in the list, so its higher id is what makes it
  // the newest. It is in maintenance, and New is not handed down to world 3, which turns Hot.
  worlds.SetLists(Lists({{4, "", 0, 4}, {3, "", 0, 0}}, {}));
  EXPECT_EQ(worlds.GetServerInfo(3)->Status, WorldStatus::Hot) << "the newest one rests";
  EXPECT_EQ(worlds.GetServerInfo(4)->Status, WorldStatus::Maintenance);
}

TEST(WorldSystemTest, ProposesWhereThePlayerWasLast) {
  Engine::Loop loop;
  WorldSystem worlds;
  EXPECT_EQ(worlds.AutoSelectWorld(), 0);
  worlds.SetLists(Lists({{1, "", 100, 0}, {2, "", 500, 0}}, {}));
  EXPECT_EQ(worlds.GetSuggestWorldId(), 2);
  // The last login outweighs the start time: world 5 started later (900 against 1), but the player
  // was on world 8 more recently (2000 against 1000).
  worlds.SetLists(Lists({{5, "", 900, 0}, {8, "", 1, 0}}, {{5, 1000}, {8, 2000}}));
  EXPECT_EQ(worlds.AutoSelectWorld(), 8);
  // The value is the start time sent for world 8, which is 1, and not a span of time. It also
  // shows that AutoSelectWorld made world 8 the current one.
  EXPECT_EQ(worlds.GetCurrentServerUptime(), 1);
  // World 7 is in neither list. Refusing it must leave the current world as it was.
  EXPECT_FALSE(worlds.SelectWorld(7));
  EXPECT_EQ(worlds.GetCurrentWorldId(), 8);
}

}  // namespace
