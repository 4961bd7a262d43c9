#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Cfg {
enum class HeroBondClass : int32_t;
enum class HeroBondType : int32_t;
struct CommanderCfg;
struct HeroBondCfg;
struct UnlockCondition;
namespace Role {
enum class AttrType : int32_t;
}
}  // namespace Cfg

namespace App::Runtime::Modules {

/// The rows about the awakening of bonds.
class IBondAwakenModel {
 public:
  virtual ~IBondAwakenModel() = default;
  virtual void OnGameConfigLoaded() = 0;

  virtual const Cfg::HeroBondCfg* GetBondCfg(Cfg::HeroBondType type) const = 0;
  virtual std::vector<const Cfg::HeroBondCfg*> GetAllBondCfgs() const = 0;
  virtual std::vector<const Cfg::HeroBondCfg*> GetBondCfgs(Cfg::HeroBondClass bondClass) const = 0;
  virtual std::string GetAttrName(Cfg::Role::AttrType type) const = 0;
  virtual const Cfg::CommanderCfg* GetCommanderCfg(int32_t commanderId) const = 0;
  /// Finds a bond by the number of its type, as unlock conditions name it.
  virtual const Cfg::HeroBondCfg* GetBondCfgByConditionHero(int32_t condition) const = 0;
  virtual int32_t GetAwakenPokerTotalLevel() const = 0;
  /// For each awakening; always 0 so far.
  virtual float FinalAwakePercentFactor() const = 0;
  /// One of the two conditions (`index` 0 or 1) for awakening a bond to a level, 1 to 3. Null counts as met.
  virtual std::shared_ptr<const Cfg::UnlockCondition> GetUnlockConditions(Cfg::HeroBondType type, int32_t level,
                                                                          int32_t index) const = 0;
};

}  // namespace App::Runtime::Modules
