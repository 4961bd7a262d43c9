#pragma once
#include <google/protobuf/repeated_ptr_field.h>

#include <span>

#include "game/interfaces/heroes/runes/RuneDbModel.h"

namespace Cfg {
enum class AutomaticDivinationType : int32_t;
enum class RuneType : int32_t;
struct RuneAttrCfg;
struct RuneConstantCfg;
struct RuneDivinationRateCfg;
struct RuneDivinerLevelCfg;
struct RuneLevelCfg;
struct RuneQualityCfg;
struct RuneTypeCfg;
}  // namespace Cfg
namespace App::Protobuf {
class RuneDataResponse;
class RuneDbModelPb;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// The worn runes, one of each type, and a newly drawn one that the player has yet to wear or break.
///
/// Pointers to rows are null if the tables lack them.
class IRuneModel {
 public:
  virtual ~IRuneModel() = default;
  virtual void OnGameConfigLoaded() = 0;

  /// Null until the server has sent it.
  virtual const RuneSystemDataDbModel* GetRuneSystemData() const = 0;
  /// Only for the rune system, which updates it from replies.
  virtual RuneSystemDataDbModel* EditRuneSystemData() = 0;
  virtual void UpdateData(const Protobuf::RuneDataResponse& data) = 0;
  /// Replaces all runes by the complete list of a reply.
  virtual void ResetRune(const google::protobuf::RepeatedPtrField<Protobuf::RuneDbModelPb>& list) = 0;

  virtual const RuneDbModel* GetRune(Cfg::RuneType type) const = 0;
  virtual std::vector<RuneDbModel> GetDressedRunes() const = 0;
  /// The rune that waits for the player's decision, or null.
  virtual const RuneDbModel* NewlyGetRune() const = 0;
  virtual void SetNewlyGetRune(const Protobuf::RuneDbModelPb& rune) = 0;

  // Options of automatic divination
  /// -1 for a type without options.
  virtual int32_t GetCurAutoDivinationOption(Cfg::AutomaticDivinationType type) const = 0;
  virtual void SetAutoPunchOption(Cfg::AutomaticDivinationType type, int32_t option) = 0;
  virtual bool GetAutoPunchSelectState(Cfg::AutomaticDivinationType type) const = 0;
  virtual void SetAutoPunchState(Cfg::AutomaticDivinationType type, bool state) = 0;

  // Rows
  virtual const Cfg::RuneConstantCfg& RuneConstant() const = 0;
  virtual int32_t RuneDivinerMaxLevel() const = 0;
  virtual const Cfg::RuneCfg* GetRuneCfg(int32_t id) const = 0;
  virtual const Cfg::RuneCfg* GetRuneCfg(Cfg::RuneType type, Cfg::RuneQuality quality) const = 0;
  virtual std::span<const Cfg::RuneCfg> GetRuneCfgs() const = 0;
  virtual std::vector<const Cfg::RuneCfg*> GetRuneCfgs(Cfg::RuneType type) const = 0;
  virtual const Cfg::RuneTypeCfg* GetRuneTypeCfg(Cfg::RuneType type) const = 0;
  virtual std::span<const Cfg::RuneTypeCfg> GetRuneTypeCfgs() const = 0;
  virtual const Cfg::RuneQualityCfg* GetRuneQualityCfg(Cfg::RuneQuality quality) const = 0;
  virtual const Cfg::RuneLevelCfg* GetRuneLevelCfg(int32_t level) const = 0;
  virtual const Cfg::RuneAttrCfg* GetRuneAttrCfg(Cfg::Role::AttrType type) const = 0;
  virtual std::vector<const Cfg::RuneAttrCfg*> GetRuneAttrCfgs(bool isMain) const = 0;
  virtual const Cfg::RuneDivinationRateCfg* GetRuneDivinationRateCfg(int32_t rate) const = 0;
  virtual std::span<const Cfg::RuneDivinationRateCfg> GetRuneDivinationRateCfgs() const = 0;
  virtual const Cfg::RuneDivinerLevelCfg* GetRuneDivinerLevelCfg(int32_t level) const = 0;
};

}  // namespace App::Runtime::Modules
