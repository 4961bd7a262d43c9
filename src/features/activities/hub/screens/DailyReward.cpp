/*
 * Fills a row of daily rewards and the single days in it. The list gives the last day to a widget
 * of its own and the others to a grid. Each day shows either a character or an ordinary item,
 * depending on the type of its config row.
 */
#include "features/activities/hub/screens/DailyReward.h"

#include "config/ItemType.h"
#include "config/Items.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"
#include "ui/main/lobby/UIHelper.h"

namespace App::Runtime::View {

using Modules::IItemSystem;

void DailyRewardItem::Set(const DailyRewardItemViewModel& day) {
  txtDay->text = Text("第{0}天", day.Day);
  // A received day never counts as active, even if the caller sets both flags.
  bool isActive = day.IsActive && !day.IsReceived;
  goActive->SetActive(isActive);
  goMask->SetActive(day.IsReceived);
  // Without a background of its own, the widget keeps its current one, which may come from an
  // earlier day.
  if (day.Bg) ShowSprite(*imgBg, FindSprite(day.Bg));
  txtDesc->Object().SetActive(!day.Desc.empty());
  txtDesc->text = Text(day.Desc);

  using enum Cfg::ItemType;
  const auto& shown = day.ShowItem.value_or(day.Item);
  const auto* row = GetSystem<IItemSystem>()->GetCfg(shown.Id);
  // An id without a config row is treated as an ordinary item.
  bool isPerson = row && (row->Type == Hero || row->Type == Commander || row->Type == CommanderSkin);
  // Both parts are switched each time, as a reused widget may have shown the other kind before.
  goHero->SetActive(isPerson);
  generalItem->Object().SetActive(!isPerson);
  if (isPerson) {
    UIHelper::SetHeroSkeleton(*row, *sgHero, 1);
    btnHero->SetClick(
        [this, id = shown.Id] { GetSystem<IItemSystem>()->ShowItem({.ItemId = id, .ItemCount = 1}, nullptr); });
  } else {
    // Uses Item even if ShowItem has a value, since ShowItem replaces it just for characters.
    generalItem->Set({.ItemId = day.Item.Id,
                      .ItemCount = day.Item.Num,
                      .OnClick = day.OnReceiveReward,
                      .ShowReceived = day.IsReceived,
                      .CanReceive = isActive});
  }
}

void DailyRewardList::Set(const DailyRewardParam& param) {
  // A text that is empty or all spaces leaves the current one in place.
  if (param.Desc.find_first_not_of(' ') != std::string::npos) txtDesc->text = Text(param.Desc);
  if (param.Footer) ShowSprite(*imgFooter, FindSprite(param.Footer));
  if (param.Bg) ShowSprite(*imgBg, FindSprite(param.Bg));
  // Guards back() and end() - 1 below, which need at least one day; the old days stay on display.
  if (param.List.empty()) return;
  lastDailyRewardItem->Set(param.List.back());
  // Of 7 days, the first 6 go to the grid; a single day leaves the grid empty.
  ListAdapter<DailyRewardItem, DailyRewardItemViewModel>::On(*gridAdapter)
      .SetItems({param.List.begin(), param.List.end() - 1});
}

}  // namespace App::Runtime::View
