/*
 * Decides whether features are open, and records which ones were shown and rewarded. Holds asks
 * the function registered for a condition's type, IsOpen combines the conditions of a feature, and
 * both the reward claim and the guarded Features::Add rest on IsOpen. Openness itself isn't
 * stored: it is worked out anew at each check.
 */
#include "Unlocks.h"

#include "Backend.h"
#include "Features.h"
#include "config/FeatureType.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "game/endless_trials.pb.h"
#include "rules/Unlocks.h"

/// Features that unlock as the player progresses: which ones he has been shown, and the gifts for them.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Unlock {
  bool rewarded = false, shown = false;
};
BOOST_DESCRIBE_STRUCT(Unlock, (), (rewarded, shown))

struct Unlocks {
  static constexpr std::string_view Record = "unlocks";
  std::map<int32_t, Unlock> features;  // by type
};
BOOST_DESCRIBE_STRUCT(Unlocks, (), (features))

void Tell(Call& call, int32_t type) {
  const Unlock& state = call.My<Unlocks>().features[type];
  auto& feature = *call.Reply<G::FeatureDataResponse>().add_list();
  feature.set_feature_type(type);
  feature.set_is_received_unlock_reward(state.rewarded);
  feature.set_is_appeared_unlock_popup(state.shown);
}

void Show(Call& call) {
  int32_t type = call.Get<G::FeatureAppearUnlockPopupRequest>().feature_type();
  // Checked first, so that an unknown type leaves no entry in the player's record.
  if (!call.tables.TbFeature.GetOrDefault(static_cast<Cfg::FeatureType>(type)))
    throw Refusal("There is no such feature.");
  call.My<Unlocks>().features[type].shown = true;
  Tell(call, type);
}

void TakeReward(Call& call) {
  int32_t type = call.Get<G::FeatureReceiveUnlockRewardRequest>().feature_type();
  auto feature = static_cast<Cfg::FeatureType>(type);
  if (!IsOpen(call, feature)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  // IsOpen is false for a type without a row, so the row fetched here exists.
  call.Claim(call.My<Unlocks>().features[type].rewarded, true, call.tables.TbFeature.Get(feature).UnlockRewards);
  Tell(call, type);
}

}  // namespace

bool Holds(const Call& call, const Cfg::UnlockCondition& condition) {
  // A condition whose type has no registered function counts as unmet, so a feature that needs it
  // stays closed.
  auto reached = call.features.unlocks.find(condition.GetTypeId());
  return reached != call.features.unlocks.end() && Rules::Holds(condition, reached->second(call, condition));
}

bool IsOpen(const Call& call, Cfg::FeatureType feature) {
  const auto* row = call.tables.TbFeature.GetOrDefault(feature);
  // A row without conditions is open, since all_of holds for an empty range.
  return row && AllHold(call, row->UnlockConditions);
}

void Features::Add(const std::string& path, Cfg::FeatureType feature, Step run) {
  // The check is made at each request, not on registration, as the answer depends on the player.
  Add(path, [feature, run = std::move(run)](Call& call) {
    if (!IsOpen(call, feature)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
    run(call);
  });
}

void AddUnlocks(Features& all) {
  all.begin.push_back([](Call& call) {
    if (!call.options.grown) return;
    for (const auto& row : call.tables.TbFeature.DataList())  // marks everything as shown already
      call.My<Unlocks>().features[static_cast<int32_t>(row.Type)].shown = true;
  });
  all.tell.push_back([](Call& call) {
    for (const auto& row : call.tables.TbFeature.DataList()) Tell(call, static_cast<int32_t>(row.Type));
  });
  all.Add("api/v1/Feature/AppearUnlockPopup", Show);
  all.Add("api/v1/Feature/ReceiveUnlockReward", TakeReward);
}

}  // namespace Backend
