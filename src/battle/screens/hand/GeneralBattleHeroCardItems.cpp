/*
 * Maps the places of a hand to the card widgets on a screen and animates what a choice would
 * change or has changed. A place has two numbers: `ShowIndex` finds its widget, while `Index`
 * finds its earlier state in `before` and goes to the click action. The methods that animate
 * changes expect `Show` to have drawn the new hand already, as they only move and mark what is
 * visible.
 */
#include "battle/screens/hand/GeneralBattleHeroCardItems.h"

#include "config/units/Commanders.h"
#include "engine/base/Lists.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

using namespace Fight;

// A negative `ShowIndex` becomes a huge number when cast, so one comparison covers both ends of
// the range. Null means that this screen has no widget for the place.
GeneralHeroCard* GeneralBattleHeroCardItems::CardOf(const HeroPrepare& place) const {
  auto slot = static_cast<size_t>(place.ShowIndex);
  return slot < GeneralHeroCardList.size() ? GeneralHeroCardList[slot].Get() : nullptr;
}

void GeneralBattleHeroCardItems::Show(const HeroPrepareTeamList& heroPrepareTeamList,
                                      std::function<void(int)> onClickAction) {
  for (const auto& place : heroPrepareTeamList.HeroList())
    if (auto* card = CardOf(place)) card->Show(place, onClickAction);
}

void GeneralBattleHeroCardItems::ShowCommander(const CommanderSetData& commander) {
  PlayFigure(*skeletonRole, commander.SpineRes, commander.AnimIdleName);
  // Without a configuration, the figure keeps its natural size.
  float scale = commander.Cfg ? commander.Cfg->BattleScale : 1;
  skeletonRole->Object().SetLocalScale({scale, scale, scale});
}

void GeneralBattleHeroCardItems::ShowPart(const HeroPrepare& place, GeneralHeroCard::Part part,
                                          std::string outlook) const {
  auto* card = CardOf(place);
  if (!card) return;
  card->ShowPart(part);
  card->ShowOutlook(std::move(outlook));
}

// A card counts as changed if its hero or its stars differ from those at the same index in
// `before`. If nothing has changed, the result is 0.
float GeneralBattleHeroCardItems::Land(const HeroPrepareTeamList::Places& before,
                                       const HeroPrepareTeamList& heroPrepareTeamList) const {
  float seconds = 0;
  for (const auto* place : heroPrepareTeamList.Cards())
    if (place->Cfg != before[place->Index].Cfg || place->Star != before[place->Index].Star)
      seconds = CardOf(*place)->Land();
  return seconds;
}

// The animations run side by side, so the result is the longest of them, not the sum.
float GeneralBattleHeroCardItems::ShowChanges(const HeroPrepareTeamList::Places& before,
                                              const HeroPrepareTeamList& heroPrepareTeamList,
                                              std::optional<int> chosen) const {
  float seconds = 0;
  for (const auto* place : heroPrepareTeamList.Cards()) {
    const auto& was = before[place->Index];
    auto& card = *CardOf(*place);
    ShowPart(*place, GeneralHeroCard::Part::None);
    // Either another hero stands here now, or the card has begun or ceased to fit all suits.
    bool isOther = was.Cfg != place->Cfg || was.IsFitAllAttr != place->IsFitAllAttr;
    if (!isOther && was.Star == place->Star) continue;
    card.ShowPart(GeneralHeroCard::Part::Joined);
    if (isOther) seconds = std::max(seconds, card.Land());
    if (was.Star == place->Star) continue;
    // Going from two to four stars, without sprites for missing ones, takes 0.55 seconds here and
    // so outlasts a landing of 0.22.
    seconds = std::max(seconds, card.face->stars->FlyIn(was.Star));
    card.ShowOutlook(StarGain(place->Star - was.Star));
  }
  // Both animations last longer than 0, so 0 means that no card has changed.
  if (seconds == 0 && chosen) return CardOf(heroPrepareTeamList.HeroList()[*chosen])->Refuse();
  return seconds;
}

void GeneralBattleHeroCardItems::ShowStarEffect(const HeroPrepareTeamList& heroPrepareTeamList, int index) {
  for (const auto* place : heroPrepareTeamList.Cards())
    if (place->Index == index) CardOf(*place)->ShowStarNextEffect(place->Star + 1);
}

void GeneralBattleHeroCardItems::StopStarEffect(const HeroPrepareTeamList& heroPrepareTeamList, int index) {
  for (const auto* place : heroPrepareTeamList.Cards())
    if (place->Index == index) CardOf(*place)->StopNextEffect();
}

void GeneralBattleHeroCardItems::ShowPreview(const HeroPrepareTeamList& heroPrepareTeamList, const Cfg::HeroCfg* hero,
                                             const FetterItemBase* bond) {
  using Part = GeneralHeroCard::Part;
  // If the hero is in the hand already, his card would rise instead of filling a gap, so the gap
  // counts as shown from the start.
  bool rises = std::ranges::any_of(heroPrepareTeamList.Cards(), [=](auto* card) { return hero && card->Cfg == hero; });
  bool gapShown = rises;
  for (const auto& place : heroPrepareTeamList.HeroList()) {
    auto* card = CardOf(place);
    if (!card) continue;
    bool isMember = bond && Engine::Contains(bond->HeroPrepareList, place.Index, &HeroPrepare::Index);
    card->ShowPart(!bond ? Part::None : isMember ? Part::Joined : Part::Left);
    // Only the first empty place shows the hero: `exchange` marks the gap as shown when it is
    // reached. An occupied place ends the condition early and leaves the mark alone.
    card->ShowGap(place.Cfg || std::exchange(gapShown, true) ? nullptr : hero);
  }
}

}  // namespace App::Runtime::View
