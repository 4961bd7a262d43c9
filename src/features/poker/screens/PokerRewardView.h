#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

/// The reward for a range of ranks in the tournament.
struct PokerChampRewardItem : DragonRewardItem {
  float RewardRate = 0;  // percent of the pool
};

class PokerChampRewardRow : public DragonRewardRow {
 public:
  Engine::Ref<Engine::Text> txtDesc;
  void Set(const PokerChampRewardItem& data);
};
BOOST_DESCRIBE_STRUCT(PokerChampRewardRow, (DragonRewardRow), (txtDesc))

using PokerChampRewardViewListAdapter = ListAdapter<PokerChampRewardRow, PokerChampRewardItem>;

struct PokerRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<GeneralButton> ReceiveBtn;
  Engine::Ref<Engine::Text> SelfRank, txtEnd;
  Engine::Ref<Countdown> txtTime;
  Engine::Ref<Engine::SceneObject> RewardsRoot, NotReward;
  Engine::Ref<Engine::RecyclingList> adapter;
};
BOOST_DESCRIBE_STRUCT(PokerRewardViewController, (UIController),
                      (resBar, generalBack, title, ReceiveBtn, SelfRank, txtEnd, txtTime, RewardsRoot, NotReward,
                       adapter))

/// The daily rewards for each rank, and the player's own reward for the previous day.
class PokerRewardView : public Screen<PokerRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

  struct Won {
    int32_t rank = 0;  // below 1 if there is none
    const std::vector<Cfg::item::Simple>& rewards;
    int64_t nextTime = 0;
    bool isReceived = false;  // only the tournament's button says so
  };
  virtual Won GetWon() const;
  virtual void Receive();
  virtual void ShowRows();
  virtual std::string_view Title() const { return "每日排名奖励"; }
  virtual std::string_view RedDot() const;

 private:
  void Refresh();
};

/// The same for the tournament, where ranks also get a share of the pool.
class PokerChampRewardView : public PokerRewardView {
 protected:
  Won GetWon() const override;
  void Receive() override;
  void ShowRows() override;
  std::string_view Title() const override { return "排名奖励"; }
  std::string_view RedDot() const override;
};

}  // namespace App::Runtime::View
