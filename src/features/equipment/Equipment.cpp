#include "features/AllFeatures.h"
#include "features/equipment/EquipModel.h"
#include "features/equipment/EquipSystem.h"
#include "features/equipment/screens/CommonGainRewardItem.h"
#include "features/equipment/screens/EquipAttrView.h"
#include "features/equipment/screens/EquipDecomposeView.h"
#include "features/equipment/screens/EquipEnhanceView.h"
#include "features/equipment/screens/EquipForgView.h"
#include "features/equipment/screens/EquipItemTipView.h"
#include "features/equipment/screens/EquipJewelView.h"
#include "features/equipment/screens/EquipLevelStarView.h"
#include "features/equipment/screens/EquipQuickDisassembleView.h"
#include "features/equipment/screens/EquipResonanceView.h"
#include "features/equipment/screens/EquipStrengthView.h"
#include "features/equipment/screens/EquipView.h"
#include "features/equipment/screens/EquipWashView.h"
#include "features/equipment/screens/StrengthView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddEquipment(GameParts& game) {
  game.Model<IEquipModel, EquipModel>();
  game.System<IEquipSystem, EquipSystem>();
  game.Screen<EquipAttrView>("EquipAttrView");
  game.Screen<EquipDecomposeView>("EquipDecomposeView");
  game.Screen<EquipEnhanceSuccessView>("EquipEnhanceSuccessView");
  game.Screen<EquipEnhanceView>("EquipEnhanceView");
  game.Screen<EquipForgView>("EquipForgView");
  game.Screen<EquipItemTipView>("EquipItemTipView");
  game.Screen<EquipJewelSynthesisView>("EquipJewelSynthesisView");
  game.Screen<EquipJewelView>("EquipJewelView");
  game.Screen<EquipLevelStarResultView>("EquipLevelStarResultView");
  game.Screen<EquipLevelStarTipView>("EquipLevelStarTipView");
  game.Screen<EquipLevelStarView>("EquipLevelStarView");
  game.Screen<EquipQuickDisassembleView>("EquipQuickDisassembleView");
  game.Screen<EquipResonanceSuccessView>("EquipResonanceSuccessView");
  game.Screen<EquipResonanceView>("EquipResonanceView");
  game.Screen<EquipStrengthView>("EquipStrengthView");
  game.Screen<EquipView>("EquipView");
  game.Screen<EquipWashView>("EquipWashView");
  game.Screen<StrengthView>("StrengthView");
  game.Widgets<CommonGainRewardItemViewsHolder, EquipAttrItem, EquipEnhanceViewController, EquipHero, EquipInfoItem,
               EquipItemTip, EquipItemTipBaseAttr, EquipItemTipJewelAttr, EquipJewelSelectBagItem,
               EquipJewelSynthesisItem, EquipJewelViewController, EquipLevelStarCostItem, EquipLevelStarRatio,
               EquipLevelStarViewController, EquipResonanceConditionPart, EquipSelectItem, EquipStrengthViewController,
               EquipWashAttrItem, EquipWashViewController, EquipWearItem, ForgEquipItem, JewelWearItem>();
}

}  // namespace App::Runtime
