#include "features/dungeons/secret/screens/SecretDungeonShopView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/dungeons/secret/ISecretDungeonModel.h"
#include "features/dungeons/secret/ISecretDungeonSystem.h"
#include "features/dungeons/secret/SecretDungeonEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/WhileOpen.h"

namespace App::Runtime::View {

using namespace Modules;

constexpr std::array Currencies{Cfg::ItemType::SkyCoin, Cfg::ItemType::Gold, Cfg::ItemType::Gem};

void SecretDungeonShopView::OnCreate() {
  Ui().resBar->Set(Currencies);
  WhileOpen<SecretDungeonPlayerBuyDungeonShopItemEvents>(*this, [this] { RefreshView(); });
}

void SecretDungeonShopView::OnShow() {
  Ui().GeneralBack->Set([this] { Close(); });
  RefreshView();
}

void SecretDungeonShopView::RefreshView() {
  Ui().countdown->Backward(static_cast<int64_t>(GetModel<ISecretDungeonModel>()->GetShopEndTime().ToUnixTime()));
  std::vector<DungeonShopItemData> offers;
  for (const auto& row : Rows().SecretShop.DataList())
    offers.push_back({.Cfg = std::make_shared<ShopOffer>(row.Id, row.ExchangeItem, row.ExchangeCount,
                                                         row.ExchangeCostItem, row.LimitType),
                      .ExchangedCount = GetModel<ISecretDungeonModel>()->GetShopItemExchangedCount(row.Id),
                      .OnClick = [this, price = row.ExchangeCostItem](int32_t id) {
                        if (!GetSystem<IItemSystem>()->IsEnough(price.Id, price.Num)) return TellShortage(price.Id);
                        GetSystem<ISecretDungeonSystem>()->ExchangeShopItem(id).Forget();
                      }});
  Ui().gridAdapter->SetItems(std::move(offers), true);
}

}  // namespace App::Runtime::View
