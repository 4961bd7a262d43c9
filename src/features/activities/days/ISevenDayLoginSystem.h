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
  int32_t CurrentReceiveDay = 0;  // whose reward is next, from 1
  bool IsTodayReceived = false;
  int64_t LastLoginTime = 0;  // of the last new day
  int32_t Round = 0;
};

/// A reward for each of seven days on which the player comes, round after round.
class ISevenDayLoginModel {
 public:
  virtual ~ISevenDayLoginModel() = default;
  virtual bool PopupAlreadyAppeared() const = 0;  // on this day
  virtual void SetPopupAlreadyAppeared(bool appeared) = 0;
  /// Null until the server has told it.
  virtual const SevenDayLoginDbModel* GetDbModel() const = 0;
  /// Of the current round; null for a day that it lacks.
  virtual const Cfg::SevenDayLoginCfg* GetCfg(int32_t day) const = 0;
  virtual std::vector<const Cfg::SevenDayLoginCfg*> GetCfgs() const = 0;
};

class ISevenDayLoginSystem {
 public:
  virtual ~ISevenDayLoginSystem() = default;
  /// Asks the server for the new day, if there is one.
  virtual void EnterNewDay() = 0;
  virtual void ReceiveReward() = 0;
  /// Today's reward waits.
  virtual bool HasReward() const = 0;
};

}  // namespace App::Runtime::Modules
