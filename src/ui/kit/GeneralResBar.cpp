/*
 * Shows the player's currencies with a plus sign, a tap action and, for stamina, a countdown. The
 * bar makes one entry for each type and calls its `Set`, which stores the type and draws it. From
 * then on events run `Refresh`, which reads all amounts, limits and unlocks anew, so that an entry
 * keeps no copy of them that could grow stale.
 */
#include "ui/kit/GeneralResBar.h"

#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "engine/base/Format.h"
#include "engine/ui/Layout.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/LanguageType.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Cfg::ItemType;
using namespace Modules;

void GeneralResItem::OnAwake() {
  listening_.emplace_back(RegisterEvent<UpdateItemDataEvent>([this] { Refresh(); }));
  listening_.emplace_back(RegisterEvent<OnStrengthCeilingChangedEvent>([this] { Refresh(); }));
  listening_.emplace_back(RegisterEvent<PlayerStrengthSyncEvent>([this] { Refresh(); }));
  listening_.emplace_back(RegisterEvent<LanguageChangeEvent>([this] { Refresh(); }));
  // Needed because the plus sign of gold and gems depends on whether the shop is unlocked.
  listening_.emplace_back(RegisterEvent<UnlockChangedEvent>([this] { Refresh(); }));
}

void GeneralResItem::Set(ItemType type) {
  // Must be stored before `Refresh`, which takes every decision from it.
  type_ = type;
  const auto* row = GetSystem<IItemSystem>()->GetCfg(type);
  ShowSprite(*imgIcon, row ? FindSprite(row->ResIcon) : nullptr);
  Object().GetOrAdd<Engine::Button>().SetClick([this] { OnClick(); });
  Refresh();
}

void GeneralResItem::Refresh() {
  bool sold = type_ == ItemType::Gold || type_ == ItemType::Gem;
  // Stamina can be topped up at any time, gold and gems only once the shop is unlocked, and other
  // types not at all. `OnClick` tests the same conditions, so keep the two in step.
  bool more = type_ == ItemType::Strength || (sold && GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Shop));
  imgPlus->Object().SetActive(more);
  if (auto* scale = Object().Get<Brook::Runtime::ButtonScale>()) scale->SetEnabled(more);
  std::string amount = ToHumanReadable(Quantity());
  // Only stamina has a limit to show, as in "80/100"; the limit isn't shortened.
  txtCount->text = type_ == ItemType::Strength ? Engine::Format("{0}/{1}", amount, StrengthLimit()) : amount;
  int64_t syncTime = GetSystem<IPlayerSystem>()->GetStrengthSyncTime();
  // The countdown needs both room for more stamina and a sync time still ahead. At 100 of 100, or
  // once that time has passed, it stays hidden.
  bool refills = type_ == ItemType::Strength && Quantity() < StrengthLimit() &&
                 Kestrel::Core::Utils::TimeUtil::CurrentUnixTime() < static_cast<double>(syncTime);
  countdown->Object().SetActive(refills);
  // Running out only hides the countdown. The new amount appears when one of the events calls
  // `Refresh` again.
  if (refills) countdown->Backward(syncTime, [this] { countdown->Object().SetActive(false); }, true);
}

void GeneralResItem::OnClick() const {
  if (type_ == ItemType::Strength) return ViewUtility::OpenView("StrengthView").Forget();
  if (type_ != ItemType::Gold && type_ != ItemType::Gem) return;
  if (!GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Shop)) return;
  ViewUtility::OpenViewByMenu("ShopView", false, MakeParam(ShopViewParam{Cfg::Shop::ShopTagType::Res}));
}

int64_t GeneralResItem::Quantity() const {
  const Item* item = GetSystem<IItemSystem>()->GetItem(type_);
  // An item the player doesn't have counts as 0.
  return item ? item->Quantity() : 0;
}

int64_t GeneralResItem::StrengthLimit() const {
  return GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::StrengthLimit>();
}

// The temporary array lives until the call ends, which is long enough because the span isn't
// stored.
void GeneralResBar::Set() { Set(std::array{ItemType::Strength, ItemType::Gold, ItemType::Gem}); }

void GeneralResBar::Set(std::span<const ItemType> types) {
  // Tells `OnStart` that the currencies are chosen, so a `Set` made before the start isn't
  // replaced by the default three.
  set_ = true;
  // Without `placeholderEnable`, two currencies show the placeholder and three hide it.
  placeholder->SetActive(placeholderEnable || types.size() < 3);
  placeholder->GetOrAdd<Engine::LayoutElement>().preferredWidth = placeholderWidth;
  if (placeholderAsFirst)
    placeholder->SetAsFirstSibling();
  else
    placeholder->SetAsLastSibling();
  for (auto [entry, type] : ShowEach(*items, types)) entry.Get<GeneralResItem>()->Set(type);
}

}  // namespace App::Runtime::View
