#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/RecyclingList.h"
#include "features/shop/funds/screens/GrowthFundItem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/InfoButton.h"

namespace App::Runtime::View {

/// The header of a column.
class GrowthFundHeaderItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> bg, icon;
  Engine::Ref<Engine::Text> name;
};
BOOST_DESCRIBE_STRUCT(GrowthFundHeaderItem, (), (bg, icon, name))

/// The button that buys a column, or a note that it was bought.
class GrowthFundBuyItem : public Engine::Component {
 public:
  Engine::Ref<GeneralButton> btnBuy;
  Engine::Ref<Engine::SceneObject> goAlreadyBuy;
};
BOOST_DESCRIBE_STRUCT(GrowthFundBuyItem, (), (btnBuy, goAlreadyBuy))

struct GrowthFundViewController : UIController {
  Engine::Ref<Engine::Image> imgHeaderBg, imgContentBg;
  Engine::Ref<InfoButton> infoButton;
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<Engine::SceneObject> body, headers, buyList;
  Engine::Ref<Engine::LineLayout> buttons;
  Engine::Ref<GeneralButton> btnOneKeyGet;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> listAdapter;
  Engine::Ref<Engine::Text> txtTitle, txtDescription;
};
BOOST_DESCRIBE_STRUCT(GrowthFundViewController, (UIController),
                      (imgHeaderBg, imgContentBg, infoButton, generalResBar, body, headers, buyList, buttons,
                       btnOneKeyGet, generalBack, listAdapter, txtTitle, txtDescription))

/// Shows one growth fund at a time, with its rows of rewards and the buttons that buy columns.
class GrowthFundView : public RecordScreen<GrowthFundViewController, GrowthFundViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using Type = Cfg::GrowthFundType;
  /// The fund to show first: the first one with a claimable reward. If there is none or it is entry 0, the first one
  /// with locked rows.
  size_t ActiveEntry(const std::vector<GrowthFundViewParamData>& entries) const;
  void Choose(Type type);
  void RefreshUI();
  void RefreshHeader(const Cfg::GrowthFundCfg& fund);
  void RefreshFooter();

  Type current_{};
};

}  // namespace App::Runtime::View
