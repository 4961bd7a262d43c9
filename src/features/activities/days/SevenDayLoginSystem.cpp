/*
 * Decides when to ask the server for a new day or for today's reward, and offers the login screen
 * as a popup while a reward is waiting. It changes nothing in the record itself: the model does
 * that when the server's data arrives.
 */
#include "features/activities/days/SevenDayLoginSystem.h"

#include "config/FeatureType.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/Announcement.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

void SevenDayLoginSystem::OnInit() {
  // Without a gift pack system the popup is never offered, but the rest still works.
  if (auto packs = GetSystem<IGiftPackSystem>()) packs->RegisterPopupData(*this);
}

void SevenDayLoginSystem::EnterNewDay() {
  const auto* mine = GetModel<ISevenDayLoginModel>()->GetDbModel();
  // Without a record, last is set to now, so the test below fails and nothing is sent.
  double now = TimeUtil::CurrentUnixTime(), last = mine ? static_cast<double>(mine->LastLoginTime) : now;
  // Days are compared in local time: a last login at 23:59 and a call at 00:01 send the request,
  // two calls on one afternoon don't. A clock behind the last login sends nothing either.
  if (now > last && !TimeUtil::IsLocalSameDay(now, last)) GetUtility<ApiEndPoint>()->SevenDayLoginApi->EnterNewDay();
}

void SevenDayLoginSystem::ReceiveReward() {
  const auto* mine = GetModel<ISevenDayLoginModel>()->GetDbModel();
  if (mine && !mine->IsTodayReceived) GetUtility<ApiEndPoint>()->SevenDayLoginApi->ReceiveReward();
}

// Stricter than ReceiveReward, since the feature has to be unlocked as well.
bool SevenDayLoginSystem::HasReward() const {
  const auto* mine = GetModel<ISevenDayLoginModel>()->GetDbModel();
  return mine && !mine->IsTodayReceived && GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::SevenDayLogin);
}

// Gives one popup or none.
std::vector<PushPopupData> SevenDayLoginSystem::CollectPushPopupData() {
  if (!HasReward() || GetModel<ISevenDayLoginModel>()->PopupAlreadyAppeared()) return {};
  return {{.OnPopup =
               [this] {
                 // By the time the popup's turn comes, the reward may have been claimed or the screen seen.
                 if (!HasReward() || GetModel<ISevenDayLoginModel>()->PopupAlreadyAppeared()) return;
                 View::Announcement::Open("SevenDayLoginView");
                 // Keeps later rounds of popups from opening the screen again until the model
                 // resets the flag, on a new day or when its data is cleared.
                 GetModel<ISevenDayLoginModel>()->SetPopupAlreadyAppeared(true);
               },
           .FocusView = "MainView"}};
}

}  // namespace App::Runtime::Modules
