#pragma once
#include "engine/physics/Physics.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Events.h"

namespace View {

/// The lower half of Sample.xml: someone walks to and fro through a crowd that follows the pointer.
class SampleYard : public Engine::Component, public Engine::IPointerDown, public Engine::IDragHandler {
 public:
  Engine::Ref<Engine::SceneObject> crowd;  // its children are copied until there are `count`
  Engine::Ref<Engine::SkeletonGraphic> walker;
  int count = 200;

  void OnStart() override;
  void OnFixedUpdate() override;
  void OnPointerDown(const Engine::PointerEvent& event) override { Call(event); }
  void OnDrag(const Engine::PointerEvent& event) override { Call(event); }

 private:
  void Call(const Engine::PointerEvent& event);
  Engine::Vector2 called_;  // from the middle
};
BOOST_DESCRIBE_STRUCT(SampleYard, (), (crowd, walker, count))

}  // namespace View
