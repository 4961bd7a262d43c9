#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct LuckyDrawTaskViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> commonListAdapter;
};
BOOST_DESCRIBE_STRUCT(LuckyDrawTaskViewController, (UIController), (generalResBar, generalBack, commonListAdapter))

/// The tasks of the open draw.
class LuckyDrawTaskView : public Screen<LuckyDrawTaskViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { RefreshTask(false); }

 private:
  void RefreshTask(bool keepPosition);
};

}  // namespace App::Runtime::View
