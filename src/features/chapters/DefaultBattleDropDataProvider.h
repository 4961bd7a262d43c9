#pragma once
#include "battle/core/BattleDataProviders.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::Modules {

/// The rewards for a battle in a chapter. The extra data is the chapter's id.
class DefaultBattleDropDataProvider : public Game::Runtime::System::Battle::IBattleDropDataProvider,
                                      protected GameController {
 public:
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t data) override;
  Engine::Task<std::vector<GeneralItemData>> GetCurDropRewardList(int process) override;
  int GetLeftDoubleTimes(const std::string& extraData) override;
};

}  // namespace App::Runtime::Modules
