/*
 * Drives two small widgets from the same voucher count. Follow does the shared work of visibility,
 * icon and subscription, and each widget passes a callback that shows the count its own way and
 * keeps the returned subscription as a member.
 */
#include "features/shop/mall/screens/WatchADCostItem.h"

#include "config/ItemType.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::IItemSystem;

/// Shows the widget if vouchers are in use, then calls `show` with their number now and after each change.
template <class Widget>
static Engine::Subscription Follow(Widget& widget, std::function<void(int64_t)> show) {
  // Read once, when the widget awakes. If it is false, the widget is hidden, the subscription is
  // empty and `show` is never called.
  bool isUsed = Helper::StaticHelper::WatchADByCostItem();
  widget.Object().SetActive(isUsed);
  if (!isUsed) return {};
  // The extra `template` is required because Widget is a template parameter; without it, `<` would
  // be read as a comparison.
  auto& items = *widget.template GetSystem<IItemSystem>();
  const auto* voucher = items.GetCfg(Cfg::ItemType::CharteredBook);
  if (widget.IconImg && voucher) ShowSprite(*widget.IconImg, FindSprite(items.GetItemIcon(voucher->ID)));
  return items.RegisterOnValueChangedWithInitValue(Cfg::ItemType::CharteredBook, std::move(show));
}

void WatchADCostItem::OnAwake() {
  listening_ = Follow(*this, [this](int64_t held) {
    if (OwnNumTxt) OwnNumTxt->text = ToHumanReadable(held);
  });
}

void WatchADCostItemBtn::OnAwake() {
  listening_ = Follow(*this, [this](int64_t held) {
    if (CostNumTxt) CostNumTxt->color = held > 0 ? Engine::Color::White : Engine::Color::Red;
  });
}

}  // namespace App::Runtime::View
