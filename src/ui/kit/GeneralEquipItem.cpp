/*
 * Turns equipment data into an item cell with a suit icon and a star. The equipment row supplies
 * the item id and class, and other tables supply the icons.
 */
#include "ui/kit/GeneralEquipItem.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void GeneralEquipItem::Set(const GeneralEquipData& data) {
  const auto& tables = Rows();
  const auto& row = tables.Equips.Get(data.CfgId);
  generalItem->Set({.ItemId = row.ItemID,
                    .ItemCount = 1,
                    .Class = row.Step,
                    .ShowCount = data.IsWear,
                    .OnClick = data.OnClick ? data.OnClick : action_,
                    .ShowUpgrade = data.isShowUpArrow,
                    .RedDotPath = data.RedDotPath});
  // Takes the place of the count of 1 given above: strength level 7 reads "+7". `ShowCount` limits
  // it to worn pieces.
  generalItem->SetCountStr(Engine::Format("+{0}", data.StrengthLevel));

  const auto* suit =
      data.SuitType == Cfg::EquipSuitType::None ? nullptr : tables.EquipSuitData.GetOrDefault(data.SuitType);
  suitIcon->Object().SetActive(suit != nullptr);
  if (suit) ShowSprite(*suitIcon, FindSprite({suit->Atlas, suit->Icon}));

  // Null if no star is wanted or the level has no row; then the icon is hidden and the rest
  // skipped.
  const auto* star = data.showStar ? tables.EquipLevelStar.GetOrDefault(data.StarLevel) : nullptr;
  starIcon->Object().SetActive(star != nullptr);
  if (!star) return;
  ShowSprite(*starIcon, FindSprite(tables.TbQualityConstant.Get(star->Quality).StarIcon));
  starLevel->text = std::to_string(star->Star);
}

void GeneralEquipItem::SetButtonListener(std::function<void()> action) {
  // A copy is kept for later calls of `Set`, while the cell shown now gets the action directly.
  action_ = action;
  generalItem->SetButtonListener(std::move(action));
}

}  // namespace App::Runtime::View
