/*
 * Fills the tower page from the tower model: the current tower with its stones, the two places on
 * the wall, and the bags. The page keeps no selection of its own. A tap on a place stores the
 * position in the model, and ShowCurrentTower then reads the current tower back from there. The
 * bags are filled by the toggle's callbacks, which Init has to wire first.
 */
#include "features/defenses/towers/screens/TowerPage.h"

#include "config/Items.h"
#include "config/units/Defenses.h"
#include "features/defenses/towers/TowerViewParams.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void StoneWearItem::Refresh(const DefensiveTowerStone* stone, int32_t slotId) {
  const IDefenseTowerSystem& system = *GetSystem<IDefenseTowerSystem>();
  bool isLocked = !system.VerilyUnlockSlot(slotId);
  lock->SetActive(isLocked);
  // The text is asked for with an index one below the slot, so locked slot 3 asks for 2.
  txtUnlock->text = isLocked ? system.GetSlotUnlockDesc(slotId - 1) : "";
  StoneItemData data = stone ? ItemOf(*stone) : StoneItemData();
  equipStoneItem->Set(stone ? &data : nullptr);
}

void TowerPlace::Set(int64_t towerId, bool isChosen, std::function<void()> onClick) {
  const DefensiveTower* tower = GetModel<IDefenseTowerModel>()->GetDefensiveTower(towerId);
  // `item` stays null for an unknown tower as well as for one without an item row, so testing it
  // alone also covers the reads of `tower` below.
  const auto* item = tower ? GetSystem<IItemSystem>()->GetCfg(tower->CfgId) : nullptr;
  goChosen->SetActive(isChosen && item);
  goTower->SetActive(item != nullptr);
  txtName->text = Text(item ? item->Name : "未上阵");
  txtLevel->text = item ? Text("Lv.{0}", tower->Level) : "";
  if (item) ShowSprite(*imgIcon, FindSprite(item->Icon));
  if (item) starBar->Set(tower->Star, TowerInfo::MostStars);
  btn->SetClick(std::move(onClick));
}

void TowerPage::Init() {
  // The order of the tabs matters: OpenTowerBag passes 0 and OpenStoneBag passes 1.
  towerToggle->Init({{.Name = "防御塔仓库", .OnToggleIsOn = [this] { ShowTowerBag(); }},
                     {.Name = "技能石仓库", .OnToggleIsOn = [this] { ShowStoneBag(); }}});
  btnShowTowerInfo->SetClick([this] { OpenForTower("EquipTowerTipView", true); });
  btnRiseTower->Init("强化", [this] { OpenForTower("TowerUpgradeView", false); });
  btnQuickDecompose->Init(
      "快速分解", [] { ViewUtility::OpenView("StoneQuickDisassembleView", EquipStoneTipViewParam{}).Forget(); });
}

void TowerPage::OpenForTower(const char* view, bool isTips) {
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  // Looked up at the tap, so the buttons follow the place chosen last.
  const DefensiveTower* tower = model.GetDefensiveTower(model.TempTowerId());
  if (!tower) return Helper::StaticHelper::ShowToast("当前没有防御塔");
  if (isTips)
    ViewUtility::OpenView(view, EquipTowerTipViewParam{ItemOf(*tower, true)}).Forget();
  else
    ViewUtility::OpenView(view, TowerUpgradeParam{ItemOf(*tower, true)}).Forget();
}

// The position goes first because ShowCurrentTower reads it. The frame comes last because
// TowerPlace::Set hides it on an empty place: a tap on an empty right place stores 2, the redraw
// turns the frame off, and the last line turns it on again.
void TowerPage::ChoosePlace(int32_t pos) {
  GetModel<IDefenseTowerModel>()->SetChoosePos(pos);
  ShowCurrentTower();
  (pos == 1 ? leftTower : rightTower)->goChosen->SetActive(true);  // even if nobody is there
}

void TowerPage::ShowCurrentTower() {
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  int64_t current = model.TempTowerId(), left = model.TowerIdUseInLeft(), right = model.TowerIdUseInRight();
  // Every position other than 2 counts as left.
  bool isRight = model.ChoosePos() == 2;
  towerInfo->Set(current);
  leftTower->Set(left, !isRight, [this] { ChoosePlace(1); });
  rightTower->Set(right, isRight, [this] { ChoosePlace(2); });
  auto worn = model.GetWearStoneByTowerId(current);
  int32_t slot = 0;
  for (auto* place : stonePlaces->Children()) {
    // The slot number comes from the order of the children, and `++slot` makes the first child
    // slot 1. With stones worn in slots 1 and 3, the second child gets null and shows an empty
    // slot.
    auto stone = std::ranges::find(worn, ++slot, &WearStone::Slot);
    place->Get<StoneWearItem>()->Refresh(stone == worn.end() ? nullptr : model.GetDefensiveTowerStone(stone->StoneId),
                                         slot);
  }
}

void TowerPage::ShowTowerBag() {
  towerBag->SetActive(true);
  stoneBag->SetActive(false);
  std::vector<GeneralTowerItemData> items;
  for (const DefensiveTower* tower : GetModel<IDefenseTowerModel>()->GetDefensiveTowers())
    items.push_back(ItemOf(*tower));
  ListAdapter<GeneralTowerItem, GeneralTowerItemData>::On(*towerGrid).SetItems(std::move(items), true);
}

void TowerPage::ShowStoneBag() {
  towerBag->SetActive(false);
  stoneBag->SetActive(true);
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  std::vector<StoneItemData> items;
  for (const DefensiveTowerStone* stone : model.GetAllUnWearDefensiveTowerStone()) items.push_back(ItemOf(*stone));
  // Counts only stones that no tower wears, and has to be read before `items` is moved into the
  // list.
  txtStoneCount->text = fmt::format("({}/{})", items.size(), model.DefensiveTowerConstant().StoneBagMaxNum);
  txtNoStones->Object().SetActive(items.empty());
  ListAdapter<GeneralStoneItem, StoneItemData>::On(*stoneGrid).SetItems(std::move(items), true);
}

}  // namespace App::Runtime::View
