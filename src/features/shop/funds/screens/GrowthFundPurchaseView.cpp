/*
 * Shows what a paid column costs and gives, and starts its purchase. The fund and column from the
 * parameters lead to a purchase row, and that leads to a mall package; if a link is absent, the
 * popup logs an error and closes. One grid shows the content of the package, the other the
 * column's rewards summed over the fund's rows.
 */
#include "features/shop/funds/screens/GrowthFundPurchaseView.h"

#include "config/economy/GiftPacks.h"
#include "config/economy/Shops.h"
#include "features/shop/funds/IGrowthFundModel.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/loading/ImageUtility.h"
#include "game/core/text/Text.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;

std::vector<Cfg::item::Simple> GrowthFundPurchaseView::ColumnRewards() const {
  std::vector<Cfg::item::Simple> sums;
  auto column = static_cast<size_t>(Params().ColumnIndex);
  for (const auto* row : GetModel<IGrowthFundModel>()->GetAllRewardCfg(Params().FundType)) {
    if (column >= row->RewardList.size()) continue;
    for (const auto& item : row->RewardList[column].Reward) {
      // Merges by item id and keeps the order of first appearance: 10 and later 20 of the same
      // item become one entry of 30.
      auto known = std::ranges::find(sums, item.Id, &Cfg::item::Simple::Id);
      if (known == sums.end())
        sums.push_back(item);
      else
        known->Num += item.Num;
    }
  }
  return sums;
}

void GrowthFundPurchaseView::OnShow() {
  const IGrowthFundModel& model = *GetModel<IGrowthFundModel>();
  const auto* fund = model.GetGrowthFundCfg(Params().FundType);
  auto column = static_cast<size_t>(Params().ColumnIndex);
  // A negative index turns into a huge size_t in the cast above, so this one comparison rejects it
  // as well.
  const auto* purchase = fund && column < fund->ColumnDataList.size()
                             ? model.GetPurchaseCfg(fund->ColumnDataList[column].PurchaseId)
                             : nullptr;
  const auto* package = purchase ? GetSystem<IMallSystem>()->GetMallItemCfg(purchase->PackageId) : nullptr;
  if (!package) {
    Engine::Log::Error("The column {} of the fund {} is not for sale.", column, static_cast<int>(Params().FundType));
    return Close();
  }
  ImageUtility::LoadImageSpriteByRes(Ui().imgPopupBg, purchase->PopupBg);
  Ui().txtDesc->text = Text(purchase->PurchaseDesc);
  Ui().txtTitle->text = Text(purchase->Name);
  // If the colour cannot be parsed, both title images keep the colour they have.
  if (auto color = Engine::Color::Parse(purchase->TitleBgColor))
    Ui().imgTitleBg1->color = Ui().imgTitleBg2->color = *color;
  // Works on a copy, since the VIP experience is appended for display and the configured package
  // must stay as it is. An id of 0 means that there is none to add.
  auto goods = package->GiftContent;
  if (package->VipExp.Id) goods.push_back(package->VipExp);
  const IItemSystem& items = *GetSystem<IItemSystem>();
  ShowItems(*Ui().generalGrid1, items.ToGeneralItems(goods));
  ShowItems(*Ui().generalGrid2, items.ToGeneralItems(ColumnRewards()));
  Ui().btnCancel->Init([this] { Close(); });
  // Copies the package id for the click. The popup closes right after the payment call, without
  // looking at its outcome.
  Ui().btnConfirm->Init(GetSystem<IMallSystem>()->GetPrice(package->PackageId), [this, id = package->PackageId] {
    GetSystem<IMallSystem>()->PayBuyProduct(id);
    Close();
  });
}

}  // namespace App::Runtime::View
