/*
 * Turns a bond's level and configuration into what screens show: translated texts, the name of a
 * card hand, a frame and a tappable icon. Levels start at 1 but the configured lists at 0, so
 * lookups subtract one. Name and description come from the hero system if there is one, otherwise
 * from the bond's own configuration through `AtLevel`. `BondSign` bundles icon, frame and tap
 * action into the data that lists and single lines of bonds display.
 */
#include "battle/screens/bonds/BondLooks.h"

#include "battle/screens/BattleScreen.h"
#include "config/Enumerations.h"
#include "config/units/Heroes.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

// Level 0 shares the first entry with level 1, and a level beyond the list gets the last one: with
// three entries, level 5 gives min(4, 2) = 2. An empty list gives a default value, and is tested
// first because `size() - 1` would wrap around.
template <class T>
static T AtLevel(const std::vector<T>& list, const FetterItemBase& bond) {
  auto level = static_cast<size_t>(std::max(bond.FetterLevel - 1, 0));
  return list.empty() ? T() : list[std::min(level, list.size() - 1)];
}

std::string BondName(const FetterItemBase& bond) {
  auto heroes = GameArchitecture::Interface().GetSystem<Modules::IHeroSystem>();
  return Text(heroes ? heroes->GetBondName(bond.BondType, std::max(bond.FetterLevel - 1, 0))
                     : AtLevel(bond.BondCfg->Name, bond));
}

std::string BondDesc(const FetterItemBase& bond) {
  if (auto heroes = GameArchitecture::Interface().GetSystem<Modules::IHeroSystem>())
    return Text(heroes->GetBondDesc(bond.BondType, bond.FetterLevel - 1));
  return Text(bond.BondCfg->Desc, AtLevel(bond.BondCfg->DescValue, bond));
}

std::string_view FourOrMore(size_t cards) { return cards > 5 ? "六条" : cards > 4 ? "五条" : "四条"; }

// Classes other than the straights and flushes count as equal cards: a pair up to level 1, three
// at level 2, and from level 3 on the number of cards decides.
std::string BondHand(const FetterItemBase& bond) {
  auto name = [&]() -> std::string_view {
    switch (bond.BondCfg->Class) {
      case Cfg::HeroBondClass::Straight:
        return "顺子";
      case Cfg::HeroBondClass::Flush:
        return "同花";
      case Cfg::HeroBondClass::StraightFlush:
        return "同花顺";
      default:
        return bond.FetterLevel > 2 ? FourOrMore(bond.HeroPrepareList.size()) : bond.FetterLevel > 1 ? "三条" : "对子";
    }
  };
  return Text(name());
}

std::string GreatestHand(const FetterList& bonds) {
  bool isStraightFlush = std::ranges::any_of(bonds, IsStraightFlush, &FetterItemBase::HeroPrepareList);
  return isStraightFlush ? Text("同花顺") : BondHand(*BestBond(bonds));
}

Engine::SpriteRef BondFrame(const FetterItemBase& bond) {
  // The sprite's name ends with the name of the enumerator, so renaming a quality means renaming
  // its sprite.
  return Engine::SpriteSource()(fmt::format("Hud/Sign{}", Engine::EnumName(AtLevel(bond.BondCfg->Quality, bond))));
}

CommonClickData BondSign(const FetterItemBase& bond, bool isNew, bool pauses) {
  auto heroes = GameArchitecture::Interface().GetModel<Modules::IHeroModel>();
  int awakened = heroes ? heroes->GetHeroBondLevelByType(bond.BondType) : 0;
  // The index counts from 0, so a bond at level 0 gives -1.
  HeroBondTipsViewParam tips{.HeroBondType = bond.BondType, .ActiveIndex = bond.FetterLevel - 1, .Awakened = awakened};
  return {.Icon = FindSprite(bond.BondCfg->Icon),
          .Frame = BondFrame(bond),
          .BondLevel = awakened,
          .PlayEffect = isNew,
          .OnClick = [tips = std::move(tips), pauses] {
            // `tips` was moved into the lambda, so a tap works even after `bond` is gone.
            constexpr auto view = "HeroBondTipsView";
            if (pauses)
              OpenOverBattle(TimeScalePause::s_fetterTips, view, tips, &HeroBondTipsViewParam::OnCloseAction);
            else
              Battle::Current().Open(view, tips);
          }};
}

}  // namespace App::Runtime::View
