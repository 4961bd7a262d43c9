#include "features/defenses/towers/screens/EquipTowerTipView.h"

#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipTowerTipView::OnCreate() {
  Ui().activeBtn->Init("激活", [this] { Activate(); });
  Ui().WearBtn->Init("参战", [this] { WearClick(); });
  Ui().RiseBtn->Init("强化", [this] {
    if (const DefensiveTower* tower = Mine())
      ViewUtility::OpenView("TowerUpgradeView", TowerUpgradeParam{ItemOf(*tower, true)}).Forget();
    Close();
  });
}

/// Null if the tips are about a kind of tower, or about another player's tower.
const DefensiveTower* EquipTowerTipView::Mine() const {
  return GetModel<IDefenseTowerModel>()->GetDefensiveTower(Params().TowerData.OnlyId);
}

void EquipTowerTipView::OnShow() {
  const GeneralTowerItemData& data = Params().TowerData;
  const DefensiveTower* tower = Mine();
  Ui().towerInfo->SetBasicBhavior(data.ItemId);
  FillTowerInfo();

  bool isOwned = tower && tower->Star > 0;
  Ui().actions->SetActive(tower != nullptr);
  Ui().activeBtn->Object().SetActive(!isOwned);
  Ui().RiseBtn->Object().SetActive(isOwned);
  Ui().WearBtn->Object().SetActive(isOwned && !data.IsWear && tower->BattlePos == 0);

  Ui().SkillDesRoot->SetActive(isOwned);
  if (!isOwned) return;
  std::vector<StoneItemData> stones(GeneralEquipStoneTipItem::Slots);
  for (const WearStone& place : GetModel<IDefenseTowerModel>()->GetWearStoneByTowerId(tower->Id))
    if (const auto* stone = GetModel<IDefenseTowerModel>()->GetDefensiveTowerStone(place.StoneId))
      stones.at(place.Slot - 1) = ItemOf(*stone);
  Ui().generalStoneTipItem->SetStoneTipItem(stones);
}

void EquipTowerTipView::FillTowerInfo() {
  const GeneralTowerItemData& data = Params().TowerData;
  const IDefenseTowerSystem& system = *GetSystem<IDefenseTowerSystem>();
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  const auto* row = model.GetDefensiveTowerCfg(data.ItemId);
  if (!row) return;
  Ui().StarBar->Object().SetActive(data.Star > 0);
  Ui().StarBar->Set(data.Star, TowerInfo::MostStars);
  // For a tower that the player doesn't own yet, show what it will have.
  Ui().AttackAttr->text = AttackText(std::max(1, data.Level), std::max(1, data.Star), row->Quality);
  Ui().InheritAttr->text = PercentText(system.GetStarAddExtendAttrPercent(row->Id, data.Star));
  Ui().AttackSpeed->text = Engine::Format("{0}{1}", row->AttackSpeed, Text("秒"));  // seconds between shots
  Ui().AttackRange->text = std::to_string(row->AttackDistance);
  Ui().txtSkillDes->text = GeneralEquipStoneTipItem::ProcessTextWithGreenElements(model.GetTowerSkillDesc(row->Id));
}

void EquipTowerTipView::Activate() {
  const DefensiveTower* tower = Mine();
  if (!tower) return;
  if (!GetSystem<IDefenseTowerSystem>()->IsCanUpgradeStar(tower->Id))
    return Helper::StaticHelper::ShowToast("激活失败，防御塔碎片不足。");
  GetSystem<IDefenseTowerSystem>()->StarUpTower(
      tower->Id, 1, [] { GameArchitecture::Interface().SendEvent<DefenseTowerRefreshTowerBagEvent>(); });
  Close();
}

void EquipTowerTipView::WearClick() {
  IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  int32_t place = model.ChoosePos();
  if (place == 0) place = model.TowerIdUseInLeft() != 0 && model.TowerIdUseInRight() == 0 ? 2 : 1;  // a free place
  GetSystem<IDefenseTowerSystem>()->SetTowerToBattle(
      Params().TowerData.OnlyId, place, [=, this, ui = Engine::Ref(&Ui())] {
        // The page then shows the new tower; if a place is still free, the next tower will take it.
        IDefenseTowerModel& towers = *GameArchitecture::Interface().GetModel<IDefenseTowerModel>();
        towers.SetChoosePos(towers.TowerIdUseInLeft() != 0 && towers.TowerIdUseInRight() != 0 ? place : 0);
        GameArchitecture::Interface().SendEvent<DefenseTowerRefreshEvent>();
        if (ui) Close();
      });
}

}  // namespace App::Runtime::View
