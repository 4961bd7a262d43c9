#pragma once
#include "features/social/leaderboard/IRushingLeaderBoardSystem.h"
#include "features/social/leaderboard/LeaderboardMainFrame.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/RankRewardPanel.h"

namespace App::Runtime::View {

/// Opens a race's ranking or its rewards.
struct RushingLeaderBoardItemParam {
  Modules::RushingLeaderBoardItemData Data;
  std::optional<Modules::LeaderboardData> LeaderboardData;  // the final ranking, if the race has been settled
};

/// The entry of a race in the list.
class RushingLeaderBoardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtStatus, txtFirstName;
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<RedDotListener> redDotListener;
  Engine::Ref<Engine::SceneObject> goFirst;
  Engine::Ref<GenerateHeadItem> head;

  void Set(const Modules::RushingLeaderBoardItemData& data);

 private:
  void ShowFirst(int64_t playerId);
  static void OpenFinal(const Modules::RushingLeaderBoardItemData& data);

  int64_t first_ = 0;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardItem, (),
                      (imgIcon, txtName, txtStatus, txtFirstName, btnClick, redDotListener, goFirst, head))

struct RushingLeaderBoardEntryViewController : UIController {
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<GeneralBack> back;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardEntryViewController, (UIController), (list, back))

/// All races.
class RushingLeaderBoardEntryView : public Screen<RushingLeaderBoardEntryViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Draw();
};

/// The countdown to a race's settlement, for both screens about one race.
class RaceCountdown {
 public:
  /// Updates the text every second for as long as it exists. `format` must be a literal.
  void Start(Engine::Text& text, const Modules::RushingLeaderBoardItemData& race, std::string_view format);

 private:
  Engine::Timer timer_;
};

struct RushingLeaderBoardViewController : UIController {
  Engine::Ref<LeaderboardMainFrameCtrl> frame;
  Engine::Ref<LeaderboardViewListAdapter> list;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<Engine::Text> txtInfo, txtTime;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardViewController, (UIController), (frame, list, title, txtInfo, txtTime))

/// A race's ranking: the present one while it runs, the final one afterwards.
class RushingLeaderBoardView : public RecordScreen<RushingLeaderBoardViewController, RushingLeaderBoardItemParam>,
                               public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void SetBack();
  void Draw(Modules::LeaderboardData board);

  RaceCountdown countdown_;
};

struct RushingLeaderBoardRewardViewController : UIController {
  Engine::Ref<RankRewardPanel> panel;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<Engine::Text> txtTime;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardRewardViewController, (UIController), (panel, title, back, txtTime))

/// The rewards for each rank of a race, and the player's own reward.
class RushingLeaderBoardRewardView
    : public RecordScreen<RushingLeaderBoardRewardViewController, RushingLeaderBoardItemParam>,
      public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  RaceCountdown countdown_;
};

}  // namespace App::Runtime::View
