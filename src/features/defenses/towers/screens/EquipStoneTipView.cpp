/*
 * Shows one skill stone with its effect now and at the next level, and carries out what the player
 * chooses to do with it. The parameters give the stone's id, and the record itself is looked up in
 * the model whenever it is needed. Actions go to the tower system with a callback, which sends
 * refresh events to the towers' screen and touches this one only if it is still open. Upgrading
 * keeps the tips open and redraws them, while the other actions close them.
 */
#include "features/defenses/towers/screens/EquipStoneTipView.h"

#include "config/Items.h"
#include "config/units/Defenses.h"
#include "features/defenses/towers/screens/EquipStoneItem.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

// Looked up on each use instead of being stored, since a change to the stone may replace its
// record. Null once the player no longer has it.
const DefensiveTowerStone* EquipStoneTipView::Stone() const {
  return GetModel<IDefenseTowerModel>()->GetDefensiveTowerStone(Params().stone.Id);
}

void EquipStoneTipView::OnCreate() {
  Ui().btnUpgrade->Init([this] { Upgrade(); });
  Ui().btnDecompose->Init("分解", [this] {
    ViewUtility::OpenView("StoneDecomposeView", EquipStoneTipViewParam{.stone = Params().stone}).Forget();
    Close();
  });
}

void EquipStoneTipView::OnShow() {
  const DefensiveTowerStone* stone = Stone();
  const auto* item = stone ? GetSystem<IItemSystem>()->GetCfg(stone->CfgId) : nullptr;
  // The stone may be gone, for example broken, so there is nothing left to show.
  if (!item) return Close();
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  const IQualityModel& qualities = *GetModel<IQualityModel>();
  auto& ui = Ui();
  ShowSprite(*ui.imgFrame, FindSprite(qualities.GetHeroTipsHeader(item->Quality)));
  ShowSprite(*ui.imgBg, FindSprite(qualities.GetGeneralBg(item->Quality)));
  ShowSprite(*ui.imgIcon, FindSprite(item->Icon));
  ShowSprite(*ui.imgQuality, FindSprite(qualities.GetFlag(item->Quality)));
  ui.txtName->text = Text(item->Name);
  ui.txtLevel->text = Text("lv:{0}", stone->Level);
  ui.txtWorn->text = Text(stone->WearTowerId != 0 ? "已装备" : "未装备");

  auto effect = [&](int32_t level) {
    return GeneralEquipStoneTipItem::ProcessTextWithGreenElements(model.GetDefensiveTowerStoneDesc(stone->Id, level));
  };
  // Null means that there is no next level. The text for the next effect, the upgrade group and
  // the button's price all depend on this one lookup: a stone at level 4 asks for the price of
  // level 5.
  const auto* price = model.GetStoneUpgradeCost(item->Quality, stone->Level + 1);
  ui.txtEffect->text = effect(stone->Level);
  ui.txtNextEffect->text = price ? effect(stone->Level + 1) : Text("技能石已经强化到最高等级");
  bool isInStudying = Params().stone.IsInStudying;
  ui.upgradeGroup->SetActive(price && !isInStudying);
  if (price) {
    bool isEnough = GetSystem<IItemSystem>()->IsEnough(price->Id, price->Num);
    ui.btnUpgrade->SetName(std::to_string(price->Num));
    ui.btnUpgrade->SetTextColor(isEnough ? Engine::Color::White : Engine::Color::Red);
  }
  // Being studied is tested first: such a stone has to be collected before wearing it is offered.
  if (isInStudying)
    ui.btnWear->Init("获得", [this] { Collect(); });
  else if (stone->WearTowerId != 0)
    ui.btnWear->Init("卸下", [this] { UnEquip(); });
  else
    ui.btnWear->Init("装备", [this] { Equip(); });
}

/// Refreshes the towers' screen.
static void TellChanged() {
  // Uses nothing of the view, so it also works as a callback after the tips have closed.
  auto& game = GameArchitecture::Interface();
  game.SendEvent<DefenseTowerRefreshEvent>();
  game.SendEvent<DefenseTowerRefreshStoneBagEvent>();
  game.SendEvent<RefreshStudyingEvent>();
}

// The refresh is sent in any case, but closing goes through `IfStillOpen`, because the player may
// have closed the tips before the callback runs.
IDefenseTowerSystem::Callback EquipStoneTipView::Done() {
  return [close = IfStillOpen(*this, [this] { Close(); })] {
    TellChanged();
    close();
  };
}

void EquipStoneTipView::Upgrade() {
  const DefensiveTowerStone* stone = Stone();
  const auto* row = stone ? GetModel<IDefenseTowerModel>()->GetDefensiveTowerStoneCfg(stone->CfgId) : nullptr;
  if (!row) return Close();
  // Copied into the callbacks below, which must not rely on `stone`: its record may be replaced by
  // then.
  int32_t next = stone->Level + 1;
  const auto* price = GetModel<IDefenseTowerModel>()->GetStoneUpgradeCost(row->Quality, next);
  if (!price) return StaticHelper::ShowToast("技能石已经强化到最高等级");
  if (GetSystem<IItemSystem>()->GetItemCount(price->Id) < price->Num) return StaticHelper::ShowToast("技能石经验不足");
  auto show = IfStillOpen(*this, [this, next] {
    OnShow();
    // Has to follow `OnShow`, which writes the level in its own format, so that the new level
    // replaces that text.
    Ui().txtLevel->text = Text("Lv.{0}", next);
    Swell(Ui().imgIcon->Object());
  });
  // The toast and the events come even if the tips are closed by then; only `show` depends on the
  // open screen.
  GetSystem<IDefenseTowerSystem>()->LevelUpTowerStone(stone->Id, next, [show] {
    StaticHelper::ShowToast("强化成功");
    GameArchitecture::Interface().SendEvent<DefenseTowerRefreshEvent>();
    GameArchitecture::Interface().SendEvent<DefenseTowerRefreshStoneBagEvent>();
    show();
  });
}

void EquipStoneTipView::Collect() {
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  if (std::ssize(model.GetAllUnWearDefensiveTowerStone()) > model.DefensiveTowerConstant().StoneBagMaxNum)
    return StaticHelper::ShowToast("技能石背包已满，请分解一部分技能石");
  // The system takes a list, so the one stone is passed as a list of one.
  GetSystem<IDefenseTowerSystem>()->CollectResearchStone({Params().stone.Id}, Done());
}

// The stone goes to the tower last chosen, which the model keeps in `TempTowerId`. With 0 there is
// none, and the tips stay open after the toast.
void EquipStoneTipView::Equip() {
  int64_t tower = GetModel<IDefenseTowerModel>()->TempTowerId(), stone = Params().stone.Id;
  if (tower == 0) return StaticHelper::ShowToast("请选择要装备的防御塔");
  // A slot of 0 skips the request, but the tips close all the same. `TellChanged` is enough as the
  // callback here, because `Close` doesn't wait for it.
  if (int32_t slot = GetSystem<IDefenseTowerSystem>()->GetSlotId(tower, stone))
    GetSystem<IDefenseTowerSystem>()->EquipStone(tower, stone, slot, TellChanged);
  Close();
}

void EquipStoneTipView::UnEquip() {
  // The tower is taken from the stone's own record, so it doesn't matter which tower is chosen at
  // the moment.
  if (const DefensiveTowerStone* stone = Stone())
    GetSystem<IDefenseTowerSystem>()->UnEquipStone(stone->WearTowerId, stone->Id, Done());
}

}  // namespace App::Runtime::View
