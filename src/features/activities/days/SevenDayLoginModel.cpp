/*
 * Holds the player's login reward record and finds the table rows that belong to it. Each server
 * message replaces the whole record, and comparing the old one with the new decides which events
 * are sent.
 */
#include "features/activities/days/SevenDayLoginModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/events.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void SevenDayLoginModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::SevenDayLoginDataResponse>(
      [this](const auto& reply) { UpdateData(reply.model()); }));
}

void SevenDayLoginModel::UpdateData(const Protobuf::SevenDayLoginDbModelPb& told) {
  // The new record is in place before any event goes out. After the first message there is no
  // older record to compare with, so only the general update event follows.
  auto before = std::exchange(record_, SevenDayLoginDbModel{.CurrentReceiveDay = told.current_receive_day(),
                                                            .IsTodayReceived = told.is_today_received(),
                                                            .LastLoginTime = told.last_login_time(),
                                                            .Round = told.round()});
  if (before && !before->IsTodayReceived && record_->IsTodayReceived) SendEvent<SevenDayLoginReceiveRewardEvent>();
  // A changed login time counts as a new day, so the popup may appear once more.
  if (before && before->LastLoginTime != record_->LastLoginTime) {
    popupAlreadyAppeared_ = false;
    SendEvent<SevenDayLoginEnterNewDayEvent>();
  }
  SendEvent<SevenDayLoginDataUpdateEvent>();
}

// Returns the rows of the player's round in table order, or none before the first server message.
// If the table ends at round 3, a player in round 5 gets the rows of round min(3, 5) = 3.
std::vector<const Cfg::SevenDayLoginCfg*> SevenDayLoginModel::GetCfgs() const {
  int32_t last = 0;  // the last round repeats for ever
  for (const auto& row : Rows().TbSevenDayLogin.DataList()) last = std::max(last, row.Round);
  std::vector<const Cfg::SevenDayLoginCfg*> days;
  for (const auto& row : Rows().TbSevenDayLogin.DataList())
    if (record_ && row.Round == std::min(last, record_->Round)) days.push_back(&row);
  return days;
}

// Looks only within the player's current round, and gives null if that round has no such day or
// there is no record yet.
const Cfg::SevenDayLoginCfg* SevenDayLoginModel::GetCfg(int32_t day) const {
  auto days = GetCfgs();
  auto found = std::ranges::find(days, day, &Cfg::SevenDayLoginCfg::Day);
  return found == days.end() ? nullptr : *found;
}

}  // namespace App::Runtime::Modules
