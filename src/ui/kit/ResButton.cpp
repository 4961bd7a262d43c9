/*
 * Fills a button that spends an item and decides what a tap on it does. Set stores the cost and
 * the lock state, and OnValueChanged turns them into the amount and its colour, both at once and
 * on each item update event. A tap checks the lock first, then the stock, then the cooldown,
 * before it runs the action. The cost is not deducted here; that is left to the action.
 */
#include "ui/kit/ResButton.h"

#include "config/ItemType.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::IItemSystem;

void ResButton::OnAwake() {
  listening_ = RegisterEvent<Modules::UpdateItemDataEvent>([this] { OnValueChanged(); });
}

void ResButton::Set(const std::optional<Cfg::SpriteAtlasData>& icon, std::string_view caption, const Simple& cost,
                    std::function<void()> action, const Conditions& conditions, bool showTargetCount) {
  cost_ = cost;
  showTargetCount_ = showTargetCount;
  auto unlocks = GetSystem<Modules::IUnlockSystem>();
  locked_ = !conditions.empty() && !unlocks->IsUnlocked(conditions);
  missing_ = locked_ ? Text(unlocks->GetUnlockDesc(conditions)) : "";

  if (icon) {
    imgIcon->Object().SetActive(true);
    ShowSprite(*imgIcon, FindSprite(*icon));
  }
  if (!Brook::IsNullOrEmptyOrWhiteSpace(caption)) txtName->text = Text(caption);
  const auto* row = GetSystem<IItemSystem>()->GetCfg(cost.Id);
  ShowSprite(*imgResIcon, row ? FindSprite(row->ResIcon) : nullptr);
  imgResIcon->Object().SetActive(!locked_);
  goLock->SetActive(locked_);
  for (auto* image : Object().GetAllBelow<Engine::Image>()) image->grey = locked_;
  txtName->color = locked_ ? GetModel<Modules::IColorModel>()->GetGrayColor() : Engine::Color::White;
  OnValueChanged();

  // A cooldown still running from the previous use would swallow taps on the new action.
  cooldown_.Cancel();
  Object().GetOrAdd<Engine::Button>().SetClick([this, action = std::move(action)] { OnClick(action); });
}

void ResButton::OnValueChanged() {
  // An item id of 0 means that there is no cost. The count row is then hidden, unless the button
  // is locked: the reason for the lock uses the same text.
  bool free = cost_.Id == 0;
  auto items = GetSystem<IItemSystem>();
  // With a cost of 50 and 20 in stock, the amount is 20, or 50 with `showTargetCount`. It is red
  // either way, because the colour depends on the stock.
  int64_t amount = free ? 0 : showTargetCount_ ? cost_.Num : items->GetItemCount(cost_.Id);
  txtResCount->Object().Parent()->SetActive(locked_ || !free);
  txtResCount->text = locked_ ? missing_ : ToHumanReadable(amount);
  bool good = !locked_ && (free || items->IsEnough(cost_.Id, cost_.Num));
  txtResCount->color = good ? Engine::Color::White : GetModel<Modules::IColorModel>()->GetRedColor();
}

void ResButton::OnClick(const std::function<void()>& action) {
  if (locked_) return Helper::StaticHelper::ShowToast(missing_);
  auto items = GetSystem<IItemSystem>();
  if (cost_.Id == 0 || items->IsEnough(cost_.Id, cost_.Num)) {
    // Tested only once the stock suffices, so a tap during the cooldown still reports a shortage.
    if (cooldown_.IsRunning()) return;
    if (action) action();
    cooldown_ = Engine::StartTimer(cooldownTime, {}, {.owner = this});
    return;
  }
  const auto* row = items->GetCfg(cost_.Id);
  if (!row) return;
  Modules::TellShortage(row->ID);
  auto offer = Offers().find(row->Type);
  if (offer != Offers().end()) offer->second();
}

// The map is built on the first call and shared by all buttons, so an offer added later also
// counts for buttons that exist already.
std::map<Cfg::ItemType, std::function<void()>>& ResButton::Offers() {
  static std::map<Cfg::ItemType, std::function<void()>> offers{
      {Cfg::ItemType::Strength, [] { ViewUtility::OpenView("StrengthView").Forget(); }}};
  return offers;
}

}  // namespace App::Runtime::View
