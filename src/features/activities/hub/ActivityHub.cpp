#include "features/AllFeatures.h"
#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "features/activities/hub/OpActivityAccruedRechargeSystem.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "features/activities/hub/OpActivityCuriosaSystem.h"
#include "features/activities/hub/OpActivityRechargeDayModel.h"
#include "features/activities/hub/OpActivityRechargeDaySystem.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "features/activities/hub/OpActivityVitalitySystem.h"
#include "features/activities/hub/OperationActivityModel.h"
#include "features/activities/hub/OperationActivitySystem.h"
#include "features/activities/hub/screens/AccruedRechargeView.h"
#include "features/activities/hub/screens/ActivityVitalityView.h"
#include "features/activities/hub/screens/CuriosaExchangeView.h"
#include "features/activities/hub/screens/CuriosaView.h"
#include "features/activities/hub/screens/OperationActivityView.h"
#include "features/activities/hub/screens/RechargeDayView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddActivityHub(GameParts& game) {
  game.Model<IOperationActivityModel, OperationActivityModel>();
  game.Model<OpActivityVitalityModel>();
  game.Model<OpActivityRechargeDayModel>();
  game.Model<OpActivityAccruedRechargeModel>();
  game.Model<OpActivityCuriosaModel>();
  game.System<IOperationActivitySystem, OperationActivitySystem>();
  game.System<IOpActivityVitalitySystem, OpActivityVitalitySystem>();
  game.System<IOpActivityRechargeDaySystem, OpActivityRechargeDaySystem>();
  game.System<IOpActivityAccruedRechargeSystem, OpActivityAccruedRechargeSystem>();
  game.System<IOpActivityCuriosaSystem, OpActivityCuriosaSystem>();
  game.Screen<AccruedRechargeView>("AccruedRechargeView");
  game.Screen<ActivityVitalityView>("ActivityVitalityView");
  game.Screen<CuriosaExchangeView>("CuriosaExchangeView");
  game.Screen<CuriosaView>("CuriosaView");
  game.Screen<OperationActivityView>("OperationActivityView");
  game.Screen<RechargeDayView>("RechargeDayView");
  game.Widgets<DailyRewardItem, DailyRewardList, VitalityItem>();
}

}  // namespace App::Runtime
