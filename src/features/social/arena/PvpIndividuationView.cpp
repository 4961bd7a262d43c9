#include "features/social/arena/PvpIndividuationView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/looks.pb.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace Modules::PvpArena;

void PvpIndividuationView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void PvpIndividuationView::OnShow() {
  if (!Params().playerDetailData) return Close();
  const auto& data = Params().playerDetailData->Data();
  Ui().txtName->text = GetModel<IPvpArenaModel>()->GetCachePlayerId();
  Ui().txtScore->text = std::to_string(data.power());
  Ui().head->Object().SetActive(data.has_info_data());
  if (data.has_info_data())
    Ui().head->SetHeadPortraitAndFrame(data.info_data().portrait_id(), data.info_data().frame_id());
  std::vector<EnemyData> enemies;
  for (int32_t id : data.defense_zombie_lineup())
    if (const auto* row = Rows().Enemy.GetOrDefault(id)) enemies.emplace_back(*row);
  Ui().enemies->Show(enemies);
}

}  // namespace App::Runtime::View
