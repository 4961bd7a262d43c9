/*
 * Draws the list of races, the ranking of one race and its rewards from what the race system
 * holds. A card in the list works out its race's stage from the clock, and the stage decides its
 * status line and what a click does. A running race opens the ranking screen without a board, so
 * that screen requests one; a settled race has its final board fetched first and handed over. The
 * ranking screen leads on to the rewards. Screens carry a copy of the race, so whether a reward is
 * waiting is asked of the system at each draw.
 */
#include "features/social/leaderboard/RushingLeaderBoardViews.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Guilds.h"
#include "config/modes/Arena.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/core/worlds/IWorldSystem.h"
#include "game/looks.pb.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;
using Kestrel::Core::Utils::TimeUtil;

namespace {

// Null for a race that isn't in the table; the callers then return before they draw anything.
const Cfg::RushingLeaderBoardSetCfg* RowOf(int32_t raceId) {
  return Rows().TbRushingLeaderBoardSet.GetOrDefault(raceId);
}

// Worked out anew at each call, because the stage changes with the clock and not only with the
// server's data.
RaceState StateNow(const RushingLeaderBoardItemData& race) {
  IWorldSystem* worlds = GameArchitecture::Interface().GetSystem<IWorldSystem>();
  return StateOf(race, worlds->GetCurrentServerUptimeDays(), TimeUtil::LocalNow());
}

/// Formats a countdown; `{0}` in the format is its title.
std::string TimeText(std::string_view format, std::string_view title, Kestrel::Core::Utils::TimeSpan left) {
  // The arguments are {1} days, {2} hours, {3} minutes and {4} seconds, and a format may leave out
  // the last ones. With 1 day 02:03:04 left, the card's format ends in "1天2时3分".
  return Text(format, Text(title), left.Days(), left.Hours(), left.Minutes(), left.Seconds());
}

/// Asks the system, because a screen's own copy of the race may be outdated.
bool HasReward(int32_t raceId) {
  const auto& races = GameArchitecture::Interface().GetSystem<IRushingLeaderBoardSystem>()->GetItemData();
  // Also false when the race is no longer in the system's list.
  return std::ranges::any_of(races, [&](const auto& race) { return race.Id == raceId && race.HasReward; });
}

}  // namespace

// --- A card

void RushingLeaderBoardItem::Set(const RushingLeaderBoardItemData& data) {
  const auto* row = RowOf(data.Id);
  if (!row) return;
  ShowSprite(*imgIcon, FindSprite(row->Icon));
  txtName->text = Text(row->Name);
  redDotListener->UpdateListener(data.HasReward ? RedDotPaths::RUSHINGLEADERBOARDER : "");
  ShowFirst(data.FirstRankId);
  auto state = StateNow(data);
  // The time left is taken once, here, so a card's countdown stands still until the list is drawn
  // again.
  auto countdown = [left = state.until - TimeUtil::LocalNow()](std::string_view title) {
    return TimeText("{0}：{1}天{2}时{3}分", title, left);
  };
  switch (state.stage) {
    case RaceState::NotOpen:
      txtStatus->text = InColor("#ffdd40", countdown("活动开启倒计时"));
      return btnClick->SetClick([] { StaticHelper::ShowToast("活动尚未开启，请耐心等待"); });
    case RaceState::Running:
      txtStatus->text = InColor("#36ff6a", countdown("活动结束倒计时"));
      // The race is captured by value, as the click comes long after this call. The empty second
      // member makes the ranking screen request the present board.
      return btnClick->SetClick(
          [data] { ViewUtility::OpenView("RushingLeaderBoardView", RushingLeaderBoardItemParam{data, {}}).Forget(); });
    // For a race settled at 23:00 on the 5th, a card drawn at 23:30 says "活动已结算", and one drawn
    // after midnight says "活动已结束".
    case RaceState::Settled:
      // The race is settled in the evening of its last day, and over when that day ends.
      txtStatus->text = TimeUtil::IsSameDay(state.until, TimeUtil::LocalNow()) ? Text("活动已结算")
                                                                               : InColor("#ff534c", Text("活动已结束"));
      return btnClick->SetClick([data] { OpenFinal(data); });
  }
}

