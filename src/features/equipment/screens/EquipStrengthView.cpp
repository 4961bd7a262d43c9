/*
 * Fills the page that strengthens one piece and sends the player's upgrades to the equipment
 * system. The page changes no data itself: a button passes the id of the piece and an effect to
 * the system, and Draw reads level, limit, values and cost afresh.
 */
#include "features/equipment/screens/EquipStrengthView.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipStrengthView::OnCreate() {
  ForgePage::OnCreate();
  Ui().EquipInfoItem->TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipStrengthRule); });
  // Shared by both buttons; each handler keeps its own copy.
  auto effect = [this] {
    Ui().EnchanceAttr->PlayEffect();
    Swell(Ui().EquipInfoItem->figure->Object());
  };
  Ui().StrengthBtn->Init("强化",
                         [this, effect] { GetSystem<IEquipSystem>()->EquipLevelUp(item_->Id, effect).Forget(); });
  Ui().QuickStrengthBtn->Init(
      "一键强化", [this, effect] { GetSystem<IEquipSystem>()->EquipQuickLevelUp(item_->Id, effect).Forget(); });
}

void EquipStrengthView::Draw() {
  const IEquipSystem& system = *GetSystem<IEquipSystem>();
  const auto& row = item_->GetCfg();
  int32_t level = item_->StrengthLevel();
  Ui().EquipInfoItem->RefreshView(*item_);
  Ui().txtLevel->text = fmt::format("+{}", level);
  // The limit depends on quality and step, so the same level can fill the bar of one piece and not
  // of another.
  Ui().ProcessBar->Set(level, system.GetEquipLevelLimit(row.Quality, row.Step));
  // Compares the attack at this level with the next, such as +7 with +8. At the limit "Max" stands
  // in, and the value of the next level isn't asked for.
  Ui().EnchanceAttr->Set(
      AttrName(Cfg::Role::AttrType::Attack), ToHumanReadable(item_->GetMainAttrStrengthValue(level)),
      system.EquipLevelIsLimit(item_->Id) ? "Max" : ToHumanReadable(item_->GetMainAttrStrengthValue(level + 1)), true);
  ShowCost(*Ui().CostRoot, system.GetEquipLevelUpCostItems(*item_));
}

}  // namespace App::Runtime::View
