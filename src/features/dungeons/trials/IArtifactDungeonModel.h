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

/// The status of a level; it counts as passed from `Passed` on.
enum class TrialStatus { Locked = 0, Open = 1, Passed = 2, Perfect = 4 };

struct ArtifactDungeonLevelData {
  int32_t Id = 0;
  TrialStatus passStatus{};
};

/// One trial as the server sends it.
struct ArtifactDungeonData {
  int32_t Id = 0;
  int32_t BuyTicketTimes = 0;  // bought today
  int32_t ChallengeTimes = 0;
  int64_t LastLoginTime = 0;                            // when its last new day began
  int64_t RecordShopDateTime = 0;                       // when its shop's last new week began
  std::vector<ArtifactDungeonLevelData> LevelDataList;  // the levels that were played, lowest first
  std::map<int32_t, int32_t> ExchangeShopItems;         // number of exchanges this week, by row
};

/// The four trials of the suits.
class IArtifactDungeonModel {
 public:
  virtual ~IArtifactDungeonModel() = default;

  /// Whether the data is there and from today.
  virtual bool IsReady() const = 0;
  virtual const std::map<int32_t, ArtifactDungeonData>& GetAllDungeonData() const = 0;
  /// Null until the server has sent the trial.
  virtual const ArtifactDungeonData* GetDungeonData(int32_t dungeonId) const = 0;
  /// Every level of the trial. Of those never played, the first one is open and the others are locked.
  virtual std::vector<ArtifactDungeonLevelData> GetDungeonLevelData(int32_t dungeonId) const = 0;
  virtual int32_t GetChallengeTimes(int32_t dungeonId) const = 0;
  virtual int32_t GetShopItemExchangedCount(int32_t dungeonId, int32_t itemId) const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(int32_t dungeonId) const = 0;
  virtual const Cfg::ArtifactDungeonCfg* GetDungeonCfg(int32_t dungeonId) const = 0;
  /// The price of a ticket, the same for every purchase.
  virtual Cfg::item::Simple GetTicketPrice() const = 0;

  // Updates from replies; those about an unknown trial are ignored.
  virtual void SetData(const Protobuf::GetArtifactDungeonDataResponse& response) = 0;
  virtual void SetNewDay(const Protobuf::RefreshArtifactDungeonTimeResponse& response) = 0;
  virtual void RefreshArtifactDungeonShop(const Protobuf::RefreshArtifactDungeonShopResponse& response) = 0;
  virtual void RefreshDungeonShopExchangeItem(const Protobuf::ExchangeArtifactDungeonShopItemResponse& response) = 0;
  virtual void RefreshArtifactDungeonBuyTicketTimes(const Protobuf::BuyArtifactDungeonTicketResponse& response) = 0;
  virtual void UpdateDungeonLevelData(const Protobuf::ArtifactDungeonChallengeResultResponse& response) = 0;
};

}  // namespace App::Runtime::Modules
