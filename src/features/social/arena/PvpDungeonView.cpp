#include "features/social/arena/PvpDungeonView.h"

#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "engine/base/Lists.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"
#include "game/interfaces/social/leaderboard/LeaderboardViewParam.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace Modules::PvpArena;
using Cfg::FeatureType;

void ShowArenaResources(GeneralResBar& bar) {
  bar.Set(std::array{Cfg::ItemType::PvpChallenge, Cfg::ItemType::PvpResource, Cfg::ItemType::Gem});
}

void PvpDungeonView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  const auto& setting = GetModel<IPvpArenaModel>()->GetSetting();
  Ui().title->Set("Tessel争霸", setting.RuleIntro);
  WhileOpen<RefreshPvpArenaOpponentsEvent>(*this, [this] { Refresh(); });
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
  Ui().btnRefresh
      ->Init([this] {
        GetSystem<IPvpArenaSystem>()->RefreshOpponents(false);
        // They only appear with a second answer: until then, who taps again would pay for others.
        Helper::StaticHelper::HoldTapsUntilAnswered().Forget();
      })
      .SetPrice(setting.RefreshOpponentCost, "刷新");
  Ui().btnLineup->Init("布阵", [] { ViewUtility::OpenView("PvpZombieView").Forget(); });
}

void PvpDungeonView::OnShow() {
  std::vector<GeneralBackItemData> entries;
  for (FeatureType type :
       {FeatureType::PvpReport, FeatureType::PvpArenaShop, FeatureType::Reward, FeatureType::Ranking})
    entries.push_back({.Type = type,
                       .OnAction = [this](FeatureType chosen) { OnSelect(chosen); },
                       .RedDotPath = std::string(type == FeatureType::Reward ? RedDotPaths::PVPARENA_REWARD : "")});
  Ui().back->Set([this] { Close(); }, std::move(entries));
  if (GetModel<IPvpArenaModel>()->IsReady()) return Refresh();
  GetSystem<IPvpArenaSystem>()->GetReady(IfStillOpen(*this, [this] { Refresh(); }));
}

void PvpDungeonView::OnSelect(FeatureType type) {
  if (type == FeatureType::PvpReport) ViewUtility::OpenView("PvpReportView").Forget();
  if (type == FeatureType::Reward) ViewUtility::OpenView("PvpRewardView").Forget();
  if (type == FeatureType::Ranking)
    ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{Cfg::LeaderboardType::PvpArena}).Forget();
  if (type == FeatureType::PvpArenaShop)
    GetSystem<IPvpArenaSystem>()->EnterPvpArenaShop([] { ViewUtility::OpenView("PvpShopView").Forget(); }).Forget();
}

void PvpDungeonView::Refresh() {
  ILeaderboardSystem& boards = *GetSystem<ILeaderboardSystem>();
  boards.ClearAll();
  boards.GetLeaderboardRankItems(Cfg::LeaderboardType::PvpArena,
                                 IfStillOpen(*this, [this](const LeaderboardData& board) { Draw(board); }));
}

void PvpDungeonView::Draw(const LeaderboardData& board) {
  IPvpArenaModel& model = *GetModel<IPvpArenaModel>();
  auto toItem = [&](const Protobuf::LeaderboardRankItem& row) {
    return LeaderboardContentItem{
        .Data = row, .ShowValue = std::to_string(row.rank_value()), .OnShowInfo = &OpenArenaCard};
  };
  if (board.MyRankItem) {
    auto me = *board.MyRankItem;
    model.SetMyRank(me.rank());
    if (me.rank_value() > 0) model.SetEloScore(static_cast<int32_t>(me.rank_value()));
    me.set_rank_value(model.EloScore());
    me.set_power(GetSystem<IAttrSystem>()->GetBattlePower());
    Ui().self->FillItem(toItem(me), {});
  }
  std::vector<LeaderboardContentItem> first, opponents;
  for (const auto& row : board.LeaderboardRankItems) {
    if (row.rank() >= 1 && row.rank() <= 3) first.push_back(toItem(row));
    if (Engine::Contains(model.OpponentList(), row.rank())) opponents.push_back(toItem(row));
  }
  std::ranges::sort(first, {}, [](const auto& item) { return item.Data.rank(); });
  Ui().heros->FillItem(first);
  Ui().rankInfo->FillItem(first, &OpenArenaCard);
  Ui().list->SetItems(std::move(opponents));
}

}  // namespace App::Runtime::View
