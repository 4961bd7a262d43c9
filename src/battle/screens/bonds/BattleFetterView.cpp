/*
 * Plays the announcement of bonds as a timed sequence. OnShow starts at the first special hand,
 * and PlayNext shows one after the other by setting a timer that calls it again. When none is
 * left, ShowActiveFetter lists the bonds and, after a delay, offers the close button. All steps
 * share next_ and timer_, and closing cancels the timer before it reports the bonds to the caller.
 */
#include "battle/screens/bonds/BattleFetterView.h"

#include "battle/screens/bonds/BondLooks.h"
#include "config/ClientConstants.h"
#include "config/units/Heroes.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

void FetterEffectCtrl::PlayEffect(const BattleFetterViewParam::PlayFetterEffectEvent& event) {
  struct Effect {
    std::string_view name;
    std::string Cfg::AudioConstantCfg::* sound;
  };
  // Indexed by the value of FetterEffectType, so the order must follow that enum, and a new type
  // needs an entry here. The first name stays empty because FourOrMore builds it from the number
  // of cards.
  constexpr std::array effects{Effect{"", &Cfg::AudioConstantCfg::UIjihuojibanSitiao},  // named after its cards
                               Effect{"顺子", &Cfg::AudioConstantCfg::UIjihuojibanShunzi},
                               Effect{"同花", &Cfg::AudioConstantCfg::UIjihuojibanTonghua},
                               Effect{"同花顺", &Cfg::AudioConstantCfg::UIjihuojibanTonghuashun}};
  auto type = static_cast<size_t>(event.fetterEffectType);
  PlaySound(effects[type].sound);
  bool isFour = event.fetterEffectType == FetterEffectType::Four;
  txtName->text = Text(isFour ? FourOrMore(event.heroPrepareList.size()) : effects[type].name);
  // If the template has no skeleton for this type, the previous one stays and is played again.
  if (type < skeletons.size()) skeletonView->SetData(Engine::SkeletonSource()(skeletons[type]));
  skeletonView->PlayAt(0, false);

  // The cards fly in one after the other.
  auto cards = ShowChildren(*CardParent, static_cast<int>(event.heroPrepareList.size()));
  for (size_t i = 0; i < cards.size(); ++i) {
    const HeroPrepare& hero = event.heroPrepareList[i];
    auto& face = *cards[i]->GetBelow<HeroFace>(true);
    face.Show(*hero.Cfg, hero.Star, hero.IsFitAllAttr);
    // The last argument staggers the cards: 0 for the first, 0.07 for the second, 0.14 for the
    // third.
    GrowIn(face.Object(), 0.25f, 0, 0.07f * static_cast<float>(i));
  }
}

void BattleFetterItem::Set(const FetterItemBase& bond) {
  ShowSprite(*imgBg, BondFrame(bond));
  ShowSprite(*imgIcon, FindSprite(bond.BondCfg->Icon));
  txtName->text = BondName(bond);
  txtHand->text = BondHand(bond);
  txtLvl->text = Text(bond.GetLvlDesc());
  txtDesc->text = BondDesc(bond);
  skeEffect->Object().SetActive(bond.isUp);
  if (bond.isUp) skeEffect->PlayAt(0, false);
}

void BattleFetterView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void BattleFetterView::OnShow() {
  // Starts over each time the view is shown.
  next_ = 0;
  // Special hands bring their own sounds, so this one plays only when there are none.
  if (Params().PlayFetterEffectEvents.empty()) Battle::Current().Effects->PlaySFX("BondFormed");
  Ui().rectKuang->Object().SetActive(false);
  Ui().btnClose->Object().SetActive(false);
  PlayNext();
}

void BattleFetterView::PlayNext() {
  constexpr float effectTime = 1.2f;
  const auto& effects = Params().PlayFetterEffectEvents;
  timer_.Cancel();
  Ui().fetterEffectCtrl->Object().SetActive(next_ < effects.size());
  if (next_ >= effects.size()) return ShowActiveFetter();
  const auto& effect = effects[next_++];
  Ui().fetterEffectCtrl->PlayEffect(effect);
  // This music plays for the rest of the battle.
  if (effect.fetterEffectType == FetterEffectType::ShunziSuit)
    Kestrel::Core::Audio::AudioManager::Instance()
        .PlayBGM(GetModel<Modules::IAudioModel>()->GetCfg().BGMzhandoutonghuashun)
        .Forget();
  // Real time keeps the sequence going while the battle is paused.
  timer_ = Engine::StartTimer(effectTime, [this] { PlayNext(); }, {.mode = Engine::TimeMode::Real, .owner = this});
}

void BattleFetterView::ShowActiveFetter() {
  constexpr float closeDelay = 0.6f;
  const auto& bonds = Params().FetterItemBaseList;
  Ui().rectKuang->Object().SetActive(true);
  Ui().txtTitle->text = Text(std::ranges::any_of(bonds, &FetterItemBase::isNew) ? "羁绊激活" : "羁绊提升");
  // Each bond adds 120 to a base height of 100, so three bonds give 460.
  Ui().rectKuang->SetSize({925, 120 * static_cast<float>(bonds.size()) + 100});
  Ui().skeletonActive->PlayAt(0, false);
  ListAdapter<BattleFetterItem, FetterItemBase>::On(*Ui().battleFetterListAdapter).SetItems(bonds);
  timer_ = Engine::StartTimer(closeDelay, [this] { Ui().btnClose->Object().SetActive(true); },
                              {.mode = Engine::TimeMode::Real, .owner = this});
}

void BattleFetterView::OnClose() {
  timer_.Cancel();
  RecordScreen::OnClose();
  // Called last, when the screen has done its own closing, so the callback may open the next one.
  if (Params().CloseAction) Params().CloseAction(Params().FetterItemBaseList);
}

}  // namespace App::Runtime::View
