/*
 * Declares the celebration screen and the references to its widgets. The screen keeps only which
 * celebration, day and tab it shows. Progress and claims stay in the model and are read again at
 * each refresh.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "features/activities/days/screens/CelebrationItems.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

// The widgets that the screen reaches through Ui().
struct SevenDayCelebrationViewController : UIController {
  Engine::Ref<GeneralResBar> ResBar;
  Engine::Ref<Engine::Text> Desc1, Desc11, Desc2, Desc22, BigRewardName, ProcessValue, txtActivityTime;
  Engine::Ref<Engine::Image> DescImage, Bg;
  Engine::Ref<Engine::SkeletonGraphic> BigReward;
  Engine::Ref<Engine::Button> BigRewardPreviewBtn;
  Engine::Ref<Engine::SceneObject> ProcessBarBg, ProcessBarFg, NodeItemList;
  Engine::Ref<Engine::RecyclingList> DaysListAdapter, TaskListAdapter, WelfareListAdapter;
  Engine::Ref<GeneralTagToggles> TagToggles;
  Engine::Ref<GeneralBack> BackBtn;
  // The type is written with its namespace because the field has the same name, which would
  // otherwise change its meaning within the struct.
  Engine::Ref<View::Countdown> Countdown;
};
// Makes the fields visible to reflection by name. A field added above has to be added here too, or
// code that walks the description won't see it.
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationViewController, (UIController),
                      (ResBar, Desc1, Desc11, Desc2, Desc22, BigRewardName, ProcessValue, txtActivityTime, DescImage,
                       Bg, BigReward, BigRewardPreviewBtn, ProcessBarBg, ProcessBarFg, NodeItemList, DaysListAdapter,
                       TaskListAdapter, WelfareListAdapter, TagToggles, BackBtn, Countdown))

/// The current celebration: tasks and packages for each of its days, and the progress towards the prizes above them.
class SevenDayCelebrationView : public Screen<SevenDayCelebrationViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Null if the table has no row for celebrationId_, so callers have to check.
  const Cfg::SevenCelebrationDataCfg* Row() const;
  void ShowTab(bool isTasks);
  void RefreshHeader(const Cfg::SevenCelebrationDataCfg& row);
  void RefreshNodes();
  void RefreshDays();
  void SelectDay(int32_t day);
  // keepPosition is true when the same rows are updated, and false when the day or the tab
  // changes.
  void RefreshLists(bool keepPosition);
  void RefreshTasks(bool keepPosition);
  void RefreshWelfare(bool keepPosition);
  void OnNewDay();

  // Days count from 1. curDay_ follows the model and decides which days are locked, while
  // selectDay_ is the player's choice. They are equal when the screen opens and may then differ.
  int32_t celebrationId_ = 0, curDay_ = 0, selectDay_ = 0;
  bool isTasks_ = true;
};

}  // namespace App::Runtime::View
