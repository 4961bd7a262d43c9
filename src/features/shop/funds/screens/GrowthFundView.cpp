/*
 * Drives the growth fund screen. OnShow turns the requested funds, or a default set, into tabs;
 * choosing a tab stores the type in current_ and redraws everything from it. Update events lead to
 * the same redraw, so header, list and footer read the model and system again instead of patching
 * single widgets. Claims go to the system, while buying a column opens GrowthFundPurchaseView.
 */
#include "features/shop/funds/screens/GrowthFundView.h"

#include "config/economy/GiftPacks.h"
#include "engine/ui/Layout.h"
#include "features/shop/funds/IGrowthFundModel.h"
#include "features/shop/funds/screens/GrowthFundPurchaseView.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/loading/ImageUtility.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/GrowthFundPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::GrowthFundType;

void GrowthFundView::OnCreate() {
  WhileOpen<GrowthFundDataUpdateEvent, GrowthCardRefreshEvent>(*this, [this] { RefreshUI(); });
}

size_t GrowthFundView::ActiveEntry(const std::vector<GrowthFundViewParamData>& entries) const {
  const IGrowthFundSystem& funds = *GetSystem<IGrowthFundSystem>();
  // Falls back to 0 if no entry fits, so the result is a valid index as long as the list is not
  // empty.
  auto first = [&](auto fits) {
    auto entry = std::ranges::find_if(entries, fits);
    return entry == entries.end() ? 0 : static_cast<size_t>(entry - entries.begin());
  };
  size_t claimable = first([&](const auto& entry) { return funds.HasUnreceivedReward(entry.Type); });
  return claimable > 0 ? claimable : first([&](const auto& entry) { return funds.HasLockedReward(entry.Type); });
}

void GrowthFundView::OnShow() {
  auto entries = Params().List;
  if (entries.empty())
    entries = {{GrowthFundType::BraveRoad, std::string(RedDotPaths::GROWTH_FUND_BRAVE_ROAD)},
               {GrowthFundType::HeroRoad, std::string(RedDotPaths::GROWTH_FUND_HERO_ROAD)},
               {GrowthFundType::KingRoad, std::string(RedDotPaths::GROWTH_FUND_KING_ROAD)}};
  const IGrowthFundModel& model = *GetModel<IGrowthFundModel>();
  // Must come before the active index is computed, because that index refers to the filtered list.
  // It also allows the tabs below to dereference each fund's configuration without a check.
  std::erase_if(entries, [&](const auto& entry) { return !model.GetGrowthFundCfg(entry.Type); });
  if (entries.empty()) return Close();
  size_t active = ActiveEntry(entries);
  std::vector<GeneralBackItemData> tabs;
  // Each callback copies its type, because the entries are local and gone by the time a tab is
  // pressed.
  for (size_t i = 0; i < entries.size(); ++i)
    tabs.push_back({.Type = model.GetGrowthFundCfg(entries[i].Type)->FeatureType,
                    .OnAction = [this, type = entries[i].Type](auto) { Choose(type); },
                    .IsOn = i == active,
                    .RedDotPath = entries[i].RedDotPath});
  // As a page of another screen, it hides its own bar and ends above that screen's bar.
  bool isPage = ParentView();
  float bar = Ui().generalBack->Object().Rect()->Size().y;
  Ui().generalBack->Object().SetActive(!isPage);
  Ui().body->Rect()->Stretch(0, 0, 0, isPage ? 0 : bar);
  Ui().generalBack->Set([this] { Close(); }, std::move(tabs), true, true);
}

void GrowthFundView::Choose(GrowthFundType type) {
  current_ = type;
  RefreshUI();
}

