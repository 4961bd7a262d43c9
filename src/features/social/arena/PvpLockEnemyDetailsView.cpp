#include "features/social/arena/PvpLockEnemyDetailsView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/core/features/IUnlockSystem.h"

namespace App::Runtime::View {

using namespace Modules;

void PvpLockEnemyDetailsView::OnShow() {
  const auto* row = Rows().Enemy.GetOrDefault(Params().EnemyId);
  if (!row) return Close();
  Ui().details->Show(EnemyData(*row));
  IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  bool isUnlocked = unlocks.IsUnlocked(row->PvpUnlockConditions);
  Ui().btnSave->Object().SetActive(isUnlocked);
  Ui().txtLock->Object().SetActive(!isUnlocked);
  Ui().txtLock->text = isUnlocked ? "" : unlocks.GetUnlockDesc(row->PvpUnlockConditions);
  Ui().btnSave->Init("上阵", [this] {
    auto place = Params().OnClick;
    Close();
    if (place) place();
  });
}

}  // namespace App::Runtime::View
