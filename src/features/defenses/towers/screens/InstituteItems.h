#pragma once
#include "engine/base/Format.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/defenses/towers/screens/GeneralStoneItem.h"

/// Widgets on the page of the institute, which finds skill stones. `InstitutePage` fills them.
namespace App::Runtime::View {

/// One of the five qualities to search at.
class IntituteProgressItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> lockObj, InUse;
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> headBg;
  Engine::Ref<Engine::SkeletonGraphic> ClickSG;  // plays on a tap
};
BOOST_DESCRIBE_STRUCT(IntituteProgressItem, (), (lockObj, InUse, btn, headBg, ClickSG))

/// The probability of finding a quality.
class intituteRitItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtRit;

  void RitItemSetRit(float rate) { txtRit->text = Engine::Format("{0}%", rate); }
};
BOOST_DESCRIBE_STRUCT(intituteRitItem, (), (txtRit))

/// Marks the page of the institute.
class GeneralInstituteItem : public Engine::Component {};
BOOST_DESCRIBE_STRUCT(GeneralInstituteItem, (), ())

/// The stone that a cell shows.
class StoneDecomposeViewParam : public Engine::Component {
 public:
  StoneItemData stoneItemData;
};
BOOST_DESCRIBE_STRUCT(StoneDecomposeViewParam, (), ())

}  // namespace App::Runtime::View
