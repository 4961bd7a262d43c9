#include "features/defenses/wall/DefensiveWallSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Defenses.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IUnlockSystem.h"

namespace App::Runtime::Modules {

void DefensiveWallSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { attrs_ = AllAttrsCtrl::WithAllAttrs(); }));
}

const Cfg::DefensiveWallCfg& DefensiveWallSystem::GetCfg() const {
  auto unlocks = GetSystem<IUnlockSystem>();
  auto isOpen = [&](const auto& condition) { return unlocks->IsUnlocked(ToConditionPtr(*condition)); };
  const auto& rows = Kestrel::App::Config::ConfigManager::Tables()->TbDefensiveWall.DataList();
  const Cfg::DefensiveWallCfg* reached = &rows.front();
  for (const auto& row : rows) {
    if (!std::ranges::all_of(row.UpgradeConditions, isOpen)) break;
    reached = &row;
  }
  return *reached;
}

void DefensiveWallSystem::RefreshAttrContainer() {
  attrs_.Reset();
  if (attrs_.AllAttrs().empty()) return;  // the tables are still to come
  attrs_.SetValue(Cfg::Role::AttrType::HP, GetCfg().HP, "DefensiveWallSystem");
}

}  // namespace App::Runtime::Modules
