/*
 * Stores the player's commanders by id and registers what happens to them: a new player gets those
 * that the table unlocks by default, entering reports their levels for tasks, and the client is
 * told the state of each one.
 */
#include "config/units/Commanders.h"
#include "Backend.h"
#include "Features.h"
#include "config/economy/Tasks.h"

/// The commanders that lead the player's battles.
namespace Backend {
namespace {

struct Commander {
  int32_t level = 1, star = 0;
  bool inBattle = false;
};
BOOST_DESCRIBE_STRUCT(Commander, (), (level, star, inBattle))

struct Commanders {
  static constexpr std::string_view Record = "commanders";
  std::map<int32_t, Commander> commanders;  // by id
};
BOOST_DESCRIBE_STRUCT(Commanders, (), (commanders))

}  // namespace

void AddCommanders(Features& all) {
  all.begin.push_back([](Call& call) {
    // Only commanders whom the player has get an entry, so the other functions needn't check for
    // locked ones.
    for (const auto& row : call.tables.TbCommander.DataList())
      if (row.DefaultUnlocked)
        call.My<Commanders>().commanders[row.Id] = {call.options.grown ? 12 : 1, 0, row.DefaultGoIntoBattle};
  });
  all.enter.push_back([](Call& call) {
    for (const auto& [id, commander] : call.My<Commanders>().commanders)
      call.Reached<Cfg::Task::SingleCommanderMaxLevel>(commander.level);
  });
  all.tell.push_back([](Call& call) {
    // The response is added along with the first commander; without commanders, this loop adds
    // none.
    for (const auto& [id, state] : call.My<Commanders>().commanders) {
      auto& commander = *call.reply.mutable_commander_data_response()->add_list();
      commander.set_cfg_id(id);
      commander.set_level(state.level);
      commander.set_star(state.star);
      commander.set_is_go_into_battle(state.inBattle);
    }
  });
}

}  // namespace Backend
