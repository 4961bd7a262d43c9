#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
struct DungeonWordEntryCfg;
struct TowerDungeonLayerCfg;
}  // namespace Cfg
namespace App::Protobuf {
class GetTowerDungeonDataResponse;
}

namespace App::Runtime::Modules {

/// The abyss tower, as the server knows it. What a running battle has passed stands in the battle alone.
class ITowerDungeonModel {
 public:
  virtual ~ITowerDungeonModel() = default;
  /// Whether the data is there, and of today: its words change daily.
  virtual bool IsReady() const = 0;
  /// Numbers of layers count from 1; 0 for none.
  virtual int32_t GetHighestPassedLayer() const = 0;
  virtual int32_t GetHighestPassedLayerId() const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList() const = 0;
  /// The layer to fight next: the last one again once all have been passed. Null without rows.
  virtual const Cfg::TowerDungeonLayerCfg* GetChallengeCfg() const = 0;
  virtual int32_t GetMaxLevelId() const = 0;

  virtual void SetData(const Protobuf::GetTowerDungeonDataResponse& response) = 0;
  virtual void SetPassedInfo(int32_t passedLevelId, int32_t passedLevel) = 0;
};

}  // namespace App::Runtime::Modules
