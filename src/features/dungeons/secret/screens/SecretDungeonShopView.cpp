/*
 * Supplies the shared exchange shop with the secret dungeon's goods. The base class draws the
 * offers, while this class adds the currency bar, the countdown to the shop's end and the rows of
 * the shop table. Purchases go to the dungeon system.
 */
#include "features/dungeons/secret/screens/SecretDungeonShopView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void SecretDungeonShopView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::SkyCoin, ItemType::Gold, ItemType::Gem});
}

// Sets the countdown again with each refresh, from the shop's own end time rather than that of the
// dungeon, then lets the base class do the rest.
void SecretDungeonShopView::Refresh(bool keepPosition) {
  Ui().countdown->Backward(static_cast<int64_t>(GetModel<ISecretDungeonModel>()->GetShopEndTime().ToUnixTime()));
  ExchangeShop::Refresh(keepPosition);
}

std::vector<DungeonShopItemData> SecretDungeonShopView::Offers() {
  std::vector<DungeonShopItemData> offers;
  // Builds the offers afresh from the table, so the exchanged counts are those of the model at
  // this call. The row's id ties the count, the offer and the purchase together.
  for (const auto& row : Rows().SecretShop.DataList())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.Id, row.ExchangeItem, row.ExchangeCount, row.ExchangeCostItem,
                                            row.LimitType),
         .ExchangedCount = GetModel<ISecretDungeonModel>()->GetShopItemExchangedCount(row.Id),
         .OnClick = [this](int32_t id) { GetSystem<ISecretDungeonSystem>()->ExchangeShopItem(id).Forget(); }});
  return offers;
}

}  // namespace App::Runtime::View
