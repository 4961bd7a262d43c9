#pragma once
#include <cstdint>
#include <optional>
#include <vector>

namespace Cfg {
struct DungeonWordEntryCfg;
struct TowerDungeonLayerCfg;
enum class TowerDungeonType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
class GetTowerDungeonDataResponse;
class TowerDungeonHighestLevelIdResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// One tower of a suit.
struct FlushTowerDungeonItemData {
  Cfg::TowerDungeonType Type{};
  int32_t Index = 0;               // in the settings' lists
  bool IsOpen = false;             // today
  int32_t ChallengeMaxLayers = 0;  // the highest layer passed
  std::vector<int32_t> WordEntryIds;
};

/// The towers of the suits. Each is open on one day of the week.
class IFlushTowerDungeonModel {
 public:
  virtual ~IFlushTowerDungeonModel() = default;
  virtual bool IsReady() const = 0;
  /// In the order of the suits.
  virtual std::vector<FlushTowerDungeonItemData> GetFlushTowerDungeonItemDataList() const = 0;
  /// The first tower that is open today, if any.
  virtual std::optional<FlushTowerDungeonItemData> GetFlushTowerDungeonItemData() const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(
      const FlushTowerDungeonItemData& tower) const = 0;
  /// The layer to fight next; once all have been passed, the last one. Null without rows.
  virtual const Cfg::TowerDungeonLayerCfg* GetChallengeCfg(const FlushTowerDungeonItemData& tower) const = 0;
  virtual bool IsEnd(const FlushTowerDungeonItemData& tower) const = 0;

  virtual void SetData(const Protobuf::GetTowerDungeonDataResponse& response) = 0;
  virtual void SetFlushTowerDungeonItemData(const Protobuf::TowerDungeonHighestLevelIdResponse& response) = 0;
};

}  // namespace App::Runtime::Modules
