/*
 * Declares the store for feature rows and server flags. The two have separate lifetimes: a config
 * load rebuilds the rows' index, and `ClearData` empties the flags alone.
 */
#pragma once
#include <map>
#include <memory>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/features/IFeatureModel.h"

namespace Cfg {
class Tables;
}

namespace App::Runtime::Modules {

class FeatureModel : public Brook::Runtime::AbstractModel, public IFeatureModel, public IClearData {
 public:
  void OnGameConfigLoaded() override;
  void UpdateData(const Protobuf::FeatureDataResponse& data) override;
  FeatureDbModel GetDbModel(Cfg::FeatureType type) const override;

  const Cfg::FeatureCfg* GetCfg(Cfg::FeatureType type) const override;
  std::span<const Cfg::FeatureCfg> GetCfgs() const override;
  // The reference can lead into the index, which the next config load clears, so it isn't for
  // keeping.
  const Cfgs& GetCfgs(Cfg::FeatureAlignmentOptions alignment) const override;
  Cfgs GetPreviewCfgs() const override;
  Cfg::FeatureType GetFeatureType(std::string_view viewName) const override;

  /// Forgets what the server has sent.
  void ClearData() override { dbModels_.clear(); }

 private:
  // Owns the rows that `cfgs_` points to; both have to be replaced together.
  std::shared_ptr<const Cfg::Tables> tables_;
  std::map<Cfg::FeatureAlignmentOptions, Cfgs> cfgs_;
  std::map<Cfg::FeatureType, FeatureDbModel> dbModels_;
};

}  // namespace App::Runtime::Modules
