/*
 * Makes the view kit known to templates in two steps: first the elements "Text" and "Title" with
 * their default attributes, then the component types one by one. Both elements are built from the
 * same pair of components, a text and the LocalText that translates it. Each type is passed as a
 * template argument, so its full definition has to be included above.
 */
#include "ui/kit/KitComponents.h"

#include "config/FeatureType.h"
#include "engine/core/Template.h"
#include "game/core/effects/ButtonEffects.h"
#include "game/core/effects/HoleMask.h"
#include "ui/kit/ArtifactParticleCtrl.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/ButtonSoundPlayer.h"
#include "ui/kit/ChangeBG.h"
#include "ui/kit/CommonToggleFramework.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DiceSequenceAnimComponent.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/EnemyDetailsItem.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/FeatureButton.h"
#include "ui/kit/FeatureLock.h"
#include "ui/kit/FeatureUnlock.h"
#include "ui/kit/GeneralArtifactItem.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralReachableItem.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralRewardPool.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/GeneralTagToggles.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/LocalText.h"
#include "ui/kit/OwnCommander.h"
#include "ui/kit/PriceItem.h"
#include "ui/kit/PrivacyItem.h"
#include "ui/kit/RankRewardPanel.h"
#include "ui/kit/RankRewards.h"
#include "ui/kit/RawImageAnimation.h"
#include "ui/kit/ResButton.h"
#include "ui/kit/Simple2DMoveComponent.h"
#include "ui/kit/SnowCreater.h"
#include "ui/kit/UIMirror.h"

void App::Runtime::View::AddKitComponents(Engine::Templates& templates) {
  // LocalText looks up the Engine::Text on its own object and uses it without a null check, so the
  // two have to be added together.
  std::vector<const Engine::ComponentType*> text{&Engine::TypeOf<Engine::Text>(), &Engine::TypeOf<LocalText>()};
  // With `raycastTarget` off, a caption doesn't catch the pointer, and a tap on it reaches the
  // button beneath.
  templates.AddElement("Text", text, {{"raycastTarget", "false"}, {"color", "#FFF6E3"}});
  // Differs from "Text" in its default looks alone, so titles are translated in the same way.
  templates.AddElement("Title", text,
                       {{"raycastTarget", "false"},
                        {"face", "title"},
                        {"color", "#FFD24A"},
                        {"outline", "7"},
                        {"outlineColor", "#3A1608"}});
  // A component that templates should name needs its own line in this list.
  auto& types = templates.components;
  types.Add<ButtonAudioEffect>();
  types.Add<ButtonEffect>();
  types.Add<ArtifactParticleCtrl>();
  types.Add<Helper::HoleMask>();
  types.Add<BattleWordEntryCtrl>();
  types.Add<BattleWordEntryItem>();
  types.Add<ButtonSoundPlayer>();
  types.Add<ChangeBG>();
  types.Add<CommonToggleFramework>();
  types.Add<Countdown>();
  types.Add<DiceSequenceAnimComponent>();
  types.Add<DragonRewardRow>();
  types.Add<DragonRewardViewListAdapter>();
  types.Add<DungeonCommonTitle>();
  types.Add<DungeonEnemyItem>();
  types.Add<DungeonEnemyItemCtrl>();
  types.Add<DungeonShopItem>();
  types.Add<DungeonShopViewGridAdpter>();
  types.Add<EnemyDetailsItem>();
  types.Add<EnemyFigure>();
  types.Add<EquipEnchanceAttr>();
  types.Add<EquipEnchanceRes>();
  types.Add<FeatureButton>();
  types.Add<FeatureLock>();
  types.Add<FeatureUnlock>();
  types.Add<GeneralArtifactItem>();
  types.Add<GeneralBack>();
  types.Add<GeneralBackItem>();
  types.Add<GeneralButton>();
  types.Add<GeneralEquipItem>();
  types.Add<GeneralGift>();
  types.Add<GeneralItem>();
  // ListAdapter is a class template and can't be added as such; this subclass fixes its row to
  // GeneralItem and its record to GeneralItemData.
  types.Add<GeneralListAdapter>();
  types.Add<GeneralProgressBar>();
  types.Add<GeneralReachableItem>();
  types.Add<GeneralResBar>();
  types.Add<GeneralResItem>();
  types.Add<GeneralRewardPool>();
  types.Add<GeneralStarBar>();
  types.Add<GeneralTag>();
  types.Add<GeneralTagToggles>();
  types.Add<GenerateHeadItem>();
  types.Add<gifiItem>();
  types.Add<HeroItem>();
  // Declared in a header that comes in through PrivacyItem.h. PrivacyItem adds this component to
  // its text itself if it isn't there.
  types.Add<HyperlinkHandler>();
  types.Add<InfoButton>();
  // Needs a SkeletonGraphic on the same object, which it uses without a null check.
  types.Add<OwnCommander>();
  // ShowPrice expects this component on each cell under its root.
  types.Add<PriceItem>();
  types.Add<PrivacyItem>();
  types.Add<RankRewardPanel>();
  types.Add<RawImageAnimation>();
  // Comes in through HeroItem.h, which holds a reference to one.
  types.Add<RedDotListener>();
  types.Add<ResButton>();
  types.Add<RewardItem>();
  types.Add<Simple2DMoveComponent>();
  types.Add<SnowCreater>();
  types.Add<SnowMove>();
  types.Add<UIMirror>();
}
