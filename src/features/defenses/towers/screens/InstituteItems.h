#pragma once
#include "engine/base/Format.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/defenses/towers/screens/GeneralStoneItem.h"

/// Pieces of the institute that studies skill stones. The screen of the towers wires them.
namespace App::Runtime::View {

/// One of the five studies.
class IntituteProgressItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> lockObj, InUse;
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> headBg;
  Engine::Ref<Engine::SkeletonGraphic> ClickSG;  // played at a tap
};
BOOST_DESCRIBE_STRUCT(IntituteProgressItem, (), (lockObj, InUse, btn, headBg, ClickSG))

/// How likely a quality is.
class intituteRitItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtRit;

  void RitItemSetRit(float rate) { txtRit->text = Engine::Format("{0}%", rate); }
};
BOOST_DESCRIBE_STRUCT(intituteRitItem, (), (txtRit))

/// Marks the institute's page.
class GeneralInstituteItem : public Engine::Component {};
BOOST_DESCRIBE_STRUCT(GeneralInstituteItem, (), ())

/// The stone that a cell stands for.
class StoneDecomposeViewParam : public Engine::Component {
 public:
  StoneItemData stoneItemData;
};
BOOST_DESCRIBE_STRUCT(StoneDecomposeViewParam, (), ())

}  // namespace App::Runtime::View
