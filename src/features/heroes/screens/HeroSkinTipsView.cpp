/*
 * Shows a hero's skin with its stars and lets the player preview it in each suit. `OnCreate` gives
 * each suit button its index, `OnShow` fills the texts and opens on the hero's own suit, and
 * `Show` switches the figure and the marker.
 */
#include "features/heroes/screens/HeroSkinTipsView.h"

#include "config/units/Heroes.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Figures.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void HeroSkinTipsView::OnCreate() {
  auto buttons = Ui().jobBtns->Children();
  // The position of a button is its suit, so the buttons must stand in the order of `HeroSkinName`
  // and of the hero's `Attr` values.
  for (size_t suit = 0; suit < buttons.size(); ++suit)
    buttons[suit]->GetOrAdd<Engine::Button>().SetClick([this, suit] { Show(suit); });
}

void HeroSkinTipsView::OnShow() {
  const IHeroModel& model = *GetModel<IHeroModel>();
  const Cfg::HeroCfg* hero = model.GetHeroCfg(Params().HeroId);
  const Cfg::HeroSkinCfg* skin = model.GetHeroSkinCfg(Params().HeroId);
  // Checked before anything is drawn, as both rows are dereferenced below.
  if (!hero || !skin) {
    Engine::Log::Error("The hero {} has no skin to show.", Params().HeroId);
    return Close();
  }
  std::string rank = RankText(hero->Job);
  Ui().SkinNameText->text = Text("英雄【{0}】皮肤", rank);
  Ui().skinDesc->text = Text("皮肤对所有点数为{0}的英雄生效", rank);
  ShowSprite(*Ui().QualityFlag, FindSprite(GetModel<IQualityModel>()->GetFlag(skin->Quality)));
  ShowSkinStars(*Ui().skinItemRoot, hero->Id);
  Show(static_cast<size_t>(hero->Attr));
}

void HeroSkinTipsView::Show(size_t suit) {
  const IHeroModel& model = *GetModel<IHeroModel>();
  const Cfg::HeroSkinCfg* skin = model.GetHeroSkinCfg(Params().HeroId);
  if (!skin) return;
  // A suit without a name of its own passes an empty skin name: with four names, index 4 would do
  // so.
  PlayFigure(*Ui().SgIcon, skin->SpineRes, model.HeroSkinAniName(model.GetHeroSkinData(Params().HeroId).Star),
             suit < skin->HeroSkinName.size() ? skin->HeroSkinName[suit] : "");
  auto buttons = Ui().jobBtns->Children();
  for (size_t i = 0; i < buttons.size(); ++i)
    if (auto* mark = buttons[i]->Find("choose")) mark->SetActive(i == suit);
}

}  // namespace App::Runtime::View
