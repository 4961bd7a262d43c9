/*
 * Shows a battle's enemies in cells, each with a figure, a name and a tap that opens the details.
 */
#include "ui/kit/DungeonEnemyItem.h"

#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

void DungeonEnemyItem::Show(const Modules::EnemyData& data) {
  skeletonRole->Show(data.SpineRes);
  txtName->text = Text(data.Name);
  // The handler keeps its own copy of the data, so it doesn't depend on the caller's list.
  btnClick->SetClick([data] { ViewUtility::OpenView("EnemyDetailsView", EnemyDetailsViewParam{data}).Forget(); });
}

void DungeonEnemyItemCtrl::Show(const std::vector<Modules::EnemyData>& enemies) {
  // ShowEach merely hides surplus cells; without this they would keep their figures.
  Close();
  for (auto [cell, enemy] : ShowEach(*objContainer, enemies)) cell.Get<DungeonEnemyItem>()->Show(enemy);
}

void DungeonEnemyItemCtrl::Close() {
  for (auto* cell : objContainer->GetAllBelow<DungeonEnemyItem>(true)) cell->Close();
}

}  // namespace App::Runtime::View