// The player's card may arrive after this entry has been given another race, so `first_` records
// whom it now waits for. If it was set for player 7 and then for 9, the late reply for 7 finds 9
// in `first_` and is dropped.
void RushingLeaderBoardItem::ShowFirst(int64_t playerId) {
  first_ = playerId;
  // Hidden until there is something to draw, so that the leader of the previous race doesn't stay
  // visible under this one.
  goFirst->SetActive(false);
  if (playerId <= 0) return;
  auto draw = [self = Engine::Ref(this), playerId](int32_t portrait, int32_t frame, const std::string& name) {
    // The entry itself may be gone when the reply comes, so the reference is tested before its
    // fields are read.
    if (!self || self->first_ != playerId) return;
    self->goFirst->SetActive(true);
    self->head->SetHeadPortraitAndFrame(portrait, frame);
    self->txtFirstName->text = name;
  };
  if (const auto* robot = Rows().PvpArenaRobot.GetOrDefault(playerId))  // their cards have no portrait and no name
    return draw(robot->HeadPortrait, Rows().Vertical->PlayerDefaultHeadFrame, Text(robot->Name));
  // A reply without info data draws nothing, and the leader stays hidden.
  GetSystem<ILeaderboardSystem>()->GetPlayerDetailData(playerId, [draw](const auto& card) {
    const auto& info = card->Data().info_data();
    if (card->Data().has_info_data()) draw(info.portrait_id(), info.frame_id(), info.name());
  });
}

void RushingLeaderBoardItem::OpenFinal(const RushingLeaderBoardItemData& data) {
  IRushingLeaderBoardSystem* races = GameArchitecture::Interface().GetSystem<IRushingLeaderBoardSystem>();
  // The reply is ignored; the board is read from the system when the callback runs, and the screen
  // opens only then.
  races->ApiGetLeaderBoardData(data.Id, [races, data](const auto&) {
    ViewUtility::OpenView("RushingLeaderBoardView", RushingLeaderBoardItemParam{data, races->GetLeaderboardData()})
        .Forget();
  });
}

// --- All races

