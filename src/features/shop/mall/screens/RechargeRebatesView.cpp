/*
 * Fills the screen for the refund on purchases. OnCreate wires the buttons and writes the rules,
 * which don't change while the screen exists. Refresh reads the model anew for each showing and
 * after a reward has been received, and rewrites the dates, the count, the buttons and the reward
 * cells.
 */
#include "features/shop/mall/screens/RechargeRebatesView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "features/shop/mall/RechargeRebatesModel.h"
#include "features/shop/mall/RechargeRebatesSystem.h"
#include "game/core/GameEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;

// Begins with one empty line so that back() is valid from the first letter. "a\n\nb" gives "a", ""
// and "b", and an empty text gives one empty line.
static std::vector<std::string> Lines(const std::string& text) {
  std::vector<std::string> lines(1);
  for (char letter : text)
    if (letter == '\n')
      lines.emplace_back();
    else
      lines.back() += letter;
  return lines;
}

void RechargeRebatesView::OnCreate() {
  Ui().CloseBtn->SetClick([this] { Close(); });
  Ui().CertaionBtn->Init([this] { Close(); });
  Ui().ReceiveBtn->Init([this] { GetSystem<RechargeRebatesSystem>()->ReceiveReward(); });
  WhileOpen<GameLogic::ReceiveRechargeRebatesRewardEvent>(*this, [this] { Refresh(); });

  auto rules = Lines(Rows().Vertical->RechargeRebatesRule);
  for (auto [row, rule] : ShowEach(*Ui().ContentRoot, rules)) row.GetBelow<Engine::Text>(true)->text = Text(rule);
}

void RechargeRebatesView::Refresh() {
  const RechargeRebatesModel& model = *GetModel<RechargeRebatesModel>();
  auto [start, end] = model.GetActivityTime(0);
  Ui().ActivityDuration->text =
      Text("{0}.{1}.{2}一{3}.{4}.{5}", start.Year(), start.Month(), start.Day(), end.Year(), end.Month(), end.Day());
  Ui().RechargeText->text = std::to_string(model.GetRechargeCount(0));
  // Both conditions must hold to offer the claim. Exactly one of the two buttons is active, and
  // the other one merely closes the screen.
  bool canReceive = model.ActivityIsCanReceive(0) && model.IsCanReceiveToCfg(0);
  Ui().ReceiveBtn->Object().SetActive(canReceive);
  Ui().CertaionBtn->Object().SetActive(!canReceive);

  std::vector<GeneralItemData> cells;
  std::vector<int64_t> amounts;
  // Types without a config row are skipped in both lists at once, so amounts[i] belongs to
  // cells[i].
  for (auto type : {Cfg::ItemType::Gem, Cfg::ItemType::HeroRaffleTickets, Cfg::ItemType::VipExp})
    if (const auto* item = GetSystem<IItemSystem>()->GetCfg(type)) {
      cells.push_back({.ItemId = item->ID, .ItemCount = 1});
      amounts.push_back(GetSystem<RechargeRebatesSystem>()->GetRechargeRewardCount(type));
    }
  ShowItems(*Ui().RewardsRoot, cells);
  auto shown = ShownChildren(*Ui().RewardsRoot);
  // Replaces the count of 1 given above with the real amount. This needs one shown child for each
  // cell, in the same order.
  for (size_t i = 0; i < shown.size(); ++i)
    shown[i]->Get<GeneralItem>()->SetCountStr("X" + ToHumanReadable(amounts[i]));
}

}  // namespace App::Runtime::View
