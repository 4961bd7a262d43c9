#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Activities.h"
#include "game/activities.pb.h"
#include "game/activity_records.pb.h"

/// Meals at certain hours of each day. A missed meal is saved for the next time.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::VitalityCfg;

struct Meals {
  static constexpr std::string_view Record = "meals";
  int64_t day = 0;               // the day that `taken` belongs to
  std::vector<int32_t> taken;    // today
  std::map<int32_t, int> saved;  // from former days, by meal
};
BOOST_DESCRIBE_STRUCT(Meals, (), (day, taken, saved))

void BeginMeals(Call& call, const Cfg::OperationActivityCfg&) { call.My<Meals>() = {.day = DayNumber(call.now)}; }

void BeginMealsOfDay(Call& call) {
  Meals& mine = call.My<Meals>();
  int64_t days = DayNumber(call.now) - std::exchange(mine.day, DayNumber(call.now));
  for (const VitalityCfg& row : call.tables.Vitality.DataList()) {
    int64_t missed = std::max<int64_t>(days - Contains(mine.taken, row.ID), 0),
            most = call.tables.Vertical->OpActivityVitalityMAxStoreTimes;
    mine.saved[row.ID] = static_cast<int>(std::min(mine.saved[row.ID] + missed, most));
  }
  mine.taken.clear();
}

/// Fills in either of two messages, which have the same fields.
template <class Message>
void TellMeals(const Call& call, Message& message) {
  const Meals& mine = call.My<Meals>();
  for (int32_t id : mine.taken) message.add_received_vitality_ids(id);
  for (auto [id, left] : mine.saved) {
    auto& saved = *message.add_receive_datas();
    saved.set_vitality_id(id);
    saved.set_left_num(left);
  }
}

void TakeMeal(Call& call) {
  const auto& request = call.Get<G::ReceiveActivityVitalityRequest>();
  OpenActivity(call, request.op_activity_id(), Cfg::OperationActivityType::VitalityType);
  const VitalityCfg& row = NeedRow(call.tables.Vitality, request.vitality_id(), "There is no such meal.");
  Meals& mine = call.My<Meals>();
  int& saved = mine.saved[row.ID];
  if (saved > 0 && std::erase(mine.taken, row.ID)) --saved;  // today's was claimed already, so this is a saved one
  call.Claim(mine.taken, row.ID, Rules::MealHours(row, call.now).Contains(call.now), row.Rewards);
  TellMeals(call, call.Reply<G::ReceiveActivityVitalityResponse>());
}

}  // namespace

void AddVitality(Features& all) {
  all.activities[Cfg::OperationActivityType::VitalityType] = {
      .begin = BeginMeals, .tell = [](Call& call, const auto&, G::OperationActivityData& told) {
        TellMeals(call, *told.mutable_vitality());
      }};
  all.newDay.push_back(BeginMealsOfDay);
  all.Add("api/v1/operationActivity/ReceiveVitality", TakeMeal);
}

}  // namespace Backend
