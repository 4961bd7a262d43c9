#include "features/AllFeatures.h"
#include "features/activities/small/QuestionnaireModel.h"
#include "features/activities/small/QuestionnaireSystem.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "features/activities/small/WxGameActivitySystem.h"
#include "features/activities/small/screens/QuestionnaireView.h"
#include "features/activities/small/screens/WxGameClubView.h"
#include "features/activities/small/screens/WxGameInviteFriendView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddSmallActivities(GameParts& game) {
  game.Model<IQuestionnaireModel, QuestionnaireModel>();
  game.Model<WxGameActivityModel>();
  game.System<IQuestionnaireSystem, QuestionnaireSystem>();
  game.System<IWxGameActivitySystem, WxGameActivitySystem>();
  game.Screen<QuestionnaireView>("QuestionnaireView");
  game.Screen<WxGameClubView>("WxGameClubView");
  game.Screen<WxGameInviteFriendView>("WxGameInviteFriendView");
  game.Widgets<QuestionnaireRewardItem>();
}

}  // namespace App::Runtime
