#include "Unlocks.h"

#include "Backend.h"
#include "Chapters.h"
#include "Dragon.h"
#include "Endless.h"
#include "Features.h"
#include "Festival.h"
#include "Guilds.h"
#include "Heroes.h"
#include "Players.h"
#include "Runes.h"
#include "SecretDungeon.h"
#include "TowerDungeons.h"
#include "Trials.h"
#include "Wall.h"
#include "config/FeatureType.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "game/endless_trials.pb.h"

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
  if (auto* chapter = dynamic_cast<const Cfg::ChapterUnlock*>(&condition)) return HasPassed(call, chapter->Chapter);
  if (auto* heroes = dynamic_cast<const Cfg::HeroTotalLevelUnlock*>(&condition))
    return SumHeroLevels(call, [](const auto&) { return true; }) >= heroes->TotalLevel;
  if (auto* rank = dynamic_cast<const Cfg::HeroLevelUnlockByJob*>(&condition))
    return SumHeroLevels(call, [&](const auto& hero) { return hero.Job == rank->HeroJobType; }) >= rank->TotalLevel;
  if (auto* suit = dynamic_cast<const Cfg::HeroLevelUnlockByAttr*>(&condition))
    return SumHeroLevels(call, [&](const auto& hero) { return hero.Attr == suit->HeroAttrType; }) >= suit->TotalLevel;
  if (auto* dragon = dynamic_cast<const Cfg::DragonChallengeNumUnlock*>(&condition))
    return DragonChallenges(call) >= dragon->Num;
  if (auto* trial = dynamic_cast<const Cfg::EndlessTrialsMaxWaveUnlock*>(&condition))
    return BestWave(call, trial->EndlessTrialId) >= trial->MaxWave;
  if (auto* abyss = dynamic_cast<const Cfg::AbyssLayerUnlock*>(&condition)) return AbyssLayer(call) >= abyss->Layer;
  if (auto* bosses = dynamic_cast<const Cfg::SecretDungeonKillBossUnlock*>(&condition))
    return SecretBosses(call) >= bosses->Num;
  if (auto* secret = dynamic_cast<const Cfg::SecretDungeonDifficultUnlock*>(&condition))
    return HasPassedSecretDungeon(call, secret->DungeonId);
  if (auto* days = dynamic_cast<const Cfg::LoginDaysUnlock*>(&condition))
    return call.My<Player>().loginDays >= days->LoginDays;
  if (auto* guild = dynamic_cast<const Cfg::GuildLevelUnlock*>(&condition))
    return GuildOf(call) && MyGuild(call).level >= guild->Level;
  if (auto* festival = dynamic_cast<const Cfg::FestivalActivityLoginUnlock*>(&condition))
    return FestivalDays(call, festival->ActivityId) >= festival->Num;
  if (auto* rune = dynamic_cast<const Cfg::RuneLevelUnlock*>(&condition)) return RuneLevel(call) >= rune->Level;
  auto isTried = [&]<class Suit>(const Suit* trial) {
    return trial && TrialChallenges(call, trial->DungeonId) >= trial->Num;
  };
  return isTried(dynamic_cast<const Cfg::SpadeTokenChallengeNumUnlock*>(&condition)) ||
         isTried(dynamic_cast<const Cfg::HeartsTokenChallengeNumUnlock*>(&condition)) ||
         isTried(dynamic_cast<const Cfg::ClubsTokenChallengeNumUnlock*>(&condition)) ||
         isTried(dynamic_cast<const Cfg::DiamondsTokenChallengeNumUnlock*>(&condition));
}

bool IsOpen(const Call& call, Cfg::FeatureType feature) {
  const auto* row = call.tables.TbFeature.GetOrDefault(feature);
  if (feature == Cfg::FeatureType::DefensiveWallRealSkin && OwnsWallSkin(call)) return true;  // and may put it on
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
    if (!call.options.grown) return;
    for (const auto& row : call.tables.TbFeature.DataList())  // nothing is news to him
      call.My<Unlocks>().features[static_cast<int32_t>(row.Type)].shown = true;
  });
  all.tell.push_back([](Call& call) {
    for (const auto& row : call.tables.TbFeature.DataList()) Tell(call, static_cast<int32_t>(row.Type));
  });
  all.Add("api/v1/Feature/AppearUnlockPopup", Show);
  all.Add("api/v1/Feature/ReceiveUnlockReward", TakeReward);
}

}  // namespace Backend
