/*
 * Fills the ranking list and, for the player's own place, the rank, the rewards and the claim
 * button.
 */
#include "ui/kit/RankRewardPanel.h"

#include "game/core/text/Text.h"

namespace App::Runtime::View {

void RankRewardPanel::Set(std::vector<DragonRewardItem> rows, const Modules::RankReward& own,
                          std::function<void()> claim) {
  adapter->SetItems(std::move(rows), true);
  // Claiming needs both a rank from 1 and rewards. Rank 0 with rewards shows them, but leaves the
  // button inactive.
  bool hasReward = !own.Rewards.empty(), hasWon = own.Rank >= 1 && hasReward, isReceived = hasWon && own.IsReceived;
  SelfRank->text = own.Rank >= 1 ? std::to_string(own.Rank) : Text("无");
  ReceiveBtn->Init(isReceived ? "已领取" : "领取", std::move(claim));
  if (isReceived)
    ReceiveBtn->SetGrey(true);
  else
    ReceiveBtn->SetInteractable(hasWon);
  NotReward->SetActive(!hasReward);
  RewardsRoot->SetActive(hasReward);
  ShowItems(*RewardsRoot, own.Rewards);
}

}  // namespace App::Runtime::View
