#include "features/equipment/screens/EquipInfoItem.h"

#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void EquipInfoItem::RefreshView(const Modules::EquipItemData& item) {
  ShowName(*Name, item);
  ShowSprite(*figure, FigureOf(item));
  ShowSprite(*QualityImg, FindSprite(GetModel<Modules::IQualityModel>()->GetFlag(item.GetCfg().Quality)));
  LockGme->SetActive(item.IsLock);
  ShowStars(*StarBar, item, item.StarLevel());
}

}  // namespace App::Runtime::View
