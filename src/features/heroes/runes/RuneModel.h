/*
 * Declares the store behind IRuneModel: the worn runes, the one rune that waits for a decision and
 * the divination settings. Whole messages come in through UpdateData, ResetRune and
 * SetNewlyGetRune, while RuneSystem changes single fields through EditRuneSystemData. Several
 * getters return pointers to the members themselves, null if there is nothing, so callers should
 * use them at once and not keep them. The config getters hold no state and read the loaded tables
 * on each call.
 */
#pragma once
#include <map>
#include <optional>

#include "features/heroes/runes/IRuneModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

class RuneModel : public Brook::Runtime::AbstractModel, public IRuneModel, public IClearData {
 public:
  void OnGameConfigLoaded() override;

  const RuneSystemDataDbModel* GetRuneSystemData() const override { return data_ ? &*data_ : nullptr; }
  // For writing single fields from a server answer. Null before the first UpdateData and after
  // ClearData, so a callback has to test it. Changes made here send no event.
  RuneSystemDataDbModel* EditRuneSystemData() override { return data_ ? &*data_ : nullptr; }
  void UpdateData(const Protobuf::RuneDataResponse& data) override;
  void ResetRune(const google::protobuf::RepeatedPtrField<Protobuf::RuneDbModelPb>& list) override;

  const RuneDbModel* GetRune(Cfg::RuneType type) const override;
  std::vector<RuneDbModel> GetDressedRunes() const override;
  // While this isn't null, RuneSystem starts no further divination.
  const RuneDbModel* NewlyGetRune() const override { return newRune_ ? &*newRune_ : nullptr; }
  void SetNewlyGetRune(const Protobuf::RuneDbModelPb& rune) override;

  int32_t GetCurAutoDivinationOption(Cfg::AutomaticDivinationType type) const override;
  void SetAutoPunchOption(Cfg::AutomaticDivinationType type, int32_t option) override;
  bool GetAutoPunchSelectState(Cfg::AutomaticDivinationType type) const override;
  void SetAutoPunchState(Cfg::AutomaticDivinationType type, bool state) override;

  const Cfg::RuneConstantCfg& RuneConstant() const override;
  int32_t RuneDivinerMaxLevel() const override;
  const Cfg::RuneCfg* GetRuneCfg(int32_t id) const override;
  const Cfg::RuneCfg* GetRuneCfg(Cfg::RuneType type, Cfg::RuneQuality quality) const override;
  std::span<const Cfg::RuneCfg> GetRuneCfgs() const override;
  std::vector<const Cfg::RuneCfg*> GetRuneCfgs(Cfg::RuneType type) const override;
  const Cfg::RuneTypeCfg* GetRuneTypeCfg(Cfg::RuneType type) const override;
  std::span<const Cfg::RuneTypeCfg> GetRuneTypeCfgs() const override;
  const Cfg::RuneQualityCfg* GetRuneQualityCfg(Cfg::RuneQuality quality) const override;
  const Cfg::RuneLevelCfg* GetRuneLevelCfg(int32_t level) const override;
  const Cfg::RuneAttrCfg* GetRuneAttrCfg(Cfg::Role::AttrType type) const override;
  std::vector<const Cfg::RuneAttrCfg*> GetRuneAttrCfgs(bool isMain) const override;
  const Cfg::RuneDivinationRateCfg* GetRuneDivinationRateCfg(int32_t rate) const override;
  std::span<const Cfg::RuneDivinationRateCfg> GetRuneDivinationRateCfgs() const override;
  const Cfg::RuneDivinerLevelCfg* GetRuneDivinerLevelCfg(int32_t level) const override;

  /// Another account has its own runes.
  void ClearData() override;

 private:
  /// Stores a rune as worn or as waiting, depending on its record.
  void Store(const Protobuf::RuneDbModelPb& rune);

  // Empty means that nothing has been received, which differs from a record full of zeros.
  std::optional<RuneSystemDataDbModel> data_;
  // At most one rune per type. The key is the type in the rune's row at the time of storing, and
  // Cfg is set for each entry.
  std::map<Cfg::RuneType, RuneDbModel> worn_;
  // Not worn, so it adds nothing to the bonuses. Its Cfg may be null, so test it before use.
  std::optional<RuneDbModel> newRune_;
};

}  // namespace App::Runtime::Modules
