/*
 * Keeps one level per hero, hands out the first heroes, and reports them to tasks and the client.
 * GainHero is the way to add one later.
 */
#include "Heroes.h"

#include "Backend.h"
#include "Features.h"
#include "config/economy/Tasks.h"

/// The player's heroes and what raises them.
namespace Backend {

bool GainHero(Call& call, const Cfg::HeroCfg& hero) {
  // try_emplace leaves an existing level untouched, so a duplicate neither resets the hero nor is
  // told.
  if (!call.My<Heroes>().levels.try_emplace(hero.Id, 1).second) return false;
  auto& gained = *call.reply.mutable_hero_drop_response()->add_heroes();
  gained.set_cfg_id(hero.Id);
  gained.set_level(1);
  return true;
}

void AddHeroes(Features& all) {
  all.begin.push_back([](Call& call) {
    bool grown = call.options.grown;
    for (const auto& hero : call.tables.TbHero.DataList())
      if (hero.DefaultUnlock || (grown && hero.Quality <= Cfg::QualityType::SSR))
        call.My<Heroes>().levels[hero.Id] = grown ? 12 : 1;
  });
  all.enter.push_back([](Call& call) {
    int32_t sum = 0;
    for (auto [id, level] : call.My<Heroes>().levels) sum += level;
    // Reports the whole sum, not an increase: levels 12, 12 and 1 give 25.
    call.Reached<Cfg::Task::HeroTotalLevel>(sum);
  });
  all.tell.push_back([](Call& call) {
    for (auto [id, level] : call.My<Heroes>().levels) {
      auto& hero = *call.reply.mutable_hero_data_response()->add_heroes();
      hero.set_cfg_id(id);
      hero.set_level(level);
    }
  });
}

}  // namespace Backend
