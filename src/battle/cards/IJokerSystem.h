#pragma once
#include <cstdint>
#include <memory>
#include <vector>

namespace Cfg {
struct JokerCfg;
}

namespace Game::Runtime::System::Battle {

struct ChapterAddWeightData;

/// The jokers of a battle: which may come, and which were taken.
class IJokerSystem {
 public:
  virtual ~IJokerSystem() = default;
  /// For a new battle.
  virtual void InitUnLockJokerCfgList(std::shared_ptr<const ChapterAddWeightData> add,
                                      std::shared_ptr<const ChapterAddWeightData> reduce) = 0;
  virtual void ClearSelectedPassiveJokerIdList() = 0;
  /// Those that the battle has unlocked since the last call.
  virtual std::vector<const Cfg::JokerCfg*> UpdateUnLockJokerCfgList() = 0;
  /// Skills of the jokers taken, to be cast for as long as the battle lasts.
  virtual std::vector<int32_t> GetAllJokerPASkill() = 0;
  virtual std::vector<const Cfg::JokerCfg*> GetSelectedPassiveJokerCfgList() = 0;
};

}  // namespace Game::Runtime::System::Battle
