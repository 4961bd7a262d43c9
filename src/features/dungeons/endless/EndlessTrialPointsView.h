/*
 * Declares the screen of point rewards and the cell that its list repeats. Cells get a row id only
 * and store no points themselves, so they have to be set again when the points change.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// One reward for points. Its bar starts at the previous reward.
class EndlessTrialPointsItem : public Engine::Component, public GameController {
 public:
  // The first shows the points this reward needs, the second the player's total.
  Engine::Ref<Engine::Text> txtPoint, txtPoint1;
  Engine::Ref<GeneralProgressBar> Slider;
  // PointGo shows once the reward is reached, PointGo1 and Lock until then.
  Engine::Ref<Engine::SceneObject> PointGo, PointGo1, HandGo, RewardsRoot, Lock;
  Engine::Ref<Engine::Image> bg;
  // The backgrounds for a reached and an unreached reward.
  Engine::SpriteRef bgOpen, bgLock;

  void Set(int32_t step);
};
BOOST_DESCRIBE_STRUCT(EndlessTrialPointsItem, (),
                      (txtPoint, txtPoint1, Slider, PointGo, PointGo1, HandGo, RewardsRoot, Lock, bg, bgOpen, bgLock))

struct EndlessTrialPointsViewController : UIController {
  Engine::Ref<Engine::RecyclingList> EndlessTrialPointsViewListAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<GeneralBack> btnBack;
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralButton> btnClaim;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialPointsViewController, (UIController),
                      (EndlessTrialPointsViewListAdapter, dungeonCommonTitle, btnBack, resBar, btnClaim))

/// The rewards for points, which are never reset.
class EndlessTrialPointsView : public Screen<EndlessTrialPointsViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // True asks the list to stay where the player scrolled it; false moves it to the last reward
  // reached.
  void RefreshUI(bool keepPosition);
};

}  // namespace App::Runtime::View
