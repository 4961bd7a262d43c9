/*
 * Registers the models, systems, screens and the reward widget of the questionnaire and mini-game
 * activities with the game. It also ties the questionnaire's red dot to a rule that reads the
 * model and the feature lock.
 */
#include "config/FeatureType.h"
#include "features/activities/small/QuestionnaireModel.h"
#include "features/activities/small/QuestionnaireSystem.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "features/activities/small/WxGameActivitySystem.h"
#include "features/activities/small/screens/QuestionnaireView.h"
#include "features/activities/small/screens/WxGameClubView.h"
#include "features/activities/small/screens/WxGameInviteFriendView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

// The dot shows only while a reward waits to be claimed: the default questionnaire must be
// Completed, and the feature unlocked. A missing model counts as no reward, and the null check
// must stay first for that.
bool HasQuestionnaireReward(const RedDotRule::Game& game) {
  IQuestionnaireModel* model = game.GetModel<IQuestionnaireModel>();
  return model && model->GetStatus(model->DefaultQuestionnaireId()) == QuestionnaireStatus::Completed &&
         game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Questionnaire);
}

}  // namespace

void AddSmallActivities(GameParts& game) {
  // Registered under its interface, which is the type that the rule above and the other users ask
  // for. WxGameActivityModel has no interface and is found by its own class.
  game.Model<IQuestionnaireModel, QuestionnaireModel>();
  game.Model<WxGameActivityModel>();
  game.System<IQuestionnaireSystem, QuestionnaireSystem>();
  game.System<IWxGameActivitySystem, WxGameActivitySystem>();
  game.Screen<QuestionnaireView>("QuestionnaireView");
  game.Screen<WxGameClubView>("WxGameClubView");
  game.Screen<WxGameInviteFriendView>("WxGameInviteFriendView");
  game.Widgets<QuestionnaireRewardItem>();

  // The rule is tied to the event that the model sends after storing new statuses.
  game.RedDot(On<RefreshQuestionnaireEvent>({{QUESTIONNAIRE_RECEIVE, HasQuestionnaireReward}}));
}

}  // namespace App::Runtime
