/*
 * Shows the meals of the open activity, with their hours, claims left and a button. The view pairs
 * each config row with the player's data and a claim action, and the list hands each pair to a
 * VitalityItem. The state of a button depends on both the clock and the data, so the view
 * refreshes on both.
 */
#include "features/activities/hub/screens/ActivityVitalityView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/hub/IOpActivityVitalitySystem.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "rules/Calendar.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Utils::TimeUtil;

// Pads to two digits: five past nine gives 09:05.
static std::string LocalTime(int64_t time) {
  auto local = TimeUtil::ToLocalDateTime(static_cast<double>(time));
  return fmt::format("{:02}:{:02}", local.Hour(), local.Minute());
}

void VitalityItem::Set(const VitalityItemData& data) {
  const auto& row = *data.VitalityCfg;
  bool isReceived = data.VitalityData->IsReceived(row.ID);
  int32_t left = data.VitalityData->ReceiveLeftNum(row.ID);
  // Taken once, so the hours shown and the check for the button use the same moment.
  auto now = TimeUtil::CurrentUnixSeconds();
  auto hours = Rules::MealHours(row, now);
  title->text = Text(row.Name);
  // The last second within the hours is shown instead of the end: a meal that ends at 14:00 reads
  // 13:59.
  timeDesc->text = fmt::format("{}{}-{}", Text("领取时间："), LocalTime(hours.start), LocalTime(hours.end - 1));
  ShowSprite(*icon, FindSprite(isReceived ? row.IconAfter : row.IconBefore));
  ShowSprite(*bg, FindSprite(row.Bg));
  txtGetNow->text = Text("立即领取奖励");
  txtGetTimes->text = Text("剩余领取次数");
  // Today's claim counts as one more while it is unused: with 2 left over, this shows 3 before the
  // claim and 2 after it.
  receiveLeftNum->text = std::to_string(left + (isReceived ? 0 : 1));
  rewardItem->Object().SetActive(!row.Rewards.empty());
  // Just the first reward is shown; the check keeps index 0 from being read in an empty list.
  if (!row.Rewards.empty())
    rewardItem->Set({.ItemId = row.Rewards[0].Id, .ItemCount = row.Rewards[0].Num, .ShowReceived = isReceived});
  // The label offers today's claim first, then a catch-up claim while some are left over, and
  // reads as claimed after that.
  btn->Init(!isReceived ? "领取" : left > 0 ? "补领" : "已领取", data.ReceiveAction);
  btn->SetRedDotListener(fmt::format("{}/{}", RedDotPaths::OPERATION_ACTIVITY_VITALITY, row.ID));
  // Leftover claims are bound to the meal's hours as well, so a button may offer a claim and still
  // be disabled.
  btn->SetInteractable(hours.Contains(now) && (!isReceived || left > 0));
}

void ActivityVitalityView::OnCreate() {
  namespace Events = GameLogic::OperationActivity;
  WhileOpen<Events::RefreshVitalityStateEvent, Events::UpdateNewDayDataEvent, ClockStruckEvent>(
      *this, [this] { Refresh(); });  // red dots follow the clock, too
}

void ActivityVitalityView::Refresh() {
  std::vector<VitalityItemData> items;
  // With no activity open, the list is set to no items. The items keep plain pointers to the
  // record and the table row, which must stay alive as long as the list uses them.
  if (const auto* mine = GetModel<OpActivityVitalityModel>()->FindOpen())
    for (const auto& row : Rows().Vitality.DataList())
      items.push_back({.VitalityData = mine, .VitalityCfg = &row, .ReceiveAction = [this, id = row.ID] {
                         GetSystem<IOpActivityVitalitySystem>()->ReceiveVitality(id);
                       }});
  ListAdapter<VitalityItem, VitalityItemData>::On(*Ui().ItemsAdapter).SetItems(std::move(items), true);
}

}  // namespace App::Runtime::View
