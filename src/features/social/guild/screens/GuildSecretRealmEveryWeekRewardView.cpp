#include "features/social/guild/screens/GuildSecretRealmEveryWeekRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "features/social/guild/GuildEvents.h"
#include "features/social/guild/IGuildModel.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Utils::TimeUtil;

void GuildSecretRealmEveryWeekRewardView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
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
  Ui().countdown->Backward(Rules::GuildBossRounds(Rows()).Of(now).end, [this] { Count(); });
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
