#pragma once
#include "engine/ui/Graphics.h"

namespace Kestrel::Core::UI {

/// Colours the graphic beside it: from top to bottom, from the four corners, or along any number of keys, turned by
/// `angle`.
class UIGradient : public Engine::Component, public Engine::IMeshModifier {
 public:
  enum class UIGradientBlendMode { Override = 0, Multiply = 1 };
  enum class UIGradientType { Linear = 0, Corner = 1, ComplexLinear = 2 };
  struct Key {
    float time = 0;  // 0 at the bottom, 1 at the top
    Engine::Color color;
  };

  UIGradientBlendMode blendMode = UIGradientBlendMode::Override;
  float intensity = 1;
  UIGradientType gradientType = UIGradientType::Linear;
  Engine::Color linearColor1{1, 0.92156863f, 0.015686275f, 1}, linearColor2{1, 0, 0, 1};  // top and bottom
  Engine::Color cornerColorUpperLeft{1, 0, 0, 1}, cornerColorUpperRight{1, 0.92156863f, 0.015686275f, 1},
      cornerColorLowerRight{0, 1, 0, 1}, cornerColorLowerLeft{0, 0, 1, 1};
  std::vector<Key> linearGradient;  // in order of time
  float angle = 0;                  // degrees

  void SetIntensity(float value) { intensity = std::clamp(value, 0.0f, 1.0f); }
  /// Stores it as an angle from 0 to 360.
  void SetAngle(float degrees) { angle = std::fmod(degrees, 360.0f) + (degrees < 0 ? 360.0f : 0.0f); }

  void Modify(std::vector<Engine::Vertex>& vertices, std::vector<uint32_t>& indices) override;

 private:
  /// Where a point of the rectangle, from 0 to 1 on both axes, lies in the turned gradient.
  Engine::Vector2 Turn(Engine::Vector2 place) const;
  Engine::Color At(Engine::Vector2 place) const;
};
BOOST_DESCRIBE_ENUM(UIGradient::UIGradientBlendMode, Override, Multiply)
BOOST_DESCRIBE_ENUM(UIGradient::UIGradientType, Linear, Corner, ComplexLinear)
BOOST_DESCRIBE_STRUCT(UIGradient::Key, (), (time, color))
BOOST_DESCRIBE_STRUCT(UIGradient, (),
                      (blendMode, intensity, gradientType, linearColor1, linearColor2, cornerColorUpperLeft,
                       cornerColorUpperRight, cornerColorLowerRight, cornerColorLowerLeft, linearGradient, angle))

}  // namespace Kestrel::Core::UI
