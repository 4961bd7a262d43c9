/*
 * Shows an owned amount against a needed one, beside an item cell. `needed_` selects the mode:
 * `Set` fills it, and each item update then runs `Refresh`, while `SetNotSimple` empties it and
 * writes its text once.
 */
#include "ui/kit/GeneralReachableItem.h"

#include "config/Enumerations.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Amounts.h"

namespace App::Runtime::View {

void GeneralReachableItem::OnAwake() {
  listening_ = RegisterEvent<Modules::UpdateItemDataEvent>([this] { Refresh(); });
}

void GeneralReachableItem::Set(const Cfg::item::Simple& needed, bool hideTargetCount) {
  needed_ = needed;
  hideTargetCount_ = hideTargetCount;
  // The cell's own count is off because `txtCount` shows the amounts.
  generalItem->Set({.ItemId = needed.Id, .ShowCount = false});
  Refresh();
}

void GeneralReachableItem::SetNotSimple(int32_t itemId, int64_t owned, int64_t needed) {
  // The emptied need has id 0, at which `Refresh` returns, so a later item event can't overwrite
  // the fixed amounts.
  needed_ = {};
  generalItem->Set({.ItemId = itemId, .ShowCount = false});
  Show(fmt::format("{}/{}", owned, ToHumanReadable(needed)), owned >= needed);
}

void GeneralReachableItem::Refresh() {
  if (needed_.Id == 0) return;
  auto items = GetSystem<Modules::IItemSystem>();
  std::string text = ToHumanReadable(items->GetItemCount(needed_.Id));
  // With a hidden target the text is only the owned amount, but the colour still depends on the
  // need.
  if (!hideTargetCount_) text += "/" + ToHumanReadable(needed_.Num);
  Show(std::move(text), items->IsEnough(needed_.Id, needed_.Num));
}

void GeneralReachableItem::Show(std::string text, bool enough) {
  txtCount->text = std::move(text);
  txtCount->color = GetModel<Modules::IQualityModel>()->GetColor(enough ? Cfg::QualityType::N : Cfg::QualityType::UR);
}

}  // namespace App::Runtime::View
