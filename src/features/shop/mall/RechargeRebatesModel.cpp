/*
 * Works out from two server lists, purchases and claims, how much was spent in a rebate period and
 * whether the refund is still due. InitData replaces both lists, later updates replace one at a
 * time, and ClearData empties them. The queries keep no results: they look up the table row again
 * through RowOf and, where time matters, compare with the clock.
 */
#include "features/shop/mall/RechargeRebatesModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Activities.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/offers.pb.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

const Cfg::RechargeRebatesCfg* RechargeRebatesModel::RowOf(int32_t activityId) {
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  // Before the tables are loaded there is no row, which the queries turn into closed, zero or
  // false.
  if (!tables) return nullptr;
  return tables->RechargeRebates.GetOrDefault(activityId ? activityId : tables->Vertical->RechargeRebatesActivityID);
}

void RechargeRebatesModel::InitData(const Protobuf::GetRechargeRebatesDataResponse& data) {
  purchases_ = data.recharge_info_datas();
  claims_ = data.recharge_receive_info_datas();
}

void RechargeRebatesModel::ClearData() {
  purchases_.Clear();
  claims_.Clear();
}

std::pair<RechargeRebatesModel::DateTime, RechargeRebatesModel::DateTime> RechargeRebatesModel::GetActivityTime(
    int32_t activityId) const {
  const auto* row = RowOf(activityId);
  if (!row) return {};
  auto moment = [](const Cfg::ActivityOpenType::WorldDay& day) {
    return TimeUtil::GetDateTime(day.Year, day.Month, day.Day, day.Hour, day.Minute, day.Second);
  };
  return {moment(row->StartTime), moment(row->EndTime)};
}

bool RechargeRebatesModel::ActivityIsOpen(int32_t activityId) const {
  auto [start, end] = GetActivityTime(activityId);
  double now = TimeUtil::CurrentUnixTime();
  // The row is checked as well, since GetActivityTime returns two default moments for an unknown
  // activity. Both bounds belong to the period.
  return RowOf(activityId) && start.ToUnixTime() <= now && now <= end.ToUnixTime();
}

int32_t RechargeRebatesModel::GetRechargeCount(int32_t activityId) const {
  if (!RowOf(activityId)) return 0;
  auto [start, end] = GetActivityTime(activityId);
  int32_t sum = 0;
  // With a period from 1000 to 2000, amounts of 6 at 1000, 30 at 2000 and 98 at 2001 add up to 36.
  for (const auto& purchase : purchases_)
    if (purchase.rechareg_time() >= static_cast<int64_t>(start.ToUnixTime()) &&
        purchase.rechareg_time() <= static_cast<int64_t>(end.ToUnixTime()))
      sum += purchase.recharge_count();
  return sum;
}

bool RechargeRebatesModel::ActivityIsReceive(int32_t activityId) const {
  const auto* row = RowOf(activityId);
  // Claims are matched by the row's own ID, so that activity 0 finds the claim of the activity it
  // stands for.
  auto claim = std::ranges::find(claims_, row ? row->ID : 0, &Protobuf::RechargeReceiveInfoData::activity_id);
  return claim != claims_.end() && claim->is_received();
}

bool RechargeRebatesModel::ActivityIsCanReceive(int32_t activityId) const {
  return GetRechargeCount(activityId) > 0 && !ActivityIsReceive(activityId) &&
         TimeUtil::CurrentUnixTime() >= GetActivityTime(activityId).second.ToUnixTime();
}

bool RechargeRebatesModel::IsCanReceiveToCfg(int32_t activityId) const {
  const auto* row = RowOf(activityId);
  return row && row->IsCanReceive;
}

}  // namespace App::Runtime::Modules
