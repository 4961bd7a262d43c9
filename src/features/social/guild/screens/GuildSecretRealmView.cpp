#include "features/social/guild/screens/GuildSecretRealmView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Chapters.h"
#include "engine/base/Format.h"
#include "features/social/GuildEvents.h"
#include "features/social/IGuildModel.h"
#include "features/social/IGuildSystem.h"
#include "features/social/ILeaderboardSystem.h"
#include "features/social/LeaderboardViewParam.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "rules/Calendar.h"
#include "ui/kit/Amounts.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType, Cfg::LeaderboardType;
using Kestrel::App::Config::ConfigManager;
using Kestrel::Core::Utils::TimeUtil;

// --- The boss

void GuildSecretRealmView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().title->Set("公会秘境", GetModel<IGuildModel>()->GetGuildConstant().RuleIntroFairyland);
  Ui().back->Set(
      [this] { Close(); },
      {{.Type = FeatureType::GuildSecretRealmEveryWeekReward,
        .OnAction = [](FeatureType) { ViewUtility::OpenView("GuildSecretRealmEveryWeekRewardView").Forget(); },
        .RedDotPath = std::string(RedDotPaths::GUILD_SecretRealm_EVERYWEEKREWARDS)}});
  Ui().btnKillRewards->SetClick([] { ViewUtility::OpenView("GuildSecretRealmBossRewardView").Forget(); });
  auto open = [](LeaderboardType type) {
    return [type] { ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{type}).Forget(); };
  };
  Ui().btnGuildRank->SetClick(open(LeaderboardType::GuildRank));
  Ui().btnMyRank->SetClick(open(LeaderboardType::GuildPersonalRank));
  Ui().btnChallenge->Init([this] {
    GetSystem<IGuildSystem>()->ChallengeSecret(GetModel<IGuildModel>()->GetGuildSecretRealmData().CurrentBossId);
  });
  Ui().btnChallenge->SetRedDotListener(RedDotPaths::GUILD_SecretRealm_CHALLENGE);

  auto& object = Ui().Object();
  RegisterEvent<GuildRefreshChallengeBtnEvent>([this](const GuildRefreshChallengeBtnEvent& event) {
    Ui().btnChallenge->SetInteractable(event.IsChallengeBtnShow);
  }).UnregisterWhenGameObjectDestroyed(object);
  // Others fight him too: he may have fallen meanwhile. Or the player was expelled.
  WhileOpen<GuildBossInfoUpdateEvent, GuildRefreshEvent>(*this, [this] { DrawBoss(); });
}

void GuildSecretRealmView::OnShow() {
  DrawBoss();
  GetSystem<ILeaderboardSystem>()->ClearAll();
  DrawRank(LeaderboardType::GuildRank, Ui().txtGuildRank);
  DrawRank(LeaderboardType::GuildPersonalRank, Ui().txtMyRank);
}

void GuildSecretRealmView::OnClose() {
  Screen::OnClose();
  Ui().boss->Show("");
  shownBoss_ = 0;
}

void GuildSecretRealmView::DrawRank(LeaderboardType type, Engine::Ref<Engine::Text> text) {
  text->text = LocalModel::SwitchLanguage("无");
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
  Ui().health->txtProgress->text = fmt::format("{}/{}", ToHumanReadable(boss.CurrentHp), ToHumanReadable(boss.MaxHp));
  Ui().words->Show(model.GetDungeonWordEntryCfgList(model.GetSecretWords()));
  int32_t most = model.GetGuildConstant().BossDayMaxChallengeNum;
  Ui().btnChallenge->SetName(Engine::Format(LocalModel::SwitchLanguage("{0}{1}/{2}"),
                                            LocalModel::SwitchLanguage("挑战"),
                                            std::max(most - boss.RemainingChallenges, 0), most));
  Ui().btnChallenge->SetInteractable(system.IsCanChallengeBoss());

  const auto* enemies = system.GetBossEnemyCfg();
  const auto* enemy = enemies && !enemies->BossList.empty()
                          ? Kestrel::App::Config::ConfigManager::Tables()->Enemy.GetOrDefault(enemies->BossList.front())
                          : nullptr;
  if (enemy && std::exchange(shownBoss_, enemy->ID) != enemy->ID) Ui().boss->Show(enemy->SpineRes);
  system.GuildErrorAction([this] { Close(); });
}

// --- Rewards for his death

void GuildSecretRealmBossRewardItem::SetData(const GuildSecretRealmBossRewardItemData& data) {
  const auto* row = Kestrel::App::Config::ConfigManager::Tables()->TbGuildBossInfo.GetOrDefault(data.BossId);
  if (!row) return;
  txtLevel->text = std::to_string(row->Level);
  ShowItems(*rewards, row->KillRewards);
  goReceived->SetActive(data.State == 2);
  btnReceive->Object().SetActive(data.State != 2);
  btnReceive->SetInteractable(data.State == 1);
  btnReceive->Init("领取", [this, id = data.BossId] { GetSystem<IGuildSystem>()->GetBossSecretRewards(id, {}); });
}

void GuildSecretRealmBossRewardView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  Ui().title->Set("秘境首领奖励", "");
  GuildUtil::ForMembersOnly(*this);
  WhileOpen<GuildBossInfoUpdateEvent>(*this, [this] { Refresh(true); });
}

void GuildSecretRealmBossRewardView::Refresh(bool keepPosition) {
  ListAdapter<GuildSecretRealmBossRewardItem, GuildSecretRealmBossRewardItemData>::On(*Ui().list)
      .SetItems(GetModel<IGuildModel>()->GetGuildBossRewardItemDataList(), keepPosition);
}

// --- Rewards of the week

void GuildSecretRealmEveryWeekRewardView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  Ui().title->Set("排名奖励", "");
  Ui().btnReceive->Init("领取", [this] { GetSystem<IGuildSystem>()->GetWeeklySecretRewards(); });
  GuildUtil::ForMembersOnly(*this);
  WhileOpen<GuildBossInfoUpdateEvent, GuildRefreshEvent>(*this, [this] { Refresh(); });
}

void GuildSecretRealmEveryWeekRewardView::OnShow() {
  Refresh();
  Count();
}

void GuildSecretRealmEveryWeekRewardView::Count() {
  auto now = static_cast<int64_t>(TimeUtil::CurrentUnixTime());
  Ui().countdown->Backward(Rules::GuildBossRounds(*ConfigManager::Tables()).Of(now).end, [this] { Count(); });
}

void GuildSecretRealmEveryWeekRewardView::Refresh() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  int32_t rank = model.GetGuildSecretRealmData().WeeklyRank;
  std::vector<DragonRewardItem> rows;
  std::vector<Cfg::item::Simple> own;
  for (const auto& row : model.GetGuildBossWeeklyReward()) {
    rows.push_back(FormatRankReward(row.Rank, row.Rewards));
    if (own.empty() && row.Rank.Min <= rank && (!row.Rank.Max || rank <= *row.Rank.Max)) own = row.Rewards;
  }
  Ui().list->SetItems(std::move(rows), true);
  Ui().txtMyRank->text = rank < 1 ? Text("无") : std::to_string(rank);
  Ui().btnReceive->SetInteractable(GetSystem<IGuildSystem>()->HasGuildBossEveryWeekRewards());
  Ui().goNoReward->SetActive(own.empty());
  Ui().rewards->SetActive(!own.empty());
  ShowItems(*Ui().rewards, own);
}

}  // namespace App::Runtime::View
