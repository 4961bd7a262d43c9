/*
 * Implements the three trial screens, which lead from one to the next: the list's cards open the
 * levels, and the levels open the shop or the token's fund. The trial's id travels in the
 * parameters, and the level and shop screens look up their data by it when they are shown. The
 * shop is entered through the system before its screen opens, and left when the screen closes.
 */
#include "features/dungeons/trials/screens/ArtifactDungeonViews.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/trials/IArtifactDungeonSystem.h"
#include "features/shop/ShopViewParams.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "rules/Calendar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using Cfg::FeatureType;
using Kestrel::Core::Utils::TimeUtil;
using Modules::IArtifactDungeonModel;
using Modules::IArtifactDungeonSystem;
using Modules::TrialStatus;

// Fetches the tables on each call instead of keeping them, so they have to be loaded before a
// screen is shown.
static const Cfg::Tables& Rows() { return *Kestrel::App::Config::ConfigManager::Tables(); }
static void SetTitle(DungeonCommonTitle& title) { title.Set("神器试炼", Rows().ArtifactDungeonSetting->RuleIntro); }

// --- The list

void ArtifactDungeonView::OnShow() {
  SetTitle(*Ui().dungeonCommonTitle);
  Ui().generalBack->Set([this] { Close(); });
  Fill();
  // Tasks lead here past the hub.
  GetSystem<IArtifactDungeonSystem>()->GetReady();
}

void ArtifactDungeonView::OnFocus() { Fill(); }

void ArtifactDungeonView::Fill() {
  std::vector<int32_t> ids;
  for (const auto& row : Rows().ArtifactDungeon.DataList()) ids.push_back(row.ID);
  View::ListAdapter<ArtifactDungeonItem, int32_t>::On(*Ui().ListAdapter).SetItems(std::move(ids), true);
}

// --- The levels

void ArtifactDungeonLevelView::OnShow() {
  int32_t id = Params().DungeonId;
  const auto* row = GetModel<IArtifactDungeonModel>()->GetDungeonCfg(id);
  // An id without a row closes the screen before the row is used below.
  if (!row) return Close();
  SetTitle(*Ui().dungeonCommonTitle);
  Ui().artifactDungeonItem->ShowHead(id);
  // The shop screen opens in the system's callback, not directly on the tap, and gets a copy of
  // the id.
  auto openShop = [this, id](FeatureType) {
    GetSystem<IArtifactDungeonSystem>()->EnterDungeonShop(
        id, [id] { ViewUtility::OpenView("ArtifactDungeonShopView", ArtifactDungeonShopViewParams{id}).Forget(); });
  };
  auto openToken = [type = row->GrowthFundType](FeatureType) {
    ViewUtility::OpenView("GrowthFundView", GrowthFundViewParam{.List = {{.Type = type}}}).Forget();
  };
  // The token's path is copied into a string; it is empty for a name that PathsOf doesn't know.
  Ui().generalBack->Set(
      [this] { Close(); },
      {{.Type = FeatureType::ArtifactDungeonShop, .OnAction = openShop},
       {.Type = row->FeatureType, .OnAction = openToken, .RedDotPath = std::string(PathsOf(row->Name).Token)}});
  auto levels = GetModel<IArtifactDungeonModel>()->GetDungeonLevelData(id);
  // Takes the first level below Passed. For the statuses Passed, Passed, Open the index is 2; an
  // empty list gives 0.
  auto next = std::ranges::find_if(levels, [](const auto& level) { return level.passStatus < TrialStatus::Passed; });
  // Worked out before the move below, after which the iterators into levels can't be relied on.
  auto index = static_cast<int>(next - levels.begin());
  ListAdapter<ArtifactLevelItem, Modules::ArtifactDungeonLevelData>::On(*Ui().LevelViewListAdapter)
      .SetItems(std::move(levels));
  Ui().LevelViewListAdapter->ScrollTo(index, 0.5f);
}

// --- The shop

void ArtifactDungeonShopView::OnCreate() {
  auto refresh = [this] { Fill(true); };
  // Tied to the life of the screen's object, because the handler captures this.
  RegisterEvent<GameLogic::RefreshArtifactDungeonShopEvent>(refresh).UnregisterWhenGameObjectDestroyed(Ui().Object());
  RegisterEvent<GameLogic::ExchnageArtifactDungeonShopItemEvent>(refresh).UnregisterWhenGameObjectDestroyed(
      Ui().Object());
}

void ArtifactDungeonShopView::OnShow() {
  SetTitle(*Ui().dungeonCommonTitle);
  Ui().generalBack->Set([this] { Close(); });
  Ui().artifactDungeonItem->ShowHead(Params().DungeonId);
  auto now = static_cast<int64_t>(TimeUtil::CurrentUnixTime());
  // Next week starts seven days after this one did, so on the week's last day less than one day is
  // left.
  Ui().countdown->Backward(Rules::DaysLater(Rules::StartOfWeek(now), 7));
  Fill(false);
}

void ArtifactDungeonShopView::OnClose() {
  GetSystem<IArtifactDungeonSystem>()->LeaveDungeonShop();
  Screen::OnClose();
}

// The two shop events keep the scroll position, while showing the screen doesn't.
void ArtifactDungeonShopView::Fill(bool keepPosition) {
  int32_t id = Params().DungeonId;
  std::vector<DungeonShopItemData> offers;
  // Without a shop row the grid is still set, to no items, so no offers stay from before.
  if (const auto* shop = Rows().ArtifactDungeonShop.GetOrDefault(id))
    for (const auto& item : shop->ExchangeItem)
      offers.push_back(
          {.Cfg = std::make_shared<ShopOffer>(item.Id, item.Itemid, item.ExchangeCount, item.ExchangeCostItem),
           .ExchangedCount = GetModel<IArtifactDungeonModel>()->GetShopItemExchangedCount(id, item.Id),
           .OnClick = [this, id](int32_t item) { GetSystem<IArtifactDungeonSystem>()->ExchangeShopItem(id, item); }});
  Ui().gridAdapter->SetItems(std::move(offers), keepPosition);
}

}  // namespace App::Runtime::View
