#include "features/dungeons/trials/screens/ArtifactDungeonShopView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/trials/IArtifactDungeonSystem.h"
#include "features/dungeons/trials/screens/ArtifactLevelItem.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using Kestrel::Core::Utils::TimeUtil;
using Modules::IArtifactDungeonModel;
using Modules::IArtifactDungeonSystem;

void ArtifactDungeonShopView::OnCreate() {
  auto refresh = [this] { Fill(true); };
  RegisterEvent<GameLogic::RefreshArtifactDungeonShopEvent>(refresh).UnregisterWhenGameObjectDestroyed(Ui().Object());
  RegisterEvent<GameLogic::ExchnageArtifactDungeonShopItemEvent>(refresh).UnregisterWhenGameObjectDestroyed(
      Ui().Object());
}

void ArtifactDungeonShopView::OnShow() {
  Ui().dungeonCommonTitle->Set("神器试炼", Rows().ArtifactDungeonSetting->RuleIntro);
  Ui().generalBack->Set([this] { Close(); });
  Ui().artifactDungeonItem->ShowHead(Params().DungeonId);
  auto now = static_cast<int64_t>(TimeUtil::CurrentUnixTime());
  Ui().countdown->Backward(Rules::DaysLater(Rules::StartOfWeek(now), 7));
  Fill(false);
}

void ArtifactDungeonShopView::OnClose() {
  GetSystem<IArtifactDungeonSystem>()->LeaveDungeonShop();
  Screen::OnClose();
}

void ArtifactDungeonShopView::Fill(bool keepPosition) {
  int32_t id = Params().DungeonId;
  std::vector<DungeonShopItemData> offers;
  if (const auto* shop = Rows().ArtifactDungeonShop.GetOrDefault(id))
    for (const auto& item : shop->ExchangeItem)
      offers.push_back(
          {.Cfg = std::make_shared<ShopOffer>(item.Id, item.Itemid, item.ExchangeCount, item.ExchangeCostItem),
           .ExchangedCount = GetModel<IArtifactDungeonModel>()->GetShopItemExchangedCount(id, item.Id),
           .OnClick = [this, id](int32_t item) { GetSystem<IArtifactDungeonSystem>()->ExchangeShopItem(id, item); }});
  Ui().gridAdapter->SetItems(std::move(offers), keepPosition);
}

}  // namespace App::Runtime::View
