#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/EnemyDetailsItem.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct PvpLockEnemyDetailsViewsParam {
  int32_t EnemyId = 0;
  std::function<void()> OnClick;  // makes the enemy a defender
};

struct PvpLockEnemyDetailsViewController : UIController {
  Engine::Ref<EnemyDetailsItem> details;
  Engine::Ref<GeneralButton> btnSave;
  Engine::Ref<Engine::Text> txtLock;
};
BOOST_DESCRIBE_STRUCT(PvpLockEnemyDetailsViewController, (UIController), (details, btnSave, txtLock))

/// The details of a possible defender, with a button to choose him.
class PvpLockEnemyDetailsView : public RecordScreen<PvpLockEnemyDetailsViewController, PvpLockEnemyDetailsViewsParam>,
                                public GameController {
 protected:
  void OnShow() override;
  void OnClose() override { Ui().details->Close(); }
};

}  // namespace App::Runtime::View
