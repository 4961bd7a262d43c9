#include "features/activities/draws/screens/WishBoxSelectView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "config/units/Heroes.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/draws/IOpActivityWishBoxSystem.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;

void WishHeroItem::SetData(const WishHeroData& data) {
  hero->Set(data.Hero);
  hero->progressBar->Object().SetActive(data.IsOwned);
  goSelected->SetActive(data.IsSelected);
  goNotOwned->SetActive(!data.IsOwned);
}

void WishEquipItem::SetData(const WishEquipData& data) {
  _generalItem->Set(
      {.ItemId = data.ItemId, .ShowCount = false, .OnClick = data.OnClick, .ShowReceived = data.IsSelected});
  _nameText->text = Text(data.Name);
}

void WishBoxSelectView::OnCreate() {
  WhileOpen<GameLogic::OperationActivity::ExchangeWishItemEvent>(*this, [this] { OnShow(); });
}

void WishBoxSelectView::OnShow() {
  const auto* activity = GetModel<OpActivityWishBoxModel>()->FindOpen();
  if (const auto* box = activity ? activity->WishBoxCfg() : nullptr) Fill(*activity, *box);
}

void WishBoxSelectView::Select(int32_t itemId) {
  GetSystem<IOpActivityWishBoxSystem>()->SelectWishItem(GetModel<OpActivityWishBoxModel>()->OpenId(), itemId);
}

void WishBoxSelectHeroView::Fill(const OperationActivityWishBoxData& activity, const Cfg::WishBoxCfg& box) {
  IItemSystem& items = *GetSystem<IItemSystem>();
  const IHeroModel& heroes = *GetModel<IHeroModel>();
  std::vector<WishHeroData> cells;
  for (const auto* item : items.GetCfgs(box.WishItemType, box.Quality)) {
    auto hero = std::ranges::find(Rows().TbHero.DataList(), item->ID, &Cfg::HeroCfg::ItemId);
    if (hero == Rows().TbHero.DataList().end()) continue;
    int64_t fragments = items.GetItemCount(hero->FragmentItemId);
    const HeroDbModel* mine = heroes.GetHero(hero->Id);
    if (!mine) continue;
    const auto* next = GetSystem<IHeroSystem>()->GetNextLevelCfg(*mine);
    WishHeroData cell{.Hero = {.HeroOrFragmentCfgId = hero->Id,
                               .Hero = {{.Level = mine->Level,
                                         .Fragments = fragments,
                                         .NextLevelFragments = next ? next->Fragment : 0}}},
                      .IsOwned = mine->IsOwned,
                      .IsSelected = activity.CurrSelectItem == item->ID};
    cell.Hero.OnClick = [this, id = item->ID, fragments] {
      HeroItemTipsExtraData tips;
      tips.CustomButtonText = "选择";
      tips.OnClickCustomButton = [this, id] {
        Select(id);
        ViewUtility::CloseView("HeroTipsView");
      };
      GetSystem<IItemSystem>()->ShowItem({id, fragments}, &tips);
    };
    cells.push_back(std::move(cell));
  }
  ListAdapter<WishHeroItem, WishHeroData>::On(*Ui().commonGridAdapter).SetItems(std::move(cells), true);
}

void WishBoxSelectEquipView::Fill(const OperationActivityWishBoxData& activity, const Cfg::WishBoxCfg& box) {
  IEquipSystem& equipment = *GetSystem<IEquipSystem>();
  EquipCustomButtonInfo choose{.Name = "选择", .Action = [this](const EquipItem& piece) {
                                 Select(piece->Cid);
                                 ViewUtility::CloseView("EquipItemTipView");
                               }};
  std::vector<WishEquipData> cells;
  for (const auto& row : Rows().Equips.DataList()) {
    const auto* item = GetSystem<IItemSystem>()->GetCfg(row.ItemID);
    if (!item || item->Type != box.WishItemType || item->Quality != box.Quality || row.Quality != box.Quality ||
        row.Step != equipment.ShopEquipStep())
      continue;
    cells.push_back(
        {.ItemId = item->ID,
         .Name = item->Name,
         .IsSelected = activity.CurrSelectItem == item->ID,
         .OnClick = [this, choose, id = item->ID] { GetSystem<IEquipSystem>()->ShowEquipInfo(id, choose); }});
  }
  ListAdapter<WishEquipItem, WishEquipData>::On(*Ui().commonGridAdapter).SetItems(std::move(cells), true);
}

}  // namespace App::Runtime::View
