#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace Cfg {
enum class GrowthFundType : int32_t;
}

namespace App::Runtime::View {

struct GrowthFundPurchaseViewParam {
  Cfg::GrowthFundType FundType{};
  int32_t ColumnIndex = 0;
};

struct GrowthFundPurchaseViewController : UIController {
  Engine::Ref<Engine::Image> imgPopupBg, imgTitleBg1, imgTitleBg2;
  Engine::Ref<Engine::Text> txtDesc, txtTitle;
  Engine::Ref<Engine::SceneObject> generalGrid1, generalGrid2;
  Engine::Ref<GeneralButton> btnCancel, btnConfirm;
};
BOOST_DESCRIBE_STRUCT(GrowthFundPurchaseViewController, (UIController),
                      (imgPopupBg, imgTitleBg1, imgTitleBg2, txtDesc, txtTitle, generalGrid1, generalGrid2, btnCancel,
                       btnConfirm))

/// Offers a column of a fund, with the rewards that it gives immediately and over all rows.
class GrowthFundPurchaseView : public RecordScreen<GrowthFundPurchaseViewController, GrowthFundPurchaseViewParam>,
                               public GameController {
 protected:
  void OnShow() override;

 private:
  /// The rewards of all rows, with equal items added up.
  std::vector<Cfg::item::Simple> ColumnRewards() const;
};

}  // namespace App::Runtime::View
