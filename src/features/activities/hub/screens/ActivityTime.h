#pragma once
#include "features/activities/hub/IOperationActivityModel.h"
#include "ui/kit/Countdown.h"

namespace App::Runtime::View {

/// Shows an activity's remaining time; `line`, which holds the countdown, is hidden if it never ends.
inline void ShowTimeLeft(const Modules::OperationActivityData& activity, Countdown& countdown,
                         Engine::SceneObject& line) {
  constexpr int64_t year = 366 * 86400;
  bool isShort = activity.SecondsLeft() < year;
  line.SetActive(isShort);
  if (isShort)
    countdown.Backward(static_cast<int64_t>(activity.OpenState.EndTime.ToUnixTime()));
  else
    countdown.Stop();
}

}  // namespace App::Runtime::View
