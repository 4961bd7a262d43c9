#include "features/social/arena/PvpIndividuationView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/social/arena/PvpZombieView.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/looks.pb.h"
#include "ui/kit/Children.h"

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
  const auto& lineup = data.defense_zombie_lineup();
  auto cards = ShowChildren(*Ui().enemies, std::min(lineup.size(), static_cast<int>(LineUpPlaces.size())));
  for (size_t i = 0; i < cards.size(); ++i) {
    int32_t id = lineup[static_cast<int>(i)];
    cards[i]->Get<PvpZombieItem>()->Set(
        {.EnemyId = id, .Quality = LineUpPlaces[i], .Enabled = true, .OnClick = [id] {
           if (const auto* row = Rows().Enemy.GetOrDefault(id))
             ViewUtility::OpenView("EnemyDetailsView", EnemyDetailsViewParam{EnemyData(*row)}).Forget();
         }});
  }
}

}  // namespace App::Runtime::View
