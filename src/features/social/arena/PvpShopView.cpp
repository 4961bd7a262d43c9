#include "features/social/arena/PvpShopView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/social/arena/IPvpArenaSystem.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "features/social/arena/PvpDungeonView.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/popups/WhileOpen.h"

namespace App::Runtime::View {

using namespace Modules::PvpArena;

void PvpShopView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().title->Set("商店", "");
  Ui().back->Set([this] { Close(); });
  WhileOpen<RefreshPvpArenaShopEvent, ExchangePvpArenaShopItemEvent>(*this, [this] { Refresh(true); });
}

void PvpShopView::Refresh(bool keepPosition) {
  std::vector<DungeonShopItemData> offers;
  for (const auto& row : Rows().PvpArenaShop.DataList())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.ID, row.Item, row.ExchangeCount, row.ExchangeCostItem, row.LimitType),
         .ExchangedCount = static_cast<int32_t>(GetModel<IPvpArenaModel>()->GetShopItemExchangedCount(row.ID)),
         .OnClick = [this](int32_t id) { GetSystem<IPvpArenaSystem>()->ExchangeShopItem(id); }});
  Ui().grid->SetItems(std::move(offers), keepPosition);
}

}  // namespace App::Runtime::View
