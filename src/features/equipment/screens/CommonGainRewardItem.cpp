/*
 * Fills one reward cell from its data: the general item with count and click, the suit icon of a
 * piece, and the mark for new items.
 */
#include "features/equipment/screens/CommonGainRewardItem.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "game/core/items/IItemSystem.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void CommonGainRewardItemViewsHolder::Set(const CommonGainRewardItem& data) {
  const auto& tables = Rows();
  const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(data.Cid);
  const auto* kind = item && item->Type == Cfg::ItemType::Equip ? tables.Equips.GetOrDefault(data.Cid) : nullptr;
  // The click handler copies `data`, since the reference may be gone by the time of a click. It
  // also holds `this`, so the cell must outlive it.
  generalItem->Set(
      {.ItemId = data.Cid, .ItemCount = data.Count, .Class = kind ? kind->Step : 0, .OnClick = [this, data] {
         // ShowTipID is used here as the 64-bit uid of a piece, but below it is narrowed to 32
         // bits for ShowItem.
         if (data.Type == Cfg::ItemType::Equip && data.SpecialIds.empty())
           return GetSystem<Modules::IEquipSystem>()->ShowEquipItemTipByUid(data.ShowTipID, true, false, false);
         GetSystem<Modules::IItemSystem>()->ShowItem(static_cast<int32_t>(data.ShowTipID), data.Type, data.SpecialIds,
                                                     data.Count, false);
       }});
  generalItem->SetCountStr("x" + ToHumanReadable(data.Count));
  auto piece = kind ? GetModel<Modules::IEquipModel>()->GetEquipItemData(data.Uid) : nullptr;
  const auto* suit = piece && piece->SuitType != Cfg::EquipSuitType::None
                         ? tables.EquipSuitData.GetOrDefault(piece->SuitType)
                         : nullptr;
  // Set both ways, so a cell filled again doesn't keep the icon of its last reward.
  suitIcon->Object().SetActive(suit != nullptr);
  if (suit) ShowSprite(*suitIcon, FindSprite({suit->Atlas, suit->Icon}));
  goNew->SetActive(data.IsNew);
}

}  // namespace App::Runtime::View
