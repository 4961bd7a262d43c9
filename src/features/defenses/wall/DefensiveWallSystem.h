/*
 * Declares the system that raises the wall, changes its looks and supplies its HP as an attribute
 * container. Almost all state lives in the model; the actions return at once, and their result
 * comes later as an event.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"

namespace App::Runtime::Modules {

class DefensiveWallSystem final : public Brook::Runtime::AbstractSystem,
                                  public IDefensiveWallSystem,
                                  public AttrContainerOf<SystemType::DefensiveWall> {
 public:
  bool CanUpgrade() const override;
  void UpgradeLevel() override;
  // Takes a wall level, whereas WearRealSkin takes a skin id.
  void WearSkin(int32_t currentSkinLevel) override;
  int32_t GetHp() const override;
  int32_t GetResistNum() const override;
  std::vector<Engine::Vector2> GetTowerPos() const override;

  void StarLevelUpSkin(int32_t skinId, int32_t star) override;
  void WearRealSkin(int32_t skinId) override;
  // Covers activation as well, as the step from star 0 to 1.
  bool CanSkinUpgrade(int32_t skinId) const override;
  bool CanUseSkin(int32_t skinId) const override;

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  IDefensiveWallModel& Model() const { return *GetModel<IDefensiveWallModel>(); }
  /// The row of the current level; null until the wall has been unlocked.
  const Cfg::DefensiveWallCfg* OpenedRow() const;

  // Compared at each unlock change to notice the moment of opening.
  bool isOpen_ = false;  // as last seen
};

}  // namespace App::Runtime::Modules
