#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/events.pb.h"

/// Rewards for seven days on which the player logs in, then the next round. A missed day only delays the rest.
namespace Backend {
namespace {

struct LoginDays {
  static constexpr std::string_view Record = "loginDays";
  int32_t round = 1, day = 1;  // of the next reward
  bool tookToday = false;
};
BOOST_DESCRIBE_STRUCT(LoginDays, (), (round, day, tookToday))

/// Null after the last day of a round. The last round in the table repeats.
const Cfg::SevenDayLoginCfg* RowOfDay(const Call& call) {
  const LoginDays& mine = call.My<LoginDays>();
  int32_t round = 0;
  for (const auto& row : call.tables.TbSevenDayLogin.DataList()) round = std::max(round, row.Round);
  return call.tables.TbSevenDayLogin.Get(std::min(round, mine.round), mine.day);
}

void Tell(Call& call) {
  const LoginDays& mine = call.My<LoginDays>();
  auto& told = *call.Reply<App::Protobuf::SevenDayLoginDataResponse>().mutable_model();
  told.set_current_receive_day(mine.day);
  told.set_is_today_received(mine.tookToday);
  told.set_last_login_time(call.My<Player>().dayStart);
  told.set_round(mine.round);
}

void Take(Call& call) {
  LoginDays& mine = call.My<LoginDays>();
  const auto* row = RowOfDay(call);
  call.Claim(mine.tookToday, row, {row ? row->Reward : Cfg::item::Simple{}});
  ++mine.day;
  Tell(call);
}

}  // namespace

void AddLoginDays(Features& all) {
  all.newDay.push_back([](Call& call) {
    LoginDays& mine = call.My<LoginDays>();
    mine.tookToday = false;
    if (!RowOfDay(call)) mine = {.round = mine.round + 1};
  });
  all.tell.push_back(Tell);
  all.tellDay.push_back(Tell);
  all.Add("api/v1/SevenDayLogin/ReceiveReward", Take);
  all.Add("api/v1/SevenDayLogin/EnterNewDay", Tell);  // any first request of a day has started the day already
}

}  // namespace Backend
