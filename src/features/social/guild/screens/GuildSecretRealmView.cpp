/*
 * Shows the boss that the guild fights, with its health, the player's attempts and two ranks.
 * `OnCreate` wires buttons and events; `OnShow` draws the boss from the model and asks for both
 * rankings. Guild events redraw only the boss part, while the clock event repeats all of `OnShow`.
 */
#include "features/social/guild/screens/GuildSecretRealmView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "game/interfaces/social/leaderboard/LeaderboardViewParam.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType, Cfg::LeaderboardType;

void GuildSecretRealmView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().title->Set("公会秘境", GetModel<IGuildModel>()->GetGuildConstant().RuleIntroFairyland);
  Ui().back->Set(
      [this] { Close(); },
      {{.Type = FeatureType::GuildSecretRealmEveryWeekReward,
        .OnAction = [](FeatureType) { ViewUtility::OpenView("GuildSecretRealmEveryWeekRewardView").Forget(); },
        .RedDotPath = std::string(RedDotPaths::GUILD_SecretRealm_EVERYWEEKREWARDS)}});
  Ui().btnKillRewards->SetClick([] { ViewUtility::OpenView("GuildSecretRealmBossRewardView").Forget(); });
  // Returns a click handler with its own copy of `type`, since the argument is gone by the time of
  // a click.
  auto open = [](LeaderboardType type) {
    return [type] { ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{type}).Forget(); };
  };
  Ui().btnGuildRank->SetClick(open(LeaderboardType::GuildRank));
  Ui().btnMyRank->SetClick(open(LeaderboardType::GuildPersonalRank));
  // Looks up the boss at the click, as it may have changed since the screen was created.
  Ui().btnChallenge->Init([this] {
    GetSystem<IGuildSystem>()
        ->ChallengeSecret(GetModel<IGuildModel>()->GetGuildSecretRealmData().CurrentBossId)
        .Forget();
  });
  Ui().btnChallenge->SetRedDotListener(RedDotPaths::GUILD_SecretRealm_CHALLENGE);

  WhileOpen<GuildRefreshChallengeBtnEvent>(*this, [this](const GuildRefreshChallengeBtnEvent& event) {
    Ui().btnChallenge->SetInteractable(event.IsChallengeBtnShow);
  });
  // Other members may have killed the boss, or the player may have been expelled.
  WhileOpen<GuildBossInfoUpdateEvent, GuildRefreshEvent>(*this, [this] { DrawBoss(); });
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

void GuildSecretRealmView::OnShow() {
  DrawBoss();
  // Must come before the two requests: a board still known would be delivered at once, and the
  // ranks could be old.
  GetSystem<ILeaderboardSystem>()->ClearAll();
  DrawRank(LeaderboardType::GuildRank, Ui().txtGuildRank);
  DrawRank(LeaderboardType::GuildPersonalRank, Ui().txtMyRank);
}

void GuildSecretRealmView::OnClose() {
  Screen::OnClose();
  // Figure and id are reset together; if the id stayed, reopening on the same boss would leave the
  // figure empty.
  Ui().boss->Show("");
  shownBoss_ = 0;
}

// The placeholder stays until an answer brings a rank of at least 1. The lambda holds the label
// itself and tests it, as the answer may come after the label is destroyed.
void GuildSecretRealmView::DrawRank(LeaderboardType type, Engine::Ref<Engine::Text> text) {
  text->text = Text("无");
  GetSystem<ILeaderboardSystem>()->GetLeaderboardRankItems(type, [text](const LeaderboardData& board) {
    if (text && board.MyRankItem && board.MyRankItem->rank() >= 1)
      text->text = std::to_string(board.MyRankItem->rank());
  });
}

void GuildSecretRealmView::DrawBoss() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  IGuildSystem& system = *GetSystem<IGuildSystem>();
  const GuildBossDbModel& boss = model.GetGuildSecretRealmData();
  Ui().txtLevel->text = std::to_string(boss.CurrentBossLevel);
  Ui().health->Set(boss.CurrentHp, boss.MaxHp);
  Ui().words->Show(model.GetDungeonWordEntryCfgList(model.GetSecretWords()));
  int32_t most = model.GetGuildConstant().BossDayMaxChallengeNum;
  // The model counts attempts left, the button shows attempts used: with 3 a day and 1 left it
  // reads 2/3. With 4 left the difference is -1, which is raised to 0.
  Ui().btnChallenge->SetName(Text("{0}{1}/{2}", Text("挑战"), std::max(most - boss.RemainingChallenges, 0), most));
  Ui().btnChallenge->SetInteractable(system.IsCanChallengeBoss());

  const auto* enemies = system.GetBossEnemyCfg();
  const auto* enemy =
      enemies && !enemies->BossList.empty() ? Rows().Enemy.GetOrDefault(enemies->BossList.front()) : nullptr;
  // Stores the new id and compares the old one in a single step: going from 0 to 7 shows the
  // figure, 7 again doesn't. Without an enemy row the id isn't touched.
  if (enemy && std::exchange(shownBoss_, enemy->ID) != enemy->ID) Ui().boss->Show(enemy->SpineRes);
  system.GuildErrorAction([this] { Close(); });
}

}  // namespace App::Runtime::View
