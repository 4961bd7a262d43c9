#pragma once
#include "features/defenses/towers/screens/GeneralCraftRateItem.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct CraftRuleViewController : UIController {
  Engine::Ref<Engine::Text> txtMainTitlle;
  Engine::Ref<GeneralCraftRateItem> generalCraftRateItem;
};
BOOST_DESCRIBE_STRUCT(CraftRuleViewController, (UIController), (txtMainTitlle, generalCraftRateItem))

/// The items that can be won in the workshop, with their probabilities.
class CraftRuleView : public Screen<CraftRuleViewController> {
 protected:
  void OnShow() override { Ui().generalCraftRateItem->SetRateItem(); }
};

}  // namespace App::Runtime::View