void GrowthFundView::RefreshUI() {
  const IGrowthFundModel& model = *GetModel<IGrowthFundModel>();
  const auto* fund = model.GetGrowthFundCfg(current_);
  // An update event can call this while current_ has no configured fund, for example before a tab
  // was chosen. The screen is then left as it is.
  if (!fund) return;
  ImageUtility::LoadImageSpriteByRes(Ui().imgHeaderBg, fund->HeaderBg);
  ImageUtility::LoadImageSpriteByRes(Ui().imgContentBg, fund->ContentBg);
  Ui().txtTitle->text = Text(fund->Name);
  Ui().txtDescription->text = Text(fund->ValueDesc);
  Ui().infoButton->Set(fund->DescText, [help = fund->Helptext] {
    UIManagerExtension::OpenInfoPopup({.Title = "说明", .Content = help}).Forget();
  });
  Ui().generalResBar->Set(fund->ResBarItemTypeList);
  RefreshHeader(*fund);
  RefreshFooter();

  std::vector<GrowthFundListItemModel> rows;
  for (const auto* row : model.GetAllRewardCfg(current_)) rows.push_back({current_, row->Id});
  ListAdapter<GrowthFundItem, GrowthFundListItemModel>::On(*Ui().listAdapter).SetItems(std::move(rows), true);
  // This index counts the same sorted rows that were just put into the list, so it can be used for
  // scrolling directly. It is -1 for a fund without rows, and then there is nothing to scroll to.
  int32_t first = GetSystem<IGrowthFundSystem>()->GetCanReceiveRewardFirstIndex(current_);
  if (first >= 0) Ui().listAdapter->ScrollTo(first, 0, 0.3f);
}

void GrowthFundView::RefreshHeader(const Cfg::GrowthFundCfg& fund) {
  size_t columns = fund.ColumnDataList.size();
  auto heads = ShowChildren(*Ui().headers, static_cast<int>(columns));
  for (size_t i = 0; i < columns; ++i) {
    const auto& look = fund.ColumnDataList[i];
    auto& head = *heads[i]->Get<GrowthFundHeaderItem>();
    // The widths add up to 1080 either way: 460 + 620 for two columns, 3 * 360 for three.
    heads[i]->GetOrAdd<Engine::LayoutElement>().preferredWidth = columns != 2 ? 360.0f : i == 0 ? 460.0f : 620.0f;
    ShowSprite(*head.bg, FindSprite(look.HeaderBg));
    ShowSprite(*head.icon, FindSprite(look.HeaderIcon));
    head.name->text = Text(look.ColumnName);
  }
}

void GrowthFundView::RefreshFooter() {
  // The handler reads current_ when it is pressed, so it claims for the fund that is shown at that
  // moment.
  Ui().btnOneKeyGet->Init("一键领取", [this] { GetSystem<IGrowthFundSystem>()->OneKeyGetReward(current_); });
  std::string_view dot;  // those of the endless trials are on their tabs only
  // The limit relies on the order of the enum values: types after SecretDungeonToken get no dot on
  // this button. The path then stays empty and is still passed on, which replaces the path of the
  // fund shown before.
  for (auto [type, path] : GrowthFundPaths)
    if (type == current_ && type <= GrowthFundType::SecretDungeonToken) dot = path;
  Ui().btnOneKeyGet->SetRedDotListener(dot);

  auto columns = GetModel<IGrowthFundModel>()->GetAllPurchaseCfg(current_);
  // Columns whose package is not in the mall get no button. This has to happen before the count
  // below: two paid columns with one package absent use the layout for a single button.
  std::erase_if(columns, [this](const auto& column) {
    return !GetSystem<IMallSystem>()->GetMallItemCfg(column.Purchase->PackageId);
  });
  bool isSingle = columns.size() == 1;
  Ui().buttons->padding.left = Ui().buttons->padding.right = isSingle ? -100 : 0;
  Ui().buttons->gap = isSingle ? 200 : 55;
  for (auto [button, column] : ShowEach(*Ui().buyList, columns)) {
    auto& item = *button.Get<GrowthFundBuyItem>();
    bool isBought = GetSystem<IGrowthFundSystem>()->IsPurchased(current_, column.Purchase->Id);
    item.goAlreadyBuy->SetActive(isBought);
    item.btnBuy->Object().SetActive(!isBought);
    // ColumnIndex is the position in the fund, not among the buttons, so it stays right after
    // columns were removed above. The click handler copies the whole parameter because it outlives
    // this loop.
    GrowthFundPurchaseViewParam param{current_, column.ColumnIndex};
    std::string price = GetSystem<IMallSystem>()->GetPrice(column.Purchase->PackageId);
    item.btnBuy->Init(Text("{0}购买", price + " "),
                      [param] { ViewUtility::OpenView("GrowthFundPurchaseView", param).Forget(); });
  }
}

}  // namespace App::Runtime::View
