/*
 * Lists the rewards for killing guild bosses and lets the player claim them. The model supplies a
 * boss id and a state for each row, while the level and the items come from the boss table. Claims
 * go to IGuildSystem, and GuildBossInfoUpdateEvent refills the list.
 */
#include "features/social/guild/screens/GuildSecretRealmBossRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildSecretRealmBossRewardItem::SetData(const GuildSecretRealmBossRewardItemData& data) {
  const auto* row = Rows().TbGuildBossInfo.GetOrDefault(data.BossId);
  if (!row) return;
  txtLevel->text = std::to_string(row->Level);
  ShowItems(*rewards, row->KillRewards);
  // State 2 replaces the button with the received mark. State 1 leaves the button usable, and any
  // other value, such as 0, shows it disabled.
  goReceived->SetActive(data.State == 2);
  btnReceive->Object().SetActive(data.State != 2);
  btnReceive->SetInteractable(data.State == 1);
  btnReceive->Init("领取", [this, id = data.BossId] { GetSystem<IGuildSystem>()->GetBossSecretRewards(id, {}); });
}

void GuildSecretRealmBossRewardView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  // Passes true so that an update does not move the list away from where the player has scrolled.
  WhileOpen<GuildBossInfoUpdateEvent>(*this, [this] { Refresh(true); });
}

void GuildSecretRealmBossRewardView::Refresh(bool keepPosition) {
  ListAdapter<GuildSecretRealmBossRewardItem, GuildSecretRealmBossRewardItemData>::On(*Ui().list)
      .SetItems(GetModel<IGuildModel>()->GetGuildBossRewardItemDataList(), keepPosition);
}

}  // namespace App::Runtime::View
