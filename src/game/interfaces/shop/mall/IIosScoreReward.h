#pragma once

namespace App::Protobuf {
class IosScoreRewardInfoData;
}

namespace App::Runtime::Modules {

/// The reward for rating the game in its store.
class IIosScoreReward {
 public:
  virtual ~IIosScoreReward() = default;
  /// Null while there is no such activity.
  virtual const Protobuf::IosScoreRewardInfoData* GetIosScoreRewardInfoData() const = 0;
  /// Reports to the server that the player has rated the game.
  virtual void SetScoreIosScoreReward() = 0;
  /// Claims the reward.
  virtual void ReceiveIosScoreReward() = 0;
  /// Whether its popup is open.
  bool IsShowIosScoreRewardView = false;
};

/// The server has sent the state of the rating.
struct RefreshIosScoreRewardEvent {};

}  // namespace App::Runtime::Modules
