/*
 * Shows the ranking of the daily game or of the tournament, with a button that enters the game.
 * One class serves both, and IsChamp() picks the texts, ticket, board and rewards. OnCreate wires
 * the buttons and events once; after that SetGame rewrites the title, button and pool from the
 * model, while RefreshBoard requests the ranking and fills the list in a callback. Both run on
 * show and again on the shop, tournament and clock events, so neither may rely on being called
 * only once.
 */
#include "features/poker/screens/PokerDungeonView.h"

#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/modes/Arena.h"
#include "features/poker/IPokerDungeonModel.h"
#include "features/poker/PokerEvents.h"
#include "features/poker/PokerParam.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Cfg::ItemType;
using Cfg::LeaderboardType;

/// Whether poker hands are played now; otherwise it is 21 points.
static bool IsPoker(bool isChamp) {
  // The daily game and the tournament keep separate fields, so the two can differ at the same
  // moment. In both, 0 stands for 21 points and other values for poker hands.
  const PokerHallState& hall = GameArchitecture::Interface().GetModel<IPokerDungeonModel>()->State();
  return (isChamp ? hall.PokerGameType : hall.CurGame) != 0;
}

void PokerDungeonView::OnCreate() {
  if (!IsChamp()) Ui().resBar->Set(std::array{ItemType::PokerChallenge, ItemType::Chips, ItemType::Gem});
  // The returned handler keeps only a string_view and copies the name when it is tapped, so pass
  // string literals or names that outlive the screen.
  auto open = [](std::string_view view) {
    return [view](FeatureType) { ViewUtility::OpenView(std::string(view)).Forget(); };
  };
  Ui().leaderboardPokerCtrl->back->Set(
      [this] { Close(); },
      {{.Type = FeatureType::PvpArenaShop,
        .OnAction =
            [this, shop = open("PokerShopView")](FeatureType type) {
              GetSystem<IPokerDungeonSystem>()->EnterPokerDungeonShop([shop, type] { shop(type); }).Forget();
            }},
       {.Type = FeatureType::Reward,
        .OnAction = open(IsChamp() ? "PokerChampRewardView" : "PokerRewardView"),
        .RedDotPath = std::string(IsChamp() ? RedDotPaths::POKERDUNGEON_TNREWARD : RedDotPaths::POKERDUNGEON_REWARD)}});
  if (!IsChamp()) Ui().btnEnterBlackjack->SetRedDotListener(RedDotPaths::POKERDUNGEON_CHALLENGE);
  WhileOpen<RefreshPokerDungeonShopEvent, PokerChampDungeonEvent>(*this, [this] {
    SetGame();
    RefreshBoard();
  });
  // The screen is redrawn from the state already held, then the system is asked to get ready.
  WhileOpen<ClockStruckEvent>(*this, [this] {
    SetGame();
    RefreshBoard();
    GetSystem<IPokerDungeonSystem>()->GetReady();  // the next game may have begun
  });
}

void PokerDungeonView::OnShow() {
  SetGame();
  // Opening the screen does not ask the list to keep its position; the later refreshes do, so that
  // an event does not move the player away from the rows being read.
  RefreshBoard(false);
}

void PokerDungeonView::SetGame() {
  Ui().leaderboardPokerCtrl->SetRankValueDesc("积分");  // again, in case the language has changed
  const IPokerDungeonModel& model = *GetModel<IPokerDungeonModel>();
  const auto& setting = model.GetSetting();
  bool isPoker = IsPoker(IsChamp());
  if (IsChamp())
    Ui().title->Set(isPoker ? "德州扑克锦标赛" : "21点锦标赛", model.GetPokerTourDesc());
  else
    Ui().title->Set(isPoker ? "德州扑克玩法" : "21点玩法", isPoker ? setting.TexsaRuleIntro : setting.RuleIntro);
  // The daily button can be tapped at any hour, the tournament's only while IsPokerTnTime() holds.
  // That is tested here and not on the tap, so the button changes only when SetGame runs again.
  Ui().btnEnterBlackjack->Init([this] { Challenge(); })
      .SetPrice(IsChamp() ? setting.TournamentTicket : setting.ArenaTicket)
      .SetInteractable(!IsChamp() || model.IsPokerTnTime());
  Ui().btnEnterBlackjack->ActiveName(IsChamp());
  Ui().rewardPool->SetActive(IsChamp());
  // The displayed pool stops at the configured limit: a total of 1200 with a limit of 1000 reads
  // 1000.
  Ui().txtRewardPool->text =
      std::to_string(std::min<int64_t>(model.State().PokerTourTotalReward, setting.PokerChampPrizeLimit));
}

void PokerDungeonView::Challenge() {
  // The callback may run after this screen has closed. It therefore uses its own copy of the
  // parameter and the free function IsPoker, and reaches the screen only through the guarded
  // close.
  GetSystem<IPokerDungeonSystem>()
      ->ChallengeDungeon(
          [close = IfStillOpen(*this, [this] { Close(); }), param = PokerParam{IsChamp()}] {
            // The ticket is for the game that is on now, which may have changed since the tap.
            ViewUtility::OpenView(IsPoker(param.IsChamp) ? "TexsaPokerView" : "BlackjackView", param).Forget();
            close();
          },
          IsChamp())
      .Forget();
}

void PokerDungeonView::RefreshBoard(bool keepPosition) {
  // This is copied into the callback below because RefreshBoard has returned by the time rows are
  // built. A share of the pool is looked up only for tournament rows with a rank above 0; other
  // rows get 0.
  auto toItem = [this](const Protobuf::LeaderboardRankItem& row) {
    return LeaderboardContentItem{
        .Data = row,
        .ShowValue = std::to_string(row.rank_value()),
        .PokerGems = IsChamp() && row.rank() > 0 ? GetModel<IPokerDungeonModel>()->GetPersonalShare(row.rank()) : 0,
        .IsPoker = IsChamp()};
  };
  // Nothing reads hold: it is captured for its lifetime alone, which ends when the callback is
  // destroyed.
  GetSystem<ILeaderboardSystem>()->GetLeaderboardRankItems(
      IsChamp() ? LeaderboardType::PokerTournament : LeaderboardType::PokerDungeon,
      IfStillOpen(*this, [this, toItem, keepPosition,
                          hold = Engine::Drawing::Current().HoldPicture()](const LeaderboardData& board) {
        // Without a row for the player, the rank stored earlier stays as it was.
        if (board.MyRankItem) GetModel<IPokerDungeonModel>()->EditState().MyRank = board.MyRankItem->rank();
        Ui().leaderboardPokerCtrl->Show(
            board, {.toItem = toItem, .onShowInfo = &OpenPlayerCard, .keepPosition = keepPosition}, *Ui().list);
        // The board may be some minutes old.
        if (auto looks = GetModel<IIndividuationModel>())
          Ui().leaderboardPokerCtrl->self->head->SetHeadPortraitAndFrame(looks->CurrHeadPortrait(),
                                                                         looks->CurrHeadFrame());
      }));
}

}  // namespace App::Runtime::View
