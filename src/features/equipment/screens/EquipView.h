#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/equipment/screens/EquipHero.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/popups/ScreenParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct EquipViewController : UIController {
  Engine::Ref<GeneralResBar> ResBar;
  Engine::Ref<View::EquipHero> EquipHero;
  Engine::Ref<Engine::Text> EquipResonanceLevelTxt, BagTipTxt, txtEquipTip;
  Engine::Ref<Engine::Dropdown> EquipSuitDropDown;
  Engine::Ref<GeneralButton> DecomposeBtn, QuicklyWearBtn, EquipForgBtn;
  Engine::Ref<Engine::Button> BagTipBtn;
  Engine::Ref<Engine::RecyclingList> EquipBagViewGrid;
  Engine::Ref<View::GeneralBack> GeneralBack;
};
BOOST_DESCRIBE_STRUCT(EquipViewController, (UIController),
                      (ResBar, EquipHero, EquipResonanceLevelTxt, BagTipTxt, txtEquipTip, EquipSuitDropDown,
                       DecomposeBtn, QuicklyWearBtn, EquipForgBtn, BagTipBtn, EquipBagViewGrid, GeneralBack))

/// The commander's equipment, the bag, and the entries to everything else that makes him stronger. It is a page of the
/// lobby, and also a screen of its own that can be opened before a battle.
class EquipView : public RecordScreen<EquipViewController, EquipViewParams>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnFocus() override { Ui().EquipHero->RefreshView(); }

 private:
  void Draw();
  void DrawBag();
  void OpenForge();
};

}  // namespace App::Runtime::View
