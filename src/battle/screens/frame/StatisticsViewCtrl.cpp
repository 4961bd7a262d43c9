/*
 * Builds the damage table of a battle. `Show` turns the hurt infos into rows with a bar share and
 * hands them to the recycling list, whose items draw themselves in `Set`. Stars are drawn in two
 * passes: `CardStars` lays out ordinary ones, then `ShowStars` may replace their icons.
 */
#include "battle/screens/frame/StatisticsViewCtrl.h"

#include "battle/screens/hand/HeroFace.h"
#include "config/units/Commanders.h"
#include "config/units/Heroes.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

/// Shows up to five ordinary stars. From the fifth on, a hero's have the icon of his row, all of them; the commander
/// has his own icon on as many as he has beyond five.
static void ShowStars(Engine::SceneObject& row, const CommonHurtInfo& info) {
  constexpr int most = 5;
  row.SetActive(info.Star > 0);
  if (info.Star < 1) return;
  row.Get<CardStars>()->Show(std::min(info.Star, most));
  if (info.Star < most) return;
  // Replaces the icons of the first `count` stars; a null `star` leaves them as they are. Must
  // come after `CardStars::Show`, which makes five of them visible whenever this point is reached.
  auto mark = [&](int count, const auto* star) {
    auto shown = ShownChildren(row);
    for (int i = 0; star && i < count; ++i) ShowSprite(*shown[i]->Get<Engine::Image>(), FindSprite(star->Icon));
  };
  auto& game = GameArchitecture::Interface();
  if (auto heroes = game.GetModel<Modules::IHeroModel>(); heroes && info.HeroId)
    mark(most, heroes->GetStarCfg(info.Star));
  // A commander with seven stars gets his own icon on the first min(7 - 5, 5) = 2 and keeps
  // ordinary ones on the other three. With exactly five, none is replaced.
  if (auto commanders = game.GetModel<Modules::ICommanderModel>(); commanders && info.Kind == RoleKind::Commander)
    if (const auto* commander = commanders->GetBattleCommander())
      mark(std::min(info.Star - most, most), commanders->GetStarData(*commander, info.Star));
}

void HeroDamageItem::Set(const HeroDamageItemData& data) {
  auto looks = GameArchitecture::Interface().GetModel<Modules::IQualityModel>();
  ShowSprite(*imgQuality, FindSprite(looks->GetGeneralBg(data.Info.Quality)));
  ShowSprite(*imgIcon, FindSprite(data.Info.Icon));
  bar->fillAmount = data.Share;
  txtDamage->text = data.Info.HurtValueStr();
  txtSecondHurt->text = data.Info.SecondHurtValueStr();
  ShowStars(*starParent, data.Info);
}

void StatisticsViewCtrl::Show() {
  std::vector<HeroDamageItemData> items;
  for (auto& info : GetSystem<BattleSystem>()->GetHeroHurtInfo()) {
    // The first entry serves as the maximum, so the list has to come sorted from the highest.
    // Damage of 200 and 50 gives shares of 1 and 0.25; if nobody has done any, the bars stay empty
    // instead of dividing by zero.
    double most = items.empty() ? info.HurtPer() : items.front().Info.HurtPer();
    auto share = static_cast<float>(most > 0 ? info.HurtPer() / most : 0);
    // `info` is moved from here, so its share has to be worked out before.
    items.push_back({std::move(info), share});
  }
  ListAdapter<HeroDamageItem, HeroDamageItemData>::On(*listAdapter).SetItems(std::move(items));
  txtPortTitle->text = Text("单位");
  txtStarTitle->text = Text("星级");
  txtTotalDamage->text = Text("总伤害");
  txtSecDamage->text = Text("秒伤");
}

}  // namespace App::Runtime::View
