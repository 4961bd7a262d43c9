#pragma once
#include <functional>

namespace Kestrel::Utils::Provider {

/// Curves for code that works out its own motion. Tweens have eases of their own, whose overshoot differs.
enum class Ease {
  Linear,
  InBack,
  InBounce,
  InCirc,
  InCubic,
  InElastic,
  InExpo,
  InQuad,
  InQuart,
  InQuint,
  InSine,
  OutBack,
  OutBounce,
  OutCirc,
  OutCubic,
  OutElastic,
  OutExpo,
  OutQuad,
  OutQuart,
  OutQuint,
  OutSine,
  InOutBack,
  InOutBounce,
  InOutCirc,
  InOutCubic,
  InOutElastic,
  InOutExpo,
  InOutQuad,
  InOutQuart,
  InOutQuint,
  InOutSine
};

using EaseFunc = std::function<float(float)>;

namespace EaseProvider {
/// From progress to eased progress, 0 to 0 and 1 to 1; linear for numbers without a curve.
EaseFunc Get(Ease type);
}  // namespace EaseProvider

}  // namespace Kestrel::Utils::Provider
