/*
 * Fills the heroes page: two summary lines, the bond button's state and a grid of hero cards
 * filtered by suit. The chosen suit is kept in `suit_`; the toggles and OnShow set it, and
 * ShowHeroes reads it to rebuild the cards from the model. The event handlers are registered once
 * in OnCreate and redraw from the model, so no hero data is cached here.
 */
#include "features/heroes/screens/HeroView.h"

#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/units/Heroes.h"
#include "features/heroes/screens/HeroCards.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/Item.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/LanguageType.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::HeroAttrType;

void HeroView::OnCreate() {
  Ui().btnBond->SetClick([] { ViewUtility::OpenView("HeroBondView").Forget(); });
  Ui().btnUpgrade->SetClick([] { ViewUtility::OpenView("BondAwakenView").Forget(); });
  Ui().btnBondUnlock->SetClick([this] {
    Helper::StaticHelper::ShowToast(GetSystem<IFeatureSystem>()->GetUnlockDesc(Cfg::FeatureType::BondAwaken));
  });
  // An empty optional stands for "all suits", so one handler can serve the five toggles.
  const std::pair<Engine::Toggle*, std::optional<HeroAttrType>> filters[] = {
      {Ui().togAll.Get(), {}},
      {Ui().togN.Get(), HeroAttrType::Spades},
      {Ui().togR.Get(), HeroAttrType::Hearts},
      {Ui().togSR.Get(), HeroAttrType::Clubs},
      {Ui().togSSR.Get(), HeroAttrType::Diamonds}};
  for (auto [toggle, suit] : filters)
    if (toggle)
      toggle->onChanged.Add([this, suit](bool isOn) {
        // Switching from one suit to another also reports the toggle that goes off; without this
        // check its suit could overwrite the new one.
        if (!isOn) return;
        suit_ = suit;
        ShowHeroes(false);
      });

  WhileOpen<HeroSystemTipsEvent>(*this, [](const HeroSystemTipsEvent& event) {
    auto* card = UIManager::Instance().GetSingletonView<HeroTipsView>();
    if (!card || !card->IsShown()) Helper::StaticHelper::ShowToast(event.Message);  // an open card shows it itself
  });
  // Heroes, skins and the language affect both the summary and the cards. The list keeps its
  // position because the player may be in the middle of it.
  auto redraw = [this] {
    ShowTexts();
    ShowHeroes(true);
  };
  WhileOpen<UpdateItemDataEvent>(*this, [this] { ShowHeroes(true); });  // fragments may have changed
  WhileOpen<UnlockChangedEvent>(*this, [this] { ShowTexts(); });
  WhileOpen<HeroUpgradeLevelEvent, HeroUpdateEvent, HeroSkinEvent, LanguageChangeEvent>(*this, redraw);
}

// Each opening starts with all suits at the top of the list. ShowHeroes is called explicitly, so
// that the list is filled even if the toggle was on already and reports no change.
void HeroView::OnShow() {
  suit_.reset();
  Ui().togAll->SetOn(true);
  ShowTexts();
  ShowHeroes(false);
}

void HeroView::ShowTexts() {
  const IHeroModel& model = *GetModel<IHeroModel>();
  Ui().txtHandbook->text =
      Text("{0}：{1}/{2}", Text("英雄图鉴"), model.GetOwnedHeroes().size(), model.TotalHeroCount());
  Ui().txtLevelAndDamage->text =
      Text("{0}：{1} {2}+{3}", Text("英雄总等级"), model.GetTotalLevel(), Text("最终攻击力"),
           AttrValue(Cfg::Role::AttrType::FinalAttackP, GetSystem<IHeroSystem>()->GetFinalAttackP()));
  // While the feature is locked, `btnBondUnlock` takes the place of the title; tapping it tells
  // the player how to unlock it. UnlockChangedEvent brings the page here again.
  bool canAwaken = GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::BondAwaken);
  Ui().txtUpgradeTitle->Object().SetActive(canAwaken);
  Ui().btnBondUnlock->Object().SetActive(!canAwaken);
}

void HeroView::ShowHeroes(bool keepPosition) {
  const IHeroModel& model = *GetModel<IHeroModel>();
  auto heroes = model.GetAllHeroes();
  // An empty `suit_` equals no hero's suit, so nothing is chosen and `showsAll` becomes true. With
  // two Spades and one Hearts, choosing Hearts gives one card, but Clubs gives all three.
  auto isChosen = [&](const HeroDbModel& hero) { return model.GetHeroCfg(hero.CfgId)->Attr == suit_; };
  bool showsAll = std::ranges::none_of(heroes, isChosen);  // also if the suit has no heroes
  std::vector<HeroItemData> cards;
  for (const HeroDbModel& hero : heroes)
    if (showsAll || isChosen(hero)) cards.push_back(MakeHeroItem(hero.CfgId));
  ListAdapter<HeroItem, HeroItemData>::On(*Ui().heroGridAdapter).SetItems(std::move(cards), keepPosition);
}

}  // namespace App::Runtime::View
