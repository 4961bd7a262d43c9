/*
 * Declares the screen of all rankings and the parts that its template has to fill: a dropdown, the
 * frame and the list. The list is separate from the frame and is passed to it on each call.
 */
#pragma once
#include "features/social/leaderboard/LeaderboardMainFrame.h"
#include "game/core/features/LeaderboardDef.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/leaderboard/LeaderboardViewParam.h"

namespace App::Runtime::View {

struct LeaderboardViewController : UIController {
  Engine::Ref<Engine::Dropdown> dropdown;
  Engine::Ref<LeaderboardMainFrameCtrl> frame;
  Engine::Ref<LeaderboardViewListAdapter> list;
};
BOOST_DESCRIBE_STRUCT(LeaderboardViewController, (UIController), (dropdown, frame, list))

/// All rankings, one at a time.
class LeaderboardView : public RecordScreen<LeaderboardViewController, LeaderboardViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Choose(int index, bool keepPosition = false);
  void Draw(const Modules::LeaderboardData& board, bool keepPosition);

  std::vector<Modules::LeaderboardDef> boards_;  // those that the player has unlocked
  // The latest choice. An answer for a different type is ignored when it arrives.
  Cfg::LeaderboardType shown_{};
};

}  // namespace App::Runtime::View
