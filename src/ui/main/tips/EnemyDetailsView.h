/*
 * Wraps an EnemyDetailsItem as a screen: showing hands it the data from the parameters, and
 * closing the screen closes the item. The view keeps nothing itself.
 */
#pragma once
#include "game/core/popups/PopupParams.h"
#include "game/core/popups/ScreenParams.h"
#include "ui/kit/EnemyDetailsItem.h"

namespace App::Runtime::View {

struct EnemyDetailsViewController : UIController {
  Engine::Ref<EnemyDetailsItem> enemyDetailsItem;
};
BOOST_DESCRIBE_STRUCT(EnemyDetailsViewController, (UIController), (enemyDetailsItem))

class EnemyDetailsView : public RecordScreen<EnemyDetailsViewController, EnemyDetailsViewParam> {
 protected:
  void OnShow() override { Ui().enemyDetailsItem->Show(Params().data); }
  void OnClose() override { Ui().enemyDetailsItem->Close(); }
};

}  // namespace App::Runtime::View
