#pragma once
#include "features/social/leaderboard/LeaderboardMainFrame.h"
#include "features/social/leaderboard/LeaderboardViewParam.h"
#include "game/core/popups/PopupParams.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

struct LeaderboardDef {
  std::string Name;  // in the player's language
  Cfg::LeaderboardType LeaderboardType{};
  std::string_view ValueTitle;
  Cfg::FeatureType FeatureType{};  // that has to be unlocked; `None`: always there
};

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
  void Choose(int index);
  /// The player may have chosen another board while this one was fetched.
  void Draw(const Modules::LeaderboardData& board, Cfg::LeaderboardType type);

  std::vector<LeaderboardDef> boards_;  // those that the player has unlocked
  Cfg::LeaderboardType shown_{};
};

}  // namespace App::Runtime::View
