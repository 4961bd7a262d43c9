/*
 * Fills the large picture of a piece from its data, taking the flag, name and colour of its
 * quality from the quality model.
 */
#include "features/equipment/screens/EquipInfoItem.h"

#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void EquipInfoItem::RefreshView(const Modules::EquipItemData& item) {
  ShowName(*Name, item);
  ShowSprite(*figure, FigureOf(item));
  const auto& qualities = *GetModel<Modules::IQualityModel>();
  auto quality = item.GetCfg().Quality;
  ShowSprite(*QualityImg, FindSprite(qualities.GetFlag(quality)));
  QualityStep->text = Text("【{0}】", Text(qualities.GetName(quality)));
  QualityStep->color = qualities.GetColor(quality);
  LockGme->SetActive(item.IsLock);
  // The level is passed without a check of IsWear, since the forge picks its pieces from the worn
  // suit.
  ShowStars(*StarBar, item, item.StarLevel());
}

}  // namespace App::Runtime::View
