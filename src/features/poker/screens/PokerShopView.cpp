#include "features/poker/screens/PokerShopView.h"

#include "config/modes/Arena.h"
#include "features/poker/IPokerDungeonModel.h"
#include "features/poker/IPokerDungeonSystem.h"
#include "features/poker/PokerEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void PokerShopView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::Gold, ItemType::Chips, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); });
  Ui().title->Set("扑克商店", "");
  WhileOpen<ExchangePokerDungeonShopItemEvent, RefreshPokerDungeonShopEvent>(*this, [this] { Refresh(true); });
}

void PokerShopView::Refresh(bool keepPosition) {
  const IPokerDungeonModel& model = *GetModel<IPokerDungeonModel>();
  std::vector<DungeonShopItemData> offers;
  for (const auto& row : model.GetShopCfg())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.ID, row.Item, row.ExchangeCount, row.ExchangeCostItem, row.LimitType),
         .ExchangedCount = static_cast<int32_t>(model.GetShopItemExchangedCount(row.ID)),
         .OnClick = [this](int32_t id) { GetSystem<IPokerDungeonSystem>()->ExchangeShopItem(id); }});
  Ui().gridAdapter->SetItems(std::move(offers), keepPosition);
}

}  // namespace App::Runtime::View
