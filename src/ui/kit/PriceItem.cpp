/*
 * Shows one part of a price as an icon with the held and needed amounts. Set remembers the cost in
 * `needed_`, and each item event then runs Refresh, which reads the held amount anew. SetNotSimple
 * shows given numbers instead and leaves nothing to follow.
 */
#include "ui/kit/PriceItem.h"

#include "config/Enumerations.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::IItemSystem, Modules::IQualityModel;

void PriceItem::OnAwake() {
  listening_ = RegisterEvent<Modules::UpdateItemDataEvent>([this] { Refresh(); });
}

void PriceItem::Set(const Cfg::item::Simple& needed) {
  needed_ = needed;
  ShowIcon(needed.Id);
  Refresh();
}

void PriceItem::SetNotSimple(int32_t itemId, int64_t held, int64_t needed) {
  // Cleared so that the next item event doesn't replace the fixed amounts.
  needed_ = {};
  ShowIcon(itemId);
  Show(held, needed, held >= needed);
}

void PriceItem::Refresh() {
  // An id of 0 means there is no cost to follow, as before the first Set.
  if (needed_.Id == 0) return;
  auto items = GetSystem<IItemSystem>();
  Show(items->GetItemCount(needed_.Id), needed_.Num, items->IsEnough(needed_.Id, needed_.Num));
}

void PriceItem::ShowIcon(int32_t itemId) {
  const auto* row = GetSystem<IItemSystem>()->GetCfg(itemId);
  ShowSprite(*imgIcon, row ? FindSprite(row->Icon) : nullptr);
  Object().GetOrAdd<Engine::Button>().SetClick([this, itemId] { GetSystem<IItemSystem>()->ShowItem(itemId); });
}

// With 3 held of 5 needed, SetNotSimple passes false for `enough`, which gives the colour of UR
// and `shortBg`; 5 of 5 is enough.
void PriceItem::Show(int64_t held, int64_t needed, bool enough) {
  txtCount->text = ToHumanReadable(held) + "/" + ToHumanReadable(needed);
  txtCount->color = GetModel<IQualityModel>()->GetColor(enough ? Cfg::QualityType::N : Cfg::QualityType::UR);
  Object().GetOrAdd<Engine::Image>().sprite = enough ? enoughBg : shortBg;
}

void ShowPrice(Engine::SceneObject& root, const std::vector<Cfg::item::Simple>& price) {
  for (auto [cell, cost] : ShowEach(root, price)) cell.Get<PriceItem>()->Set(cost);
}

}  // namespace App::Runtime::View
