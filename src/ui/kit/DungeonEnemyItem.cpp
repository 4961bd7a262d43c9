#include "ui/kit/DungeonEnemyItem.h"

#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

void DungeonEnemyItem::Show(const Modules::EnemyData& data) {
  skeletonRole->Show(data.SpineRes);
  txtName->text = LocalModel::SwitchLanguage(data.Name);
  btnClick->SetClick([data] { ViewUtility::OpenView("EnemyDetailsView", EnemyDetailsViewParam{data}).Forget(); });
}

void DungeonEnemyItemCtrl::Show(const std::vector<Modules::EnemyData>& enemies) {
  auto places = objContainer->GetAllBelow<DungeonEnemyItem>(true);
  for (size_t i = 0; i < places.size(); ++i) {
    places[i]->Object().SetActive(i < enemies.size());
    if (i < enemies.size())
      places[i]->Show(enemies[i]);
    else
      places[i]->Close();
  }
}

void DungeonEnemyItemCtrl::Close() {
  for (DungeonEnemyItem* place : objContainer->GetAllBelow<DungeonEnemyItem>(true)) place->Close();
}

}  // namespace App::Runtime::View
