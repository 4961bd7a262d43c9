#pragma once
#include "features/defenses/towers/TowerViewParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct EquipStoneTipViewController : UIController {
  Engine::Ref<Engine::Image> imgFrame, imgBg, imgIcon, imgQuality;
  Engine::Ref<Engine::Text> txtName, txtLevel, txtWorn, txtEffect, txtNextEffect;
  Engine::Ref<Engine::SceneObject> upgradeGroup;
  Engine::Ref<GeneralButton> btnDecompose, btnWear, btnUpgrade;
};
BOOST_DESCRIBE_STRUCT(EquipStoneTipViewController, (UIController),
                      (imgFrame, imgBg, imgIcon, imgQuality, txtName, txtLevel, txtWorn, txtEffect, txtNextEffect,
                       upgradeGroup, btnDecompose, btnWear, btnUpgrade))

/// The effect of a skill stone now and at its next level, with buttons to upgrade, wear, take off, collect or break it.
class EquipStoneTipView : public RecordScreen<EquipStoneTipViewController, EquipStoneTipViewParam>,
                          public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  const Modules::DefensiveTowerStone* Stone() const;
  void Upgrade();
  void Collect();
  void Equip();
  void UnEquip();
  /// A callback that refreshes the towers' screen and closes this one if it is still open.
  Modules::IDefenseTowerSystem::Callback Done();
};

}  // namespace App::Runtime::View
