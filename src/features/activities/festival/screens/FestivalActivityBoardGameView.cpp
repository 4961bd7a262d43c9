/*
 * Draws a festival's board and plays back moves that the server has already decided. OnShow builds
 * the path and the board from the tables; RequestMove only sends the request or offers to buy
 * tokens. The answer comes as a BoardGameMoveEvent and is queued in moves_. From there callbacks
 * drive the animation: Roll shows the die, Check decides what comes next, Walk and Arrive take one
 * step at a time, and Finish shows the rewards and starts the next queued move. step_ is the shown
 * position and may lag behind the model until then.
 */
#include "features/activities/festival/screens/FestivalActivityBoardGameView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "features/activities/festival/screens/FestivalTitle.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/items/Prices.h"
#include "game/core/loading/SkeletonUtility.h"
#include "game/core/popups/Announcement.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

constexpr int32_t columns = 10;             // cells in a row of the board
constexpr float width = 148, height = 150;  // distance between neighbouring cells
// Two positions for the whole board: the right part comes into view when the board is shifted 480
// further left. RefreshToken chooses between them.
constexpr Engine::Vector3 leftPlace{-420, -200, 0}, rightPlace{-900, -200, 0};
constexpr float screenWidth = 1080;
constexpr int32_t framesAStep = 10;

int32_t ColumnOf(int32_t gridId) { return (gridId - 1) % columns; }
// Ids start at 1 and run row by row, with y falling downwards. Cell 12 has column 11 % 10 = 1 and
// row 11 / 10 = 1, so its offset is (148, -150).
Engine::Vector3 OffsetOf(int32_t gridId) {
  return {width * static_cast<float>(ColumnOf(gridId)), -height * static_cast<float>((gridId - 1) / columns), 0};
}

}  // namespace

void FestivalActivityBoardGameRewardItem::Set(const Cfg::FestivalActivityCfg& festival, int32_t rewardIndex,
                                              int32_t finishRoundCount, bool claimed) {
  const auto& reward = festival.RoundReward[rewardIndex];
  // Reaching the exact number is enough: a reward for 3 rounds opens at 3 finished rounds. Before
  // that the item gets an empty click handler.
  bool isReached = finishRoundCount >= reward.Round;
  txtName->text = NameOf(GetSystem<IItemSystem>()->GetCfg(reward.Item.Id));
  txtCount->text = std::to_string(reward.Round);
  ShowSprite(*imgPoint, FindSprite(isReached ? festival.ProgressHighlight : festival.ProgressNormal));
  auto claim = [this, rewardIndex] { GetSystem<IFestivalActivitySystem>()->RequestClaimRoundReward(rewardIndex); };
  generalItem->Set({.ItemId = reward.Item.Id,
                    .ItemCount = reward.Item.Num,
                    .OnClick = isReached ? claim : std::function<void()>(),
                    .ShowReceived = claimed,
                    .CanReceive = isReached && !claimed});
}

void FestivalActivityBoardGameView::OnCreate() {
  WhileOpen<BoardGameMoveEvent>(*this, [this](const BoardGameMoveEvent& event) {
    // The response is copied because playback goes on long after the event. A size of 1 means that
    // nothing was playing; otherwise Finish gets to this move when the earlier ones are done.
    moves_.push_back(*event.MoveRsp);
    if (moves_.size() == 1) Roll();
  });
  WhileOpen<BoardGameStopMoveEvent>(*this, [this] { StopMove(); });
  WhileOpen<ClaimRoundRewardEvent>(*this, [this] { RefreshRewards(); });
}

void FestivalActivityBoardGameView::OnShow() {
  // Leftovers of an earlier move must go first: their callbacks use steps_ and step_, which are
  // about to be rebuilt.
  StopMove();
  const IFestivalActivitySystem& festivals = *GetSystem<IFestivalActivitySystem>();
  const auto* festival = festivals.GetCurActivityCfg();
  steps_.clear();
  for (const Step& step : Rows().FestivalActivityBoardGame.DataList())
    if (festival && step.ActivityID == festival->ID) steps_.push_back(&step);
  // With no festival steps_ stays empty too, so past this line both the festival and steps_[0]
  // exist.
  if (steps_.empty()) return Close();
  cells_ = steps_;
  // Child i of GridsRoot shows cells_[i]. CellOf relies on this shared order, while steps_ keeps
  // the table's order as the path.
  std::ranges::sort(cells_, {}, &Step::GridID);
  ShowFestivalTitle(*festival, "游园", festivals.GetBoardGameRuleIntro(), *Ui().Title, *Ui().TitleBg, *Ui().IntroBtn);
  RefreshBoard();
  RefreshRewards();
}

