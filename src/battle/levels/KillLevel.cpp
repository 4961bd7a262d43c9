/*
 * Counts kills towards the next level and announces each change by events, which carry the level,
 * the kill count and the progress. `Start` must come before `Add`, and the table of needed kills
 * decides when `Upgrade` moves on.
 */
#include "battle/levels/KillLevel.h"

#include "battle/core/BattleEvents.h"
#include "engine/base/Lists.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;

void KillLevel::Start(int lvl, int kills, bool isGuide) {
  isFull_ = !needed_.empty() && lvl > needed_.rbegin()->first;  // the last level, too, was completed before
  lvl_ = isFull_ ? needed_.rbegin()->first : lvl;
  if (lvl_ > 0) GameArchitecture::Interface().SendEvent(LvlChangeEvent{lvl_});
  // Runs before the given kills are set, because an upgrade resets the count to 0 and would lose
  // them.
  Upgrade(isGuide);
  if (kills > 0 || isFull_) SetKills(isFull_ ? needed_[lvl_] : kills);
}

void KillLevel::Add() {
  SetKills(kills_ + 1);
  Upgrade(false);
}

void KillLevel::SetKills(int count) {
  kills_ = count;
  auto& game = GameArchitecture::Interface();
  game.SendEvent(KillEnemyCountChangeEvent{count});
  if (Needed() >= 1) game.SendEvent(KillEnemyProcessEvent{Per()});
}

int KillLevel::Needed() const { return Engine::At(needed_, lvl_); }

float KillLevel::Per() const {
  return Needed() < 1 ? 0 : std::min(static_cast<float>(kills_) / static_cast<float>(Needed()), 1.0f);
}

void KillLevel::Upgrade(bool isGuide) {
  auto needed = needed_.find(lvl_);
  if (needed == needed_.end() || kills_ < needed->second) return;
  auto& game = GameArchitecture::Interface();
  // The last level has no successor, so kills go on counting there, and the flag limits its
  // recruit to one.
  if (std::next(needed) == needed_.end()) {
    if (!std::exchange(isFull_, true)) game.SendEvent(RecruitHeroesEvent{});
    return;
  }
  // The level rises before the reset, so that the progress event already measures against the new
  // level.
  ++lvl_;
  SetKills(0);
  game.SendEvent(LvlChangeEvent{lvl_});
  if (!isGuide) game.SendEvent(RecruitHeroesEvent{});
  game.SendEvent(UpgradeLvlAccountEvent{});
}

}  // namespace Game::Runtime::System::Battle
