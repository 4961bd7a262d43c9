#pragma once
#include "features/defenses/towers/TowerViewParams.h"
#include "features/defenses/towers/screens/EquipStoneItem.h"
#include "features/defenses/towers/screens/TowerInfo.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct EquipTowerTipViewController : UIController {
  Engine::Ref<Engine::Image> BG;
  Engine::Ref<TowerInfo> towerInfo;
  Engine::Ref<GeneralStarBar> StarBar;
  Engine::Ref<Engine::Text> AttackAttr, InheritAttr, AttackSpeed, AttackRange, txtSkillDes;
  Engine::Ref<Engine::SceneObject> SkillDesRoot, actions;
  Engine::Ref<GeneralEquipStoneTipItem> generalStoneTipItem;
  Engine::Ref<GeneralButton> RiseBtn, WearBtn, activeBtn;
};
BOOST_DESCRIBE_STRUCT(EquipTowerTipViewController, (UIController),
                      (BG, towerInfo, StarBar, AttackAttr, InheritAttr, AttackSpeed, AttackRange, txtSkillDes,
                       SkillDesRoot, actions, generalStoneTipItem, RiseBtn, WearBtn, activeBtn))

/// What a tower can do. From here, the player can win towers, place them on the wall and upgrade them.
class EquipTowerTipView : public RecordScreen<EquipTowerTipViewController, EquipTowerTipViewParam>,
                          public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  const Modules::DefensiveTower* Mine() const;
  void FillTowerInfo();
  void Activate();
  void WearClick();
};

}  // namespace App::Runtime::View
