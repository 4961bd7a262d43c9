/*
 * Joins the tutorial to the game in a single call: both models and both systems are entered under
 * their interfaces, which is how other code asks for them, and the two screens under the names
 * they are opened by.
 */
#include "features/tutorial/GuideTempModel.h"
#include "features/tutorial/GuideTempSystem.h"
#include "features/tutorial/screens/GuideTaskView.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "features/tutorial/tasks/GuideTaskModel.h"
#include "features/tutorial/tasks/GuideTaskSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddTutorial(GameParts& game) {
  game.Model<IGuideTempModel, GuideTempModel>();
  game.Model<IGuideTaskModel, GuideTaskModel>();
  game.System<IGuideTempSystem, GuideTempSystem>();
  game.System<IGuideTaskSystem, GuideTaskSystem>();
  game.Screen<GuideTaskView>("GuideTaskView");
  game.Screen<GuideTempView>("GuideTempView");
}

}  // namespace App::Runtime
