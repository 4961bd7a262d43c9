/*
 * Gathers what a list cell shows for a hero from the hero model and the item and hero systems. The
 * skin, tap and red dot are set for any id, while level, fragments and awakenings are added only
 * for a hero the player owns.
 */
#include "features/heroes/screens/HeroCards.h"

#include "config/units/Heroes.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

namespace App::Runtime::View {

HeroItemData MakeHeroItem(int32_t heroId) {
  auto& game = GameArchitecture::Interface();
  const Modules::IHeroModel& model = *game.GetModel<Modules::IHeroModel>();
  HeroItemData item{
      .HeroOrFragmentCfgId = heroId,
      .Skin = model.GetWornSkinCfg(heroId),
      .SkinAnimation = model.HeroSkinAniName(model.GetHeroSkinData(heroId).Star),
      .OnClick = [heroId] { ViewUtility::OpenView("HeroTipsView", HeroTipsViewParam{.HeroId = heroId}).Forget(); },
      .RedDotPath = fmt::format("{}/{}", Modules::RedDotPaths::HERO, heroId)};
  const Cfg::HeroCfg* row = model.GetHeroCfg(heroId);
  const Modules::HeroDbModel* hero = model.GetHero(heroId);
  // Leaves `item.Hero` empty, which is how a cell can tell that the hero is not owned.
  if (!row || !hero || !hero->IsOwned) return item;

  // The optional has to be filled before the reference is taken; the lines below then write
  // straight into `item`.
  HeroItemData::Owned& owned = *(item.Hero = HeroItemData::Owned());
  owned.Level = hero->Level;
  owned.Fragments = game.GetSystem<Modules::IItemSystem>()->GetItemCount(row->FragmentItemId);
  // Without a next level, `NextLevelFragments` keeps its default.
  if (const auto* next = game.GetSystem<Modules::IHeroSystem>()->GetNextLevelCfg(*hero))
    owned.NextLevelFragments = next->Fragment;
  // The second awakening is asked for first, so it wins when both hold.
  owned.Awakened = model.IsAwakenTwo(heroId) ? 2 : model.IsAwaken(heroId) ? 1 : 0;
  return item;
}

}  // namespace App::Runtime::View
