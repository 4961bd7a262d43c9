/*
 * Keeps hold of the loaded config tables and answers questions about bonds from them. It has no
 * player data: the levels of bonds are in `IHeroModel`.
 */
#pragma once
#include "features/heroes/bonds/IBondAwakenModel.h"
#include "framework/base/architecture/Architecture.h"

namespace Cfg {
class Tables;
}

namespace App::Runtime::Modules {

class BondAwakenModel : public Brook::Runtime::AbstractModel, public IBondAwakenModel {
 public:
  void OnGameConfigLoaded() override;
  const Cfg::HeroBondCfg* GetBondCfg(Cfg::HeroBondType type) const override;
  std::vector<const Cfg::HeroBondCfg*> GetAllBondCfgs() const override;
  std::vector<const Cfg::HeroBondCfg*> GetBondCfgs(Cfg::HeroBondClass bondClass) const override;
  const Cfg::CommanderCfg* GetCommanderCfg(int32_t commanderId) const override;
  const Cfg::HeroBondCfg* GetBondCfgByConditionHero(int32_t condition) const override;
  // A constant, not read from the tables, so a change of config doesn't affect it.
  int32_t GetAwakenPokerTotalLevel() const override { return 20; }
  float FinalAwakePercentFactor() const override { return 0; }
  std::string GetAttrName(Cfg::Role::AttrType type) const override;
  std::shared_ptr<const Cfg::UnlockCondition> GetUnlockConditions(Cfg::HeroBondType type, int32_t level,
                                                                  int32_t index) const override;

 private:
  // Null until `OnGameConfigLoaded` runs. Sharing ownership keeps the tables alive while the model
  // uses them.
  std::shared_ptr<const Cfg::Tables> tables_;
};

}  // namespace App::Runtime::Modules
