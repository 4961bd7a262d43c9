#pragma once
#include <cstdint>
#include <map>
#include <vector>

namespace Cfg {
struct ArtifactDungeonCfg;
struct DungeonWordEntryCfg;
namespace item {
struct Simple;
}
}  // namespace Cfg
namespace App::Protobuf {
class ArtifactDungeonChallengeResultResponse;
class BuyArtifactDungeonTicketResponse;
class ExchangeArtifactDungeonShopItemResponse;
class GetArtifactDungeonDataResponse;
class RefreshArtifactDungeonShopResponse;
class RefreshArtifactDungeonTimeResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// How far a level of a trial is. From `Passed` on it counts as passed.
enum class TrialStatus { Locked = 0, Open = 1, Passed = 2, Perfect = 4 };

struct ArtifactDungeonLevelData {
  int32_t Id = 0;
  TrialStatus passStatus{};
};

/// What the server tells of one trial.
struct ArtifactDungeonData {
  int32_t Id = 0;
  int32_t BuyTicketTimes = 0;  // today
  int32_t ChallengeTimes = 0;
  int64_t LastLoginTime = 0;                            // of its last new day
  int64_t RecordShopDateTime = 0;                       // of its shop's last new week
  std::vector<ArtifactDungeonLevelData> LevelDataList;  // those that were played, in the order of the climb
  std::map<int32_t, int32_t> ExchangeShopItems;         // how often each was exchanged this week
};

/// The four trials of the suits.
class IArtifactDungeonModel {
 public:
  virtual ~IArtifactDungeonModel() = default;

  /// Whether the data is there, and of today.
  virtual bool IsReady() const = 0;
  virtual const std::map<int32_t, ArtifactDungeonData>& GetAllDungeonData() const = 0;
  /// Null while the server has told nothing of it.
  virtual const ArtifactDungeonData* GetDungeonData(int32_t dungeonId) const = 0;
  /// Every level of the trial: the first that was never played is open, the others wait for it.
  virtual std::vector<ArtifactDungeonLevelData> GetDungeonLevelData(int32_t dungeonId) const = 0;
  virtual int32_t GetChallengeTimes(int32_t dungeonId) const = 0;
  virtual int32_t GetShopItemExchangedCount(int32_t dungeonId, int32_t itemId) const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(int32_t dungeonId) const = 0;
  virtual const Cfg::ArtifactDungeonCfg* GetDungeonCfg(int32_t dungeonId) const = 0;
  /// Each ticket costs the same.
  virtual Cfg::item::Simple GetTicketPrice() const = 0;

  // What replies bring. Those about a trial that isn't known are ignored.
  virtual void SetData(const Protobuf::GetArtifactDungeonDataResponse& response) = 0;
  virtual void SetNewDay(const Protobuf::RefreshArtifactDungeonTimeResponse& response) = 0;
  virtual void RefreshArtifactDungeonShop(const Protobuf::RefreshArtifactDungeonShopResponse& response) = 0;
  virtual void RefreshDungeonShopExchangeItem(const Protobuf::ExchangeArtifactDungeonShopItemResponse& response) = 0;
  virtual void RefreshArtifactDungeonBuyTicketTimes(const Protobuf::BuyArtifactDungeonTicketResponse& response) = 0;
  virtual void UpdateDungeonLevelData(const Protobuf::ArtifactDungeonChallengeResultResponse& response) = 0;
};

}  // namespace App::Runtime::Modules
