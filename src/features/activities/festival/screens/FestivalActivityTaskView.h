/*
 * Declares the task page and its rows. The view builds a FestivalActivityTaskItemData for each
 * task, and the recycling list passes it to an item component for drawing.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/InfoButton.h"

namespace Cfg {
struct FestivalActivityTaskCfg;
struct HeroBondCfg;
}  // namespace Cfg

namespace App::Runtime::View {

struct FestivalActivityTaskItemData {
  // Must be set before SetData, which dereferences it unchecked. It points to a table row that
  // this struct does not own.
  const Cfg::FestivalActivityTaskCfg* TaskCfg = nullptr;
  const Cfg::HeroBondCfg* TaskBondCfg = nullptr;  // null if the tables lack it
  // A reward can be claimed while ClaimCount is below FinishCount.
  int32_t FinishCount = 0, ClaimCount = 0;
  std::function<void()> OnClaim;
};

/// A bond to form, and the reward for each time.
class FestivalActivityTaskItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> title, desc;
  Engine::Ref<Engine::SceneObject> itemRewardsRoot;
  Engine::Ref<GeneralButton> claimBtn;
  Engine::Ref<Engine::Image> bondIcon, headerBg, contentBg;

  void SetData(const FestivalActivityTaskItemData& data);
};
// Boost.Describe knows only the members listed here, so a new field has to be added to the list as
// well.
BOOST_DESCRIBE_STRUCT(FestivalActivityTaskItem, (),
                      (title, desc, itemRewardsRoot, claimBtn, bondIcon, headerBg, contentBg))

struct FestivalActivityTaskViewController : UIController {
  Engine::Ref<InfoButton> IntroBtn;
  Engine::Ref<Engine::Text> Title;
  Engine::Ref<Engine::Image> TitleBg;
  Engine::Ref<Engine::RecyclingList> TaskListAdapter;
};
BOOST_DESCRIBE_STRUCT(FestivalActivityTaskViewController, (UIController), (IntroBtn, Title, TitleBg, TaskListAdapter))

/// The page of a festival that lists its tasks.
class FestivalActivityTaskView : public Screen<FestivalActivityTaskViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // False starts the list afresh when the page is shown; true is for updates while it is open.
  void RefreshTaskList(bool keepPosition);
};

}  // namespace App::Runtime::View
