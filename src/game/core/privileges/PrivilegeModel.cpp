/*
 * Derives the privilege level from the player's experience by means of the config tables, and
 * sends events to those who depend on it. Without tables or levels only the experience is stored.
 */
#include "game/core/privileges/PrivilegeModel.h"

#include <algorithm>

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "game/core/GameEvents.h"
#include "game/core/player/IPlayerSystem.h"

namespace App::Runtime::Modules {

using Cfg::PrivilegeCfg;

const PrivilegeCfg* PrivilegeModel::GetCfg(int32_t level) const {
  return tables_ ? tables_->TbPrivilege.GetOrDefault(level) : nullptr;
}

int32_t PrivilegeModel::MaxPrivilegeLevel() const {
  return tables_ && !tables_->TbPrivilege.DataList().empty() ? tables_->TbPrivilege.DataList().back().Level : 0;
}

void PrivilegeModel::UpdatePrivilegeLevel(int64_t privilegeValue) {
  value_ = privilegeValue;
  tables_ = Kestrel::App::Config::ConfigManager::Tables();
  if (!tables_ || tables_->TbPrivilege.DataList().empty()) return;
  auto levels = tables_->TbPrivilege.DataList();  // in the order of their experience
  // Finds the first level that needs more than the player has. With levels at 0, 100 and 300, a
  // value of 100 makes 100 the current level and 300 the target; from 300 on, both are the last
  // level.
  auto next = std::ranges::upper_bound(levels, value_, {}, &PrivilegeCfg::VipExp);
  current_ = next == levels.begin() ? &levels.front() : &*std::prev(next);
  target_ = next == levels.end() ? &levels.back() : &*next;

  int32_t last = std::exchange(level_, current_->Level);
  if (level_ != last) SendEvent<UnlockChangedEvent>();
  SendEvent<OnStrengthCeilingChangedEvent>();
  // The first update only sets the starting level: going from 0 to 5 then is no level up.
  if (std::exchange(isInitialized_, true) && level_ > last) {
    hasRedDot_ = true;
    SendEvent(PrivilegeLevelUpEvent{last, level_});
  }
}

}  // namespace App::Runtime::Modules
