/*
 * Makes the equipment screens and the components of their templates known to the engine through
 * two hand-kept lists. The first files view types under a string in the shared view registry; the
 * second adds component types to the templates that the caller hands in. Neither function calls
 * the other or leaves state in this file. A screen can need entries in both: EquipWashView stands
 * in the first list, its EquipWashViewController and EquipWashAttrItem in the second.
 */
#include "features/equipment/EquipViews.h"

#include "engine/core/Template.h"
#include "features/equipment/screens/CommonGainRewardItem.h"
#include "features/equipment/screens/EquipAttrView.h"
#include "features/equipment/screens/EquipDecomposeView.h"
#include "features/equipment/screens/EquipEnhanceView.h"
#include "features/equipment/screens/EquipForgView.h"
#include "features/equipment/screens/EquipItemTipView.h"
#include "features/equipment/screens/EquipJewelView.h"
#include "features/equipment/screens/EquipLevelStarView.h"
#include "features/equipment/screens/EquipResonanceView.h"
#include "features/equipment/screens/EquipStrengthView.h"
#include "features/equipment/screens/EquipView.h"
#include "features/equipment/screens/EquipWashView.h"
#include "features/equipment/screens/StrengthView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// Each type is given explicitly because the string says nothing about it to the compiler. A
// misspelt string therefore still compiles, and the view is filed under the wrong key. The
// spelling "Forg" is the same in type and key, so a rename has to change both.
void RegisterEquipViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<EquipAttrView>("EquipAttrView");
  views.Add<EquipDecomposeView>("EquipDecomposeView");
  views.Add<EquipEnhanceSuccessView>("EquipEnhanceSuccessView");
  views.Add<EquipEnhanceView>("EquipEnhanceView");
  views.Add<EquipForgView>("EquipForgView");
  views.Add<EquipItemTipView>("EquipItemTipView");
  views.Add<EquipJewelSynthesisView>("EquipJewelSynthesisView");
  views.Add<EquipJewelView>("EquipJewelView");
  views.Add<EquipLevelStarResultView>("EquipLevelStarResultView");
  views.Add<EquipLevelStarTipView>("EquipLevelStarTipView");
  views.Add<EquipLevelStarView>("EquipLevelStarView");
  views.Add<EquipQuickDisassembleView>("EquipQuickDisassembleView");
  views.Add<EquipResonanceSuccessView>("EquipResonanceSuccessView");
  views.Add<EquipResonanceView>("EquipResonanceView");
  views.Add<EquipStrengthView>("EquipStrengthView");
  views.Add<EquipView>("EquipView");
  views.Add<EquipWashView>("EquipWashView");
  views.Add<StrengthView>("StrengthView");
}

// Components are added by type alone, without a string. The types must be complete here, which is
// why the screen headers are included above. Besides the view controllers, the list holds the
// smaller pieces inside a screen, such as EquipWearItem, so a new cell type needs its own line
// too.
void AddEquipComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<CommonGainRewardItemViewsHolder>();
  types.Add<EquipAttrController>();
  types.Add<EquipAttrItem>();
  types.Add<EquipDecomposeViewController>();
  types.Add<EquipEnhanceSuccessViewController>();
  types.Add<EquipEnhanceViewController>();
  types.Add<EquipForgViewController>();
  types.Add<EquipHero>();
  types.Add<EquipInfoItem>();
  types.Add<EquipItemTip>();
  types.Add<EquipItemTipBaseAttr>();
  types.Add<EquipItemTipJewelAttr>();
  types.Add<EquipItemTipViewController>();
  types.Add<EquipJewelSelectBagItem>();
  types.Add<EquipJewelSynthesisController>();
  types.Add<EquipJewelSynthesisItem>();
  types.Add<EquipJewelViewController>();
  types.Add<EquipLevelStarCostItem>();
  types.Add<EquipLevelStarRatio>();
  types.Add<EquipLevelStarResultViewController>();
  types.Add<EquipLevelStarTipViewController>();
  types.Add<EquipLevelStarViewController>();
  types.Add<EquipQuickDisassembleViewController>();
  types.Add<EquipResonanceConditionPart>();
  types.Add<EquipResonanceSuccessViewController>();
  types.Add<EquipResonanceViewController>();
  types.Add<EquipSelectItem>();
  types.Add<EquipStrengthViewController>();
  types.Add<EquipViewController>();
  types.Add<EquipWashAttrItem>();
  types.Add<EquipWashViewController>();
  types.Add<EquipWearItem>();
  types.Add<ForgEquipItem>();
  types.Add<JewelWearItem>();
  types.Add<StrengthViewController>();
}

}  // namespace App::Runtime::View
