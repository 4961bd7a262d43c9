/*
 * Shows the prizes of the chosen stage and lets the player claim his own. A tab sets currentStage_
 * and redraws; the list comes from the config tables, while the button and the won items come from
 * the model. Claiming goes through the system, which sends an event once the data has been
 * reloaded, and that event redraws the screen. Between redraws just the countdown is updated, once
 * a second.
 */
#include "features/dungeons/hunt/PeakHuntRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "features/dungeons/hunt/PeakHuntEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/hunt/IPeakHuntSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

using namespace Modules;
using Protobuf::EPeakHuntStage;
using enum Protobuf::EPeakHuntStage;
using Protobuf::EPeakHuntStageState;

static std::vector<PeakHuntRewardItem> RewardsOf(EPeakHuntStage stage) {
  const auto& tables = Rows();
  std::vector<PeakHuntRewardItem> items;
  auto add = [&](const auto& table) {
    // The finals row with this id stands for no single place, so it keeps its name instead of a
    // badge.
    constexpr int32_t everybodyElse = 5;
    for (const auto& row : table.DataList())
      items.push_back({row.Rewards, row.Name, row.Id, stage == FINALS && row.Id != everybodyElse});
  };
  if (stage == PRE_SELECTION) add(tables.PeakHuntPreSelectionReward);
  if (stage == ROUND_OF_16) add(tables.PeakHuntRoundOf16Reward);
  if (stage == ROUND_OF_8) add(tables.PeakHuntRoundOf8Reward);
  if (stage == SEMI_FINALS) add(tables.PeakHuntSemiFinalsReward);
  if (stage == FINALS) add(tables.PeakHuntFinalsReward);
  return items;
}

void PeakHuntRewardRow::Set(const PeakHuntRewardItem& item) {
  name->text = Text(item.Name);
  // There are badges for ranks 1 to 4 only, so a higher rank falls back to its name. A finals row
  // of rank 2 shows Two without a name, and rank 4 shows imgRank with its number.
  name->Object().SetActive(!item.IsShowRank || item.Rank > 4);
  txtRank->text = std::to_string(item.Rank);
  ShowOnly(item.IsShowRank ? item.Rank : 0, {One, Two, Three, imgRank});
  ShowItems(*Rewards, item.RewardItems);
}

void PeakHuntRewardView::OnCreate() {
  // The callback ignores tabs being switched off, so one change of tab causes one redraw.
  Ui().ToggleGroup->Init([this](EPeakHuntStage stage) {
    currentStage_ = stage;
    Refresh();
  });
  WhileOpen<PeakHuntRewardRefreshViewEvent>(*this, [this] { Refresh(); });
  EachSecond(*this, [this] { ShowTime(); });
}

void PeakHuntRewardView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  // With FINALS as the last stage no tab up to it is locked. The mark is set without a callback,
  // hence the explicit Refresh below.
  Ui().ToggleGroup->Show(currentStage_, FINALS);
  for (auto* item : Ui().ToggleGroup->Items())
    item->redDotListener->UpdateListener(
        fmt::format("{}/{}", RedDotPaths::PEAKHUNT_REWARD, Engine::EnumName(item->Stage)));
  Refresh();
}

void PeakHuntRewardView::Refresh() {
  const auto& model = *GetModel<IPeakHuntModel>();
  const auto* own = model.GetPeakHuntStageItemByStage(currentStage_);
  // A null entry means neither received nor won.
  bool isReceived = own && own->is_received_reward(), hasReward = own && !own->my_rewards().empty();
  ListAdapter<PeakHuntRewardRow, PeakHuntRewardItem>::On(*Ui().adapter).SetItems(RewardsOf(currentStage_));
  // The stage is read at the tap, so the request is for the tab that is open then.
  Ui().ReceiveBtn->Init(isReceived ? "已领取" : "领取",
                        [this] { GetSystem<IPeakHuntSystem>()->GetPeakHuntRewardRequest(currentStage_).Forget(); });
  Ui().ReceiveBtn->SetInteractable(hasReward && !isReceived);
  bool isSettling = model.GetPeakHuntStageState(currentStage_) == EPeakHuntStageState::RemainingSettlementTime;
  // Exactly one of the three is visible: the won items, the countdown while results are being
  // settled, or the note that there is no reward.
  Ui().timeGo->SetActive(!hasReward && isSettling);
  Ui().NotReward->SetActive(!hasReward && !isSettling);
  Ui().RewardsRoot->SetActive(hasReward);
  // The count is 0 without a reward, so the loop below never touches a null entry.
  auto cells = ShowChildren(*Ui().RewardsRoot, hasReward ? own->my_rewards_size() : 0);
  for (size_t i = 0; i < cells.size(); ++i) {
    const auto& won = own->my_rewards(static_cast<int>(i));
    cells[i]->Get<GeneralItem>()->Set({.ItemId = won.id(), .ItemCount = won.num(), .ShowReceived = isReceived});
  }
  // Fills in the time of the new stage at once instead of leaving the old one until the next tick.
  ShowTime();
}

void PeakHuntRewardView::ShowTime() {
  Ui().txtTime->text = GetModel<IPeakHuntModel>()->GetStageTimeStatus(currentStage_).second;
}

}  // namespace App::Runtime::View