void RushingLeaderBoardEntryView::OnCreate() {
  Ui().back->Set([this] { Close(); });
  WhileOpen<RushingLeaderBoardRedDotEvent>(*this, [this] { Draw(); });
  // Runs the whole of OnShow, so that the stages are worked out again and the races are requested
  // anew.
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

// Shows the races already held without waiting for the server. The request has no callback, so a
// later redraw comes from the events registered in OnCreate.
void RushingLeaderBoardEntryView::OnShow() {
  Draw();
  GetSystem<IRushingLeaderBoardSystem>()->FirstEntryRefreshItemsData({});
}

void RushingLeaderBoardEntryView::Draw() {
  // The `true` keeps the scroll position, since this also runs while the player is looking at the
  // list.
  ListAdapter<RushingLeaderBoardItem, RushingLeaderBoardItemData>::On(*Ui().list)
      .SetItems(GetSystem<IRushingLeaderBoardSystem>()->GetItemData(), true);
}

// --- One race

void RaceCountdown::Start(Engine::Text& text, const RushingLeaderBoardItemData& race, std::string_view format) {
  // Holds its own copy of the race but takes the stage at every tick, so the text empties by
  // itself once the race is settled.
  auto draw = [text = Engine::Ref(&text), race, format] {
    auto state = StateNow(race);
    text->text =
        state.stage == RaceState::Settled ? "" : TimeText(format, "奖励结算倒计时", state.until - TimeUtil::LocalNow());
  };
  // A screen may call Start again when it is shown or refreshed; without this, the old timer would
  // keep writing to the same text.
  timer_.Cancel();
  timer_ = Engine::StartTimer(1, draw, {.mode = Engine::TimeMode::Real, .loop = true, .owner = &text});
  // Fills the text at once instead of after the first second. The reward screen depends on this,
  // as it tests the text for emptiness right after Start.
  draw();
}

void RushingLeaderBoardView::OnCreate() {
  // Only the bar with the reward button is set again; the ranking stays as it was drawn.
  WhileOpen<RushingRefreshViewEvent>(*this, [this] { SetBack(); });
}

void RushingLeaderBoardView::SetBack() {
  // Passed on as a fixed path below, so the bar has to be rebuilt whenever the answer may have
  // changed.
  bool hasReward = HasReward(Params().Data.Id);
  Ui().frame->back->Set([this] { Close(); },
                        {{.Type = Cfg::FeatureType::Reward,
                          .OnAction =
                              [this](Cfg::FeatureType) {
                                ViewUtility::OpenView("RushingLeaderBoardRewardView",
                                                      RushingLeaderBoardItemParam{Params().Data, {}})
                                    .Forget();
                              },
                          .RedDotPath = hasReward ? std::string(RedDotPaths::RUSHINGLEADERBOARDER_REWARDENTRY) : ""}});
}

void RushingLeaderBoardView::OnShow() {
  const auto* row = RowOf(Params().Data.Id);
  if (!row) return;
  SetBack();
  Ui().title->Set(row->Name, row->Rule);
  Ui().txtInfo->text = Text(row->Info);
  Ui().frame->SetRankValueDesc(row->Info);
  countdown_.Start(*Ui().txtTime, Params().Data, "{0}: {1}天 {2}时 {3}分 {4}秒");
  // A board that was handed over is final, so it is drawn without a request.
  if (Params().LeaderboardData) return Draw(*Params().LeaderboardData);
  Ui().frame->Clear(*Ui().list);  // of another race
  // The callback does nothing once the screen is closed. `hold` isn't used in its body; it is
  // captured so that it lives as long as the callback does.
  GetSystem<ILeaderboardSystem>()->GetLeaderboardRankItems(
      row->LBType, IfStillOpen(*this, [this, hold = Engine::Drawing::Current().HoldPicture()](
                                          const LeaderboardData& board) { Draw(board); }));
}

// Takes the board by value because it may add the player's own row to it.
void RushingLeaderBoardView::Draw(LeaderboardData board) {
  // A player who isn't ranked still gets a row, put together from local data and named "未上榜".
  if (!board.MyRankItem) {
    auto& me = board.MyRankItem.emplace();
    me.set_name(Text("未上榜"));
    me.set_id(GetModel<IPlayerModel>()->PlayerId());
    me.set_uid(me.id());
    me.set_head_portrait(150001);
    me.set_head_win(160001);
    me.set_power(GetSystem<IAttrSystem>()->GetBattlePower());
  }
  Ui().frame->Show(board, {.onShowInfo = &OpenPlayerCard}, *Ui().list);
}

// --- Its rewards

void RushingLeaderBoardRewardView::OnCreate() {
  Ui().back->Set([this] { Close(); });
  WhileOpen<RushingRefreshViewEvent>(*this, [this] { OnShow(); });
}

void RushingLeaderBoardRewardView::OnShow() {
  const RushingLeaderBoardItemData& race = Params().Data;
  const auto* row = RowOf(race.Id);
  if (!row) return;
  Ui().title->Set("排名奖励", row->Rule);
  countdown_.Start(*Ui().txtTime, race, "{0}：{1}天{2}时{3}分{4}");
  Ui().txtTime->Object().Parent()->SetActive(!Ui().txtTime->text.empty());  // hides its background
  std::vector<DragonRewardItem> rows;
  // The table holds the rewards of all races; those of this one keep the table's order.
  for (const auto& reward : Rows().TbRushingLeaderBoardReward.DataList())
    if (reward.RushingLeaderboardId == race.Id) rows.push_back(FormatRankReward(reward.Rank, reward.Rewards));
  // The rewards stay empty if the player's rank earns none.
  RankReward own{.Rank = race.Rank};
  if (const auto* rewards = RaceRewardOf(race.Id, race.Rank)) own.Rewards = *rewards;
  Ui().panel->Set(std::move(rows), own,
                  [this] { GetSystem<IRushingLeaderBoardSystem>()->GetReward(Params().Data.Id); });
  // The button can be pressed either way; only the red dot tells whether a reward is waiting.
  Ui().panel->ReceiveBtn->SetInteractable(true);
  Ui().panel->ReceiveBtn->SetRedDotListener(HasReward(race.Id) ? RedDotPaths::RUSHINGLEADERBOARDER_REWARD : "");
}

}  // namespace App::Runtime::View
