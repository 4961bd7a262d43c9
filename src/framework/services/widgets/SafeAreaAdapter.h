#pragma once
#include "engine/core/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace Kestrel::Core::UI {

/// Keeps its rectangle inside the part of the screen that no notch or bar covers, on the edges that are `On`; the
/// others reach to the edge of the screen.
class SafeAreaAdapter : public Engine::Component {
 public:
  enum class EdgeEvaluationMode { On = 0, Off = 1 };
  template <class T>
  struct PerEdgeValues {
    T left{}, bottom{}, top{}, right{};
  };
  using PerEdgeEvaluationModes = PerEdgeValues<EdgeEvaluationMode>;

  PerEdgeEvaluationModes paddings;  // later changed by `SetPaddings`
  bool autoRefresh = true;          // whenever the screen or its safe area changes

  void SetPaddings(PerEdgeEvaluationModes modes);
  /// Does nothing while screen and safe area are as before, unless forced.
  void Refresh(bool force);
  void ApplySafeArea(Engine::Rect area);
  /// Removes itself from an object without a rectangle.
  void OnAwake() override;
  void OnLateUpdate() override {
    if (autoRefresh) Refresh(false);
  }

 private:
  Engine::Rect lastArea_;
  Engine::Vector2 lastScreen_;
};
BOOST_DESCRIBE_ENUM(SafeAreaAdapter::EdgeEvaluationMode, On, Off)
BOOST_DESCRIBE_STRUCT(SafeAreaAdapter::PerEdgeEvaluationModes, (), (left, bottom, top, right))
BOOST_DESCRIBE_STRUCT(SafeAreaAdapter, (), (paddings, autoRefresh))

}  // namespace Kestrel::Core::UI
