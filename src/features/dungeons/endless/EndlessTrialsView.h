/*
 * Declares the screen of the endless trials, the controller with its widgets, and the item that
 * its list repeats for each trial. The screen fills the controller's widgets through Ui(), and
 * hands each item just a trial's id, from which Set finds the rest.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace Cfg {
// Giving the underlying type lets OnSelect take the enum by value without including the config
// header.
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

/// A trial with the player's record, or with its unlock condition.
class EndlessTrialItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtTitle, txtProValue, txtLock, txtWave;
  Engine::Ref<Engine::SceneObject> lockGo;
  Engine::Ref<GeneralButton> btnChallenge;
  Engine::Ref<Engine::Image> bg;

  void Set(int32_t trial);
};
// Code that goes through the description sees only the members listed here, so a new widget has to
// be added to the class and to this list.
BOOST_DESCRIBE_STRUCT(EndlessTrialItem, (), (txtTitle, txtProValue, txtLock, txtWave, lockGo, btnChallenge, bg))

struct EndlessTrialsViewController : UIController {
  Engine::Ref<GeneralBack> btnBack;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<Engine::RecyclingList> EndlessTrialsViewListAdapter;
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<Engine::Text> txtTime, txtTitle;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsViewController, (UIController),
                      (btnBack, dungeonCommonTitle, EndlessTrialsViewListAdapter, resBar, txtTime, txtTitle))

/// The list of the endless trials.
class EndlessTrialsView : public Screen<EndlessTrialsViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ShowTrials();
  void ShowTime();
  // Static, as it needs nothing of the screen and serves as the callback of the tabs.
  static void OnSelect(Cfg::FeatureType type);
};

}  // namespace App::Runtime::View
