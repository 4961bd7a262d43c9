/*
 * Feeds the exchange shop with the poker model's offers and passes purchases on to the poker
 * system. Offers builds the list from the configuration and the model's counts, and the exchange
 * and shop events are registered in OnCreate to refresh it.
 */
#include "features/poker/screens/PokerShopView.h"

#include "config/ItemType.h"
#include "config/modes/Arena.h"
#include "features/poker/IPokerDungeonModel.h"
#include "features/poker/PokerEvents.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void PokerShopView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::Gold, ItemType::Chips, ItemType::Gem});
  RefreshOn<ExchangePokerDungeonShopItemEvent, RefreshPokerDungeonShopEvent>();
  // The callback is empty because the shop is already on screen and nothing has to be opened.
  WhileOpen<ClockStruckEvent>(*this, [this] { GetSystem<IPokerDungeonSystem>()->EnterPokerDungeonShop({}).Forget(); });
}

std::vector<DungeonShopItemData> PokerShopView::Offers() {
  const IPokerDungeonModel& model = *GetModel<IPokerDungeonModel>();
  std::vector<DungeonShopItemData> offers;
  // Each offer joins a configuration row with the count already exchanged, looked up by the same
  // ID.
  for (const auto& row : model.GetShopCfg())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.ID, row.Item, row.ExchangeCount, row.ExchangeCostItem, row.LimitType),
         .ExchangedCount = static_cast<int32_t>(model.GetShopItemExchangedCount(row.ID)),
         .OnClick = [this](int32_t id) { GetSystem<IPokerDungeonSystem>()->ExchangeShopItem(id); }});
  return offers;
}

}  // namespace App::Runtime::View
