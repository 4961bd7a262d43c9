/*
 * Declares the enhancing page of the forge and the screen shown when a piece gains a quality. The
 * page inherits its selected piece and its redrawing from ForgePage, and adds the drawing and the
 * request. The success screen stands apart and gets its piece through its parameters.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/equipment/screens/EquipInfoItem.h"
#include "game/core/items/Item.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"

namespace App::Runtime::View {

struct EquipEnhanceViewController : UIController {
  // The field hides the type of the same name, so the type is written with its namespace.
  Engine::Ref<View::EquipInfoItem> EquipInfoItem;
  Engine::Ref<Engine::Text> ProcessTxt;
  Engine::Ref<GeneralProgressBar> ProcessBar;
  Engine::Ref<EquipEnchanceAttr> MainAttr;
  Engine::Ref<Engine::SceneObject> SecondaryRoot, CostRoot;
  Engine::Ref<GeneralButton> StrengthBtn;
};
BOOST_DESCRIBE_STRUCT(EquipEnhanceViewController, (UIController),
                      (EquipInfoItem, ProcessTxt, ProcessBar, MainAttr, SecondaryRoot, CostRoot, StrengthBtn))

/// Enhances a piece step by step until it reaches the next quality.
class EquipEnhanceView
    : public ForgePage<EquipEnhanceViewController, Modules::EquipEnhanceEvent, Modules::UpdateItemDataEvent> {
 protected:
  void OnCreate() override;
  // Runs at each showing, on the events named in the base class and on a change of piece, so it
  // must set everything that depends on the piece.
  void Draw() override;

 private:
  void Enhance();
};

struct EquipEnhanceSuccessViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> ItemBgSpine;
  Engine::Ref<Engine::Image> figure, QualityImg;
  Engine::Ref<Engine::Text> Name, MainAttrName, MainAttrValue;
  Engine::Ref<Engine::SceneObject> SecondaryAttrRoot;
};
BOOST_DESCRIBE_STRUCT(EquipEnhanceSuccessViewController, (UIController),
                      (ItemBgSpine, figure, QualityImg, Name, MainAttrName, MainAttrValue, SecondaryAttrRoot))

/// A piece has reached the next quality.
class EquipEnhanceSuccessView : public RecordScreen<EquipEnhanceSuccessViewController, EquipPieceParams>,
                                public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
