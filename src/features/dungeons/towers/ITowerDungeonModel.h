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

/// The abyss tower as the server knows it. Layers passed in a running battle are known only to the battle.
class ITowerDungeonModel {
 public:
  virtual ~ITowerDungeonModel() = default;
  /// Whether the data is there and from today: the tower's special rules (words) change daily.
  virtual bool IsReady() const = 0;
  /// Layers count from 1; 0 if none was passed.
  virtual int32_t GetHighestPassedLayer() const = 0;
  virtual int32_t GetHighestPassedLayerId() const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList() const = 0;
  /// The layer to fight next; once all have been passed, the last one. Null without rows.
  virtual const Cfg::TowerDungeonLayerCfg* GetChallengeCfg() const = 0;
  virtual int32_t GetMaxLevelId() const = 0;

  virtual void SetData(const Protobuf::GetTowerDungeonDataResponse& response) = 0;
  virtual void SetPassedInfo(int32_t passedLevelId, int32_t passedLevel) = 0;
};

}  // namespace App::Runtime::Modules
