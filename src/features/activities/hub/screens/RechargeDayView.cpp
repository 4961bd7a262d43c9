/*
 * Fills a list with one row for each entry of the RechargeDay table and rebuilds it when a claim
 * or red dot event arrives. Days and status come from the recharge day system; ToRow turns them
 * into a row, and FillList sorts the rows and hands them to the list.
 */
#include "features/activities/hub/screens/RechargeDayView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/hub/IOpActivityRechargeDaySystem.h"
#include "features/activities/hub/OpActivityRechargeDayModel.h"
#include "features/activities/hub/screens/RechargeRewards.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::View {

using namespace Modules;

namespace Events = GameLogic::OperationActivity;

void RechargeDayView::OnCreate() {
  WhileOpen<Events::ReceiveRechargeDayRewardEvent, RechargeDayRedDotEvent>(*this, [this] { Refresh(); });
}

void RechargeDayView::Refresh() {
  const IOpActivityRechargeDaySystem& system = *GetSystem<IOpActivityRechargeDaySystem>();
  std::vector<GiftPackItemViewModel> rows;
  // An id of zero means that no such activity is open. The rows then stay empty, and FillList
  // still runs so that old rows don't remain.
  if (int32_t activity = GetModel<OpActivityRechargeDayModel>()->OpenId())
    for (const auto& row : Rows().RechargeDay.DataList())
      rows.push_back(ToRow({row.Id, system.GetRechargeDays(activity), row.RechargeDay,
                            system.GetRechargeDayStatus(activity, row), row.Rewards},
                           Text("累计充值{0}天", row.RechargeDay), RedDotPaths::OPERATION_ACTIVITY_RECHARGE_DAY,
                           [this, activity, id = row.Id] {
                             // Both ids are captured by value, because the button is pressed long
                             // after the loop has ended. The list is not changed here; the events
                             // registered in OnCreate do that.
                             GetSystem<IOpActivityRechargeDaySystem>()->ReceiveRechargeDayReward(activity, id);
                           }));
  FillList(*Ui().GiftPackList, std::move(rows));
}

}  // namespace App::Runtime::View