void FestivalActivityBoardGameView::OnClose() {
  Screen::OnClose();
  StopMove();
}

void FestivalActivityBoardGameView::RefreshBoard() {
  const auto* running = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
  if (!running) return Close();  // it ended while the screen was open
  const Cfg::FestivalActivityCfg& festival = *running;
  if (festival.BoardGameBg) ShowSprite(*Ui().Bg, FindSprite(festival.BoardGameBg));
  auto cells = ShowChildren(*Ui().GridsRoot, static_cast<int>(cells_.size()));
  // The difference of the first two ids gives the arrow's direction: -1 is left, 1 is right and 10
  // is one row down. From cell 3 to cell 13 it is 10, so the arrow turns by 180 degrees.
  int32_t ahead = steps_[NextStep(0)]->GridID - steps_[0]->GridID;
  for (size_t i = 0; i < cells.size(); ++i) {
    bool isStart = cells_[i] == steps_[0];
    auto& cell = *cells[i]->Get<BoardGameCell>();
    cells[i]->SetLocalPosition(OffsetOf(cells_[i]->GridID));
    ShowSprite(*cell.bg, FindSprite(isStart ? festival.BoardGameStartGrid : festival.BoardGameGrid));
    cell.arrow->SetActive(isStart);
    // Items start hidden; RefreshGridItems below only switches on those the model lists.
    cell.item->SetActive(false);
    if (!isStart) continue;
    // In the template, the arrow points up.
    if (ahead == -1) cell.arrow->SetLocalEulerAngles({0, 0, 90});
    if (ahead == columns) cell.arrow->SetLocalEulerAngles({0, 0, 180});
    if (ahead == 1) cell.arrow->SetLocalEulerAngles({0, 0, 270});
  }
  RefreshGridItems(Model().GridItemsData());

  // steps_ is indexed with this, so a position outside the path is moved to its nearest end: 45 on
  // a path of 40 cells becomes 39.
  step_ = static_cast<size_t>(std::clamp<int64_t>(Model().CurStep(), 0, std::ssize(steps_) - 1));
  Ui().Commander->Object().SetLocalPosition(PlaceOf(static_cast<int32_t>(step_)));
  RefreshToken();
  Ui().Dice->Object().SetActive(false);
  const auto* token = GetSystem<IItemSystem>()->GetCfg(festival.BoardGameCost.Id);
  auto icon = token ? token->ResIcon : std::nullopt;
  Ui().MoveOnce->Init(icon, "1", [this] { RequestMove(1); }, Text("游园1次"));
  Ui().Move5Times->Init(icon, "5", [this] { RequestMove(5); }, Text("游园5次"));
  // Roll disables the buttons, and a move cut short by StopMove never gets to Finish, which would
  // enable them again.
  for (auto& button : {Ui().MoveOnce, Ui().Move5Times}) button->SetInteractable(true);

  auto commanders = GetSystem<ICommanderSystem>();
  const auto* commander = commanders ? GetModel<ICommanderModel>()->GetBattleCommander() : nullptr;
  if (commander)
    SkeletonUtility::LoadSkeletonDataAssetAndPlay(Ui().CommanderSkeleton, commanders->GetShowSpine(*commander), "idle",
                                                  true);
}

BoardGameCell* FestivalActivityBoardGameView::CellOf(int32_t gridId) const {
  auto cell = std::ranges::find(cells_, gridId, &Step::GridID);
  if (cell == cells_.end()) return nullptr;
  return Ui().GridsRoot->Children()[cell - cells_.begin()]->Get<BoardGameCell>();
}

Engine::Vector3 FestivalActivityBoardGameView::PlaceOf(int32_t step) const {
  // The origin is the token's place on cell 1. The argument is an index into steps_, not a grid
  // id.
  return Ui().CommanderOriginPos->LocalPosition() + OffsetOf(steps_[step]->GridID);
}

void FestivalActivityBoardGameView::RefreshGridItems(const IFestivalActivityModel::GridItems& items) {
  for (const auto& thing : items) {
    BoardGameCell* cell = CellOf(thing.grid_id());
    if (!cell) continue;
    const auto* item = GetSystem<IItemSystem>()->GetCfg(thing.item().id());
    auto icon = item ? FindSprite(item->Icon) : nullptr;
    // Without an icon the cell's item stays hidden, and Arrive then finds nothing to pick up
    // there.
    if (!icon) {
      Engine::Log::Error("无效的道具配置,ItemID:{}", thing.item().id());
      continue;
    }
    ShowSprite(*cell->icon, icon);
    // Kept for the \"+n\" text that Arrive shows when the token picks the item up.
    cell->count = thing.item().num();
    cell->item->SetActive(true);
  }
}

