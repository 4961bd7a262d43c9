#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace Cfg {
enum class QualityType : int32_t;
struct DefensiveWallCfg;
struct DefensiveWallConstantCfg;
struct DefensiveWallSkinCfg;
struct DefensiveWallStarData;
}  // namespace Cfg
namespace App::Protobuf {
class DefensiveWallDbModelPb;
class DefensiveWallSkinDbModelPb;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// A skin of the wall that the player owns.
struct DefensiveWallSkinDbModel {
  int32_t Id = 0;
  int32_t Star = 0;
};

/// The wall's real skins, which are upgraded star by star. At most one is worn.
class IDefensiveWallSkinModel {
 public:
  virtual ~IDefensiveWallSkinModel() = default;
  /// 0 for none: then the look comes from a level.
  virtual int32_t CurrentWearRealSkinId() const = 0;
  virtual void UpdateCurrentWearRealSkin(int32_t skinId) = 0;
  /// 0 if the player doesn't own the skin.
  virtual int32_t GetSkinStar(int32_t skinId) const = 0;
  virtual void UpdateSkin(const Protobuf::DefensiveWallSkinDbModelPb& skin) = 0;
  virtual const std::vector<DefensiveWallSkinDbModel>& GetSkinList() const = 0;
  virtual const Cfg::DefensiveWallSkinCfg* GetSkinCfg(int32_t skinId) const = 0;
  virtual std::span<const Cfg::DefensiveWallSkinCfg> GetSkinCfgs() const = 0;
  /// The data of a skin at a star; null beyond the last star.
  virtual const Cfg::DefensiveWallStarData* GetSkinStarCfg(int32_t skinId, int32_t star) const = 0;
};

/// The wall that the player's heroes stand on. Each quality of its levels has its own look, which is won with the first
/// level of that quality. Pointers to rows are null if the tables lack them.
class IDefensiveWallModel : public IDefensiveWallSkinModel {
 public:
  virtual void UpdateData(const Protobuf::DefensiveWallDbModelPb& wall) = 0;
  virtual int32_t CurrentLevel() const = 0;
  virtual void UpdateCurrentLevel(int32_t level) = 0;
  /// The level whose look the wall wears.
  virtual int32_t CurrentSkinLevel() const = 0;
  virtual void UpdateCurrentSkinLevel(int32_t level) = 0;
  virtual Cfg::QualityType CurrentSkinQuality() const = 0;

  // Rows
  virtual int32_t MaxLevel() const = 0;
  virtual const Cfg::DefensiveWallCfg* GetCfg(int32_t level) const = 0;
  virtual const Cfg::DefensiveWallCfg* GetCfg(Cfg::QualityType quality, int32_t star) const = 0;
  virtual std::vector<const Cfg::DefensiveWallCfg*> GetCfgs(Cfg::QualityType quality) const = 0;
  /// In the order of the levels.
  virtual std::vector<Cfg::QualityType> GetQualityList() const = 0;
  /// The last level of the same quality.
  virtual const Cfg::DefensiveWallCfg* GetHighestStarSkinCfg(int32_t level) const = 0;
  virtual const Cfg::DefensiveWallConstantCfg& DefensiveWallConstant() const = 0;
};

}  // namespace App::Runtime::Modules
