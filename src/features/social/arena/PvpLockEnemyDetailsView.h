#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/EnemyDetailsItem.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct PvpLockEnemyDetailsViewsParam {
  int32_t EnemyId = 0;
  std::function<void()> OnClick;  // sets it up
};

struct PvpLockEnemyDetailsViewController : UIController {
  Engine::Ref<EnemyDetailsItem> details;
  Engine::Ref<GeneralButton> btnSave;
  Engine::Ref<Engine::Text> txtLock;
};
BOOST_DESCRIBE_STRUCT(PvpLockEnemyDetailsViewController, (UIController), (details, btnSave, txtLock))

/// What there is to know of one who could defend, and the way to set him up.
class PvpLockEnemyDetailsView : public RecordScreen<PvpLockEnemyDetailsViewController, PvpLockEnemyDetailsViewsParam>,
                                public GameController {
 protected:
  void OnShow() override;
  void OnClose() override { Ui().details->Close(); }
};

}  // namespace App::Runtime::View
