#pragma once
#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace Cfg {
struct FeatureCfg;
enum class FeatureAlignmentOptions : int32_t;
enum class FeatureType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
class FeatureDataResponse;
}

namespace App::Runtime::Modules {

/// What the server keeps of one feature.
struct FeatureDbModel {
  Cfg::FeatureType FeatureType{};
  bool IsReceivedUnlockReward = false;
  bool IsAppearedUnlockPopup = false;
};

struct FeatureDataUpdateEvent {};

/// The features of the game as the tables describe them, and what the server keeps of each.
class IFeatureModel {
 public:
  using Cfgs = std::vector<const Cfg::FeatureCfg*>;
  virtual ~IFeatureModel() = default;

  virtual void OnGameConfigLoaded() = 0;
  virtual void UpdateData(const Protobuf::FeatureDataResponse& data) = 0;
  /// No flag is set for a feature that the server hasn't mentioned.
  virtual FeatureDbModel GetDbModel(Cfg::FeatureType type) const = 0;

  virtual const Cfg::FeatureCfg* GetCfg(Cfg::FeatureType type) const = 0;
  virtual std::span<const Cfg::FeatureCfg> GetCfgs() const = 0;
  /// The features whose button is on that side of the main screen.
  virtual const Cfgs& GetCfgs(Cfg::FeatureAlignmentOptions alignment) const = 0;
  /// The features with a reward for unlocking: unclaimed ones first, then by the chapter that opens them.
  virtual Cfgs GetPreviewCfgs() const = 0;
  /// The feature that opens this screen, or `None`.
  virtual Cfg::FeatureType GetFeatureType(std::string_view viewName) const = 0;
};

}  // namespace App::Runtime::Modules
