#include "battle/screens/frame/StatisticsViewCtrl.h"

#include "battle/screens/hand/HeroFace.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

void HeroDamageItem::Set(const HeroDamageItemData& data) {
  auto looks = GameArchitecture::Interface().GetModel<Modules::IQualityModel>();
  ShowSprite(*imgQuality, FindSprite(looks->GetGeneralBg(data.Info.Quality)));
  ShowSprite(*imgIcon, FindSprite(data.Info.Icon));
  bar->fillAmount = data.Share;
  txtDamage->text = data.Info.HurtValueStr();
  txtSecondHurt->text = data.Info.SecondHurtValueStr();
  starParent->SetActive(data.Info.Star > 0);
  if (data.Info.Star > 0) starParent->Get<CardStars>()->Show(data.Info.Star);
}

void StatisticsViewCtrl::Show() {
  std::vector<HeroDamageItemData> items;
  for (auto& info : GetSystem<BattleSystem>()->GetHeroHurtInfo()) {
    double most = items.empty() ? info.HurtPer() : items.front().Info.HurtPer();
    auto share = static_cast<float>(most > 0 ? info.HurtPer() / most : 0);
    items.push_back({std::move(info), share});
  }
  ListAdapter<HeroDamageItem, HeroDamageItemData>::On(*listAdapter).SetItems(std::move(items));
  txtPortTitle->text = Text("单位");
  txtStarTitle->text = Text("星级");
  txtTotalDamage->text = Text("总伤害");
  txtSecDamage->text = Text("秒伤");
}

}  // namespace App::Runtime::View
