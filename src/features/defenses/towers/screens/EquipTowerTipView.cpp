/*
 * Shows the tips of a tower, whether the player has it or not, and offers to activate it, send it
 * to battle or strengthen it. `FillTowerInfo` works from the configuration and the parameters, so
 * it needs no record of the player's. `OnShow` then uses that record to choose the buttons and
 * list the worn stones. The actions go through the tower system, and events tell the towers'
 * screen to redraw.
 */
#include "features/defenses/towers/screens/EquipTowerTipView.h"

#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipTowerTipView::OnCreate() {
  Ui().activeBtn->Init("激活", [this] { Activate(); });
  Ui().WearBtn->Init("参战", [this] { WearClick(); });
  Ui().RiseBtn->Init("强化", [this] {
    // The record may be missing by the time of the click; then nothing opens, but the tips still
    // close.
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
  // Comes before the early return below, so the general information appears for towers that are
  // not owned as well.
  FillTowerInfo();

  // A record alone is not enough: a tower with 0 stars is known to the model but still has to be
  // activated.
  bool isOwned = tower && tower->Star > 0;
  Ui().actions->SetActive(tower != nullptr);
  Ui().activeBtn->Object().SetActive(!isOwned);
  Ui().RiseBtn->Object().SetActive(isOwned);
  // `isOwned` has to stand first, as it guarantees that `tower` is not null when its position is
  // read.
  Ui().WearBtn->Object().SetActive(isOwned && !data.IsWear && tower->BattlePos == 0);

  Ui().SkillDesRoot->SetActive(isOwned);
  if (!isOwned) return;
  std::vector<StoneItemData> stones;
  for (const WearStone& place : GetModel<IDefenseTowerModel>()->GetWearStoneByTowerId(tower->Id))
    if (const auto* stone = GetModel<IDefenseTowerModel>()->GetDefensiveTowerStone(place.StoneId))
      stones.push_back(ItemOf(*stone));
  Ui().generalStoneTipItem->SetStoneTipItem(stones);
}

void EquipTowerTipView::FillTowerInfo() {
  const GeneralTowerItemData& data = Params().TowerData;
  const IDefenseTowerSystem& system = *GetSystem<IDefenseTowerSystem>();
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  const auto* row = model.GetDefensiveTowerCfg(data.ItemId);
  // Without a configuration row there is no quality or attack to show, so the widgets keep what
  // they had.
  if (!row) return;
  ShowSprite(*Ui().BG, FindSprite(GetModel<IQualityModel>()->GetHeroTipsHeader(row->Quality)));
  Ui().towerInfo->SetBasicBhavior(row->Id);
  Ui().towerInfo->_txtName->color = GetModel<IQualityModel>()->GetColor(row->Quality);
  Ui().StarBar->Object().SetActive(data.Star > 0);
  Ui().StarBar->Set(data.Star, TowerInfo::MostStars);
  // For a tower that the player doesn't own yet, show what it will have.
  float attack = system.UpgradeTowerAttr(std::max(1, data.Level), std::max(1, data.Star), row->Quality);
  // The cast cuts off the fraction, so an attack of 128.9 is shown as 128.
  Ui().AttackAttr->text = std::to_string(static_cast<int64_t>(attack));
  Ui().InheritAttr->text = PercentText(system.GetStarAddExtendAttrPercent(row->Id, data.Star));
  Ui().AttackSpeed->text = Engine::Format("{0}", row->AttackSpeed);
  Ui().AttackRange->text = std::to_string(row->AttackDistance);
  Ui().txtSkillDes->text = GeneralEquipStoneTipItem::ProcessTextWithGreenElements(model.GetTowerSkillDesc(row->Id));
}

// Activation is the step from 0 stars to 1, so it uses the same check and the same request as any
// other new star.
void EquipTowerTipView::Activate() {
  const DefensiveTower* tower = Mine();
  if (!tower) return;
  if (!GetSystem<IDefenseTowerSystem>()->IsCanUpgradeStar(tower->Id))
    return Helper::StaticHelper::ShowToast("激活失败，防御塔碎片不足。");
  // The callback captures nothing because the tips close right after the call. It asks for the
  // tower bag, too, since the tower now counts as owned.
  GetSystem<IDefenseTowerSystem>()->StarUpTower(
      tower->Id, 1, [] { GameArchitecture::Interface().SendEvent<DefenseTowerRefreshTowerBagEvent>(); });
  Close();
}

void EquipTowerTipView::WearClick() {
  IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  // 0 means that no position was chosen. The default of 1 is stored in the model, so the call
  // below and later readers see the same position.
  if (model.ChoosePos() == 0) model.SetChoosePos(1);
  // Unlike `Activate`, this keeps the tips open until the callback runs, and `IfStillOpen` covers
  // the case that the player has closed them before.
  GetSystem<IDefenseTowerSystem>()->SetTowerToBattle(
      Params().TowerData.OnlyId, model.ChoosePos(), [close = IfStillOpen(*this, [this] { Close(); })] {
        GameArchitecture::Interface().SendEvent<DefenseTowerRefreshEvent>();
        close();
      });
}

}  // namespace App::Runtime::View
