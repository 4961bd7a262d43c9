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

/// The server has sent the festival's state: its red dots have to be updated. Not sent after claims and moves.
struct RefreshFestivalActivityRodDotEvent {};

/// The player's progress in the current festival.
class IFestivalActivityModel {
 public:
  virtual ~IFestivalActivityModel() = default;
  /// The number of its days on which the player has logged in.
  virtual int32_t ActivityLoginDays() const = 0;
  /// Null if the task has never been counted.
  virtual const Protobuf::FestivalActivityTaskPb* GetTaskData(int32_t taskId) const = 0;

  // The board. After a move it already has the final state, before the animation has shown it.
  using GridItems = google::protobuf::RepeatedPtrField<Protobuf::FestivalActivityGridItemPb>;
  virtual const GridItems& GridItemsData() const = 0;
  virtual int32_t CurStep() const = 0;
  virtual int32_t FinishRoundCount() const = 0;
  virtual bool IsRoundRewardClaimed(int32_t index) const = 0;
};

/// The festival that is on, or begins within two days: a fund for login days, bonds to form in chapters, and a board
/// game.
class IFestivalActivitySystem {
 public:
  virtual ~IFestivalActivitySystem() = default;
  /// Looks for the current festival again; `RefreshFestivalActivityEntryEvent` is sent when that is done, unless there
  /// was none before and is none now.
  virtual void CheckCurrentActivity() = 0;
  virtual const Cfg::FestivalActivityCfg* GetCurActivityCfg() const = 0;

  // These don't check whether the player may do it: callers have to.
  virtual void RequestClaimTaskReward(int32_t taskId) = 0;
  virtual void RequestBoardGameMove(int32_t moveCount) = 0;
  virtual void RequestClaimRoundReward(int32_t rewardIndex) = 0;
  virtual void RequestBuyToken(int64_t buyNum) = 0;

  virtual bool HasUnclaimedTaskReward() const = 0;
  virtual bool HasBoardGameCostItem() const = 0;
  virtual std::string GetTaskRuleIntro() const = 0;
  virtual std::string GetBoardGameRuleIntro() const = 0;
};

/// The current festival may have changed: the lobby updates its entry.
struct RefreshFestivalActivityEntryEvent {};

}  // namespace App::Runtime::Modules
