/*
 * Stores the wall's level and reports it to progress and to the client; level 1 is the default,
 * and players who begin with `options.grown` get 4.
 */
#include "Backend.h"
#include "Features.h"
#include "config/economy/Tasks.h"

/// The wall that the player's heroes stand on.
namespace Backend {
namespace {

struct Wall {
  static constexpr std::string_view Record = "wall";
  int32_t level = 1;
};
BOOST_DESCRIBE_STRUCT(Wall, (), (level))

}  // namespace

void AddWall(Features& all) {
  all.begin.push_back([](Call& call) {
    if (call.options.grown) call.My<Wall>().level = 4;
  });
  all.enter.push_back([](Call& call) { call.Reached<Cfg::Task::WallLevel>(call.My<Wall>().level); });
  all.tell.push_back([](Call& call) {
    auto& wall = *call.reply.mutable_defensive_wall_data_response()->mutable_model();
    wall.set_current_level(call.My<Wall>().level);
    // The skin level has no record of its own and follows the wall's level.
    wall.set_current_skin_level(call.My<Wall>().level);
  });
}

}  // namespace Backend
