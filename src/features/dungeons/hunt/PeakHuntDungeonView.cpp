/*
 * Shows one stage of the peak hunt at a time: its boss or podium, its ranking or matches, the
 * player's own place, and the button to fight. The chosen stage is kept in the model, not in the
 * screen; Choose writes it there, and Refresh and its helpers read it back. So a refresh event
 * redraws the stage the player is looking at, even if the server's current stage is another one.
 */
#include "features/dungeons/hunt/PeakHuntDungeonView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Arena.h"
#include "features/dungeons/hunt/PeakHuntEvents.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/dungeons/hunt/IPeakHuntSystem.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using namespace Modules;
using Protobuf::EPeakHuntStage;
using enum Protobuf::EPeakHuntStage;
using enum Protobuf::EPeakHuntStageState;

// --- The time

void PeakHuntDungeonTime::SetStage(EPeakHuntStage stage) {
  stage_ = stage;
  Refresh();
  // One timer serves all stages, since Refresh reads stage_ at each tick. It counts real time and
  // belongs to this component.
  if (!timer_.IsRunning())
    timer_ =
        Engine::StartTimer(1, [this] { Refresh(); }, {.mode = Engine::TimeMode::Real, .loop = true, .owner = this});
}

void PeakHuntDungeonTime::Refresh() {
  // The time is empty once the stage is over; the screen then hides the whole component.
  auto [title, time] = GetModel<IPeakHuntModel>()->GetStageTimeStatus(stage_);
  txtTimeTitle->text = title;
  txtTimeValue->text = time;
}

// --- The screen

void PeakHuntDungeonView::OnCreate() {
  Ui().resBar->Set(std::array{Cfg::ItemType::HuntingOrder, Cfg::ItemType::Gold, Cfg::ItemType::Gem});
  Ui().btnReward->SetClick([] { ViewUtility::OpenView("PeakHuntRewardView").Forget(); });
  Ui().BtnInfo->SetClick([this] { OpenDetails(); });
  Ui().ToggleGroup->Init([this](EPeakHuntStage stage) { Choose(stage); });
  // Redraws when new data is announced, but only while the screen is open.
  WhileOpen<PeakHuntRefreshViewEvent>(*this, [this] { Refresh(); });
}

void PeakHuntDungeonView::OnShow() {
  // Normally the hub has already fetched the data, but tasks and gift packs open this screen directly.
  if (!GetModel<IPeakHuntModel>()->IsReady())
    GetSystem<IPeakHuntSystem>()->GetReady(IfStillOpen(*this, [this] { Open(); }));
  // Runs even without data, so that the screen isn't blank while waiting; the callback above then
  // opens it again with the real stage.
  Open();
}

void PeakHuntDungeonView::Open() {
  // Starts at the server's current stage, whichever one was chosen on an earlier visit.
  EPeakHuntStage stage = GetModel<IPeakHuntModel>()->Stage();
  Ui().dungeonCommonTitle->Set("巅峰狩猎", Rows().PeakHuntDungeonSetting->RuleIntro);
  Ui().generalBack->Set([this] { Close(); });
  Ui().ToggleGroup->Show(stage, stage);
  Choose(stage);
}

void PeakHuntDungeonView::Choose(EPeakHuntStage stage) {
  GetModel<IPeakHuntModel>()->SetCurrentSelectStage(stage);
  // The list now shows another stage, so its old scroll position means nothing.
  Refresh(false);
}

void PeakHuntDungeonView::Refresh(bool keepPosition) {
  const auto& model = *GetModel<IPeakHuntModel>();
  EPeakHuntStage stage = model.CurrentSelectStage();
  const auto* own = model.GetPeakHuntStageItemByStage(stage);
  // The server may have sent no record for the stage, which counts as not qualified.
  bool isQualified = own && own->qualification();
  // Only a finished final has a podium; it takes the place of the boss and of the button for his
  // details.
  bool isOver = model.GetPeakHuntStageState(stage) == EventEnded, isFinal = stage == FINALS,
       isDecided = isFinal && isOver;

  Ui().PeakHuntDungeonTime->SetStage(stage);
  Ui().PeakHuntDungeonTime->Object().SetActive(!isOver);
  const auto* boss = GetSystem<IPeakHuntSystem>()->GetBossCfg(stage);
  Ui().skeletonRole->Object().SetActive(!isDecided);
  Ui().BtnInfo->Object().SetActive(!isDecided && boss);
  Ui().FINALSTopGo->SetActive(isDecided);
  if (isDecided)
    ShowPodium();
  else
    Ui().skeletonRole->Show(boss ? boss->SpineRes : "");

  // Exactly one of the three areas is on: the ranking for the pre-selection, the two matches for
  // the finals, the list of matches for the rounds between.
  Ui().PeakHuntStage1ListAdapter->Object().SetActive(stage == PRE_SELECTION);
  Ui().PeakHuntDungeonViewListAdapter->Object().SetActive(stage != PRE_SELECTION && !isFinal);
  Ui().FINALSGo->SetActive(isFinal);
  auto matches = model.GetPeakHuntRoundItemsByStage(stage);
  if (stage == PRE_SELECTION) {
    ListAdapter<PeakHuntDungeonViewRankItemCtrl, LeaderboardRankItem>::On(*Ui().PeakHuntStage1ListAdapter)
        .SetItems(model.GetPreselectionLeaderboardData().LeaderboardRankItems, keepPosition);
  } else if (isFinal) {
    // The finals have two matches in a fixed order: first the one for the title, then the one for
    // third place. The model returns rounds complete, with empty places where needed, so both
    // exist before they are played.
    Ui().Championship->Set(matches[0]);
    Ui().ThirdPlace->Set(matches[1]);
  } else {
    ListAdapter<PeakHuntDungeonViewRankItemCtrl, PeakHuntRoundListItem>::On(*Ui().PeakHuntDungeonViewListAdapter)
        .SetItems(std::move(matches), keepPosition);
  }
  ShowMe(isQualified);
  ShowChallenge(isQualified);
}

