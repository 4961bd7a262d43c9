/*
 * Plugs gift packs into the game: the model, the system, the two screens, their widgets and the
 * red dot rules. `ShowGiftPacks` is the rule itself; it asks the system for the paths of the free
 * packs of five types and reports for each whether its dot is on.
 */
#include "config/economy/GiftPacks.h"
#include "config/FeatureType.h"
#include "features/shop/gifts/GiftPackModel.h"
#include "features/shop/gifts/GiftPackSystem.h"
#include "features/shop/gifts/IGiftPackSystem.h"
#include "features/shop/gifts/screens/GiftPackPopupView.h"
#include "features/shop/gifts/screens/GiftPackView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// Red dots for free packs, below the entry of their feature.
void ShowGiftPacks(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IGiftPackSystem* packs = game.GetSystem<IGiftPackSystem>();
  if (!packs) return;
  using enum Cfg::GiftPackType;
  // The daily, weekly and monthly packs share one entry. Their dots stay apart because the system
  // adds the name of the type and the pack id to the path.
  for (auto [type, entry, feature] : {std::tuple(RuneGiftPack, RUNE_GIFT_PACK, Cfg::FeatureType::Rune),
                                      std::tuple(LuckGiftPack, LUCKY_DRAW_GIFT_PACK, Cfg::FeatureType::LuckyDraw),
                                      std::tuple(DailyGiftPack, GIFT_PACK, Cfg::FeatureType::GiftPack),
                                      std::tuple(WeekGiftPack, GIFT_PACK, Cfg::FeatureType::GiftPack),
                                      std::tuple(MonthGiftPack, GIFT_PACK, Cfg::FeatureType::GiftPack)}) {
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(feature);
    for (const auto& [path, id] : packs->GetAllFreeGiftPackRedDotPathAndId(type, std::string(entry)))
      show(path, isOpen && packs->CanPurchase(type, id));
  }
}

}  // namespace

void AddGiftPacks(GameParts& game) {
  game.Model<IGiftPackModel, GiftPackModel>();
  game.System<IGiftPackSystem, GiftPackSystem>();
  game.Screen<GiftPackPopupView>("GiftPackPopupView");
  game.Screen<GiftPackView>("GiftPackView");
  game.Widgets<GiftPackItem, SuperGiftItem>();

  // The system sends this event after each server reply about gift packs, once the model has the
  // new records.
  game.RedDot(OnEach<GiftPackRedDotEvent>(ShowGiftPacks));
  game.RedDot(OnEach<GameLogic::OperationActivity::OperationActivityResultEvent>(ShowGiftPacks));
}

}  // namespace App::Runtime
