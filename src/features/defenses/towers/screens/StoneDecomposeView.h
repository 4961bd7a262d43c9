#pragma once
#include "features/defenses/towers/TowerViewParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct StoneDecomposeViewController : UIController {
  Engine::Ref<Engine::Image> StoneIcon, StoneBg;
  Engine::Ref<Engine::Text> StoneLV;
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<GeneralButton> CancelBtn, DisassemableBtn;
};
BOOST_DESCRIBE_STRUCT(StoneDecomposeViewController, (UIController),
                      (StoneIcon, StoneBg, StoneLV, generalItem, CancelBtn, DisassemableBtn))

/// Breaks one stone down into experience. High qualities have to be confirmed.
class StoneDecomposeView : public RecordScreen<StoneDecomposeViewController, EquipStoneTipViewParam>,
                           public GameController {
 protected:
  void OnShow() override;

 private:
  void Ask();
  void DecomposeStone();
};

}  // namespace App::Runtime::View
