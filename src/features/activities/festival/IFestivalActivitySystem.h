#pragma once
#include <cstdint>
#include <string>

namespace Cfg {
struct FestivalActivityCfg;
}

namespace App::Protobuf {
class FestivalActivityGridItemPb;
class FestivalActivityTaskPb;
}  // namespace App::Protobuf
namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}

namespace App::Runtime::Modules {

/// What the server told of the festival: its red dots have to be looked at again. Claims and moves don't send it.
struct RefreshFestivalActivityRodDotEvent {};

/// What the player has done of the festival that is on.
class IFestivalActivityModel {
 public:
  virtual ~IFestivalActivityModel() = default;
  /// On how many of its days he came.
  virtual int32_t ActivityLoginDays() const = 0;
  /// Null for one that was never counted.
  virtual const Protobuf::FestivalActivityTaskPb* GetTaskData(int32_t taskId) const = 0;

  // The board. After a move it is at its end already, before anybody has seen it.
  using GridItems = google::protobuf::RepeatedPtrField<Protobuf::FestivalActivityGridItemPb>;
  virtual const GridItems& GridItemsData() const = 0;
  virtual int32_t CurStep() const = 0;
  virtual int32_t FinishRoundCount() const = 0;
  virtual bool IsRoundRewardClaimed(int32_t index) const = 0;
};

/// The festival that is on, or begins within two days: a fund for those who come, bonds to form in chapters, and a
/// board game.
class IFestivalActivitySystem {
 public:
  virtual ~IFestivalActivitySystem() = default;
  /// Looks for it anew; `RefreshFestivalActivityEntryEvent` tells when that is done.
  virtual void CheckCurrentActivity() = 0;
  virtual const Cfg::FestivalActivityCfg* GetCurActivityCfg() const = 0;

  // Who calls these has looked whether the player may.
  virtual void RequestClaimTaskReward(int32_t taskId) = 0;
  virtual void RequestBoardGameMove(int32_t moveCount) = 0;
  virtual void RequestClaimRoundReward(int32_t rewardIndex) = 0;
  virtual void RequestBuyToken(int64_t buyNum) = 0;

  virtual bool HasUnclaimedTaskReward() const = 0;
  virtual bool HasBoardGameCostItem() const = 0;
  virtual std::string GetTaskRuleIntro() const = 0;
  virtual std::string GetBoardGameRuleIntro() const = 0;
};

/// The festival was looked for anew: the lobby draws its entry.
struct RefreshFestivalActivityEntryEvent {};

}  // namespace App::Runtime::Modules