void FestivalActivityBoardGameView::RefreshRewards() {
  const auto* running = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
  if (!running) return;  // it ended while the screen was open
  const Cfg::FestivalActivityCfg& festival = *running;
  auto show = [](Engine::Image& image, const std::optional<Cfg::SpriteAtlasData>& sprite) {
    if (sprite) ShowSprite(image, FindSprite(sprite));
  };
  show(*Ui().FinishRoundCountBg, festival.FinishRoundCountBg);
  show(*Ui().RoundRewardBg, festival.RoundRewardBg);
  show(*Ui().FinalRoundRewardBg, festival.FinalRoundRewardBg);
  show(*Ui().ProgressBarBg, festival.ProgressBg);
  show(*Ui().ProgressBar, festival.ProgressColor);
  int32_t rounds = Model().FinishRoundCount();
  Ui().RoundCount->text = std::to_string(rounds);
  // The bar ends at the last reward reached. With rewards at 1, 3 and 5 rounds and 3 rounds
  // finished, it extends to the x of the second widget; with none reached its width is 0.
  float reached = 0;
  auto widgets = ShowPlaces(*Ui().RewardItems, festival.RoundReward.size());
  for (size_t i = 0; i < widgets.size(); ++i) {
    auto index = static_cast<int32_t>(i);
    widgets[i]->Get<FestivalActivityBoardGameRewardItem>()->Set(festival, index, rounds,
                                                                Model().IsRoundRewardClaimed(index));
    if (rounds >= festival.RoundReward[i].Round) reached = widgets[i]->Rect()->AnchoredPosition().x;
  }
  Ui().Progress->Rect()->SetSize(Engine::Axis::Horizontal, reached);
}

void FestivalActivityBoardGameView::RefreshToken() {
  // The board only moves if it is wider than the screen.
  int32_t last = 0;
  for (const Step* cell : cells_) last = std::max(last, ColumnOf(cell->GridID));
  // Seven columns take 7 * 148 = 1036 and fit into 1080; eight take 1184 and do not. On such a
  // board the shift happens from the sixth column on, where ColumnOf gives 5.
  bool isWide = static_cast<float>(last + 1) * width > screenWidth;
  Ui().BoardRoot->SetLocalPosition(isWide && ColumnOf(steps_[step_]->GridID) > 4 ? rightPlace : leftPlace);

  // The token faces left or right, whichever way it moves next.
  size_t step = step_;
  // Steps up or down say nothing about left and right, so the search follows the path to the next
  // sideways step, for one lap at most. The scale is -1 for a step to the right, so the unscaled
  // figure faces left.
  for (size_t i = 0; i < steps_.size(); ++i, step = NextStep(step)) {
    int32_t ahead = steps_[NextStep(step)]->GridID - steps_[step]->GridID;
    if (ahead != 1 && ahead != -1) continue;
    auto scale = Ui().Commander->Object().LocalScale();
    Ui().Commander->Object().SetLocalScale({static_cast<float>(-ahead), scale.y, scale.z});
    return;
  }
}

// --- A move

void FestivalActivityBoardGameView::RequestMove(int32_t moveCount) {
  IFestivalActivitySystem& festivals = *GetSystem<IFestivalActivitySystem>();
  const auto* festival = festivals.GetCurActivityCfg();
  if (!festival) return Close();
  const auto& cost = festival->BoardGameCost;
  const auto& price = festival->BuyCost;
  const IItemSystem& items = *GetSystem<IItemSystem>();
  // Only the shortfall is bought: at 1 token a move, 5 moves with 3 tokens in hand leave 2
  // missing, and the price is multiplied by 2. Confirming requests the purchase alone, not the
  // move.
  int64_t missing = cost.Num * moveCount - items.GetItemCount(cost.Id);
  if (missing <= 0) return festivals.RequestBoardGameMove(moveCount);
  std::string total = InColor("#1AAB31", PriceText(Cfg::item::MakeSimple(price.Id, price.Num * missing)));
  std::string question = Text("是否花费{0} 购买{1}【{2}】", total, missing, NameOf(items.GetCfg(cost.Id)));
  UIManagerExtension::OpenConfirmPopup(
      {.Title = "提示",
       .Content = question,
       .BtnConfirmCallback =
           IfStillOpen(*this, [this, missing] { GetSystem<IFestivalActivitySystem>()->RequestBuyToken(missing); })})
      .Forget();
}

