/*
 * Turns the ids that an encounter offers into buffs that can be shown, and sends the player's
 * choice to the system.
 */
#include "features/dungeons/secret/SecretDungeonBuffCtrl.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"

namespace App::Runtime::Modules {

std::vector<SecretBuffData> SecretDungeonBuffCtrl::GetShowRandomBuffData(int32_t pos) const {
  std::vector<SecretBuffData> offer;
  const auto* event = model_.GetSecretModuleData<SecretModuleMysteriousEvent>(pos);
  // Ids is empty until the offer has been loaded into the record.
  if (!event || !event->Ids) return offer;
  auto owned = model_.GetSecretBuffDataList();
  for (int32_t id : *event->Ids) {
    const auto* row = Rows().SecretBuff.GetOrDefault(id);
    // A buff not yet owned is shown at level 0. Ids without a table row are left out.
    auto known = std::ranges::find(owned, id, &SecretBuffData::Id);
    if (row) offer.push_back({row, known == owned.end() ? 0 : known->Lvl, id});
  }
  return offer;
}

void SecretDungeonBuffCtrl::AddBuff(int32_t pos, int32_t buffId) {
  // Nobody waits for the reply; the owned level changes when the model takes it.
  system_.SelectMysteriousEvent(pos, buffId).Forget();
}

}  // namespace App::Runtime::Modules
