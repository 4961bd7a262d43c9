#include "features/AllFeatures.h"
#include "features/activities/days/SevenDayCelebrationModel.h"
#include "features/activities/days/SevenDayCelebrationSystem.h"
#include "features/activities/days/SevenDayLoginModel.h"
#include "features/activities/days/SevenDayLoginSystem.h"
#include "features/activities/days/screens/SevenDayCelebrationView.h"
#include "features/activities/days/screens/SevenDayLoginView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddDays(GameParts& game) {
  game.Model<ISevenDayCelebrationModel, SevenDayCelebrationModel>();
  game.Model<ISevenDayLoginModel, SevenDayLoginModel>();
  game.System<ISevenDayCelebrationSystem, SevenDayCelebrationSystem>();
  game.System<ISevenDayLoginSystem, SevenDayLoginSystem>();
  game.Screen<SevenDayCelebrationView>("SevenDayCelebrationView");
  game.Screen<SevenDayLoginView>("SevenDayLoginView");
  game.Widgets<SevenDayCelebrationDayItem, SevenDayCelebrationNodeItem, SevenDayCelebrationWelfareItem>();
}

}  // namespace App::Runtime
