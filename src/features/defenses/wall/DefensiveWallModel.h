/*
 * Declares the store for the wall's level, its worn looks and the stars of its real skins,
 * together with the config lookups that go with them. The current values are plain numbers that
 * callers overwrite, and the rows are found from them at each call, so nothing derived has to be
 * kept in step.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"

namespace App::Runtime::Modules {

class DefensiveWallModel : public Brook::Runtime::AbstractModel, public IDefensiveWallModel, public IClearData {
 public:
  int32_t CurrentWearRealSkinId() const override { return realSkinId_; }
  void UpdateCurrentWearRealSkin(int32_t skinId) override { realSkinId_ = skinId; }
  int32_t GetSkinStar(int32_t skinId) const override;
  void UpdateSkin(const Protobuf::DefensiveWallSkinDbModelPb& skin) override;
  // A reference to the live list: UpdateSkin may add to it, so don't keep iterators or elements
  // across that call.
  const std::vector<DefensiveWallSkinDbModel>& GetSkinList() const override { return skins_; }
  const Cfg::DefensiveWallSkinCfg* GetSkinCfg(int32_t skinId) const override;
  std::span<const Cfg::DefensiveWallSkinCfg> GetSkinCfgs() const override;
  const Cfg::DefensiveWallStarData* GetSkinStarCfg(int32_t skinId, int32_t star) const override;

  void UpdateData(const Protobuf::DefensiveWallDbModelPb& wall) override;
  int32_t CurrentLevel() const override { return level_; }
  void UpdateCurrentLevel(int32_t level) override { level_ = level; }
  // The level whose look is worn, which may be lower than CurrentLevel: a wall of level 12 can
  // look like level 5.
  int32_t CurrentSkinLevel() const override { return skinLevel_; }
  void UpdateCurrentSkinLevel(int32_t level) override { skinLevel_ = level; }
  Cfg::QualityType CurrentSkinQuality() const override;

  int32_t MaxLevel() const override;
  const Cfg::DefensiveWallCfg* GetCfg(int32_t level) const override;
  const Cfg::DefensiveWallCfg* GetCfg(Cfg::QualityType quality, int32_t star) const override;
  std::vector<const Cfg::DefensiveWallCfg*> GetCfgs(Cfg::QualityType quality) const override;
  std::vector<Cfg::QualityType> GetQualityList() const override;
  const Cfg::DefensiveWallCfg* GetHighestStarSkinCfg(int32_t level) const override;
  const Cfg::DefensiveWallConstantCfg& DefensiveWallConstant() const override;

  /// Another account has its own wall.
  void ClearData() override;

 private:
  // 0 until the server's data has come, and again after ClearData.
  int32_t level_ = 0, skinLevel_ = 0, realSkinId_ = 0;
  // At most one entry for each id, because UpdateSkin searches before it adds.
  std::vector<DefensiveWallSkinDbModel> skins_;
};

}  // namespace App::Runtime::Modules
