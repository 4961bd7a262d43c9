/*
 * Declares the questionnaire screen, its controls and the cell for a single reward. The screen
 * shows one cell for each reward of the config row.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

// Sits on the children of rewardItemRoot, where the screen fetches it and calls Set for each
// reward.
class QuestionnaireRewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> item;
  Engine::Ref<Engine::Text> txtName;

  void Set(const Cfg::item::Simple& reward);
};
// Boost.Describe exposes just the members listed here to reflection, so a new reference has to be
// added to the list as well.
BOOST_DESCRIBE_STRUCT(QuestionnaireRewardItem, (), (item, txtName))

struct QuestionnaireViewController : UIController {
  Engine::Ref<Engine::Text> txtDesc;
  Engine::Ref<GeneralButton> generalButton;
  Engine::Ref<Engine::SceneObject> rewardItemRoot;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(QuestionnaireViewController, (UIController), (txtDesc, generalButton, rewardItemRoot, btnClose))

/// A questionnaire, which is answered in the players' group, and its reward.
class QuestionnaireView : public Screen<QuestionnaireViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Called by event and not from OnShow, so it works with a status that has already been stored.
  void Refresh();
};

}  // namespace App::Runtime::View
