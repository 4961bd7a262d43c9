#pragma once
#include "features/dungeons/hunt/PeakHuntStageToggles.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// The reward for a place in a stage.
struct PeakHuntRewardItem {
  std::vector<Cfg::item::Simple> RewardItems;
  std::string Name;
  int32_t Rank = 0;
  bool IsShowRank = false;  // shows a badge with the rank instead of the name
};

class PeakHuntRewardRow : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> name, txtRank;
  Engine::Ref<Engine::SceneObject> Rewards, One, Two, Three, imgRank;

  void Set(const PeakHuntRewardItem& item);
};
BOOST_DESCRIBE_STRUCT(PeakHuntRewardRow, (), (name, txtRank, Rewards, One, Two, Three, imgRank))

struct PeakHuntRewardViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<PeakHuntStageToggles> ToggleGroup;
  Engine::Ref<Engine::RecyclingList> adapter;
  Engine::Ref<GeneralButton> ReceiveBtn;
  Engine::Ref<Engine::SceneObject> RewardsRoot, NotReward, timeGo;
  Engine::Ref<Engine::Text> txtTime;
};
BOOST_DESCRIBE_STRUCT(PeakHuntRewardViewController, (UIController),
                      (generalBack, ToggleGroup, adapter, ReceiveBtn, RewardsRoot, NotReward, timeGo, txtTime))

/// The rewards for each place of each stage, and the player's own reward.
class PeakHuntRewardView : public Screen<PeakHuntRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void ShowTime();

  Protobuf::EPeakHuntStage currentStage_{};
};

}  // namespace App::Runtime::View
