#include "features/social/arena/PvpShopView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "features/social/arena/PvpDungeonView.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"

namespace App::Runtime::View {

using namespace Modules::PvpArena;

void PvpShopView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  RefreshOn<RefreshPvpArenaShopEvent, ExchangePvpArenaShopItemEvent>();
  WhileOpen<Modules::ClockStruckEvent>(*this,
                                       [this] { GetSystem<IPvpArenaSystem>()->EnterPvpArenaShop([] {}).Forget(); });
}

std::vector<DungeonShopItemData> PvpShopView::Offers() {
  std::vector<DungeonShopItemData> offers;
  for (const auto& row : Rows().PvpArenaShop.DataList())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.ID, row.Item, row.ExchangeCount, row.ExchangeCostItem, row.LimitType),
         .ExchangedCount = static_cast<int32_t>(GetModel<IPvpArenaModel>()->GetShopItemExchangedCount(row.ID)),
         .OnClick = [this](int32_t id) { GetSystem<IPvpArenaSystem>()->ExchangeShopItem(id); }});
  return offers;
}

}  // namespace App::Runtime::View
