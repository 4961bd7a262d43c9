/*
 * Runs two shop screens on the same cycle: the grid is filled from config rows and the purchases
 * known to the model, a click sends a purchase to the dungeon system, and the purchase event fills
 * the grid again. The dungeon's shop lists its whole table. The trader's goods depend on the isle,
 * so his screen needs their ids in the model first and requests them if they are absent.
 */
#include "features/dungeons/secret/screens/SecretShopViews.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/dungeons/secret/ISecretDungeonModel.h"
#include "features/dungeons/secret/ISecretDungeonSystem.h"
#include "features/dungeons/secret/SecretDungeonEvents.h"
#include "game/core/popups/WhileOpen.h"

namespace App::Runtime::View {

using namespace Modules;

static const Cfg::Tables& Rows() { return *Kestrel::App::Config::ConfigManager::Tables(); }

// Shared by the resource bars of both screens.
constexpr std::array Currencies{Cfg::ItemType::SkyCoin, Cfg::ItemType::Gold, Cfg::ItemType::Gem};

// --- The shop of the dungeon

void SecretDungeonShopView::OnCreate() {
  Ui().resBar->Set(Currencies);
  WhileOpen<SecretDungeonPlayerBuyDungeonShopItemEvents>(*this, [this] { RefreshView(); });
}

void SecretDungeonShopView::OnShow() {
  Ui().GeneralBack->Set([this] { Close(); });
  RefreshView();
}

void SecretDungeonShopView::RefreshView() {
  // Set on each refresh, so the countdown follows the end time in the model.
  Ui().countdown->Backward(static_cast<int64_t>(GetModel<ISecretDungeonModel>()->GetShopEndTime().ToUnixTime()));
  std::vector<DungeonShopItemData> offers;
  // Rows are not filtered: an item that has been bought stays in the list, and its count comes
  // from the model.
  for (const auto& row : Rows().SecretShop.DataList())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.Id, row.ExchangeItem, row.ExchangeCount, row.ExchangeCostItem,
                                            row.LimitType),
         .ExchangedCount = GetModel<ISecretDungeonModel>()->GetShopItemExchangedCount(row.Id),
         .OnClick = [this](int32_t id) { GetSystem<ISecretDungeonSystem>()->ExchangeShopItem(id).Forget(); }});
  Ui().gridAdapter->SetItems(std::move(offers), true);
}

// --- The trader on an isle

void SecretMysteriousShopView::OnCreate() {
  Ui().resBar->Set(Currencies);
  Ui().btnBack->Init([this] { Close(); });
  WhileOpen<SecretDungeonPlayerBuyMysteriousShopItemEvents>(*this, [this] { RefreshView(); });
}

void SecretMysteriousShopView::OnShow() {
  Ui().gridAdapter->SetItems({});  // not those of another trader
  RefreshView();
}

void SecretMysteriousShopView::RefreshView() {
  int32_t pos = Params().Pos;
  auto* shop = GetModel<ISecretDungeonModel>()->GetSecretModuleData<SecretModuleShop>(pos);
  if (!shop) return;
  // Once the ids are in the model, later refreshes, such as the one after a purchase, need no
  // further request.
  if (shop->Ids) return SetShopItems(pos);
  GetSystem<ISecretDungeonSystem>()
      ->GetMysteriousShop(pos,
                          [this, screen = Engine::Ref<SecretMysteriousShopView>(this), pos] {
                            // The Ref is tested first, because the screen may be gone when the
                            // answer comes. The position has to match as well: if isle 4 was asked
                            // for and the screen now shows isle 7, the answer for 4 must not fill
                            // the grid.
                            if (screen && IsOpen() && Params().Pos == pos) SetShopItems(pos);
                          })
      .Forget();
}

void SecretMysteriousShopView::SetShopItems(int32_t pos) {
  auto* shop = GetModel<ISecretDungeonModel>()->GetSecretModuleData<SecretModuleShop>(pos);
  if (!shop || !shop->Ids) return;
  std::vector<DungeonShopItemData> offers;
  // An id without a config row is skipped. The exchanged count is 0 or 1, however often the id
  // occurs in BuyIds.
  for (int32_t id : *shop->Ids)
    if (const auto* row = Rows().SecretMysteriousShop.GetOrDefault(id))
      offers.push_back({.Cfg = std::make_shared<ShopOffer>(id, row->ExchangeItem, 1, row->ExchangeCostItem),
                        .ExchangedCount = std::ranges::count(shop->BuyIds, id) > 0 ? 1 : 0,
                        .Discount = row->Discount,
                        .OnClick = [this, pos](int32_t id) {
                          GetSystem<ISecretDungeonSystem>()->BuyMysteriousShop(pos, id).Forget();
                        }});
  Ui().gridAdapter->SetItems(std::move(offers), true);
}

}  // namespace App::Runtime::View
