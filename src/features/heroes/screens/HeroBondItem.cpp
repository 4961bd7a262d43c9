/*
 * Fills one bond icon and wires its tap. `Set` does the whole job: it feeds the red dot, picks the
 * background, hands the icon and frame to `SetAwakenViewItem` and installs the click.
 * `SetAwakenViewItem` can also be called alone, and then leaves the red dot, background and click
 * as they were.
 */
#include "features/heroes/screens/HeroBondItem.h"

#include "config/units/Heroes.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void HeroBondItem::Set(const Cfg::HeroBondCfg& cfg, const Modules::HeroBondDbModel* awakeData, bool showReward,
                       int32_t qualityIndex) {
  // No record counts as no awakenings, which hides the frame.
  int32_t awakened = awakeData ? awakeData->BondLevel : 0;
  _redDotListener->UpdateListener(showReward ? GetSystem<Modules::IHeroSystem>()->GetRedDotPath(cfg.Type) : "");
  if (auto index = static_cast<size_t>(qualityIndex); qualityIndex >= 0 && index < cfg.Quality.size())
    if (auto* background = _btn->Object().Get<Engine::Image>())
      ShowSprite(*background, FindSprite(GetModel<Modules::IQualityModel>()->GetGeneralBg(cfg.Quality[index])));
  SetAwakenViewItem(cfg, awakened);
  // The click runs later, so it holds copies and no reference to `cfg` or `awakeData`. Call `Set`
  // again to pass on newer values.
  _btn->SetClick([type = cfg.Type, showReward, awakened] {
    ViewUtility::OpenView("HeroBondTipsView",
                          HeroBondTipsViewParam{.HeroBondType = type, .ShowReward = showReward, .Awakened = awakened})
        .Forget();
  });
}

void HeroBondItem::SetAwakenViewItem(const Cfg::HeroBondCfg& cfg, int32_t awakened) {
  ShowSprite(*_imgIcon, FindSprite(cfg.Icon));
  // The count doubles as a quality value below, so 2 takes the SR board, while 0 or 4 has no
  // frame.
  bool hasFrame = awakened >= 1 && awakened <= 3;
  _AwaneknimgIcon->Object().SetActive(hasFrame);
  if (!hasFrame) return;
  auto quality = static_cast<Cfg::QualityType>(awakened);  // R, SR and SSR
  ShowSprite(*_AwaneknimgIcon, FindSprite(GetModel<Modules::IQualityModel>()->GetCfg(quality).AwakenBoard));
}

}  // namespace App::Runtime::View
