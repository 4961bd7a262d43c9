#include "Unlocks.h"

#include "Backend.h"
#include "Features.h"
#include "Wall.h"
#include "config/FeatureType.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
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
  bool openLater = false;              // whether he began after features had moved to later chapters
};
BOOST_DESCRIBE_STRUCT(Unlocks, (), (features, openLater))

/// Players keep the features that they had before these moved to later chapters. Such features have no reward and are
/// never announced, so the client takes "shown" as a sign that the player has them.
void KeepEarlierFeatures(Call& call) {
  using Cfg::FeatureType;
  static const std::map<FeatureType, int32_t> chapters{
      // that used to open them
      {FeatureType::Task, 2},
      {FeatureType::NormalDungeonSweep, 2},
      {FeatureType::SevenDayCelebrationNormal, 2},
      {FeatureType::SevenDayCelebrationElite, 2},
      {FeatureType::GameChat, 3},
      {FeatureType::Activity, 3},
      {FeatureType::FirstCharge, 3},
      {FeatureType::Questionnaire, 3},
      {FeatureType::Ranking, 4},
      {FeatureType::GrowthFund, 4},
      {FeatureType::GiftPack, 4},
  };
  Unlocks& mine = call.My<Unlocks>();
  if (std::exchange(mine.openLater, true)) return;
  for (auto [feature, chapter] : chapters) {
    Cfg::ChapterUnlock earlier;
    earlier.Chapter = chapter;
    if (Holds(call, earlier)) mine.features[static_cast<int32_t>(feature)].shown = true;
  }
}

void Tell(Call& call, int32_t type) {
  const Unlock& state = call.My<Unlocks>().features[type];
  auto& feature = *call.Reply<G::FeatureDataResponse>().add_list();
  feature.set_feature_type(type);
  feature.set_is_received_unlock_reward(state.rewarded);
  feature.set_is_appeared_unlock_popup(state.shown);
}

void Show(Call& call) {
  int32_t type = call.Get<G::FeatureAppearUnlockPopupRequest>().feature_type();
  if (!call.tables.TbFeature.GetOrDefault(static_cast<Cfg::FeatureType>(type)))
    throw Refusal("There is no such feature.");
  call.My<Unlocks>().features[type].shown = true;
  Tell(call, type);
}

void TakeReward(Call& call) {
  int32_t type = call.Get<G::FeatureReceiveUnlockRewardRequest>().feature_type();
  auto feature = static_cast<Cfg::FeatureType>(type);
  if (!IsOpen(call, feature)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  call.Claim(call.My<Unlocks>().features[type].rewarded, true, call.tables.TbFeature.Get(feature).UnlockRewards);
  Tell(call, type);
}

}  // namespace

bool Holds(const Call& call, const Cfg::UnlockCondition& condition) {
  auto reached = call.features.unlocks.find(condition.GetTypeId());
  return reached != call.features.unlocks.end() && Rules::Holds(condition, reached->second(call, condition));
}

bool IsOpen(const Call& call, Cfg::FeatureType feature) {
  const auto* row = call.tables.TbFeature.GetOrDefault(feature);
  if (feature == Cfg::FeatureType::DefensiveWallRealSkin && OwnsWallSkin(call)) return true;  // he has one to put on
  return row && AllHold(call, row->UnlockConditions);
}

void Features::Add(const std::string& path, Cfg::FeatureType feature, Step run) {
  Add(path, [feature, run = std::move(run)](Call& call) {
    if (!IsOpen(call, feature)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
    run(call);
  });
}

void AddUnlocks(Features& all) {
  all.begin.push_back([](Call& call) {
    call.My<Unlocks>().openLater = true;
    if (!call.options.grown) return;
    for (const auto& row : call.tables.TbFeature.DataList())  // everything has been announced already
      if (!row.UnlockRewards.empty()) call.My<Unlocks>().features[static_cast<int32_t>(row.Type)].shown = true;
  });
  all.enter.push_back(KeepEarlierFeatures);
  all.tell.push_back([](Call& call) {
    for (const auto& row : call.tables.TbFeature.DataList()) Tell(call, static_cast<int32_t>(row.Type));
  });
  all.Add("api/v1/Feature/AppearUnlockPopup", Show);
  all.Add("api/v1/Feature/ReceiveUnlockReward", TakeReward);
}

}  // namespace Backend
