#pragma once
#include <cstdint>
#include <functional>

#include "engine/core/Task.h"

namespace App::Protobuf {
enum class EPeakHuntStage : int32_t;
}
namespace Cfg {
struct EnemyCfg;
}

namespace App::Runtime::Modules {

/// The weekly competition for damage to a beast: a pre-selection, then four rounds.
class IPeakHuntSystem {
 public:
  using EPeakHuntStage = Protobuf::EPeakHuntStage;

  virtual ~IPeakHuntSystem() = default;
  /// Fetches the competition and the ranking of the pre-selection.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  virtual Engine::Task<> GetPeakHuntDungeonInfoResponse() = 0;
  /// Starts a battle of the current stage once the server has agreed; offers to sell a ticket if the player has none.
  virtual Engine::Task<> EnterDungeon() = 0;
  /// Null if the stage has no boss.
  virtual const Cfg::EnemyCfg* GetBossCfg(EPeakHuntStage stage) const = 0;
  virtual Engine::Task<> SupportPeakHuntPlayerRequest(int64_t playerId) = 0;
  virtual Engine::Task<> GetPeakHuntRewardRequest(EPeakHuntStage stage) = 0;
  virtual bool IsCanChallenge() const = 0;
  virtual bool IsCanGetReward(EPeakHuntStage stage) const = 0;
  virtual int64_t GetChallengeLeftTimes() const = 0;  // the number of tickets
  virtual void RefreshRedDot() = 0;
};

}  // namespace App::Runtime::Modules
