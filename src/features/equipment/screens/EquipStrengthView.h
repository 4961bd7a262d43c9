#pragma once
#include "features/equipment/screens/EquipInfoItem.h"
#include "game/core/items/Item.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"

namespace App::Runtime::View {

struct EquipStrengthViewController : UIController {
  Engine::Ref<View::EquipInfoItem> EquipInfoItem;
  Engine::Ref<Engine::Text> txtLevel;
  Engine::Ref<GeneralProgressBar> ProcessBar;
  Engine::Ref<EquipEnchanceAttr> EnchanceAttr;
  Engine::Ref<Engine::SceneObject> CostRoot;
  Engine::Ref<GeneralButton> StrengthBtn, QuickStrengthBtn;
};
BOOST_DESCRIBE_STRUCT(EquipStrengthViewController, (UIController),
                      (EquipInfoItem, txtLevel, ProcessBar, EnchanceAttr, CostRoot, StrengthBtn, QuickStrengthBtn))

/// Strengthens the part that the piece is worn on, by one level or by as many as the player can pay for.
class EquipStrengthView : public ForgePage<EquipStrengthViewController, Modules::EquipLevelUpEvent,
                                           Modules::EquipLevelStarEvent, Modules::UpdateItemDataEvent> {
 protected:
  void OnCreate() override;
  void Draw() override;
};

}  // namespace App::Runtime::View
