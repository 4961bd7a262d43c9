#pragma once
#include "config/economy/Activities.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/CommonToggleFramework.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct OperationActivityViewController : UIController {
  Engine::Ref<View::CommonToggleFramework> CommonToggleFramework;
  Engine::Ref<View::GeneralBack> GeneralBack;
  Engine::Ref<Engine::Image> place;
};
BOOST_DESCRIBE_STRUCT(OperationActivityViewController, (UIController), (CommonToggleFramework, GeneralBack, place))

struct OperationActivityToggleItem : ToggleItemWithUIView {
  Cfg::OperationActivityType TagType{};
};

/// The open activities, each on a page of its own.
class OperationActivityView : public Screen<OperationActivityViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  /// An activity was opened or closed: stays on the current page if it still exists.
  void RefreshView();
  std::vector<OperationActivityToggleItem> InitTabs();

  Cfg::OperationActivityType shown_{};
};

}  // namespace App::Runtime::View
