#pragma once
#include "engine/core/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace Kestrel::Core::UI {

/// Keeps its rectangle inside the part of the screen that no notch or bar covers, on the edges that are `On`; the
/// others reach to the edge of the screen.
class SafeAreaAdapter : public Engine::Component {
 public:
  enum class EdgeEvaluationMode { On = 0, Off = 1 };
  struct PerEdgeEvaluationModes {
    EdgeEvaluationMode left = EdgeEvaluationMode::On, bottom = EdgeEvaluationMode::On, top = EdgeEvaluationMode::On,
                       right = EdgeEvaluationMode::On;
  };
  PerEdgeEvaluationModes paddings;

  void Refresh();
  /// Removes itself from an object without a rectangle.
  void OnAwake() override;
  void OnEnable() override { Refresh(); }
  void OnLateUpdate() override { Refresh(); }
};
BOOST_DESCRIBE_ENUM(SafeAreaAdapter::EdgeEvaluationMode, On, Off)
BOOST_DESCRIBE_STRUCT(SafeAreaAdapter::PerEdgeEvaluationModes, (), (left, bottom, top, right))
BOOST_DESCRIBE_STRUCT(SafeAreaAdapter, (), (paddings))

}  // namespace Kestrel::Core::UI