void FestivalActivityBoardGameView::Roll() {
  for (auto& button : {Ui().MoveOnce, Ui().Move5Times}) button->SetInteractable(false);
  // The count belongs to a single roll; Check uses it to end a walk that never meets its target.
  walked_ = 0;
  const auto& rolls = moves_.front().move_result();
  if (rolls.empty()) return Check();
  Ui().Dice->Object().SetActive(true);
  Ui().Dice->StartAnimating(rolls[0].roll_num(), [this] {
    Ui().Dice->Object().SetActive(false);
    Check();
  });
}

void FestivalActivityBoardGameView::Check() {
  // Played rolls are removed from the queued copy, so the first entry is the one being played. For
  // example, on a path of 40 cells a token at step 38 with end_step 1 walks over 39 and 0 to 1,
  // then the next roll starts.
  auto& rolls = *moves_.front().mutable_move_result();
  if (rolls.empty()) return Finish();
  // If the target is not on the board, stop after one lap.
  if (static_cast<int32_t>(step_) != rolls[0].end_step() && walked_ < steps_.size()) return Walk();
  rolls.erase(rolls.begin());
  if (rolls.empty())
    Finish();
  else
    Roll();
}

void FestivalActivityBoardGameView::Walk() {
  // At 30 frames a second, 10 frames make a third of a second. The curve 4 * 46 * t * (1 - t) is 0
  // at both ends and 46 halfway. Only the skeleton hops; its parent Commander travels between the
  // cells at the same time.
  constexpr float seconds = framesAStep / 30.0f, leap = 46;
  hop_ = Engine::TweenProgress(&*Ui().CommanderSkeleton, seconds, [this](float t) {
           Ui().CommanderSkeleton->Object().Rect()->SetAnchoredPosition({0, 4 * leap * t * (1 - t)});
         }).SetEase(Engine::Ease::Linear);
  Ui().Commander->StartMove(PlaceOf(static_cast<int32_t>(NextStep(step_))), framesAStep, [this] { Arrive(); });
}

void FestivalActivityBoardGameView::Arrive() {
  // The position advances on arrival, so everything below already refers to the new cell.
  step_ = NextStep(step_);
  ++walked_;
  // An active item object also means that it has not been picked up yet; hiding it prevents a
  // second pickup on the next lap.
  if (BoardGameCell* cell = CellOf(steps_[step_]->GridID); cell && cell->item->IsActive()) {
    cell->item->SetActive(false);
    // A pickup rises for 0.6 seconds but a step takes about 0.33, so the previous one may still be
    // moving this same object.
    rise_.Stop();
    auto& found = Ui().found->Object();
    found.SetActive(true);
    ShowSprite(*Ui().found, cell->icon->sprite);
    Ui().foundCount->text = fmt::format("+{}", cell->count);
    Engine::Vector3 from = PlaceOf(static_cast<int32_t>(step_)) + Engine::Vector3{0, 120, 0};
    rise_ = Engine::TweenProgress(&found, 0.6f, [&found, from](float t) {
              found.SetLocalPosition(from + Engine::Vector3{0, 90 * t, 0});
            }).OnDone([&found] { found.SetActive(false); });
  }
  // Back on the first cell a round is complete: the newly generated items appear only now, and the
  // rewards catch up with the model.
  if (step_ == 0) {
    RefreshGridItems(moves_.front().new_gen_grid_items());
    RefreshRewards();
  }
  RefreshToken();
  Check();
}

void FestivalActivityBoardGameView::Finish() {
  // The rewards are collected before pop_front, which destroys the response they are read from.
  GeneralRewardViewParam rewards;
  for (const auto& item : moves_.front().item_rewards())
    rewards.Items.push_back({.ItemId = item.id(), .ItemCount = item.num()});
  moves_.pop_front();
  if (!rewards.Items.empty()) Announcement::Open("GeneralRewardView", std::move(rewards));
  if (!moves_.empty()) return Roll();
  if (static_cast<int32_t>(step_) != Model().CurStep()) return RefreshBoard();  // correct the token's position
  for (auto& button : {Ui().MoveOnce, Ui().Move5Times}) button->SetInteractable(true);
}

void FestivalActivityBoardGameView::StopMove() {
  // The callbacks of the die and the token read moves_.front(), so both have to be stopped
  // whenever the queue is emptied.
  moves_.clear();
  Ui().Commander->StopMove();
  Ui().Dice->StopAnimating();
  hop_.Stop(true);
  rise_.Stop(true);
}

}  // namespace App::Runtime::View
