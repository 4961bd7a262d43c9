/*
 * Adapts the general exchange shop to one trial. Offers turns the trial's config row and the
 * player's purchase counts into items, which the base class shows. A purchase goes to the system,
 * and two shop events make the screen refresh.
 */
#include "features/dungeons/trials/screens/ArtifactDungeonShopView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/trials/screens/ArtifactLevelItem.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using Kestrel::Core::Utils::TimeUtil;
using Modules::IArtifactDungeonModel;
using Modules::IArtifactDungeonSystem;

void ArtifactDungeonShopView::OnCreate() {
  Ui().dungeonCommonTitle->Set("神器试炼", Rows().ArtifactDungeonSetting->RuleIntro);
  RefreshOn<GameLogic::RefreshArtifactDungeonShopEvent, GameLogic::ExchnageArtifactDungeonShopItemEvent>();
}

void ArtifactDungeonShopView::OnShow() {
  Ui().artifactDungeonItem->ShowHead(Params().DungeonId);
  ExchangeShop::OnShow();
}

void ArtifactDungeonShopView::OnClose() {
  // Ends the visit that EnterDungeonShop began before this screen was opened.
  GetSystem<IArtifactDungeonSystem>()->LeaveDungeonShop();
  Screen::OnClose();
}

void ArtifactDungeonShopView::Refresh(bool keepPosition) {
  auto now = TimeUtil::CurrentUnixSeconds();
  // Counts down to the start of next week, seven days after this week's start, however far the
  // week has run. On its third day, between four and five days remain.
  Ui().countdown->Backward(Rules::DaysLater(Rules::StartOfWeek(now), 7));
  ExchangeShop::Refresh(keepPosition);
}

std::vector<DungeonShopItemData> ArtifactDungeonShopView::Offers() {
  int32_t id = Params().DungeonId;
  std::vector<DungeonShopItemData> offers;
  // A trial without a shop row gives an empty list, not an error.
  if (const auto* shop = Rows().ArtifactDungeonShop.GetOrDefault(id))
    for (const auto& item : shop->ExchangeItem)
      offers.push_back(
          {.Cfg = std::make_shared<ShopOffer>(item.Id, item.Itemid, item.ExchangeCount, item.ExchangeCostItem),
           .ExchangedCount = GetModel<IArtifactDungeonModel>()->GetShopItemExchangedCount(id, item.Id),
           .OnClick = [this, id](int32_t item) { GetSystem<IArtifactDungeonSystem>()->ExchangeShopItem(id, item); }});
  return offers;
}

}  // namespace App::Runtime::View
