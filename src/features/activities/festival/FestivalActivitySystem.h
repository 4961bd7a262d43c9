#pragma once
#include "engine/core/Timer.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/activities/festival/IFestivalActivitySystem.h"
#include "net/feature_api/ActivityApis.h"

namespace Cfg {
class Tables;
enum class HeroBondType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
class BoardGameMoveResponse;
}

namespace App::Runtime::Modules {

struct RefreshFestivalActivityTaskEvent {};
/// A move was made. The model already has the state after it.
struct BoardGameMoveEvent {
  const Protobuf::BoardGameMoveResponse* MoveRsp = nullptr;
};
struct ClaimRoundRewardEvent {};
/// The player has turned to something else: the rest of the move is not animated.
struct BoardGameStopMoveEvent {};

/// The first festival that is on at time `now`, or begins within two days; null if there is none.
const Cfg::FestivalActivityCfg* FindFestival(const Cfg::Tables& tables, int64_t now);

class FestivalActivitySystem : public Brook::Runtime::AbstractSystem,
                               public IFestivalActivitySystem,
                               public IClearData {
 public:
  void CheckCurrentActivity() override;
  const Cfg::FestivalActivityCfg* GetCurActivityCfg() const override;
  void RequestClaimTaskReward(int32_t taskId) override;
  void RequestBoardGameMove(int32_t moveCount) override;
  void RequestClaimRoundReward(int32_t rewardIndex) override;
  void RequestBuyToken(int64_t buyNum) override;
  bool HasUnclaimedTaskReward() const override;
  bool HasBoardGameCostItem() const override;
  std::string GetTaskRuleIntro() const override;
  std::string GetBoardGameRuleIntro() const override;

  void ClearData() override {
    current_ = asked_ = 0;
    again_.Cancel();
  }

 protected:
  void OnInit() override;
  void OnDeinit() override { again_.Cancel(); }

 private:
  void CountBond(Cfg::HeroBondType bond);

  int32_t current_ = 0, asked_ = 0;  // `asked_` is reset when the answer arrives
  Engine::Timer again_;
  Api::FestivalActivityApi api_;
};

}  // namespace App::Runtime::Modules
