#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
struct HeroCfg;
enum class QualityType : int32_t;
}  // namespace Cfg

namespace App::Runtime::Modules {

struct HeroDbModel;

/// The player's heroes.
class IHeroModel {
 public:
  virtual ~IHeroModel() = default;
  /// One for each row of the hero table.
  virtual std::vector<const HeroDbModel*> GetAllHeroes() const = 0;
  virtual std::vector<const HeroDbModel*> GetOwnedHeroes() const = 0;
  virtual int32_t GetQualityTotalLevel(Cfg::QualityType quality) const = 0;
  /// Null for an unknown hero.
  virtual const Cfg::HeroCfg* GetHeroCfg(int32_t heroId) const = 0;
};

}  // namespace App::Runtime::Modules
