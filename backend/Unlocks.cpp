#include "Backend.h"
#include "Chapters.h"
#include "Features.h"
#include "config/Features.h"
#include "config/UnlockConditions.h"

/// Features that open as the player goes on: which he has been shown, and the gifts for it.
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
  auto& feature = *call.reply.mutable_feature_data_response()->add_list();
  feature.set_feature_type(type);
  feature.set_is_received_unlock_reward(state.rewarded);
  feature.set_is_appeared_unlock_popup(state.shown);
}

/// The chapters are the only conditions that this server can check so far.
bool IsOpen(const Call& call, const Cfg::FeatureCfg& feature) {
  return std::ranges::all_of(feature.UnlockConditions, [&](const auto& condition) {
    return condition->GetTypeId() == Cfg::TypeId<Cfg::ChapterUnlock> &&
           HasPassed(call, static_cast<const Cfg::ChapterUnlock&>(*condition).Chapter);
  });
}

void Show(Call& call) {
  int32_t type = call.Get<G::FeatureAppearUnlockPopupRequest>().feature_type();
  call.My<Unlocks>().features[type].shown = true;
  Tell(call, type);
}

void TakeReward(Call& call) {
  int32_t type = call.Get<G::FeatureReceiveUnlockRewardRequest>().feature_type();
  const auto* row = call.tables.TbFeature.GetOrDefault(static_cast<Cfg::FeatureType>(type));
  if (!row || !IsOpen(call, *row)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  Unlock& state = call.My<Unlocks>().features[type];
  if (state.rewarded) throw Refusal("奖励已领取", ErrorCode::ReachedLimit);
  state.rewarded = true;
  call.Give(row->UnlockRewards);
  Tell(call, type);
}

}  // namespace

void AddUnlocks(Features& all) {
  all.tell.push_back([](Call& call) {
    for (const auto& row : call.tables.TbFeature.DataList()) Tell(call, static_cast<int32_t>(row.Type));
  });
  all.Add("api/v1/Feature/AppearUnlockPopup", Show);
  all.Add("api/v1/Feature/ReceiveUnlockReward", TakeReward);
}

}  // namespace Backend
