/*
 * Shows what the next level will do to one skill and what that level costs, then sends the level
 * command once the player agrees. The skill to come arrives in the parameters; the present state
 * is read from the commander system and compared with it.
 */
#include "features/commander/screens/CommanderUpgradePopupView.h"

#include "features/commander/CommanderCommands.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "ui/kit/PriceItem.h"

namespace App::Runtime::View {

using namespace Modules;

void CommanderUpgradePopupView::OnCreate() {
  Ui().btnCancel->Init([this] { Close(); });
  Ui().btnConfirm->Init([this] { Confirm(); });
}

void CommanderUpgradePopupView::OnShow() {
  const SimpleCommanderSkillData& next = Params().SkillData;
  const auto skills = GetSystem<ICommanderSystem>()->GetSkillDataList(Params().Commander);
  auto now = std::ranges::find(skills, next.SkillOrder, &SimpleCommanderSkillData::SkillOrder);
  // An upgrade needs a present entry of the same order with a lower level: 1 against 2 is an
  // upgrade, while a missing entry or an equal level counts as an unlock.
  bool isUpgrade = now != skills.end() && now->SkillLevel < next.SkillLevel;
  Ui().txtName->text = Text(isUpgrade ? "技能等级提升" : "技能解锁");
  Ui().goSkillUpgrade->SetActive(isUpgrade);
  Ui().skillItemBefore->Object().SetActive(isUpgrade);
  if (isUpgrade) Ui().skillItemBefore->Set(*now, {.ShowName = true, .ForceUnlock = true});
  Ui().skillItemAfter->Set(next, {.ShowName = true, .ForceUnlock = true, .AutoChangeTextColor = false});
  ShowPrice(*Ui().costItemRoot, GetModel<ICommanderModel>()->GetUpgradeLevelCost(Params().Commander.Level));
}

void CommanderUpgradePopupView::Confirm() {
  const CommanderDbModel commander = Params().Commander;
  // The cost is checked at the click. When it can't be paid the toast returns early, so the popup
  // stays open.
  if (!GetSystem<IItemSystem>()->IsEnough(GetModel<ICommanderModel>()->GetUpgradeLevelCost(commander.Level)))
    return Helper::StaticHelper::ShowToast("升级所需资源不足");
  SendCommand(GameLogic::CommanderUpgradeLevelCommand(commander));
  Close();
}

}  // namespace App::Runtime::View
