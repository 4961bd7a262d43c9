/*
 * Looks up the config rows behind the awakening of bonds: bonds, commanders, attribute names and
 * unlock conditions. `OnGameConfigLoaded` has to run first, because the lookups use `tables_`
 * without a null check; `BondAwakenSystem` calls it when the config is loaded. Bond and commander
 * rows are returned as pointers, not copies.
 */
#include "features/heroes/bonds/BondAwakenModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/AttributeRows.h"
#include "config/units/Commanders.h"
#include "config/units/Heroes.h"

namespace App::Runtime::Modules {

void BondAwakenModel::OnGameConfigLoaded() { tables_ = Kestrel::App::Config::ConfigManager::Tables(); }

const Cfg::HeroBondCfg* BondAwakenModel::GetBondCfg(Cfg::HeroBondType type) const {
  return tables_->TbHeroBond.GetOrDefault(type);
}

std::vector<const Cfg::HeroBondCfg*> BondAwakenModel::GetAllBondCfgs() const {
  std::vector<const Cfg::HeroBondCfg*> rows;
  for (const auto& row : tables_->TbHeroBond.DataList()) rows.push_back(&row);
  return rows;
}

std::vector<const Cfg::HeroBondCfg*> BondAwakenModel::GetBondCfgs(Cfg::HeroBondClass bondClass) const {
  auto rows = GetAllBondCfgs();
  std::erase_if(rows, [bondClass](const Cfg::HeroBondCfg* row) { return row->Class != bondClass; });
  return rows;
}

const Cfg::CommanderCfg* BondAwakenModel::GetCommanderCfg(int32_t commanderId) const {
  return tables_->TbCommander.GetOrDefault(commanderId);
}

const Cfg::HeroBondCfg* BondAwakenModel::GetBondCfgByConditionHero(int32_t condition) const {
  return GetBondCfg(static_cast<Cfg::HeroBondType>(condition));
}

std::string BondAwakenModel::GetAttrName(Cfg::Role::AttrType type) const {
  // An attribute without a row gets an empty name.
  const Cfg::Role::AttrCfg* row = tables_->TbAttr.GetByKey(type);
  return row ? row->Name : "";
}

std::shared_ptr<const Cfg::UnlockCondition> BondAwakenModel::GetUnlockConditions(Cfg::HeroBondType type, int32_t level,
                                                                                 int32_t index) const {
  // The first row with this type and level decides, even if it has too few conditions. The cast
  // turns a negative index into a huge number, so in a row with two conditions both -1 and 2 give
  // null.
  for (const auto& row : tables_->AwakenCondition.DataList())
    if (row.Type == type && row.BondAwakenLevel == level)
      return static_cast<size_t>(index) < row.UnlockConditions.size() ? row.UnlockConditions[index] : nullptr;
  return nullptr;
}

}  // namespace App::Runtime::Modules
