#pragma once
#include <deque>

#include "config/economy/Activities.h"
#include "engine/core/Tween.h"
#include "game/core/popups/PopupParams.h"
#include "game/festivals.pb.h"
#include "game/interfaces/activities/festival/IFestivalActivitySystem.h"
#include "ui/kit/DiceSequenceAnimComponent.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/Simple2DMoveComponent.h"

namespace App::Runtime::View {

class BoardGameCell : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> bg, icon;
  Engine::Ref<Engine::SceneObject> arrow, item;  // the direction, on the first cell; the item on the cell

  int64_t count = 0;  // of that item
};
BOOST_DESCRIBE_STRUCT(BoardGameCell, (), (bg, icon, arrow, item))

/// A reward for the number of rounds completed.
class FestivalActivityBoardGameRewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtName, txtCount;
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Image> imgPoint;

  void Set(const Cfg::FestivalActivityCfg& festival, int32_t rewardIndex, int32_t finishRoundCount, bool claimed);
};
BOOST_DESCRIBE_STRUCT(FestivalActivityBoardGameRewardItem, (), (txtName, txtCount, generalItem, imgPoint))

struct FestivalActivityBoardGameViewController : UIController {
  Engine::Ref<InfoButton> IntroBtn;
  Engine::Ref<Engine::Image> Bg, TitleBg, FinishRoundCountBg, RoundRewardBg, FinalRoundRewardBg, ProgressBarBg,
      ProgressBar;
  Engine::Ref<Engine::Text> Title, RoundCount, foundCount;
  Engine::Ref<Engine::SceneObject> BoardRoot, GridsRoot, CommanderOriginPos, Progress, RewardItems;
  Engine::Ref<Simple2DMoveComponent> Commander;
  Engine::Ref<Engine::SkeletonGraphic> CommanderSkeleton;
  Engine::Ref<DiceSequenceAnimComponent> Dice;
  Engine::Ref<GeneralButton> MoveOnce, Move5Times;
  Engine::Ref<Engine::Image> found;  // rises from where the token picks something up
};
BOOST_DESCRIBE_STRUCT(FestivalActivityBoardGameViewController, (UIController),
                      (IntroBtn, Bg, TitleBg, FinishRoundCountBg, RoundRewardBg, FinalRoundRewardBg, ProgressBarBg,
                       ProgressBar, Title, RoundCount, foundCount, BoardRoot, GridsRoot, CommanderOriginPos, Progress,
                       RewardItems, Commander, CommanderSkeleton, Dice, MoveOnce, Move5Times, found))

/// The page of a festival with its board game. The result of a move is known at once and then animated: the die rolls,
/// the token hops from cell to cell and picks up items. If the player turns to something else, the animation is
/// skipped.
class FestivalActivityBoardGameView : public Screen<FestivalActivityBoardGameViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  using Step = Cfg::FestivalActivityBoardGameCfg;

  const Modules::IFestivalActivityModel& Model() const { return *GetModel<Modules::IFestivalActivityModel>(); }
  void RefreshBoard();
  void RefreshGridItems(const Modules::IFestivalActivityModel::GridItems& items);
  void RefreshRewards();
  void RefreshToken();
  void RequestMove(int32_t moveCount);
  void Roll();
  void Check();
  void Walk();
  void Arrive();
  void Finish();
  void StopMove();

  BoardGameCell* CellOf(int32_t gridId) const;
  Engine::Vector3 PlaceOf(int32_t step) const;
  size_t NextStep(size_t step) const { return step + 1 < steps_.size() ? step + 1 : 0; }

  std::vector<const Step*> steps_, cells_;  // in the order of the path; in the order of the board
  size_t step_ = 0, walked_ = 0;            // the cell that the token is shown on, and the steps taken with this roll
  std::deque<Protobuf::BoardGameMoveResponse> moves_;  // the first one is being played
  Engine::Tween hop_, rise_;
};

}  // namespace App::Runtime::View
