#pragma once
#include "game/interfaces/items/RankReward.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

/// The body of a screen of rank rewards: what each rank wins, and what the player has won with his own.
class RankRewardPanel : public Engine::Component {
 public:
  Engine::Ref<DragonRewardViewListAdapter> adapter;
  Engine::Ref<GeneralButton> ReceiveBtn;
  Engine::Ref<Engine::Text> SelfRank;
  Engine::Ref<Engine::SceneObject> RewardsRoot, NotReward;

  /// `claim` is also called for a tap on a reward that was claimed already.
  void Set(std::vector<DragonRewardItem> rows, const Modules::RankReward& own, std::function<void()> claim);
};
BOOST_DESCRIBE_STRUCT(RankRewardPanel, (), (adapter, ReceiveBtn, SelfRank, RewardsRoot, NotReward))

}  // namespace App::Runtime::View
