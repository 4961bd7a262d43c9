#include "features/defenses/towers/screens/GeneralTowerItem.h"

#include "features/defenses/towers/TowerViewParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

namespace {
constexpr int FragmentsOfTower = 10, MostStars = 5;
}

void GeneralTowerItem::SetData(const GeneralTowerItemData& data) {
  bool owned = data.Star > 0;
  generalItem->Set(
      {.ItemId = data.ItemId,
       .ItemCount = data.ItemCount,
       .Class = data.Level,
       .UseQualityBg = data.UseQualityBg,
       .ShowCount = false,
       .OnClick = data.OnClick
                      ? data.OnClick
                      : [data] { ViewUtility::OpenView("EquipTowerTipView", EquipTowerTipViewParam{data}).Forget(); },
       .ShowLock = data.ShowLock,
       .ShowUpgrade = data.ShowUpgrade,
       .RedDotPath = data.RedDotPath,
       .CanReceive = data.CanReceive});
  generalItem->step->text = Text("Lv.{0}", data.Level);
  generalItem->step->Object().SetActive(owned);
  generalItem->goFragment->SetActive(false);  // the bar below shows it already
  generalStarBar->Object().SetActive(owned);
  generalStarBar->Set(data.Star, MostStars);
  generalProgressBar->Object().SetActive(!owned);
  generalProgressBar->Set(data.ItemCount, FragmentsOfTower);
  goMissing->SetActive(!owned && data.ItemCount < FragmentsOfTower);
}

}  // namespace App::Runtime::View
