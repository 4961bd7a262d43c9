#pragma once
#include "engine/ui/Graphics.h"

namespace Kestrel::Core::UI {

/// Values around a centre, one axis each, the first pointing up: rings, spokes, and the area between the values in the
/// graphic's own colour.
class RadarChart : public Engine::MeshGraphic {
 public:
  std::vector<float> values = std::vector<float>(6);
  int splitCount = 3;  // rings
  float radius = 50;
  Engine::Color lineColor{1, 0, 0, 1};
  float lineWidth = 1;
  float minValue = -0.33333f, maxValue = 1;  // at the centre and at the corners

  /// The chart takes as many axes as there are values. With `useAnim` the area moves there in 50 steps of game time.
  void SetData(const std::vector<float>& data, bool useAnim = false);

  void OnFill() override;
  void Paint(Engine::DrawList& list) override {
    MarkDirty();  // any field may have changed
    MeshGraphic::Paint(list);
  }

 private:
  Engine::Task<> Animate(std::vector<float> from, std::vector<float> to);
  uint32_t Add(Engine::Vector2 position, Engine::Color vertexColor);
  Engine::Task<> animation_;
};
BOOST_DESCRIBE_STRUCT(RadarChart, (Engine::MeshGraphic),
                      (values, splitCount, radius, lineColor, lineWidth, minValue, maxValue))

}  // namespace Kestrel::Core::UI
