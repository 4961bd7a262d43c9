/*
 * Joins the feature rows of the config tables with the flags that the server sends. Loading the
 * config takes hold of the tables and groups pointers to their rows by alignment. Server messages
 * are merged into a map by feature type, and an event then tells listeners. Until the config is
 * loaded, row lookups find nothing and return null, an empty list or `None`.
 */
#include "game/core/features/FeatureModel.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "game/endless_trials.pb.h"

namespace App::Runtime::Modules {

using Cfg::FeatureCfg;
using Cfg::FeatureType;

void FeatureModel::OnGameConfigLoaded() {
  tables_ = Kestrel::App::Config::ConfigManager::Tables();
  // The old pointers lead into the previous tables, so a reload has to drop them before it indexes
  // the new rows.
  cfgs_.clear();
  for (const FeatureCfg& cfg : GetCfgs()) cfgs_[cfg.Alignment].push_back(&cfg);
}

void FeatureModel::UpdateData(const Protobuf::FeatureDataResponse& data) {
  for (const auto& record : data.list()) {
    auto type = static_cast<FeatureType>(record.feature_type());
    // Replaces the whole record of this feature, while features that the message lacks keep
    // theirs. A message with a single record is therefore enough.
    dbModels_[type] = {type, record.is_received_unlock_reward(), record.is_appeared_unlock_popup()};
  }
  SendEvent<FeatureDataUpdateEvent>();
}

FeatureDbModel FeatureModel::GetDbModel(FeatureType type) const {
  auto known = dbModels_.find(type);
  return known == dbModels_.end() ? FeatureDbModel{type} : known->second;
}

const FeatureCfg* FeatureModel::GetCfg(FeatureType type) const {
  return tables_ ? tables_->TbFeature.GetOrDefault(type) : nullptr;
}

std::span<const FeatureCfg> FeatureModel::GetCfgs() const {
  return tables_ ? tables_->TbFeature.DataList() : std::span<const FeatureCfg>();
}

const IFeatureModel::Cfgs& FeatureModel::GetCfgs(Cfg::FeatureAlignmentOptions alignment) const {
  static const Cfgs none;
  auto side = cfgs_.find(alignment);
  return side == cfgs_.end() ? none : side->second;
}

IFeatureModel::Cfgs FeatureModel::GetPreviewCfgs() const {
  // Features that no chapter opens come last, by the levels that heroes need for them.
  constexpr auto none = std::numeric_limits<int32_t>::max();
  // The sort key of a row: chapter 3 gives (3, 0), while a total of 200 hero levels without a
  // chapter gives (max, 200) and so sorts later.
  auto goalOf = [none](const FeatureCfg& cfg) {
    std::pair goal(none, 0);
    for (const auto& condition : cfg.UnlockConditions) {
      if (auto* chapter = dynamic_cast<const Cfg::ChapterUnlock*>(condition.get()))
        goal.first = std::min(goal.first, chapter->Chapter);
      if (auto* levels = dynamic_cast<const Cfg::HeroTotalLevelUnlock*>(condition.get()))
        goal.second = levels->TotalLevel;
    }
    return goal;
  };
  Cfgs result;
  for (const FeatureCfg& cfg : GetCfgs())
    if (!cfg.UnlockRewards.empty()) result.push_back(&cfg);
  std::ranges::sort(result, {}, [&](const FeatureCfg* cfg) {  // rows lie in the order of the table
    // `false` sorts before `true`, which puts unclaimed rewards first. The address settles ties,
    // because this sort isn't stable.
    return std::tuple(GetDbModel(cfg->Type).IsReceivedUnlockReward, goalOf(*cfg), cfg);
  });
  return result;
}

FeatureType FeatureModel::GetFeatureType(std::string_view viewName) const {
  auto cfgs = GetCfgs();
  auto cfg = std::ranges::find(cfgs, viewName, &FeatureCfg::ViewName);
  return cfg == cfgs.end() ? FeatureType::None : cfg->Type;
}

}  // namespace App::Runtime::Modules
