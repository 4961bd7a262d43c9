/*
 * Fills the dragon's screen from the config tables, the model and the system, and leads on to the
 * battle, the rewards, the fund and the leaderboard. OnShow may draw twice: at once with whatever
 * the model holds, and again when today's data have come. Refresh sets the widgets anew, so it can
 * be repeated. The player's rank comes last, by a separate request that ends in FillData.
 */
#include "features/dungeons/dragon/DragonDungeonView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/dragon/IDragonDungeonModel.h"
#include "game/core/GameEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/dragon/IDragonDungeonSystem.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "game/interfaces/social/leaderboard/LeaderboardViewParam.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;

void DragonDungeonView::OnCreate() {
  // Runs OnShow and not just Refresh, because a new day may have begun: IsReady is then false and
  // the data have to be fetched again.
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

void DragonDungeonView::OnShow() {
  // Normally the hub has already fetched the data, but tasks and gift packs open this screen directly.
  if (!GetModel<IDragonDungeonModel>()->IsReady())
    GetSystem<IDragonDungeonSystem>()->GetReady(IfStillOpen(*this, [this] { Refresh(); }));
  Refresh();
}

void DragonDungeonView::Refresh() {
  const auto& setting = Rows().DragonDungeonSetting.Data();
  auto& model = *GetModel<IDragonDungeonModel>();
  auto& system = *GetSystem<IDragonDungeonSystem>();
  Ui().dungeonCommonTitle->Set("征讨恶龙", setting.RuleIntro);
  Ui().generalBack->Set(
      [this] { Close(); },
      {{.Type = FeatureType::Reward, .OnAction = OnSelect, .RedDotPath = std::string(RedDotPaths::DRAGON_REWARD)},
       {.Type = FeatureType::DragonKillToken,
        .OnAction = OnSelect,
        .RedDotPath = std::string(RedDotPaths::DRAGON_TOKEN)},
       {.Type = FeatureType::Ranking, .OnAction = OnSelect}});
  // With 2 attempts left of 3 the label reads 挑战（2/3）. The click handler refers to the system
  // itself and not to a local copy, so it stays valid after this call for as long as the system
  // lives.
  Ui().btnChallenge->Init(
      Text("{0}（{1}/{2}）", Text("挑战"), model.GetChallengeLeftTimes(), setting.DailyChallengeTimes),
      [&system] { AskLineUp([&system] { system.EnterDungeon().Forget(); }); });
  Ui().btnChallenge->SetRedDotListener(RedDotPaths::DRAGON_BATTLE);
  Ui().battleWordEntryCtrl->Show(model.GetDungeonWordEntryCfgList());
  Ui().generalListAdapter->SetItems(GetSystem<IItemSystem>()->ToGeneralItems(setting.PreviewReward));
  // Without a boss the figure keeps what it showed before.
  if (const auto* boss = system.GetBossCfg()) Ui().skeletonRole->Show(boss->SpineRes);

  // Clears the rank first, so that 无 stands there until the board arrives, or for good if there is
  // no leaderboard system.
  FillData({});
  if (auto boards = GetSystem<ILeaderboardSystem>())
    boards->GetLeaderboardRankItems(Cfg::LeaderboardType::ConquerDragon,
                                    IfStillOpen(*this, [this](const LeaderboardData& board) { FillData(board); }));
}

void DragonDungeonView::FillData(const LeaderboardData& board) {
  // A missing own entry and a rank below 1 both count as unranked; rank 0 shows 无 for the damage
  // too, whatever its value.
  bool isRanked = board.MyRankItem && board.MyRankItem->rank() >= 1;
  std::string none = Text("无");
  Ui().txtRank->text = isRanked ? std::to_string(board.MyRankItem->rank()) : none;
  Ui().txtDamage->text = isRanked ? std::to_string(board.MyRankItem->rank_value()) : none;
}

void DragonDungeonView::OnSelect(FeatureType type) {
  if (type == FeatureType::Ranking)
    ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{Cfg::LeaderboardType::ConquerDragon}).Forget();
  if (type == FeatureType::DragonKillToken)
    ViewUtility::OpenView(
        "GrowthFundView",
        GrowthFundViewParam{{{Cfg::GrowthFundType::DragonKillToken, std::string(RedDotPaths::DRAGON_TOKEN)}}})
        .Forget();
  if (type == FeatureType::Reward) ViewUtility::OpenView("DragonRewardView").Forget();
}

}  // namespace App::Runtime::View
