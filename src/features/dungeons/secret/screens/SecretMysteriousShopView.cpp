/*
 * Shows what the trader on one isle sells. RefreshView draws at once if the model already has the
 * trader's ids; otherwise it asks the dungeon system and draws when the answer is in. A click on
 * an offer sends the purchase, and the purchase event leads back to RefreshView, so the grid
 * follows the model.
 */
#include "features/dungeons/secret/screens/SecretMysteriousShopView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"

namespace App::Runtime::View {

using namespace Modules;

void SecretMysteriousShopView::OnCreate() {
  // Other currencies would lead to the shop, and nobody meets the trader twice.
  Ui().resBar->Set(std::array{Cfg::ItemType::SkyCoin});
  Ui().btnBack->Init([this] { Close(); });
  WhileOpen<SecretDungeonPlayerBuyMysteriousShopItemEvents>(*this, [this] { RefreshView(); });
}

void SecretMysteriousShopView::OnShow() {
  Ui().gridAdapter->SetItems({});  // clears the goods of the previous trader
  RefreshView();
}

void SecretMysteriousShopView::RefreshView() {
  int32_t pos = Params().Pos;
  auto* shop = GetModel<ISecretDungeonModel>()->GetSecretModuleData<SecretModuleShop>(pos);
  if (!shop) return;
  // Ids that are present count as loaded, even if there are none in the list, and spare the
  // request.
  if (shop->Ids) return SetShopItems(pos);
  GetSystem<ISecretDungeonSystem>()
      ->GetMysteriousShop(pos, IfStillOpen(*this, [this, pos] { SetShopItems(pos); }))
      .Forget();
}

void SecretMysteriousShopView::SetShopItems(int32_t pos) {
  // Looked up again rather than passed in, since this also runs after a request, when the model
  // may have changed.
  auto* shop = GetModel<ISecretDungeonModel>()->GetSecretModuleData<SecretModuleShop>(pos);
  if (!shop || !shop->Ids) return;
  std::vector<DungeonShopItemData> offers;
  // Ids without a config row are left out. A bought item stays in the list, with an exchanged
  // count of 1.
  for (int32_t id : *shop->Ids)
    if (const auto* row = Rows().SecretMysteriousShop.GetOrDefault(id))
      offers.push_back({.Cfg = std::make_shared<ShopOffer>(id, row->ExchangeItem, 1, row->ExchangeCostItem),
                        .ExchangedCount = Engine::Contains(shop->BuyIds, id) ? 1 : 0,
                        .Discount = row->Discount,
                        .OnClick = [this, pos](int32_t id) {
                          GetSystem<ISecretDungeonSystem>()->BuyMysteriousShop(pos, id).Forget();
                        }});
  Ui().gridAdapter->SetItems(std::move(offers), true);
}

}  // namespace App::Runtime::View
