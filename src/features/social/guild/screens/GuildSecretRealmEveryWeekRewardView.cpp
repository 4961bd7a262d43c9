/*
 * Fills the list of weekly boss rewards by rank, together with the player's own entry. Opening
 * draws the panel and starts the countdown to the end of the running round. Guild events redraw
 * the panel but leave the countdown alone, as it renews itself through its callback.
 */
#include "features/social/guild/screens/GuildSecretRealmEveryWeekRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "rules/Calendar.h"
#include "rules/Ranks.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Utils::TimeUtil;

void GuildSecretRealmEveryWeekRewardView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  WhileOpen<GuildBossInfoUpdateEvent, GuildRefreshEvent>(*this, [this] { Refresh(); });
}

void GuildSecretRealmEveryWeekRewardView::OnShow() {
  Refresh();
  Count();
}

// Hands itself to the countdown as the callback, so each call looks up the round for the present
// moment and counts to its end.
void GuildSecretRealmEveryWeekRewardView::Count() {
  auto now = TimeUtil::CurrentUnixSeconds();
  Ui().countdown->Backward(Rules::GuildBossRounds(Rows()).Of(now).end, [this] { Count(); });
}

void GuildSecretRealmEveryWeekRewardView::Refresh() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  int32_t rank = model.GetGuildSecretRealmData().WeeklyRank;
  RankReward own{.Rank = rank,
                 .Rewards = Rules::RewardsOfRank(Rows().TbGuildBossWeeklyReward, rank),
                 .IsReceived = model.GetPersonalGuildData().IsReceivedGuildBossWeeklyReward};
  Ui().panel->Set(FormatRankRewards(model.GetGuildBossWeeklyReward()), own,
                  [this] { GetSystem<IGuildSystem>()->GetWeeklySecretRewards(); });
  // Comes after the panel is filled, so that the system has the last word on the button.
  Ui().panel->ReceiveBtn->SetInteractable(GetSystem<IGuildSystem>()->HasGuildBossEveryWeekRewards());
}

}  // namespace App::Runtime::View
