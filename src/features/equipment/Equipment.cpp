/*
 * Plugs equipment into the game: AddEquipment registers the model, the system, the screens and the
 * widgets, then the rules for the red dots. Some rules ask the system one question for the whole
 * feature. The others go through EachPart, which walks over the parts, finds the piece worn on
 * each in the selected suit and hands both to ShowStrength, ShowJewels or ShowStars. Those build a
 * path from the part's name and report true or false for it, so an event can clear a dot as well
 * as set it.
 */
#include "config/economy/Equipment.h"
#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "engine/base/Describe.h"
#include "features/equipment/EquipEvents.h"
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
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// Red dots for each part; a part without a piece has none.
template <class Event, class ShowPart>
RedDotRule EachPart(ShowPart showPart) {
  // The rule runs long after EachPart has returned, so showPart is captured by value; a reference
  // would dangle.
  return OnEach<Event>([showPart](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    IEquipSystem* equipment = game.GetSystem<IEquipSystem>();
    // Without the system there is nobody to ask, and the rule ends without reporting on any dot.
    if (!equipment) return;
    // This local keeps the suit alive for the whole loop, so the raw pointers taken from it hold
    // during each showPart call. A show function must not store them.
    EquipSuit suit = game.GetModel<IEquipModel>()->GetSelectEquipSuit();
    for (const EquipPartData* part : game.GetModel<IEquipModel>()->GetEquipPartDatas()) {
      auto worn = suit.find(part->PartType);
      // An empty part is passed on as nullptr instead of being skipped, so that its dots are
      // reported as false. Every show function must therefore test `item` before using it.
      showPart(*equipment, *part, worn == suit.end() ? nullptr : worn->second.get(), game, show);
    }
  });
}

// One dot for each part. The test of `item` comes first and stops the evaluation, so an empty part
// never reaches item->Id.
void ShowStrength(const IEquipSystem& equipment, const EquipPartData& part, const EquipItemData* item,
                  const RedDotRule::Game&, const RedDotRule::Show& show) {
  show(fmt::format("{}/{}", EQUIP_ENHANCE_STRENGTH, Engine::EnumName(part.PartType)),
       item && equipment.CanEquipLevelUp(item->Id));
}

void ShowJewels(const IEquipSystem& equipment, const EquipPartData& part, const EquipItemData* item,
                const RedDotRule::Game& game, const RedDotRule::Show& show) {
  bool isOpen = item && game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EquipGem);
  // Zero stands for an empty part as well as for a feature that is still locked, and then no
  // socket below passes its test.
  int32_t sockets = isOpen ? Rows().Equips.Get(item->Cid).WearJewelCount : 0;
  // Goes up to the highest socket count of all rather than that of this piece, so that dots of
  // sockets it lacks are turned off. With 2 sockets and a maximum of 4, sockets 0 and 1 are asked
  // about, while 2 and 3 report false. The comparison also guards item->Id, since `sockets` is 0
  // without a piece.
  for (int32_t socket = 0; socket < game.GetModel<IEquipModel>()->WearJewelMaxCount(); ++socket)
    show(fmt::format("{}/{}/{}", EQUIP_ENHANCE_JEWEL, Engine::EnumName(part.PartType), socket),
         socket < sockets && equipment.HasGreaterEquipJewelCanWear(socket, item->Id));
}

// One usable stone is enough for the dot, so the search stops at the first that CanEquipLevelStar
// accepts. No rows in the table means no dot.
void ShowStars(const IEquipSystem& equipment, const EquipPartData& part, const EquipItemData* item,
               const RedDotRule::Game&, const RedDotRule::Show& show) {
  const auto& stones = Rows().EquipLevelStarItemEnhanceRatio.DataList();
  show(fmt::format("{}/{}", EQUIP_ENHANCE_STAR, Engine::EnumName(part.PartType)),
       item && std::ranges::any_of(
                   stones, [&](const auto& stone) { return equipment.CanEquipLevelStar(part.PartType, stone.ID); }));
}

}  // namespace

void AddEquipment(GameParts& game) {
  // The interface comes first and the class behind it second. EachPart looks both up by interface,
  // so another implementation can be put in here without touching the rules.
  game.Model<IEquipModel, EquipModel>();
  game.System<IEquipSystem, EquipSystem>();
  game.Screen<EquipAttrView>("EquipAttrView");
  game.Screen<EquipDecomposeView>("EquipDecomposeView");
  game.Screen<EquipEnhanceSuccessView>("EquipEnhanceSuccessView");
  game.Screen<EquipEnhanceView>("EquipEnhanceView");
  game.Screen<EquipForgView>("EquipForgView");
  game.Screen<EquipItemTipView>("EquipItemTipView");
  game.Screen<EquipJewelSelectBagView>("EquipJewelSelectBagView");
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

  game.RedDot(On<CheckEquipRedDot>({{EQUIP_ONEKEY_EQUIP, If<IEquipSystem>([](const IEquipSystem& equipment) {
                                       return !equipment.GetQuickWearEquipIds().empty();
                                     })}}));
  // The pointer names the interface's method, but the call is virtual and reaches the override in
  // EquipSystem.
  game.RedDot(
      On<EquipResonanceRedDotEvent>({{EQUIP_RESONANCE, If<IEquipSystem>(&IEquipSystem::IsEquipResonanceLevelUp)}}));
  // The event has to be written out because no argument of EachPart mentions it; the type of the
  // show function is deduced.
  game.RedDot(EachPart<EquipResonanceRedDotEvent>(ShowStrength));
  game.RedDot(
      On<SynthesisJewelEvent>({{EQUIP_ENHANCE_JEWEL_SYNTHESIS,
                                IfOpen<IEquipSystem>(Cfg::FeatureType::EquipGem, &IEquipSystem::CanSynthesisJewel)}}));
  // EachPart takes no feature type, unlike IfOpen above, so ShowJewels checks the EquipGem unlock
  // itself.
  game.RedDot(EachPart<CombatCapacityChangeEvent>(ShowJewels));
  game.RedDot(EachPart<EquipResonanceRedDotEvent>(ShowStars));
}

}  // namespace App::Runtime
