#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
struct SevenDayLoginCfg;
}

namespace App::Runtime::Modules {

/// Today's reward was just taken.
struct SevenDayLoginReceiveRewardEvent {};
struct SevenDayLoginEnterNewDayEvent {};
struct SevenDayLoginDataUpdateEvent {};

struct SevenDayLoginDbModel {
  int32_t CurrentReceiveDay = 0;  // the day whose reward is next, from 1
  bool IsTodayReceived = false;
  int64_t LastLoginTime = 0;  // when the last new day was counted
  int32_t Round = 0;
};

/// A reward for each of seven days on which the player logs in; then the next round starts.
class ISevenDayLoginModel {
 public:
  virtual ~ISevenDayLoginModel() = default;
  virtual bool PopupAlreadyAppeared() const = 0;  // today
  virtual void SetPopupAlreadyAppeared(bool appeared) = 0;
  /// Null until the server has sent it.
  virtual const SevenDayLoginDbModel* GetDbModel() const = 0;
  /// The row of a day in the current round, or null.
  virtual const Cfg::SevenDayLoginCfg* GetCfg(int32_t day) const = 0;
  virtual std::vector<const Cfg::SevenDayLoginCfg*> GetCfgs() const = 0;
};

class ISevenDayLoginSystem {
 public:
  virtual ~ISevenDayLoginSystem() = default;
  /// Asks the server for the new day if one has begun.
  virtual void EnterNewDay() = 0;
  virtual void ReceiveReward() = 0;
  /// Whether today's reward can be claimed.
  virtual bool HasReward() const = 0;
};

}  // namespace App::Runtime::Modules
