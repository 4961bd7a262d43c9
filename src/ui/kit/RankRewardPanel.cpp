#include "ui/kit/RankRewardPanel.h"

#include "game/core/text/Text.h"

namespace App::Runtime::View {

void RankRewardPanel::Set(std::vector<DragonRewardItem> rows, const Modules::RankReward& own,
                          std::function<void()> claim) {
  adapter->SetItems(std::move(rows), true);
  bool isRanked = own.Rank >= 1, hasReward = !own.Rewards.empty();
  SelfRank->text = isRanked ? std::to_string(own.Rank) : Text("无");
  ReceiveBtn->Init(own.IsReceived ? "已领取" : "领取", std::move(claim));
  ReceiveBtn->Object().SetActive(isRanked && hasReward);
  if (own.IsReceived)
    ReceiveBtn->SetGrey(true);
  else
    ReceiveBtn->SetInteractable(true);
  NotReward->SetActive(!hasReward);
  RewardsRoot->SetActive(hasReward);
  ShowItems(*RewardsRoot, own.Rewards);
}

}  // namespace App::Runtime::View