/// Places that are not decided stay empty.
void PeakHuntDungeonView::ShowPodium() {
  auto matches = GetModel<IPeakHuntModel>()->GetPeakHuntRoundItemsByStage(FINALS);
  // Result 1 is a win for the left side, 2 for the right, and anything else is undecided. For the
  // loser of a match with result 2, (2 == 1) == false is true, so the left player is returned. The
  // pointers lead into matches, which has to live until the items are rendered.
  auto player = [](const Protobuf::PeakHuntRoundItem& match, bool isWinner) -> const LeaderboardRankItem* {
    if (match.result() != 1 && match.result() != 2) return nullptr;
    bool isLeft = (match.result() == 1) == isWinner;
    if (isLeft) return match.has_left_player() ? &match.left_player() : nullptr;
    return match.has_right_player() ? &match.right_player() : nullptr;
  };
  const auto &final = matches[0].PeakHuntRoundItem, &third = matches[1].PeakHuntRoundItem;
  Ui().rank1->RenderItem(player(final, true));
  Ui().rank2->RenderItem(player(final, false));
  // Only the winner of this match is shown; there is no fourth place.
  Ui().rank3->RenderItem(player(third, true));
}

void PeakHuntDungeonView::ShowMe(bool isQualified) {
  const auto& model = *GetModel<IPeakHuntModel>();
  EPeakHuntStage stage = model.CurrentSelectStage();
  // In the rounds after the pre-selection a qualified player sees their own match; everyone else
  // sees their row of the pre-selection's ranking.
  if (isQualified && stage != PRE_SELECTION)
    return Ui().myRank->Set(model.GetRoundListItemById(stage, GetModel<IPlayerModel>()->PlayerId()));
  LeaderboardRankItem me = model.GetPreselectionLeaderboardData().MyRankItem.value_or(LeaderboardRankItem());
  // The ranking may hold no row for the player, so name and looks come from their own profile,
  // which fills in an empty row too.
  if (auto looks = GetModel<IIndividuationModel>()) {
    me.set_name(looks->PlayerName());
    me.set_head_portrait(looks->CurrHeadPortrait());
    me.set_head_win(looks->CurrHeadFrame());
  }
  isQualified ? Ui().myRank->Set(me) : Ui().myRank->SetNotQualified(me);
}

void PeakHuntDungeonView::ShowChallenge(bool isQualified) {
  const auto& model = *GetModel<IPeakHuntModel>();
  // Relies on the order of the enum's values: a state up to RemainingChallengeTime counts as open,
  // a later one as over.
  bool isOpen = model.GetPeakHuntStageState(model.CurrentSelectStage()) <= RemainingChallengeTime;
  // The end of the stage comes first: a qualified player also reads that it is over. The ticket's
  // cost shows only while the stage is open and the player is qualified, the same condition that
  // enables the button below.
  Ui().btnChallenge->Init(!isOpen       ? "已结束"
                          : isQualified ? std::to_string(Rows().PeakHuntDungeonSetting->ArenaTicket.Num)
                                        : "未获得参赛资格",
                          [this] {
                            IPeakHuntSystem* system = GetSystem<IPeakHuntSystem>();
                            // The fight starts only after the line-up has been dealt with.
                            AskLineUp([system] { system->EnterDungeon().Forget(); });
                          });
  Ui().btnChallenge->SetInteractable(isOpen && isQualified);
  Ui().btnChallenge->ActiveIcon(isOpen && isQualified);
  Ui().btnChallenge->ActiveLabel(isOpen && isQualified);
}

void PeakHuntDungeonView::OpenDetails() {
  // Looks the boss up at the tap, for the stage chosen by then, and does nothing if it has none.
  const auto* boss = GetSystem<IPeakHuntSystem>()->GetBossCfg(GetModel<IPeakHuntModel>()->CurrentSelectStage());
  if (boss) ViewUtility::OpenView("EnemyDetailsView", EnemyDetailsViewParam{EnemyData(*boss)}).Forget();
}

}  // namespace App::Runtime::View
