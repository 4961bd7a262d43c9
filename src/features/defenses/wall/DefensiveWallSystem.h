#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"

namespace App::Runtime::Modules {

class DefensiveWallSystem final : public Brook::Runtime::AbstractSystem,
                                  public IDefensiveWallSystem,
                                  public IAttrContainer {
 public:
  bool CanUpgrade() const override;
  void UpgradeLevel() override;
  void WearSkin(int32_t currentSkinLevel) override;
  int32_t GetHp() const override;
  int32_t GetResistNum() const override;
  std::vector<Engine::Vector2> GetTowerPos() const override;

  void StarLevelUpSkin(int32_t skinId, int32_t star) override;
  void WearRealSkin(int32_t skinId) override;
  bool CanSkinUpgrade(int32_t skinId) const override;
  bool CanUseSkin(int32_t skinId) const override;

  Modules::SystemType SystemType() const override { return Modules::SystemType::DefensiveWall; }
  const AllAttrsCtrl& AttrContainer() const override { return attrs_; }
  void RefreshAttrContainer() override;

 protected:
  void OnInit() override;
  void OnDeinit() override;

 private:
  IDefensiveWallModel& Model() const { return *GetModel<IDefensiveWallModel>(); }
  /// The row of the current level; null until the wall has been unlocked.
  const Cfg::DefensiveWallCfg* OpenedRow() const;

  AllAttrsCtrl attrs_;
  Engine::ScopedSubscription tips_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
